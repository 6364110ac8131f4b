#pragma once

#include <string>
#include <vector>

#include "engine/curve.h"
#include "pose.h"

namespace paper {

/// A motion of a body: for each joint the way from key to key.
///
/// Without a key at 0 it begins with whatever the body is doing, so any clip may follow any other.
struct Clip {
  struct Key {
    float Time;
    engine::Curve::Way Way;  ///< to this key
    engine::Point Value;
  };
  struct Track {
    Joint Which;
    std::vector<Key> Keys;
  };
  /// What shows besides the joints, from the cue before until this time.
  struct Cue {
    float Time;
    int Look = -1;        ///< the version of its pictures that the body wears, if they have it
    unsigned Hidden = 0;  ///< slots, a bit for each
    bool Trail = false;   ///< the blades leave a trail

    bool Hides(Slot slot) const { return (Hidden >> static_cast<unsigned>(slot) & 1) != 0; }
  };

  std::vector<Track> Tracks;
  std::vector<Cue> Cues;
  float Length = 0;
  float Hit = 0;         ///< when its blow lands; 0 when it deals none
  float LoopStart = -1;  ///< the time to which it returns at its end; -1 when the last pose stays
  bool Rests = false;    ///< it ends in the pose "ready": then the body waits

  bool HasStart() const { return Cues.front().Time == 0; }  ///< it begins with a pose of its own
  float Turned(float time) const;                           ///< a time after the end brought back into the loop
  // The time lies within the length.
  Pose At(float time, const Pose& start) const;
  const Cue& CueAt(float time) const;
};

/// The pose on the screen as the start of a clip, without full turns.
Pose Unwound(Pose pose);

}  // namespace paper
