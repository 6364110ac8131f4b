#pragma once

#include "timed_gifts.h"

namespace game::player {

/// Turns what the player suffers into strength. It waits for the next blow that lands, and then lasts a moment.
class Counter : public TimedGift {
 public:
  using TimedGift::TimedGift;

  void Store(int amount, float share = 1);
  void OnHitEnemy(bool ignoresAttackGifts);
  bool IsActive() const override { return Percent() > 0 && Enabled(); }
  int Percent() const override { return Level() > 0 ? stored_ : 0; }

 private:
  void OnTimeOver() override;
  int Gathered() const override { return Percent(); }

  int stored_ = 0;
};

/// Grows with every hit, as long as the next one comes in time.
class Streak : public TimedGift {
 public:
  Streak(Gifts& states, Gift id, int most) : TimedGift(states, id), most_(most) {}

  void OnHitEnemy();
  void Break();
  bool IsActive() const override { return Enabled(); }
  int Percent() const override { return Enabled() ? std::min(hits_ * Value(), most_) : 0; }

 private:
  void OnTimeOver() override;
  void OnWeapon() override;
  int Gathered() const override;

  const int most_;
  int hits_ = 0;
};

}  // namespace game::player
