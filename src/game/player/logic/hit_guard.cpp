// Hits that meet the raised guard.

#include "game/core/classify.h"
#include "game/enemy/enemy_list.h"
#include "game/names/players_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "parameter.h"
#include "player_logic.h"
#include "stagger.h"

namespace game::player {

namespace {

constexpr float kRecoilStagger = 1.44f;

/// What a broken guard costs.
struct Break {
  player::Outcome Outcome;
  StaggerKind Category;
  float FreezeTime;
  float StaggerTime;
  float CrashTime;  ///< in which the next break is a crash
};
constexpr Break kBreak{Outcome::GUARD_BREAK, StaggerKind::GUARD_BREAK, 6, 2.44f, 11};
constexpr Break kCrash{Outcome::GUARD_CRASH, StaggerKind::GUARD_CRASH, 12, 5.88f, 17};

}  // namespace

void Hit::OnGuard(const Bullet& bullet) {
  const int damage = bullet.Damage.DamageValue;
  if (bullet.OnHit.ForceGuardBreak || damage > root_.Guard.Amount()) {
    BreakGuard(bullet);
  } else {
    root_.Guard.Hurt(damage);
    root_.Gifts.OnGuard(damage);
    Show(bullet, {.Outcome = Outcome::GUARDED, .Number = damage});
    enemy::EnemyLogic* owner = OwnerOf(bullet);
    if (owner && bullet.OnHit.StaggersGuarded) owner->BeginStagger(StaggerKind::RECOIL_GUARD, kRecoilStagger);
  }
  DropFromGuard(bullet);
  PushAndPull(bullet);
  Steal(bullet);
  if (root_.Parameter.ItemName() == ItemName::LARGE_SHIELD) {
    root_.OnComboStart({PlayersAbility::NONE, PlayersAbility::LargeShied_GuardCounterBash,
                        PlayersAbility::LargeShied_GuardCounterBash, 0.24f, 0.12f});
  }
}

void Hit::BreakGuard(const Bullet& bullet) {
  const Break& lost = guardCrash_.Enabled() ? kCrash : kBreak;
  const int number = bullet.OnHit.ForceGuardBreak ? 2 * root_.Guard.Amount() : bullet.Damage.DamageValue;
  guardCrash_.Start(lost.CrashTime);
  if (root_.Guard.State() != GuardCategory::HOLD) {
    root_.Whole.ToggleAttack(false);
  }
  root_.Whole.BreakGuard(lost.FreezeTime);
  root_.Stagger.Start(lost.Category, lost.StaggerTime);
  Show(bullet, {.Outcome = lost.Outcome, .Number = number});
}

/// Arrows and fish that the guard stops fall before his feet.
void Hit::DropFromGuard(const Bullet& bullet) {
  const auto drop = [&](ItemName item, int soot, float placedTimePercent) {
    const Grid& grid = root_.Grid;
    const auto fallen = stage::Flip({.X = grid.X() + 1,
                                     .Y = grid.Y(),
                                     .StartX = grid.X(),
                                     .PlacedTimeShare = placedTimePercent,
                                     .ItemData = root_.Stage.NewItem(item, soot)},
                                    1);
    if (root_.Stage.PutDropItem(fallen, grid.FieldIndex())) OnProjectileGone(bullet);
  };
  if (IsArrow(bullet.Effect.ShootEffect)) drop(ItemName::ARROW, 1, 0.3f);
  if (bullet.Effect.ShootEffect == ShootEffect::MAGRO_METEO) drop(ItemName::MAGRO, 1, 0.5f);
  if (bullet.Effect.ShootEffect == ShootEffect::BIG_MAGRO_METEO) drop(ItemName::SHELL_MAGRO, 100, 2);
}

}  // namespace game::player
