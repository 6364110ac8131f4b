#include "symbol_overlay.h"

#include <algorithm>

#include "language.h"

namespace STATIC_LANGUAGE {

namespace {

struct Accent {
  std::string_view letter;
  char base;
  std::string_view mark;
};

constexpr Accent kAccents[] = {{"Ä", 'A', "ﾞ"}, {"Á", 'A', "'"}, {"À", 'A', "`"}, {"Í", 'I', "'"}, {"É", 'E', "'"},
                               {"È", 'E', "`"}, {"Ê", 'E', "^"}, {"Ö", 'O', "ﾞ"}, {"Ñ", 'N', "~"}, {"Ó", 'O', "'"},
                               {"Ü", 'U', "ﾞ"}, {"Ú", 'U', "'"}, {"ä", 'a', "ﾞ"}, {"ç", 'c', "."}, {"á", 'a', "'"},
                               {"à", 'a', "`"}, {"â", 'a', "^"}, {"í", 'i', "'"}, {"ì", 'i', "`"}, {"é", 'e', "'"},
                               {"è", 'e', "`"}, {"ê", 'e', "^"}, {"ö", 'o', "ﾞ"}, {"ñ", 'n', "~"}, {"ó", 'o', "'"},
                               {"ò", 'o', "`"}, {"ü", 'u', "ﾞ"}, {"ù", 'u', "`"}, {"û", 'u', "^"}, {"ú", 'u', "'"}};

/// The accented letter with which the text begins; all of them are two bytes long.
const Accent* Find(std::string_view text) {
  const auto found = std::ranges::find(kAccents, text.substr(0, 2), &Accent::letter);
  return found == std::end(kAccents) ? nullptr : found;
}

}  // namespace

bool FIND_SYMBOL_OVERLAY(std::string_view text) {
  using enum SystemLanguage;
  const auto accented = {French, German, Italian, Spanish};
  if (std::ranges::find(accented, USE_LANGUAGE()) == accented.end()) return false;
  while (!text.empty() && !Find(text)) text.remove_prefix(1);
  return !text.empty();
}

SymbolOverlay TO_SYMBOL_OVERLAY(std::string_view text) {
  SymbolOverlay result{"", "<alpha=#00>"};
  while (!text.empty()) {
    if (const Accent* const accent = Find(text)) {
      result.Base += accent->base;
      result.Overlay += "</a><alpha=#FF>" + std::string(accent->mark) + "</a><alpha=#00>";
      text.remove_prefix(accent->letter.size());
    } else {
      result.Base += text[0];
      result.Overlay += text[0];
      text.remove_prefix(1);
    }
  }
  result.Overlay += "</a>";
  return result;
}

}  // namespace STATIC_LANGUAGE
