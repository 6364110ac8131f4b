#pragma once

#include <optional>

#include "game/core/item_data.h"

namespace GameSystem::World2D::Stage::Logic::DropItem {

/// Who put the item there.
enum class Exhibitor { NONE, PLAYER, ENEMY, USAGI_LINK_SAVE, ITEM_BANK, SKILLET, SKILLET_SAVE, GROUND, TRAP_CONVERT };

/// Who may take an item out of the air as it lands.
struct Catch {
  bool Player = false;
  bool Skillet = false;
  bool ItemBank = false;
};

/// An item that comes onto the stage: from where, to where, how long it flies and lies, and who may catch it.
struct Drop {
  int X = 0;
  int Y = 0;
  std::optional<int> StartX, StartY;  ///< the cell that it flies from; its own without
  float FlyTimeLength = 0;            ///< 0: it lies at once
  float StartShiftViewX = 0;
  float StartShiftViewY = 0;
  float EndShiftViewX = 0;
  float EndShiftViewY = 0;
  bool RollToClockwise = false;
  float PlacedTimePercent = 1;  ///< 0: it lies until it is taken
  float PlacedVisibleInvoke = 0;
  Catch PermitCatch;
  Logic::DropItem::Exhibitor Exhibitor{};
  bool IsThrownOut = false;  ///< of the player's bag: he wants to be rid of it
  GenericUtility::ItemData ItemData;
};

/// The same, struck out of the air: it turns over, and comes down up to so many columns beside.
Drop Flip(Drop drop, int placeRandomWidth, float flyingTimePercent = 1);

/// How far beside its cell a thing lies, so that several can be told apart.
float Jitter();

}  // namespace GameSystem::World2D::Stage::Logic::DropItem
