// The player's steps and leaps.

#include <algorithm>
#include <cstdlib>

#include "engine/log.h"
#include "game/effect/effect.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/travel.h"
#include "game/sound/se.h"
#include "game/stage/logic/field.h"
#include "player_animation.h"

namespace game::player::view {

using engine::Curve;

namespace {

enum { SLIP = 4, MOVE = 99, PUSH = 100 };

constexpr float kDashTime = 0.28f;  // steps as quick as this leave a red trail
constexpr float kRunTime = 0.36f;

const Curve kFirstStep{"line .5:.62 soft 1:1"};
const Curve kNextStep{"line 1:1"};
const Curve kBackstep{"soft .8:1"};
const Curve kLeap{"smooth 1:1"};
const Curve kLeapUp{"soft .55:1.5 fast 1:1"};
const Curve kLeapHigh{"soft .6:1.25 fast 1:1"};
const Curve kLeapDown{"soft .3:-.7 fast 1:1"};
const Curve kLeapDeep{"soft .25:-.3 fast 1:1"};
const Curve kPlunge{"soft .2:-.12 whip 1:1"};  // a higher hop would leave a low screen
const Curve kCarryLeap{"smooth 1:1"};
const Curve kJumpAway{"soft .4:-.16 fast 1:1"};
const Curve kComeDown{"fast .62:1"};

}  // namespace

void PlayerAnimation::Move() {
  if (isDead_) return;
  const float time = player_.Grid.MoveTime();
  switch (player_.Grid.MoveCategory()) {
    case MoveCategory::FORWARD: return MoveForward(time);
    case MoveCategory::BACKWARD: return MoveBackstep(time);
    case MoveCategory::RUN: return Run(time);
    case MoveCategory::TARGET_PUSH: return Pushed(-kColumnWidth);
    case MoveCategory::TARGET_PULL: return Pushed(kColumnWidth);
    default: engine::LogError("NotFountMoveCategory : ", player_.Grid.MoveCategory());
  }
}

void PlayerAnimation::Pushed(float distance) {
  const float x = player_.Grid.ViewX();
  Cancel<&PlayerAnimation::OnRun>();
  tween_.Stop();
  tween_.SlideXY(PUSH, player_.Grid.MoveTime(), x, x + distance, nullptr, tween_.ViewY(), player_.Grid.ViewY(),
                 nullptr);
}

void PlayerAnimation::MoveForward(float time) {
  const Grid& grid = player_.Grid;
  const bool goesOn = forwardStep_.Enabled();
  if (!goesOn) time *= 1.28f;
  const float x = goesOn ? tween_.ViewX() : grid.ViewX();
  const float y = goesOn ? tween_.ViewY() : grid.ViewY();
  const float end = grid.ViewX() + kColumnWidth;
  const bool isShadow = player_.Gifts.ShadowBlink.IsActive();
  const bool isDash = 2 * time <= 1.24f;
  const std::string_view clip = isDash ? "DASH" : "WALK";
  tween_.SlideXY(MOVE, time, x, end, goesOn ? &kNextStep : &kFirstStep, y, y, nullptr, isShadow ? 2.f : 0);
  main_.Play(clip, 1 / (isDash ? 2 * time : time));
  if (isDash) effect::Effect::Get().Smoke.LandingSmoke.GoLeft(0.0333f, grid.ViewX(), grid.ViewY());
  if (isShadow) {
    shadow_.Play(clip, 1 / (isDash ? 4 * time : 2 * time));
    HideShadow(time * 1.28f);
  }
  Slip(time);
  forwardStep_.Start(time + 0.16f);
}

/// The first step crouches before it leaves, the next ones go on from wherever he is seen.
void PlayerAnimation::Run(float time) {
  const float x = player_.Grid.ViewX();
  Slip(time);
  if (runStep_.Enabled()) {
    runTime_ = time;
    tween_.SlideX(MOVE, time, tween_.ViewX(), x + kColumnWidth, &kNextStep);
    Stride(0);
  } else {
    const float lead = time <= kDashTime ? 0.067f : 0.1f;
    runTime_ = std::max(time - lead, engine::Seconds(1));
    runStartX_ = x;
    if (!cushion_.Enabled() && !player_.Guard.IsGuarding()) main_.Play("TRANS_STAGE_JUMP_END");
    Cancel<&PlayerAnimation::OnRun>();
    After<&PlayerAnimation::OnRun>(lead);
  }
  runStep_.Start(runTime_ * 1.2f);
}

/// Unless a blow has carried him off meanwhile.
void PlayerAnimation::OnRun() {
  if (!player_.Grid.IsDashing() && player_.Grid.X() != player_.Grid.TargetX()) return;
  tween_.SlideX(MOVE, runTime_, runStartX_, runStartX_ + kColumnWidth, &kFirstStep);
  Stride(0.35f);
}

void PlayerAnimation::Stride(float from) {
  if (isDead_) return;
  main_.Play(moveTime_ <= kRunTime ? "DASH" : "WALK", 1 / runTime_, true, from);
  main_.Figure.RedEye(moveTime_ <= kDashTime);
}

void PlayerAnimation::Slip(float time) {
  moveTime_ = time;
  Cancel<&PlayerAnimation::OnSlip>();
  After<&PlayerAnimation::OnSlip>(time + 0.032f);
}

/// He slides on a little after a step forward, and stands still if nothing else has begun.
void PlayerAnimation::OnSlip() {
  const PlayerParts& player = player_;
  if (player.HP.Current() <= 0 || player.Grid.PreviousX() >= player.Grid.X() || IsTravelling(player)) return;
  if (player.Whole.IsAtRest() && !delay_.Enabled()) Wait();
  const bool quick = moveTime_ <= 0.26f;
  tween_.SlideX(SLIP, quick ? 0.27f : 0.2f, tween_.ViewX(), tween_.ViewX() + (quick ? 6.f : 4.f));
}

void PlayerAnimation::MoveBackstep(float time) {
  time *= 1.08f;
  const float x = player_.Grid.ViewX();
  const float y = player_.Grid.ViewY();
  const std::string_view clip = backstep_.Next() == 0 ? "MOVE_BACKSTEP_1" : "MOVE_BACKSTEP_2";
  const bool isShadow = player_.Gifts.ShadowBlink.IsActive();
  main_.Play(clip, 1 / time);
  tween_.Stop();  // he may be pushed out of a leap
  tween_.SlideXY(MOVE, time, x, x - kColumnWidth, &kBackstep, y, y, nullptr, isShadow ? 2.f : 0);
  if (!isShadow) return;
  shadow_.Play(clip, 1 / (2 * time));
  HideShadow(1.28f * time);
}

void PlayerAnimation::ShowDodgeShadow() {
  if (isDead_) return;
  const float time = player_.Grid.MoveTime() * 2.24f;
  const float x = player_.Grid.ViewX();
  shadow_.Play("MOVE_BACKSTEP_1", 1 / time);
  HideShadow(time);
  tween_.SHADOW.ViewY(tween_.ViewY());
  tween_.SHADOW.SlideX(MOVE, time, x, x - kColumnWidth, &kBackstep);
}

void PlayerAnimation::MoveCancel() {
  if (isDead_) return;
  const float time = player_.Grid.MoveTime() * 0.5f;
  const float x = player_.Grid.ViewX();
  main_.Play("MOVE_BACKSTEP_2", 1 / time);
  tween_.SlideXY(PUSH, time, x + kColumnWidth / 2, x, nullptr, tween_.ViewY(), tween_.ViewY(), nullptr);
}

void PlayerAnimation::ExtraRun(float seconds, float distance) {
  const float x = player_.Grid.ViewX();
  tween_.SlideX(MOVE, seconds, x - distance, x, &kFirstStep);
  main_.PlayNamed("LOOP_RUN", 1);
  for (const float after : {0.f, 0.5f, 1.f, 1.5f}) After<&PlayerAnimation::SoundStep>(after);
}

void PlayerAnimation::SoundStep() { sound::SE::Get().Play(EnumSE::SE055_SHOOSE_STEP); }

void PlayerAnimation::FieldJump(std::string_view clip, float time, float distance, int height) {
  if (isDead_) return;
  const float x = player_.Grid.ViewX();
  const float y = player_.Grid.ViewY();
  const bool carries = distance != 0 && player_.Parameter.ItemName() == ItemName::CARRY_SWORD;
  const Curve& curve = carries        ? kCarryLeap
                       : height >= 2  ? kLeapHigh
                       : height >= 0  ? kLeapUp
                       : height == -1 ? kLeapDown
                       : height >= -3 ? kLeapDeep
                                      : kPlunge;
  tween_.SlideXY(MOVE, time, x, x + distance, &kLeap, y, y + kRowHeight * static_cast<float>(height), &curve);
  main_.Play(clip, 1 / time);
  Fly(0.9f * time);
}

void PlayerAnimation::TouchDown(float after) {
  After<&PlayerAnimation::OnTouchDown>(after);
  After<&PlayerAnimation::OnStandUp>(after + 0.12f);
}

void PlayerAnimation::OnTouchDown() {
  if (player_.Whole.IsAtRest()) Cushion();
}

void PlayerAnimation::OnStandUp() {
  if (player_.Whole.IsAtRest()) Wait();
}

/// What he would still have done where he came down is over.
void PlayerAnimation::TakeOff() {
  Cancel<&PlayerAnimation::OnTouchDown>();
  Cancel<&PlayerAnimation::OnStandUp>();
}

void PlayerAnimation::WhipHook() {
  TakeOff();
  PlayUnlessDead("WHIP_HOOK");
}

/// No ground is right below him, and so no shadow.
void PlayerAnimation::Fly(float time) {
  TakeOff();
  main_.Figure.AboveGround(-1);
  Cancel<&PlayerAnimation::OnGrounded>();
  After<&PlayerAnimation::OnGrounded>(time);
}

void PlayerAnimation::JumpFieldForward(float animationTime, int rows) {
  FieldJump(std::abs(rows) > 1 ? "TRANS_FIELD_JUMP_FORWARD_W" : "TRANS_FIELD_JUMP_FORWARD_S", animationTime,
            kColumnWidth, rows);
}

void PlayerAnimation::JumpFieldBackward(float animationTime, int rows) {
  FieldJump("TRANS_FIELD_JUMP_BACKWARD", animationTime, -kColumnWidth, rows);
}

void PlayerAnimation::FallToField(float animationTime, int rows) {
  FieldJump("TRANS_FIELD_JUMP_BACKWARD", animationTime, 0, rows);
}

void PlayerAnimation::JumpOffStage() {
  if (isDead_) return;
  const Grid& grid = player_.Grid;
  const bool right = player_.Stage.Field.Exists(grid.X() + 1, grid.Y());
  const bool left = player_.Stage.Field.Exists(grid.X() - 1, grid.Y());
  const float distance = right && left ? 8 : right ? -kColumnWidth : kColumnWidth;
  tween_.SlideXY(MOVE, 1.2f, tween_.ViewX(), tween_.ViewX() + distance, &kLeap, tween_.ViewY(),
                 tween_.ViewY() - 12 * kRowHeight, &kJumpAway);
  main_.Play("TRANS_STAGE_JUMP_START");
  After<&PlayerAnimation::OnRoll>(0.12f);
  Fly(1.2f);
}

void PlayerAnimation::OnRoll() { main_.Play("TRANS_STAGE_JUMP_ROLL", 1, false); }

void PlayerAnimation::LandOnStage() {
  if (isDead_) return;
  const float x = player_.Grid.ViewX();
  const float y = player_.Grid.ViewY();
  effect::Effect::Get().Smoke.LandingSmoke.GoBothWays(0.6f, x - 4, y);
  tween_.SlideXY(MOVE, 1, x - 12, x, &kLeap, y + 16 * kRowHeight, y, &kComeDown);
  OnRoll();
  After<&PlayerAnimation::OnLanded>(1);
  Fly(0.6f);
}

void PlayerAnimation::OnLanded() { main_.Play("TRANS_STAGE_JUMP_END"); }

}  // namespace game::player::view
