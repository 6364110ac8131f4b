#include "clips.h"

#include "engine/file.h"
#include "engine/learnt_names.h"
#include "game/names/enum_se.h"

namespace game::sound {

static std::filesystem::path PathOf(const char* folder, std::string_view sound, const char* suffix = "") {
  return engine::AssetFolder() / "sound" / folder / (std::string(sound) + suffix + ".ogg");
}

std::optional<EnumSE> FindEffect(std::string_view name) {
  if (!engine::MemberOf<EnumSE>(name) && engine::LoadClip(PathOf("SE", name))) {  // there is such a file
    engine::AddName(engine::NamesOf<EnumSE>(), name);
  }
  return engine::MemberOf<EnumSE>(name);
}

std::shared_ptr<engine::Clip> Clips::Effect(EnumSE sound) {
  Entry& entry = [&]() -> Entry& {
    const std::lock_guard lock(effectsMutex_);
    return effects_[sound];
  }();
  std::call_once(entry.opened, [&] { entry.clip = engine::LoadClip(PathOf("SE", engine::NameOf(sound))); });
  return entry.clip;
}

std::shared_ptr<engine::Clip> Clips::Music(EnumBGM track, Tracks& tracks, const char* suffix) {
  Entry& entry = tracks[static_cast<std::size_t>(track)];
  std::call_once(entry.opened, [&] {
    entry.clip = engine::OpenClip(PathOf("BGM", engine::NameOf(track), suffix));
    engine::Sample first;
    if (entry.clip) entry.clip->Read(0, {&first, 1});  // so the decoder is ready before the track begins
  });
  const bool isTaken = entry.clip.use_count() > 1;  // by a player that still fades it out, or just now by `LoadAll`
  return isTaken ? engine::OpenClip(PathOf("BGM", engine::NameOf(track), suffix)) : entry.clip;
}

void Clips::LoadAll() {
  loader_ = std::jthread([this](std::stop_token stop) {
    for (int i = 1; i < static_cast<int>(EnumBGM::LENGTH) && !stop.stop_requested(); ++i) {
      Main(static_cast<EnumBGM>(i));
      Intro(static_cast<EnumBGM>(i));  // most have none, and need none
    }
    for (int i = 1; i < static_cast<int>(EnumSE::LENGTH) && !stop.stop_requested(); ++i) {
      if (const auto clip = Effect(static_cast<EnumSE>(i))) clip->Read(0, {});  // decodes it
    }
  });
}

}  // namespace game::sound
