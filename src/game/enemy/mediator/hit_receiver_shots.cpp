// What flies off an enemy that is hit, what sticks in it, and what falls to the ground.

#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/paper/kit.h"
#include "game/phantom_object_root.h"
#include "game/player/model/shoot_arrow.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "hit_receiver.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {

using ENUM::ShootEffect;
using Stage::Logic::DropItem::Flip;

namespace {

bool IsArrow(ShootEffect effect) {
  return effect == ShootEffect::ARC_ARROW || effect == ShootEffect::FALL_ARROW ||
         effect == ShootEffect::STRAIGHT_ARROW || effect == ShootEffect::STORM_ARROW;
}

const engine::Picture* IconOf(const EnemyManager& manager, ENUM::ItemName item) {
  if (item == ENUM::ItemName::NONE) return nullptr;
  return paper::Kit::Get().Icon("item", manager.Data.GetPlayer(item).ICON_2D);
}

/// What is left of something that was struck back.
const engine::Picture* DebrisOf(ShootEffect effect, const EnemyManager& manager, ENUM::ItemName item) {
  paper::Kit& kit = paper::Kit::Get();
  if (IsArrow(effect)) return kit.Picture("arrow");
  switch (effect) {
    case ShootEffect::MAGRO_METEO:
    case ShootEffect::BIG_MAGRO_METEO: return kit.Picture("rock-magma");
    case ShootEffect::MAGMA_BALL:
    case ShootEffect::BIG_ROCK_METEO: return kit.Picture("shard");
    case ShootEffect::COCONUTS_BOMB: return kit.Picture("item-coconut");
    case ShootEffect::ROCK_BALL: return kit.Picture("rock");
    default: return IconOf(manager, item);
  }
}

}  // namespace

/// What the player has struck back breaks on the enemy, and so do some of his weapons.
void HitReceiver::FlyOff(const Bullet& bullet, const Result& result) {
  const float x = logic_.Grid.ViewX();
  const float y = logic_.Grid.ViewY();
  auto& flying = Stage::View::ViewRoot::Get().FlyingDropItem;
  if (result.BrokenWeapon != ENUM::ItemName::NONE) {
    const float scale = result.BrokenWeapon == ENUM::ItemName::SHELL_MAGRO ? 2.f : 1.f;
    flying.ManualAnimation(0.72f, x, x + 21, y, y - 64, IconOf(logic_.Manager, result.BrokenWeapon), true, scale);
    Hero().PlayerAnimation.Wobble();
  }
  if (!bullet.Owner.SwingRefrectionShoot) return;
  const ShootEffect effect = bullet.Owner.SwingRefrectionShootEffect;
  const bool isBig = effect == ShootEffect::BIG_ROCK_METEO || effect == ShootEffect::BIG_MAGRO_METEO;
  const engine::Picture* debris = DebrisOf(effect, logic_.Manager, bullet.Owner.SwingRefrectionItem);
  if (debris) flying.ManualAnimation(0.62f, x, x + 36, y, y - 48, debris, true, isBig ? 2.f : 1.f);
}

/// The player's arrows stick in flesh; all others fall.
void HitReceiver::PinArrow(const Bullet& bullet, const Result& result) {
  const ShootEffect effect = bullet.Effect.ShootEffect;
  if (!IsArrow(effect)) return;
  if (bullet.Owner.IsPlayer() && logic_.HP.Current() > 0 && !logic_.Parameter.REPEL.ARROW && !result.IsGuarded) {
    auto& arrows = logic_.Manager.Player.ShootArrow;
    const int index = arrows.FindMoldIndex(effect, logic_.Grid.ViewX(), logic_.Grid.ViewY());
    const GenericUtility::ItemData* item = index < 0 ? nullptr : arrows.FindItemData(effect, index);
    if (item && logic_.OnHitArrow.SetArrow(*item)) {
      arrows.Unvisible(effect, index);
      return view_.PinArrow.SetVisualize(0.16f);
    }
  }
  KnockDownArrow(bullet);
}

void HitReceiver::KnockDownArrow(const Bullet& bullet) {
  if (IsArrow(bullet.Effect.ShootEffect)) FallDown(bullet, logic_.Grid.X(), 1, 1, 0.3f);
}

void HitReceiver::FallDown(const Bullet& bullet, int x, int randomWidth, float flyingTimePercent,
                           float placedTimePercent) {
  const ShootEffect effect = bullet.Effect.ShootEffect;
  const Logic::Grid::Grid& grid = logic_.Grid;
  Stage::Logic::LogicRoot& stage = logic_.Manager.Stage;
  if (bullet.Owner.IsEnemy()) {
    auto& arrows = logic_.Manager.EnemyList[bullet.Owner.EnemyIndex].View.ShootArrow;
    const int index = arrows.FindMoldIndex(effect, grid.ViewX(), grid.ViewY());
    if (index < 0) return;
    const auto fallen = Flip({.X = x,
                              .Y = grid.Y(),
                              .StartX = grid.X(),
                              .PlacedTimePercent = placedTimePercent,
                              .ItemData = stage.NewItem(ENUM::ItemName::ARROW, 1)},
                             randomWidth);
    if (stage.SetDropItem(fallen, grid.FieldIndex())) arrows.Unvisible(effect, index);
    return;
  }
  auto& arrows = logic_.Manager.Player.ShootArrow;
  const int index = arrows.FindMoldIndex(effect, grid.ViewX(), grid.ViewY());
  const GenericUtility::ItemData* item = index < 0 ? nullptr : arrows.FindItemData(effect, index);
  if (!item) return;
  stage.LeaveDropItem(
      Flip({.X = x, .Y = grid.Y(), .StartX = grid.X(), .ItemData = *item}, randomWidth, flyingTimePercent),
      grid.FieldIndex());
  arrows.Unvisible(effect, index);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Mediator
