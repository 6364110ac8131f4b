#include "spider_thread_button.h"

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/effect/effects.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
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

using stage::SpiderThread;
using world::CameraWork;

constexpr float kHoldTime = 1.14f;  // seconds
constexpr float kKeyTime = 0.11f;   // seconds in which the key goes down or up
constexpr float kHeight = 12;       // of a step on the thread
constexpr int kCameraSteps = 8;     // for so many steps the camera follows
constexpr float kStepTime = SpiderThread::kStepTime;

class ThreadKey : public WorldKey {
 public:
  ThreadKey(UIRoot& ui, engine::Node& layer, const player::Grid& grid);

  void Show() { key_.Show(false, kKeyTime); }
  void Step(bool up);
  void Land();
  void Lift(float way);

 private:
  void OnPress() override {
    sound::SE::Get().Play(EnumSE::SE033_TAP);
    key_.Press(kKeyTime);
  }

  void OnRelease(bool held) override {
    if (held) Rope().ClimbUp();
    if (!Rope().OnRope()) return key_.Release(kKeyTime);
    key_.Hide();
  }

  void OnStepEnd();

  SpiderThread& Rope() { return ui_.Stage.Things.SpiderThread; }
  auto& Body() { return ui_.Actors.View; }

  static constexpr int kJoints = 64, kMiddle = 32;

  const player::Grid& grid_;
  effect::HangingRope thread_{kJoints};  // strong enough for a hero: it looks like a chain
};

ThreadKey::ThreadKey(UIRoot& ui, engine::Node& layer, const player::Grid& grid)
    : WorldKey(ui, layer, "Button_KumonoIto", kHoldTime), grid_(grid) {
  constexpr float kDepth = 128;
  const float x = ToViewX(SpiderThread::kX) + 11, y = ToViewY(SpiderThread::kY);  // where the hero's hand grips
  thread_.Show(effect::RopeKind::Chain, {{x, y + 288}}, {{x, y + 48}}, kDepth);   // from above the screen
  thread_.Body.ReleaseEnd();  // a rope is longer than the way between its ends: held below, it would bunch
}

void ThreadKey::Step(bool up) {
  const float way = up ? kHeight : -kHeight;
  After<&ThreadKey::OnStepEnd>(kStepTime);
  auto& camera = CameraWork::Get();
  const int upper = Rope().Steps() + (up ? 0 : 1);  // of the two places: the camera comes down as far as it went up
  if (upper <= kCameraSteps) camera.TrackTo(kStepTime, camera.EndX(), camera.EndY() + way, false);
  Body().PlayerAnimation.PlayPose("RISE_A", 0);
  Lift(way);
  thread_.Body.Pull(kMiddle, {up ? 1200.f : 600.f, 0});                               // it sways, more on the way up
  if (up && Rope().Steps() > 1) sound::SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);  // at first the key clicks
  if (Rope().IsOut()) sound::BGM::Get().Play(EnumBGM::BGM_36_LAST_ASH, 0, 4, 0.64f);
}

void ThreadKey::Land() {
  CameraWork::Get().FollowStep();
  Body().PlayerAnimation.Wait();
  Body().DrawnPlace.ViewXY(grid_.ViewX(), grid_.ViewY());
  ui_.Actors.Effect.Smoke.LandingSmoke.GoBothWays(0, grid_.ViewX(), grid_.ViewY());
  sound::SE::Get().Play(EnumSE::SE055_SHOOSE_STEP);
  Show();
}

void ThreadKey::OnStepEnd() {
  if (Rope().OnRope()) Body().PlayerAnimation.PlayPose("RISE_B", 0);
}

/// Each step begins in the middle of the cell again, so the hero sways a little.
void ThreadKey::Lift(float way) {
  static const engine::Curve kAlong("soft 1:1"), kUp("smooth 1:1");
  auto& drawn = Body().DrawnPlace;
  const float x = grid_.ViewX(), y = drawn.ViewY();
  drawn.SlideXY(drawn.STEP, kStepTime, x, x + 2, &kAlong, y, y + way, &kUp);
}

/// The thread is seen as soon as it is made. Its key waits until the hero stands there with the void's sword.
void SpiderThreadButton::LetDown() { Made(grid_); }

void SpiderThreadButton::OnStep() {
  if (!window_) return;
  const bool isThere =
      bag_.InHand().ItemData.ItemName() == ItemName::CARRY_SWORD && grid_.IsAt(SpiderThread::kX, SpiderThread::kY);
  engine::LogInformation(isThere ? "FindKumonoIto" : "NotFoundKumonoIto");
  if (isThere) {
    window_->Show();
  } else {
    window_->Hide();
  }
}

void SpiderThreadButton::OnRopeStep(bool up) { Made(grid_).Step(up); }
void SpiderThreadButton::OnRopeLand() { Made(grid_).Land(); }
void SpiderThreadButton::Rise() { Made(grid_).Lift(kHeight); }

}  // namespace game::ui
