#pragma once

#include "engine/count_timer.h"
#include "game/core/measures.h"
#include "game/forward.h"

namespace game::player {

/// What is on a cell, for whoever wants to enter it.
enum class Obstacle { FREE, NO_GROUND, KEEP_OUT, ENEMY, WEAK_BARRICADE };

/// Keeps the player from all that he would do himself. Hits still push and pull him.
class Freeze {
 public:
  Freeze() { timer_.OnEnd.To<&Freeze::Stop>(*this); }

  void Start(float seconds = 0);  ///< 0: until it is stopped, or begins anew for some seconds
  void Stop();
  bool IsFrozen() const { return isFrozen_; }

 private:
  bool isFrozen_ = false;
  engine::CountTimer timer_;
};

/// How far an attack carries the player.
struct AttackMove {
  int Columns = 0;  ///< what the ability asks for, if nothing binds him; below 0 backward
  int StartX = 0;
  int EndX = 0;  ///< it may be nearer, when something stands in the way
};

float DashShare(MoveCategory category);  ///< the part of a step's time that passes before the cell changes

/// Where the player stands, and the steps from cell to cell.
///
/// A step has two parts, the dash and the landing. He enters the other cell between them. A step takes its full time
/// even when something stands on that cell by then.
class Grid {
 public:
  engine::Event<> OnInitialize;
  engine::Event<> OnStep;
  engine::Event<> OnMoveDash;
  engine::Event<> OnMoveFinish;
  engine::Event<> OnMoveCancel;

  Grid(const stage::Ground& ground, const enemy::EnemyList& enemies, const Gifts& gifts);

  void Initialize(int x, int y, int fieldIndex);
  void Enter(int newX, int newY, int newFieldIndex, bool reports);  ///< `reports`: what is on the cell meets him

  void StepForward(float seconds);
  void Run(float seconds);
  void StepBackward(float seconds);
  void StepPulled(float seconds);  ///< even out of another step
  void FinishStep();               ///< he is where it leads at once, and nothing there meets him
  void Cancel();
  void Hasten(float factor, float seconds);  ///< steps forward are so many times faster for a while

  Obstacle ObstacleAt(int x, int y) const;
  bool IsFree(int x, int y) const { return ObstacleAt(x, y) == Obstacle::FREE; }
  bool CanStepForward() const { return CanEnterForward(x_ + 1); }
  bool CanStepBackward() const;  ///< also where an enemy stands
  bool IsAt(int x, int y) const { return x == x_ && y == y_; }

  /// The distance of the nearest enemy within a range, or the range.
  int RangeToFoe(int range) const;

  void PlanAttackMove(int columns, bool overGaps, bool overWeakBarricades);

  int X() const { return x_; }
  int Y() const { return y_; }
  int PreviousX() const { return previousX_; }
  int TargetX() const { return IsDashing() ? targetX_ : x_; }  ///< the cell to which he steps, or his own
  int FieldIndex() const { return fieldIndex_; }
  int PreviousFieldIndex() const { return previousFieldIndex_; }
  float ViewX() const { return ToViewX(x_); }
  float ViewY() const { return ToViewY(y_); }
  float TargetViewX() const { return ToViewX(TargetX()); }

  bool IsMoving() const { return dash_.Enabled() || landing_.Enabled(); }
  bool IsDashing() const { return dash_.Enabled(); }
  float DashTime() const { return dash_.Length(); }
  float LandingTime() const { return landingLength_; }
  float MoveTime() const { return dash_.Length() + landingLength_; }
  game::MoveCategory MoveCategory() const { return category_; }

  player::Freeze Freeze;
  player::AttackMove AttackMove;

 private:
  bool CanEnterForward(int x) const;
  int PossibleMove(int columns, bool overGaps, bool overWeakBarricades) const;
  void MoveAhead(game::MoveCategory category, float seconds);
  void Move(game::MoveCategory category, int targetX, float seconds);
  void OnDashEnd();
  void Arrive(bool reports);
  void OnLanded() { OnMoveFinish(); }

  const stage::Ground& ground_;
  const enemy::EnemyList& enemies_;
  const Gifts& gifts_;

  int x_ = -1;
  int y_ = -1;
  int previousX_ = -1;
  int targetX_ = -1;
  int fieldIndex_ = -1;
  int previousFieldIndex_ = -1;

  game::MoveCategory category_{};
  engine::CountTimer dash_;
  engine::CountTimer landing_;
  float landingLength_ = 0;
  engine::CountTimer haste_;
  float hasteFactor_ = 1;
};

}  // namespace game::player
