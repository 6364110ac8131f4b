#include "action_event.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/number.h"
#include "game/core/data_asset.h"
#include "game/stage/logic/logic_root.h"
#include "landing.h"
#include "player_model.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::EventHandler {

using ComponentLogic::Bullet;
using engine::Seconds;
using ENUM::GuardCategory;
using ENUM::PlayersAbility;

Action::Action(PlayerParts& root) : root_(root) {
  root.Action.OnSingleCharge_Start.To<&Action::Event_SingleCharge_Start>(*this);
  root.Action.OnOnPressCharge_Start.To<&Action::Event_OnPressCharge_Start>(*this);
  root.Action.OnOnPressCharge_Suspend.To<&Action::Event_OnPressCharge_Suspend>(*this);
  root.Action.OnAttack_Start.To<&Action::Event_Attack_Start>(*this);
  root.Action.Guns.OnTrigger.To<&Action::Event_Attack_UpdateTrigger>(*this);
  root.Action.Guns.OnLanding.To<&Action::Event_Attack_UpdateLanding>(*this);
  root.Action.OnDelay_Start.To<&Action::Event_Delay_Start>(*this);
}

bool Action::CanAct() const { return root_.HP.HP_Current() > 0 && !root_.Debuff.Sleep.IsActive(); }

void Action::Event_SingleCharge_Start() {
  engine::LogInformation("PlayerEvent : SingleChargeStart");
  const DataAsset_PlayersAbility& ability = root_.Ability.GetAbility(root_.Action.GetEnterAbility());
  root_.HP.SetInbincible_StartTimer(Seconds(ability.CHARGE_INBIZ_FRAME), ability.CHARGE_INBIZ_FACTOR);
  ToCharge(ability);
  OnSingleCharge_Start();
}

void Action::Event_OnPressCharge_Start() {
  ToCharge(root_.Ability.GetAbility(root_.Action.GetHeaderAbility()));
  OnOnPressCharge_Start();
}

void Action::ToCharge(const DataAsset_PlayersAbility& ability) {
  if (!ability.CATEGORIZE_UNAFFECT_ATTACK_ENCHANT) root_.EnchantVariantStates.Adrenaline.Set(true);
}

void Action::Event_OnPressCharge_Suspend() {
  root_.EnchantVariantStates.Adrenaline.Set(false);
  OnOnPressCharge_Suspend();
}

void Action::Event_Attack_Start() {
  engine::LogInformation("PlayerEvent : AttackStart");
  const PlayersAbility name = root_.Action.GetEnterAbility();
  if (!CanAct() || !root_.Ability.GetHas(name)) {
    engine::LogInformation("PlayerAttackSuspend = ", CanAct() ? "Not Found Ability" : "State DontAct");
    root_.Action.SetSuspend_FALTER();
    OnAttack_Start(true);
    return;
  }
  const DataAsset_PlayersAbility& ability = root_.Ability.GetAbility(name);
  if (ability.ATTACK_MOVE_GRID_VALUE != 0) root_.Debuff.SetSync_AttackStart_ChainBindSelfRecover();
  root_.HP.SetInbincible_StartTimer(Seconds(ability.ATTACK_INBIZ_FRAME), ability.ATTACK_INBIZ_FACTOR);
  if (name == PlayersAbility::Guitar_Amp) root_.GuitarMode.SetActivate();
  root_.SwingRefrection.Set(Seconds(ability.SWING_REFRECTION_CHARGE_FRAME),
                            Seconds(ability.SWING_REFRECTION_EFFECT_FRAME));
  root_.Recast.SetConsume(name);
  ApplyAttackMove(ability);
  ApplyToggles(ability);
  root_.EnchantVariantStates.Adrenaline.Set(false);
  OnAttack_Start(false);
}

void Action::ApplyAttackMove(const DataAsset_PlayersAbility& ability) {
  int amount = ability.ATTACK_MOVE_GRID_VALUE;
  const auto& bind = root_.EnchantVariantStates.EnchantBind;
  if (bind.IsActive()) {  // no farther than a column from the post
    const int distance = std::clamp(root_.Grid.X() - bind.X(), -1, 1);
    amount = std::clamp(amount, -1 - distance, 1 - distance);
  }
  root_.Grid.UpdateAttackMove(amount, root_.Debuff.BearTrap.IsActive(), ability.ATTACK_JUMP_MOVE,
                              ability.ABILITY_ID == PlayersAbility::WolfCrow_JumpBite);
  const Grid::AttackMove& move = root_.Grid.AttackMove;
  if (move.AttackMoveAmount == 0) return;
  if (const auto* ground = root_.Stage.Field.FindGround(move.EndX, root_.Grid.Y())) {
    root_.Grid.SetEnter(ground->X, ground->Y, ground->FieldIndex, true);
  }
}

void Action::ApplyToggles(const DataAsset_PlayersAbility& ability) {
  if (ability.OPTIONAL_ATTACK_TOGGLE_ON || ability.OPTIONAL_ATTACK_TOGGLE_OFF) {
    root_.Whole.SetAttackToggle(!ability.OPTIONAL_ATTACK_TOGGLE_OFF);
  }
  if (ability.OPTIONAL_FLICK_GUARD_ON) root_.Whole.SetGuard_Start(GuardCategory::FLICK);
  if (ability.OPTIONAL_FLICK_GUARD_OFF) {
    engine::LogInformation("Update Flick Guard OFF");
    root_.Whole.SetGuard_Release();
  }
  if (ability.OPTIONAL_PASSIVE_GUARD_ON) root_.Whole.SetGuard_Start(GuardCategory::PASSIVE);
  if (ability.OPTIONAL_PASSIVE_GUARD_OFF) root_.Whole.SetGuard_Release();
}

void Action::Event_Attack_UpdateTrigger(int gun) {
  Bullet& bullet = root_.Action.Guns[gun].Bullet;
  auto& target = bullet.Target;
  target.TriggerX = root_.Grid.X();
  target.TriggerY = root_.Grid.Y();
  target.LandingX = target.TriggerX + target.RangeX;
  target.LandingY = target.TriggerY + target.RangeY;
  if (!CanAct()) return;
  ToShoot(bullet);
  OnAttack_Trigger(gun);
}

void Action::Event_Attack_UpdateLanding(int gun) {
  const Bullet bullet = root_.Action.Guns[gun].Bullet;  // the hit may start another attack with this gun
  if (root_.HP.HP_Current() <= 0) return;
  ToLanding(root_, bullet);
}

void Action::Event_Delay_Start() {
  engine::LogInformation("PlayerEvent : DelayStart");
  if (root_.Ability.GetAbility(root_.Action.GetEnterAbility()).DELAY_START_COMBO) root_.Whole.SetUpdateCombo();
  OnDelay_Start();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::EventHandler
