// The player's steps and leaps.

#include <cstdlib>

#include "game/effect/effects.h"
#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/travel.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "player_animation.h"

namespace game::player::view {

using engine::Curve;

namespace {

constexpr float kDashTime = 0.28f;  // seconds; after so quick a run his eye trails red, until a slower one
constexpr float kRunTime = 0.36f;   // slower ones are walked

// How many times longer than a step something is seen to last.
constexpr float kFirstStepLonger = 1.28f;
constexpr float kBackstepLonger = 1.08f;
constexpr float kShadowLonger = 2;
constexpr float kShadowSeen = 1.28f;
constexpr float kDodgeShadowLonger = 2.24f;

const Curve kFirstStep{"line .5:.62 soft 1:1"};
const Curve kNextStep{"line 1:1"};
const Curve kBackstep{"soft .8:1"};
const Curve kLeap{"smooth 1:1"};
const Curve kLeapUp{"soft .55:1.5 fast 1:1"};
const Curve kLeapHigh{"soft .6:1.25 fast 1:1"};
const Curve kLeapDown{"soft .3:-.7 fast 1:1"};
const Curve kLeapDeep{"soft .25:-.3 fast 1:1"};
const Curve kPlunge{"soft .2:-.12 whip 1:1"};  // a higher hop would leave a low screen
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
    default: return Pulled();  // when pushed, he steps BACKWARD
  }
}

void PlayerAnimation::Pulled() {
  const float x = player_.Grid.ViewX();
  Cancel<&PlayerAnimation::OnRun>();  // it would take this for its own step
  place_.Stop();
  place_.SlideXY(place_.PUSH, player_.Grid.MoveTime(), x, x + kColumnWidth, nullptr, place_.ViewY(),
                 player_.Grid.ViewY(), nullptr);
}

void PlayerAnimation::MoveForward(float time) {
  const Grid& grid = player_.Grid;
  const bool goesOn = forwardStep_.Enabled();
  if (!goesOn) time *= kFirstStepLonger;
  const float x = goesOn ? place_.ViewX() : grid.ViewX();
  const float y = goesOn ? place_.ViewY() : grid.ViewY();
  const float end = grid.ViewX() + kColumnWidth;
  const bool isShadow = player_.Gifts.ShadowBlink.IsActive();  // a run leaves none: no foe is near
  const bool isDash = time <= 0.62f;                           // seconds: before a foe he hurries sooner than on a run
  const std::string_view clip = isDash ? "DASH" : "WALK";
  const float speed = 1 / (isDash ? 2 * time : time);  // a single step shows only the first half of a dash
  place_.SlideXY(place_.STEP, time, x, end, goesOn ? &kNextStep : &kFirstStep, y, y, nullptr,
                 isShadow ? kShadowLonger : 0);
  main_.Play(clip, speed);
  if (isDash) effect::Effects::Get().Smoke.LandingSmoke.GoLeft(0.0333f, grid.ViewX(), grid.ViewY());
  if (isShadow) {
    shadow_.Play(clip, speed / kShadowLonger);
    HideShadow(kShadowSeen * time);
  }
  Slip(time);
  forwardStep_.Start(time + 0.16f);
}

/// Every quick step begins with a crouch. Only a very slow one is followed by steps that go on from where he is drawn.
void PlayerAnimation::Run(float time) {
  const float x = player_.Grid.ViewX();
  Slip(time);
  if (runStep_.Enabled()) {
    runTime_ = time;
    place_.SlideX(place_.STEP, time, place_.ViewX(), x + kColumnWidth, &kNextStep);
    Stride(0);
  } else {
    const float lead = time <= kDashTime ? 0.067f : 0.1f;  // seconds of the crouch
    runTime_ = time - lead;
    runStartX_ = x;
    if (!cushion_.Enabled() && !player_.Guard.IsGuarding()) main_.Play("TRANS_STAGE_JUMP_END");  // the crouch
    Cancel<&PlayerAnimation::OnRun>();
    After<&PlayerAnimation::OnRun>(lead);
  }
  runStep_.Start(runTime_ * 1.2f);  // over before the next step, unless he is very slow
}

