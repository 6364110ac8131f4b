#include "claymore.h"

#include "blow.h"
#include "game/enemy/logic/logic_root.h"
#include "mind.h"
#include "utility.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using enum ENUM::EnemysAbility;
using ENUM::TextID;

namespace {

constexpr Step kLongRest{.Wait = 0.88f};

constexpr Step kUpperSlash[] = {Blow(CLAYMORE_UPPER_SLASH), kShortRest};
constexpr Step kJumpSlash[] = {Blow(CLAYMORE_JUMP_SLASH, TextID::ABILITY_NAME_JUMP_SLASH), kShortRest};
constexpr Step kBigRollJumpSlash[] = {Blow(CLAYMORE_BIG_ROLL_JUMP_SLASH, TextID::ABILITY_NAME_BIG_ROLL_SLASH),
                                      kShortRest};
constexpr Step kDoubleRollSlash[] = {Blow(CLAYMORE_DOUBLE_ROLL_SLASH, TextID::ABILITY_NAME_ROLL_SLASH), kLongRest};
constexpr Step kDashSlash[] = {Blow(CLAYMORE_DASH_UPPER_SLASH), Blow(CLAYMORE_FALL_SLASH), kLongRest};
constexpr Step kDashThrustCombo[] = {Blow(CLAYMORE_DASH_QUICK_FALL_SLASH), Blow(CLAYMORE_DASH_QUICK_UPPER_SLASH),
                                     Blow(CLAYMORE_THRUST), kLongRest};
constexpr Step kRollJumpCombo[] = {Blow(CLAYMORE_DASH_QUICK_UPPER_SLASH),
                                   Blow(CLAYMORE_DASH_QUICK_FALL_SLASH),
                                   {.Name = TextID::ABILITY_NAME_ROLL_SLASH, .Action = CLAYMORE_ROLL_JUMP_SLASH},
                                   kLongRest};

constexpr Step kMoveBackstep[] = {{.Action = ENUM::EnemysAbility::MoveBack}, {.Wait = 1.24f}};

}  // namespace

AI_ChainClaymore::AI_ChainClaymore(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame),
      DoubleRollSlash(*this, kDoubleRollSlash),
      DashSlash(*this, kDashSlash),
      UpperSlash(*this, kUpperSlash) {}

Routine* AI_ChainClaymore::ToForkRoutine() {
  const int distance = Distance();
  const int fromPost = Logic().Grid.X() - Logic().Grid.InitialX();
  if (distance == 1 || distance == 2) {
    LockOn(true);
    if (distance == 2 && fromPost >= 0) return &DashSlash;
    return OneOf({&DoubleRollSlash, &UpperSlash, &UpperSlash});
  }
  if (distance == 0 && fromPost <= 0) return &StepOutFromPlayer;
  if (distance < 0) LockOn(false);
  return Pause(0.32f);
}

void AI_ChainClaymore::OnLoad() { CreateChain(View(), Logic()); }

void AI_ChainClaymore::OnDead() { BreakChain(View()); }

AI_FourKnightClaymore::AI_FourKnightClaymore(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame),
      JumpSlash(*this, kJumpSlash),
      RollJumpCombo(*this, kRollJumpCombo),
      BigRollJumpSlash(*this, kBigRollJumpSlash),
      DashThrustCombo(*this, kDashThrustCombo),
      DashSlash(*this, kDashSlash) {}

Routine* AI_FourKnightClaymore::ToForkRoutine() {
  if (actionCount_ > 4) {
    actionCount_ = 0;
    return OneOf({&MoveDoubleBack, &MoveRightEdge});
  }
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
      ++actionCount_;
      LockOn(true);
      if (!PlayerIsAttacking()) return OneOf({&DashSlash, &DashSlash, &DashThrustCombo, &MoveBack, &MoveBack});
      return OneOf(
          {&DashSlash, &DashSlash, &DashThrustCombo, &MoveBack, &MoveDoubleBack, &MoveDoubleBack, &MoveDoubleBack});
    case 2:
      ++actionCount_;
      LockOn(true);
      return OneOf({&JumpSlash, &JumpSlash, &RollJumpCombo, &MoveBack});
    case 3:
      if (!LockOn()) return Pause(0.32f);
      ++actionCount_;
      return &BigRollJumpSlash;
    default: return LoseSight(0.64f);
  }
}

AI_BrokenSword_A::AI_BrokenSword_A(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Behaviour(logic, awakeWaitFrame), MoveBackstep(*this, kMoveBackstep) {}

Routine* AI_BrokenSword_A::ToForkRoutine() {
  const int distance = Distance();
  return distance <= 0 || (distance == 1 && Draw(3) == 0) ? &MoveBackstep : Pause(0.96f);
}

static const Mind kMinds[] = {
    {"AI_ChainClaymore", Make<AI_ChainClaymore>},
    {"AI_FourKnightClaymore", Make<AI_FourKnightClaymore>},
    {"AI_ShellFourClaymore", Make<AI_FourKnightClaymore>},
    {"AI_BrokenSword_A", Make<AI_BrokenSword_A>},
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
