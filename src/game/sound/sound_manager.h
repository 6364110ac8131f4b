#pragma once

#include <string_view>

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

/// The sound of that name in the data; `NONE` and an error in the log when there is none.
EnumBGM STRING_TO_BGM(std::string_view name);
bool EXIST_BGM(std::string_view name);
EnumSE STRING_TO_SOUND_EFFECT(std::string_view name);
bool EXIST_SOUND_EFFECT(std::string_view name);

}  // namespace SoundSystem
