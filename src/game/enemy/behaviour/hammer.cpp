#include "hammer.h"

#include "blow.h"
#include "game/enemy/enemy_manager.h"
#include "game/player/model/player_parts.h"
#include "game/stage/logic/logic_root.h"
#include "mind.h"
#include "utility.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using enum ENUM::EnemysAbility;
using ENUM::TextID;

namespace {

constexpr Step kSwing[] = {Blow(HAMMER_SWING), kShortRest};
constexpr Step kStamp[] = {Blow(HAMMER_STAMP), kShortRest};
constexpr Step kDashSwing[] = {Blow(HAMMER_DASH_SWING), kShortRest};
constexpr Step kComboSwing[] = {Blow(HAMMER_COMBO_DASH_SWING),
                                {.Action = HAMMER_COMBO_SWING_FALL},
                                {.Action = HAMMER_COMBO_SWING_UPPER},
                                {.Action = HAMMER_COMBO_SWING_FALL},
                                {.Action = HAMMER_COMBO_SWING_UPPER},
                                {.Action = HAMMER_COMBO_SWING_FINISH},
                                kShortRest};

constexpr Step kBigStamp[] = {Blow(LOG_BIG_STAMP, TextID::ABILITY_NAME_STAMP), kShortRest};
constexpr Step kBigSwing[] = {Blow(LOG_BIG_SWING, TextID::ABILITY_NAME_SWING), kShortRest};
constexpr Step kFallStamp[] = {Blow(LOG_FALL_STAMP, TextID::ABILITY_NAME_STAMP), kShortRest};

}  // namespace

Hammer::Hammer(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame), Swing(*this, kSwing), Stamp(*this, kStamp), DashSwing(*this, kDashSwing) {}

bool Hammer::IsGroundAhead() const { return Stage().Field.FindExist(Logic().Grid.X() - 2, Logic().Grid.Y()); }

Routine* Hammer::SwingOrStamp() {
  LockOn(true);
  return IsGroundAhead() ? &Swing : &Stamp;
}

Routine* AI_WalkHammer::ToForkRoutine() {
  if (ToWalkOffMagma(Logic())) return Pause(0.16f);
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1: return SwingOrStamp();
    case 2: return LockOn() ? OneOf({&DashSwing, &DashSwing, &DashSwing, &MoveForward}) : Pause(0.32f);
    case 3: return LockOn() ? &MoveForward : Pause(0.32f);
    default: return LoseSight(0.32f);
  }
}

void AI_WalkHammer::OnDamage() {
  if (OnDamageLockOn(3)) SetRoutine(&MoveForward);
}

Routine* AI_DontMoveHammer::ToForkRoutine() {
  if (ToWalkOffMagma(Logic())) return Pause(0.16f);
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1: return SwingOrStamp();
    case 2:
    case 3: return Pause(0.32f);
    default: return LoseSight(0.64f);
  }
}

void AI_DontMoveHammer::OnDamage() {
  if (OnDamageLockOn(2)) SetRoutine(&MoveForward);
}

AI_BigHammer::AI_BigHammer(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Hammer(logic, awakeWaitFrame), ComboSwing(*this, kComboSwing) {}

Routine* AI_BigHammer::ToForkRoutine() {
  if (ToWalkOffMagma(Logic())) return Pause(0.16f);
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1: LockOn(true); return OneOf({IsGroundAhead() ? &Swing : &DashSwing, &MoveBack, &MoveBack});
    case 2: return LockOn() ? OneOf({&ComboSwing, &ComboSwing, &DashSwing, &MoveForward}) : Pause(0.32f);
    case 3: return LockOn() ? &MoveForward : Pause(0.32f);
    default: return LoseSight(0.32f);
  }
}

void AI_BigHammer::OnDamage() {
  if (OnDamageLockOn(3)) SetRoutine(&MoveForward);
}

Routine* AI_TrapHammer::ToForkRoutine() {
  if (!PlayerIsOnField()) {
    if (!FindTrapRock()) return Pause(1);
    LockOn(true);
    return &Swing;
  }
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1: return SwingOrStamp();
    default: return LoseSight(0.32f);
  }
}

bool AI_TrapHammer::FindTrapRock() const {
  const int ahead = Logic().Grid.X() - Player().Grid.X();
  if (ahead < 1 || ahead > 4) return false;
  const int rock = Logic().Manager.FindEnemyToIndex(Logic().Grid.X() - 1, Logic().Grid.Y(), true);
  return rock >= 0 && Logic().Manager.EnemyList[rock].Logic.ID() == ENUM::Enemy::BARRICADE_ROCK_TRAP;
}

AI_BigLog::AI_BigLog(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame), BigStamp(*this, kBigStamp), BigSwing(*this, kBigSwing) {}

Routine* AI_BigLog::ToForkRoutine() {
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
      LockOn(true);
      swings_ = !swings_;
      return swings_ ? &BigStamp : &BigSwing;
    case 2: LockOn(true); return OneOf({&MoveForward, &BigSwing});
    case 3: return LockOn() ? &MoveForward : Pause(0.96f);
    default: return LoseSight(0.64f);
  }
}

void AI_BigLog::OnAlarm() {
  const bool atHome = Stage().Primary.Infomation.StageName_Now == ENUM::Stage::FOREST_10;
  if (atHome && HomeStage(Logic()) != ENUM::Stage::NONE) PlayMiniBossMusic(Logic());
}

void AI_BigLog::OnDead() { StopMiniBossMusic(); }

AI_DontMoveLog::AI_DontMoveLog(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame), FallStamp(*this, kFallStamp) {}

Routine* AI_DontMoveLog::ToForkRoutine() {
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1: LockOn(true); return &FallStamp;
    default: return LoseSight(0.64f);
  }
}

static const Mind kMinds[] = {
    {"AI_WalkHammer", Make<AI_WalkHammer>}, {"AI_DontMoveHammer", Make<AI_DontMoveHammer>},
    {"AI_BigHammer", Make<AI_BigHammer>},   {"AI_TrapHammer", Make<AI_TrapHammer>},
    {"AI_BigLog", Make<AI_BigLog>},         {"AI_DontMoveLog", Make<AI_DontMoveLog>},
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
