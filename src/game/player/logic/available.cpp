// What the player may do at this moment.

#include "action.h"
#include "debuff.h"
#include "dodge.h"
#include "engine/log.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/names/stage.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "grid.h"
#include "guard.h"
#include "hp.h"
#include "parameter.h"
#include "parry.h"
#include "player_logic.h"
#include "recast.h"
#include "stagger.h"
#include "stun.h"
#include "travel.h"
#include "weapon_drawn.h"

namespace game::player {

bool PlayerLogic::IsAwake() const { return HP.Current() > 0 && !Debuff.Sleep.IsActive(); }

bool PlayerLogic::IsHelpless() const { return Stun.IsStunned() || Stagger.IsActive() || Grid.Freeze.IsFrozen(); }

/// A PASSIVE guard stays up by itself.
bool PlayerLogic::HasFreeHands() const {
  return Action.IsReady() && !IsParrying() && (!Guard.IsGuarding() || Guard.State() == GuardCategory::PASSIVE);
}

bool PlayerLogic::IsAtRest() const { return !Grid.IsMoving() && HasFreeHands(); }

bool PlayerLogic::IsParrying() const { return FlickParry.IsBusy() || HeldParry.IsActive(); }

/// What raises the guard of a weapon cuts the delay of the last blow, too.
bool PlayerLogic::CanStartAction(const DataAsset_PlayersAbility& ability, bool cutsDelay) const {
  if (!IsAwake() || Action.IsCharging() || Action.IsAttacking()) return false;
  return !Action.IsDelaying() || ((cutsDelay || ability.OPTIONAL_PASSIVE_GUARD_ON) && Action.IsPastAttack());
}

/// An ability that throws the weapon (`BUNNAGE`) needs another one at the ready.
bool PlayerLogic::CanUseAbility(PlayersAbility name, bool cutsDelay) const {
  engine::LogWarning("[!]Available Check Start");  // no fault, though the log calls it a warning
  if (!Parameter.Has(name) || !CanStartAction(Data.AbilityOf(name), cutsDelay)) {
    engine::LogWarning("[!]Available Check");
    return false;
  }
  const DataAsset_PlayersAbility& ability = Data.AbilityOf(name);
  const bool drawn = WeaponDrawn.IsOn();
  const bool available = Guard.State() != GuardCategory::HOLD && !IsParrying() && FitsIntoStep(ability) &&
                         !IsHelpless() && !IsTravelling(*this) && !Inventory.IsOpen() &&
                         (!ability.REQUEST_HAS_BUNNAGE || Inventory.ReadyIndex() >= 0) &&
                         (Recast.StockMax(name) <= 0 || Recast.Stock(name) > 0) &&
                         (!ability.REQUEST_ATTACK_TOGGLE_ON || drawn) && (!ability.REQUEST_ATTACK_TOGGLE_OFF || !drawn);
  engine::LogWarning(available ? "[!]Available Check End" : "[!]Check Error");
  return available;
}

/// Each ability tells during which half of which step it may begin.
bool PlayerLogic::FitsIntoStep(const DataAsset_PlayersAbility& ability) const {
  if (!Grid.IsMoving()) return true;
  const bool first = Grid.IsDashing();
  switch (Grid.MoveCategory()) {
    case MoveCategory::FORWARD:
    case MoveCategory::RUN:
      return first ? ability.AVAILABLE_MOVE_FORWARD_FIRST_HARF : ability.AVAILABLE_MOVE_FORWARD_SECOND_HARF;
    case MoveCategory::BACKWARD:
      return first ? ability.AVAILABLE_MOVE_BACKWARD_FIRST_HARF : ability.AVAILABLE_MOVE_BACKWARD_SECOND_HARF;
    default: return false;
  }
}

bool PlayerLogic::CanStep(Direction direction) const {
  if (!IsAwake() || Debuff.BearTrap.IsActive() || Debuff.ChainBind.IsActive() || Action.IsCharging() ||
      Action.IsAttacking())
    return false;
  if (Action.IsDelaying()) {
    engine::LogInformation("DelayCancelMoveAbility = ", Action.ChargedAbility());
    if (direction != Direction::BACK || !StepBackCutsDelay()) return false;
  }
  if (IsParrying() || IsHelpless() || IsTravelling(*this) || Inventory.IsOpen() || Grid.IsMoving()) return false;
  // Behind a PASSIVE guard he can walk, behind a FLICK guard only strike.
  if (Guard.State() == GuardCategory::HOLD || Guard.State() == GuardCategory::FLICK) return false;
  return direction == Direction::BACK ? Grid.CanStepBackward() : Grid.CanStepForward();
}

/// Only that of the last blow of a combo.
bool PlayerLogic::StepBackCutsDelay() const {
  return Action.ChargedAbility() != PlayersAbility::NONE && Data.AbilityOf(Action.ChargedAbility()).FINISHES;
}

/// A chain holds him within a column of its post.
bool PlayerLogic::CanStepChained(Direction direction) {
  auto& chain = Gifts.ChainGift;
  if (!chain.IsActive()) return true;
  const int target = Grid.X() + (direction == Direction::FORWARD ? 1 : -1);
  const bool safe = std::abs(target - chain.X()) <= 1;
  engine::LogInformation("EnchantBind Safe = ", target, ",", chain.X(), ",", chain.Y(), ",", safe ? "True" : "False");
  if (!safe) chain.Strain();
  return safe;
}

/// What all defences have in common. They cut the delay of an action, unless it is so long that a bar shows it.
bool PlayerLogic::CanDefend() const {
  if (!IsAwake() || Action.IsCharging() || Action.IsAttacking()) return false;
  if (Action.IsDelaying() && Data.AbilityOf(Action.ChargedAbility()).DELAY_VISUALIZE_BAR) return false;
  return !IsHelpless() && !IsTravelling(*this) && !Inventory.IsOpen();
}

bool PlayerLogic::IsPulled() const { return Grid.IsMoving() && Grid.MoveCategory() == MoveCategory::TARGET_PULL; }

/// A dodge keeps him only from a parry by a flick: he may raise his guard, or hold a parry.
bool PlayerLogic::CanGuard() const { return CanDefend() && !IsParrying() && !IsPulled() && Guard.CanGuard(); }

bool PlayerLogic::CanFlickParry() const {
  return CanDefend() && !Guard.IsGuarding() && !Dodge.IsDodging() && !IsPulled();
}

bool PlayerLogic::CanHoldParry() const { return CanDefend() && !Guard.IsGuarding(); }

/// For a bag that is open already, and for things that fly into it: that goes on while he sleeps or staggers.
bool PlayerLogic::CanUseBag() const { return HP.Current() > 0 && !Grid.Freeze.IsFrozen(); }

bool PlayerLogic::CanOpenBag() const {
  return IsAwake() && Action.IsReady() && !Guard.IsGuarding() && !IsParrying() && !IsHelpless() && !IsTravelling(*this);
}

/// He may set out while he staggers, and warp also while he is stunned, parries or has his bag open: food that takes
/// him home is eaten from there.
bool PlayerLogic::CanSetOut() const {
  return CanTravel(*this) && Action.IsReady() && !IsParrying() && !Stun.IsStunned() && !Inventory.IsOpen() &&
         Guard.State() != GuardCategory::HOLD && Guard.State() != GuardCategory::FLICK;
}

bool PlayerLogic::CanWarp(game::Stage arrivalPoint) const {
  return CanTravel(*this) && Action.IsReady() && !Guard.IsGuarding() && !Grid.IsMoving() && arrivalPoint != Stage::NONE;
}

}  // namespace game::player
