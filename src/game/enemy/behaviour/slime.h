#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Slime {

/// A black slime bumps into whoever stands before it. Kinds differ in how far they see and how they come.
struct Nature {
  int Sight = 1;            ///< columns at which it comes nearer
  bool IsHungry = false;    ///< comes straight, and bites three times
  bool IsAsleep = false;    ///< until it is struck
  bool IsWalking = false;   ///< to and fro, rather than towards the player
  bool IsStubborn = false;  ///< a stagger does not make it think again
  bool IsAlert = false;     ///< it thinks again when the player comes onto its field
};

inline constexpr Nature kBlackSleep{.IsAsleep = true};
inline constexpr Nature kDontMove{.IsAlert = true};
inline constexpr Nature kWalk{.Sight = 8, .IsWalking = true};
inline constexpr Nature kHungryR4{.Sight = 4, .IsHungry = true, .IsStubborn = true};
inline constexpr Nature kHungryR8{.Sight = 8, .IsHungry = true, .IsStubborn = true};

class AI_BlackSlime : public Behaviour {
 public:
  AI_BlackSlime(Logic::LogicRoot& logic, int awakeWaitFrame, const Nature* nature);

 protected:
  Routine* ToForkRoutine() override;
  void OnAlarm() override;
  void OnStagger() override;

  Script ToTripleTuckle();
  Script ToWalk();

  const Nature& nature_;
  Routine DoubleTuckle;
  Routine TripleTuckle{[this] { return ToTripleTuckle(); }};
  Routine Walking{[this] { return ToWalk(); }};
};

/// Spat out by the eater of the tower: it leaps in from his mouth.
class AI_EaterSlime : public AI_BlackSlime {
 public:
  AI_EaterSlime(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnLoad() override;
  void JumpAnimation();
};

/// A white slime sleeps and harms nobody. Left alone beside the player it gives itself up and leaves him a carrot.
class AI_WhiteSlime : public Behaviour {
 public:
  AI_WhiteSlime(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  bool IsReady() override { return AwakeWaitCheck(); }
  void ToThink() override;
  void OnDamage() override;
  void OnDead() override;
  void GiveNinjin();

  int selfKillCount_ = 0;
  bool isHurt_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Slime
