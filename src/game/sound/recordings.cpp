#include "recordings.h"

#include "engine/file.h"
#include "engine/learnt_names.h"
#include "game/names/enum_se.h"

namespace game::sound {

static std::filesystem::path PathOf(const char* folder, std::string_view sound, const char* suffix = "") {
  return engine::AssetFolder() / "sound" / folder / (std::string(sound) + suffix + ".ogg");
}

std::optional<EnumSE> FindEffect(std::string_view name) {
  if (!engine::MemberOf<EnumSE>(name) && engine::LoadRecording(PathOf("SE", name))) {  // there is such a file
    engine::AddName(engine::NamesOf<EnumSE>(), name);
  }
  return engine::MemberOf<EnumSE>(name);
}

std::shared_ptr<engine::Recording> Recordings::Effect(EnumSE sound) {
  Entry& entry = [&]() -> Entry& {
    const std::lock_guard lock(effectsMutex_);
    return effects_[sound];
  }();
  std::call_once(entry.opened, [&] { entry.recording = engine::LoadRecording(PathOf("SE", engine::NameOf(sound))); });
  return entry.recording;
}

std::shared_ptr<engine::Recording> Recordings::Music(EnumBGM track, Tracks& tracks, const char* suffix) {
  Entry& entry = tracks[static_cast<std::size_t>(track)];
  std::call_once(entry.opened, [&] {
    entry.recording = engine::OpenRecording(PathOf("BGM", engine::NameOf(track), suffix));
    engine::Sample first;
    if (entry.recording) entry.recording->Read(0, {&first, 1});  // so the decoder is ready before the track begins
  });
  // By a player that still fades it out, or just now by `LoadAll`.
  const bool isTaken = entry.recording.use_count() > 1;
  return isTaken ? engine::OpenRecording(PathOf("BGM", engine::NameOf(track), suffix)) : entry.recording;
}

void Recordings::LoadAll() {
  loader_ = std::jthread([this](std::stop_token stop) {
    for (int i = 1; i < static_cast<int>(EnumBGM::LENGTH) && !stop.stop_requested(); ++i) {
      Main(static_cast<EnumBGM>(i));
      Intro(static_cast<EnumBGM>(i));
    }
    for (int i = 1; i < static_cast<int>(EnumSE::LENGTH) && !stop.stop_requested(); ++i) {
      if (const auto recording = Effect(static_cast<EnumSE>(i))) recording->Read(0, {});  // decodes it
    }
  });
}

}  // namespace game::sound
