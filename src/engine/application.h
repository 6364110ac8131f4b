#pragma once

#include <string>

namespace engine {

/// The language that the user's system speaks, as "ja" or "zh-TW"; empty when it does not tell.
std::string SystemLanguage();

/// Ends the program after this step.
void Quit(bool asked = true);
bool QuitAsked();

}  // namespace engine
