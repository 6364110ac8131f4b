// The keys of the interface's buttons, and which of the pads' keys mean something else here.

#include "engine/log.h"
#include "game/player/model/player_model.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"
#include "input_convert_manager.h"

namespace GameSystem::World2D::PhantomObject::Player::Input {

using ENUM::ActionKey;
using SoundSystem::EnumSE;
using SoundSystem::SE;

bool InputConvertManager::ToPrimaryAction(ActionKey key, int itemBoxIndex) {
  switch (key) {
    using enum ActionKey;
    case KEY_EXCHANGE_CLICK: player_.SetExchange_StartTimer(); return true;

    case FLICK_UP:
    case FLICK_DOWN:
    case FLICK_LEFT:
    case FLICK_RIGHT: return ToFlickAction(key);
    case KEY_L_HOLD: return CloseInventory();
    case KEY_L_CLICK: return ToLeft();
    case KEY_R_CLICK: return ToRight(false);
    case KEY_R_AUTO_CLICK: return ToRight(true);

    case KEY_TRANSITION_CLICK: ToTransitionStage(); return true;
    case KEY_GAME_OVER_RETRY_CLICK: player_.Transport.Retry.Activate_ToThis(); return true;
    case KEY_GAME_OVER_RECALL_CLICK: player_.Transport.Retry.Activate_Lobby(); return true;
    case KEY_WARP_CLICK: ToWarpPoint(); return true;
    case KEY_RETURN_LOBBY_HOLD: OnMotion(Motion::RETURN_HOLD, -1); return true;
    case KEY_RETURN_LOBBY_INCOMPLATE: OnMotion(Motion::RETURN_STOP, -1); return true;
    case KEY_RETURN_LOBBY_COMPLATE:
      OnMotion(Motion::RETURN_STOP, -1);
      ToWarp(ENUM::Stage::LOBBY);
      return true;

    case KEY_INJECTION_HOLD:
      if (!player_.Inventory.States_IsOpen()) OnMotion(Motion::INJECTION_HOLD, -1);
      return true;
    case KEY_INJECTION_INCOMP:
      if (!player_.Inventory.States_IsOpen()) OnMotion(Motion::INJECTION_STOP, -1);
      return true;
    case KEY_INJECTION_COMPLATE: ToInjection(); return true;

    case KEY_INVENTORY_CLICK:
      if (!CloseInventory()) {
        player_.SetInventory_States_Open();
        if (player_.Inventory.States_IsOpen()) OnBagOpen();
      }
      return true;
    case KEY_INVENTORY_SORT:
      if (!player_.Inventory.States_IsOpen()) return true;
      SE::Get().ToPlay(EnumSE::SE115_TRAP_ONSTAND);
      player_.SetInventory_ItemBox_ToSort();
      UIRoot::Get().Button_Inventory.SetSync_Player_Inventory_UpdateContent();
      return true;

    default: return ToItemAction(key, itemBoxIndex);
  }
}

/// To the warp point that is chosen in the list, if he has been there.
void InputConvertManager::ToWarpPoint() {
  const ENUM::Stage arrival = UIRoot::Get().Button_WarpList.SelectWarpStageName();
  if (arrival == player_.Stage.Primary.Infomation.StageName_Now || !player_.Warp_IsAvailable(arrival) ||
      !player_.Stage.StageObject.WarpMemory.ToFind(arrival))
    return;
  OnMotion(Motion::WARP, -1);
  SE::Get().ToPlay(EnumSE::SE033_TAP);
  ToWarp(arrival);
}

void InputConvertManager::ToWarp(ENUM::Stage arrival) {
  if (player_.Warp_IsAvailable(arrival)) {
    player_.Warp.SetExcute(player_.Stage.Primary.Infomation.StageName_Now, arrival);
  }
}

/// The sword in the ash is out: the world begins.
void InputConvertManager::ToInjection() {
  if (!player_.Inventory.States_IsOpen()) OnMotion(Motion::INJECTION_END, -1);
  if (!player_.Stage.StageObject.InjectionGate.Location.OnStand(player_)) {
    engine::LogError("<!>NotFound NextStageID");
    return;
  }
  player_.Transport.Stage.Set(ENUM::Stage::ASH_DRIFT_01, -1, -1, 0, 0, 0);
  UIRoot::Get().Button_Injection.SetUnvisible();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Input
