// What buttons do, and the pads as long as the player's weapon has nothing to do with it.

#include "engine/log.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/travel.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/pull_sword_button.h"
#include "game/ui/windows/warp_list.h"
#include "input.h"

namespace game::player {

using sound::SE;

bool Input::TryPrimary(ActionKey key, int itemBoxIndex) {
  switch (key) {
    using enum ActionKey;
    case KEY_EXCHANGE_CLICK: player_.StartExchange(); return true;

    case FLICK_UP:
    case FLICK_DOWN:
    case FLICK_LEFT:
    case FLICK_RIGHT: return TryFlickAction(key);
    case KEY_L_HOLD: return CloseBag();
    case KEY_L_CLICK: return GoLeft();
    case KEY_R_CLICK: return GoRight(false);
    case KEY_R_AUTO_CLICK: return GoRight(true);

    case KEY_TRANSITION_CLICK: LeaveStage(); return true;
    case KEY_GAME_OVER_RETRY_CLICK: player_.FlowRequests.Retry.ChooseHere(); return true;
    case KEY_GAME_OVER_RECALL_CLICK: player_.FlowRequests.Retry.ChooseLobby(); return true;
    case KEY_WARP_CLICK: UseWarpPoint(); return true;
    case KEY_RETURN_LOBBY_HOLD: OnMotion(Motion::HOME_START, -1); return true;
    case KEY_RETURN_LOBBY_INCOMPLATE: OnMotion(Motion::HOME_STOP, -1); return true;
    case KEY_RETURN_LOBBY_COMPLATE:
      OnMotion(Motion::HOME_STOP, -1);
      if (player_.CanWarp(Stage::LOBBY)) {
        player_.Warp.Start(Stage::LOBBY);
      } else if (!IsTravelling(player_)) {
        RefuseHome();
      }
      return true;

    case KEY_INJECTION_HOLD: OnMotion(Motion::PULL_START, -1); return true;
    case KEY_INJECTION_INCOMP: OnMotion(Motion::PULL_STOP, -1); return true;
    case KEY_INJECTION_COMPLATE: PullAshSword(); return true;

    case KEY_INVENTORY_CLICK:
      if (!CloseBag()) {
        player_.OpenBag();
        if (player_.Inventory.IsOpen()) OnBagOpen();
      }
      return true;
    case KEY_INVENTORY_SORT:
      if (!player_.Inventory.IsOpen()) return true;
      SE::Get().Play(EnumSE::SE115_TRAP_ONSTAND);
      player_.SortBag();
      ui::UIRoot::Get().BagWindow.FollowContent();
      return true;

    default: return TryItem(key, itemBoxIndex);
  }
}

/// To the warp point that he has chosen in the list, which lets him choose only others that he has woken.
void Input::UseWarpPoint() {
  const Stage arrival = ui::UIRoot::Get().WarpList.ChosenStage();
  if (!player_.CanWarp(arrival)) return;
  OnMotion(Motion::WARP, -1);
  SE::Get().Play(EnumSE::SE033_TAP);
  player_.Warp.Start(arrival);
}

/// The sword in the ash is out, and the way into the ash drift is open.
void Input::PullAshSword() {
  OnMotion(Motion::PULL_END, -1);
  if (!player_.Stage.Things.AshSwordGate.Location.IsAt(player_)) {
    engine::LogError("<!>NotFound NextStageID");
    return;
  }
  player_.FlowRequests.Stage.Set(Stage::ASH_DRIFT_01);
  ui::UIRoot::Get().PullSwordButton.Hide();
}

}  // namespace game::player
