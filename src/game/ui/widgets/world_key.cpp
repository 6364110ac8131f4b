#include "world_key.h"

#include "game/actor_root.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/player/view/player_view.h"
#include "game/ui/ui_root.h"

namespace game::ui {

WorldKey::WorldKey(UIRoot& ui, engine::Node& layer, std::string_view feature, float holdTime)
    : View(layer, feature), ui_(ui), key_(Get<Button>("Face")), holdTime_(holdTime) {
  auto& touch = Get<Button>("Face").Touch;
  touch.OnPress.To<&WorldKey::OnFingerDown>(*this);
  touch.OnRelease.To<&WorldKey::OnFingerUp>(*this);
  touch.OnEnd.To<&WorldKey::OnFingerEnd>(*this);
  hold_.OnEnd.To<&WorldKey::OnHeld>(*this);
}

void WorldKey::OnFingerDown(const engine::Touch&) {
  if (holdTime_ <= 0) return;
  pressed_ = true;
  hold_.Start(holdTime_);
  ui_.Actors.View.ChargeBar.Play(holdTime_, true);
  OnPress();
}

void WorldKey::OnHeld() { ui_.Actors.View.ChargeBar.AwaitRelease(0); }

void WorldKey::Hide() {
  LetGo();
  key_.Hide();
}

/// A hero who dies gets up elsewhere: his next step shows the keys of that place.
void WorldKey::OnFrame(float seconds) {
  View::OnFrame(seconds);
  if (ui_.Actors.Player.HP.Current() <= 0) Hide();
}

void WorldKey::LetGo(bool held) {
  if (!std::exchange(pressed_, false)) return;
  hold_.Stop();
  ui_.Actors.View.ChargeBar.Hide();
  OnRelease(held);
}

}  // namespace game::ui
