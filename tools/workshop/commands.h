#pragma once

#include <string_view>

class Workshop;

/// What can be typed while the game runs; some of it has a key.
void DoCommand(Workshop& workshop, std::string_view line);
void DoKey(Workshop& workshop, std::string_view key);
