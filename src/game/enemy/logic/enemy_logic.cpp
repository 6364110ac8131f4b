#include "enemy_logic.h"

#include <algorithm>

#include "action.h"
#include "debuff.h"
#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/enemy_list.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/weapon_modes.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/ground.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "hp.h"
#include "parameter.h"
#include "parry.h"
#include "pinned_arrows.h"
#include "reward.h"
#include "small_states.h"
#include "stagger.h"

namespace game::enemy {

template <class Part, class... With>
Part& EnemyLogic::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

EnemyLogic::EnemyLogic(EnemyList& enemies, int index) : Enemies(enemies), index_(index) {
  HP.OnHPChange.To<&EnemyLogic::AfterHPChange>(*this);
  HP.OnDead.To<&EnemyLogic::AfterDeath>(*this);
  Stagger.OnActiveChange.To<&EnemyLogic::AfterStaggerChange>(*this);
}

void EnemyLogic::TakeHit(const Bullet& bullet) { Hit.TakeHit(bullet); }

bool EnemyLogic::IsThing() const { return Parameter.IsBarricade || Parameter.IsCoffer; }

bool EnemyLogic::Load(const Entry& entry) {
  const stage::Cell* cell = Enemies.Stage.Ground.CellAt(entry.X, entry.Y);
  if (!cell) {
    engine::LogError("NotFoundGround:NoStandEnemy");
    return false;
  }
  id_ = entry.EnemyName;
  Parameter = LoadParameters(id_, entry.Inherited, Enemies.Data);
  Parameter.RESPAWN_ID = entry.RespawnID;
  Parameter.GrewHere = entry.GrewHere;
  HP.Load(entry.MaxHP);
  Grid.Load(entry.X, entry.Y, cell->FieldIndex);
  Initialize();
  enemy::Load(AI, *this, entry.AwakeWaitFrames);
  return true;
}

/// What the last enemy in this slot has begun or suffered does not pass to the next one.
void EnemyLogic::Initialize() {
  Action.Initialize();
  Hit.Initialize();
  Stagger.Stop();
  Stun.Stop();
  BladeWalk.Stop();
  Debuff.Poison.Load();
  Debuff.Sleep.Load(Parameter.DEBUFF_SLEEP_DURABLE, Parameter.DEBUFF_SLEEP_COUNT_LENGTH);
  Debuff.BearTrap.Load(1, static_cast<float>(Parameter.DAMAGE_RATE_TRAP_BIND) / 100);  // 100 hold it for a second
  Debuff.ChainBind.Load(Parameter.DEBUFF_CHAINBIND_DURABLE,
                        static_cast<float>(Parameter.DEBUFF_CHAINBIND_COUNT_LENGTH));
  Parry.Initialize();
  Guard.Initialize(Parameter.GUARD);
  Guard.HealDelay(Guard::kHealDelay);  // the last one may have had its own
  SootReward.RewardValue(0);
  PinnedArrows.Clear();
  StolenItem.Remove();
}

/// An enemy that has fallen to another field stands on its own again. Its HP and what ails it stay, unless its
/// behaviour heals it.
void EnemyLogic::Retry() {
  const auto* const home = Enemies.Stage.Ground.CellAt(Grid.InitialX(), Grid.InitialY());
  Grid.Load(home->X, home->Y, home->FieldIndex);
  Parry.Deactivate();
  Guard.Lower();  // is reported, so that its sign goes out; what follows is not
  Guard.Initialize(Parameter.GUARD);
  AI->NoticeRetry();
}

void EnemyLogic::Remove() {
  HP.FinishDying();  // else its reward would be lost
  DropArrows();
  AI->NoticeFightEnd();
  AI.Remove();
  id_ = Enemy::NONE;
  Parameter = {};
  HP.Clear();
  Grid.Remove();
  Initialize();
}

bool EnemyLogic::CanCharge() const {
  return HP.Current() > 0 && !Debuff.Sleep.IsActive() && !Debuff.IsHeld() && !Stagger.IsStaggering() &&
         !Action.IsCharging() && !Action.IsAttacking() && !Action.IsDelaying() && !Grid.IsMoving() &&
         !Stun.IsStunned() && !BladeWalk.IsActive();
}

void EnemyLogic::StartAction(EnemysAbility ability) {
  engine::LogInformation("EnemyAction = ", ability);
  if (!CanCharge()) return;  // it must be free even to lower its guard
  switch (ability) {
    case EnemysAbility::MoveForward:
      if (Grid.CanStepForward()) Grid.StepForward(Parameter.MOVE_FORWARD_FRAME);
      break;
    case EnemysAbility::MoveBack:
      if (Grid.CanStepBackward()) Grid.StepBackward(Parameter.MOVE_BACKWARD_FRAME);
      break;
    case EnemysAbility::Guard_Hold:
    case EnemysAbility::Guard_Passive: Guard.Raise(); break;
    case EnemysAbility::Guard_Release: Guard.Lower(); break;
    case EnemysAbility::Parry_Hold_OnRecoil: Parry.Activate(true); break;
    case EnemysAbility::Parry_Hold_NoRecoil: Parry.Activate(false); break;
    case EnemysAbility::Parry_Release: Parry.Deactivate(); break;
    default:
      if (const DataAsset_EnemysAbility* found = FindAbility(ability)) Action.StartAction(*found);
  }
}

const DataAsset_EnemysAbility* EnemyLogic::FindAbility(EnemysAbility ability) const {
  const std::vector<EnemysAbility>& has = Parameter.HAS_ABILITY_ID;
  if (std::ranges::find(has, ability) != has.end()) return &Enemies.Data.AbilityOf(ability);
  engine::LogError("<!>NotFound AbilityData : ", ability);
  return has.empty() ? nullptr : &Enemies.Data.AbilityOf(has.front());
}

void EnemyLogic::BeginStagger(StaggerKind category, float seconds) {
  if (HP.Current() > 0) Stagger.Start(category, seconds);
}

void EnemyLogic::AfterHPChange() {
  if (HP.Current() <= 0) Fall();
  OnHPChange();
}

/// A thing gives what it holds as soon as it breaks, a foe only when it has died.
void EnemyLogic::Fall() {
  Action.Interrupt();
  auto& walk = Enemies.Player.BladeWalk;
  if (walk.TargetEnemyIndex() == Index()) walk.Stop();
  AI->NoticeDeath();
  if (IsThing()) OnReward(RewardOf(*this));
  DropArrows();
}

void EnemyLogic::AfterDeath() {
  if (!IsThing()) OnReward(RewardOf(*this));
  AI->NoticeReward();
  OnDead();
}

void EnemyLogic::DropArrows() {
  float time = 0.48f;  // of the first arrow's flight; each further one flies a little longer
  for (const ItemData& arrow : PinnedArrows.ArrowList()) {
    if (arrow.Exists()) Enemies.Stage.LeaveDropItem(PulledArrow(*this, arrow, 0, time), Grid.FieldIndex());
    time += 0.16f;
  }
  PinnedArrows.Clear();
}

/// At the end of a stagger there is neither an action nor a guard left to break.
void EnemyLogic::AfterStaggerChange() {
  Action.Interrupt();
  Guard.Break();
  AI->NoticeStagger();
  OnStaggerChange();
}

}  // namespace game::enemy
