#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the last keeper can do: his palms fall on whoever stands before him, and behind them come all weapons of the
/// way once more.
class BottomArms : public Keeper {
 protected:
  using Keeper::Keeper;

  void OnShaken() override;
  bool HasGuards() const;  ///< one of the four that he calls lives

  Routine HandStamp{[this] { return DoHandStamp(); }};
  Routine QuickStamp{[this] { return DoQuickStamp(); }};
  Routine StraightPunch{[this] { return DoStraightPunch(); }};
  Routine SpitSlime{[this] { return DoSpitSlime(); }};
  Routine BigSwordSlash{[this] { return DoBigSwordSlash(); }};
  Routine ArrowStream{[this] { return DoArrowStream(); }};
  Routine SummonFourKnight{[this] { return DoSummonFourKnight(); }};
  Routine TunaMeteor{[this] { return DoTunaMeteor(); }};
  Routine RockMeteor{[this] { return DoRockMeteor(); }};
  Routine KillKnightStamp{[this] { return DoKillKnightStamp(); }};

  void ShiftEffects(int x, int y);  ///< where marks and wounds are seen on him

  engine::CountTimer magma_;       ///< burns beside him
  engine::CountTimer rockRecast_;  ///< until then no other rock falls

 private:
  Script DoHandStamp();
  Script DoQuickStamp();
  Script DoStraightPunch();
  Script DoSpitSlime();
  Script DoBigSwordSlash();
  Script DoArrowStream();
  Script DoSummonFourKnight();
  Script DoTunaMeteor();
  Script DoRockMeteor();
  Script DoKillKnightStamp();
  void Ready();
  void RaisePalm(float chargeTime, TextID name, EnemysAbility charge);
  void Summon(Enemy kind, int relativeX);
  bool FindKnight(int relativeX) const;

  // Their last blow was called already: broken off then, it comes the next time.
  bool rockIsDue_ = false;
  bool meteorIsDue_ = false;
  int stamps_ = 0;
};

}  // namespace game::enemy
