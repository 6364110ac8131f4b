#include "recall_button.h"

#include "game/actor_root.h"
#include "game/player/input/input.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/travel.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

constexpr float kTime = 2.24f;

RecallButton::RecallButton(UIRoot& ui, View& bag)
    : ui_(ui),
      bag_(bag),
      text_(bag.Get("RecallText")),
      face_(bag.Get("ButtonRecall")),
      button_(bag.Get<Button>("ButtonRecall")) {
  button_.OnClick.To<&RecallButton::OnTap>(*this);
  button_.OnHoldStart.To<&RecallButton::OnHold>(*this);
  button_.OnHoldRelease.To<&RecallButton::OnFingerUp>(*this);
  Hide();
}

void RecallButton::Show() {
  if (!player::IsHomeInReach(ui_.Actors.Player)) return;
  const float seen = IsAway() ? 1 : 0.65f;  // he is there already; fainter, it would not answer
  text_.Alpha(seen);
  face_.Alpha(seen);
  text_.Visible(true);
  button_.Show(true, 1);
}

void RecallButton::Hide() {
  if (holding_) ui_.Actors.Input.Take(ActionKey::KEY_RETURN_LOBBY_INCOMPLATE);
  holding_ = false;
  timer_.Stop();
  text_.Visible(false);
  button_.Hide();
}

bool RecallButton::IsAway() const { return ui_.Stage.Settings.Loaded.Now != Stage::LOBBY; }

/// He is told how to go home, and before he is there what it takes to come back.
void RecallButton::OnTap() {
  if (!IsAway()) return ui_.MessageBox.Explain(bag_.Design.Tells("RecallText"));
  ui_.BagWindow.ShowHold(face_);
  TellWayBack();
}

void RecallButton::TellWayBack() const {
  const TextID wayBack = bag_.Design.Tells("ButtonRecall");
  if (!ui_.MessageBox.Tells(wayBack)) ui_.MessageBox.Explain(wayBack);  // who lets go too soon reads on
}

void RecallButton::OnHold() {
  if (!IsAway()) return OnTap();
  holding_ = true;
  ui_.BagWindow.HideHold();
  timer_.Start(kTime);
  sound::SE::Get().Play(EnumSE::SE033_TAP);
  ui_.Actors.Input.Take(ActionKey::KEY_RETURN_LOBBY_HOLD);
  ui_.Actors.View.ChargeBar.AwaitRelease(kTime);
  TellWayBack();
}

void RecallButton::OnFingerUp() {
  if (!holding_) return;
  holding_ = false;
  const auto& player = ui_.Actors.Player;
  const bool held = !timer_.Enabled();
  const bool goes = held && !player.Warp.IsWarping && player.Inventory.IsOpen();
  timer_.Stop();
  if (!held) OnTap();
  ui_.Actors.Input.Take(goes ? ActionKey::KEY_RETURN_LOBBY_COMPLATE : ActionKey::KEY_RETURN_LOBBY_INCOMPLATE);
}

}  // namespace game::ui
