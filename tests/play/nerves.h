#pragma once

#include <map>
#include <random>

#include "game/forward.h"
#include "skill.h"

/// How late eyes are, and how far thumbs are off: a good player's by a fifth of a second, and by a frame or two.
///
/// A person sees a blow a quarter of a second late, strikes in one of eight cases where he should defend himself, and
/// knows neither the moment nor what follows of a blow that has not hit him twice.
class Nerves {
 public:
  explicit Nerves(Skill skill);

  int Delay(const game::DataAsset_EnemysAbility& blow, bool follows);  ///< steps until he sees that it begins
  float Error(const game::DataAsset_EnemysAbility& blow) const;        ///< frames by which he answers early
  bool Errs() const { return errs_; }                                  ///< he will not answer the next one
  void Settle();                                                       ///< that one is over
  void Hurt(const game::DataAsset_EnemysAbility& blow) { ++hurt_[&blow]; }
  bool Knows(const game::DataAsset_EnemysAbility& blow) const;

 private:
  int Draw(int count) { return static_cast<int>(chance_() % static_cast<unsigned>(count)); }

  const bool isPerson_;
  std::minstd_rand chance_;  // seeded once, so that they draw nothing from the chance of the fight
  std::map<const game::DataAsset_EnemysAbility*, int> hurt_;
  int error_ = 0;
  bool errs_ = false;
};
