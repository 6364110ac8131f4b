#include "logic_root.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/number.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/enemy_manager.h"
#include "game/player/model/player_parts.h"
#include "game/stage/logic/logic_root.h"
#include "loot.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Logic {

using ENUM::EnemysAbility;
using ENUM::GuardCategory;

namespace {

/// Those whose place stays theirs, also when they are dead: the music, the gauges and the way on know them by it.
bool IsLocked(ENUM::Enemy enemy) {
  using enum ENUM::Enemy;
  constexpr ENUM::Enemy kLocked[] = {BOSS_ASHDRIFT_CLAYMORE,
                                     BOSS_DARKFOREST_ARCHER,
                                     BOSS_RUINCASTLE_GREATSHIELD,
                                     BOSS_SHARKBEACH_TWINLANCE,
                                     BOSS_MAGMAMINE_GIGANTHAMMER,
                                     BOSS_VALLEY_MIMIKIRIMARU,
                                     BOSS_AUTUMNFIELD_VARAZAREER,
                                     BOSS_SHELLFLAME_CLAYMORE,
                                     BOSS_SHELL_FLAME,
                                     BOSS_VOID_SWORD,
                                     BOSS_BIG_ROCK,
                                     BARRICADE_BIG_TREE_COLLAPSE_L,
                                     BARRICADE_BIG_TREE_COLLASPE_R,
                                     BARRICADE_BIG_TREE_BRIDGE,
                                     BARRICADE_CROPS_BIG_TREE_COLLASPE_R,
                                     COFFER_ENCOUNT_BIG_ROCK};
  return std::ranges::find(kLocked, enemy) != std::end(kLocked);
}

}  // namespace

LogicRoot::LogicRoot(EnemyManager& manager, int index) : Manager(manager), index_(index) {
  HP.OnUpdateHP.To<&LogicRoot::Event_UpdateHP>(*this);
  HP.OnDead.To<&LogicRoot::Event_Dead>(*this);
  Wobble.OnUpdateActive.To<&LogicRoot::Event_UpdateWobble>(*this);
}

bool LogicRoot::Load(const Entry& entry) {
  Remove();
  const Stage::Logic::Field::Ground* ground = Manager.Stage.Field.FindGround(entry.X, entry.Y);
  if (!ground) {
    engine::LogError("NotFoundGround:NoStandEnemy");
    return false;
  }
  id_ = entry.EnemyName;
  OverwriteLockID = IsLocked(id_);
  Parameter = Parameter::Load(id_, entry.InheritEnchants, Manager.Data);
  Parameter.RESPAWN_ID = entry.RespawnID;
  Parameter.EXTRA_HARVEST_ENEMY = entry.ExtraHarvestEnemy;
  HP.Load(entry.MaxHP);
  Grid.Load(entry.X, entry.Y, ground->FieldIndex);
  Initialize();
  Behaviour::Load(AI, *this, entry.AI_AwakeWaitFrame);
  return true;
}

/// What the one before has begun or suffered does not pass to the next.
void LogicRoot::Initialize() {
  Action.Initialize();
  Hit.Initialize();
  Wobble.Initialize();
  FalterCancel.Initialize();
  BladeWalk.SetSuspend();
  Debuff.Poison.Load();
  Debuff.Sleep.LoadEnemy(Parameter.DEBUFF_SLEEP_DURABLE, Parameter.DEBUFF_SLEEP_COUNT_LENGTH);
  Debuff.BearTrap.Initialize(1, 1);
  Debuff.ChainBind.Initialize(Parameter.DEBUFF_CHAINBIND_DURABLE,
                              static_cast<float>(Parameter.DEBUFF_CHAINBIND_COUNT_LENGTH));
  Parry.Initialize();
  Guard.Initialize(Parameter.GUARD, Parameter.AI_MODIFIER_PERCENT_GUARD);
  Guard.SetRecoveryTimeLength(Guard::Guard::kRecoveryTime);
  CountSootReward.RewardValue(0);
  OnHitArrow.SetRemove();
  StealItem.ToRemove();
}

/// Whoever has fallen to another field is back on his own.
void LogicRoot::Retry() {
  const auto* const home = Manager.Stage.Field.FindGround(Grid.InitialX(), Grid.InitialY());
  if (home) Grid.SetEnter(Grid.InitialX(), Grid.InitialY(), home->FieldIndex);
  Grid.Retry();
  Parry.SetDeactive();
  Guard.SetRelease();
  Guard.Initialize(Parameter.GUARD, Parameter.AI_MODIFIER_PERCENT_GUARD);
  if (AI) AI->Event_RETRY();
}

