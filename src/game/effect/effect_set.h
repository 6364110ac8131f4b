#pragma once

#include <deque>
#include <string_view>

#include "engine/count_timer.h"
#include "game/core/measures.h"
#include "game/paper/effect.h"

namespace game::effect {

/// An effect that may play at several places of the world at a time: some pictures of it, which are used again.
class EffectSet {
 public:
  EffectSet(std::string_view effect, int count, float depth = kEffectDepth);

  /// The picture that was begun longest ago, put at a place. It may still play: then it begins anew there.
  paper::Effect& Next(float x, float y);

  /// A picture that does not play, put at a place; null when all do. For `busy` seconds it is not given again, even if
  /// it ends earlier: that bounds how many begin in a time.
  paper::Effect* Free(float x, float y, float busy = 0);

  // Many effects have only the state "MOTION".
  void Play(float x, float y) { Next(x, y).Play("MOTION"); }
  void PlayOver(float seconds, float x, float y) { Next(x, y).PlayOver("MOTION", seconds); }

  void Hide();  ///< all of them

 private:
  struct Slot {
    Slot(std::string_view effect, float depth);

    paper::Effect Picture;
    engine::CountTimer Busy;
  };

  std::deque<Slot> slots_;
  std::size_t next_ = 0;
};

}  // namespace game::effect
