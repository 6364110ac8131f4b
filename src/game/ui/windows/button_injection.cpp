#include "button_injection.h"

#include "game/phantom_object_root.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/world_key.h"

namespace GameSystem::UI {

using ENUM::ActionKey;

constexpr float kKeyTime = 0.23f;

class InjectionKey : public WorldKey {
 public:
  InjectionKey(UIRoot& ui, engine::Node& layer)
      : WorldKey(ui, layer, "Button_Injection", ui.Button_Injection.HoldTimeLength()) {}

  void Display() { key_.SetVisualize(false, false, 0); }

  void Hide() {
    key_.SetUnvisible();
    LetGo();
  }

 private:
  void OnPress() override {
    key_.OnPress(kKeyTime);
    ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_INJECTION_HOLD);
  }

  void OnHeld() override {
    ui_.PhantomObject.View.ChargeBall.SetAnimation();
    SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
  }

  void OnRelease(bool held) override {
    key_.OnRelease(kKeyTime);
    ui_.PhantomObject.InputConvert.InputToAction(held ? ActionKey::KEY_INJECTION_COMPLATE
                                                      : ActionKey::KEY_INJECTION_INCOMP);
  }
};

/// Whatever happens there ends the hold: it takes a new press.
void Button_Injection::Sync() {
  SetUnvisible();
  if (Player().Inventory.States_IsOpen() || !Stage().StageObject.InjectionGate.Location.OnStand(Player())) return;
  Made().Display();
}

void Button_Injection::SetUnvisible() {
  if (window_) window_->Hide();
}

}  // namespace GameSystem::UI
