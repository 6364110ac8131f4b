// The keys of the interface's buttons, and which of the pads' keys mean something else here.

#include "engine/log.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/warp_memory.h"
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
    case KEY_L_HOLD: return CloseInventory();
    case KEY_L_CLICK: return GoLeft();
    case KEY_R_CLICK: return GoRight(false);
    case KEY_R_AUTO_CLICK: return GoRight(true);

    case KEY_TRANSITION_CLICK: LeaveStage(); return true;
    case KEY_GAME_OVER_RETRY_CLICK: player_.FlowRequests.Retry.ChooseHere(); return true;
    case KEY_GAME_OVER_RECALL_CLICK: player_.FlowRequests.Retry.ChooseLobby(); return true;
    case KEY_WARP_CLICK: UseWarpPoint(); return true;
    case KEY_RETURN_LOBBY_HOLD: OnMotion(Motion::RETURN_HOLD, -1); return true;
    case KEY_RETURN_LOBBY_INCOMPLATE: OnMotion(Motion::RETURN_STOP, -1); return true;
    case KEY_RETURN_LOBBY_COMPLATE:
      OnMotion(Motion::RETURN_STOP, -1);
      WarpTo(Stage::LOBBY);
      return true;

    case KEY_INJECTION_HOLD:
      if (!player_.Inventory.IsOpen()) OnMotion(Motion::INJECTION_HOLD, -1);
      return true;
    case KEY_INJECTION_INCOMP:
      if (!player_.Inventory.IsOpen()) OnMotion(Motion::INJECTION_STOP, -1);
      return true;
    case KEY_INJECTION_COMPLATE: PullAshSword(); return true;

    case KEY_INVENTORY_CLICK:
      if (!CloseInventory()) {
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

/// To the warp point that is chosen in the list, if he has been there.
void Input::UseWarpPoint() {
  const Stage arrival = ui::UIRoot::Get().WarpList.ChosenStage();
  if (arrival == player_.Stage.Settings.Loaded.Now || !player_.CanWarp(arrival) ||
      !player_.Stage.Things.WarpMemory.Has(arrival))
    return;
  OnMotion(Motion::WARP, -1);
  SE::Get().Play(EnumSE::SE033_TAP);
  WarpTo(arrival);
}

void Input::WarpTo(Stage arrival) {
  if (player_.CanWarp(arrival)) {
    player_.Warp.Start(player_.Stage.Settings.Loaded.Now, arrival);
  }
}

/// The sword in the ash is out: the world begins.
void Input::PullAshSword() {
  if (!player_.Inventory.IsOpen()) OnMotion(Motion::INJECTION_END, -1);
  if (!player_.Stage.Things.AshSwordGate.Location.IsAt(player_)) {
    engine::LogError("<!>NotFound NextStageID");
    return;
  }
  player_.FlowRequests.Stage.Set(Stage::ASH_DRIFT_01, -1, -1, 0, 0, 0);
  ui::UIRoot::Get().PullSwordButton.Hide();
}

}  // namespace game::player
