#pragma once

#include "timed_gifts.h"

namespace game::player {

/// Works only with certain weapons.
class WeaponGift : public HeldGift {
 public:
  using Test = bool (*)(const ItemData&);
  WeaponGift(Gifts& gifts, Gift id, Test fits) : HeldGift(gifts, id), fits_(fits) {}

  bool IsActive() const override;

 private:
  const Test fits_;
};

/// Works while the player is in a certain state.
class Switch : public HeldGift {
 public:
  using Test = bool (*)(const HP&);
  Switch(Gifts& gifts, Gift id, Test holds = nullptr) : HeldGift(gifts, id), holds_(holds) {}

  void Update();          ///< for a gift with a test, when his HP have changed
  void Set(bool active);  ///< for one without
  bool IsActive() const override { return active_; }

 private:
  void OnLevelRead() override { active_ = false; }  // what depends on HP waits for `FollowHP`

  const Test holds_;
  bool active_ = false;
};

/// A log in the bag takes the next hit in the player's place.
class Decoy : public HeldGift {
 public:
  using HeldGift::HeldGift;

  bool IsActive() const override { return Level() > 0 && FindLog() >= 0; }
  int FindLog() const;                            ///< its place in the bag, or -1; he keeps one that is at the ready
  int RecyclePercent() const { return Value(); }  ///< how likely the log can be picked up again
};

/// Makes blows the harder, the sootier the weapon is.
class SootyAttack : public HeldGift {
 public:
  using HeldGift::HeldGift;

  void OnSootChange();  ///< not by hunger: that soot counts only when other soot comes
  int Percent() const override { return Level() > 0 ? percent_ : 0; }

 private:
  int BySoot() const;
  void OnLevelRead() override { percent_ = BySoot(); }

  int percent_ = 0;
};

/// Costs the player a hit point at a time and makes his weapon sootier, faster and faster, until it is full of soot.
/// A clean weapon is not hungry.
class Hunger : public TimedGift {
 public:
  using TimedGift::TimedGift;

  void Update();
  float SootShare() const;

 private:
  bool IsHungry() const;
  void OnTimeOver() override;
  void OnLevelRead() override;
};

}  // namespace game::player
