#include "action_event.h"

#include "engine/number.h"
#include "game/enemy/enemy_manager.h"
#include "game/stage/logic/logic_root.h"
#include "player_model.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::EventHandler {

using ComponentLogic::Bullet;
using engine::Seconds;
using ENUM::GuardCategory;

Action::Action(PlayerModel& root) : root_(root) {
  root.Action.OnSingleCharge_Start.To<&Action::Event_SingleCharge_Start>(*this);
  root.Action.OnAttack_Start.To<&Action::Event_Attack_Start>(*this);
  root.Action.Guns.OnTrigger.To<&Action::Event_Attack_UpdateTrigger>(*this);
  root.Action.Guns.OnLanding.To<&Action::Event_Attack_UpdateLanding>(*this);
}

bool Action::CanAct() const { return root_.HP.HP_Current() > 0; }

void Action::Event_SingleCharge_Start() {
  const DataAsset_PlayersAbility& ability = root_.Ability.GetAbility(root_.Action.GetEnterAbility());
  root_.HP.SetInbincible_StartTimer(Seconds(ability.CHARGE_INBIZ_FRAME), ability.CHARGE_INBIZ_FACTOR);
  root_.OnAction_SingleCharge_Start();
}

void Action::Event_Attack_Start() {
  if (!CanAct() || !root_.Ability.GetHas(root_.Action.GetEnterAbility())) {
    root_.Action.SetSuspend_FALTER();
    OnAttack_Start(true);
    return;
  }
  const DataAsset_PlayersAbility& ability = root_.Ability.GetAbility(root_.Action.GetEnterAbility());
  root_.HP.SetInbincible_StartTimer(Seconds(ability.ATTACK_INBIZ_FRAME), ability.ATTACK_INBIZ_FACTOR);
  ApplyAttackMove(ability);
  ApplyGuard(ability);
  OnAttack_Start(false);
}

void Action::ApplyAttackMove(const DataAsset_PlayersAbility& ability) {
  attackMove_ = root_.Grid.ToAttackMove(ability.ATTACK_MOVE_GRID_VALUE, ability.ATTACK_JUMP_MOVE);
  if (!attackMove_.IsAvailable) return;
  if (const auto* ground = root_.Stage.Field.FindGround(attackMove_.EndX, root_.Grid.Y())) {
    root_.Grid.SetEnter(ground->X, ground->Y, ground->FieldIndex, true);
  }
}

void Action::ApplyGuard(const DataAsset_PlayersAbility& ability) {
  if (ability.OPTIONAL_FLICK_GUARD_ON) root_.SetGuard_Start(GuardCategory::FLICK);
  if (ability.OPTIONAL_FLICK_GUARD_OFF) root_.SetGuard_Release();
  if (ability.OPTIONAL_PASSIVE_GUARD_ON) root_.SetGuard_Start(GuardCategory::PASSIVE);
  if (ability.OPTIONAL_PASSIVE_GUARD_OFF) root_.SetGuard_Release();
}

void Action::Event_Attack_UpdateTrigger(int gun) {
  auto& target = root_.Action.Guns[gun].Bullet.Target;
  target.TriggerX = root_.Grid.X();
  target.TriggerY = root_.Grid.Y();
  target.LandingX = target.TriggerX + target.RangeX;
  target.LandingY = target.TriggerY + target.RangeY;
  if (CanAct()) OnAttack_Trigger(gun);
}

void Action::Event_Attack_UpdateLanding(int gun) {
  const Bullet bullet = root_.Action.Guns[gun].Bullet;  // the hit may start another attack with this gun
  if (!CanAct() || bullet.Damage.DamageValue <= 0) return;
  const bool hit = bullet.OnHit.WideAttack ? HitAll(bullet) : HitOne(bullet);
  if (hit && bullet.OnHit.SuspendAfterTrigger) root_.Action.SetSuspend_LINKED(bullet.LinkedAllocateIndexList);
  OnAttack_Landing(gun);
}

bool Action::HitOne(const Bullet& bullet) {
  Enemy::Logic::LogicRoot* target = FindTarget(bullet.Target.LandingX, bullet.Target.LandingY);
  if (!target) return false;
  root_.Action.SetAttack_OnHitCount_ADD();
  target->SetHit(bullet);
  return true;
}

bool Action::HitAll(const Bullet& bullet) {
  bool hit = false;
  for (auto& slot : root_.Enemy.EnemyList) {
    if (slot.Logic.HP.Current() <= 0 || !slot.Logic.Grid.OnHit(bullet.Target.LandingX, bullet.Target.LandingY))
      continue;
    slot.Logic.SetHit(bullet);
    hit = true;
  }
  if (hit) root_.Action.SetAttack_OnHitCount_ADD();
  return hit;
}

/// The barricade with the least HP on a cell, or else the enemy with the least.
Enemy::Logic::LogicRoot* Action::FindTarget(int x, int y) const {
  Enemy::Logic::LogicRoot* found = nullptr;
  for (auto& slot : root_.Enemy.EnemyList) {
    Enemy::Logic::LogicRoot& one = slot.Logic;
    if (one.HP.Current() <= 0 || !one.Grid.OnHit(x, y)) continue;
    const bool better = !found || (one.Parameter.IS_BARRICADE != found->Parameter.IS_BARRICADE
                                       ? one.Parameter.IS_BARRICADE
                                       : one.HP.Current() < found->HP.Current());
    if (better) found = &one;
  }
  return found;
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::EventHandler
