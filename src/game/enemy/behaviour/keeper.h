#pragma once

#include "behaviour.h"
#include "encounter.h"
#include "utility.h"

namespace game::enemy {

/// What all keepers have in common: how they lie open to blows for a while, how they fall, what they leave.
class Keeper : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  virtual void ShowGauge() {}  ///< the one that is his alone
  virtual void Restore() {}    ///< gives back what only his fight shows and holds
  virtual void PlayTheme() {}

  void OpenChance(float seconds, float delay);  ///< signs over him now, and a dance with its tune then
  virtual void PlayChanceTune(float seconds);
  void CloseChance();

  static constexpr float kSlipTime = 9.6f;
  static constexpr float kGift = 1.2f, kSecondGift = 1.45f;  ///< after his reward
  void Slip();                                               ///< he lies there, and cannot get up for so long
  bool IsSlipping() const { return isSlipping_; }
  virtual void OnSlipEnd() {}

  void Fall(float musicDelay, bool leavesSmoke, KeeperSmoke::Pace pace = kSmoke);
  void PlayDeadSmoke(engine::Point shift = {}, KeeperSmoke::Pace pace = kSmoke);
  void Vanish();
  void EndFall();
  void Give(Loot loot, float after);         ///< his from now on, and seen when the smoke is gone
  void GiveFire(Enemy monument, Gift gift);  ///< linked with another, unless his monument has fallen
  /// For a weapon that bears so much soot. It is clean then.
  void GiveFire(int sootBorder, int soot, const ItemData::GiftList& gifts, float after);

  bool IsAlive() const;
  float HPShare() const;
  int MinX() const;  ///< the first column of his field
  int MaxX() const;

  // What their scripts are made of.
  void Power(int percent);
  void Tire(int weariness) { Weariness(Weariness() + weariness); }
  NextTurn Play(std::string_view state, float freezeTime);
  bool Walk(bool forward);                    ///< false when he cannot
  Script GoToColumn(int column);              ///< or as near as he can get
  Script GoToRightEdge(int columnsLeft = 0);  ///< away from the player, to the end of his field
  Script TakeStand(int columnsLeft);          ///< the same, and a think to arrive
  Script Finish(Routine& routine);  ///< goes on with it where it was left, and does no more in the think that ends it

  Encounter Fight{*this};

 private:
  friend class Encounter;

  static constexpr KeeperSmoke::Pace kSmoke{.Between = 0.2f, .SlowTime = 2.24f};

  void PlayChance();
  void ShakeSlipping();
  void EndSlip();
  void PlayDeadMusic();
  void PlayGift();
  void PlayRabbitSmoke();

  KeeperSmoke smoke_;
  std::size_t weapon_ = 0;  // the place in the bag of the one that has slain him
  float chanceTime_ = 0;
  bool isSlipping_ = false;
};

}  // namespace game::enemy
