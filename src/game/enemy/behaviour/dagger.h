#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// How a kind of dagger fighter strikes twice, three and five times.
struct DaggerStyle {
  Pace Double;
  Pace Triple;
  Pace Five;
};

inline constexpr DaggerStyle kCatana{{80, 200, 0.24f}, {80, 200, 0.8f}, {100, 200, 2.24f}};
inline constexpr DaggerStyle kHunterKnife{{150, 50, 0.16f}, {150, 50, 0.24f}, {180, 50, 1.92f}};
inline constexpr DaggerStyle kNinjaSickle{{120, 150, 0.24f}, {130, 150, 0.8f}, {140, 150, 2.24f}};

/// Strikes three times, again three times, and then five times; who attacks it meanwhile strikes at the air.
class AI_Dagger : public Behaviour {
 public:
  AI_Dagger(Logic::LogicRoot& logic, int awakeWaitFrame, const DaggerStyle* style);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override { OnDamageStepForward(2); }
  void OnStagger() override;

  Routine DoubleSlash;
  Routine TripleSlash;
  Routine FiveSlash;
  int combo_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
