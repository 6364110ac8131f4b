#include "world_key.h"

#include "game/phantom_object_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

WorldKey::WorldKey(UIRoot& ui, engine::Node& layer, std::string_view feature, float holdTime)
    : View(layer, feature), ui_(ui), key_(Get<Button>("Face")), holdTime_(holdTime) {
  auto& touch = Get<Button>("Face").Touch;
  touch.OnPress.To<&WorldKey::Event_Press>(*this);
  touch.OnRelease.To<&WorldKey::Event_Release>(*this);
  hold_.OnEnd.To<&WorldKey::Event_Held>(*this);
}

void WorldKey::Event_Press(const engine::Touch&) {
  if (holdTime_ <= 0) return;
  pressed_ = true;
  held_ = false;
  hold_.Start(holdTime_);
  ui_.PhantomObject.View.ChargeBar.Animation(holdTime_, true);
  OnPress();
}

void WorldKey::Event_Held() {
  held_ = true;
  OnHeld();
}

void WorldKey::OnHeld() {
  if (key_.IsVisualized()) ui_.PhantomObject.View.ChargeBar.AwaitRelease(0);
}

void WorldKey::LetGo() {
  if (!std::exchange(pressed_, false)) return;
  hold_.Stop();
  ui_.PhantomObject.View.ChargeBar.SetUnvisible();
  OnRelease(held_ && key_.IsVisualized());
}

}  // namespace GameSystem::UI
