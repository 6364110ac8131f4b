#include "enemy_animation.h"

#include <algorithm>

#include "drawn_place.h"
#include "engine/log.h"
#include "game/core/blow_times.h"
#include "game/effect/effect.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/parameter.h"

namespace game::enemy::view {

namespace {

constexpr float kFallTime = 0.52f;  // of a tree
constexpr int kStepPriority = 99;
constexpr int kPushPriority = 100;
constexpr int kCancelPriority = 101;
constexpr float kCenterTime = 0.067f;
constexpr float kFarthestX = 32;
constexpr float kFarthestY = 12;
constexpr float kLongestFreeze = 10;

const engine::Curve& Moving() {
  static const engine::Curve curve("smooth 1:1");
  return curve;
}

}  // namespace

EnemyAnimation::EnemyAnimation(const EnemyLogic& logic, DrawnPlace& tween)
    : logic_(logic), tween_(tween), figure_(tween.Place()) {
  figure_.Scale({-1, 1});  // it looks at the player
  figure_.Visible(false);
  fall_.OnEnd.To<&EnemyAnimation::OnFallen>(*this);
}

void EnemyAnimation::Load() {
  const Parameters& table = logic_.Parameter;
  isDead_ = secondParry_ = false;
  tween_.Place().Depth(0);
  figure_.Depth(table.IsBarricade ? kBarricadeDepth : kEnemyDepth);
  if (!figure_.Wear(table.ANIMATION_OBJECT)) engine::LogError("<!>NotFoundAnimationEntity:", logic_.ID());
  ClipPrefix("");
  Hide();
  tween_.SnapToCell();
}

void EnemyAnimation::Clear() {
  freeze_.Stop();
  fall_.Stop();
  figure_.RedEye(false);
  Hide();
}

void EnemyAnimation::ClipPrefix(std::string_view header) {
  header_ = header;
  figure_.Form(header);
}

void EnemyAnimation::Freeze(float time) {
  if (time > 0) freeze_.Start(std::min(time, kLongestFreeze));
}

void EnemyAnimation::Play(std::string_view state, float speed, float from) {
  if (!figure_.Play(state, from)) return;
  figure_.Speed(speed);
  figure_.Visible(true);
}

void EnemyAnimation::PlayWithHeader(std::string_view state, float speed, float from) {
  Play(header_ + std::string(state), speed, from);
}

void EnemyAnimation::PlayAction(std::string_view state, std::string_view phase, float speed) {
  if (IsBusy()) return;
  const std::string clip = std::string(state) + std::string(phase);
  if (!figure_.Has(clip)) engine::LogWarning("NotFoundAnimatorStateName : ", clip);
  Play(clip, speed);
}

void EnemyAnimation::Charge(std::string_view state) { PlayAction(state, "_CHARGE", ChargeSpeed(logic_.Parameter)); }

void EnemyAnimation::Attack(const DataAsset_EnemysAbility& ability) {
  if (IsBusy()) return;
  if (!figure_.Strike(ability.ANIMATOR_STATE_NAME, BlowTimes(ability))) {
    return engine::LogWarning("NotFoundAnimatorStateName : ", ability.ANIMATOR_STATE_NAME, "_ATTACK");
  }
  figure_.Speed(AttackSpeed(logic_.Parameter));
  figure_.Visible(true);
}

void EnemyAnimation::Delay(std::string_view state) { PlayAction(state, "_DELAY", DelaySpeed(logic_.Parameter)); }

void EnemyAnimation::Wait() {
  if (logic_.ID() == Enemy::NONE || IsBusy()) return;
  tween_.GoToCenter(kCenterTime);
  PlayWithHeader("WAIT");
}

void EnemyAnimation::Step(float distance, std::string_view state) {
  if (isDead_) return;
  const float time = logic_.Grid.MoveTime();
  const float y = logic_.Grid.ViewY();
  tween_.SlideXY(kStepPriority, time, tween_.ViewX(), tween_.ViewX() + distance, &Moving(), y, y, nullptr);
  PlayWithHeader(state, 1 / time);
}

void EnemyAnimation::MoveForward() { Step(-kColumnWidth, "MOVE_FORWARD"); }

void EnemyAnimation::MoveBackward() { Step(kColumnWidth, "MOVE_BACKWARD"); }

void EnemyAnimation::Pushed(float distance) {
  if (isDead_) return;
  tween_.SlideX(kPushPriority, logic_.Grid.MoveTime(), tween_.ViewX(), tween_.ViewX() + distance, &Moving());
}

void EnemyAnimation::MoveTargetPush() { Pushed(kColumnWidth); }

void EnemyAnimation::MoveTargetPull() { Pushed(-kColumnWidth); }

void EnemyAnimation::MoveCancel() {
  if (isDead_) return;
  const float time = logic_.Grid.MoveTime() * 0.5f;
  tween_.SlideX(kCancelPriority, time, tween_.ViewX(), logic_.Grid.ViewX(), &Moving());
  if (time > 0) PlayWithHeader("MOVE_BACKWARD", 1 / time);
}

void EnemyAnimation::FollowLogic() {
  if (isDead_) return;
  const float centerX = logic_.Grid.ViewX();
  const float centerY = logic_.Grid.ViewY();
  const float x = std::clamp(tween_.ViewX(), centerX - kFarthestX, centerX + kFarthestX);
  const float y = std::clamp(tween_.ViewY(), centerY - kFarthestY, centerY + kFarthestY);
  if (x != tween_.ViewX()) tween_.X(x, true);
  if (y != tween_.ViewY()) tween_.Y(y);
}

void EnemyAnimation::GuardHold() {
  if (IsBusy()) return;
  tween_.GoToCenter(kCenterTime);
  PlayWithHeader("GUARD_HOLD");
}

void EnemyAnimation::GuardRelease() {
  if (IsBusy()) return;
  tween_.GoToCenter(kCenterTime);
  PlayWithHeader("GUARD_RELEASE");
}

void EnemyAnimation::GuardPose() {
  if (!IsBusy()) PlayWithHeader("GUARD_HOLD", figure_.Speed(), 1);
}

void EnemyAnimation::ParryHold() {
  if (IsBusy()) return;
  tween_.GoToCenter(kCenterTime);
  PlayWithHeader("PARRY_HOLD");
}

void EnemyAnimation::ParryRelease() {
  if (IsBusy()) return;
  tween_.GoToCenter(kCenterTime);
  PlayWithHeader("PARRY_RELEASE");
}

void EnemyAnimation::PlayParry() {
  if (IsBusy()) return;
  PlayWithHeader(secondParry_ ? "PARRY_2" : "PARRY_1");
  secondParry_ = !secondParry_;
}

void EnemyAnimation::Stagger(float freezeTime) {
  if (isDead_) return;
  Freeze(freezeTime);
  tween_.Shake(0.32f, 2);
  PlayWithHeader("WOBBLE");
}

/// So slow that the pose nearly stands still as long as the blade is held.
void EnemyAnimation::StaggerInCatch(float freezeTime) {
  if (isDead_ || freezeTime <= 0) return;
  Freeze(freezeTime);
  tween_.Shake(0.32f, 2);
  PlayWithHeader("WOBBLE", 1 / (64 * freezeTime));
}

void EnemyAnimation::GuardBreak(float freezeTime) {
  if (isDead_) return;
  Freeze(freezeTime);
  tween_.Shake(0.32f, 2);
  PlayWithHeader("GUARD_BREAK");
}

void EnemyAnimation::Shake(bool playsPain) {
  if (IsBusy()) return;
  if (!logic_.Grid.IsMoving()) tween_.Shake(0.17f, 2);
  if (playsPain) PlayWithHeader("DAMAGE");
}

void EnemyAnimation::ShakeBy(float seconds, float distance) { tween_.Shake(seconds, distance); }

void EnemyAnimation::KnockBack() {
  if (!logic_.Parameter.IS_FIXED_OBJECT) tween_.Blur(0.067f, 1);
}

void EnemyAnimation::DamageBack() {
  if (!isDead_) KnockBack();
}

void EnemyAnimation::DamageFace() {
  if (IsBusy()) return;
  KnockBack();
  PlayWithHeader("DAMAGE");
}

void EnemyAnimation::Dead() {
  if (isDead_) return;
  isDead_ = true;
  if (figure_.Has("FELLED")) {
    Play("FELLED");
    fall_.Start(kFallTime);
  } else if (figure_.Has("MOWN")) {
    Play("MOWN");
    ScatterLeaves(0);
  } else {
    KnockBack();
    if (logic_.Parameter.IsBarricade && figure_.Visible()) {
      effect::Effect::Get().Smoke.BreakSmoke.PlaySmall(tween_.ViewX(), tween_.ViewY());
    }
    PlayWithHeader("DEAD");
  }
}

void EnemyAnimation::OnFallen() {
  for (const float x : {22.f, 38.f}) ScatterLeaves(x);
}

void EnemyAnimation::ScatterLeaves(float behind) {
  const engine::Point place = figure_.WorldPlace();
  effect::Effect::Get().BreakLeaf.Play(place.x + behind, place.y - 8, kEffectDepth);
}

void EnemyAnimation::Sleep() {
  if (!IsBusy()) PlayWithHeader("SLEEP", 1 / 3.f);
}

void EnemyAnimation::Tired() {
  if (!IsBusy()) PlayWithHeader("SLEEP", 1 / 0.48f);
}

void EnemyAnimation::PlayPose(std::string_view state, float freezeTime) {
  if (isDead_) return;
  if (!figure_.Has(state)) engine::LogWarning("NotFoundAnimatorStateName : ", state);
  Play(state);
  Freeze(freezeTime);
}

void EnemyAnimation::PlayPose(std::string_view state, float freezeTime, float animationSpeed, bool forceAnimation) {
  if (isDead_ && !forceAnimation) return;
  Play(state, animationSpeed);
  Freeze(freezeTime);
}

void EnemyAnimation::HoldPose(float seconds) {
  if (!isDead_) Freeze(seconds);
}

}  // namespace game::enemy::view