void PlayerAnimation::OnRun() {
  const Grid& grid = player_.Grid;
  if (!grid.IsDashing() && grid.ViewX() != runStartX_ + kColumnWidth) return;  // a blow has carried him off
  place_.SlideX(place_.STEP, runTime_, runStartX_, runStartX_ + kColumnWidth, &kFirstStep);
  // What he has begun since is seen instead. The share is that of the clip, which begins with a crouch, too.
  if (player_.Whole.HasFreeHands()) Stride(0.35f);
}

void PlayerAnimation::Stride(float from) {
  if (isDead_) return;
  main_.Play(moveTime_ <= kRunTime ? "DASH" : "WALK", 1 / runTime_, true, from);
  main_.Figure.RedEye(moveTime_ <= kDashTime);
}

void PlayerAnimation::Slip(float time) {
  moveTime_ = time;
  Cancel<&PlayerAnimation::OnSlip>();
  After<&PlayerAnimation::OnSlip>(time + 0.032f);  // when the next step had a chance to begin
}

/// He slides on a little after a step forward, and stands still if nothing else has begun.
void PlayerAnimation::OnSlip() {
  const PlayerParts& player = player_;
  if (player.HP.Current() <= 0 || player.Grid.PreviousX() >= player.Grid.X() || IsTravelling(player)) return;
  if (player.Whole.IsAtRest() && !delay_.Enabled()) Wait();
  const bool quick = moveTime_ <= 0.26f;  // seconds: only the quickest steps carry him so far
  place_.SlideX(place_.SLIP, quick ? 0.27f : 0.2f, place_.ViewX(), place_.ViewX() + (quick ? 6.f : 4.f));
}

void PlayerAnimation::MoveBackstep(float time) {
  time *= kBackstepLonger;
  const float x = player_.Grid.ViewX();
  const float y = player_.Grid.ViewY();
  const std::string_view clip = backstep_.Next() == 0 ? "MOVE_BACKSTEP_1" : "MOVE_BACKSTEP_2";
  const bool isShadow = player_.Gifts.ShadowBlink.IsActive();
  main_.Play(clip, 1 / time);
  place_.Stop();  // of a leap, out of which he may be pushed
  place_.SlideXY(place_.STEP, time, x, x - kColumnWidth, &kBackstep, y, y, nullptr, isShadow ? kShadowLonger : 0);
  if (!isShadow) return;
  shadow_.Play(clip, 1 / (kShadowLonger * time));
  HideShadow(kShadowSeen * time);
}

void PlayerAnimation::ShowDodgeShadow() {
  if (isDead_) return;
  const float time = player_.Grid.MoveTime() * kDodgeShadowLonger;
  const float x = player_.Grid.ViewX();
  shadow_.Play("MOVE_BACKSTEP_1", 1 / time);
  HideShadow(time);
  place_.Shadow.ViewY(place_.ViewY());
  place_.Shadow.SlideX(place_.STEP, time, x, x - kColumnWidth, &kBackstep);
}

/// His way is blocked by now: wherever he is drawn, he bounces back from half-way.
void PlayerAnimation::MoveCancel() {
  if (isDead_) return;
  const float time = player_.Grid.MoveTime() * 0.5f;
  const float x = player_.Grid.ViewX();
  main_.Play("MOVE_BACKSTEP_2", 1 / time);
  place_.SlideXY(place_.PUSH, time, x + kColumnWidth / 2, x, nullptr, place_.ViewY(), place_.ViewY(), nullptr);
}

void PlayerAnimation::RunIn(float seconds, float distance) {
  const float x = player_.Grid.ViewX();
  place_.SlideX(place_.STEP, seconds, x - distance, x, &kFirstStep);
  main_.PlayNamed("LOOP_RUN", 1);
  for (const float after : {0.f, 0.5f, 1.f, 1.5f}) After<&PlayerAnimation::SoundStep>(after);
}

void PlayerAnimation::SoundStep() { sound::SE::Get().Play(EnumSE::SE055_SHOOSE_STEP); }

