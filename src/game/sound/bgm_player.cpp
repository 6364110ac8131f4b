#include "bgm_player.h"

#include "engine/log.h"
#include "engine/sound.h"
#include "master_volume.h"
#include "recordings.h"

namespace game::sound {

namespace {

// Up to which frequency the filter lets the music pass, in Hz.
constexpr float kClear = 22000;
constexpr float kMuffled = 500;

float Between(float from, float to, float share) { return from + (to - from) * share; }

}  // namespace

BGMPlayer::BGMPlayer(engine::Sound& sound, Recordings& recordings, const MasterVolume& volume, int)
    : sound_(sound), recordings_(recordings), volume_(volume), group_(sound) {
  end_.OnStep.To<&BGMPlayer::CheckEnd>(*this);
  fade_.OnStep.To<&BGMPlayer::OnFade>(*this);
  sweep_.OnStep.To<&BGMPlayer::OnSweep>(*this);
}

void BGMPlayer::StartPlaying(EnumBGM track, float fadeIn, float startPoint, bool loop) {
  track_ = EnumBGM::NONE;
  auto main = recordings_.Main(track);
  if (!main) return;  // its file is missing or damaged: it stays silent
  auto intro = recordings_.Intro(track);
  const float introLength = intro ? static_cast<float>(intro->Seconds()) : 0;
  track_ = track;
  length_ = static_cast<float>(main->Seconds()) + introLength;

  const auto hold = sound_.Hold();
  fade_.Disable();
  StopMuffling();
  main_.Recording(std::move(main));
  main_.Loop(loop);
  intro_.Recording(std::move(intro));
  StartSources(std::clamp(startPoint, 0.f, length_), introLength);

  playing_ = true;
  end_.Disable();
  if (!loop) end_.Start(length_);  // all of these start at their beginning
  Share(fadeIn > 0 ? 0 : 1);
  if (fadeIn > 0) Fade(fadeIn, 1);
}

void BGMPlayer::StartSources(float startPoint, float introLength) {
  if (startPoint >= introLength) {
    main_.Position(startPoint - introLength);
    main_.Play();
  } else {
    intro_.Position(startPoint);
    intro_.Play();
    main_.Play(intro_.Recording()->Seconds() - intro_.Position());
  }
}

void BGMPlayer::CheckEnd() { playing_ = end_.Enabled(); }

void BGMPlayer::Stop(float fadeOut) {
  if (!playing_) return;
  track_ = EnumBGM::NONE;
  playing_ = false;
  end_.Disable();
  if (fadeOut > 0) {
    Fade(fadeOut, 0);
    stopping_ = true;
  } else {
    engine::LogWarning("[!]FeedOutTimeLength == 0");
    fade_.Disable();
    StopSources();
  }
}

void BGMPlayer::StopSources() {
  const auto hold = sound_.Hold();
  StopMuffling();
  main_.Stop();
  intro_.Stop();
}

void BGMPlayer::Share(float share) {
  share_ = share;
  main_.Volume(share * volume_.BGM());
  intro_.Volume(share * volume_.BGM());
}

void BGMPlayer::Fade(float length, float to) {
  stopping_ = false;
  fadeFrom_ = share_;
  fadeTo_ = to;
  fade_.Start(length);
}

void BGMPlayer::OnFade() {
  Share(Between(fadeFrom_, fadeTo_, fade_.Share()));
  if (stopping_ && !fade_.Enabled()) StopSources();
}

void BGMPlayer::FollowVolume() {
  if (playing_) Share(share_);  // one that fades out is gone in a moment
}

void BGMPlayer::Muffle(bool on, float time) {
  if (!playing_ || on == muffled_) return;
  // Muffled again while it still clears up, it begins anew from clear.
  Sweep(time, on ? kClear : Between(sweepFrom_, sweepTo_, sweep_.Share()), on ? kMuffled : kClear);
  muffled_ = on;
}

void BGMPlayer::Sweep(float time, float from, float to) {
  sweepFrom_ = from;
  sweepTo_ = to;
  group_.Filter(from);
  sweep_.Start(time);
}

void BGMPlayer::OnSweep() {
  if (!sweep_.Enabled() && sweepTo_ == kClear) return StopMuffling();
  group_.Filter(Between(sweepFrom_, sweepTo_, sweep_.Share()));
}

void BGMPlayer::StopMuffling() {
  muffled_ = false;
  sweep_.Disable();
  group_.FilterOff();
}

}  // namespace game::sound
