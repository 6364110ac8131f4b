#include "clips.h"

#include "engine/file.h"
#include "engine/learnt_names.h"
#include "game/names/enum_se.h"

namespace game::sound {

namespace {

std::filesystem::path PathOf(const char* folder, std::string_view sound, const char* footer = "") {
  return engine::AssetFolder() / "sound" / folder / (std::string(sound) + footer + ".ogg");
}

}  // namespace

std::optional<EnumSE> FindEffect(std::string_view name) {
  if (!engine::MemberOf<EnumSE>(name) && engine::LoadClip(PathOf("SE", name))) {
    engine::AddName(engine::NamesOf<EnumSE>(), name);
  }
  return engine::MemberOf<EnumSE>(name);
}

std::shared_ptr<engine::Clip> Clips::Effect(EnumSE sound) {
  Entry& entry = [&]() -> Entry& {
    const std::lock_guard lock(mutex_);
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
    if (entry.clip) entry.clip->Read(0, {&first, 1});  // the decoder makes itself ready now, not while it sounds
  });
  const bool isTaken = entry.clip.use_count() > 1;  // it still fades out
  return isTaken ? engine::OpenClip(PathOf("BGM", engine::NameOf(track), suffix)) : entry.clip;
}

void Clips::LoadAll() {
  loader_ = std::jthread([this](std::stop_token stop) {
    for (int i = 1; i < static_cast<int>(EnumBGM::LENGTH) && !stop.stop_requested(); ++i) {
      Main(static_cast<EnumBGM>(i));
      Intro(static_cast<EnumBGM>(i));
    }
    for (int i = 1; i < static_cast<int>(EnumSE::LENGTH) && !stop.stop_requested(); ++i) {
      if (const auto clip = Effect(static_cast<EnumSE>(i))) clip->Read(0, {});
    }
  });
}

}  // namespace game::sound
