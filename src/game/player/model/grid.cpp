#include "grid.h"

#include <cstdlib>

#include "enchant_variant_states.h"
#include "game/enemy/enemy_manager.h"
#include "game/stage/logic/field.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Grid {

using ENUM::MoveCategory;

namespace {

constexpr int kWeakBarricade = 6;  // with less HP than this it can be slipped through

/// The part of a step's time that goes by before the cell changes.
float DashShare(MoveCategory category) {
  if (category == MoveCategory::FORWARD) return 0.24f;
  return category == MoveCategory::BACKWARD ? 0.31f : 0.44f;
}

}  // namespace

Grid::Grid(const Stage::Logic::Field::Field& field, const Enemy::EnemyManager& enemies,
           const Enchant::EnchantVariantStates& enchant)
    : field_(field), enemies_(enemies), enchant_(enchant) {
  dash_.OnEnd.To<&Grid::Event_Dashed>(*this);
  landing_.OnEnd.To<&Grid::Event_Landed>(*this);
}

void Grid::Initialize(int x, int y, int fieldIndex) {
  x_ = prevX_ = targetX_ = x;
  y_ = prevY_ = y;
  fieldIndex_ = fieldIndex;
  OnInitialize();
}

void Grid::SetEnter(int newX, int newY, int newFieldIndex, bool noticeUpdate) {
  if (newX == x_ && newY == y_ && newFieldIndex == fieldIndex_) return;
  prevX_ = x_;
  prevY_ = y_;
  x_ = newX;
  y_ = newY;
  fieldIndex_ = newFieldIndex;
  if (noticeUpdate) OnUpdateGrid();
}

Blank Grid::IsBlankDetail(int x, int y) const {
  if (x == x_ && y == y_) return Blank::OWN_CELL;
  const Stage::Logic::Field::Ground* ground = field_.FindGround(x, y);
  if (!ground) return Blank::NO_GROUND;
  if (ground->KeepOut) return Blank::KEEP_OUT;
  const int enemy = enemies_.FindEnemyToIndex(x, y, true);
  if (enemy < 0) return Blank::FREE;
  const Enemy::Logic::LogicRoot& logic = enemies_.EnemyList[enemy].Logic;
  return logic.Parameter.IS_BARRICADE && logic.HP.Current() < kWeakBarricade ? Blank::WEAK_BARRICADE : Blank::ENEMY;
}

bool Grid::CanEnterForward(int x) const {
  const Blank blank = IsBlankDetail(x, y_);
  return blank == Blank::FREE || (blank == Blank::WEAK_BARRICADE && enchant_.LeafHide_IsActive);
}

bool Grid::IsAvailable_ToBackward() const {
  const Blank blank = IsBlankDetail(x_ - 1, y_);
  return blank != Blank::NO_GROUND && blank != Blank::KEEP_OUT;
}

void Grid::ToMove_Forward(float timeLength) {
  if (IsAvailable_ToForward() && !IsMoving()) ToMove(MoveCategory::FORWARD, x_ + 1, timeLength);
}

void Grid::ToMove_Run(float timeLength) {
  if (IsAvailable_ToForward() && !IsMoving()) ToMove(MoveCategory::RUN, x_ + 1, timeLength);
}

void Grid::ToMove_Backward(float timeLength) {
  if (IsAvailable_ToBackward() && !IsMoving()) ToMove(MoveCategory::BACKWARD, x_ - 1, timeLength);
}

bool Grid::ToMove_TargetPull(float timeLength) {
  if (!IsAvailable_ToForward()) return false;
  ToMove(MoveCategory::TARGET_PULL, x_ + 1, timeLength);
  return true;
}

bool Grid::ToMove_TargetPush(float timeLength) {
  if (!IsAvailable_ToBackward()) return false;
  ToMove_Backward(timeLength);
  return true;
}

void Grid::ToMove(ENUM::MoveCategory category, int targetX, float timeLength) {
  category_ = category;
  targetX_ = targetX;
  const float dash = DashShare(category) * timeLength;
  landingLength_ = timeLength - dash;
  dash_.Start(dash);
  OnMoveDash();
}

void Grid::Event_Dashed() {
  landing_.Start(landingLength_);
  if (category_ != MoveCategory::BACKWARD && !CanEnterForward(targetX_)) {
    OnMoveCancel();
    return;
  }
  SetEnter(targetX_, y_, fieldIndex_, true);
  OnMoveLanding();
}

void Grid::ToCancel() {
  dash_.Stop();
  landing_.Stop();
}

int Grid::ToOptimizeRangeAmount(int range) const {
  for (int distance = 1; distance <= range; ++distance) {
    const Blank blank = IsBlankDetail(x_ + distance, y_);
    if (blank == Blank::ENEMY || blank == Blank::WEAK_BARRICADE) return distance;
  }
  return range;
}

int Grid::ToOptimizeMoveAmount(int amount, bool jump) const {
  const int direction = amount < 0 ? -1 : 1;
  int result = 0;
  for (int step = 1; step <= std::abs(amount); ++step) {
    const Blank blank = IsBlankDetail(x_ + direction * step, y_);
    const bool passesEnemy = direction < 0 && (blank == Blank::ENEMY || blank == Blank::WEAK_BARRICADE);
    if (blank == Blank::FREE || passesEnemy) {
      result = direction * step;
    } else if (blank != Blank::NO_GROUND || !jump) {
      break;
    }
  }
  return result;
}

AttackMove Grid::ToAttackMove(int amount, bool jump) const {
  if (amount == 0) return {};
  return {
      .IsAvailable = true, .AttackMoveAmount = amount, .StartX = x_, .EndX = x_ + ToOptimizeMoveAmount(amount, jump)};
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Grid
