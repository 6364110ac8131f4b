#pragma once

#include "game/forward.h"

namespace game::player {

/// The numbers of the weapon in the hand, as its gifts change them at this moment. Times are in seconds.
class Parameter {
 public:
  Parameter(const Gifts& gifts, const Grid& grid) : gifts_(gifts), grid_(grid) {}

  void Import(const DataAsset_Player& item) { item_ = &item; }

  const DataAsset_Player& Weapon() const { return *item_; }  ///< its record
  game::ItemName ItemName() const;
  bool Has(PlayersAbility ability) const;
  int MaxHP() const;
  int GuardValue() const;
  float GuardRecoveryTime() const;
  float DodgeTime() const;  ///< 0 when a step back dodges nothing
  float ParryTime() const;
  float ParryDelayTime() const;
  float ParryRecoveryTime() const;
  float StepForwardTime(bool isDrawn) const;  ///< 0 would permit no such step; no weapon has that
  float StepBackwardTime(bool isDrawn) const;

  int AttackPercent(const DataAsset_PlayersAbility& ability) const;
  int ChargeSpeedPercent(const DataAsset_PlayersAbility& ability) const;
  int ActionSpeedPercent(const DataAsset_PlayersAbility& ability) const;
  float DelayTime(const DataAsset_PlayersAbility& ability) const;

 private:
  float StepTime(int frame) const;

  const Gifts& gifts_;
  const Grid& grid_;
  const DataAsset_Player* item_ = nullptr;
};

}  // namespace game::player
