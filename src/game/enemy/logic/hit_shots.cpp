// The rest of class Hit: what becomes of an arrow or javelin that has hit an enemy.

#include "game/core/classify.h"
#include "game/enemy/enemy_list.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/shoot_arrow.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"
#include "hit.h"
#include "hp.h"
#include "parameter.h"
#include "pinned_arrows.h"

namespace game::enemy {

using stage::Flip;

/// The player's arrows stick in an enemy that is not too hard for them. False when nothing sticks.
bool Hit::PinArrow(const Bullet& bullet, const HitResult& result) {
  const ShootEffect effect = bullet.Effect.ShootEffect;
  if (!IsArrow(effect) || !bullet.Owner.IsPlayer()) return false;
  if (logic_.HP.Current() <= 0 || logic_.Parameter.REPEL.ARROW || result.IsGuarded) return false;
  auto& arrows = logic_.Enemies.Player.ShootArrow;
  const int index = arrows.FindIndex(effect, logic_.Grid.ViewX(), logic_.Grid.ViewY());
  const ItemData* item = index < 0 ? nullptr : arrows.FindItemData(effect, index);
  if (!item || !logic_.PinnedArrows.Pin(*item)) return false;
  arrows.Hide(effect, index);
  OnPinArrow();
  return true;
}

/// What has flown here falls to the ground: an arrow on the cell of the enemy or before it, a javelin before it.
void Hit::KnockDown(const Bullet& bullet) {
  if (IsArrow(bullet.Effect.ShootEffect)) FallDown(bullet, logic_.Grid.X(), 1);
  if (bullet.Effect.ShootEffect == ShootEffect::STRAIGHT_JABELIN) FallDown(bullet, logic_.Grid.X() - 1, 0, 0.8f);
}

/// It comes down at column `x`, or up to `randomWidth` before it. An enemy's arrow is soon gone from there.
void Hit::FallDown(const Bullet& bullet, int x, int randomWidth, float flyTimeShare) {
  const ShootEffect effect = bullet.Effect.ShootEffect;
  const Grid& grid = logic_.Grid;
  stage::StageLogic& stage = logic_.Enemies.Stage;
  if (bullet.Owner.IsEnemy()) {  // they shoot arrows, but no javelins
    auto& arrows = *logic_.Enemies.All[bullet.Owner.EnemyIndex].Logic.ShootArrow;
    const int index = arrows.FindIndex(effect, grid.ViewX(), grid.ViewY());
    if (index < 0) return;
    const auto fallen = Flip({.X = x,
                              .Y = grid.Y(),
                              .StartX = grid.X(),
                              .PlacedTimeShare = 0.3f,
                              .ItemData = stage.NewItem(ItemName::ARROW, 1)},  // a little sooty
                             randomWidth);
    if (stage.PutDropItem(fallen, grid.FieldIndex())) arrows.Hide(effect, index);  // else it flies on
    return;
  }
  auto& arrows = logic_.Enemies.Player.ShootArrow;
  const int index = arrows.FindIndex(effect, grid.ViewX(), grid.ViewY());
  const ItemData* item = index < 0 ? nullptr : arrows.FindItemData(effect, index);
  if (!item) return;
  stage.LeaveDropItem(Flip({.X = x, .Y = grid.Y(), .StartX = grid.X(), .IsHis = item->IsEquipment(), .ItemData = *item},
                           randomWidth, flyTimeShare),
                      grid.FieldIndex());
  arrows.Hide(effect, index);
}

}  // namespace game::enemy
