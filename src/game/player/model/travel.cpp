#include "travel.h"

#include "landing.h"
#include "player_model.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

bool IsTravelling(const PlayerModel& player) { return player.Transport.IsTransporting() || player.Warp.IsWarping; }

bool CanTravel(const PlayerModel& player) {
  const auto& debuff = player.Debuff;
  return player.HP.HP_Current() > 0 && !player.Grid.Freeze.IsFreeze() && !debuff.Sleep.IsActive() &&
         !debuff.BearTrap.IsActive() && !debuff.ChainBind.IsActive() && !IsTravelling(player);
}

void ToDepart(PlayerModel& player) {
  player.SetAction_Suspend_ChargeCancel();
  player.Dodge.SetCounterAbilityRelease();
  player.Grid.ToCancel();
  ToDrawIn(player);
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
