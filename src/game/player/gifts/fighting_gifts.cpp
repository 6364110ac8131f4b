#include "fighting_gifts.h"

#include "engine/number.h"

namespace game::player {

void Counter::Store(int damage, float share) {
  if (Level() == 0 || Enabled()) return;  // while it works, nothing new gathers
  const float gain = static_cast<float>(Value()) / 100 * share * static_cast<float>(damage);
  stored_ = std::min(stored_ + std::max(engine::Nearest(gain), 1), kMostPercent);
  ReportChange();
}

void Counter::OnHitEnemy(bool ignoresAttackGifts) {
  if (Percent() > 0 && !ignoresAttackGifts && !Enabled()) Begin();
}

void Counter::OnTimeOver() {
  if (Level() > 0) stored_ = 0;  // it is kept while another weapon is in the hand
  End();
}

void Streak::OnHitEnemy() {
  if (Level() == 0) return;
  ++hits_;
  Begin();
}

void Streak::Break() {
  if (Level() > 0) OnTimeOver();
}

void Streak::OnTimeOver() {
  hits_ = 0;
  End();
}

void Streak::OnLevelRead() {
  TimedGift::OnLevelRead();
  timer_ = 0;
  hits_ = 0;  // its time still runs, but gives nothing until the next hit
}

int Streak::Gathered() const { return std::min(hits_ * Value(), kMostPercent); }

}  // namespace game::player
