#include "travel.h"

#include "game/stage/logic/logic_root.h"
#include "landing.h"
#include "player_model.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

bool IsTravelling(const PlayerParts& player) { return player.Transport.IsTransporting() || player.Warp.IsWarping; }

bool CanTravel(const PlayerParts& player) {
  const auto& debuff = player.Debuff;
  return player.HP.Current() > 0 && !player.Grid.Freeze.IsFrozen() && !debuff.Sleep.IsActive() &&
         !debuff.BearTrap.IsActive() && !debuff.ChainBind.IsActive() && !IsTravelling(player);
}

bool IsHomeInReach(const PlayerParts& player) {
  switch (player.Stage.Primary.Information.Now) {
    case ENUM::Stage::INTRODUCTION:
    case ENUM::Stage::ASH_DRIFT_01:
    case ENUM::Stage::ASH_DRIFT_02:
    case ENUM::Stage::ASH_DRIFT_03:
    case ENUM::Stage::ASH_DRIFT_04:
    case ENUM::Stage::ASH_DRIFT_05:
    case ENUM::Stage::VOID_01:
    case ENUM::Stage::VOID_02: return false;
    default: return true;
  }
}

bool IsOverVoid(const PlayerParts& player) {
  const ENUM::Stage stage = player.Stage.Primary.Information.Now;
  return (stage == ENUM::Stage::BOTTOM_02 || stage == ENUM::Stage::ASH_DRIFT_02) &&
         player.TrackUsagiLink.RemovedThisWorld() && player.Stage.StageObject.Monument.Location.OnStand(player);
}

void LeapIntoVoid(PlayerParts& player) {
  if (player.Whole.CanSetOut(false)) player.Transport.Stage.Set(ENUM::Stage::VOID_01, 3, 2, 0, 0, 0);
}

void Depart(PlayerParts& player) {
  player.Whole.CancelAction();
  player.Dodge.ForgetCounterAbility();
  player.EnchantVariantStates.DangerSpeed.OnDamage();  // time goes on as it was, and so does he
  player.Grid.Cancel();
  DrawIn(player);
  ToCatchThings(player);
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
