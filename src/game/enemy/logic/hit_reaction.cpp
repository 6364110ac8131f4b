// The rest of class Hit: what a hit does besides the wound, to the enemy, to the arrows in it and to the player.

#include "action.h"
#include "debuff.h"
#include "game/core/data_asset_item.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/enemy_list.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/recast.h"
#include "game/player/logic/stagger.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "game/world/time_speed.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "parameter.h"
#include "parry.h"
#include "pinned_arrows.h"
#include "small_states.h"
#include "special_kill.h"

namespace game::enemy {

void Hit::React(const Bullet& bullet, HitResult& result) {
  // No guard helps. Things are not stunned: a palm could drop no nut then.
  if (bullet.OnHit.StunFrames > 0 && !logic_.IsThing()) {
    result.IsStunned = true;
    logic_.Stun.Start(engine::Seconds(bullet.OnHit.StunFrames));
    logic_.Action.Interrupt();
    logic_.AI->NoticeStun();
  }
  if (!result.IsGuarded) StoreDebuff(bullet);  // also where `IsVoid`: such enemies are proof against them
  ShortenRecast(bullet);
  Move(bullet, result);
  result.IsRepelled = Repels(bullet);
  if (result.IsRepelled) RecoilPlayer();
  WearGuard(result);
  PullArrow(bullet);
  const bool ownMagma = bullet.Owner.SwingReflectionShootEffect == ShootEffect::MAGMA_BALL;  // struck back
  if (ownMagma && logic_.ID() == Enemy::BOSS_MAGMAMINE_GIGANTHAMMER) {
    logic_.BeginStagger(StaggerKind::GUARD_BREAK, 3);
  }
}

/// A hit adds to only one of the debuffs, and two blades do so twice.
void Hit::StoreDebuff(const Bullet& bullet) {
  const Parameters& table = logic_.Parameter;
  if (logic_.IsThing()) return;
  Debuff& debuff = logic_.Debuff;
  const auto& store = bullet.Debuff;
  if (bullet.Damage.DamageValue > 0) debuff.Sleep.Wake();
  for (int hit = 0; hit < (bullet.Damage.TwinBladePercent > 0 ? 2 : 1); ++hit) {
    if (store.BearTrap > 0) {
      debuff.BearTrap.Gather(store.BearTrap);
    } else if (store.ChainBind > 0) {
      debuff.ChainBind.Gather(store.ChainBind);
    } else if (store.SleepStore > 0) {
      debuff.Sleep.Gather(store.SleepStore, store.SleepDamagePercent);
    } else if (store.PoisonStore > 0) {
      debuff.Poison.Gather(store.PoisonStore, store.PoisonTotalDamage, table.DEBUFF_POISON_RESIST_PERCENT,
                           table.DEBUFF_POISON_SPEED_PERCENT);
    }
  }
  if (!debuff.Sleep.IsActive()) return;
  logic_.Guard.Lower();
  logic_.Parry.Deactivate();
}

void Hit::Move(const Bullet& bullet, HitResult& result) {
  if (bullet.OnHit.TargetPush && logic_.Grid.CanBePushed()) {
    logic_.Grid.StepPushed();
    result.IsPushed = true;
  }
  if (bullet.OnHit.TargetPull && logic_.Grid.CanBePulled()) {
    logic_.Grid.StepPulled();
    result.IsHooked = true;
  }
}

bool Hit::Repels(const Bullet& bullet) const {
  const AttackElement element = bullet.OnHit.AttackElement;
  if (!bullet.Owner.IsPlayer() || bullet.Owner.SwingReflectionShoot || bullet.Damage.IgnoreRepel) return false;
  if (element == AttackElement::RANGED || !logic_.Parameter.REPEL.Of(element)) return false;
  return !PiercesRepel(logic_.Parameter, bullet);
}

void Hit::WearGuard(const HitResult& result) {
  if (!result.IsGuarded) return;
  logic_.Guard.Hurt(result.GuardedValue);
  // This keeper has a gauge for his guard, which has changed only now.
  if (logic_.ID() == Enemy::BOSS_RUINCASTLE_GREATSHIELD) logic_.AI->NoticeDamage();
  if (result.IsGuardBreak) logic_.BeginStagger(StaggerKind::GUARD_BREAK, 3.24f);  // which lowers the guard
}

/// A blow shakes out one of the arrows that stick in the enemy, unless the stage can't hold one more item.
void Hit::PullArrow(const Bullet& bullet) {
  constexpr float kFlyTime = 0.48f;
  if (bullet.OnHit.AttackElement == AttackElement::RANGED) return;
  ItemData* const arrow = logic_.PinnedArrows.First();
  if (!arrow) return;
  const stage::Drop drop = PulledArrow(logic_, *arrow, -1, kFlyTime);
  if (!logic_.Enemies.Stage.PutDropItem(drop, logic_.Grid.FieldIndex())) return;
  arrow->Remove();
  OnPullArrow();
}

/// A shell weapon breaks when it strikes with the ability that no other weapon has.
ItemName Hit::BreakWeapon(const Bullet& bullet) {
  switch (bullet.Owner.PlayersAbility) {
    case PlayersAbility::ShellLance_Jump:
    case PlayersAbility::Catana_ShellBladeSlash:
    case PlayersAbility::GreatSword_BigSwordSlash:
    case PlayersAbility::GreatSword_BigMagroSlash: break;
    default: return ItemName::NONE;
  }
  auto& inventory = logic_.Enemies.Player.Inventory;
  const ItemData weapon = inventory.InHand().ItemData;
  if (!weapon.Kind().IS_SHELL) return ItemName::NONE;  // this blow has broken it at another enemy already
  inventory.TurnIntoBrokenSword();
  return weapon.ItemName();
}

void Hit::TellPlayer(const Bullet& bullet) {
  if (!bullet.Owner.IsPlayer()) return;
  auto& gifts = logic_.Enemies.Player.Gifts;
  gifts.OnHitEnemy(bullet.OnHit.IsWithoutGifts);
  if (bullet.Damage.TwinBladePercent > 0) gifts.OnHitEnemy(bullet.OnHit.IsWithoutGifts);  // two blades hit twice
}

void Hit::ShortenRecast(const Bullet& bullet) {
  logic_.Enemies.Player.Recast.Shorten(bullet.OnHit.RecastShortAbility, engine::Seconds(bullet.OnHit.RecastShortFrame));
}

void Hit::RecoilPlayer() {
  player::PlayerParts& player = logic_.Enemies.Player;
  player.Stagger.Start(StaggerKind::RECOIL_GUARD, 0.64f);
  player.Whole.ReleaseGuard();
  world::TimeSpeed::Get().Start(0.067f, 0.32f);
}

}  // namespace game::enemy