void PlayerAnimation::FieldJump(std::string_view clip, float time, float distance, int height) {
  if (isDead_) return;
  const float x = player_.Grid.ViewX();
  const float y = player_.Grid.ViewY();
  // With the heavy sword of the void he makes no hop, unless he only falls.
  const bool carries = distance != 0 && player_.Parameter.ItemName() == ItemName::CARRY_SWORD;
  const Curve& curve = carries        ? kLeap
                       : height >= 2  ? kLeapHigh
                       : height >= 0  ? kLeapUp
                       : height == -1 ? kLeapDown
                       : height >= -3 ? kLeapDeep
                                      : kPlunge;
  place_.SlideXY(place_.STEP, time, x, x + distance, &kLeap, y, y + kRowHeight * static_cast<float>(height), &curve);
  main_.Play(clip, 1 / time);
  main_.Figure.RestAfter(time + 0.13f);  // he stands up also while he recovers from a blow
  Fly(0.9f * time);                      // his shadow lies below him again just before he lands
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

/// He no longer bends his knees and stands up after the leap before.
void PlayerAnimation::TakeOff() {
  Cancel<&PlayerAnimation::OnTouchDown>();
  Cancel<&PlayerAnimation::OnStandUp>();
}

void PlayerAnimation::WhipHook() {
  TakeOff();
  PlayUnlessDead("WHIP_HOOK");
}

/// While he is in the air, no shadow lies below him.
void PlayerAnimation::Fly(float time) {
  TakeOff();
  main_.Figure.AboveGround(true);
  Cancel<&PlayerAnimation::OnGrounded>();
  After<&PlayerAnimation::OnGrounded>(time);
}

void PlayerAnimation::JumpFieldForward(float seconds, int rows) {
  FieldJump(std::abs(rows) > 1 ? "TRANS_FIELD_JUMP_FORWARD_W" : "TRANS_FIELD_JUMP_FORWARD_S", seconds, kColumnWidth,
            rows);
}

void PlayerAnimation::JumpFieldBackward(float seconds, int rows) {
  FieldJump("TRANS_FIELD_JUMP_BACKWARD", seconds, -kColumnWidth, rows);
}

void PlayerAnimation::FallToField(float seconds, int rows) { FieldJump("TRANS_FIELD_JUMP_BACKWARD", seconds, 0, rows); }

/// He leaps over the end of the ground, or only a little to the side when it has none, and falls out of the picture.
void PlayerAnimation::JumpOffStage() {
  if (isDead_) return;
  const Grid& grid = player_.Grid;
  const bool right = player_.Stage.Ground.Exists(grid.X() + 1, grid.Y());
  const bool left = player_.Stage.Ground.Exists(grid.X() - 1, grid.Y());
  const float distance = right && left ? 8 : right ? -kColumnWidth : kColumnWidth;
  place_.SlideXY(place_.STEP, 1.2f, place_.ViewX(), place_.ViewX() + distance, &kLeap, place_.ViewY(),
                 place_.ViewY() - 12 * kRowHeight, &kJumpAway);
  main_.Play("TRANS_STAGE_JUMP_START");
  After<&PlayerAnimation::OnRoll>(0.12f);
  Fly(1.2f);
}

void PlayerAnimation::OnRoll() { main_.Play("TRANS_STAGE_JUMP_ROLL", 1, false); }

void PlayerAnimation::LandOnStage() {
  if (isDead_) return;
  const float x = player_.Grid.ViewX();
  const float y = player_.Grid.ViewY();
  effect::Effects::Get().Smoke.LandingSmoke.GoBothWays(0.6f, x - 4, y);
  place_.SlideXY(place_.STEP, 1, x - 12, x, &kLeap, y + 16 * kRowHeight, y, &kComeDown);
  OnRoll();
  After<&PlayerAnimation::OnLanded>(1);
  Fly(0.6f);  // then he touches the ground, and rolls on
}

void PlayerAnimation::OnLanded() { main_.Play("TRANS_STAGE_JUMP_END"); }

}  // namespace game::player::view
