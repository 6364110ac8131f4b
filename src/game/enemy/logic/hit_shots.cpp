// What becomes of an arrow or javelin that has hit an enemy.

#include "game/core/classify.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/shoot_arrow.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "hit.h"
#include "parameter.h"
#include "small_states.h"

namespace game::enemy {

using stage::Flip;

/// The player's arrows stick in flesh; all others fall.
void Hit::PinArrow(const Bullet& bullet, const HitResult& result) {
  const ShootEffect effect = bullet.Effect.ShootEffect;
  if (!IsArrow(effect)) return;
  if (bullet.Owner.IsPlayer() && logic_.HP.Current() > 0 && !logic_.Parameter.REPEL.ARROW && !result.IsGuarded) {
    auto& arrows = logic_.Enemies.Player.ShootArrow;
    const int index = arrows.FindIndex(effect, logic_.Grid.ViewX(), logic_.Grid.ViewY());
    const ItemData* item = index < 0 ? nullptr : arrows.FindItemData(effect, index);
    if (item && logic_.PinnedArrows.Pin(*item)) {
      arrows.Hide(effect, index);
      return OnPinArrow();
    }
  }
  KnockDownArrow(bullet);
}

void Hit::KnockDownArrow(const Bullet& bullet) {
  if (IsArrow(bullet.Effect.ShootEffect)) FallDown(bullet, logic_.Grid.X(), 1, 1, 0.3f);
}

void Hit::FallDown(const Bullet& bullet, int x, int randomWidth, float flyingTimePercent, float placedTimePercent) {
  const ShootEffect effect = bullet.Effect.ShootEffect;
  const Grid& grid = logic_.Grid;
  stage::StageLogic& stage = logic_.Enemies.Stage;
  if (bullet.Owner.IsEnemy()) {
    auto& arrows = *logic_.Enemies.All[bullet.Owner.EnemyIndex].Logic.ShootArrow;
    const int index = arrows.FindIndex(effect, grid.ViewX(), grid.ViewY());
    if (index < 0) return;
    const auto fallen = Flip({.X = x,
                              .Y = grid.Y(),
                              .StartX = grid.X(),
                              .PlacedTimeShare = placedTimePercent,
                              .ItemData = stage.NewItem(ItemName::ARROW, 1)},
                             randomWidth);
    if (stage.PutDropItem(fallen, grid.FieldIndex())) arrows.Hide(effect, index);
    return;
  }
  auto& arrows = logic_.Enemies.Player.ShootArrow;
  const int index = arrows.FindIndex(effect, grid.ViewX(), grid.ViewY());
  const ItemData* item = index < 0 ? nullptr : arrows.FindItemData(effect, index);
  if (!item) return;
  stage.LeaveDropItem(Flip({.X = x, .Y = grid.Y(), .StartX = grid.X(), .IsHis = item->IsEquipment(), .ItemData = *item},
                           randomWidth, flyingTimePercent),
                      grid.FieldIndex());
  arrows.Hide(effect, index);
}

}  // namespace game::enemy
