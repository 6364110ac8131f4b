// Hits that nothing has stopped.

#include <algorithm>

#include "action.h"
#include "debuff.h"
#include "dodge.h"
#include "engine/log.h"
#include "game/core/classify.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"
#include "hit.h"
#include "hp.h"
#include "parameter.h"
#include "parry.h"
#include "stun.h"

namespace game::player {

namespace {

/// A share of a damage, but at least 1.
int Cut(int damage, float share) { return std::max(engine::Nearest(share * static_cast<float>(damage)), 1); }

int CutPercent(int damage, int percent) {
  return percent > 0 ? Cut(damage, 1 - static_cast<float>(percent) / 100) : damage;
}

bool IsTheft(EnemysAbility ability) {
  return ability == EnemysAbility::BOSS_VARAZAREER_SHORT_JUMP_SLASH ||
         ability == EnemysAbility::BOSS_VARAZAREER_MIDDLE_JUMP_SLASH ||
         ability == EnemysAbility::BOSS_VARAZAREER_LONG_JUMP_SLASH ||
         ability == EnemysAbility::BOSS_VARAZAREER_FIRST_JUMP_SLASH;
}

bool CanBeStolen(const ItemBox& box) {
  return box.HasItem() && box.EquipState != EquipState::MAIN && !box.ItemData.Has(Gift::USAGI_LINK) &&
         !box.ItemData.Has(Gift::ENCHANT_BIND) && !box.ItemData.Has(Gift::ENCHANT_LINK);  // bound to him
}

}  // namespace

int Hit::ReducedDamage(const Bullet& bullet) const {
  const auto& gift = player_.Gifts;
  const auto& weapon = player_.Inventory.InHand().ItemData;
  int damage = CutPercent(bullet.Damage.DamageValue, gift.Adrenaline.Percent());
  damage = CutPercent(damage, gift.FullHpArmor.Percent());
  damage = CutPercent(damage, gift.Of(Gift::ARMOR_MUSHROOM).Percent());
  if (IsArrow(bullet.Effect.ShootEffect)) {
    for (int i = 0; i < weapon.LevelOf(Gift::ARROW_ARMOR); ++i) damage = Cut(damage, 0.5f);
  }
  if (weapon.Has(Gift::SHELL_FLAME) || weapon.Has(Gift::VOID_MASK)) damage = Cut(damage, 0.01f);
  return damage;
}

/// He has parried before the time was right, or stepped back and done nothing since then.
bool Hit::IsAnsweredEarly(const Bullet& bullet) const {
  if (!bullet.Owner.IsEnemy() || struck_.Enabled()) return false;  // his answer was to the blow before, and late
  const bool dodge = !bullet.Damage.IgnoreDodge && player_.Parameter.DodgeTime() > 0 && player_.Action.IsReady();
  return (!bullet.Damage.IgnoreParry && player_.FlickParry.IsDelaying()) || (dodge && player_.Dodge.HasSteppedInVain());
}

void Hit::Hurt(const Bullet& bullet) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  HitResult result{.Outcome = Outcome::DAMAGED, .IsEarlyAnswer = IsAnsweredEarly(bullet)};
  constexpr float kBlowsInARow = 0.8f;  // seconds
  struck_.Start(kBlowsInARow);
  int damage = bullet.Damage.DamageValue;
  if (damage > 0) {
    damage = ReducedDamage(bullet);
    const float scale = NumberScale(damage);  // by the whole blow, even if he endures it
    auto& endure = player_.Gifts.Endure;
    if (damage >= player_.HP.Current() && endure.IsActive()) {
      damage = player_.HP.Current() - 1;
      endure.Consume();  // also when the blow proves harmless
    }
    const auto& weapon = player_.Inventory.InHand().ItemData;
    result.IsHarmless = owner && owner->ID() == Enemy::BOSS_VOID_SWORD &&
                        weapon.ItemName() == ItemName::USAGI_SWORD_BUNNY && weapon.Has(Gift::USAGI_LINK);
    if (result.IsHarmless) damage = 0;
    // A sooty killer costs him the sooty things in his bag, and so does a trap.
    player_.HP.Hurt(damage, HPCause::DAMAGE_DIRECT, scale, bullet.Owner.EnemyIndex,
                    bullet.Owner.IsTrap() || (owner && owner->Parameter.IS_SOOTY));
    if (owner && bullet.Effect.ShootEffect == ShootEffect::COCONUTS_BOMB) {
      const Grid& grid = player_.Grid;
      const enemy::Parameters& tree = owner->Parameter;
      player_.Stage.LeaveDropItem(
          {.X = grid.X() - 1,
           .Y = grid.Y(),
           .StartX = grid.X(),
           .FlyTime = 1.08f,
           .StartShiftViewX = 9,
           .EndShiftViewX = stage::Jitter(),
           .RollToClockwise = true,
           .PermitCatch = {.Player = true, .Skillet = true},
           .ItemData = player_.Stage.NewItem(ItemName::COCONUT, 0, tree.RESPAWN_ID, tree.DropGifts)},
          grid.FieldIndex());
    }
  }
  if (player_.HP.Current() > 0) Survive(bullet, damage, result);  // a shot that kills him is seen to fly on
  Show(bullet, result);
}

void Hit::Survive(const Bullet& bullet, int damage, HitResult& result) {
  OnProjectileGone(bullet);
  PushAndPull(bullet);
  Steal(bullet);
  if (damage > 0) player_.Debuff.OnDamage();  // first, so that this hit itself can send him to sleep
  player_.Debuff.Gather(bullet.Debuff.PoisonStore, bullet.Debuff.SleepStore, bullet.Debuff.BearTrap,
                        bullet.Debuff.ChainBind);
  if (bullet.OnHit.StunFrames > 0 && !player_.Stun.IsStunned()) {
    result.IsStunned = true;
    player_.Stun.Start(engine::Seconds(bullet.OnHit.StunFrames));
    player_.Action.SuspendTriggers();
  }
  player_.Gifts.OnDamage(damage);
}

void Hit::PushAndPull(const Bullet& bullet) {
  constexpr float kPushTime = 0.134f;  // seconds
  engine::LogInformation("TargetPush : ", bullet.OnHit.TargetPush ? "True" : "False");
  if (bullet.OnHit.TargetPush) player_.Grid.StepBackward(kPushTime);  // not in the middle of a step
  if (!bullet.OnHit.TargetPull || !player_.Grid.CanStepForward()) return;
  player_.Grid.StepPulled(kPushTime);
  if (bullet.Owner.IsEnemy()) OnHook(bullet.Owner.EnemyIndex);
}

/// Some blows of the prince of thieves take one thing from the bag, but never the weapon in the hand.
void Hit::Steal(const Bullet& bullet) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  if (!owner || owner->HP.Current() <= 0 || owner->StolenItem.Exists()) return;
  if (!IsTheft(bullet.Owner.EnemysAbility)) return;
  auto& boxes = player_.Inventory.ItemBox;
  const auto last = std::find_if(boxes.rbegin(), boxes.rend(), CanBeStolen);
  if (last == boxes.rend()) return;
  owner->StolenItem = last->ItemData;
  player_.Inventory.Lose(static_cast<int>(boxes.rend() - last) - 1);
  OnSteal(bullet.Owner.EnemyIndex, owner->StolenItem);
}

}  // namespace game::player
