#include "player_model.h"

#include <algorithm>

#include "engine/number.h"
#include "engine/random.h"
#include "game/enemy/enemy_manager.h"
#include "game/stage/logic/logic_root.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using ENUM::FB;
using ENUM::GuardCategory;
using ENUM::MoveCategory;
using ENUM::PlayersAbility;

namespace {

constexpr float kRun = 0.75f;  // of a step's time

bool IsPrimary(PlayersAbility ability) {
  return ability > PlayersAbility::NONE && ability <= PlayersAbility::PRIMARY_INDEX_END;
}

}  // namespace

PlayerModel::PlayerModel(const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage,
                         PhantomObject::Enemy::EnemyManager& enemy)
    : Data(data), Stage(stage), Enemy(enemy), Grid(stage.Field, enemy, EnchantVariantStates) {
  HP.OnUpdateHP.To<&PlayerModel::Event_UpdateHP>(*this);
  OverHeal.OnUpdateTimer.To<&PlayerModel::Event_OverHeal_UpdateTimer>(*this);
}

void PlayerModel::Initialize(ENUM::ItemName main) {
  const DataAsset_Player& item = Data.GetPlayer(main);
  Parameter.Import(item);
  Ability.Import(item);
  HP.Initialize_FirstTime(Parameter.HP_Max(), Parameter.HP_Max());
  OverHeal.SetSync_UpdateEquip(0);
  Guard.Initialize_UpdateEquip(Parameter.Guard_Value(), Parameter.Guard_RecoveryTime());
  Falter.Initialize();
  Grid.Initialize(0, 0, 0);
}

bool PlayerModel::SetAction(PlayersAbility ability, bool hasActionDelayCancel) {
  if (IsPrimary(ability)) return UsePrimaryAbility(ability);
  if (!IsAvailableAbility(ability, hasActionDelayCancel)) return false;
  Action.SetCharge_Single(ability);
  return true;
}

void PlayerModel::SetAction_Hold(const ComponentLogic::ActionLogicManager::HoldList& list, bool hasActionDelayCancel) {
  holding_ = !IsPrimary(list.Ability[1]) && IsAvailableAbility(list.Ability[1], hasActionDelayCancel);
  if (holding_) Action.SetCharge_OnPress(list);
}

void PlayerModel::SetAction_OnRelease() {
  if (std::exchange(holding_, false)) Action.SetCharge_OnRelease();
}

bool PlayerModel::UsePrimaryAbility(PlayersAbility ability) {
  switch (ability) {
    case PlayersAbility::MoveForward: return ToMove(FB::FORWARD);
    case PlayersAbility::MoveBack: return ToMove(FB::BACK);
    case PlayersAbility::Guard_Hold:
      if (Guard_IsAvailable()) SetGuard_Start(GuardCategory::HOLD);
      return true;
    case PlayersAbility::Guard_Release: SetGuard_Release(); return true;
    default: return false;
  }
}

bool PlayerModel::IsAvailableAbility(PlayersAbility name, bool hasActionDelayCancel) const {
  if (!Ability.GetHas(name)) return false;
  const DataAsset_PlayersAbility& ability = Ability.GetAbility(name);
  if (HP.HP_Current() <= 0 || Action.IsCharging() || Action.IsAttacking()) return false;
  const bool cutsDelay = ability.OPTIONAL_PASSIVE_GUARD_ON || hasActionDelayCancel;
  if (Action.IsDelaying() && !(cutsDelay && Action.IsDelay_DoneAttackTime())) return false;
  return Guard.State_Current() != GuardCategory::HOLD && IsAvailable_MoveCheck(ability) && !Grid.IsFreeze() &&
         !Falter.IsFaltered();
}

bool PlayerModel::IsAvailable_MoveCheck(const DataAsset_PlayersAbility& ability) const {
  if (!Grid.IsMoving()) return true;
  const bool first = Grid.IsMoving_FirstHarf();
  switch (Grid.MoveCategory()) {
    case MoveCategory::FORWARD:
    case MoveCategory::RUN:
      return first ? ability.AVAILABLE_MOVE_FORWARD_FIRST_HARF : ability.AVAILABLE_MOVE_FORWARD_SECOND_HARF;
    case MoveCategory::BACKWARD:
      return first ? ability.AVAILABLE_MOVE_BACKWARD_FIRST_HARF : ability.AVAILABLE_MOVE_BACKWARD_SECOND_HARF;
    default: return false;
  }
}

bool PlayerModel::Guard_IsAvailable() const {
  return HP.HP_Current() > 0 && Action.IsReady() && !Falter.IsFaltered() && !Grid.IsFreeze() &&
         Guard.IsAvailableGuard();
}

void PlayerModel::SetGuard_Start(GuardCategory category) {
  Guard.SetGuard(category, EnchantVariantStates.ChargeGuard_GuardPercent);
}

void PlayerModel::SetGuard_Release() { Guard.SetRelease(Parameter.Guard_RecoveryTime()); }

bool PlayerModel::Move_IsAvailable(FB direction) const {
  if (HP.HP_Current() <= 0 || !Action.IsReady() || Falter.IsFaltered() || Grid.IsMoving() || Grid.IsFreeze())
    return false;
  if (Guard.State_Current() == GuardCategory::HOLD || Guard.State_Current() == GuardCategory::FLICK) return false;
  return direction == FB::BACK ? Grid.IsAvailable_ToBackward() : Grid.IsAvailable_ToForward();
}

bool PlayerModel::ToMove(FB direction) {
  if (!Move_IsAvailable(direction)) return false;
  if (direction == FB::BACK) {
    Grid.ToMove_Backward(Parameter.MoveBackward_TimeLength());
    return true;
  }
  const bool clear = Enemy.FindEnemyToIndex(Grid.X() + 1, Grid.Y(), true) < 0 &&
                     Enemy.FindEnemyToIndex(Grid.X() + 2, Grid.Y(), true) < 0;
  if (clear) {
    Grid.ToMove_Run(Parameter.MoveForward_TimeLength() * kRun);
  } else {
    Grid.ToMove_Forward(Parameter.MoveForward_TimeLength());
  }
  return true;
}

void PlayerModel::Event_UpdateHP() {
  OverHeal.SetSync_UpdateHP();
  OnHP_UpdateValue();
}

void PlayerModel::Event_OverHeal_UpdateTimer() {
  if (HP.SetHeal(OverHeal.SetConsume(), ENUM::HP_UpdateFactor::HEAL_OVERHEAL, 1)) OnOverHeal_UpdateTimer();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
