// The rest of class ActionResults: arrows and javelins, which leave the player's bag, and the float of his rod.

#include <bit>

#include "action_results.h"
#include "catch_timer.h"
#include "engine/log.h"
#include "game/core/bullet.h"
#include "game/core/classify.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "shoot_arrow.h"

namespace game::player {

namespace {

/// An attack may have several shots, but only the first lets a projectile fly, which then serves them all. A storm of
/// arrows sends another one whenever a shot goes straight ahead.
bool Launches(const Bullet& bullet) {
  if (bullet.Effect.ShootEffect == ShootEffect::STORM_ARROW) return bullet.Target.RangeY == 0;
  return bullet.GunIndex == std::countr_zero(bullet.LinkedGuns);
}

}  // namespace

void ActionResults::LetFly(const Bullet& bullet) {
  const ShootEffect effect = bullet.Effect.ShootEffect;
  if (!Launches(bullet)) return;
  if (effect == ShootEffect::STRAIGHT_JABELIN) return ThrowJavelin(bullet);
  if (IsArrow(effect)) return ShootArrowItem(bullet);
  if (effect == ShootEffect::FISHING_FLOAT) player_.ShootArrow.Play(bullet, nullptr);
}

void ActionResults::ShootArrowItem(const Bullet& bullet) {
  const int arrow = player_.Inventory.FindIndex(ItemName::ARROW);
  if (arrow < 0) return OnShootItem(false);
  auto& box = player_.Inventory.ItemBox[static_cast<std::size_t>(arrow)];
  if (!player_.ShootArrow.Play(bullet, &box.ItemData)) return;
  box.Remove();
  OnShootItem(true);
}

void ActionResults::ThrowJavelin(const Bullet& bullet) {
  const ItemData& weapon = player_.Inventory.InHand().ItemData;
  engine::LogInformation("RangeShootJabelinA");  // B and C follow as far as the throw gets
  engine::LogInformation("EquipName = ", weapon.ItemName());
  // He never throws his last weapon: the one at the ready takes its place.
  if (weapon.ItemName() != ItemName::JAVELIN || player_.Inventory.ReadyIndex() < 0) return;
  engine::LogInformation("RangeShootJabelinB");
  if (!player_.ShootArrow.Play(bullet, &weapon)) return;
  player_.Inventory.LoseInHand();
  player_.CatchTimer.Start();
  OnShootItem(true);
  engine::LogInformation("RangeShootJabelinC");
}

}  // namespace game::player
