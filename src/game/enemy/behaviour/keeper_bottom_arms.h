#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the last keeper (the last boss) can do: strike with his palms, spit slimes, and use five weapons.
class BottomArms : public Keeper {
 protected:
  using Keeper::Keeper;

  void OnShaken() override;
  bool HasGuards() const;  ///< one of those lives that he calls with `SummonFourKnight`

  Routine HandStamp{[this] { return DoHandStamp(); }};
  Routine QuickStamp{[this] { return DoQuickStamp(); }};
  Routine StraightPunch{[this] { return DoStraightPunch(); }};
  Routine SpitSlime{[this] { return DoSpitSlime(); }};
  Routine BigSwordSlash{[this] { return DoBigSwordSlash(); }};
  Routine ArrowStream{[this] { return DoArrowStream(); }};
  Routine SummonFourKnight{[this] { return DoSummonFourKnight(); }};
  Routine TunaMeteor{[this] { return DoTunaMeteor(); }};
  Routine RockMeteor{[this] { return DoRockMeteor(); }};
  Routine KillKnightStamp{[this] { return DoKillKnightStamp(); }};  ///< strikes those whom he has called, too

  void ShiftEffects(int x, int y);  ///< from his place to where signs and effects are seen on him

  engine::CountTimer magma_;       ///< as long as it burns beside him
  engine::CountTimer rockRecast_;  ///< until he can let a rock fall again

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
  bool HasKnightAt(int relativeX) const;

  // The routine has come to its last blow: broken off after that, it goes on there the next time, if only to rest.
  bool rockIsDue_ = false;
  bool meteorIsDue_ = false;
  int stamps_ = 0;
};

}  // namespace game::enemy
