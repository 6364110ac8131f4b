#include "se.h"

#include "engine/log.h"
#include "engine/sound.h"
#include "master_volume.h"
#include "recordings.h"

namespace game::sound {

// More than two of one sound at once would only be louder.
constexpr int kMostAtOnce = 2;
constexpr double kAtOnce = 0.067;  // seconds

void SEPlayer::StartPlaying(EnumSE sound, std::shared_ptr<engine::Recording> recording, double now, float delay,
                            float volume) {
  last_ = EnumSE::NONE;
  if (!recording) return engine::LogError("NotFound SE:", sound);
  last_ = sound;
  askedAt_ = now;
  delay = std::max(delay, 0.f);
  busy_.Start(static_cast<float>(recording->Seconds()) + delay);
  source_.Recording(std::move(recording));
  source_.Volume(volume);  // what the player sets meanwhile counts from the next sound on
  source_.Play(delay);
}

void SE::Play(EnumSE sound, float delay) {
  if (sound == EnumSE::NONE) return;
  OnPlay(sound);
  const double now = sound_.Clock();
  if (Overlaps(sound, now)) return;
  const auto idle = std::ranges::find_if(players_, [](const SEPlayer& player) { return !player.IsPlaying(); });
  if (idle != players_.end()) idle->StartPlaying(sound, recordings_.Effect(sound), now, delay, volume_.SE());
}

void SE::Play(std::string_view file, float delay) {
  if (const auto sound = FindEffect(file)) return Play(*sound, delay);
  engine::LogError("NotFound SE:", file);
}

int SE::Playing() const { return static_cast<int>(std::ranges::count_if(players_, &SEPlayer::IsPlaying)); }

bool SE::Overlaps(EnumSE sound, double now) const {
  return std::ranges::count_if(players_, [&](const SEPlayer& player) {
           return player.IsPlaying() && player.Last() == sound && now - player.AskedAt() <= kAtOnce;
         }) >= kMostAtOnce;
}

}  // namespace game::sound
