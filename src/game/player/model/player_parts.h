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

namespace game::player {

/// What may follow an attack or a defence for a moment.
struct Combo {
  PlayersAbility Click{};
  PlayersAbility FlickLeft{};
  PlayersAbility FlickRight{};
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
  engine::Event<int, Enchant> OnGainSoot;  ///< from an enemy, and the gift that it has broken
  engine::Event<> OnSootChange;
  engine::Event<> OnRollRise;  ///< a weapon has raised the slime
  engine::Event<> OnAutoSave;  ///< he has something that must not be lost

  const DataRoot& Data;
  stage::LogicRoot& Stage;
  enemy::EnemyManager& Enemy;
  player::ShootArrow& ShootArrow;
  PlayerModel& Whole;  ///< for whoever drives him

  InventoryManager Inventory{Data};
  player::EnchantVariantStates EnchantVariantStates{*this};
  player::Grid Grid;
  player::Parameter Parameter{EnchantVariantStates, Grid};  ///< of the weapon in the hand
  AbilityManager Ability{Data};
  player::Recast Recast;
  player::AttackToggle AttackToggle;
  player::MemoryToggleState MemoryToggleState;
  player::HP HP{Inventory};
  player::OverHeal OverHeal{HP, Inventory};
  player::Debuff Debuff;
  player::Guard Guard;
  player::FlickParry FlickParry;
  player::PassiveParry PassiveParry;
  player::Dodge Dodge;
  player::Falter Falter;
  player::Wobble Wobble;
  player::BunNageCatchTimer BunNageCatchTimer;
  player::Transport Transport;
  player::Warp Warp;
  player::BladeWalk BladeWalk{*this};
  player::SwingReflection SwingReflection{*this};
  player::GuitarMode GuitarMode{*this};
  player::ItemCollection ItemCollection;
  player::TrackUsagiLink TrackUsagiLink{*this};
  player::EatFood EatFood{*this};
  ActionRoot Action{*this};
  player::ActionEvent ActionEvent{*this};
  HitLogicManager Hit{*this};

 protected:
  PlayerParts(PlayerModel& whole, const DataRoot& data, stage::LogicRoot& stage, enemy::EnemyManager& enemy,
              player::ShootArrow& shootArrow);
};

}  // namespace game::player
