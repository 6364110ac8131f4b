#pragma once

#include "effect_set.h"

namespace game::effect {

/// A trail that rises from a burst: of soot, unless another colour is given.
class SootBurst {
 public:
  void Play(float x, float y, engine::Colour colour = engine::kBlack);
  void Hide() { trails_.Hide(); }

 private:
  EffectSet trails_{"RollRiseTrail", 16};
};

/// Leaves that burst from a cut plant.
class BreakLeaf {
 public:
  void Play(float x, float y);
  void Hide() { leaves_.Hide(); }

 private:
  EffectSet leaves_{"BreakLeaf", 8};
};

/// Arrows that missed: each sticks in the ground for a moment, until it lies there as an item.
class GroundPinArrow {
 public:
  static constexpr float kSeconds = 0.6f;  ///< as long as its states in effects.txt last

  void PinArc(float x, float y) { arrows_.Next(x, y).Play("PIN_ARC"); }    ///< it came from the side
  void PinFall(float x, float y) { arrows_.Next(x, y).Play("PIN_FALL"); }  ///< it came from above
  void Hide() { arrows_.Hide(); }

 private:
  EffectSet arrows_{"GroundPinArrow", 6};
};

/// The hook of a whip that pulls the hero up, and the dust from which he rises.
class WhipHook {
 public:
  /// Hooks a ledge that lies so many rows higher: there is a whip for two, three and four.
  void HookLedge(float x, float y, int rows) {
    hook_.Next(x, y).Play(rows < 3 ? "HOOK_2" : rows < 4 ? "HOOK_3" : "HOOK_4");
  }
  void PlayDust(float x, float y) { hook_.Next(x, y).Play("CUSHION"); }

 private:
  EffectSet hook_{"WhipHook", 1};
};

}  // namespace game::effect
