#include "source.h"

#include "sound.h"

namespace engine {

namespace {
constexpr float kQuickest = 0.25f;  // change of a playback's gain in a block: a sound that is cut off fades for 6 ms
constexpr float kSilent = 0.001f;
}  // namespace

int Playback::Wait(long long clock, int length) const {
  return static_cast<int>(std::clamp<long long>(start - clock, 0, length));
}

void Playback::Move(int samples) {
  position += samples;
  if (position < recording->Samples()) return;
  playing = loop;
  position = loop ? position % recording->Samples() : 0;
}

void Playback::Add(long long clock, Limiter::Block& to) {
  int at = Wait(clock, Limiter::kBlock);
  if (at == Limiter::kBlock) return;
  if (gain == kFresh)
    gain = position > 0 ? 0 : volume;  // in the middle of a recording there is no silence to begin with
  const float step = std::clamp(volume - gain, -kQuickest, kQuickest) / Limiter::kBlock;
  Limiter::Block read;
  while (playing && at < Limiter::kBlock) {
    const int count = std::min(Limiter::kBlock - at, recording->Samples() - position);
    recording->Read(position, std::span(read).first(static_cast<std::size_t>(count)));
    for (int i = 0; i < count; ++i, ++at) {
      gain += step;
      to[at].left += read[i].left * gain;
      to[at].right += read[i].right * gain;
    }
    Move(count);
  }
}

SoundGroup::SoundGroup(Sound& sound) : sound_(sound) {
  const auto hold = sound_.Hold();
  sound_.groups_.push_back(this);
}

SoundGroup::~SoundGroup() {
  const auto hold = sound_.Hold();
  std::erase(sound_.groups_, this);
}

void SoundGroup::Filter(float cutoff) {
  const auto hold = sound_.Hold();
  filtered_ = true;
  filter_.Set(cutoff);
}

void SoundGroup::FilterOff() {
  const auto hold = sound_.Hold();
  filtered_ = false;
  filter_.Clear();
}

void SoundGroup::Add(long long clock, Limiter::Block& to) {
  Limiter::Block own{};
  Limiter::Block& sum = filtered_ ? own : to;
  for (Source* const source : sources_) {
    if (source->playback_.playing) source->playback_.Add(clock, sum);
  }
  for (Playback& playback : stopped_) {
    if (playback.playing) playback.Add(clock, sum);
    if (playback.gain < kSilent) playback.playing = false;
  }
  if (!filtered_) return;
  filter_.Apply(own);
  for (std::size_t i = 0; i < own.size(); ++i) {
    to[i].left += own[i].left;
    to[i].right += own[i].right;
  }
}

void SoundGroup::Skip(long long clock, int samples) {
  for (Source* const source : sources_) {
    Playback& playback = source->playback_;
    if (playback.playing) playback.Move(samples - playback.Wait(clock, samples));
  }
  stopped_.clear();  // nobody hears them fade
}

void SoundGroup::FreeEnded() {
  std::erase_if(stopped_, [](const Playback& playback) { return !playback.playing; });
}

Source::Source(SoundGroup& group) : group_(group) {
  const auto hold = group_.sound_.Hold();
  group_.sources_.push_back(this);
}

Source::~Source() {
  const auto hold = group_.sound_.Hold();
  std::erase(group_.sources_, this);
}

void Source::Recording(std::shared_ptr<engine::Recording> recording) {
  const auto hold = group_.sound_.Hold();
  Stop();
  std::swap(playback_.recording, recording);  // the old one is freed when the sound goes on
}

void Source::Play(double delay) {
  const auto hold = group_.sound_.Hold();
  playback_.start = std::llround((group_.sound_.Clock() + delay) * Sound::kRate);
  playback_.playing = true;
  playback_.gain = Playback::kFresh;
}

void Source::Stop() {
  const auto hold = group_.sound_.Hold();
  if (playback_.playing && playback_.gain > 0) {  // one that has not sounded yet has nothing to fade
    group_.stopped_.push_back(playback_);
    group_.stopped_.back().volume = 0;
  }
  playback_.playing = false;
  playback_.position = 0;
}

bool Source::Playing() const {
  const auto hold = group_.sound_.Hold();
  return playback_.playing;
}

double Source::Position() const {
  const auto hold = group_.sound_.Hold();
  return static_cast<double>(playback_.position) / Sound::kRate;
}

void Source::Position(double seconds) {
  const auto hold = group_.sound_.Hold();
  playback_.position = std::clamp(static_cast<int>(seconds * Sound::kRate), 0, playback_.recording->Samples());
}

void Source::Volume(float volume) {
  const auto hold = group_.sound_.Hold();
  playback_.volume = volume;
}

void Source::Loop(bool loop) {
  const auto hold = group_.sound_.Hold();
  playback_.loop = loop;
}

}  // namespace engine
