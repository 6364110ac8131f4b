#pragma once

namespace engine {
struct Colour;
}

namespace GameSystem::World2D::PhantomObject::Effect {

/// Trails of soot that rise from a burst of it.
class RollRiseTrail {
 public:
  void Animation(float viewX, float viewY);
  void Animation(float viewX, float viewY, engine::Colour color);
  void SetUnvisibleAll();
  void SetSync_UpdateStage();
};

/// Leaves that burst from a cut plant.
class BreakLeaf {
 public:
  bool Animation(float viewX, float viewY, float layerZ);
  void DestroyMold();
  void SetSync_UpdateStage();
};

/// The owl that drops in.
class DropOwl {
 public:
  void Animation(float timeLength, float viewX, float viewY);
  void Unvisible();
  void SetSync_UpdateStage();
};

/// A flag that marks a place.
class Flag {
 public:
  void Animation(float invokeTimeLength, float viewX, float viewY);
  void SetSync_UpdateStage();
};

/// Arrows that missed and stick in the ground.
class GroundPinArrow {
 public:
  static constexpr float AnimationTimeLength = 0.6f;

  void PinArc(float timeLength, float viewX, float viewY);
  void PinFall(float timeLength, float viewX, float viewY);
};

/// The hook of a whip that pulls the hero up, and the cushion on which he lands.
class WhipHook {
 public:
  void ToHook(float x, float y);
  void ToCushion(float x, float y);
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
