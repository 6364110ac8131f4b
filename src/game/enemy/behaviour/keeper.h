#pragma once

#include "behaviour.h"
#include "utility.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What all keepers have in common: how the player meets them, how they lie open to blows for a while, how they fall.
class Keeper : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  void ShowToPlayer(float returnTime);             ///< the camera visits him
  void ShowBar(ENUM::Enchant gift) const;          ///< his HP, and what his fire will give
  void OpenChance(float timeLength, float delay);  ///< signs over him now, and a dance with its tune then
  void CloseChance();
  void Fall(float musicDelay, bool leavesSmoke);
  void DropFire(ENUM::Enemy monument, ENUM::Enchant gift);  ///< linked with another, unless his monument has fallen

  virtual void HideGauge() = 0;  ///< the one that is his alone
  virtual void DropGift() = 0;

 private:
  void VisitWithCamera();
  void ReturnCamera();
  void PlayChance();
  void PlayDeadMusic();
  void Vanish();
  void PlayUsagiSmoke();
  void EndFall();

  ExtraDrop drop_{Logic()};
  BossDeadSmoke smoke_;
  float cameraReturnTime_ = 0;
  float chanceTime_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
