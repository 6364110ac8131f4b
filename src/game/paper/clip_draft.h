#pragma once

#include <array>
#include <optional>

#include "clip.h"
#include "lines.h"

namespace paper {

/// How a word changes a joint: "torso=4", "torso+4", "hip-1,2" (the first number less, the second more).
struct JointChange {
  Joint Which;
  char How;  ///< the sign in the word
  engine::Point Value;

  static std::optional<JointChange> In(Word word);  ///< nothing when it is no such word
  engine::Point operator()(engine::Point old) const;
};

/// A clip while it is read: whole keys, from which its tracks are made.
struct ClipDraft {
  struct Key {
    float Time = 0;
    engine::Curve::Way Way = engine::Curve::Way::Smooth;
    std::array<std::optional<engine::Point>, kJoints> Joints;
    Clip::Cue Cue;
  };
  std::vector<Key> Keys;
  float Hit = 0;
  float LoopStart = -1;
  bool Rests = false;

  Key& KeyAt(float time);  ///< an empty one, also when there was one
  void ChangeAll(const JointChange& change);
  Clip Made() const;
};

unsigned SlotsIn(Word words);  ///< a bit for each: "off,weapon", "all"

}  // namespace paper
