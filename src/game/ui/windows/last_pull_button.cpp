#include "last_pull_button.h"

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/effect/effects.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "game/player/view/player_view.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/world_key.h"
#include "game/ui/windows/cooking_button.h"
#include "game/ui/windows/end_roll.h"
#include "game/world/camera_work.h"

namespace game::ui {

constexpr float kHoldTime = 16.031f;              // seconds: the length of the music
constexpr float kPush = 0.16f, kRelease = 0.24f;  // seconds in which the key goes down, and up as the song fades
constexpr float kPrelude = 2;                     // seconds in which the music before it comes back

class LastPullKey : public WorldKey {
 public:
  LastPullKey(UIRoot& ui, engine::Node& layer) : WorldKey(ui, layer, "Button_LastPullSword", kHoldTime) {}

  void Show() {
    key_.Show(false);
    ui_.CookingButton.Hide();  // the pan may stand on the same cell
    ui_.EndRoll.Prepare();
  }

 private:
  void OnPress() override {
    const auto& grid = ui_.Actors.Player.Grid;
    auto& view = ui_.Actors.View;
    auto& effect = ui_.Actors.Effect;
    key_.Press(kPush);
    sound::BGM::Get().Play(EnumBGM::BGM_33_ENDING, 0, 0, 0);
    ui_.EndRoll.Play(kHoldTime);
    world::CameraWork::Get().TrackCenter();
    view.PlayerAnimation.Grip();
    view.DrawnPlace.ViewXY(grid.ViewX(), grid.ViewY());
    effect.LightBall.Hold(grid.ViewX(), grid.ViewY());
    effect.LightPole.Play(grid.ViewX(), grid.ViewY());
    sound::SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
  }

  /// From here the ending takes over the music, the names and the light.
  void OnHeld() override {
    isFinished_ = true;
    key_.Hide();
    ui_.Actors.Player.FlowRequests.Ending.LastPullSword = true;
    ui_.Actors.Player.Grid.Cancel();  // a step that ends now would turn the camera away from the sword
  }

  void OnRelease(bool) override {
    engine::LogInformation("OnRelease");
    if (isFinished_) return;  // the ending needs all that the press began
    key_.Release(kRelease);
    sound::BGM::Get().Play(EnumBGM::BGM_33_ENDING_PRELUDE, 0, kPrelude, kRelease);
    ui_.EndRoll.Stop();
    ui_.Actors.View.PlayerAnimation.Wait();
    ui_.Actors.Effect.LightBall.Release();
    ui_.Actors.Effect.LightPole.Hide();
  }

  bool isFinished_ = false;
};

void LastPullButton::OnStage() {
  Hide();  // ends the press, with its music and light
  Close();
}

void LastPullButton::Follow() {
  const auto& sword = Stage().Things.LastPullSword;
  if (sword.IsActive() && sword.Location.IsAt(Player()) && !Player().Inventory.IsOpen()) {
    Made().Show();
  } else {
    Hide();
  }
}

void LastPullButton::Hide() {
  if (window_) window_->Hide();
}

}  // namespace game::ui
