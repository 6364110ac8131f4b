#pragma once

#include "engine/event.h"
#include "engine/owner.h"
#include "game/forward.h"

namespace game::player {

class WeaponDrawn;
class BladeWalk;
class Debuff;
class Dodge;
class Eating;
class Stun;
class FlickParry;
class Guard;
class GuitarMode;
class OverHeal;
class HeldParry;
class SwingReflection;
class RabbitLinkTrack;
struct Warp;
class Stagger;

/// What a tap and flicks do for a moment after an attack or a defence.
struct Combo {
  PlayersAbility Click{};
  PlayersAbility FlickLeft{};
  PlayersAbility FlickRight{};
  float FlickWaitTime = 0;  ///< seconds in which flicks do it
  float DelayTime = 0;      ///< seconds of delay before it: a tap has so much longer; unused without a `Click`
};

/// The parts of the player, and the events that he reports. Code that only asks about him needs no more than this.
class PlayerParts : engine::Owner {
 public:
  // Reported once the player's own rules have dealt with what happened. The parts report all other events themselves.
  engine::Event<> OnStep;
  engine::Event<> OnMoveFinish;
  engine::Event<> OnGuardChange;
  engine::Event<> OnHPChange;
  engine::Event<> OnPoisonTick;
  engine::Event<> OnDodge;
  engine::Event<> OnStaggerChange;  ///< at its end, too
  engine::Event<> OnInHandChange;
  engine::Event<> OnEat;
  engine::Event<const Combo&> OnComboStart;
  engine::Event<int> OnGainSoot;       ///< from an enemy
  engine::Event<Gift> OnBarrierBreak;  ///< soot has broken a gift that protected him
  engine::Event<> OnSootChange;
  engine::Event<> OnRollRise;  ///< a weapon has raised the slime
  engine::Event<> OnAutoSave;  ///< he has something that must not be lost

  const DataRoot& Data;
  stage::StageLogic& Stage;
  enemy::EnemyList& Enemies;
  player::ShootArrow& ShootArrow;
  PlayerLogic& Whole;  ///< for code that makes him act

  player::Inventory& Inventory = Make<player::Inventory>(Data);
  player::HP& HP = Make<player::HP>(Inventory);
  player::Gifts& Gifts = Make<player::Gifts>(*this, Data, Inventory, HP);
  player::Grid& Grid;
  player::Parameter& Parameter = Make<player::Parameter>(Gifts, Grid);  ///< of the weapon in the hand
  player::Recast& Recast = Make<player::Recast>();
  player::WeaponDrawn& WeaponDrawn = Make<player::WeaponDrawn>();
  player::OverHeal& OverHeal = Make<player::OverHeal>(HP, Inventory);
  player::Debuff& Debuff = Make<player::Debuff>();
  player::Guard& Guard = Make<player::Guard>();
  player::FlickParry& FlickParry = Make<player::FlickParry>();
  player::HeldParry& HeldParry = Make<player::HeldParry>();
  player::Dodge& Dodge = Make<player::Dodge>();
  player::Stun& Stun = Make<player::Stun>();
  player::Stagger& Stagger = Make<player::Stagger>();
  player::CatchTimer& CatchTimer = Make<player::CatchTimer>();
  player::FlowRequests& FlowRequests = Make<player::FlowRequests>();
  player::Warp& Warp = Make<player::Warp>();
  player::BladeWalk& BladeWalk = Make<player::BladeWalk>(*this);
  player::SwingReflection& SwingReflection = Make<player::SwingReflection>(*this);
  player::GuitarMode& GuitarMode = Make<player::GuitarMode>(Stage);
  player::ItemCollection& ItemCollection = Make<player::ItemCollection>();
  player::RabbitLinkTrack& RabbitLinkTrack = Make<player::RabbitLinkTrack>(Inventory, Stage);
  player::Eating& Eating = Make<player::Eating>(*this);
  player::Action& Action = Make<player::Action>(*this);

 protected:
  template <class Part, class... With>
  Part& Make(With&... with);

  PlayerParts(PlayerLogic& whole, const DataRoot& data, stage::StageLogic& stage, enemy::EnemyList& enemy,
              player::ShootArrow& shootArrow);
};

}  // namespace game::player
