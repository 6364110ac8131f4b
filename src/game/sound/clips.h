#pragma once

#include <array>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string_view>
#include <thread>

#include "engine/clip.h"
#include "game/forward.h"
#include "game/names/enum_bgm.h"

namespace game::sound {

/// The effect that is called like its file; nothing when there is no such file. No list has to have it.
std::optional<EnumSE> FindEffect(std::string_view name);

/// The clips of all sounds, each opened once.
class Clips {
 public:
  // Null when there is none.
  std::shared_ptr<engine::Clip> Effect(EnumSE sound);
  std::shared_ptr<engine::Clip> Main(EnumBGM track) { return Music(track, main_, ""); }
  std::shared_ptr<engine::Clip> Intro(EnumBGM track) { return Music(track, intro_, "_INTRO"); }

  void LoadAll();  ///< beside the game, so that no step waits for a sound

 private:
  struct Entry {
    std::once_flag opened;
    std::shared_ptr<engine::Clip> clip;
  };
  using Tracks = std::array<Entry, static_cast<std::size_t>(EnumBGM::LENGTH)>;

  std::shared_ptr<engine::Clip> Music(EnumBGM track, Tracks& tracks, const char* suffix);

  std::mutex mutex_;  // of the next
  std::map<EnumSE, Entry> effects_;
  Tracks main_;
  Tracks intro_;
  std::jthread loader_;
};

}  // namespace game::sound
