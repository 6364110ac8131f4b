#include "source.h"

#include "sound.h"

namespace engine {

namespace {
constexpr float kQuickest = 0.25f;  // change of a voice's gain in a block: a sound that is cut off fades for 6 ms
constexpr float kSilent = 0.001f;
}  // namespace

int Voice::Wait(long long clock, int length) const {
  return static_cast<int>(std::clamp<long long>(start - clock, 0, length));
}

void Voice::Move(int samples) {
  position += samples;
  if (position < clip->Samples()) return;
  playing = loop;
  position = loop ? position % clip->Samples() : 0;
}

void Voice::Add(long long clock, Limiter::Block& to) {
  int at = Wait(clock, Limiter::kBlock);
  if (at == Limiter::kBlock) return;
  if (gain == kFresh) gain = position > 0 ? 0 : volume;  // in the middle of a clip there is no silence to begin with
  const float step = std::clamp(volume - gain, -kQuickest, kQuickest) / Limiter::kBlock;
  Limiter::Block read;
  while (playing && at < Limiter::kBlock) {
    const int count = std::min(Limiter::kBlock - at, clip->Samples() - position);
    clip->Read(position, std::span(read).first(static_cast<std::size_t>(count)));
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

void SoundGroup::Filter(float cutoff, float resonance) {
  const auto hold = sound_.Hold();
  filtered_ = true;
  filter_.Set(cutoff, resonance);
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
    if (source->voice_.playing) source->voice_.Add(clock, sum);
  }
  for (Voice& voice : stopped_) {
    if (voice.playing) voice.Add(clock, sum);
    if (voice.gain < kSilent) voice.playing = false;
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
    Voice& voice = source->voice_;
    if (voice.playing) voice.Move(samples - voice.Wait(clock, samples));
  }
  stopped_.clear();  // nobody hears them fade
}

void SoundGroup::FreeEnded() {
  std::erase_if(stopped_, [](const Voice& voice) { return !voice.playing; });
}

Source::Source(SoundGroup& group) : group_(group) {
  const auto hold = group_.sound_.Hold();
  group_.sources_.push_back(this);
}

Source::~Source() {
  const auto hold = group_.sound_.Hold();
  std::erase(group_.sources_, this);
}

void Source::Clip(std::shared_ptr<engine::Clip> clip) {
  const auto hold = group_.sound_.Hold();
  Stop();
  std::swap(voice_.clip, clip);  // the old one is freed when the sound goes on
}

void Source::Play(double delay) {
  const auto hold = group_.sound_.Hold();
  PlayAt(group_.sound_.Clock() + delay);
}

void Source::PlayAt(double clock) {
  const auto hold = group_.sound_.Hold();
  if (!voice_.clip || voice_.clip->Samples() == 0) return;
  voice_.start = std::llround(clock * Sound::kRate);
  voice_.playing = true;
  voice_.gain = Voice::kFresh;
}

void Source::Stop() {
  const auto hold = group_.sound_.Hold();
  if (voice_.playing && voice_.gain > 0) {  // one that has not sounded yet has nothing to fade
    group_.stopped_.push_back(voice_);
    group_.stopped_.back().volume = 0;
  }
  voice_.playing = false;
  voice_.position = 0;
}

bool Source::Playing() const {
  const auto hold = group_.sound_.Hold();
  return voice_.playing;
}

double Source::Position() const {
  const auto hold = group_.sound_.Hold();
  return static_cast<double>(voice_.position) / Sound::kRate;
}

void Source::Position(double seconds) {
  const auto hold = group_.sound_.Hold();
  if (voice_.clip) voice_.position = std::clamp(static_cast<int>(seconds * Sound::kRate), 0, voice_.clip->Samples());
}

void Source::Volume(float volume) {
  const auto hold = group_.sound_.Hold();
  voice_.volume = volume;
}

void Source::Loop(bool loop) {
  const auto hold = group_.sound_.Hold();
  voice_.loop = loop;
}

}  // namespace engine
