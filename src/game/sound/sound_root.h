#pragma once

#include "bgm.h"
#include "engine/sound.h"
#include "master_volume.h"
#include "recordings.h"
#include "se.h"

namespace game::sound {

/// All that sounds.
class SoundRoot {
 public:
  engine::Sound Output;
  sound::MasterVolume MasterVolume;
  sound::Recordings Recordings;
  sound::BGM BGM{Output, Recordings, MasterVolume};
  sound::SE SE{Output, Recordings, MasterVolume};

  void Open() {  ///< from now on the speaker is used
    Output.OpenSpeaker();
    Recordings.LoadAll();
  }
};

}  // namespace game::sound
