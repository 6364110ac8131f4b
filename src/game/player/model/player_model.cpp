#include "player_model.h"

#include <algorithm>
#include <utility>

#include "ability.h"
#include "action.h"
#include "action_event.h"
#include "attack_toggle.h"
#include "bun_nage_catch_timer.h"
#include "debuff.h"
#include "dodge.h"
#include "engine/log.h"
#include "engine/number.h"
#include "falter.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/hit.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/parry.h"
#include "game/enemy/logic/small_states.h"
#include "game/enemy/logic/wobble.h"
#include "game/names/combat.h"
#include "game/names/enchant.h"
#include "game/names/players_ability.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/items/eat_food.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/items/item_collection.h"
#include "game/player/items/track_usagi_link.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/enemy_list.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/fish_point.h"
#include "game/stage/logic/item_bank.h"
#include "game/stage/logic/kumono_ito.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/logic/msg_board.h"
#include "game/stage/logic/nutrient.h"
#include "game/stage/logic/primary.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/logic/warp_memory.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "hp.h"
#include "landing.h"
#include "over_heal.h"
#include "parameter.h"
#include "parry.h"
#include "recast.h"
#include "transport.h"
#include "weapon_modes.h"
#include "wobble.h"

namespace game::player {

using engine::Seconds;

namespace {

constexpr float kRun = 0.75f;  // of a step's time

}  // namespace

template <class Part, class... With>
Part& PlayerParts::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

PlayerParts::PlayerParts(PlayerModel& whole, const DataRoot& data, stage::LogicRoot& stage, enemy::EnemyManager& enemy,
                         player::ShootArrow& shootArrow)
    : Data(data),
      Stage(stage),
      Enemy(enemy),
      ShootArrow(shootArrow),
      Whole(whole),
      Grid(Make<player::Grid>(stage.Field, enemy, EnchantVariantStates)) {}

PlayerModel::PlayerModel(const DataRoot& data, stage::LogicRoot& stage, enemy::EnemyManager& enemy,
                         player::ShootArrow& shootArrow)
    : PlayerParts(*this, data, stage, enemy, shootArrow) {
  Grid.OnStep.To<&PlayerModel::AfterStep>(*this);
  Grid.OnMoveFinish.To<&PlayerModel::AfterMove>(*this);
  Guard.OnStateChange.To<&PlayerModel::AfterGuardChange>(*this);
  HP.OnHPChange.To<&PlayerModel::AfterHPChange>(*this);
  HP.OnDead.To<&PlayerModel::AfterDeath>(*this);
  OverHeal.OnTick.To<&PlayerModel::OnOverHealTick>(*this);
  Debuff.Poison.OnTick.To<&PlayerModel::AfterPoisonTick>(*this);
  Dodge.OnSuccess.To<&PlayerModel::AfterDodge>(*this);
  Wobble.OnActiveChange.To<&PlayerModel::AfterWobbleChange>(*this);
  Inventory.OnInHandChange.To<&PlayerModel::AfterInHandChange>(*this);
  Inventory.OnReadyChange.To<&PlayerModel::AfterReadyChange>(*this);
  Inventory.OnEat.To<&PlayerModel::AfterEat>(*this);
  Inventory.OnTakeItem.To<&PlayerModel::AfterTakeItem>(*this);
  Inventory.OnInHandReplace.To<&PlayerModel::FollowWeapon>(*this);
}

void PlayerModel::CancelAction() { Action.Cancel(); }
void PlayerModel::InterruptAction() { Action.SuspendTriggers(); }
void PlayerModel::TakeHit(const Bullet& bullet) { Hit.TakeHit(bullet); }
void PlayerModel::StepPushed() { Grid.StepPushed(kPushTime); }
void PlayerModel::StepPulled() { Grid.StepPulled(kPushTime); }

void PlayerModel::Initialize() {
  DrawIn(*this);
  Inventory.Load();
  const DataAsset_Player& item = ImportMainItem();
  HP.Initialize(std::max(Inventory.InHand().ItemData.HP(), 1), Parameter.MaxHP());
  LoadMainItem(item);
  Grid.Initialize(0, 0, 0);
  AttackToggle.Load(false);
}

void PlayerModel::FollowWeapon() {
  CancelAction();  // it was the other weapon's, and so was an answer to a dodge
  Dodge.ForgetCounterAbility();
  DrawIn(*this);
  const DataAsset_Player& item = ImportMainItem();
  HP.FollowWeapon(Inventory.InHand().ItemData.HP(), Parameter.MaxHP());
  LoadMainItem(item);
  AttackToggle.Load(MemoryToggleState.IsOn(item.ITEM_ID));
}

const DataAsset_Player& PlayerModel::ImportMainItem() {
  const DataAsset_Player& item = Data.ItemOf(Inventory.InHand().ItemData.ItemName());
  Parameter.Import(item);
  EnchantVariantStates.FollowWeapon();
  return item;
}

void PlayerModel::LoadMainItem(const DataAsset_Player& item) {
  EnchantVariantStates.FollowHP();
  OverHeal.FollowWeapon(Inventory.InHand().ItemData.OverHeal());
  Ability.Import(item);
  BladeWalk.FollowWeapon();
  Recast.FollowWeapon(item, Data);
  Guard.FollowWeapon(Parameter.GuardValue(), Parameter.GuardRecoveryTime());
  PassiveParry.FollowWeapon(Parameter.ParryRecoveryTime());
  Falter.Initialize();
  Debuff.FollowWeapon();
}

bool PlayerModel::StartAction(PlayersAbility ability, bool hasActionDelayCancel) {
  if (IsPrimary(ability)) return UsePrimaryAbility(ability);
  if (!CanUseAbility(ability, hasActionDelayCancel)) return false;
  engine::LogInformation("Action = ", ability);
  DrawIn(*this);
  Action.StartCharge(ability);
  return true;
}

void PlayerModel::StartHold(const HoldList& list, bool hasActionDelayCancel) {
  holding_ = false;
  if (IsPrimary(list.Ability[1])) return;
  holding_ = CanUseAbility(list.Ability[1], hasActionDelayCancel) && Action.StartHold(list);
  if (holding_) {
    DrawIn(*this);
  } else {
    engine::LogInformation("CantUse ThisAbility : ", list.Ability[1]);
  }
}

void PlayerModel::ReleaseHold() {
  if (std::exchange(holding_, false)) Action.ReleaseHold();
}

void PlayerModel::FollowCombo() {
  if (Action.ChargedAbility() == PlayersAbility::NONE) return;
  const DataAsset_PlayersAbility& ability = Ability.AbilityOf(Action.ChargedAbility());
  OnComboStart({ability.COMBO_CLICK, ability.COMBO_LFLICK, ability.COMBO_RFLICK, Seconds(ability.COMBO_WAIT_FRAME),
                Seconds(ability.DELAY_FRAME)});
}

bool PlayerModel::UsePrimaryAbility(PlayersAbility ability) {
  switch (ability) {
    case PlayersAbility::MoveForward: return Move(FB::FORWARD);
    case PlayersAbility::MoveBack: return Move(FB::BACK);
    case PlayersAbility::Guard_Hold:
      if (CanGuard()) StartGuard(GuardCategory::HOLD);
      return true;
    case PlayersAbility::Guard_Release: ReleaseGuard(); return true;
    case PlayersAbility::FlickParry:
      if (CanFlickParry() && FlickParry.Parry(Parameter.ParryTimeLength(), Parameter.ParryDelayTime())) {
        EnchantVariantStates.FollowParry();
        HarvestBySlash(*this);
      }
      return true;
    case PlayersAbility::PassiveParry:
      if (CanHoldParry() && PassiveParry.Start(Inventory.InHand().ItemData.LevelOf(Enchant::SHISUI),
                                               EnchantVariantStates.ChargeParry.IsActive()))
        EnchantVariantStates.FollowParry();
      return true;
    default: return false;
  }
}

bool PlayerModel::Move(FB direction) {
  if (!CanStep(direction) || !CanStepBound(direction)) return false;
  DrawIn(*this);
  const bool toggle = AttackToggle.IsOn();
  if (direction == FB::BACK) {
    const float time = Parameter.StepBackwardTimeLength(toggle);
    if (time <= 0) return false;
    Grid.StepBackward(time);
    if (Guard.State() != GuardCategory::PASSIVE) {
      Dodge.Start(Parameter.DodgeTimeLength(), Grid.DashTimeLength(), Grid.LandingTimeLength());
    }
    return true;
  }
  const float time = Parameter.StepForwardTimeLength(toggle);
  if (time <= 0) return false;
  const bool clear = Enemy.FindEnemyToIndex(Grid.X() + 1, Grid.Y(), true) < 0 &&
                     Enemy.FindEnemyToIndex(Grid.X() + 2, Grid.Y(), true) < 0;
  if (clear) {
    Grid.Run(time * kRun);
  } else {
    Grid.StepForward(time);
  }
  return true;
}

void PlayerModel::ToggleAttack(bool toggle) {
  if (!IsAwake() || Guard.State() == GuardCategory::HOLD || FlickParry.IsBusy() || Inventory.IsOpen()) return;
  engine::LogInformation("AttackToggle Update = ", toggle ? "True" : "False");
  AttackToggle.Toggle(toggle);
  MemoryToggleState.Remember(Parameter.ItemName(), toggle);
}

void PlayerModel::StartGuard(GuardCategory category) {
  DrawIn(*this);
  Guard.Raise(category, EnchantVariantStates.ChargeGuard.Percent());
}

void PlayerModel::ReleaseGuard() { Guard.Release(Parameter.GuardRecoveryTime()); }

void PlayerModel::BreakGuard(float freezeTimeLength) { Guard.Break(freezeTimeLength, Parameter.GuardRecoveryTime()); }

void PlayerModel::ReleaseParry() { PassiveParry.Release(Parameter.ParryRecoveryTime()); }

}  // namespace game::player
