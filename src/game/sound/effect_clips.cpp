#include "effect_clips.h"

#include "engine/file.h"

namespace SoundSystem {

std::shared_ptr<engine::Clip> EffectClips::Get(EnumSE sound) {
  Entry& entry = entries_[static_cast<std::size_t>(sound)];
  std::call_once(entry.loaded, [&] {
    const std::string name(engine::NameOf(sound));
    entry.clip = engine::LoadClip(engine::AssetFolder() / "sound/SE" / (name + ".ogg"));
  });
  return entry.clip;
}

void EffectClips::LoadAll() {
  loader_ = std::jthread([this](std::stop_token stop) {
    for (int i = 1; i < static_cast<int>(EnumSE::LENGTH) && !stop.stop_requested(); ++i) {
      if (const auto clip = Get(static_cast<EnumSE>(i))) clip->Read(0, {});
    }
  });
}

}  // namespace SoundSystem
