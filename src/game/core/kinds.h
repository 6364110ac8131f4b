#pragma once

#include <array>
#include <set>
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

/// What kinds.toml says of an item, and its own record.
struct ItemKind {
  ItemCategory Category{};
  bool IsGreen = false, IsMeat = false;  ///< to the tongue
  ItemName Cooked{};                     ///< what the pan makes of it
  int Soil = 0;                          ///< what the ground gets from it; below 0 it grows there, and takes it
  std::vector<Enemy> Grows;              ///< out of it, on soil: a plant, and the one that has grown wild
  int Ripens = 12;                       ///< for so many seconds
  std::vector<int> Lots, LotsWild;       ///< of each gift that the crop may have more, from CROPS_OVER_GROW on
  bool Morphs = false;                   ///< it may come up as another mushroom
  bool IsOnce = false;                   ///< the world gives it a single time: it never rots away
  std::array<WeaponMove, 2> Moves{};     ///< by which the collection introduces a weapon; they may be empty
};

/// What a board says.
struct BoardText {
  MsgBoard Board{};
  TextID Title{}, Content{};
};

const ItemKind* FindKind(ItemName item);  ///< null when it says nothing
const std::vector<BoardText>& Boards();
const std::vector<ItemName>& WeaponBook();  ///< the weapons of the collection, place by place; the first one is empty

const std::vector<TextID>& Notices();  ///< what is said by itself, the most urgent first

void ReadKinds(const load::Source& kinds);
ItemKind& KindOf(ItemName item);          ///< for its own record to fill
std::set<PlayersAbility>& FinishBlows();  ///< they end a chain: a step back may cut their delay

}  // namespace game
