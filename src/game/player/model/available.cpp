// What the player may do at this moment.

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/kinds.h"
#include "player_model.h"
#include "travel.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using ENUM::FB;
using ENUM::GuardCategory;
using ENUM::MoveCategory;
using ENUM::PlayersAbility;

bool PlayerModel::IsAwake() const { return HP.HP_Current() > 0 && !Debuff.Sleep.IsActive(); }

bool PlayerModel::IsStunned() const { return Falter.IsFaltered() || Wobble.IsActive() || Grid.Freeze.IsFreeze(); }

bool PlayerModel::IsAtRest() const {
  return !Grid.IsMoving() && Action.IsReady() && !FlickParry.IsBusy() && !Guard.IsGuard();
}

bool PlayerModel::IsParrying() const { return FlickParry.IsBusy() || PassiveParry.IsActive(); }

bool PlayerModel::CanStartAction(const DataAsset_PlayersAbility& ability, bool hasActionDelayCancel) const {
  if (!IsAwake() || Action.IsCharging() || Action.IsAttacking()) return false;
  const bool cutsDelay = ability.OPTIONAL_PASSIVE_GUARD_ON || hasActionDelayCancel;
  return !Action.IsDelaying() || (cutsDelay && Action.IsDelay_DoneAttackTime());
}

bool PlayerModel::IsAvailableAbility(PlayersAbility name, bool hasActionDelayCancel) const {
  engine::LogWarning("[!]Available Check Start");
  if (!Ability.GetHas(name) || !CanStartAction(Ability.GetAbility(name), hasActionDelayCancel)) {
    engine::LogWarning("[!]Available Check");
    return false;
  }
  const DataAsset_PlayersAbility& ability = Ability.GetAbility(name);
  const bool drawn = AttackToggle.State_Toggle();
  const bool available = Guard.State_Current() != GuardCategory::HOLD && !IsParrying() &&
                         IsAvailable_MoveCheck(ability) && !IsStunned() && !IsTravelling(*this) &&
                         !Inventory.States_IsOpen() &&
                         (!ability.REQUEST_HAS_BUNNAGE || Inventory.ItemBox_Index_SUB() >= 0) &&
                         (Recast.GetStockMax(name) <= 0 || Recast.GetStock(name) > 0) &&
                         (!ability.REQUEST_ATTACK_TOGGLE_ON || drawn) && (!ability.REQUEST_ATTACK_TOGGLE_OFF || !drawn);
  engine::LogWarning(available ? "[!]Available Check End" : "[!]Check Error");
  return available;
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

bool PlayerModel::Move_IsAvailable(FB direction) const {
  if (!IsAwake() || Debuff.BearTrap.IsActive() || Debuff.ChainBind.IsActive() || Action.IsCharging() ||
      Action.IsAttacking())
    return false;
  if (Action.IsDelaying()) {
    engine::LogInformation("DelayCancelMoveAbility = ", Action.GetEnterAbility());
    if (direction != FB::BACK || !StepBack_CutsDelay()) return false;
  }
  if (IsParrying() || IsStunned() || IsTravelling(*this) || Inventory.States_IsOpen() || Grid.IsMoving()) return false;
  if (Guard.State_Current() == GuardCategory::HOLD || Guard.State_Current() == GuardCategory::FLICK) return false;
  return direction == FB::BACK ? Grid.IsAvailable_ToBackward() : Grid.IsAvailable_ToForward();
}

bool PlayerModel::StepBack_CutsDelay() const { return DataAsset::FinishBlows().contains(Action.GetEnterAbility()); }

/// A chain holds him within a column of its post.
bool PlayerModel::EnchantBind_IsAvailable(FB direction) {
  auto& bind = EnchantVariantStates.EnchantBind;
  if (!bind.IsActive()) return true;
  const int target = Grid.X() + (direction == FB::FORWARD ? 1 : -1);
  const bool safe = std::abs(target - bind.X()) <= 1;
  engine::LogInformation("EnchantBind Safe = ", target, ",", bind.X(), ",", bind.Y(), ",", safe ? "True" : "False");
  if (!safe) bind.SetTension();
  return safe;
}

/// What all defences have in common. A delay that is shown with a bar is not cut by them.
bool PlayerModel::IsAvailable_Defence() const {
  if (!IsAwake() || Action.IsCharging() || Action.IsAttacking()) return false;
  if (Action.IsDelaying() && Ability.GetAbility(Action.GetEnterAbility()).DELAY_VISUALIZE_BAR) return false;
  return !IsStunned() && !IsTravelling(*this) && !Inventory.States_IsOpen();
}

bool PlayerModel::IsDragged() const {
  const MoveCategory category = Grid.MoveCategory();
  return Grid.IsMoving() && (category == MoveCategory::TARGET_PUSH || category == MoveCategory::TARGET_PULL ||
                             category == MoveCategory::ATTACK_MOVE);
}

bool PlayerModel::Guard_IsAvailable() const {
  return IsAvailable_Defence() && !IsParrying() && !IsDragged() && Guard.IsAvailableGuard();
}

bool PlayerModel::FlickParry_IsAvailable() const {
  return IsAvailable_Defence() && !Guard.IsGuard() && !Dodge.IsDodge() && !IsDragged();
}

bool PlayerModel::PassiveParry_IsAvailable() const { return IsAvailable_Defence() && !Guard.IsGuard(); }

bool PlayerModel::IsAvailable_InventoryAction() const { return HP.HP_Current() > 0 && !Grid.Freeze.IsFreeze(); }

bool PlayerModel::Inventory_IsAvailableOpen() const {
  return IsAwake() && Action.IsReady() && !Guard.IsGuard() && !IsParrying() && !IsStunned() && !IsTravelling(*this);
}

bool PlayerModel::Transport_IsAvailable(bool permitMoving) const {
  return CanTravel(*this) && Action.IsReady() && !IsParrying() && !Falter.IsFaltered() && !Inventory.States_IsOpen() &&
         (permitMoving || !Grid.IsMoving()) && Guard.State_Current() != GuardCategory::HOLD &&
         Guard.State_Current() != GuardCategory::FLICK;
}

bool PlayerModel::Warp_IsAvailable(ENUM::Stage arrivalPoint) const {
  return CanTravel(*this) && Action.IsReady() && !Guard.IsGuard() && !Grid.IsMoving() &&
         arrivalPoint != ENUM::Stage::NONE;
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
