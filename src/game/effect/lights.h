#pragma once

namespace engine {
struct Colour;
}

namespace GameSystem::World2D::PhantomObject::Effect {

/// A ring of light that lasts as long as what it shows.
class CircleLightList {
 public:
  void Animation(float timeLength, float x, float y, float shiftX, float shiftY, engine::Colour color, bool reverse);
  void Parry(float timeLength, float x, float y, bool enemy);
  void Guard(float timeLength, float x, float y, bool enemy);
  void Dodge(float timeLength, float x, float y, bool enemy);
  void Unvisible();
};

/// Sparkles of healing.
class HealLightList {
 public:
  void Animation(float x, float y);
};

/// Stars that circle a stunned head.
class StunStar {
 public:
  void Animation(float timeLength, float viewX, float viewY);
  void Unvisible();
};

/// The light of a cut that is over before it is seen.
class IssenLight {
 public:
  void Animation(float viewX, float viewY, float timeLength);
  void SetUnvisible();
  void CreateAndUnvisible();
  void DestroyMold();
  void SetSync_UpdateStage();
};

/// A pole of light that stands on the hero.
class LightPole {
 public:
  void Animation(float viewX, float viewY);
  void Unvisible();
  void DestroyMold();
};

/// Balls of light that rise ever faster while something is held.
class LightBall {
 public:
  void Hold(float viewX, float viewY);
  void Release();
  void DestroyMold();
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
