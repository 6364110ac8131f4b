#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::enemy {

/// How much of a debuff has built up by hits. When the store is full, the debuff breaks out.
class Store {
 public:
  void Load(int capacity);
  bool Add(int value);  ///< false when nothing was added
  void Empty() { current_ = 0; }
  void GainResistance(float times, int most);  ///< empties it, and makes it so many times larger, up to `most`

  bool IsFull() const { return current_ >= capacity_; }
  float Share() const { return static_cast<float>(current_) / static_cast<float>(capacity_); }

 private:
  int current_ = 0;
  int capacity_ = 0;  // 0: nothing can be added, so the debuff never breaks out
};

/// Takes HP again and again. An enemy that was poisoned before suffers half as long the next time.
class Poison {
 public:
  engine::Event<> OnStoreChange;
  engine::Event<> OnActiveChange;
  engine::Event<> OnTick;

  explicit Poison(HP& hp) : hp_(hp) { tick_.OnEnd.To<&Poison::AfterTick>(*this); }

  void Load();
  /// A resistance of 100 percent is the usual one, 200 halves the damage, and 0 means that nothing poisons the enemy.
  /// A speed above 100 percent hurries the ticks; one below does not slow them.
  void Gather(int storeValue, int totalDamage, int resistPercent, int speedPercent);
  void DamageFactor(int value) { damageFactor_ = value; }  ///< how many times the usual damage it does

  bool IsActive() const { return tick_.Enabled(); }
  float Length() const;  ///< in seconds; quick poison ends sooner
  float StoreShare() const { return store_.Share(); }

 private:
  void AfterTick();
  int CountTicks(int totalDamage, int resistPercent) const;

  HP& hp_;
  Store store_;
  engine::CountTimer tick_;
  int count_ = 0;  // ticks that have passed
  int times_ = 0;  // all ticks
  int damageFactor_ = 1;
  int timesPoisoned_ = 0;
};

/// An enemy that sleeps does nothing and is hurt more. A hit wakes it, but not in the first two seconds. After
/// any sleep, it takes twice as much to send it to sleep again.
class Sleep {
 public:
  engine::Event<> OnStoreChange;
  engine::Event<> OnActiveChange;
  engine::Event<> OnTick;  ///< a bubble rises from it

  Sleep() { tick_.OnEnd.To<&Sleep::AfterTick>(*this); }

  void Load(int capacity, int ticks);
  void Gather(int storeValue, int damagePercent);
  /// For one that has just come: it sleeps until the player wakes it. No bar shows that, and blows hurt it no more than
  /// usual.
  void SleepUntilMet();
  void Wake();  ///< but not from the deep sleep that hits have brought

  bool IsActive() const { return tick_.Enabled() || delay_.Enabled(); }
  int DamagePercent() const { return damagePercent_; }  ///< by which blows hurt it more
  float Length() const;                                 ///< in seconds
  float StoreShare() const { return store_.Share(); }

 private:
  void AfterTick();
  void Start(int times);
  void End();

  Store store_;
  engine::CountTimer tick_;
  engine::CountTimer deepSleep_;  // nothing wakes it yet
  engine::CountTimer delay_;      // it is waking up
  int usualTimes_ = 0;            // ticks of a sleep that has built up by hits
  int count_ = 0;                 // ticks that have passed
  int times_ = 0;                 // all ticks
  int damagePercent_ = 0;
};

/// What holds an enemy in its place: the jaws of a bear trap, or chains.
class Hold {
 public:
  engine::Event<> OnActiveChange;

  Hold() { timer_.OnEnd.To<&Hold::OnEnd>(*this); }

  void Load(int capacity, float seconds);
  void Gather(int storeValue);

  bool IsActive() const { return timer_.Enabled(); }
  float Length() const { return seconds_; }  ///< in seconds

 private:
  void OnEnd();

  Store store_;
  engine::CountTimer timer_;
  float seconds_ = 0;
};

/// What ails an enemy.
struct Debuff {
  explicit Debuff(HP& hp) : Poison(hp) {}

  enemy::Poison Poison;
  enemy::Sleep Sleep;
  Hold BearTrap;
  Hold ChainBind;  ///< no attack chains an enemy

  bool IsHeld() const { return BearTrap.IsActive() || ChainBind.IsActive(); }
};

}  // namespace game::enemy
