#pragma once

#include <string>

namespace engine {

/// The language that the user's system speaks, as "ja" or "zh-TW"; empty when it does not tell.
std::string SystemLanguage();

void Quit();  ///< ends the program after this step
bool QuitAsked();
void CancelQuit();  ///< for the next `Session` in the same program

}  // namespace engine
