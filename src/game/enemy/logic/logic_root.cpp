#include "logic_root.h"

#include "game/core/data_asset_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/enemy_manager.h"
#include "game/stage/logic/logic_root.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Logic {

using ENUM::EnemysAbility;
using ENUM::GuardCategory;

LogicRoot::LogicRoot(EnemyManager& manager, int index) : Manager(manager), Grid(manager), index_(index) {}

void LogicRoot::Load(int x, int y, ENUM::Enemy name, int maxHP, int aiAwakeWaitFrame) {
  const DataAsset_Enemy& kind = Manager.Data.GetEnemy(name);
  Parameter = {.Kind = &kind,
               .ENEMY_NAME = name,
               .IS_BARRICADE = name < ENUM::Enemy::BARRICADE_END_INDEX,
               .DAMAGE_RATE = kind.DAMAGE_RATE};
  HP.Load(maxHP);
  const Stage::Logic::Field::Ground* ground = Manager.Stage.Field.FindGround(x, y);
  if (!ground) return;
  Grid.Load(x, y, ground->FieldIndex);
  Parry.SetDeactive();
  Guard.Initialize(kind.GUARD);
  Behaviour::Load(AI, *this, kind.AI_OBJECT, aiAwakeWaitFrame);
}

void LogicRoot::Retry() {
  Grid.Retry();
  Parry.SetDeactive();
  Guard.Initialize(Parameter.Kind->GUARD);
  if (AI) AI->Event_RETRY();
}

void LogicRoot::Remove() {
  Parameter = {};
  HP.SetErase();
  AI.Remove();
}

bool LogicRoot::Action_IsAvailable_Charge() const {
  return HP.Current() > 0 && !Wobble.IsWobble() && !Action.IsCharging() && !Action.IsAttack() && !Action.IsDelaying() &&
         !Grid.IsMoving() && !FalterCancel.Enabled();
}

void LogicRoot::SetAction(EnemysAbility ability) {
  if (!Action_IsAvailable_Charge()) return;
  switch (ability) {
    case EnemysAbility::MoveForward:
      if (Grid.IsAvailable_MoveForward()) Grid.ToMove_Forward(Parameter.Kind->MOVE_FORWARD_FRAME);
      break;
    case EnemysAbility::MoveBack:
      if (Grid.IsAvailable_MoveBackward()) Grid.ToMove_Backward(Parameter.Kind->MOVE_BACKWARD_FRAME);
      break;
    case EnemysAbility::Guard_Hold: Guard.SetGuard(GuardCategory::HOLD); break;
    case EnemysAbility::Guard_Passive: Guard.SetGuard(GuardCategory::PASSIVE); break;
    case EnemysAbility::Guard_Release: Guard.SetRelease(); break;
    case EnemysAbility::Parry_Hold_OnRecoil: Parry.SetActivate(true); break;
    case EnemysAbility::Parry_Hold_NoRecoil: Parry.SetActivate(false); break;
    case EnemysAbility::Parry_Release: Parry.SetDeactive(); break;
    default: Action.SetAction(Manager.Data.GetEnemysAbility(ability));
  }
}

bool LogicRoot::SetWobble(ENUM::WobbleCategory category, float timeLength) {
  return HP.Current() > 0 && Wobble.SetWobble(category, timeLength);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Logic
