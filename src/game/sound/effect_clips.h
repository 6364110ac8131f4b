#pragma once

#include <array>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/clip.h"
#include "game/core/names.h"

namespace SoundSystem {

/// The clips of the effect sounds, each loaded once.
class EffectClips {
 public:
  std::shared_ptr<engine::Clip> Get(EnumSE sound);  ///< null when there is none
  void LoadAll();                                   ///< beside the game, so that none is decoded while it sounds

 private:
  struct Entry {
    std::once_flag loaded;
    std::shared_ptr<engine::Clip> clip;
  };

  std::array<Entry, static_cast<std::size_t>(EnumSE::LENGTH)> entries_;
  std::jthread loader_;
};

}  // namespace SoundSystem
