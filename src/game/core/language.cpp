#include "language.h"

#include <algorithm>

#include "engine/file.h"
#include "engine/fonts.h"
#include "load/source.h"

namespace game {

namespace {

std::vector<Language> Read(const load::Source& file) {
  std::vector<Language> languages;
  for (const auto& [name, row] : engine::All<engine::Toml::Table>(&file.Data)) {
    const auto id = engine::MemberOf<SystemLanguage>(name);
    Language& language = languages.emplace_back(id.value_or(engine::Named<SystemLanguage>(name)));
    for (const auto& [word, value] : engine::All<engine::Toml::Table>(&row)) {
      constexpr std::pair<std::string_view, std::string Language::*> kWords[] = {{"texts", &Language::ShortName},
                                                                                 {"name", &Language::Name},
                                                                                 {"code", &Language::Code},
                                                                                 {"device", &Language::Device},
                                                                                 {"font", &Language::Font}};
      const auto* const known =
          std::ranges::find(kWords, word, &std::pair<std::string_view, std::string Language::*>::first);
      const std::string* const text = value.As<std::string>();
      if (known == std::end(kWords) || !text) {
        file.Fault(value.Line, name, ": \"", word, "\" is no word of a language");
      } else {
        language.*known->second = *text;
      }
    }
  }
  return languages;
}

/// Parts of the game that are tried without its data know the languages, too.
std::vector<Language>& Known() {
  static std::vector<Language> languages = [] {
    load::Faults faults = 0;
    return Read(load::Source(engine::AssetFolder() / "texts/languages.toml", faults));
  }();
  return languages;
}

/// Any other language is shown as English.
const Language& Find(SystemLanguage language) {
  const auto found = std::ranges::find(Known(), language, &Language::ID);
  return found == Known().end() ? *std::ranges::find(Known(), SystemLanguage::English, &Language::ID) : *found;
}

SystemLanguage use = SystemLanguage::Unknown;
std::size_t textIndex = 0;

/// "zh-TW" speaks of "zh_TW" and "zh-Hant-TW", "zh" of all that begin so.
bool SpeaksOf(std::string_view word, std::string_view code) {
  const std::size_t dash = std::min(word.find('-'), word.size());
  return code.substr(0, code.find_first_of("-_")) == word.substr(0, dash) &&
         (dash == word.size() || code.find(word.substr(dash + 1)) != code.npos);
}

}  // namespace

const std::vector<Language>& Languages() { return Known(); }

void ReadLanguages(const load::Source& written) {
  load::Learn<SystemLanguage>(written.Names());
  Known() = Read(written);
}

SystemLanguage ChosenLanguage() { return use; }
void ChosenLanguage(SystemLanguage language) { use = language; }

void ShowTextsIn(SystemLanguage language) {
  engine::LogInformation("Load Language = ", language);
  textIndex = static_cast<std::size_t>(&Find(language) - Known().data());
  engine::Fonts::Get().Prefer(Find(language).Font);
}

std::size_t LanguageIndex() {
  engine::LogInformation("GetFontTextIndex = ", use, ",", textIndex + 1);
  return textIndex;
}

SystemLanguage LanguageOfDevice(std::string_view tag) {
  for (const Language& language : Known()) {
    std::string_view words = language.Device;
    while (!words.empty()) {
      const std::string_view word = words.substr(0, words.find(' '));
      if (SpeaksOf(word, tag)) return language.ID;
      words.remove_prefix(std::min(word.size() + 1, words.size()));
    }
  }
  return SystemLanguage::English;
}

bool IsSupported(SystemLanguage language) { return Find(language).ID == language; }
std::string_view CodeOf(SystemLanguage language) { return Find(language).Code; }

}  // namespace game
