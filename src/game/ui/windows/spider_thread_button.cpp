#include "spider_thread_button.h"

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/effect/effect.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/grid.h"
#include "game/player/view/player_view.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/spider_thread.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/world_key.h"
#include "game/world/camera_work.h"

namespace game::ui {

using world::CameraWork;

constexpr int kX = 60, kY = 11;  // where the thread hangs
constexpr float kHoldTime = 1.14f, kKey = 0.11f;
constexpr float kHeight = 12;  // of a step
constexpr int kCameraSteps = 8;

class ThreadKey : public WorldKey {
 public:
  ThreadKey(UIRoot& ui, engine::Node& layer);

  void Show() {
    if (!Rope().OnRope()) key_.Show(false, true, kKey);
  }
  void Hide() { key_.Hide(); }

  void Step(bool up);
  void Land();
  void Lift(float seconds, float way);

 private:
  void OnPress() override {
    if (Rope().OnRope()) return;
    sound::SE::Get().Play(EnumSE::SE033_TAP);
    key_.OnPress(kKey);
  }

  void OnRelease(bool held) override {
    if (Rope().OnRope()) return;
    if (!held) return key_.OnRelease(kKey);
    Rope().ClimbUp();
    key_.Hide();
  }

  void OnTimer();

  stage::SpiderThread& Rope() { return ui_.Stage.Things.SpiderThread; }
  auto& Body() { return ui_.Actors.View; }
  const auto& Grid() const { return ui_.Actors.Player.Grid; }

  static constexpr int kJoints = 64, kMiddle = 32;

  effect::HangingRope thread_{kJoints};
};

ThreadKey::ThreadKey(UIRoot& ui, engine::Node& layer) : WorldKey(ui, layer, "Button_KumonoIto", kHoldTime) {
  constexpr float kDepth = 128;
  constexpr bool kHangsFree = true;  // a rope is longer than the way between its ends: held below, it would bunch
  const float x = ToViewX(kX) + 11, y = ToViewY(kY);  // where his hand grips
  thread_.Activate(effect::RopeKind::CHAIN, kHangsFree, {{x, y + 288}}, {{x, y + 48}}, kDepth, {});
}

void ThreadKey::Step(bool up) {
  constexpr float kTime = stage::SpiderThread::kStepTime;
  const float way = up ? kHeight : -kHeight;
  After<&ThreadKey::OnTimer>(kTime);
  auto& camera = CameraWork::Get();
  if (Rope().Steps() <= kCameraSteps) camera.TrackTo(kTime, camera.EndX(), camera.EndY() + way, false);
  Body().PlayerAnimation.PlayPose("RISE_A", 0);
  Lift(kTime, way);
  thread_.Body.Pull(kMiddle, {up ? 1200.f : 600.f, 0});
  if (up && Rope().Steps() > 1) sound::SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
  if (Rope().IsOut()) sound::BGM::Get().Play(EnumBGM::BGM_36_LAST_ASH, 0, 4, 0.64f);
}

void ThreadKey::Land() {
  CameraWork::Get().FollowStep();
  Body().PlayerAnimation.Wait();
  Body().DrawnPlace.ViewXY(Grid().ViewX(), Grid().ViewY());
  ui_.Actors.Effect.Smoke.LandingSmoke.GoBothWays(0, Grid().ViewX(), Grid().ViewY());
  sound::SE::Get().Play(EnumSE::SE055_SHOOSE_STEP);
  Show();
}

void ThreadKey::OnTimer() {
  if (Rope().OnRope()) Body().PlayerAnimation.PlayPose("RISE_B", 0);
}

void ThreadKey::Lift(float seconds, float way) {
  static const engine::Curve kAlong("soft 1:1"), kUp("smooth 1:1");
  constexpr int kPriority = 99;
  auto& drawn = Body().DrawnPlace;
  const float x = Grid().ViewX(), y = drawn.ViewY();
  drawn.SlideXY(kPriority, seconds, x, x + 2, &kAlong, y, y + way, &kUp);
}

void SpiderThreadButton::OnVoidSwordDead() { Made().Hide(); }

void SpiderThreadButton::OnStep() {
  if (!window_) return;
  const bool isThere =
      Player().Inventory.InHand().ItemData.ItemName() == ItemName::CARRY_SWORD && Player().Grid.IsAt(kX, kY);
  engine::LogInformation(isThere ? "FindKumonoIto" : "NotFoundKumonoIto");
  if (isThere) {
    window_->Show();
  } else {
    window_->Hide();
  }
}

void SpiderThreadButton::OnRopeStep(bool up) {
  if (window_) window_->Step(up);
}

void SpiderThreadButton::OnRopeLand() {
  if (window_) window_->Land();
}

void SpiderThreadButton::Rise(float seconds) {
  if (window_) window_->Lift(seconds, kHeight);
}

}  // namespace game::ui
