#include "language.h"

#include <algorithm>

#include "engine/fonts.h"
#include "engine/log.h"

namespace game {

namespace {

struct Shown {
  SystemLanguage language;
  Language text;
  std::string_view code;
  std::string_view device;
  std::string_view font = "jp";
};

constexpr Shown kShown[] = {{SystemLanguage::English, Language::EN, "ENG", "en"},
                            {SystemLanguage::French, Language::FR, "FRE", "fr"},
                            {SystemLanguage::German, Language::DE, "GER", "de"},
                            {SystemLanguage::Italian, Language::IT, "ITA", "it"},
                            {SystemLanguage::Japanese, Language::JP, "JPN", "ja"},
                            {SystemLanguage::Korean, Language::KO, "KOR", "ko", "kr"},
                            {SystemLanguage::Spanish, Language::ES, "SPA", "es"},
                            {SystemLanguage::ChineseSimplified, Language::ZH_Si, "CHI Si", "zh", "sc"},
                            {SystemLanguage::ChineseTraditional, Language::ZH_Tr, "CHI Tr", "zh-Hant", "tc"}};

/// Any other language is shown as English.
const Shown& Find(SystemLanguage language) {
  const auto found = std::ranges::find(kShown, language, &Shown::language);
  return found == std::end(kShown) ? kShown[0] : *found;
}

SystemLanguage use = SystemLanguage::Unknown;
Language textIndex = Language::JP;

}  // namespace

SystemLanguage LanguageInUse() { return use; }
void LanguageInUse(SystemLanguage language) { use = language; }

void LoadLanguage(SystemLanguage language) {
  engine::LogInformation("Load Language = ", language);
  textIndex = Find(language).text;
  engine::Fonts::Get().Prefer(Find(language).font);
}

Language TextLanguage() {
  engine::LogInformation("GetFontTextIndex = ", use, ",", static_cast<int>(textIndex));
  return textIndex;
}

SystemLanguage LanguageOfDevice(std::string_view code) {
  // Where Chinese is written in full letters: a device names the script or the place.
  for (const std::string_view full : {"Hant", "TW", "HK", "MO"}) {
    if (code.starts_with("zh") && code.find(full) != code.npos) return SystemLanguage::ChineseTraditional;
  }
  const auto found = std::ranges::find(kShown, code.substr(0, code.find_first_of("-_")), &Shown::device);
  return found == std::end(kShown) ? SystemLanguage::English : found->language;
}

bool IsSupported(SystemLanguage language) { return Find(language).language == language; }
std::string_view CodeOf(SystemLanguage language) { return Find(language).code; }

}  // namespace game
