#pragma once

#include "held_gift.h"

namespace game::player {

/// A gift that counts game time. It is switched on while it does.
class TimedGift : public HeldGift {
 public:
  using HeldGift::HeldGift;

  float Timer() const { return static_cast<float>(timer_); }
  float Length() const { return seconds_; }

 protected:
  void Begin();
  void End();   ///< with an empty timer
  void Fill();  ///< with a full one
  virtual void OnTimeOver() { End(); }
  void OnWeapon() override { seconds_ = Seconds(); }

  double timer_ = 0;
  float seconds_ = 0;

 private:
  void OnFrame(float seconds) override;
};

/// An event starts it, and it works until its time is over or another event ends it: the shadow of a dodge, a leaf.
class Spell : public TimedGift {
 public:
  using TimedGift::TimedGift;

  void Start();
  void Stop();
  bool IsActive() const override { return Enabled(); }
};

/// The shadow that a dodge leaves behind. It does not serve another weapon.
class ShadowBlink : public Spell {
 public:
  using Spell::Spell;

  bool IsActive() const override { return Level() > 0 && Enabled(); }
};

/// The first moment of a guard: what hits it counts as parried. The guard itself is stronger all the time.
class JustGuard : public Spell {
 public:
  using Spell::Spell;

  void OnActivateGuard(bool isActive);

 private:
  void OnWeapon() override;
};

/// What certain food does when it is eaten, whatever the weapon bears.
class Meal : public TimedGift {
 public:
  Meal(Gifts& states, Gift id);

  void FollowWeapon() override { Notice(); }
  void OnEat() { Begin(); }
  bool IsActive() const override { return Enabled(); }
};

/// A single charge: it is spent by an event and then gathers anew.
class Charge : public TimedGift {
 public:
  Charge(Gifts& states, Gift id);

  void Consume();
  bool IsActive() const override { return Level() > 0 && timer_ >= seconds_; }
  bool IsHeld() const { return Level() > 0 && held_; }  ///< also while a stronger one gathers

 private:
  void OnTimeOver() override;
  void OnWeapon() override;

  bool held_ = false;
};

/// Survives a deadly hit with a last hit point, then gathers anew.
class Endure : public TimedGift {
 public:
  using TimedGift::TimedGift;

  void ConsumeEndure();
  bool IsActive() const override;
  void OnHPChange();

 private:
  void OnTimeOver() override { Fill(); }
  void OnWeapon() override;
};

/// A burst of speed after a dodge, in slow motion: it counts real time, in tenths of a second.
class DangerSpeed : public HeldGift {
 public:
  using HeldGift::HeldGift;

  void OnDodge();
  void OnDamage();
  bool IsActive() const override { return Enabled(); }
  int PassedTenths() const { return count_; }
  int Tenths() const { return length_; }

 private:
  void OnFrame(float seconds) override;
  void OnWeapon() override;

  double timer_ = 0;
  int count_ = 0;
  int length_ = 0;
};

}  // namespace game::player
