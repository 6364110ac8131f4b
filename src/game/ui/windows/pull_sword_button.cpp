#include "pull_sword_button.h"

#include "game/actor_root.h"
#include "game/effect/effects.h"
#include "game/player/input/input.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/grid.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/tap_hint.h"
#include "game/ui/widgets/world_key.h"
#include "game/world/camera_work.h"

namespace game::ui {

constexpr float kKeyTime = 0.23f;   // seconds in which the key goes down or up
constexpr float kHoldTime = 10.8f;  // seconds

/// A finger shows that the key has to be held. While it is, a bar on the key fills, and the ground shakes again and
/// again.
class PullSwordKey : public WorldKey {
 public:
  PullSwordKey(UIRoot& ui, engine::Node& layer, const player::Grid& grid)
      : WorldKey(ui, layer, "Button_Injection", kHoldTime), grid_(grid) {
    bar_.Value(0);
  }

  void Show() {
    key_.Show(false);
    signs_.Visible(true);
    holdHint_.Stay();
  }

  void Hide() override {
    WorldKey::Hide();
    signs_.Visible(false);
    holdHint_.Hide();
  }

 private:
  void OnPress() override {
    holdHint_.Hide();
    State("held", true);  // from now on: the player knows what to do
    signs_.Y(-Design.Number("Sinks"));
    fill_.Start({.From = 0, .To = 1, .Length = kHoldTime});
    key_.Press(kKeyTime);
    ui_.Actors.Input.Take(ActionKey::KEY_INJECTION_HOLD);
    ui_.Actors.View.ChargeBar.Hide();  // the key has a bar of its own
    After<&PullSwordKey::Shake>(kShake);
  }

  void OnHeld() override {
    Cancel<&PullSwordKey::Shake>();
    State("full", true);
    ui_.Actors.View.ChargeBall.Play();
    sound::SE::Get().Play(EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
  }

  void OnRelease(bool held) override {
    Cancel<&PullSwordKey::Shake>();
    State("full", false);
    signs_.Y(0);
    fill_.Start({.From = bar_.Value(), .To = 0, .Length = kKeyTime});
    key_.Release(kKeyTime);
    ui_.Actors.Input.Take(held ? ActionKey::KEY_INJECTION_COMPLATE : ActionKey::KEY_INJECTION_INCOMP);
    if (!held) holdHint_.Stay();
  }

  void Shake() {
    ui_.Actors.Effect.Smoke.LandingSmoke.GoBothWays(0.6f, grid_.ViewX() + kSword, grid_.ViewY());
    world::CameraWork::Get().ShakeY(-1, 0.064f, 3);
    sound::SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
    After<&PullSwordKey::Shake>(kShake);
  }

  static constexpr float kShake = 1.8f;  // seconds from one to the next
  static constexpr float kSword = 13;    // from the hero to the sword

  const player::Grid& grid_;
  HoldHint holdHint_{Get("Hand")};
  Node& signs_ = Get("Signs");
  Gauge& bar_ = Get<Gauge>("Bar");
  engine::Tween fill_{bar_, &Gauge::Value};
};

/// A step or the bag ends the hold: the player has to press the key again.
void PullSwordButton::Follow() {
  Hide();
  if (bag_.IsOpen() || !Stage().Things.AshSwordGate.Location.IsAt(Player())) return;
  Made(grid_).Show();
}

void PullSwordButton::Hide() {
  if (window_) window_->Hide();
}

}  // namespace game::ui
