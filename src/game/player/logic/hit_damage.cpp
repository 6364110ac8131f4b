// Hits that nothing has stopped.

#include <algorithm>

#include "action.h"
#include "debuff.h"
#include "dodge.h"
#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemys_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"
#include "hit.h"
#include "hp.h"
#include "parameter.h"
#include "parry.h"
#include "player_logic.h"
#include "stun.h"

namespace game::player {

namespace {

/// What is left of a damage: at least 1.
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
  return box.HasItem() && box.IsUnlocked && box.EquipState != EquipState::MAIN && !box.ItemData.Has(Gift::USAGI_LINK) &&
         !box.ItemData.Has(Gift::ENCHANT_BIND) && !box.ItemData.Has(Gift::ENCHANT_LINK);
}

}  // namespace

int Hit::ReducedDamage(const Bullet& bullet) const {
  const auto& gift = root_.Gifts;
  const auto& weapon = root_.Inventory.InHand().ItemData;
  int damage = CutPercent(bullet.Damage.DamageValue, gift.Adrenaline.Percent());
  damage = CutPercent(damage, gift.FullHpArmor.Percent());
  if (gift.Of(Gift::ARMOR_MUSHROOM).IsActive()) damage = Cut(damage, 0.5f);
  if (IsArrow(bullet.Effect.ShootEffect)) {
    for (int i = 0; i < weapon.LevelOf(Gift::ARROW_ARMOR); ++i) damage = Cut(damage, 0.5f);
  }
  if (weapon.Has(Gift::SHELL_FLAME) || weapon.Has(Gift::VOID_MASK)) damage = Cut(damage, 0.01f);
  return damage;
}

/// He has flicked, or stepped back and not struck since then, but before its time.
bool Hit::IsAnsweredEarly(const Bullet& bullet) const {
  if (!bullet.Owner.IsEnemy() || struck_.Enabled()) return false;  // what he did came late for the blow before
  const bool parry = !bullet.Damage.IgnoreParry && bullet.OnHit.AttackElement != AttackElement::BLADE;
  const bool dodge = !bullet.Damage.IgnoreDodge && root_.Parameter.DodgeTime() > 0 && root_.Action.IsReady();
  return (parry && root_.FlickParry.IsDelaying()) || (dodge && root_.Dodge.HasSteppedInVain());
}

void Hit::Hurt(const Bullet& bullet) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  HitResult result{.Outcome = Outcome::DAMAGED, .IsEarlyAnswer = IsAnsweredEarly(bullet)};
  constexpr float kBlowsInARow = 0.8f;
  struck_.Start(kBlowsInARow);
  int damage = bullet.Damage.DamageValue;
  if (damage > 0) {
    damage = ReducedDamage(bullet);
    const float scale = NumberScale(damage);
    auto& endure = root_.Gifts.Endure;
    if (damage >= root_.HP.Current() && root_.HP.Current() >= 2 && endure.IsActive()) {
      damage = root_.HP.Current() - 1;
      endure.ConsumeEndure();
    }
    const auto& weapon = root_.Inventory.InHand().ItemData;
    result.IsHarmless = owner && owner->ID() == Enemy::BOSS_VOID_SWORD &&
                        weapon.ItemName() == ItemName::USAGI_SWORD_BUNNY && weapon.Has(Gift::USAGI_LINK);
    if (result.IsHarmless) damage = 0;
    root_.HP.Hurt(damage, HPCause::DAMAGE_DIRECT, scale, bullet.Owner.EnemyIndex,
                  bullet.Owner.IsTrap() || (owner && owner->Parameter.IS_SOOTY));
    if (owner && bullet.Effect.ShootEffect == ShootEffect::COCONUTS_BOMB) {
      const Grid& grid = root_.Grid;
      const enemy::Parameters& tree = owner->Parameter;
      root_.Stage.LeaveDropItem(
          {.X = grid.X() - 1,
           .Y = grid.Y(),
           .StartX = grid.X(),
           .FlyTime = 1.08f,
           .StartShiftViewX = 9,
           .EndShiftViewX = stage::Jitter(),
           .RollToClockwise = true,
           .PermitCatch = {.Player = true, .Skillet = true},
           .ItemData = root_.Stage.NewItem(ItemName::COCONUT, 0, tree.RESPAWN_ID, tree.DropGifts)},
          grid.FieldIndex());
    }
  }
  if (root_.HP.Current() > 0) Survive(bullet, damage, result);
  Show(bullet, result);
}

void Hit::Survive(const Bullet& bullet, int damage, HitResult& result) {
  OnProjectileGone(bullet);
  PushAndPull(bullet);
  Steal(bullet);
  if (damage > 0) root_.Debuff.OnDamage();
  root_.Debuff.Gather(bullet.Debuff.PoisonStore, bullet.Debuff.SleepStore, bullet.Debuff.BearTrap,
                      bullet.Debuff.ChainBind);
  if (bullet.OnHit.StunFrames > 0 && !root_.Stun.IsStunned()) {
    result.IsStunned = true;
    root_.Stun.Start(engine::Seconds(bullet.OnHit.StunFrames));
    root_.Whole.SuspendTriggers();
  }
  root_.Gifts.OnDamage(std::max(damage, 0));
}

void Hit::PushAndPull(const Bullet& bullet) {
  if (root_.HP.Current() <= 0) return;
  engine::LogInformation("TargetPush : ", bullet.OnHit.TargetPush ? "True" : "False");
  if (bullet.OnHit.TargetPush && root_.Grid.CanStepBackward()) root_.Whole.StepPushed();
  if (!bullet.OnHit.TargetPull || !root_.Grid.CanStepForward()) return;
  root_.Whole.StepPulled();
  if (bullet.Owner.IsEnemy()) OnHook(bullet.Owner.EnemyIndex);
}

/// The prince of thieves takes one thing, never the weapon in the hand.
void Hit::Steal(const Bullet& bullet) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  if (!owner || owner->HP.Current() <= 0 || owner->StolenItem.Exists()) return;
  if (!owner->Action.Ability() || !IsTheft(owner->Action.Ability()->ABILITY_ID)) return;
  auto& boxes = root_.Inventory.ItemBox;
  const auto last = std::find_if(boxes.rbegin(), boxes.rend(), CanBeStolen);
  if (last == boxes.rend()) return;
  if (last->EquipState == EquipState::SUB) root_.Inventory.PutReadyAway();
  owner->StolenItem = last->ItemData;
  last->Remove();
  OnSteal(bullet.Owner.EnemyIndex, owner->StolenItem);
}

}  // namespace game::player
