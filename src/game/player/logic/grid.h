#pragma once

#include "engine/count_timer.h"
#include "game/core/measures.h"
#include "game/names/combat.h"
#include "game/player/logic/player_parts.h"

namespace game::player {

/// What stands in the way on a cell.
enum class Obstacle { FREE, OWN_CELL, NO_GROUND, KEEP_OUT, ENEMY, WEAK_BARRICADE };

/// A time, or until further notice, in which the player takes no step.
class Freeze {
 public:
  Freeze() { timer_.OnEnd.To<&Freeze::Stop>(*this); }

  void Start() { Start(0); }
  void Start(float seconds);  ///< 0: until it is suspended
  void Stop();
  bool IsFrozen() const { return isFrozen_; }

 private:
  bool isFrozen_ = false;
  engine::CountTimer timer_;
};

/// The cells that an attack carries the player over.
struct AttackMove {
  bool IsPlanned = false;
  int AttackMoveAmount = 0;  ///< what the ability asked for; backward below 0
  int StartX = 0;
  int EndX = 0;
};

float DashShare(MoveCategory category);  ///< the part of a step's time that goes by before the cell changes

/// Where the player stands, and the steps from cell to cell.
///
/// A step dashes, changes the cell, then lands. It takes its full time even when the cell ahead turns out to be taken.
class Grid {
 public:
  engine::Event<> OnInitialize;
  engine::Event<> OnStep;
  engine::Event<> OnMoveDash;
  engine::Event<> OnMoveFinish;
  engine::Event<> OnMoveCancel;

  Grid(const stage::Field& field, const enemy::EnemyList& enemies, const Gifts& gift);

  void Initialize(int x, int y, int fieldIndex);
  void Enter(int newX, int newY, int newFieldIndex, bool reports);

  void StepForward(float seconds) { MoveAhead(MoveCategory::FORWARD, seconds); }
  void Run(float seconds) { MoveAhead(MoveCategory::RUN, seconds); }
  void StepBackward(float seconds);
  bool StepPulled(float seconds);
  bool StepPushed(float seconds);
  void Cancel();
  void Hasten(float boost, float seconds);  ///< steps forward are faster for a while

  Obstacle ObstacleAt(int x, int y) const;
  bool IsFree(int x, int y) const { return ObstacleAt(x, y) == Obstacle::FREE; }
  bool CanStepForward() const { return CanEnterForward(x_ + 1); }
  bool CanStepBackward() const;
  bool IsAt(int x, int y) const { return x >= 0 && y >= 0 && x == x_ && y == y_; }

  /// The distance of the nearest enemy within a range, or the range.
  int RangeToFoe(int range) const;

  /// Plans how far an attack carries the player. `jump` passes gaps, `animal` weak barricades; who is bound stays.
  void PlanAttackMove(int amount, bool isBind, bool jump, bool animal);

  int X() const { return x_; }
  int Y() const { return y_; }
  int PreviousX() const { return previousX_; }
  int TargetX() const { return targetX_; }
  int TargetY() const { return targetY_; }
  int FieldIndex() const { return fieldIndex_; }
  int PreviousFieldIndex() const { return previousFieldIndex_; }
  float ViewX() const { return ToViewX(x_); }
  float ViewY() const { return ToViewY(y_); }
  float TargetViewX() const { return ToViewX(targetX_); }
  float TargetViewY() const { return ToViewY(targetY_); }

  bool IsMoving() const { return IsDashing() || IsLanding(); }
  bool IsDashing() const { return dash_.Enabled(); }
  bool IsLanding() const { return landing_.Enabled(); }
  float DashTime() const { return dash_.Length(); }
  float LandingTime() const { return landingLength_; }
  float MoveTime() const { return dash_.Length() + landingLength_; }
  game::MoveCategory MoveCategory() const { return category_; }

  player::Freeze Freeze;
  player::AttackMove AttackMove;

 private:
  bool CanEnterForward(int x) const;
  int PossibleMove(int amount, bool jump, bool animal) const;
  void MoveAhead(game::MoveCategory category, float seconds);
  void Move(game::MoveCategory category, int targetX, float seconds);
  void OnDashEnd();
  void OnLanded() { OnMoveFinish(); }

  const stage::Field& field_;
  const enemy::EnemyList& enemies_;
  const Gifts& gift_;

  int x_ = -1;
  int y_ = -1;
  int previousX_ = -1;
  int targetX_ = -1;
  int targetY_ = -1;
  int fieldIndex_ = -1;
  int previousFieldIndex_ = -1;

  game::MoveCategory category_ = MoveCategory::FORWARD;
  engine::CountTimer dash_;
  engine::CountTimer landing_;
  float landingLength_ = 0;
  engine::CountTimer accel_;
  float boost_ = 1;
};

}  // namespace game::player
