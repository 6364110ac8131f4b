#pragma once

#include "held_gift.h"

namespace game::player {

/// A gift that counts game time while it is switched on.
class TimedGift : public HeldGift {
 public:
  using HeldGift::HeldGift;

  float Timer() const { return static_cast<float>(timer_); }  ///< seconds so far
  float Length() const { return seconds_; }

 protected:
  void Begin();
  void End();   ///< stops with an empty timer
  void Fill();  ///< stops with a full one
  virtual void OnTimeOver() { End(); }
  void OnLevelRead() override { seconds_ = Seconds(); }  // 0 ends it: some gifts have no time without their weapon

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

/// The shadow that a dodge leaves behind. It helps only while its weapon is in the hand.
class ShadowBlink : public Spell {
 public:
  using Spell::Spell;

  bool IsActive() const override { return Level() > 0 && Enabled(); }
};

/// The first moment of a guard: a hit on it counts as parried. Beside that, the gift makes every guard stronger.
class JustGuard : public Spell {
 public:
  using Spell::Spell;

  void FollowGuard(bool isUp);

 private:
  void OnLevelRead() override;
};

/// What certain food does when it is eaten, whatever gifts the weapon has.
class Meal : public TimedGift {
 public:
  Meal(Gifts& gifts, Gift id);

  void FollowWeapon() override { ReportChange(); }  ///< it has no level, but its bar is shown anew
  void OnEat() { Begin(); }
  bool IsActive() const override { return Enabled(); }
};

/// A single charge. It is spent by an event, like the next parry, and then gathers anew.
class Charge : public TimedGift {
 public:
  Charge(Gifts& gifts, Gift id);

  void Consume();
  bool IsActive() const override { return Level() > 0 && timer_ >= seconds_; }
  /// Also while its bar fills, if another weapon has filled it before. Such a charge only helps a flick's parry.
  bool HasCharge() const { return Level() > 0 && hasCharge_; }

 private:
  void OnTimeOver() override;
  void OnLevelRead() override;

  bool hasCharge_ = false;
};

/// Lets the player survive a deadly hit with one hit point. Before that, also the first time, it has to gather, which
/// it does only while its weapon is in the hand.
class Endure : public TimedGift {
 public:
  using TimedGift::TimedGift;

  void Consume();
  bool IsActive() const override;
  void FollowHP();

 private:
  void OnTimeOver() override { Fill(); }
  void OnLevelRead() override;
};

/// A burst of speed after a dodge, in slow motion. It counts real time: its bar is shown anew every tenth of a second.
class DangerSpeed : public HeldGift {
 public:
  using HeldGift::HeldGift;

  void OnDodge();
  void Stop();
  bool IsActive() const override { return Enabled(); }
  int PassedTenths() const { return passedTenths_; }
  int Tenths() const { return tenths_; }

 private:
  void OnFrame(float seconds) override;
  void OnLevelRead() override;

  double timer_ = 0;  // within this tenth
  int passedTenths_ = 0;
  int tenths_ = 0;
};

}  // namespace game::player
