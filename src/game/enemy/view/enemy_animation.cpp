#include "enemy_animation.h"

#include <algorithm>

#include "drawn_place.h"
#include "engine/log.h"
#include "game/core/blow_times.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"

namespace game::enemy::view {

namespace {

const engine::Curve& Moving() {
  static const engine::Curve curve("smooth 1:1");
  return curve;
}

}  // namespace

EnemyAnimation::EnemyAnimation(const EnemyLogic& logic, DrawnPlace& drawn)
    : logic_(logic), drawn_(drawn), figure_(drawn.Place()) {
  figure_.Scale({-1, 1});  // it looks at the player
  figure_.Visible(false);
  fall_.OnEnd.To<&EnemyAnimation::OnFallen>(*this);
}

void EnemyAnimation::Load() {
  const Parameters& table = logic_.Parameter;
  isDead_ = secondParry_ = false;
  figure_.Depth(table.IsBarricade ? kBarricadeDepth : kEnemyDepth);
  if (!figure_.Wear(table.ANIMATION_OBJECT)) engine::LogError("<!>NotFoundAnimationEntity:", logic_.ID());
  ClipPrefix("");
}

void EnemyAnimation::Clear() {
  freeze_.Stop();
  fall_.Stop();
  figure_.RedEye(false);
  Hide();
}

void EnemyAnimation::ClipPrefix(std::string_view prefix) {
  prefix_ = prefix;
  figure_.Form(prefix);
}

void EnemyAnimation::Freeze(float time) {
  constexpr float kLongest = 10;  // seconds: then it moves again, whatever was asked
  if (time > 0) freeze_.Start(std::min(time, kLongest));
}

void EnemyAnimation::Play(std::string_view state, float speed) {
  if (!figure_.Play(state)) return;  // not every figure has all the usual clips
  figure_.Speed(speed);
  figure_.Visible(true);
}

void EnemyAnimation::PlayWithPrefix(std::string_view state, float speed) { Play(prefix_ + std::string(state), speed); }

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

void EnemyAnimation::Stand(std::string_view state) {
  if (IsBusy()) return;
  if (logic_.Debuff.Sleep.IsActive()) return PlayWithPrefix("SLEEP", 1 / 3.f);  // it breathes slowly
  drawn_.GoToCenter(0.067f);
  PlayWithPrefix(state);
}

/// Where a move is cut short by the next one, the way that is left does not count.
float EnemyAnimation::EndOf(float distance) const { return drawn_.NearCell(drawn_.ViewX()) + distance; }

void EnemyAnimation::Step(float distance, std::string_view state) {
  const float time = logic_.Grid.MoveTime();
  const float y = logic_.Grid.ViewY();  // at once, even while it still falls there from another field
  drawn_.SlideXY(time, drawn_.ViewX(), EndOf(distance), &Moving(), y, y);
  PlayWithPrefix(state, 1 / time);  // at speed 1, a step lasts a second
}

void EnemyAnimation::Push(float distance) {
  drawn_.SlideX(logic_.Grid.MoveTime(), drawn_.ViewX(), EndOf(distance), &Moving());
}

void EnemyAnimation::MoveCancel() {
  if (isDead_) return;
  const float time = logic_.Grid.MoveTime() * 0.5f;
  drawn_.SlideX(time, drawn_.ViewX(), logic_.Grid.ViewX(), &Moving());
  if (time > 0) PlayWithPrefix("MOVE_BACKWARD", 1 / time);  // 0: it has not taken a step yet
}

void EnemyAnimation::FollowLogic() {
  constexpr float kFarthestX = 32, kFarthestY = 12;  // a little less than a cell
  if (isDead_) return;
  const float centerX = logic_.Grid.ViewX();
  const float centerY = logic_.Grid.ViewY();
  const float x = std::clamp(drawn_.ViewX(), centerX - kFarthestX, centerX + kFarthestX);
  const float y = std::clamp(drawn_.ViewY(), centerY - kFarthestY, centerY + kFarthestY);
  if (x != drawn_.ViewX()) drawn_.X(x, true);
  if (y != drawn_.ViewY()) drawn_.Y(y);
}

void EnemyAnimation::FollowGuard() {
  if (figure_.Has("PG_WAIT")) ClipPrefix(logic_.Guard.IsGuarding() ? "PG_" : "");
}

void EnemyAnimation::GuardPose() {
  if (!IsBusy()) figure_.Play(prefix_ + "GUARD_HOLD", 1);
}

void EnemyAnimation::PlayParry() {
  if (IsBusy()) return;
  PlayWithPrefix(secondParry_ ? "PARRY_2" : "PARRY_1");
  secondParry_ = !secondParry_;
}

void EnemyAnimation::Reel(std::string_view state, float freezeTime, float speed) {
  Freeze(freezeTime);
  drawn_.Shake(0.32f, 2);
  PlayWithPrefix(state, speed);
}

/// As long as the player holds its blade, the enemy moves so slowly that it nearly stands still.
void EnemyAnimation::StaggerInCatch(float freezeTime) { Reel("WOBBLE", freezeTime, 1 / (64 * freezeTime)); }

void EnemyAnimation::Shake(bool playsPain) {
  if (IsBusy()) return;
  if (!logic_.Grid.IsMoving()) drawn_.Shake(0.17f, 2);
  if (playsPain) PlayWithPrefix("DAMAGE");
}

void EnemyAnimation::Flinch() {
  if (!logic_.Parameter.IS_FIXED_OBJECT) drawn_.Nudge(0.067f, 1);
}

void EnemyAnimation::Wince() {
  if (IsBusy()) return;
  Flinch();
  PlayWithPrefix("DAMAGE");
}

void EnemyAnimation::Dead() {
  if (isDead_) return;
  isDead_ = true;
  if (figure_.Has("FELLED")) {
    Play("FELLED");
    fall_.Start(0.52f);  // so long the clip falls; `Barricade::FallDown` counts the same time
  } else if (figure_.Has("MOWN")) {
    Play("MOWN");
    ScatterLeaves(0);
  } else {
    Flinch();
    if (logic_.Parameter.IsBarricade && figure_.Visible()) {
      effect::Effects::Get().Smoke.BreakSmoke.PlaySmall(drawn_.ViewX(), drawn_.ViewY());
    }
    PlayWithPrefix("DEAD");
  }
}

/// The crown of a felled tree reaches the ground.
void EnemyAnimation::OnFallen() {
  for (const float x : {22.f, 38.f}) ScatterLeaves(x);
}

void EnemyAnimation::ScatterLeaves(float toTheRight) {
  const engine::Point place = figure_.WorldPlace();
  effect::Effects::Get().BreakLeaf.Play(place.x + toTheRight, place.y - 8);
}

void EnemyAnimation::Tired() {
  if (!IsBusy()) PlayWithPrefix("SLEEP", 1 / 0.48f);  // the same, but so fast that it pants
}

void EnemyAnimation::PlayPose(std::string_view state, float freezeTime, float speed) {
  if (isDead_) return;
  if (!figure_.Has(state)) engine::LogWarning("NotFoundAnimatorStateName : ", state);
  Play(state, speed);
  Freeze(freezeTime);
}

void EnemyAnimation::PlayPoseOfDead(std::string_view state) { Play(state); }

}  // namespace game::enemy::view
