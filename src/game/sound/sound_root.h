#pragma once

#include "bgm.h"
#include "clips.h"
#include "engine/sound.h"
#include "master_volume.h"
#include "se.h"

namespace game::sound {

/// All that sounds.
class SoundRoot {
 public:
  engine::Sound Output;
  sound::MasterVolume MasterVolume;
  sound::Clips Clips;
  sound::BGM BGM{Output, Clips, MasterVolume};
  sound::SE SE{Output, Clips, MasterVolume};

  void Open() {  ///< from now on the speaker is used
    Output.OpenSpeaker();
    Clips.LoadAll();
  }
};

}  // namespace game::sound
