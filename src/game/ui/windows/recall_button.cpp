#include "recall_button.h"

#include "game/actor_root.h"
#include "game/names/stage.h"
#include "game/player/input/input.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/travel.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

RecallButton::RecallButton(UIRoot& ui, View& window, const player::Inventory& bag)
    : ui_(ui),
      window_(window),
      bag_(bag),
      text_(window.Get("RecallText")),
      face_(window.Get("ButtonRecall")),
      button_(window.Get<Button>("ButtonRecall")) {
  button_.OnClick.To<&RecallButton::OnTap>(*this);
  button_.OnHoldStart.To<&RecallButton::OnHold>(*this);
  button_.OnHoldRelease.To<&RecallButton::OnRelease>(*this);
  button_.OnHoldEnd.To<&RecallButton::LetGo>(*this);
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
  LetGo();
  text_.Visible(false);
  button_.Hide();
}

bool RecallButton::IsAway() const { return ui_.Stage.Settings.Loaded.Now != Stage::LOBBY; }

/// Shows how to go home, and says what it takes to come back.
void RecallButton::OnTap() {
  if (!IsAway()) return ui_.MessageBox.Explain(window_.Design.Tells("RecallText"));
  ui_.BagWindow.ShowHold(face_);
  TellWayBack();
}

void RecallButton::TellWayBack() const {
  const TextID wayBack = window_.Design.Tells("ButtonRecall");
  if (!ui_.MessageBox.Tells(wayBack)) ui_.MessageBox.Explain(wayBack);
}

void RecallButton::OnHold() {
  if (!IsAway()) return OnTap();
  holding_ = true;
  ui_.BagWindow.HideHold();
  timer_.Start(player::Input::kReturnTime);
  sound::SE::Get().Play(EnumSE::SE033_TAP);
  ui_.Actors.Input.Take(ActionKey::KEY_RETURN_LOBBY_HOLD);
  ui_.Actors.View.ChargeBar.AwaitRelease(player::Input::kReturnTime);
  TellWayBack();
}

void RecallButton::OnRelease() {
  if (!holding_) return;
  if (timer_.Enabled()) return OnTap();
  if (!bag_.IsOpen()) return;  // it slides away with the bag
  holding_ = false;
  ui_.Actors.Input.Take(ActionKey::KEY_RETURN_LOBBY_COMPLATE);
}

void RecallButton::LetGo() {
  timer_.Stop();
  if (std::exchange(holding_, false)) ui_.Actors.Input.Take(ActionKey::KEY_RETURN_LOBBY_INCOMPLATE);
}

}  // namespace game::ui
