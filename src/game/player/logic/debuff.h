#pragma once

#include "engine/count_timer.h"

namespace game::player {

/// One way to wear the player down. It gathers in a store. Once that is full, it works for a number of ticks;
/// afterwards the store takes more before it is full again.
class DebuffElement {
 public:
  engine::Event<> OnActiveChange;
  engine::Event<> OnTick;  ///< with each tick but the last

  DebuffElement(float tickTime, int mostTicks);

  bool Gather(int value);     ///< true when this has filled the store
  void Cancel();              ///< ends it early, with an empty store
  void CancelKeepingStore();  ///< with a full store: what is gathered next does nothing
  void Capacity(int value) { capacity_ = value; }

  bool IsActive() const { return tick_.Enabled(); }
  int Ticks() const { return ticks_; }  ///< so far
  float Length() const { return tickTime_ * static_cast<float>(mostTicks_); }
  int Store() const { return store_; }
  int Capacity() const { return capacity_; }

 private:
  void AfterTick();

  float tickTime_;  // seconds
  int mostTicks_;
  int ticks_ = 0;
  int store_ = 0;
  int capacity_ = 0;
  engine::CountTimer tick_;
};

/// What poison, sleep, traps and chains do to the player.
class Debuff {
 public:
  static constexpr int kPoisonDamage = 8;

  void FollowWeapon();  ///< with another weapon, the stores are as small as at first
  /// Adds to the stores, one after the other, until one of them is full.
  void Gather(int poison, int sleep, int bearTrap = 0, int chainBind = 0);

  /// Wakes him after his first seconds of sleep. His store stays full, so that he hardly ever falls asleep again.
  void OnDamage();
  void End();                                              ///< of all
  void BreakChain();                                       ///< by his own strength
  bool HasBrokenChain() const { return hasBrokenChain_; }  ///< the last one that bound him

  DebuffElement Poison{1.6f, 20};
  DebuffElement Sleep{1, 30};
  DebuffElement BearTrap{1, 5};
  DebuffElement ChainBind{1, 8};

 private:
  bool hasBrokenChain_ = false;
};

}  // namespace game::player
