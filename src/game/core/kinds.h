#pragma once

#include <array>
#include <vector>

#include "game/forward.h"

namespace game::load {
class DataFile;
}

namespace game {

/// Up to three touches, and the ability that they start.
struct WeaponMove {
  std::array<TextID, 3> Touches{};
  TextID Ability{};
};

/// The moves that the collection shows beside a weapon. They may be empty.
using WeaponMoves = std::array<WeaponMove, 2>;

struct BoardText {
  MsgBoard Board{};
  TextID Title{}, Content{};
};

const std::vector<BoardText>& Boards();
const std::vector<ItemName>& WeaponBook();  ///< the collection, by the places that players' games know, from 1 on
const WeaponMoves& MovesOf(ItemName weapon);

const std::vector<TextID>& Notices();  ///< texts that appear by themselves, the most urgent first

void ReadKinds(const load::DataFile& kinds);  ///< from data/kinds.toml

}  // namespace game
