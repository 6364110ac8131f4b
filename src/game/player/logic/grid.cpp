#include "grid.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "game/enemy/logic/parameter.h"
#include "game/player/gifts/gifts.h"
#include "game/stage/logic/field.h"

namespace game::player {

namespace {

constexpr int kWeakBarricade = 6;  // with less HP than this it can be slipped through

}  // namespace

float DashShare(MoveCategory category) {
  if (category == MoveCategory::FORWARD) return 0.24f;
  return category == MoveCategory::BACKWARD ? 0.31f : 0.44f;
}

Grid::Grid(const stage::Field& field, const enemy::EnemyList& enemies, const Gifts& gift)
    : field_(field), enemies_(enemies), gift_(gift) {
  dash_.OnEnd.To<&Grid::OnDashEnd>(*this);
  landing_.OnEnd.To<&Grid::OnLanded>(*this);
}

void Freeze::Start(float seconds) {
  isFrozen_ = true;
  timer_.Stop();
  if (seconds > 0) timer_.Start(seconds);
}

void Freeze::Stop() {
  isFrozen_ = false;
  timer_.Stop();
}

void Grid::Initialize(int x, int y, int fieldIndex) {
  Cancel();
  x_ = previousX_ = targetX_ = x;
  y_ = targetY_ = y;
  fieldIndex_ = previousFieldIndex_ = fieldIndex;
  OnInitialize();
}

void Grid::Enter(int newX, int newY, int newFieldIndex, bool reports) {
  if (dash_.Enabled()) {  // something else moves him: the step comes to an end where he is
    dash_.Stop();
    landing_.Start(landingLength_);
  }
  if (newX == x_ && newY == y_ && newFieldIndex == fieldIndex_) return;
  previousX_ = std::exchange(x_, newX);
  y_ = newY;
  previousFieldIndex_ = std::exchange(fieldIndex_, newFieldIndex);
  if (reports) OnStep();
}

Obstacle Grid::ObstacleAt(int x, int y) const {
  if (x == x_ && y == y_) return Obstacle::OWN_CELL;
  const stage::Ground* ground = field_.GroundAt(x, y);
  if (!ground) return Obstacle::NO_GROUND;
  if (ground->KeepOut) return Obstacle::KEEP_OUT;
  const int enemy = enemies_.IndexAt(x, y, true);
  if (enemy < 0) return Obstacle::FREE;
  const enemy::EnemyLogic& logic = enemies_.All[enemy].Logic;
  return logic.Parameter.IsBarricade && logic.HP.Current() < kWeakBarricade ? Obstacle::WEAK_BARRICADE
                                                                            : Obstacle::ENEMY;
}

bool Grid::CanEnterForward(int x) const {
  const Obstacle blank = ObstacleAt(x, y_);
  return blank == Obstacle::FREE || (blank == Obstacle::WEAK_BARRICADE && gift_.LeafHide.IsActive());
}

bool Grid::CanStepBackward() const {
  const Obstacle blank = ObstacleAt(x_ - 1, y_);
  return blank != Obstacle::NO_GROUND && blank != Obstacle::KEEP_OUT;
}

void Grid::MoveAhead(game::MoveCategory category, float seconds) {
  if (!CanStepForward() || IsMoving()) return;
  Move(category, x_ + 1, accel_.Enabled() ? seconds / boost_ : seconds);
}

void Grid::StepBackward(float seconds) {
  if (CanStepBackward() && !IsMoving()) Move(MoveCategory::BACKWARD, x_ - 1, seconds);
}

bool Grid::StepPulled(float seconds) {
  if (!CanStepForward()) return false;
  Move(MoveCategory::TARGET_PULL, x_ + 1, seconds);
  return true;
}

bool Grid::StepPushed(float seconds) {
  if (!CanStepBackward()) return false;
  StepBackward(seconds);
  return true;
}

void Grid::Move(game::MoveCategory category, int targetX, float seconds) {
  category_ = category;
  targetX_ = targetX;
  targetY_ = y_;
  landing_.Stop();
  const float dash = DashShare(category) * seconds;
  landingLength_ = seconds - dash;
  dash_.Start(dash);
  OnMoveDash();
}

void Grid::OnDashEnd() {
  landing_.Start(landingLength_);
  if (category_ != MoveCategory::BACKWARD && !CanEnterForward(targetX_)) {
    OnMoveCancel();
    return;
  }
  Enter(targetX_, targetY_, fieldIndex_, true);
}

void Grid::Cancel() {
  dash_.Stop();
  landing_.Stop();
}

void Grid::Hasten(float boost, float seconds) {
  if (seconds <= 0 || accel_.Enabled()) return;
  boost_ = boost <= 0 ? 0.01f : boost >= 10 ? 10.01f : boost;
  accel_.Start(seconds);
}

int Grid::RangeToFoe(int range) const {
  for (int distance = 1; distance <= range; ++distance) {
    const Obstacle blank = ObstacleAt(x_ + distance, y_);
    if (blank == Obstacle::ENEMY || blank == Obstacle::WEAK_BARRICADE) return distance;
  }
  return std::max(range, 0);
}

int Grid::PossibleMove(int amount, bool jump, bool animal) const {
  const int direction = amount < 0 ? -1 : 1;
  int result = 0;
  for (int step = 1; step <= std::abs(amount); ++step) {
    const Obstacle blank = ObstacleAt(x_ + direction * step, y_);
    const bool passes =
        (blank == Obstacle::ENEMY && direction < 0) || (blank == Obstacle::WEAK_BARRICADE && (direction < 0 || animal));
    if (blank == Obstacle::FREE || passes) {
      result = direction * step;
    } else if (blank != Obstacle::NO_GROUND || !jump) {
      break;
    }
  }
  return result;
}

void Grid::PlanAttackMove(int amount, bool isBind, bool jump, bool animal) {
  AttackMove = {};
  if (amount == 0) return;
  if (isBind) amount = 0;
  AttackMove = {
      .IsPlanned = true, .AttackMoveAmount = amount, .StartX = x_, .EndX = x_ + PossibleMove(amount, jump, animal)};
}

}  // namespace game::player
