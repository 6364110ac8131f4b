#include "sound_manager.h"

#include "engine/log.h"

namespace SoundSystem {

namespace {

/// -1 when nothing sounds by that name.
template <class Sound>
int Find(std::string_view name) {
  return name == "LENGTH" ? -1 : engine::ValueIn(MembersOf(Sound()), name);
}

template <class Sound>
Sound FindOrTell(std::string_view name, std::string_view complaint) {
  const int value = Find<Sound>(name);
  if (value < 0) engine::LogError(complaint, name);
  return value < 0 ? Sound::NONE : static_cast<Sound>(value);
}

}  // namespace

EnumBGM STRING_TO_BGM(std::string_view name) { return FindOrTell<EnumBGM>(name, "NotFound BGM = "); }
bool EXIST_BGM(std::string_view name) { return Find<EnumBGM>(name) >= 0; }
EnumSE STRING_TO_SOUND_EFFECT(std::string_view name) { return FindOrTell<EnumSE>(name, "NotFound SoundEffect = "); }
bool EXIST_SOUND_EFFECT(std::string_view name) { return Find<EnumSE>(name) >= 0; }

}  // namespace SoundSystem
