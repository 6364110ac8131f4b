#pragma once

#include "effect_set.h"

namespace game::effect {

/// Trails of soot that rise from a burst of it.
class SootBurst {
 public:
  void Play(float viewX, float viewY) { Play(viewX, viewY, engine::kBlack); }
  void Play(float viewX, float viewY, engine::Colour colour);
  void HideAll() { trails_.Stop(); }

 private:
  EffectSet trails_{"RollRiseTrail", 16};
};

/// Leaves that burst from a cut plant.
class BreakLeaf {
 public:
  bool Play(float viewX, float viewY, float layerZ);  ///< false when there are too many already
  void HideAll() { leaves_.Stop(); }

 private:
  EffectSet leaves_{"BreakLeaf", 8};
};

/// The owl that drops in.
class DropOwl {
 public:
  void Play(float seconds, float viewX, float viewY) { owl_.Next(viewX, viewY).PlayOver("MOTION", seconds); }
  void Hide() { owl_.Stop(); }

 private:
  EffectSet owl_{"DropOwl", 1};
};

/// A flag that marks a place.
class Flag {
 public:
  void Play(float delay, float viewX, float viewY) { flag_.Next(viewX, viewY).Play("MOTION", 1, delay); }

 private:
  EffectSet flag_{"Flag", 1};
};

/// Arrows that missed and stick in the ground.
class GroundPinArrow {
 public:
  static constexpr float AnimationTime = 0.6f;

  void PinArc(float seconds, float viewX, float viewY) {
    arrows_.Next(viewX, viewY).Play("PIN_ARC", AnimationTime / seconds);
  }
  void PinFall(float seconds, float viewX, float viewY) {
    arrows_.Next(viewX, viewY).Play("PIN_FALL", AnimationTime / seconds);
  }
  void HideAll() { arrows_.Stop(); }

 private:
  EffectSet arrows_{"GroundPinArrow", 6};
};

/// The hook of a whip that pulls the hero up, and the cushion on which he lands.
class WhipHook {
 public:
  /// Into the ledge that lies so many rows higher.
  void HookAcross(float x, float y, int rows) {
    hook_.Next(x, y).Play(rows < 3 ? "HOOK_2" : rows < 4 ? "HOOK_3" : "HOOK_4");
  }
  void PlayCushion(float x, float y) { hook_.Next(x, y).Play("CUSHION"); }

 private:
  EffectSet hook_{"WhipHook", 1};
};

}  // namespace game::effect
