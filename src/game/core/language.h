#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/enum.h"

namespace game::load {
class Source;
}

namespace game {

/// The languages of devices, by the numbers that save files keep. Any other is born in languages.toml.
ENUM_LIST(SystemLanguage, English = 10, French = 14, German = 15, Italian = 21, Japanese = 22, Korean = 23,
          Spanish = 34, ChineseSimplified = 40, ChineseTraditional = 41, Unknown = 43)

/// A language as languages.toml tells it.
struct Language {
  SystemLanguage ID{};
  std::string ShortName;    ///< "EN": what the texts call it
  std::string Name;         ///< in itself
  std::string Code;         ///< "ENG": its sign in the options
  std::string Device;       ///< words that a device may say: "en", or "zh-TW", where it says both
  std::string Font = "jp";  ///< with its letters
};

const std::vector<Language>& Languages();  ///< in the order in which they are offered
void ReadLanguages(const load::Source& written);

/// The player's choice. It shows when it is loaded, at the next start.
SystemLanguage ChosenLanguage();
void ChosenLanguage(SystemLanguage language);

void ShowTextsIn(SystemLanguage language);
std::size_t LanguageIndex();  ///< the place of the loaded one

/// The language of a device that says "ja" or "zh-TW"; English for one that the game does not speak.
SystemLanguage LanguageOfDevice(std::string_view tag);

bool IsSupported(SystemLanguage language);
std::string_view CodeOf(SystemLanguage language);

}  // namespace game
