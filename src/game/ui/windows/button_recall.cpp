#include "button_recall.h"

#include "game/names/action_key.h"
#include "game/names/enum_se.h"
#include "game/names/stage.h"
#include "game/phantom_object_root.h"
#include "game/player/input/input_convert_manager.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/model/player_parts.h"
#include "game/player/model/transport.h"
#include "game/player/model/travel.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/logic/primary.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/button_inventory.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

constexpr float kTimeLength = 2.24f;

ButtonRecall::ButtonRecall(UIRoot& ui, View& bag)
    : ui_(ui),
      bag_(bag),
      text_(bag.Get("RecallText")),
      face_(bag.Get("ButtonRecall")),
      button_(bag.Get<Button>("ButtonRecall")) {
  button_.OnClick.To<&ButtonRecall::OnTap>(*this);
  button_.OnHoldStart.To<&ButtonRecall::OnHold>(*this);
  button_.OnHoldRelease.To<&ButtonRecall::OnFingerUp>(*this);
  Hide();
}

void ButtonRecall::Display() {
  if (!player::IsHomeInReach(ui_.PhantomObject.Player)) return;
  const float seen = IsAway() ? 1 : 0.65f;  // he is there already; fainter, it would not answer
  text_.Alpha(seen);
  face_.Alpha(seen);
  text_.Visible(true);
  button_.Show(true, 1);
}

void ButtonRecall::Hide() {
  if (holding_) ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_RETURN_LOBBY_INCOMPLATE);
  holding_ = false;
  timer_.Stop();
  text_.Visible(false);
  button_.Hide();
}

bool ButtonRecall::IsAway() const { return ui_.Stage.Primary.Information.Now != Stage::LOBBY; }

/// He is told how to go home, and before he is there what it takes to come back.
void ButtonRecall::OnTap() {
  if (!IsAway()) return ui_.MessageBox.Explain(bag_.Told.Tells("RecallText"));
  ui_.Button_Inventory.ShowHold(face_);
  TellWayBack();
}

void ButtonRecall::TellWayBack() const {
  const TextID wayBack = bag_.Told.Tells("ButtonRecall");
  if (!ui_.MessageBox.Tells(wayBack)) ui_.MessageBox.Explain(wayBack);  // who lets go too soon reads on
}

void ButtonRecall::OnHold() {
  if (!IsAway()) return OnTap();
  holding_ = true;
  ui_.Button_Inventory.HideHold();
  timer_.Start(kTimeLength);
  sound::SE::Get().Play(EnumSE::SE033_TAP);
  ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_RETURN_LOBBY_HOLD);
  ui_.PhantomObject.View.ChargeBar.AwaitRelease(kTimeLength);
  TellWayBack();
}

void ButtonRecall::OnFingerUp() {
  if (!holding_) return;
  holding_ = false;
  const auto& player = ui_.PhantomObject.Player;
  const bool held = !timer_.Enabled();
  const bool goes = held && !player.Warp.IsWarping && player.Inventory.IsOpen();
  timer_.Stop();
  if (!held) OnTap();
  ui_.PhantomObject.InputConvert.InputToAction(goes ? ActionKey::KEY_RETURN_LOBBY_COMPLATE
                                                    : ActionKey::KEY_RETURN_LOBBY_INCOMPLATE);
}

}  // namespace game::ui
