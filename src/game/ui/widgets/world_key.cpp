#include "world_key.h"

#include "game/actor_root.h"
#include "game/player/view/player_view.h"
#include "game/ui/ui_root.h"

namespace game::ui {

WorldKey::WorldKey(UIRoot& ui, engine::Node& layer, std::string_view feature, float holdTime)
    : View(layer, feature), ui_(ui), key_(Get<Button>("Face")), holdTime_(holdTime) {
  auto& touch = Get<Button>("Face").Touch;
  touch.OnPress.To<&WorldKey::OnFingerDown>(*this);
  touch.OnRelease.To<&WorldKey::OnFingerUp>(*this);
  hold_.OnEnd.To<&WorldKey::OnLongPress>(*this);
}

void WorldKey::OnFingerDown(const engine::Touch&) {
  if (holdTime_ <= 0) return;
  pressed_ = true;
  held_ = false;
  hold_.Start(holdTime_);
  ui_.Actors.View.ChargeBar.Play(holdTime_, true);
  OnPress();
}

void WorldKey::OnLongPress() {
  held_ = true;
  OnHeld();
}

void WorldKey::OnHeld() {
  if (key_.IsShown()) ui_.Actors.View.ChargeBar.AwaitRelease(0);
}

void WorldKey::LetGo() {
  if (!std::exchange(pressed_, false)) return;
  hold_.Stop();
  ui_.Actors.View.ChargeBar.Hide();
  OnRelease(held_ && key_.IsShown());
}

}  // namespace game::ui
