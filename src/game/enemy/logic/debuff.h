#pragma once

#include "game/enemy/enemy_list.h"

namespace game::enemy {

/// What has built up of a debuff. When it is full, the debuff breaks out.
class Store {
 public:
  void Load(int durable);
  bool Add(int value);  ///< false when it was full or takes no such value
  void Empty() { current_ = 0; }
  void GainResistance(float times, int most);  ///< empty again, it now takes more to fill it

  bool IsFull() const { return current_ >= durable_; }
  float Share() const { return durable_ > 0 ? static_cast<float>(current_) / static_cast<float>(durable_) : 0; }

 private:
  int current_ = 0;
  int durable_ = 0;
};

/// Takes HP again and again. An enemy that has come through it suffers half as long the next time.
class Poison {
 public:
  engine::Event<> OnStoreChange;
  engine::Event<> OnActiveChange;
  engine::Event<> OnTick;

  explicit Poison(HP& hp) : hp_(hp) { tick_.OnEnd.To<&Poison::AfterTick>(*this); }

  void Load();
  bool Gather(int storeValue, int totalDamage, int resistPercent, int speedPercent);
  void DamageFactor(int value);  ///< how many times the usual damage it does

  bool IsActive() const { return tick_.Enabled(); }
  int PoisonDamage() const;  ///< at each tick
  float Length() const;
  float StoreShare() const { return store_.Share(); }

 private:
  void AfterTick();
  int CountTicks(int totalDamage, int resistPercent) const;

  HP& hp_;
  Store store_;
  engine::CountTimer tick_;
  int count_ = 0;
  int times_ = 0;
  int damageFactor_ = 1;
  int gainResistCount_ = 0;
};

/// An enemy that sleeps does nothing and is hurt more. A hit wakes it, but not in the first moments.
class Sleep {
 public:
  engine::Event<> OnStoreChange;
  engine::Event<> OnActiveChange;
  engine::Event<> OnTick;  ///< it breathes

  Sleep() { tick_.OnEnd.To<&Sleep::AfterTick>(*this); }

  void LoadEnemy(int durable, int times);
  bool Gather(int storeValue, int damagePercent);
  void SleepUntilMet();  ///< it sleeps until the player wakes it
  void WakeByDamage();

  bool IsActive() const { return tick_.Enabled() || delay_.Enabled(); }
  int SleepDamagePercent() const { return damagePercent_; }
  float Length() const;
  float StoreShare() const { return store_.Share(); }

 private:
  void AfterTick();
  void Start(int times);
  void End();

  Store store_;
  engine::CountTimer tick_;
  engine::CountTimer buffer_;  // nothing wakes it yet
  engine::CountTimer delay_;   // it is waking up
  int sleepTimes_ = 0;
  int count_ = 0;
  int times_ = 0;
  int damagePercent_ = 0;
};

/// What holds an enemy in its place: the jaws of a bear trap, or chains.
class Hold {
 public:
  engine::Event<> OnActiveChange;

  Hold() { timer_.OnEnd.To<&Hold::OnEnd>(*this); }

  void Initialize(int durable, float seconds);
  bool Gather(int storeValue);
  void Length(float seconds) { seconds_ = seconds; }

  bool IsActive() const { return timer_.Enabled(); }
  float Length() const { return seconds_; }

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
  Hold ChainBind;

  bool IsHeld() const { return BearTrap.IsActive() || ChainBind.IsActive(); }
};

}  // namespace game::enemy
