#pragma once

#include "ability.h"
#include "action.h"
#include "action_event.h"
#include "enchant_variant_states.h"
#include "falter.h"
#include "game/forward.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "hp.h"
#include "over_heal.h"
#include "parameter.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

/// The player as the rules know him. Everything else reads and drives him through his parts.
class PlayerModel {
 public:
  // Reported after the model has done its own part.
  engine::Event<> OnHP_UpdateValue;
  engine::Event<> OnOverHeal_UpdateTimer;
  engine::Event<> OnAction_SingleCharge_Start;

  PlayerModel(const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage,
              PhantomObject::Enemy::EnemyManager& enemy);

  void Initialize(ENUM::ItemName main);

  /// A click or a flick; false when it is not possible now.
  bool SetAction(ENUM::PlayersAbility ability, bool hasActionDelayCancel = false);
  void SetAction_Hold(const ComponentLogic::ActionLogicManager::HoldList& list, bool hasActionDelayCancel = false);
  void SetAction_OnRelease();

  void SetGuard_Start(ENUM::GuardCategory category);
  void SetGuard_Release();
  void SetHit(const ComponentLogic::Bullet& bullet) { Hit.SetHit_Receive(bullet); }

  ComponentLogic::Bullet ToBullet(const DataAsset_PlayersAbility& ability, const DataAsset_Shot& shot) const;

  const DataAsset::Root& Data;
  World2D::Stage::Logic::LogicRoot& Stage;
  PhantomObject::Enemy::EnemyManager& Enemy;

  Enchant::EnchantVariantStates EnchantVariantStates;
  Model::Parameter::Parameter Parameter{EnchantVariantStates};
  Model::Ability::AbilityManager Ability{Data};
  Model::HP::HP HP;
  Model::OverHeal::OverHeal OverHeal{HP};
  Model::Guard::Guard Guard;
  Model::Falter::Falter Falter;
  Model::Grid::Grid Grid;
  ComponentLogic::ActionLogicManager::Root Action{*this};
  EventHandler::Action ActionEvent{*this};
  Hit::HitLogicManager Hit{*this};

 private:
  void Event_UpdateHP();
  void Event_OverHeal_UpdateTimer();

  bool UsePrimaryAbility(ENUM::PlayersAbility ability);
  bool IsAvailableAbility(ENUM::PlayersAbility ability, bool hasActionDelayCancel) const;
  bool IsAvailable_MoveCheck(const DataAsset_PlayersAbility& ability) const;
  bool Guard_IsAvailable() const;
  bool Move_IsAvailable(ENUM::FB direction) const;
  bool ToMove(ENUM::FB direction);

  bool holding_ = false;  // a hold that was accepted
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