void LogicRoot::Remove() {
  if (id_ == ENUM::Enemy::NONE) return;
  HP.FinishDying();
  if (AI) AI->Event_PLAYER_DEAD();
  AI.Remove();
  id_ = ENUM::Enemy::NONE;
  Parameter = {};
  HP.SetErase();
  Grid.Remove();
  Initialize();
}

bool LogicRoot::Action_IsAvailable_Charge() const {
  return HP.Current() > 0 && !Debuff.Sleep.IsActive() && !Debuff.IsHeld() && !Wobble.IsWobble() &&
         !Action.IsCharging() && !Action.IsAttack() && !Action.IsDelaying() && !Grid.IsMoving() &&
         !FalterCancel.IsFaltering() && !BladeWalk.IsActive();
}

void LogicRoot::SetAction(EnemysAbility ability) {
  engine::LogInformation("EnemyAction = ", ability);
  if (!Action_IsAvailable_Charge()) return;
  switch (ability) {
    case EnemysAbility::PRIMARY_START_INDEX:
    case EnemysAbility::Hiding_Hold:
    case EnemysAbility::Hiding_Release:
    case EnemysAbility::PRIMARY_END_INDEX: break;
    case EnemysAbility::MoveForward:
      if (Grid.IsAvailable_MoveForward()) Grid.ToMove_Forward(Parameter.MOVE_FORWARD_FRAME);
      break;
    case EnemysAbility::MoveBack:
      if (Grid.IsAvailable_MoveBackward()) Grid.ToMove_Backward(Parameter.MOVE_BACKWARD_FRAME);
      break;
    case EnemysAbility::Guard_Hold: Guard.SetGuard(GuardCategory::HOLD); break;
    case EnemysAbility::Guard_Passive: Guard.SetGuard(GuardCategory::PASSIVE); break;
    case EnemysAbility::Guard_Release: Guard.SetRelease(); break;
    case EnemysAbility::Parry_Hold_OnRecoil: Parry.SetActivate(true); break;
    case EnemysAbility::Parry_Hold_NoRecoil: Parry.SetActivate(false); break;
    case EnemysAbility::Parry_Release: Parry.SetDeactive(); break;
    default:
      if (const DataAsset_EnemysAbility* found = FindAbility(ability)) Action.SetAction(*found);
  }
}

/// Whoever is asked for what he cannot do does the first thing that he can.
const DataAsset_EnemysAbility* LogicRoot::FindAbility(EnemysAbility ability) const {
  const std::vector<EnemysAbility>& has = Parameter.HAS_ABILITY_ID;
  if (std::ranges::find(has, ability) != has.end()) return &Manager.Data.GetEnemysAbility(ability);
  engine::LogError("<!>NotFound AbilityData : ", ability);
  return has.empty() ? nullptr : &Manager.Data.GetEnemysAbility(has.front());
}

bool LogicRoot::SetWobble(ENUM::WobbleCategory category, float timeLength) {
  return HP.Current() > 0 && Wobble.SetWobble(category, timeLength);
}

void LogicRoot::Event_UpdateHP() {
  if (HP.Current() <= 0) Fall();
  OnHP_Update();
}

/// A thing gives what it holds as it breaks, a foe when it is gone.
void LogicRoot::Fall() {
  Action.SetSuspend_FORCE();
  auto& walk = Manager.Player.BladeWalk;
  if (walk.TargetEnemyIndex() == AllocateIndex()) walk.SetSuspend();
  if (AI) AI->Event_DEAD();
  if (IsThing()) OnReward(ToReward(*this));
  DropArrows();
}

void LogicRoot::Event_Dead() {
  if (!IsThing()) OnReward(ToReward(*this));
  if (AI) AI->Event_REWARD();
  OnHP_Dead();
}

void LogicRoot::DropArrows() {
  float time = 0.48f;
  for (const GenericUtility::ItemData& arrow : OnHitArrow.ArrowList()) {
    if (arrow.Exist()) Manager.Stage.LeaveDropItem(PulledArrow(*this, arrow, 0, time), Grid.FieldIndex());
    time += 0.16f;
  }
  OnHitArrow.SetRemove();
}

void LogicRoot::Event_UpdateWobble() {
  Action.SetSuspend_FORCE();
  Guard.SetGuardBreak(engine::Percent(50, Guard.Max()));
  if (AI) AI->Event_WOBBLE();
  OnWobble_Update();
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Logic
