#pragma once

#include "engine/event.h"
#include "engine/instance.h"
#include "engine/owner.h"
#include "game/core/measures.h"
#include "game/forward.h"

namespace game::enemy {

enum class Reward;

class Action;
class BladeWalk;
class SootReward;
struct Debuff;
class Stun;
class Guard;
class Hit;
class PinnedArrows;
class Parry;
class Stagger;

/// The enemy that a slot is to hold.
struct Entry {
  Enemy EnemyName{};
  int X = -1;
  int Y = -1;
  int MaxHP = 0;
  int RespawnID = 0;
  bool GrewHere = false;    ///< out of something that the player has left on this stage
  int AwakeWaitFrames = 0;  ///< before it does anything
  GiftList Inherited{};
};

/// One enemy as the rules know it. Every hit comes in by `TakeHit`.
class EnemyLogic : engine::Owner {
  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  // Reported after the enemy has done its own part. All other events are reported by the parts themselves.
  engine::Event<> OnHPChange;
  engine::Event<> OnDead;
  engine::Event<> OnStaggerChange;  ///< at its end, too
  engine::Event<Reward> OnReward;

  EnemyLogic(EnemyList& enemies, int index);

  bool Load(const Entry& entry);  ///< false, and the slot stays empty, where there is no ground to stand on
  void Retry();                   ///< the player is back after his death
  void Remove();

  /// Its first ability when it lacks this one; null when it has none at all.
  const DataAsset_EnemysAbility* FindAbility(EnemysAbility ability) const;
  void StartAction(EnemysAbility ability);
  void TakeHit(const Bullet& bullet);
  void BeginStagger(StaggerKind category, float seconds);

  bool CanCharge() const;
  int Index() const { return index_; }
  Enemy ID() const { return id_; }  ///< `NONE` while the slot is empty
  bool IsThing() const;             ///< a barricade or a coffer

  EnemyList& Enemies;
  Parameters& Parameter = Make<Parameters>();
  enemy::HP& HP = Make<enemy::HP>();
  enemy::Guard& Guard = Make<enemy::Guard>();
  enemy::Parry& Parry = Make<enemy::Parry>();
  enemy::Stagger& Stagger = Make<enemy::Stagger>();
  enemy::Stun& Stun = Make<enemy::Stun>();
  enemy::BladeWalk& BladeWalk = Make<enemy::BladeWalk>();
  enemy::Debuff& Debuff = Make<enemy::Debuff>(HP);
  enemy::Grid& Grid = Make<enemy::Grid>(*this);
  enemy::Action& Action = Make<enemy::Action>(*this);
  enemy::Hit& Hit = Make<enemy::Hit>(*this);
  enemy::PinnedArrows& PinnedArrows = Make<enemy::PinnedArrows>();
  enemy::SootReward& SootReward = Make<enemy::SootReward>();
  ShotsInFlight* ShootArrow = nullptr;      ///< those that it has fired
  ItemData& StolenItem = Make<ItemData>();  ///< what it has taken from the player
  engine::Instance<Behaviour> AI;

 private:
  void AfterHPChange();
  void AfterDeath();
  void AfterStaggerChange();

  void Initialize();
  void Fall();
  void DropArrows();

  int index_;
  Enemy id_{};
};

}  // namespace game::enemy
