#pragma once

#include "behaviour.h"
#include "encounter.h"
#include "utility.h"

namespace game::enemy {

/// The smoke over a keeper who falls: four puffs, one after the other, in slow motion.
struct KeeperSmoke {
  float Between = 0.2f;
  float SlowTime = 2.24f;  ///< in real time
};
/// For the keepers of the ash drift and of the tower's bottom: time is slow for a shorter while.
constexpr KeeperSmoke kShortSmoke{.Between = 0.21f, .SlowTime = 2.12f};

/// A keeper is the boss of an area. This is what all of them have in common: how they lie open to blows for a while,
/// how they fall, and what they leave. Times are seconds.
class Keeper : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  virtual void ShowGauge() {}  ///< a gauge that only this keeper has
  virtual void Restore() {}    ///< the fight is over: undoes what it has changed on the screen and in the field
  virtual void PlayTheme() {}

  // A chance: for a while he is easy to hit. Signs over him tell it at once, a tune and a dancing figure after `delay`.
  void OpenChance(float seconds, float delay);
  virtual void PlayChanceTune(float seconds);
  void CloseChance();

  static constexpr float kSlipTime = 9.6f;
  void Slip();  ///< he falls over, and cannot get up for that time
  bool IsSlipping() const { return isSlipping_; }
  virtual void OnSlipEnd() {}

  /// `leavesRabbitSmoke`: a cloud with long ears rises where he was. Only two leave it: the drift's and the forest's.
  void Fall(float musicDelay, bool leavesRabbitSmoke, KeeperSmoke smoke = {});
  /// Ends all that he had begun, and remembers the weapon that has slain him.
  void BeginFall(engine::Point smokeShift = {}, KeeperSmoke smoke = {});
  void Vanish();
  void EndFall();

  static constexpr float kGift = 1.2f, kSecondGift = 1.45f;  ///< after his reward: then the smoke is gone
  void Give(Loot loot, float after);                         ///< it falls only then, but is not lost before
  /// Gives his fire, an item that carries his gift; with the gift of a link, too, as long as his monument stands.
  void GiveFire(Enemy monument, Gift gift);
  /// Gives it only to a player whose weapon bears so much soot. Of that the weapon keeps no more than a trace.
  void GiveFire(int leastSoot, int fireSoot, const GiftList& gifts, float after);

  float HPShare() const;
  int MinX() const;  ///< the first column of his field
  int MaxX() const;  ///< the last one

  // For the scripts of his routines.
  void Power(int percent);
  NextTurn Play(std::string_view state, float freezeTime);
  bool Walk(bool forward);                    ///< one step; false when he cannot
  Script GoToRightEdge(int columnsLeft = 0);  ///< away from the player, up to so many columns before the end
  Script TakeStand(int columnsLeft);          ///< the same, then one think of rest

  Encounter Fight{*this};

 private:
  friend class Encounter;

  void PlayChance();
  void ShakeSlipping();
  void EndSlip();
  void PlayPuff();
  void PlayDeadMusic();
  void PlayGift();
  void PlayRabbitSmoke();

  ItemName weapon_{};  // that has slain him
  float chanceTime_ = 0;
  bool isSlipping_ = false;
};

}  // namespace game::enemy
