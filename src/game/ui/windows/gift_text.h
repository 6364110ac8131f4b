#pragma once

#include <string>

#include "game/forward.h"

namespace game::ui {

/// What the card of a thing tells of one of its gifts.
struct GiftText {
  std::string Title;
  std::string Content;
  std::string Cost;  ///< its level, if it has any

  std::string Sentence() const;  ///< what it does, in one line; what levels add stands on the card alone
};

GiftText TextOf(Gift gift, int count, const player::PlayerParts& player);

}  // namespace game::ui
