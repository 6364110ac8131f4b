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

constexpr float kPlacedTime = 12;  // seconds that an item usually lies on the ground until it rots

/// An item that comes onto the stage. It flies from one cell to another, and lies there until it is taken or rots.
/// X and Y are cells, ViewX and ViewY units of the picture, and times are in seconds.
struct Drop {
  int X = 0;
  int Y = 0;
  std::optional<int> StartX, StartY;  ///< where the flight begins, unless it is the same column or row
  float Delay = 0;                    ///< before the flight
  float FlyTime = 0;                  ///< 0: it lies at once
  float StartShiftViewX = 0;
  float StartShiftViewY = 0;
  float EndShiftViewX = 0;
  float EndShiftViewY = 0;
  bool RollToClockwise = false;
  float PlacedTimeShare = 1;        ///< how long it lies, as a share of `kPlacedTime`; 0: it never rots
  std::optional<float> PlacedTime;  ///< how long it lies, where that is known already; 0: it never rots
  float SeenAfter = 0;              ///< it lies there unseen for so long
  Catch PermitCatch;
  bool IsThrownOut = false;  ///< the player has thrown it out of the bag to get rid of it
  /// Out of his hand, his chest or his pan, the log that took a blow for him, or what a thief took: he gets it back
  /// even if he leaves.
  bool IsHis = false;
  bool WasTrap = false;  ///< the player has just dug it out: it does not become a trap again
  bool Stays = false;    ///< it is still there when the player comes back to the stage, because he can't get another
  game::ItemData ItemData;
};

/// An item struck out of the air comes down at random, up to so many columns to the left, or one less to the right.
Drop Flip(Drop drop, int columns, float flyTimeFactor = 1);

/// A random shift in the picture, so that several items on one cell can be told apart.
float Jitter();

}  // namespace game::stage
