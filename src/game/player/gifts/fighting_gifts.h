#pragma once

#include "timed_gifts.h"

namespace game::player {

/// Turns hits on the player, or hits that he has warded off, into strength. It gathers until his next blow lands, and
/// then lasts a moment.
class Counter : public TimedGift {
 public:
  using TimedGift::TimedGift;

  void Store(int damage, float share = 1);  ///< `share`: how much of it counts
  void OnHitEnemy(bool ignoresAttackGifts);
  bool IsActive() const override { return Percent() > 0 && Enabled(); }
  int Percent() const override { return Level() > 0 ? stored_ : 0; }  // already before it begins, for that blow

 private:
  void OnTimeOver() override;
  int Gathered() const override { return Percent(); }

  int stored_ = 0;
};

/// Grows with every hit, as long as the next one comes in time.
class Streak : public TimedGift {
 public:
  Streak(Gifts& gifts, Gift id, int mostPercent) : TimedGift(gifts, id), mostPercent_(mostPercent) {}

  void OnHitEnemy();
  void Break();
  bool IsActive() const override { return Enabled(); }
  int Percent() const override { return std::min(hits_ * Value(), mostPercent_); }

 private:
  void OnTimeOver() override;
  void OnLevelRead() override;
  int Gathered() const override;  ///< this number grows on when the bonus is at its most

  const int mostPercent_;
  int hits_ = 0;
};

}  // namespace game::player
