#pragma once

#include "ability.h"
#include "action.h"
#include "action_event.h"
#include "attack_toggle.h"
#include "bun_nage_catch_timer.h"
#include "debuff.h"
#include "dodge.h"
#include "falter.h"
#include "game/forward.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/items/eat_food.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/items/item_collection.h"
#include "game/player/items/track_usagi_link.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "hp.h"
#include "over_heal.h"
#include "parameter.h"
#include "parry.h"
#include "recast.h"
#include "transport.h"
#include "weapon_modes.h"
#include "wobble.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

/// What may follow an attack or a defence for a moment.
struct Combo {
  ENUM::PlayersAbility Click{};
  ENUM::PlayersAbility FlickLeft{};
  ENUM::PlayersAbility FlickRight{};
  float FlickWaitTimeLength = 0;
  float DelayTimeLength = 0;
};

/// What the player is made of, and what he reports. Whoever asks how he is needs no more of him.
class PlayerParts {
 public:
  // Reported after the model has done its own part. All other events are reported by the parts themselves.
  engine::Event<> OnStep;
  engine::Event<> OnMoveFinish;
  engine::Event<> OnGuardChange;
  engine::Event<> OnHPChange;
  engine::Event<> OnPoisonTick;
  engine::Event<> OnDodge;
  engine::Event<> OnWobbleChange;  ///< at its end, too
  engine::Event<> OnInHandChange;
  engine::Event<> OnReadyChange;
  engine::Event<int> OnTakeItem;
  engine::Event<> OnEat;
  engine::Event<const Combo&> OnComboStart;
  engine::Event<int, ENUM::Enchant> OnGainSoot;  ///< from an enemy, and the gift that it has broken
  engine::Event<> OnSootChange;
  engine::Event<> OnRollRise;  ///< a weapon has raised the slime
  engine::Event<> OnAutoSave;  ///< he has something that must not be lost

  const DataAsset::Root& Data;
  World2D::Stage::Logic::LogicRoot& Stage;
  PhantomObject::Enemy::EnemyManager& Enemy;
  Model::ShootArrow& ShootArrow;
  PlayerModel& Whole;  ///< for whoever drives him

  Model::Inventory::InventoryManager Inventory{Data};
  Model::Enchant::EnchantVariantStates EnchantVariantStates{*this};
  Model::Grid::Grid Grid;
  Model::Parameter::Parameter Parameter{EnchantVariantStates, Grid};  ///< of the weapon in the hand
  Model::Ability::AbilityManager Ability{Data};
  Model::Recast::Recast Recast;
  Model::AttackToggle::AttackToggle AttackToggle;
  Model::AttackToggle::MemoryToggleState MemoryToggleState;
  Model::HP::HP HP{Inventory};
  Model::OverHeal::OverHeal OverHeal{HP, Inventory};
  Model::Debuff::Debuff Debuff;
  Model::Guard::Guard Guard;
  Model::Parry::FlickParry FlickParry;
  Model::Parry::PassiveParry PassiveParry;
  Model::Dodge::Dodge Dodge;
  Model::Falter::Falter Falter;
  Model::Wobble::Wobble Wobble;
  Model::BunNageCatchTimer::BunNageCatchTimer BunNageCatchTimer;
  Model::Transport::Transport Transport;
  Model::Transport::Warp Warp;
  Model::BladeWalk BladeWalk{*this};
  Model::SwingReflection SwingReflection{*this};
  Model::GuitarMode::GuitarMode GuitarMode{*this};
  Model::ItemCollection::ItemCollection ItemCollection;
  Model::TrackUsagiLink::TrackUsagiLink TrackUsagiLink{*this};
  EventHandler::EatFood EatFood{*this};
  ComponentLogic::ActionLogicManager::Root Action{*this};
  EventHandler::Action ActionEvent{*this};
  Hit::HitLogicManager Hit{*this};

 protected:
  PlayerParts(PlayerModel& whole, const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage,
              PhantomObject::Enemy::EnemyManager& enemy, Model::ShootArrow& shootArrow);
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
