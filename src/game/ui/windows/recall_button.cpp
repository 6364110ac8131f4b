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

constexpr float kHoldTime = 2.24f;  // seconds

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
  constexpr float kAtHome = 0.65f;  // faint, but it still looks like something to tap
  const float alpha = IsAway() ? 1 : kAtHome;
  text_.Alpha(alpha);
  face_.Alpha(alpha);
  text_.Visible(true);
  button_.Show();
}

void RecallButton::Hide() {
  if (holding_) ui_.Actors.Input.Take(ActionKey::KEY_RETURN_LOBBY_INCOMPLATE);
  holding_ = false;
  timer_.Stop();
  text_.Visible(false);
  button_.Hide();
}

bool RecallButton::IsAway() const { return ui_.Stage.Settings.Loaded.Now != Stage::LOBBY; }

/// Shows how to go home, and says what it takes to come back.
void RecallButton::OnTap() {
  if (!IsAway()) return ui_.MessageBox.Explain(bag_.Design.Tells("RecallText"));
  ui_.BagWindow.ShowHold(face_);
  TellWayBack();
}

void RecallButton::TellWayBack() const {
  const TextID wayBack = bag_.Design.Tells("ButtonRecall");
  if (!ui_.MessageBox.Tells(wayBack)) ui_.MessageBox.Explain(wayBack);
}

void RecallButton::OnHold() {
  if (!IsAway()) return OnTap();
  holding_ = true;
  ui_.BagWindow.HideHold();
  timer_.Start(kHoldTime);
  sound::SE::Get().Play(EnumSE::SE033_TAP);
  ui_.Actors.Input.Take(ActionKey::KEY_RETURN_LOBBY_HOLD);
  ui_.Actors.View.ChargeBar.AwaitRelease(kHoldTime);
  TellWayBack();
}

void RecallButton::OnFingerUp(bool isMeant) {
  if (!holding_) return;
  holding_ = false;
  const auto& player = ui_.Actors.Player;
  const bool held = isMeant && !timer_.Enabled();
  const bool goes = held && !player.Warp.IsWarping && player.Inventory.IsOpen();
  timer_.Stop();
  if (!held) OnTap();
  ui_.Actors.Input.Take(goes ? ActionKey::KEY_RETURN_LOBBY_COMPLATE : ActionKey::KEY_RETURN_LOBBY_INCOMPLATE);
}

}  // namespace game::ui
