#include "se.h"

#include "clips.h"
#include "engine/log.h"
#include "engine/sound.h"
#include "master_volume.h"

namespace game::sound {

namespace {
constexpr int kMostAtOnce = 2;     // of one sound,
constexpr double kAtOnce = 0.067;  // within this time
}  // namespace

void SEPlayer::StartPlaying(EnumSE sound, std::shared_ptr<engine::Clip> clip, double now, float delay, float volume) {
  last_ = EnumSE::NONE;
  if (!clip) {
    engine::LogError("NotFound SE:", sound);
    return;
  }
  last_ = sound;
  askedAt_ = now;
  delay = std::max(delay, 0.f);
  busy_.Start(static_cast<float>(clip->Seconds()) + delay);
  source_.Clip(std::move(clip));
  source_.Volume(volume);
  source_.Play(delay);
}

void SE::Play(EnumSE sound, float delay) {
  if (sound == EnumSE::NONE) return;
  OnPlay(sound);
  const double now = sound_.Clock();
  if (Overlaps(sound, now)) return;
  if (SEPlayer* const player = FindPlayer(sound)) {
    player->StartPlaying(sound, clips_.Effect(sound), now, delay, volume_.SE());
  }
}

void SE::Play(std::string_view file, float delay) {
  if (const auto sound = FindEffect(file)) return Play(*sound, delay);
  engine::LogError("NotFound SE:", file);
}

int SE::Playing() const { return static_cast<int>(std::ranges::count_if(list_, &SEPlayer::IsPlaying)); }

bool SE::Overlaps(EnumSE sound, double now) const {
  return std::ranges::count_if(list_, [&](const SEPlayer& player) {
           return player.IsPlaying() && player.Last() == sound && std::abs(player.AskedAt() - now) <= kAtOnce;
         }) >= kMostAtOnce;
}

SEPlayer* SE::FindPlayer(EnumSE sound) {
  const auto idle = [](const SEPlayer& player) { return !player.IsPlaying(); };
  auto found =
      std::ranges::find_if(list_, [&](const SEPlayer& player) { return idle(player) && player.Last() == sound; });
  if (found == list_.end()) found = std::ranges::find_if(list_, idle);
  return found == list_.end() ? nullptr : found;
}

}  // namespace game::sound
