#pragma once

#include <string>

#include "engine/colour.h"
#include "game/player/gifts/gift_row.h"

namespace game::ui {

using player::StateKind;

/// How much of a bar is filled, and how that changes.
struct StateFill {
  float From = 1, To = 1;
  float Length = 0;  ///< in seconds; 0: at once
};

/// What a bar tells of its state at this moment.
struct StateLook {
  bool Holds = false;  ///< without it the state has no bar
  std::string Icon;    ///< a picture of the kit
  engine::Colour Colour;
  std::string Text;
  bool IsReady = true;  ///< otherwise the text is grey
  StateFill Fill;
};

StateKind TypeOf(Gift gift);  ///< `NONE` for one without a bar

StateLook LookOf(StateKind type, const player::PlayerParts& player);

/// What that state does, in one line; or only its name, if that says enough.
std::string MeaningOf(StateKind type, const player::PlayerParts& player);

}  // namespace game::ui
