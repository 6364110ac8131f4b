// Arrows and javelins that hit nobody.

#include "action.h"
#include "engine/log.h"
#include "game/core/classify.h"
#include "game/effect/effects.h"
#include "game/names/hit_effect.h"
#include "game/player/items/item_box.h"
#include "game/player/items/item_collection.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "grid.h"
#include "player_logic.h"
#include "shoot_arrow.h"
#include "weapon_modes.h"

namespace game::player {

using stage::Cell;

namespace {

constexpr float kStraightTip = 12;  // an arrow that flew flat sticks in the ground so much farther ahead
constexpr int kBoomerangRow = 7;    // the last shot of a throw reaches so many rows down

/// Puts a thing into his bag, or at his feet when that is full. `isHis`: as in `stage::Drop`.
void GiveBack(PlayerParts& player, const ItemData& item, bool isHis) {
  const Taken taken = player.Inventory.TakeItem(item, player.CatchTimer);
  if (taken == Taken::SLIME_REPLACED) player.Whole.RiseFromSlime();
  if (taken != Taken::NOTHING) return player.ItemCollection.OnGainItem(item);
  const Grid& grid = player.Grid;
  player.Stage.LeaveDropItem({.X = grid.X(), .Y = grid.Y(), .IsHis = isHis, .ItemData = item}, grid.FieldIndex());
}

bool IsJavelin(ShootEffect kind) { return kind == ShootEffect::STRAIGHT_JABELIN; }

/// The shot ends. When its thing could not be dropped, for want of room on the stage, the player has it back.
void Release(PlayerParts& player, ShootEffect kind, int index, bool dropped) {
  if (!dropped) GiveBack(player, *player.ShootArrow.FindItemData(kind, index), IsJavelin(kind));
  player.ShootArrow.Hide(kind, index);
}

void Pin(ShootEffect kind, float viewX, const Cell& cell) {
  auto& pin = effect::Effects::Get().GroundPinArrow;
  if (kind == ShootEffect::FALL_ARROW) {
    pin.PinFall(viewX, cell.ViewY() + 2);
  } else {
    pin.PinArc(viewX, cell.ViewY() + 2);
  }
}

/// A javelin that finds no ground even with its last shot turns and flies back.
void ComeBack(PlayerParts& player, const Bullet& bullet) {
  engine::LogInformation("Jabelin rangeY = ", bullet.Target.RangeY);
  const Grid& grid = player.Grid;
  const int index = player.ShootArrow.FindIndex(ShootEffect::STRAIGHT_JABELIN, grid.ViewX(), grid.ViewY());
  if (bullet.Target.RangeY != kBoomerangRow || index < 0) return;
  const ItemData* item = player.ShootArrow.FindItemData(ShootEffect::STRAIGHT_JABELIN, index);
  const bool dropped = player.Stage.PutDropItem({.X = grid.X(),
                                                 .Y = grid.Y(),
                                                 .FlyTime = 2.6f,
                                                 .StartShiftViewX = ToViewX(bullet.Target.LandingX - grid.X()),
                                                 .StartShiftViewY = ToViewY(bullet.Target.LandingY - grid.Y()),
                                                 .PermitCatch = {.Player = true},
                                                 .IsHis = true,
                                                 .ItemData = *item},
                                                grid.FieldIndex());
  Release(player, ShootEffect::STRAIGHT_JABELIN, index, dropped);
  sound::SE::Get().Play(EnumSE::SE052_THROW_REFLECT);
}

}  // namespace

void LayOnGround(PlayerParts& player, const Bullet& bullet) {
  const ShootEffect kind = bullet.Effect.ShootEffect;
  const bool isJavelin = IsJavelin(kind);
  if (!IsArrow(kind) && !isJavelin) return;
  const Cell* cell = player.Stage.Ground.CellAt(bullet.Target.LandingX, bullet.Target.LandingY);
  if (!cell) {
    if (isJavelin) ComeBack(player, bullet);
    return;  // an arrow flies on, and may find ground on a lower row
  }
  const int index = player.ShootArrow.FindIndex(kind, cell->ViewX(), cell->ViewY());
  if (index < 0 || !player.ShootArrow.IsFalling(kind, index)) return;  // it flies on to the next cell

  // An arrow of a storm is still on its way to the middle of the cell.
  float shiftX = kind == ShootEffect::STORM_ARROW ? 0 : player.ShootArrow.ViewX(kind, index) - cell->ViewX();
  if (kind == ShootEffect::STRAIGHT_ARROW) shiftX += kStraightTip;
  if (!isJavelin) Pin(kind, cell->ViewX() + shiftX, *cell);
  const float seenAfter = isJavelin ? 0 : effect::GroundPinArrow::kSeconds;
  const bool dropped = player.Stage.PutDropItem({.X = cell->X,
                                                 .Y = cell->Y,
                                                 .EndShiftViewX = shiftX,
                                                 .SeenAfter = seenAfter,
                                                 .IsHis = isJavelin,
                                                 .ItemData = *player.ShootArrow.FindItemData(kind, index)},
                                                cell->FieldIndex);
  Release(player, kind, index, dropped);
  if (isJavelin || kind == ShootEffect::ARC_ARROW) {
    sound::SE::Get().Play(EnumSE::SE067_ITEM_PLACED);
  }
}

bool ComesTo(const PlayerParts& player, const stage::DropItem& drop) {
  return drop.IsFlying() && drop.PermitCatch.Player && (drop.IsHis || drop.Location.IsAt(player));
}

void CatchFlyingThings(PlayerParts& player) {
  for (auto& drop : player.Stage.DropItems) {
    if (!ComesTo(player, drop)) continue;
    const ItemData item = drop.ItemData;
    const bool isHis = drop.IsHis;
    drop.Remove();
    GiveBack(player, item, isHis);
  }
}

void CatchShots(PlayerParts& player) {
  player.Action.Guns.Stop(kAllGuns);
  for (const ItemData& item : player.ShootArrow.TakeBack()) GiveBack(player, item, item.IsEquipment());
}

bool RemoveTrap(PlayerParts& player, const Bullet& bullet) {
  const int x = bullet.Target.LandingX;
  const int y = bullet.Target.LandingY;
  if (!bullet.OnHit.TrapRemove || !HarvestTrap(player, x, y)) return false;
  const ShootEffect kind = bullet.Effect.ShootEffect;
  engine::LogInformation("ShootEffect to trap= ", kind);
  const int index = player.ShootArrow.FindIndex(kind, ToViewX(x), ToViewY(y));
  if (index < 0) return true;
  const Cell* cell = player.Stage.Ground.CellAt(x, y);
  const ItemData* item = player.ShootArrow.FindItemData(kind, index);
  const bool dropped =
      !cell || !item ||  // a float is no item; and such traps lie on ground, so no arrow is lost
      player.Stage.PutDropItem(stage::Flip({.X = x, .Y = y, .IsHis = IsJavelin(kind), .ItemData = *item}, 1),
                               cell->FieldIndex);
  Release(player, kind, index, dropped);
  return true;
}

}  // namespace game::player
