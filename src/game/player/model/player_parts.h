#pragma once

#include "engine/event.h"
#include "engine/parts.h"
#include "game/forward.h"

namespace game::player {

class AbilityManager;
class ActionEvent;
class AttackToggle;
class BladeWalk;
class Debuff;
class Dodge;
class EatFood;
class Falter;
class FlickParry;
class Guard;
class GuitarMode;
class HitLogicManager;
class InventoryManager;
class ItemCollection;
class MemoryToggleState;
class OverHeal;
class Parameter;
class PassiveParry;
class SwingReflection;
class TrackUsagiLink;
class Transport;
struct Warp;
class Wobble;

/// What may follow an attack or a defence for a moment.
struct Combo {
  PlayersAbility Click{};
  PlayersAbility FlickLeft{};
  PlayersAbility FlickRight{};
  float FlickWaitTimeLength = 0;
  float DelayTimeLength = 0;
};

/// What the player is made of, and what he reports. Whoever asks how he is needs no more of him.
class PlayerParts : engine::Parts {
  template <class Part, class... With>
  Part& Make(With&... with);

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

  InventoryManager& Inventory = Make<InventoryManager>(Data);
  player::EnchantVariantStates& EnchantVariantStates = Make<player::EnchantVariantStates>(*this);
  player::Grid& Grid;
  player::Parameter& Parameter = Make<player::Parameter>(EnchantVariantStates, Grid);  ///< of the weapon in the hand
  AbilityManager& Ability = Make<AbilityManager>(Data);
  player::Recast& Recast = Make<player::Recast>();
  player::AttackToggle& AttackToggle = Make<player::AttackToggle>();
  player::MemoryToggleState& MemoryToggleState = Make<player::MemoryToggleState>();
  player::HP& HP = Make<player::HP>(Inventory);
  player::OverHeal& OverHeal = Make<player::OverHeal>(HP, Inventory);
  player::Debuff& Debuff = Make<player::Debuff>();
  player::Guard& Guard = Make<player::Guard>();
  player::FlickParry& FlickParry = Make<player::FlickParry>();
  player::PassiveParry& PassiveParry = Make<player::PassiveParry>();
  player::Dodge& Dodge = Make<player::Dodge>();
  player::Falter& Falter = Make<player::Falter>();
  player::Wobble& Wobble = Make<player::Wobble>();
  player::BunNageCatchTimer& BunNageCatchTimer = Make<player::BunNageCatchTimer>();
  player::Transport& Transport = Make<player::Transport>();
  player::Warp& Warp = Make<player::Warp>();
  player::BladeWalk& BladeWalk = Make<player::BladeWalk>(*this);
  player::SwingReflection& SwingReflection = Make<player::SwingReflection>(*this);
  player::GuitarMode& GuitarMode = Make<player::GuitarMode>(*this);
  player::ItemCollection& ItemCollection = Make<player::ItemCollection>();
  player::TrackUsagiLink& TrackUsagiLink = Make<player::TrackUsagiLink>(*this);
  player::EatFood& EatFood = Make<player::EatFood>(*this);
  ActionRoot& Action = Make<ActionRoot>(*this);
  player::ActionEvent& ActionEvent = Make<player::ActionEvent>(*this);
  HitLogicManager& Hit = Make<HitLogicManager>(*this);

 protected:
  PlayerParts(PlayerModel& whole, const DataRoot& data, stage::LogicRoot& stage, enemy::EnemyManager& enemy,
              player::ShootArrow& shootArrow);
};

}  // namespace game::player
