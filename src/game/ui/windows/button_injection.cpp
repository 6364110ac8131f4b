#include "button_injection.h"

#include "game/phantom_object_root.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/tap_hint.h"
#include "game/ui/widgets/world_key.h"
#include "game/world/camera_work.h"

namespace GameSystem::UI {

using ENUM::ActionKey;

constexpr float kKeyTime = 0.23f;

/// A finger shows that it has to be held; as long as it is, the ground answers every other second.
class InjectionKey : public WorldKey {
 public:
  InjectionKey(UIRoot& ui, engine::Node& layer)
      : WorldKey(ui, layer, "Button_Injection", ui.Button_Injection.HoldTimeLength()) {}

  void Display() {
    key_.SetVisualize(false, false, 0);
    ShowHold();
  }

  void Hide() {
    key_.SetUnvisible();
    LetGo();
    HideHold();
  }

 private:
  void OnPress() override {
    HideHold();
    key_.OnPress(kKeyTime);
    ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_INJECTION_HOLD);
    After<&InjectionKey::Answer>(kAnswer);
  }

  void OnHeld() override {
    Cancel<&InjectionKey::Answer>();
    ui_.PhantomObject.View.ChargeBall.SetAnimation();
    SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
  }

  void OnRelease(bool held) override {
    Cancel<&InjectionKey::Answer>();
    key_.OnRelease(kKeyTime);
    ui_.PhantomObject.InputConvert.InputToAction(held ? ActionKey::KEY_INJECTION_COMPLATE
                                                      : ActionKey::KEY_INJECTION_INCOMP);
    if (!held && key_.IsVisualized()) ShowHold();
  }

  /// Again and again, until he does it.
  void ShowHold() {
    holdHint_.Show();
    Cancel<&InjectionKey::ShowHold>();
    After<&InjectionKey::ShowHold>(kHint);
  }

  void HideHold() {
    Cancel<&InjectionKey::ShowHold>();
    holdHint_.Hide();
  }

  void Answer() {
    const auto& grid = ui_.PhantomObject.Player.Grid;
    ui_.PhantomObject.Effect.CircleLight.Animation(0.6f, grid.ViewX(), grid.ViewY(), 0, 0, {255, 190, 110}, true);
    World2D::CameraWork::CameraWork::Get().ShakeY(-1, 0.064f, 3);
    SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE060_GRIP_ASH_SWORD);
    After<&InjectionKey::Answer>(kAnswer);
  }

  static constexpr float kHint = 3.2f, kAnswer = 1.8f;

  HoldHint holdHint_{Get("Hand")};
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
