#pragma once

#include "game/player/logic/player_parts.h"

namespace game::player {

/// The numbers of the main weapon, as its gifts change them at this moment.
class Parameter {
 public:
  Parameter(const Gifts& gift, const Grid& grid) : gift_(gift), grid_(grid) {}

  void Import(const DataAsset_Player& item) { item_ = &item; }

  game::ItemName ItemName() const;
  game::ItemCategory ItemCategory() const;
  int MaxHP() const;
  int GuardValue() const;
  float GuardRecoveryTime() const;
  float DodgeTime() const;  ///< 0 when a step back dodges nothing
  float ParryTime() const;
  float ParryDelayTime() const;
  float ParryRecoveryTime() const;
  float StepForwardTime(bool toggle) const;
  float StepBackwardTime(bool toggle) const;

  int AttackPercent(const DataAsset_PlayersAbility& ability) const;
  int ChargeSpeedPercent(const DataAsset_PlayersAbility& ability) const;
  int ActionSpeedPercent(const DataAsset_PlayersAbility& ability) const;
  float DelayTime(const DataAsset_PlayersAbility& ability) const;

 private:
  float StepTime(int frame) const;

  const Gifts& gift_;
  const Grid& grid_;
  const DataAsset_Player* item_ = nullptr;
};

}  // namespace game::player
