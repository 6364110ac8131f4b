#include "button_kumonoito.h"

#include "engine/log.h"
#include "game/phantom_object_root.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/world_key.h"
#include "game/world/camera_work.h"

namespace GameSystem::UI {

using SoundSystem::EnumSE;
using World2D::CameraWork::CameraWork;

constexpr int kX = 60, kY = 11;  // where the thread hangs
constexpr float OnChargeTimeLength = 1.14f, kKey = 0.11f;
constexpr float kStep = 1.21f, kHeight = 12;
constexpr int kSteps = 12, kCameraSteps = 8;

class ThreadKey : public WorldKey {
 public:
  ThreadKey(UIRoot& ui, engine::Node& layer);

  void Display() {
    if (!onRope_) key_.SetVisualize(false, true, kKey);
  }
  void Hide() { key_.SetUnvisible(); }

  bool OnRope() const { return onRope_; }
  bool IsBusy() const { return busy_; }
  void Rise();
  void Down();
  void Lift(float timeLength, float way);

 private:
  void OnPress() override {
    if (onRope_) return;
    SoundSystem::SE::Get().ToPlay(EnumSE::SE033_TAP);
    key_.OnPress(kKey);
  }

  void OnRelease(bool held) override {
    if (onRope_) return;
    if (!held) return key_.OnRelease(kKey);
    Rise();
    key_.SetUnvisible();
  }

  void Step(float way);
  void Event_Step();
  void Finish();
  void Land();

  auto& Body() { return ui_.PhantomObject.View; }
  const auto& Grid() const { return ui_.PhantomObject.Player.Grid; }

  static constexpr int kJoints = 64, kMiddle = 32;

  World2D::PhantomObject::Effect::RopeMold thread_{kJoints};
  bool onRope_ = false;
  bool busy_ = false;
  bool frozen_ = false;
  int count_ = 0;  // steps climbed
};

ThreadKey::ThreadKey(UIRoot& ui, engine::Node& layer) : WorldKey(ui, layer, "Button_KumonoIto", OnChargeTimeLength) {
  constexpr float kDepth = 128;
  constexpr bool kHangsFree = true;  // a rope is longer than the way between its ends: held below, it would bunch
  const float x = STATIC::ToViewX(kX) + 11, y = STATIC::ToViewY(kY);  // where his hand grips
  thread_.SetActivate(World2D::PhantomObject::Effect::RopeCatgeory::CHAIN, kHangsFree, {{x, y + 288}}, {{x, y + 48}},
                      kDepth, {});
}

void ThreadKey::Rise() {
  if (frozen_) return;
  engine::LogInformation("RiseToRopeA");
  if (busy_) return;
  ++count_;
  const bool wasOnRope = std::exchange(onRope_, true);
  if (!wasOnRope) engine::LogInformation("RiseToRopeC");
  Step(kHeight);
  thread_.Body.Pull(kMiddle, {1200, 0});
  if (wasOnRope) SoundSystem::SE::Get().ToPlay(EnumSE::SE060_GRIP_ASH_SWORD);
  if (count_ >= kSteps) Finish();
}

/// He has reached the end of the thread.
void ThreadKey::Finish() {
  auto& player = ui_.PhantomObject.Player;
  frozen_ = true;
  player.Grid.Freeze.SetFreeze();
  player.Transport.Ending.BreakVoidSword = true;
  SoundSystem::BGM::Get().ToPlay(SoundSystem::EnumBGM::BGM_36_LAST_ASH, 0, 4, 0.64f);
}

void ThreadKey::Down() {
  if (frozen_ || busy_ || !onRope_) return;
  if (--count_ <= 0) return Land();
  Step(-kHeight);
  thread_.Body.Pull(kMiddle, {600, 0});
}

void ThreadKey::Land() {
  count_ = 0;
  onRope_ = false;
  CameraWork::Get().ToTracking_UpdateGrid();
  Body().PlayerAnimation.Wait();
  Body().Tween.SetViewXY(Grid().ViewX(), Grid().ViewY());
  ui_.PhantomObject.Effect.Smoke.LandingSmoke.ToBoth(0, Grid().ViewX(), Grid().ViewY());
  SoundSystem::SE::Get().ToPlay(EnumSE::SE055_SHOOSE_STEP);
  Display();
}

void ThreadKey::Step(float way) {
  busy_ = true;
  After<&ThreadKey::Event_Step>(kStep);
  auto& camera = CameraWork::Get();
  if (count_ <= kCameraSteps) camera.ToTracking(kStep, camera.IsTracking_EndX(), camera.IsTracking_EndY() + way, false);
  Body().PlayerAnimation.ManualAnimation("RISE_A", 0);
  Lift(kStep, way);
}

void ThreadKey::Event_Step() {
  busy_ = false;
  if (onRope_) Body().PlayerAnimation.ManualAnimation("RISE_B", 0);
}

void ThreadKey::Lift(float timeLength, float way) {
  static const engine::Curve kAlong("soft 1:1"), kUp("smooth 1:1");
  constexpr int kPriority = 99;
  auto& tween = Body().Tween;
  const float x = Grid().ViewX(), y = tween.ViewY();
  tween.AnimationXY(kPriority, timeLength, x, x + 2, &kAlong, y, y + way, &kUp);
}

void Button_KumonoIto::SetSync_VoidSwordDead() { Made().Hide(); }

void Button_KumonoIto::OnStep() {
  if (!window_) return;
  const bool isThere = Player().Inventory.ItemBox_MAIN().ItemData.ItemName() == ENUM::ItemName::CARRY_SWORD &&
                       Player().Grid.OnHit(kX, kY);
  engine::LogInformation(isThere ? "FindKumonoIto" : "NotFoundKumonoIto");
  if (isThere) {
    window_->Display();
  } else {
    window_->Hide();
  }
}

bool Button_KumonoIto::OnRope() const { return window_ && window_->OnRope(); }

bool Button_KumonoIto::IsRopeAction() const { return window_ && window_->IsBusy(); }

void Button_KumonoIto::RiseToRope() {
  if (window_) window_->Rise();
}

void Button_KumonoIto::DownToRope() {
  if (window_) window_->Down();
}

void Button_KumonoIto::RiseUpAnimationY(float timeLength) {
  if (window_) window_->Lift(timeLength, kHeight);
}

}  // namespace GameSystem::UI
