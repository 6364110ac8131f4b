#pragma once

#include <optional>

#include "game/core/item_data.h"

namespace game::stage {

/// Who may take an item out of the air as it lands.
struct Catch {
  bool Player = false;
  bool Skillet = false;
  bool Chest = false;
};

constexpr float kPlacedTime = 12;  // seconds until the ground takes a thing, as a rule

/// An item that comes onto the stage: from where, to where, how long it flies and lies, and who may catch it.
struct Drop {
  int X = 0;
  int Y = 0;
  std::optional<int> StartX, StartY;  ///< the cell that it flies from; its own without
  float Delay = 0;                    ///< until it is seen
  float FlyTime = 0;                  ///< 0: it lies at once
  float StartShiftViewX = 0;
  float StartShiftViewY = 0;
  float EndShiftViewX = 0;
  float EndShiftViewY = 0;
  bool RollToClockwise = false;
  float PlacedTimeShare = 1;        ///< 0: it lies until it is taken
  std::optional<float> PlacedTime;  ///< the same in seconds, as it was decided before
  float SeenAfter = 0;
  Catch PermitCatch;
  bool IsThrownOut = false;  ///< of the player's bag: he wants to be rid of it
  bool IsHis = false;        ///< a weapon out of his hand: it comes to him wherever he goes, or waits for him
  bool WasTrap = false;
  bool Stays = false;  ///< it waits for him, also when he leaves the stage, like all that he can't get again
  game::ItemData ItemData;
};

/// The same, struck out of the air: it turns over, and comes down up to so many columns beside.
Drop Flip(Drop drop, int placeRandomWidth, float flyingTimePercent = 1);

/// How far beside its cell a thing lies, so that several can be told apart.
float Jitter();

}  // namespace game::stage
