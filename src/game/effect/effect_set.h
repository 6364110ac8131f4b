#pragma once

#include <deque>
#include <string_view>

#include "engine/count_timer.h"
#include "game/core/measures.h"
#include "game/paper/effect.h"

namespace game::effect {

/// Some pictures of one effect in the world, for as many requests at a time.
class EffectSet {
 public:
  EffectSet(std::string_view effect, int count, float depth = kEffectDepth);

  /// In turn. When requests come faster than pictures end, the oldest one begins anew.
  paper::Effect& Next(float viewX, float viewY);

  /// The first that shows nothing; null when there is none. It stays busy for so long, even if it shows less.
  paper::Effect* Free(float viewX, float viewY, float busy = 0);

  void Stop();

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
