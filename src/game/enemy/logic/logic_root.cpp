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

namespace game::enemy {

namespace {

/// Those whose place stays theirs, also when they are dead: the music, the gauges and the way on know them by it.
bool IsLocked(Enemy enemy) {
  using enum Enemy;
  constexpr Enemy kLocked[] = {BOSS_ASHDRIFT_CLAYMORE,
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
  HP.OnHPChange.To<&LogicRoot::AfterHPChange>(*this);
  HP.OnDead.To<&LogicRoot::AfterDeath>(*this);
  Wobble.OnActiveChange.To<&LogicRoot::AfterWobbleChange>(*this);
}

bool LogicRoot::Load(const Entry& entry) {
  Remove();
  const stage::Ground* ground = Manager.Stage.Field.FindGround(entry.X, entry.Y);
  if (!ground) {
    engine::LogError("NotFoundGround:NoStandEnemy");
    return false;
  }
  id_ = entry.EnemyName;
  OverwriteLockID = IsLocked(id_);
  Parameter = LoadParameters(id_, entry.InheritEnchants, Manager.Data);
  Parameter.RESPAWN_ID = entry.RespawnID;
  Parameter.ExtraHarvestEnemy = entry.ExtraHarvestEnemy;
  HP.Load(entry.MaxHP);
  Grid.Load(entry.X, entry.Y, ground->FieldIndex);
  Initialize();
  enemy::Load(AI, *this, entry.AwakeWaitFrames);
  return true;
}

/// What the one before has begun or suffered does not pass to the next.
void LogicRoot::Initialize() {
  Action.Initialize();
  Hit.Initialize();
  Wobble.Initialize();
  FalterCancel.Initialize();
  BladeWalk.Stop();
  Debuff.Poison.Load();
  Debuff.Sleep.LoadEnemy(Parameter.DEBUFF_SLEEP_DURABLE, Parameter.DEBUFF_SLEEP_COUNT_LENGTH);
  Debuff.BearTrap.Initialize(1, 1);
  Debuff.ChainBind.Initialize(Parameter.DEBUFF_CHAINBIND_DURABLE,
                              static_cast<float>(Parameter.DEBUFF_CHAINBIND_COUNT_LENGTH));
  Parry.Initialize();
  Guard.Initialize(Parameter.GUARD, Parameter.AI_MODIFIER_PERCENT_GUARD);
  Guard.RecoveryTimeLength(Guard::kRecoveryTime);
  CountSootReward.RewardValue(0);
  OnHitArrow.Clear();
  StealItem.Remove();
}

/// Whoever has fallen to another field is back on his own.
void LogicRoot::Retry() {
  const auto* const home = Manager.Stage.Field.FindGround(Grid.InitialX(), Grid.InitialY());
  if (home) Grid.Enter(Grid.InitialX(), Grid.InitialY(), home->FieldIndex);
  Grid.Retry();
  Parry.Deactivate();
  Guard.Release();
  Guard.Initialize(Parameter.GUARD, Parameter.AI_MODIFIER_PERCENT_GUARD);
  if (AI) AI->NoticeRetry();
}

void LogicRoot::Remove() {
  if (id_ == Enemy::NONE) return;
  HP.FinishDying();
  if (AI) AI->NoticePlayerDeath();
  AI.Remove();
  id_ = Enemy::NONE;
  Parameter = {};
  HP.Erase();
  Grid.Remove();
  Initialize();
}

bool LogicRoot::CanCharge() const {
  return HP.Current() > 0 && !Debuff.Sleep.IsActive() && !Debuff.IsHeld() && !Wobble.IsWobble() &&
         !Action.IsCharging() && !Action.IsAttack() && !Action.IsDelaying() && !Grid.IsMoving() &&
         !FalterCancel.IsFaltering() && !BladeWalk.IsActive();
}

void LogicRoot::StartAction(EnemysAbility ability) {
  engine::LogInformation("EnemyAction = ", ability);
  if (!CanCharge()) return;
  switch (ability) {
    case EnemysAbility::PRIMARY_START_INDEX:
    case EnemysAbility::Hiding_Hold:
    case EnemysAbility::Hiding_Release:
    case EnemysAbility::PRIMARY_END_INDEX: break;
    case EnemysAbility::MoveForward:
      if (Grid.CanStepForward()) Grid.StepForward(Parameter.MOVE_FORWARD_FRAME);
      break;
    case EnemysAbility::MoveBack:
      if (Grid.CanStepBackward()) Grid.StepBackward(Parameter.MOVE_BACKWARD_FRAME);
      break;
    case EnemysAbility::Guard_Hold: Guard.Raise(GuardCategory::HOLD); break;
    case EnemysAbility::Guard_Passive: Guard.Raise(GuardCategory::PASSIVE); break;
    case EnemysAbility::Guard_Release: Guard.Release(); break;
    case EnemysAbility::Parry_Hold_OnRecoil: Parry.Activate(true); break;
    case EnemysAbility::Parry_Hold_NoRecoil: Parry.Activate(false); break;
    case EnemysAbility::Parry_Release: Parry.Deactivate(); break;
    default:
      if (const DataAsset_EnemysAbility* found = FindAbility(ability)) Action.StartAction(*found);
  }
}

/// Whoever is asked for what he cannot do does the first thing that he can.
const DataAsset_EnemysAbility* LogicRoot::FindAbility(EnemysAbility ability) const {
  const std::vector<EnemysAbility>& has = Parameter.HAS_ABILITY_ID;
  if (std::ranges::find(has, ability) != has.end()) return &Manager.Data.AbilityOf(ability);
  engine::LogError("<!>NotFound AbilityData : ", ability);
  return has.empty() ? nullptr : &Manager.Data.AbilityOf(has.front());
}

bool LogicRoot::Stagger(WobbleCategory category, float timeLength) {
  return HP.Current() > 0 && Wobble.Stagger(category, timeLength);
}

void LogicRoot::AfterHPChange() {
  if (HP.Current() <= 0) Fall();
  OnHPChange();
}

/// A thing gives what it holds as it breaks, a foe when it is gone.
void LogicRoot::Fall() {
  Action.Interrupt();
  auto& walk = Manager.Player.BladeWalk;
  if (walk.TargetEnemyIndex() == AllocateIndex()) walk.Stop();
  if (AI) AI->NoticeDeath();
  if (IsThing()) OnReward(RewardOf(*this));
  DropArrows();
}

void LogicRoot::AfterDeath() {
  if (!IsThing()) OnReward(RewardOf(*this));
  if (AI) AI->Event_REWARD();
  OnDead();
}

void LogicRoot::DropArrows() {
  float time = 0.48f;
  for (const ItemData& arrow : OnHitArrow.ArrowList()) {
    if (arrow.Exist()) Manager.Stage.LeaveDropItem(PulledArrow(*this, arrow, 0, time), Grid.FieldIndex());
    time += 0.16f;
  }
  OnHitArrow.Clear();
}

void LogicRoot::AfterWobbleChange() {
  Action.Interrupt();
  Guard.Break(engine::Percent(50, Guard.Max()));
  if (AI) AI->NoticeWobble();
  OnWobbleChange();
}

}  // namespace game::enemy
