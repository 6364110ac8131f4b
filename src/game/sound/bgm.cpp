#include "bgm.h"

namespace SoundSystem {

void BGM::ToPlay(EnumBGM) {}
void BGM::ToPlay(EnumBGM, float) {}
void BGM::ToPlay(EnumBGM, float, float, float) {}
void BGM::ToPlay_Point(EnumBGM, float) {}
void BGM::ToStop(float) {}
void BGM::Filter(bool, float) {}
void BGM::ToJingle(EnumBGM) {}
void BGM::ToJingle(EnumBGM, float) {}
void BGM::ToJingleStop() {}
void BGM::SetSync_UpdateMasterVolume() {}
bool BGM::IsPlaying() const { return false; }
EnumBGM BGM::LoadBGM() const { return EnumBGM::NONE; }
float BGM::AudioNowTime() const { return 0; }
float BGM::AudioTimeLength() const { return 0; }
float BGM::AudioNowVolume() const { return 0; }
float BGM::AudioMasterVolume() const { return 1; }
bool BGM::IsFilter() const { return false; }

}  // namespace SoundSystem
