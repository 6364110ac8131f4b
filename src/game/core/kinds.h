#pragma once

#include <array>
#include <set>
#include <vector>

#include "game/forward.h"

namespace DataAsset {

class Source;

/// What the player does with his thumbs, and what his weapon makes of it.
struct WeaponMove {
  std::array<ENUM::TextID, 3> Touches{};
  ENUM::TextID Ability{};
};

/// What kinds.toml says of an item, and its own record.
struct ItemKind {
  ENUM::ItemCategory Category{};
  bool IsGreen = false, IsMeat = false;  ///< to the tongue
  ENUM::ItemName Cooked{};               ///< what the pan makes of it
  int Soil = 0;                          ///< what the ground gets from it; below 0 it grows there, and takes it
  std::vector<ENUM::Enemy> Grows;        ///< out of it, on soil: a plant, and the one that has grown wild
  int Ripens = 12;                       ///< for so many seconds
  std::vector<int> Lots, LotsWild;       ///< of each gift that the crop may have more, from CROPS_OVER_GROW on
  bool Morphs = false;                   ///< it may come up as another mushroom
  bool IsOnce = false;                   ///< the world gives it a single time: it never rots away
  std::array<WeaponMove, 2> Moves{};     ///< by which the collection introduces a weapon; they may be empty
};

/// What a board says.
struct BoardText {
  ENUM::MsgBoard Board{};
  ENUM::TextID Title{}, Content{};
};

const ItemKind* FindKind(ENUM::ItemName item);  ///< null when it says nothing
const std::vector<BoardText>& Boards();
const std::vector<ENUM::ItemName>& Book();  ///< the weapons of the collection, place by place; the first one is empty

const std::vector<ENUM::TextID>& Told();  ///< what is said by itself, the most urgent first

void ReadKinds(const Source& kinds);
ItemKind& KindOf(ENUM::ItemName item);          ///< for its own record to fill
std::set<ENUM::PlayersAbility>& FinishBlows();  ///< they end a chain: a step back may cut their delay

}  // namespace DataAsset
