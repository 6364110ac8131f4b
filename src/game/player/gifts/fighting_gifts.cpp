#include "fighting_gifts.h"

#include "engine/number.h"

namespace game::player {

namespace {
constexpr int kMost = 999;
}

void Counter::Store(int amount, float share) {
  if (Level() == 0 || Enabled()) return;
  const float gain = static_cast<float>(Value()) / 100 * share * static_cast<float>(amount);
  stored_ = std::min(stored_ + std::max(engine::Nearest(gain), 1), kMost);
  timer_ = 0;
  Notice();
}

void Counter::OnHitEnemy(bool ignoresAttackGifts) {
  if (Percent() > 0 && !ignoresAttackGifts && !Enabled()) Begin();
}

void Counter::OnTimeOver() {
  if (Level() > 0) stored_ = 0;
  End();
}

void Streak::OnHitEnemy() {
  if (Level() == 0) return;
  hits_ = std::min(hits_ + 1, kMost);
  Begin();
}

void Streak::Break() {
  if (Level() > 0) OnTimeOver();
}

void Streak::OnTimeOver() {
  hits_ = 0;
  End();
}

void Streak::OnWeapon() {
  TimedGift::OnWeapon();
  timer_ = 0;
  hits_ = 0;
}

int Streak::Gathered() const { return std::min(hits_ * Value(), kMost); }

}  // namespace game::player
