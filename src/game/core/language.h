#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/enum.h"

namespace game::load {
class DataFile;
}

namespace game {

/// Saved games hold the numbers. languages.toml may add others.
ENUM_LIST(SystemLanguage, English = 10, French = 14, German = 15, Italian = 21, Japanese = 22, Korean = 23,
          Spanish = 34, ChineseSimplified = 40, ChineseTraditional = 41, Unknown = 43)

/// A row of languages.toml.
struct Language {
  SystemLanguage ID{};
  std::string ShortName;    ///< "EN", as texts.toml calls it
  std::string Name;         ///< "English", in the language itself
  std::string Code;         ///< "ENG", as the options show it
  std::string Device;       ///< "zh-TW zh-HK": the device languages for which it is chosen
  std::string Font = "jp";  ///< the font that has its letters
};

const std::vector<Language>& Languages();  ///< in the order in which they are offered
void ReadLanguages(const load::DataFile& file);

/// What the player has chosen. The texts change at the next start.
SystemLanguage ChosenLanguage();
void ChosenLanguage(SystemLanguage language);
void ShowTextsIn(SystemLanguage language);
std::size_t LanguageIndex();  ///< the place in `Languages()` of the language in which texts are shown

/// The language for a device that is set to "ja" or "zh-TW"; English when the game does not have it.
SystemLanguage LanguageOfDevice(std::string_view tag);

bool IsSupported(SystemLanguage language);
std::string_view CodeOf(SystemLanguage language);

}  // namespace game
