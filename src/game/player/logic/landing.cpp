#include "landing.h"

#include "action.h"
#include "engine/random.h"
#include "game/core/classify.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/sound/se.h"
#include "player_parts.h"
#include "shoot_arrow.h"
#include "weapon_modes.h"

namespace game::player {

namespace {

/// He had no arrow for this shot. A javelin hits even when he keeps it as his last weapon.
bool IsMissing(const PlayerParts& player, const Bullet& bullet) {
  const ShootEffect effect = bullet.Effect.ShootEffect;
  return IsArrow(effect) &&
         player.ShootArrow.FindIndex(effect, ToViewX(bullet.Target.LandingX), ToViewY(bullet.Target.LandingY)) < 0;
}

/// Which of those on a cell is hit: the barricade with the least HP, as it covers the enemies, or else the enemy with
/// the least. A bag that hangs there, and then a sandbag, comes last.
enemy::EnemyLogic* FindTarget(PlayerParts& player, int x, int y) {
  const auto rank = [](const enemy::EnemyLogic& enemy) {
    if (enemy.ID() == Enemy::BARRICADE_SANDBUCK) return 3;
    if (enemy.ID() == Enemy::BARRICADE_INVENTORY_SLOT) return 2;
    return enemy.Parameter.IsBarricade ? 0 : 1;
  };
  enemy::EnemyLogic* found = nullptr;
  for (auto& slot : player.Enemies.All) {
    enemy::EnemyLogic& one = slot.Logic;
    if (one.HP.Current() <= 0 || !one.Grid.IsAt(x, y)) continue;
    if (!found || std::pair(rank(one), one.HP.Current()) < std::pair(rank(*found), found->HP.Current())) found = &one;
  }
  return found;
}

bool HitOne(PlayerParts& player, const Bullet& bullet) {
  enemy::EnemyLogic* target = FindTarget(player, bullet.Target.LandingX, bullet.Target.LandingY);
  if (!target) return false;
  player.Action.CountHit();
  target->TakeHit(bullet);
  return true;
}

bool HitAll(PlayerParts& player, const Bullet& bullet) {
  bool hit = false;
  for (auto& slot : player.Enemies.All) {
    if (slot.Logic.HP.Current() <= 0 || !slot.Logic.Grid.IsAt(bullet.Target.LandingX, bullet.Target.LandingY)) continue;
    if (!std::exchange(hit, true)) player.Action.CountHit();
    slot.Logic.TakeHit(bullet);
  }
  return hit;
}

void Miss(PlayerParts& player, const Bullet& bullet) {
  constexpr EnumSE kWind[] = {EnumSE::SE063_WIND_SLASH_A, EnumSE::SE064_WIND_SLASH_B, EnumSE::SE065_WIND_SLASH_C};
  if (bullet.OnHit.WindSlashSound) sound::SE::Get().Play(kWind[engine::Random(3)]);
  LayOnGround(player, bullet);
}

}  // namespace

void Land(PlayerParts& player, const Bullet& bullet) {
  if (GoFishing(player, bullet) || bullet.Damage.DamageValue <= 0) return;  // some blows only raise a guard
  if (bullet.OnHit.HarvestSlash) HarvestBySlash(player);
  if (!bullet.OnHit.WideAttack && IsMissing(player, bullet)) return;  // a wide blow hits without its arrow
  const bool hit = bullet.OnHit.WideAttack ? HitAll(player, bullet) : HitOne(player, bullet);
  if (hit || RemoveTrap(player, bullet)) {
    if (bullet.OnHit.SuspendAfterTrigger) player.Action.SuspendLinked(bullet.LinkedGuns);
  } else {
    Miss(player, bullet);
  }
}

}  // namespace game::player
