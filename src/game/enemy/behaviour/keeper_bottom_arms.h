#pragma once

#include "engine/count_timer.h"
#include "keeper.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What the last keeper can do: his palms fall on whoever stands before him, and behind them come all weapons of the
/// way once more.
class BottomArms : public Keeper {
 protected:
  using Keeper::Keeper;

  void OnStagger() override;
  bool HasGuards() const;  ///< one of the four that he calls lives

  Routine HandStamp{[this] { return ToHandStamp(); }};
  Routine QuickStamp{[this] { return ToQuickStamp(); }};
  Routine StraightPunch{[this] { return ToStraightPunch(); }};
  Routine SlimeGero{[this] { return ToSlimeGero(); }};
  Routine BigSwordSlash{[this] { return ToBigSwordSlash(); }};
  Routine ArrowStream{[this] { return ToArrowStream(); }};
  Routine SummonFourKnight{[this] { return ToSummonFourKnight(); }};
  Routine MagroMeteo{[this] { return ToMagroMeteo(); }};
  Routine BigRockMeteo{[this] { return ToBigRockMeteo(); }};
  Routine KillKnightStamp{[this] { return ToKillKnightStamp(); }};

  void ShiftEffects(int x, int y);  ///< where marks and wounds are seen on him

  engine::CountTimer magma_;       ///< burns beside him
  engine::CountTimer rockRecast_;  ///< until then no other rock falls

 private:
  Script ToHandStamp();
  Script ToQuickStamp();
  Script ToStraightPunch();
  Script ToSlimeGero();
  Script ToBigSwordSlash();
  Script ToArrowStream();
  Script ToSummonFourKnight();
  Script ToMagroMeteo();
  Script ToBigRockMeteo();
  Script ToKillKnightStamp();
  void Ready();
  void RaisePalm(float chargeTime, ENUM::TextID name, ENUM::EnemysAbility charge);
  void Summon(ENUM::Enemy kind, int relativeX);
  bool FindKnight(int relativeX) const;

  // Their last blow was called already: broken off then, it comes the next time.
  bool rockIsDue_ = false;
  bool meteorIsDue_ = false;
  int stamps_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
