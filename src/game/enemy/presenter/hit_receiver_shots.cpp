// The rest of class HitReceiver: what flies off an enemy that is hit.

#include "game/core/classify.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/paper/kit.h"
#include "game/player/view/player_view.h"
#include "game/stage/view/view_root.h"
#include "hit_receiver.h"

namespace game::enemy {

namespace {

const engine::Picture* IconOf(const EnemyList& enemies, ItemName item) {
  if (item == ItemName::NONE) return nullptr;
  return paper::Kit::Get().Icon("item", enemies.Data.ItemOf(item).ICON_2D);
}

/// The piece that is left of something that the player has struck back at an enemy.
const engine::Picture* DebrisOf(ShootEffect effect, const EnemyList& enemies, ItemName item) {
  paper::Kit& kit = paper::Kit::Get();
  if (IsArrow(effect)) return kit.Picture("arrow");
  switch (effect) {
    case ShootEffect::MAGRO_METEO:
    case ShootEffect::BIG_MAGRO_METEO: return kit.Picture("item-magro");
    case ShootEffect::MAGMA_BALL:
    case ShootEffect::BIG_ROCK_METEO: return kit.Picture("shard");
    case ShootEffect::COCONUTS_BOMB: return kit.Picture("item-coconut");
    case ShootEffect::ROCK_BALL: return kit.Picture("rock");
    default: return IconOf(enemies, item);
  }
}

}  // namespace

/// Something that the player has struck back breaks on the enemy, and so do some of his weapons.
void HitReceiver::FlyOff(const Bullet& bullet, const HitResult& result) {
  const float x = logic_.Grid.ViewX();
  const float y = logic_.Grid.ViewY();
  auto& flying = stage::view::ViewRoot::Get().FlyingDropItem;
  if (result.BrokenWeapon != ItemName::NONE) {
    const float scale = result.BrokenWeapon == ItemName::SHELL_MAGRO ? 2.f : 1.f;  // a tuna as long as a sword
    flying.Fly(IconOf(logic_.Enemies, result.BrokenWeapon),
               {.Seconds = 0.72f, .Start = {x, y}, .End = {x + 21, y - 64}, .Clockwise = true, .Scale = scale});
    PlayerView().PlayerAnimation.Stagger();
  }
  if (!bullet.Owner.SwingReflectionShoot) return;
  const ShootEffect effect = bullet.Owner.SwingReflectionShootEffect;
  const bool isBig = effect == ShootEffect::BIG_ROCK_METEO || effect == ShootEffect::BIG_MAGRO_METEO;
  const engine::Picture* debris = DebrisOf(effect, logic_.Enemies, bullet.Owner.SwingReflectionItem);
  if (debris)
    flying.Fly(
        debris,
        {.Seconds = 0.62f, .Start = {x, y}, .End = {x + 36, y - 48}, .Clockwise = true, .Scale = isBig ? 2.f : 1.f});
}

}  // namespace game::enemy
