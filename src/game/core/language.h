#pragma once

#include <string_view>

#include "names.h"

namespace game {

/// The language in which the game is shown.

/// The languages of devices, by the numbers that save files keep.
ENUM_LIST(SystemLanguage, English = 10, French = 14, German = 15, Italian = 21, Japanese = 22, Korean = 23,
          Spanish = 34, ChineseSimplified = 40, ChineseTraditional = 41, Unknown = 43)

/// The player's choice. It shows when it is loaded, at the next start.
SystemLanguage LanguageInUse();
void LanguageInUse(SystemLanguage language);

void LoadLanguage(SystemLanguage language);
Language TextLanguage();  ///< the loaded one

/// The language of a device that says "ja" or "zh-TW"; English for one that the game does not speak.
SystemLanguage LanguageOfDevice(std::string_view code);

bool IsSupported(SystemLanguage language);
std::string_view CodeOf(SystemLanguage language);  ///< "ENG"

}  // namespace game
