#pragma once

namespace GameSystem::World2D::PhantomObject::Effect {

/// Dust of things that break.
class BreakSmokeList {
 public:
  void Animation(float viewX, float viewY);
  void Animation(float invokeTime, float viewX, float viewY);
  void Animation_SmallSmoke(float viewX, float viewY);
};

/// Dust that a landing body throws to its sides.
class LandingSmokeList {
 public:
  void ToLeft(float invokeTime, float x, float y);
  void ToRight(float invokeTime, float x, float y);
  void ToBoth(float invokeTime, float x, float y);
};

/// The cloud with long ears in which a rabbit comes and goes.
class UsagiSmoke {
 public:
  void Animation(float x, float y);
  void Unvisible();
};

struct Smoke {
  BreakSmokeList BreakSmoke;
  LandingSmokeList LandingSmoke;
  Effect::UsagiSmoke UsagiSmoke;
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
