#include "language.h"

#include <algorithm>

#include "engine/log.h"

namespace STATIC_LANGUAGE {

namespace {

struct Shown {
  SystemLanguage language;
  ENUM::Language text;
  std::string_view code;
};

constexpr Shown kShown[] = {{SystemLanguage::English, ENUM::Language::EN, "ENG"},
                            {SystemLanguage::French, ENUM::Language::FR, "FRE"},
                            {SystemLanguage::German, ENUM::Language::DE, "GER"},
                            {SystemLanguage::Italian, ENUM::Language::IT, "ITA"},
                            {SystemLanguage::Japanese, ENUM::Language::JP, "JPN"},
                            {SystemLanguage::Korean, ENUM::Language::KO, "KOR"},
                            {SystemLanguage::Spanish, ENUM::Language::ES, "SPA"},
                            {SystemLanguage::ChineseSimplified, ENUM::Language::ZH_Si, "CHI Si"},
                            {SystemLanguage::ChineseTraditional, ENUM::Language::ZH_Tr, "CHI Tr"}};

/// Any other language is shown as English.
const Shown& Find(SystemLanguage language) {
  const auto found = std::ranges::find(kShown, language, &Shown::language);
  return found == std::end(kShown) ? kShown[0] : *found;
}

SystemLanguage use = SystemLanguage::Unknown;
ENUM::Language textIndex = ENUM::Language::JP;

}  // namespace

SystemLanguage USE_LANGUAGE() { return use; }
void USE_LANGUAGE(SystemLanguage language) { use = language; }

void LOAD_LANGUAGE(SystemLanguage language) {
  engine::LogInformation("Load Language = ", language);
  textIndex = Find(language).text;
}

ENUM::Language GET_FONT_TEXT_INDEX() {
  engine::LogInformation("GetFontTextIndex = ", use, ",", static_cast<int>(textIndex));
  return textIndex;
}

bool TO_SUPPORT(SystemLanguage language) { return Find(language).language == language; }
std::string_view TO_CODE(SystemLanguage language) { return Find(language).code; }

}  // namespace STATIC_LANGUAGE
