#pragma once

#include "bgm.h"
#include "engine/sound.h"
#include "master_volume.h"
#include "se.h"

namespace SoundSystem {

/// All that sounds.
class SoundManager {
 public:
  engine::Sound Output;
  SoundSystem::MasterVolume MasterVolume;
  SoundSystem::Clips Clips;
  SoundSystem::BGM BGM{Output, Clips, MasterVolume};
  SoundSystem::SE SE{Output, Clips, MasterVolume};

  void Open() {  ///< from here on it is heard
    Output.OpenSpeaker();
    Clips.LoadAll();
  }
};

}  // namespace SoundSystem
