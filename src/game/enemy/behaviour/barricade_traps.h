#pragma once

#include "barricade.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade {

/// A big tree that becomes a bridge when it falls.
class AI_Barricade_BigTree_Bridge : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnLoad() override;
  void OnDead() override;
  void Open();
  void SetKeepOut(bool keepOut) const;
};

/// A big tree that comes down on one side when it is three quarters cut, and can then be cleared away.
class AI_Barricade_BigTree_Collapse : public AI_Barricade {
 public:
  AI_Barricade_BigTree_Collapse(Logic::LogicRoot& logic, int awakeWaitFrame, ENUM::EnemysAbility collapse);

 private:
  void OnLoad() override;
  void OnDamage() override;
  bool IsBroken() const;

  ENUM::EnemysAbility ability_;
  bool collapse_ = false;
};

/// Holds a pan for whoever has none, and a roast for all others.
class AI_Barricade_SkilletMeat : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDead() override;
};

/// Opens a hole under whoever stands before it.
class AI_Barricade_HoleTrapCoffer : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDamage() override;
  void OnDead() override;
  void OnPlayerDead() override { Close(); }
  void Open();
  void ShowHole();
  void Close();

  bool isOpen_ = false;
};

/// Lets a great rock loose on whoever touches it.
class AI_Barricade_EncountBigRock : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDamage() override;
  void PlayFall();
  void SummonBigRock();
  void SelfKill();

  bool isSummoned_ = false;
};

/// The great rock: it falls in, then rolls towards the player, one cell at a time and ever faster, over everything,
/// until the ground ends.
class AI_Barricade_BigRock : public Behaviour {
 public:
  AI_Barricade_BigRock(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnLoad() override;
  void OnDead() override;
  void OnWobble() override { SetRoutine(nullptr); }
  void OnFalter() override { SetRoutine(nullptr); }
  void OnPlayerDead() override;
  void OnRetry() override;

  Script ToRoll();
  float StartRoll();
  void Crush();
  void Enter();
  bool HasGroundAhead() const;

  void PlayFall();
  void ShakeCamera();
  void PlayMusic();
  void ShowBar();

  int rollCount_ = 0;
  Routine Roll{[this] { return ToRoll(); }};
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade
