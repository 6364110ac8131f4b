#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/enum.h"

namespace game::load {
class Source;
}

namespace game {

/// Languages by the numbers that save files keep. languages.toml may add others.
ENUM_LIST(SystemLanguage, English = 10, French = 14, German = 15, Italian = 21, Japanese = 22, Korean = 23,
          Spanish = 34, ChineseSimplified = 40, ChineseTraditional = 41, Unknown = 43)

/// A language as languages.toml tells it.
struct Language {
  SystemLanguage ID{};
  std::string ShortName;    ///< "EN", in the tables of texts
  std::string Name;         ///< in itself
  std::string Code;         ///< "ENG": its sign in the options
  std::string Device;       ///< the tags of devices that mean it, with spaces between
  std::string Font = "jp";  ///< the font that has its letters
};

const std::vector<Language>& Languages();  ///< in the order in which they are offered
void ReadLanguages(const load::Source& written);

/// What the player has chosen. The texts follow at the next start.
SystemLanguage ChosenLanguage();
void ChosenLanguage(SystemLanguage language);

void ShowTextsIn(SystemLanguage language);
std::size_t LanguageIndex();  ///< of the one in use, in `Languages()`

/// The language of a device that says "ja" or "zh-TW"; English for one that the game does not speak.
SystemLanguage LanguageOfDevice(std::string_view tag);

bool IsSupported(SystemLanguage language);
std::string_view CodeOf(SystemLanguage language);

}  // namespace game
