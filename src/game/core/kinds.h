#pragma once

#include <array>
#include <vector>

#include "game/forward.h"

namespace game::load {
class Source;
}

namespace game {

/// What the player does with his thumbs, and what his weapon makes of it.
struct WeaponMove {
  std::array<TextID, 3> Touches{};
  TextID Ability{};
};

/// By which the collection introduces a weapon; they may be empty.
using WeaponMoves = std::array<WeaponMove, 2>;

/// What a board says.
struct BoardText {
  MsgBoard Board{};
  TextID Title{}, Content{};
};

const std::vector<BoardText>& Boards();
const std::vector<ItemName>& WeaponBook();  ///< the weapons of the collection, place by place; the first one is empty
const WeaponMoves& MovesOf(ItemName weapon);

const std::vector<TextID>& Notices();  ///< what is said by itself, the most urgent first

void ReadKinds(const load::Source& kinds);

}  // namespace game
