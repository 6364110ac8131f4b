#include "travel.h"

#include "action.h"
#include "debuff.h"
#include "dodge.h"
#include "flow_requests.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "grid.h"
#include "hp.h"
#include "landing.h"
#include "player_logic.h"
#include "weapon_modes.h"

namespace game::player {

bool IsTravelling(const PlayerParts& player) { return player.FlowRequests.IsTransporting() || player.Warp.IsWarping; }

bool CanTravel(const PlayerParts& player) {
  const auto& debuff = player.Debuff;
  return player.HP.Current() > 0 && !player.Grid.Freeze.IsFrozen() && !debuff.Sleep.IsActive() &&
         !debuff.BearTrap.IsActive() && !debuff.ChainBind.IsActive() && !IsTravelling(player);
}

bool IsHomeInReach(const PlayerParts& player) {
  switch (player.Stage.Settings.Loaded.Now) {
    case Stage::INTRODUCTION:
    case Stage::ASH_DRIFT_01:
    case Stage::ASH_DRIFT_02:
    case Stage::ASH_DRIFT_03:
    case Stage::ASH_DRIFT_04:
    case Stage::ASH_DRIFT_05:
    case Stage::VOID_01:
    case Stage::VOID_02: return false;
    default: return true;
  }
}

bool IsVoidGate(const PlayerParts& player) {
  return player.Stage.Settings.Loaded.Now == Stage::ASH_DRIFT_02 && player.RabbitLinkTrack.IsBurnt();
}

bool IsOverVoid(const PlayerParts& player) {
  const Stage stage = player.Stage.Settings.Loaded.Now;
  return (stage == Stage::BOTTOM_02 || stage == Stage::ASH_DRIFT_02) && player.RabbitLinkTrack.IsBurnt() &&
         player.Stage.Things.Monument.Location.IsAt(player);
}

void LeapIntoVoid(PlayerParts& player) {
  if (player.Whole.CanSetOut() && !player.Grid.IsMoving()) player.FlowRequests.Stage.Set(Stage::VOID_01);
}

void BreakOff(PlayerParts& player) {
  player.Action.Cancel();
  player.BladeWalk.End();
  player.Dodge.EndStep();  // or a flick could still choose his answer
  player.Dodge.ForgetCounterAbility();
  player.Gifts.DangerSpeed.Stop();  // or its slow motion would go on
  player.Grid.Cancel();
  DrawIn(player);
  CatchFlyingThings(player);
}

}  // namespace game::player
