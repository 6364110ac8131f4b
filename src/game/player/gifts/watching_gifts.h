#pragma once

#include "timed_gifts.h"

namespace game::player {

/// Works only in the hand of certain weapons.
class WeaponGift : public HeldGift {
 public:
  using Test = bool (*)(const ItemData&);
  WeaponGift(Gifts& states, Gift id, Test fits) : HeldGift(states, id), fits_(fits) {}

  bool IsActive() const override;

 private:
  const Test fits_;
};

/// Works while the player is in a certain state.
class Switch : public HeldGift {
 public:
  using Test = bool (*)(const PlayerParts&);
  Switch(Gifts& states, Gift id, Test holds = nullptr) : HeldGift(states, id), holds_(holds) {}

  void Update() { Set(Holds()); }  ///< to be told when the state may have changed
  void Set(bool active);
  bool IsActive() const override { return active_; }

 protected:
  virtual bool Holds() const { return holds_ && holds_(Player()); }

 private:
  void OnWeapon() override { active_ = Level() > 0 && Holds(); }

  const Test holds_;
  bool active_ = false;
};

/// A log in the bag takes the next hit in the player's place.
class Decoy : public Switch {
 public:
  using Switch::Switch;

  int FindLog() const;  ///< -1 when there is none
  int RecyclePercent() const { return Value(); }

 private:
  bool Holds() const override { return FindLog() >= 0; }
};

/// Strikes harder the sootier the weapon is.
class SootyAttack : public HeldGift {
 public:
  using HeldGift::HeldGift;

  void OnSootChange();
  int Percent() const override { return Level() > 0 ? percent_ : 0; }

 private:
  int BySoot() const;
  void OnWeapon() override { percent_ = BySoot(); }

  int percent_ = 0;
};

/// Hunger: soot grows and the player weakens, faster and faster, until the weapon is full of soot.
class Hunger : public TimedGift {
 public:
  Hunger(Gifts& states, PlayerParts& player);

  void Update();
  float SootShare() const;

 private:
  bool IsHungry() const;
  void OnTimeOver() override;
  void OnWeapon() override;

  PlayerParts& player_;
};

}  // namespace game::player
