#pragma once

#include <array>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string_view>
#include <thread>

#include "engine/recording.h"
#include "game/forward.h"
#include "game/names/enum_bgm.h"

namespace game::sound {

/// The effect sound whose file has this name, also one that `EnumSE` does not list; nothing when there is no such file.
std::optional<EnumSE> FindEffect(std::string_view name);

/// The recordings of all sounds, kept once they are opened.
class Recordings {
 public:
  // Null when there is no such file.
  std::shared_ptr<engine::Recording> Effect(EnumSE sound);
  std::shared_ptr<engine::Recording> Main(EnumBGM track) { return Music(track, main_, ""); }
  std::shared_ptr<engine::Recording> Intro(EnumBGM track) { return Music(track, intro_, "_INTRO"); }

  void LoadAll();  ///< in a thread of its own, so that the game never waits for a sound that `EnumSE` lists

 private:
  struct Entry {
    std::once_flag opened;
    std::shared_ptr<engine::Recording> recording;
  };
  using Tracks = std::array<Entry, static_cast<std::size_t>(EnumBGM::LENGTH)>;

  std::shared_ptr<engine::Recording> Music(EnumBGM track, Tracks& tracks, const char* suffix);

  std::mutex effectsMutex_;  // this map grows while others read it; the tracks have fixed places
  std::map<EnumSE, Entry> effects_;
  Tracks main_;
  Tracks intro_;
  std::jthread loader_;  // the last member: it must end before what it fills
};

}  // namespace game::sound
