// Hits that meet the raised guard.

#include "game/core/classify.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "parameter.h"
#include "stagger.h"

namespace game::player {

namespace {

constexpr float kRecoilStagger = 1.44f;  // seconds

/// What a broken guard costs, in seconds.
struct Break {
  player::Outcome Outcome;
  StaggerKind Category;
  float FreezeTime;  ///< before the guard recovers
  float StaggerTime;
  float CrashTime;  ///< in which the next break is a crash
};
constexpr Break kBreak{Outcome::GUARD_BREAK, StaggerKind::GUARD_BREAK, 6, 2.44f, 11};
constexpr Break kCrash{Outcome::GUARD_CRASH, StaggerKind::GUARD_CRASH, 12, 5.88f, 17};

}  // namespace

void Hit::OnGuard(const Bullet& bullet) {
  const int damage = bullet.Damage.DamageValue;
  if (bullet.OnHit.ForceGuardBreak || damage > player_.Guard.Amount()) {
    BreakGuard(bullet);
  } else {
    player_.Guard.Hurt(damage);
    player_.Gifts.OnGuard(damage);
    Show(bullet, {.Outcome = Outcome::GUARDED, .Number = damage});
    enemy::EnemyLogic* owner = OwnerOf(bullet);
    if (owner && bullet.OnHit.StaggersGuarded) owner->BeginStagger(StaggerKind::RECOIL_GUARD, kRecoilStagger);
  }
  DropFromGuard(bullet);
  PushAndPull(bullet);  // no guard prevents this, or a theft
  Steal(bullet);
  if (player_.Parameter.ItemName() == ItemName::LARGE_SHIELD) {  // useless after a break: he can't act in time
    player_.OnComboStart({PlayersAbility::NONE, PlayersAbility::LargeShied_GuardCounterBash,
                          PlayersAbility::LargeShied_GuardCounterBash, 0.24f});
  }
}

/// A blow that breaks any guard is shown with twice the strength that the guard had.
void Hit::BreakGuard(const Bullet& bullet) {
  const Break& lost = guardCrash_.Enabled() ? kCrash : kBreak;
  const int number = bullet.OnHit.ForceGuardBreak ? 2 * player_.Guard.Amount() : bullet.Damage.DamageValue;
  guardCrash_.Start(lost.CrashTime);
  // The other kinds of guard are up as long as the weapon is drawn.
  if (player_.Guard.State() != GuardCategory::HOLD) player_.Whole.DrawWeapon(false);
  player_.Guard.Break(lost.FreezeTime, player_.Parameter.GuardRecoveryTime());
  player_.Stagger.Start(lost.Category, lost.StaggerTime);
  Show(bullet, {.Outcome = lost.Outcome, .Number = number});
}

/// Arrows and fish that meet the guard fall before his feet. The biggest fish is a weapon, full of soot, and lies there
/// longest.
void Hit::DropFromGuard(const Bullet& bullet) {
  const auto drop = [&](ItemName item, int soot, float placedTimeShare) {
    const Grid& grid = player_.Grid;
    const auto fallen = stage::Flip({.X = grid.X() + 1,
                                     .Y = grid.Y(),
                                     .StartX = grid.X(),
                                     .PlacedTimeShare = placedTimeShare,
                                     .ItemData = player_.Stage.NewItem(item, soot)},
                                    1);
    if (player_.Stage.PutDropItem(fallen, grid.FieldIndex())) OnProjectileGone(bullet);  // else it flies on
  };
  if (IsArrow(bullet.Effect.ShootEffect)) DropArrow(bullet, player_.Grid.X() + 1, 1);
  if (bullet.Effect.ShootEffect == ShootEffect::MAGRO_METEO) drop(ItemName::MAGRO, 1, 0.5f);
  if (bullet.Effect.ShootEffect == ShootEffect::BIG_MAGRO_METEO) drop(ItemName::SHELL_MAGRO, 100, 2);
}

}  // namespace game::player
