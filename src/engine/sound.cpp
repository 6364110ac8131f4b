#include "sound.h"

#include "source.h"
#include "speaker.h"

namespace engine {

namespace {
constexpr float kHeadroom = 0.7f;  // so that the limiter only works when very much sounds at once
}

Sound::Sound() { Enable(); }

Sound::~Sound() = default;

void Sound::OpenSpeaker() { speaker_ = std::make_unique<Speaker>(*this); }

void Sound::Pause(bool pause) {
  if (speaker_) speaker_->Pause(pause);
}

double Sound::Clock() const {
  const auto hold = Hold();
  return static_cast<double>(clock_) / kRate;
}

void Sound::OnFrame(float) {
  const bool lost = speaker_ && !speaker_->Check();
  const auto hold = Hold();
  if (lost) taken_ = false;
  for (SoundGroup* const group : groups_) group->FreeEnded();
  if (taken_) return;
  unheard_ += static_cast<double>(Loop::Current().RealDelta()) * kRate;
  const int passed = static_cast<int>(unheard_);
  unheard_ -= passed;
  for (SoundGroup* const group : groups_) group->Skip(clock_, passed);
  clock_ += passed;
}

void Sound::Mix(std::span<Sample> out) {
  const auto hold = Hold();
  taken_ = true;
  for (Sample& sample : out) {
    if (given_ == block_.size()) MixBlock();
    sample = block_[given_++];
  }
}

void Sound::MixBlock() {
  block_ = {};
  for (SoundGroup* const group : groups_) group->Add(clock_, block_);
  for (Sample& sample : block_) sample = {sample.left * kHeadroom, sample.right * kHeadroom};
  limiter_.Apply(block_);
  clock_ += Limiter::kBlock;
  given_ = 0;
}

}  // namespace engine
