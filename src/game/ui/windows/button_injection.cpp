#include "button_injection.h"

#include "game/phantom_object_root.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

using ENUM::ActionKey;

constexpr float kKeyTime = 0.23f;

Button_Injection::Button_Injection(UIRoot& ui) : Feature(ui) {
  auto& touch = view_.Get<Button>("Face").Touch;
  touch.OnPress.To<&Button_Injection::Event_Press>(*this);
  touch.OnRelease.To<&Button_Injection::Event_Release>(*this);
  timer_.OnEnd.To<&Button_Injection::Event_Complete>(*this);
}

/// Whatever happens there ends the hold: it takes a new press.
void Button_Injection::Sync() {
  SetUnvisible();
  if (Player().Inventory.States_IsOpen() || !Stage().StageObject.InjectionGate.Location.OnStand(Player())) return;
  key_.SetVisualize(false, false, 0);
}

void Button_Injection::SetUnvisible() {
  key_.SetUnvisible();
  timer_.Stop();
  StopHold();
}

void Button_Injection::Event_Press(const engine::Touch&) {
  holding_ = true;
  key_.OnPress(kKeyTime);
  timer_.Start(HoldTimeLength());
  ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_INJECTION_HOLD);
}

void Button_Injection::Event_Complete() {
  ui_.PhantomObject.View.ChargeBall.SetAnimation();
  SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
}

void Button_Injection::StopHold() {
  if (!holding_) return;
  holding_ = false;
  const bool complete = key_.IsVisualized() && !timer_.Enabled();
  timer_.Stop();
  key_.OnRelease(kKeyTime);
  ui_.PhantomObject.InputConvert.InputToAction(complete ? ActionKey::KEY_INJECTION_COMPLATE
                                                        : ActionKey::KEY_INJECTION_INCOMP);
}

}  // namespace GameSystem::UI
