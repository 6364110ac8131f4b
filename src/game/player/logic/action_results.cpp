#include "action_results.h"

#include <algorithm>

#include "ability.h"
#include "action.h"
#include "debuff.h"
#include "engine/log.h"
#include "game/core/data_asset_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/guitar_mode.h"
#include "game/stage/logic/field.h"
#include "grid.h"
#include "hp.h"
#include "landing.h"
#include "player_logic.h"
#include "recast.h"
#include "weapon_modes.h"

namespace game::player {

using engine::Seconds;

ActionResults::ActionResults(PlayerParts& root) : root_(root) {
  root.Action.OnChargeStart.To<&ActionResults::AfterChargeStart>(*this);
  root.Action.OnHoldStart.To<&ActionResults::AfterHoldStart>(*this);
  root.Action.OnHoldSuspend.To<&ActionResults::AfterHoldSuspend>(*this);
  root.Action.OnAttackStart.To<&ActionResults::AfterAttackStart>(*this);
  root.Action.Guns.OnTrigger.To<&ActionResults::AfterTrigger>(*this);
  root.Action.Guns.OnLanding.To<&ActionResults::AfterLanding>(*this);
  root.Action.OnDelayStart.To<&ActionResults::AfterDelayStart>(*this);
}

bool ActionResults::CanAct() const { return root_.HP.Current() > 0 && !root_.Debuff.Sleep.IsActive(); }

void ActionResults::AfterChargeStart() {
  engine::LogInformation("PlayerEvent : SingleChargeStart");
  const DataAsset_PlayersAbility& ability = root_.Ability.AbilityOf(root_.Action.ChargedAbility());
  root_.HP.StartInvincible(Seconds(ability.CHARGE_INBIZ_FRAME), ability.CHARGE_INBIZ_FACTOR);
  PayCharge(ability);
  OnChargeStart();
}

void ActionResults::AfterHoldStart() {
  PayCharge(root_.Ability.AbilityOf(root_.Action.FirstHeldAbility()));
  OnHoldStart();
}

void ActionResults::PayCharge(const DataAsset_PlayersAbility& ability) {
  if (!ability.CATEGORIZE_UNAFFECT_ATTACK_ENCHANT) root_.Gifts.Adrenaline.Set(true);
}

void ActionResults::AfterHoldSuspend() {
  root_.Gifts.Adrenaline.Set(false);
  OnHoldSuspend();
}

void ActionResults::AfterAttackStart() {
  engine::LogInformation("PlayerEvent : AttackStart");
  const PlayersAbility name = root_.Action.ChargedAbility();
  if (!CanAct() || !root_.Ability.Has(name)) {
    engine::LogInformation("PlayerAttackSuspend = ", CanAct() ? "Not Found Ability" : "State DontAct");
    root_.Action.Interrupt();
    OnAttackStart(true);
    return;
  }
  const DataAsset_PlayersAbility& ability = root_.Ability.AbilityOf(name);
  if (ability.ATTACK_MOVE_GRID_VALUE != 0) root_.Debuff.BreakChain();
  root_.HP.StartInvincible(Seconds(ability.ATTACK_INBIZ_FRAME), ability.ATTACK_INBIZ_FACTOR);
  if (name == PlayersAbility::Guitar_Amp) root_.GuitarMode.Activate();
  root_.SwingReflection.Set(Seconds(ability.SWING_REFRECTION_CHARGE_FRAME),
                            Seconds(ability.SWING_REFRECTION_EFFECT_FRAME));
  root_.Recast.Consume(name);
  ApplyAttackMove(ability);
  ApplyToggles(ability);
  root_.Gifts.Adrenaline.Set(false);
  OnAttackStart(false);
}

void ActionResults::ApplyAttackMove(const DataAsset_PlayersAbility& ability) {
  int amount = ability.ATTACK_MOVE_GRID_VALUE;
  const auto& bind = root_.Gifts.ChainGift;
  if (bind.IsActive()) {  // no farther than a column from the post
    const int distance = std::clamp(root_.Grid.X() - bind.X(), -1, 1);
    amount = std::clamp(amount, -1 - distance, 1 - distance);
  }
  root_.Grid.PlanAttackMove(amount, root_.Debuff.BearTrap.IsActive(), ability.ATTACK_JUMP_MOVE,
                            ability.ABILITY_ID == PlayersAbility::WolfCrow_JumpBite);
  const AttackMove& move = root_.Grid.AttackMove;
  if (move.AttackMoveAmount == 0) return;
  if (const auto* ground = root_.Stage.Field.GroundAt(move.EndX, root_.Grid.Y())) {
    root_.Grid.Enter(ground->X, ground->Y, ground->FieldIndex, true);
  }
}

void ActionResults::ApplyToggles(const DataAsset_PlayersAbility& ability) {
  if (ability.OPTIONAL_ATTACK_TOGGLE_ON || ability.OPTIONAL_ATTACK_TOGGLE_OFF) {
    root_.Whole.ToggleAttack(!ability.OPTIONAL_ATTACK_TOGGLE_OFF);
  }
  if (ability.OPTIONAL_FLICK_GUARD_ON) root_.Whole.StartGuard(GuardCategory::FLICK);
  if (ability.OPTIONAL_FLICK_GUARD_OFF) {
    engine::LogInformation("Update Flick Guard OFF");
    root_.Whole.ReleaseGuard();
  }
  if (ability.OPTIONAL_PASSIVE_GUARD_ON) root_.Whole.StartGuard(GuardCategory::PASSIVE);
  if (ability.OPTIONAL_PASSIVE_GUARD_OFF) root_.Whole.ReleaseGuard();
}

void ActionResults::AfterTrigger(int gun) {
  Bullet& bullet = root_.Action.Guns[gun].Bullet;
  auto& target = bullet.Target;
  target.TriggerX = root_.Grid.X();
  target.TriggerY = root_.Grid.Y();
  target.LandingX = target.TriggerX + target.RangeX;
  target.LandingY = target.TriggerY + target.RangeY;
  if (!CanAct()) return;
  LetFly(bullet);
  OnTrigger(gun);
}

void ActionResults::AfterLanding(int gun) {
  const Bullet bullet = root_.Action.Guns[gun].Bullet;  // the hit may start another attack with this gun
  if (root_.HP.Current() <= 0) return;
  Land(root_, bullet);
}

void ActionResults::AfterDelayStart() {
  engine::LogInformation("PlayerEvent : DelayStart");
  if (root_.Ability.AbilityOf(root_.Action.ChargedAbility()).DELAY_START_COMBO) root_.Whole.FollowCombo();
  OnDelayStart();
}

}  // namespace game::player
