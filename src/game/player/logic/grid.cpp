#include "grid.h"

#include <cstdlib>
#include <utility>

#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/player/gifts/gifts.h"
#include "game/stage/logic/ground.h"

namespace game::player {

float DashShare(MoveCategory category) {
  if (category == MoveCategory::FORWARD) return 0.24f;
  return category == MoveCategory::BACKWARD ? 0.31f : 0.44f;  // when he runs or is pulled
}

Grid::Grid(const stage::Ground& ground, const enemy::EnemyList& enemies, const Gifts& gifts)
    : ground_(ground), enemies_(enemies), gifts_(gifts) {
  dash_.OnEnd.To<&Grid::OnDashEnd>(*this);
  landing_.OnEnd.To<&Grid::OnLanded>(*this);
}

void Grid::StepForward(float seconds) { MoveAhead(MoveCategory::FORWARD, seconds); }
void Grid::Run(float seconds) { MoveAhead(MoveCategory::RUN, seconds); }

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
  x_ = previousX_ = x;
  y_ = y;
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
  constexpr int kWeakBarricade = 6;  // HP; whoever hides under leaves slips through a weaker one
  const stage::Cell* cell = ground_.CellAt(x, y);
  if (!cell) return Obstacle::NO_GROUND;
  if (cell->KeepOut) return Obstacle::KEEP_OUT;
  const int enemy = enemies_.IndexAt(x, y);
  if (enemy < 0) return Obstacle::FREE;
  const enemy::EnemyLogic& logic = enemies_.All[enemy].Logic;
  return logic.Parameter.IsBarricade && logic.HP.Current() < kWeakBarricade ? Obstacle::WEAK_BARRICADE
                                                                            : Obstacle::ENEMY;
}

bool Grid::CanEnterForward(int x) const {
  const Obstacle obstacle = ObstacleAt(x, y_);
  return obstacle == Obstacle::FREE || (obstacle == Obstacle::WEAK_BARRICADE && gifts_.LeafHide.IsActive());
}

bool Grid::CanStepBackward() const {
  const Obstacle obstacle = ObstacleAt(x_ - 1, y_);
  return obstacle != Obstacle::NO_GROUND && obstacle != Obstacle::KEEP_OUT;
}

void Grid::MoveAhead(game::MoveCategory category, float seconds) {
  Move(category, x_ + 1, haste_.Enabled() ? seconds / hasteFactor_ : seconds);
}

void Grid::StepBackward(float seconds) {
  if (CanStepBackward() && !IsMoving()) Move(MoveCategory::BACKWARD, x_ - 1, seconds);
}

void Grid::StepPulled(float seconds) { Move(MoveCategory::TARGET_PULL, x_ + 1, seconds); }

void Grid::Move(game::MoveCategory category, int targetX, float seconds) {
  category_ = category;
  targetX_ = targetX;
  landing_.Stop();
  const float dash = DashShare(category) * seconds;
  landingLength_ = seconds - dash;
  dash_.Start(dash);
  OnMoveDash();
}

void Grid::OnDashEnd() { Arrive(true); }

/// Backward he lands in any case, even if the cell has been shut since he set out.
void Grid::Arrive(bool reports) {
  landing_.Start(landingLength_);
  if (category_ != MoveCategory::BACKWARD && !CanEnterForward(targetX_)) return OnMoveCancel();
  Enter(targetX_, y_, fieldIndex_, reports);
}

void Grid::FinishStep() {
  if (!IsDashing()) return;
  dash_.Stop();
  Arrive(false);
}

void Grid::Cancel() {
  dash_.Stop();
  landing_.Stop();
}

void Grid::Hasten(float factor, float seconds) {
  hasteFactor_ = factor;
  haste_.Start(seconds);
}

int Grid::RangeToFoe(int range) const {
  for (int distance = 1; distance <= range; ++distance) {
    const Obstacle obstacle = ObstacleAt(x_ + distance, y_);
    if (obstacle == Obstacle::ENEMY || obstacle == Obstacle::WEAK_BARRICADE) return distance;
  }
  return range;
}

/// Backward he passes enemies, and may end where one stands; forward he stops before them.
int Grid::PossibleMove(int columns, bool overGaps, bool overWeakBarricades) const {
  const int direction = columns < 0 ? -1 : 1;
  int result = 0;
  for (int step = 1; step <= std::abs(columns); ++step) {
    const Obstacle obstacle = ObstacleAt(x_ + direction * step, y_);
    const bool passes = (obstacle == Obstacle::ENEMY && direction < 0) ||
                        (obstacle == Obstacle::WEAK_BARRICADE && (direction < 0 || overWeakBarricades));
    if (obstacle == Obstacle::FREE || passes) {
      result = direction * step;
    } else if (obstacle != Obstacle::NO_GROUND || !overGaps) {
      break;
    }
  }
  return result;
}

void Grid::PlanAttackMove(int columns, bool overGaps, bool overWeakBarricades) {
  AttackMove = {columns, x_, x_ + PossibleMove(columns, overGaps, overWeakBarricades)};
}

}  // namespace game::player
