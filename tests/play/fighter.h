#pragma once

#include <map>

#include "hands.h"
#include "lookout.h"

/// The player while he faces a foe.
///
/// A good one meets each blow with the best that his weapon has, strikes when there is time to finish, and walks up to
/// whoever keeps away. His timing is off by up to two frames, as anybody's is.
class Fighter {
 public:
  using Enemy = Lookout::Enemy;

  Fighter(Fingers& fingers, const game::world::WorldRoot& world, Skill skill);

  void Watch();  ///< in every step, whatever his thumbs do
  bool Plot();   ///< whether a keeper's trick has his thumbs in this step, before all else
  /// Whether the fight has his thumbs in this step. His way leads on (1) or back (-1).
  bool Fight(int way);

  const Enemy* Foe() const;  ///< whoever is alive before him on his field, the nearest first

 private:
  using Blow = Lookout::Blow;
  enum class Defence { NONE, PARRY, HOLD, LEAVE, DODGE };

  bool Flinch();
  void Suffer();

  bool Answer();
  bool LeaveFire();
  bool Defend(const Blow& blow);
  void KeepHolding();
  bool Attack(int way, float time);
  void Strike(const Enemy& foe, float time);

  Defence Against(const Blow& blow) const;
  float Lead(Defence defence, const Blow& blow) const;            ///< steps before the blow at which he begins
  float Binds(const game::DataAsset_PlayersAbility& blow) const;  ///< steps until he can defend himself again
  bool Parries() const;
  bool Holds() const;  ///< a guard, or a parry that lasts
  bool CanHold(const Blow& blow) const;
  bool CanStep(int way) const;
  bool IsHere(const Enemy& foe) const;  ///< alive, on his field
  bool Burns(int x) const;
  const Enemy* Opponent() const;
  float Calm() const;  ///< steps until a new blow can land
  int Column() const;
  void Step(int way);
  void Flick(bool left);

  Fingers& fingers_;
  Hands hands_;
  const Lookout::World& world_;
  const game::player::PlayerParts& player_;
  const Skill skill_;
  Nerves nerves_;
  Lookout lookout_;
  int hp_ = 0;
  std::map<game::Enemy, int> deathsBy_;
  int metAt_ = 0;     // the step at which the blow lands that he has answered
  int struckAt_ = 0;  // the last step in which he struck, or had no foe
  int coolAt_ = 0;    // the last step in which the ground did not burn him
  int flinchedAt_ = 0;
  bool holds_ = false;
  engine::Script plot_;
  const Enemy* closed_ = nullptr;  // a keeper who lies in wait
};
