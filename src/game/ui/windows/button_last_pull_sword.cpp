#include "button_last_pull_sword.h"

#include "engine/log.h"
#include "game/phantom_object_root.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/world_key.h"
#include "game/world/camera_work.h"

namespace GameSystem::UI {

constexpr float COMPLATE_TIME_LENGTH = 16.031f;
constexpr float kPush = 0.16f, kRelease = 0.24f, kPrelude = 2;

class LastPullKey : public WorldKey {
 public:
  LastPullKey(UIRoot& ui, engine::Node& layer) : WorldKey(ui, layer, "Button_LastPullSword", COMPLATE_TIME_LENGTH) {}

  void Display() {
    if (key_.IsVisualized()) return;
    key_.SetVisualize(false, false, 0);
    ui_.Button_Cooking.Hide();
    ui_.EndRoll.CreateAndUnvisible();  // so that it is ready at once
  }

  void Hide() {
    if (!isFinished_) LetGo();
    key_.SetUnvisible();
  }

 private:
  void OnPress() override {
    const auto& grid = ui_.PhantomObject.Player.Grid;
    auto& view = ui_.PhantomObject.View;
    auto& effect = ui_.PhantomObject.Effect;
    isFinished_ = false;
    key_.OnPress(kPush);
    SoundSystem::BGM::Get().ToPlay(SoundSystem::EnumBGM::BGM_33_ENDING, 0, 0, 0);
    ui_.EndRoll.ToPlay(COMPLATE_TIME_LENGTH);
    World2D::CameraWork::CameraWork::Get().ToTracking_Center();
    view.PlayerAnimation.Grip();
    view.Tween.SetViewXY(grid.ViewX(), grid.ViewY());
    effect.LightBall.Hold(grid.ViewX(), grid.ViewY());
    effect.LightPole.Animation(grid.ViewX(), grid.ViewY());
    SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE060_GRIP_ASH_SWORD);
  }

  /// Music, roll and light go on into the ending.
  void OnHeld() override {
    if (!key_.IsVisualized()) return;
    isFinished_ = true;
    key_.SetUnvisible();
    ui_.PhantomObject.Player.Transport.Ending.LastPullSword = true;
  }

  void OnRelease(bool) override {
    engine::LogInformation("OnRelease");
    if (isFinished_) return;
    key_.OnRelease(kRelease);
    SoundSystem::BGM::Get().ToPlay(SoundSystem::EnumBGM::BGM_33_ENDING_PRELUDE, 0, kPrelude, kRelease);
    ui_.EndRoll.ToStop();
    ui_.PhantomObject.View.PlayerAnimation.Wait();
    ui_.PhantomObject.Effect.LightBall.Release();
    ui_.PhantomObject.Effect.LightPole.Unvisible();
  }

  bool isFinished_ = false;
};

void Button_LastPullSword::OnStage() {
  SetUnvisible();
  DestroyMold();
}

void Button_LastPullSword::Sync() {
  const auto& sword = Stage().StageObject.LastPullSword;
  if (sword.IsActive() && sword.Location.OnStand(Player()) && !Player().Inventory.States_IsOpen()) {
    Made().Display();
  } else {
    SetUnvisible();
  }
}

void Button_LastPullSword::SetUnvisible() {
  if (window_) window_->Hide();
}

}  // namespace GameSystem::UI
