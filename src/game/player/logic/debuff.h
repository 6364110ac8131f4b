#pragma once

#include "engine/count_timer.h"

namespace game::player {

/// One way to wear the player down. It gathers in a store; once that is full, it holds him for a number of ticks, and
/// afterwards he bears more of it.
class DebuffElement {
 public:
  engine::Event<> OnStoreChange;
  engine::Event<> OnActiveChange;
  engine::Event<> OnTick;  ///< with each tick but the last

  DebuffElement(float updateTime, int times);

  bool Gather(int value);  ///< true when this has made it active
  void Cancel();           ///< ends it early, with an empty store
  void CancelKeepingStore();
  void DurableValue(int value) { durable_ = value; }

  bool IsActive() const { return tick_.Enabled(); }
  int Count() const { return count_; }  ///< ticks done
  float Length() const { return updateTime_ * static_cast<float>(times_); }
  int StoreValue() const { return store_; }
  int DurableValue() const { return durable_; }

 private:
  void AfterTick();

  float updateTime_;
  int times_;
  int count_ = 0;
  int store_ = 0;
  int durable_ = 0;
  engine::CountTimer tick_;
};

/// What poison, sleep, traps and chains do to the player.
class Debuff {
 public:
  static constexpr int kPoisonDamage = 8;

  void FollowWeapon();
  /// Adds to the stores, one after the other, until one of them is full. True when one was.
  bool Gather(int poison, int sleep, int bearTrap, int chainBind);

  void OnDamage();
  void End();  ///< with the life that it wore down
  void BreakChain();
  bool HasBrokenChain() const { return selfRecover_; }  ///< he broke the chain himself

  DebuffElement Poison{1.6f, 20};
  DebuffElement Sleep{1, 30};
  DebuffElement BearTrap{1, 5};
  DebuffElement ChainBind{1, 8};

 private:
  bool selfRecover_ = false;
};

}  // namespace game::player
