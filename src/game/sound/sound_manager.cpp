#include "sound_manager.h"

#include "engine/log.h"

namespace SoundSystem {

namespace {

template <class Sound>
std::optional<Sound> Find(std::string_view name) {
  const std::optional<Sound> found = engine::MemberOf<Sound>(name);
  return found == Sound::LENGTH ? std::nullopt : found;
}

template <class Sound>
Sound FindOrTell(std::string_view name, std::string_view complaint) {
  const std::optional<Sound> found = Find<Sound>(name);
  if (!found) engine::LogError(complaint, name);
  return found.value_or(Sound::NONE);
}

}  // namespace

EnumBGM STRING_TO_BGM(std::string_view name) { return FindOrTell<EnumBGM>(name, "NotFound BGM = "); }
bool EXIST_BGM(std::string_view name) { return Find<EnumBGM>(name).has_value(); }
EnumSE STRING_TO_SOUND_EFFECT(std::string_view name) { return FindOrTell<EnumSE>(name, "NotFound SoundEffect = "); }
bool EXIST_SOUND_EFFECT(std::string_view name) { return Find<EnumSE>(name).has_value(); }

}  // namespace SoundSystem
