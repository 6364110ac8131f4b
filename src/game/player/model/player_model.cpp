#include "player_model.h"

#include <algorithm>
#include <utility>

#include "engine/log.h"
#include "engine/number.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_manager.h"
#include "game/stage/logic/logic_root.h"
#include "landing.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using engine::Seconds;
using ENUM::FB;
using ENUM::GuardCategory;
using ENUM::PlayersAbility;

namespace {

constexpr float kRun = 0.75f;  // of a step's time

}  // namespace

PlayerParts::PlayerParts(PlayerModel& whole, const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage,
                         PhantomObject::Enemy::EnemyManager& enemy, Model::ShootArrow& shootArrow)
    : Data(data),
      Stage(stage),
      Enemy(enemy),
      ShootArrow(shootArrow),
      Whole(whole),
      Grid(stage.Field, enemy, EnchantVariantStates) {}

PlayerModel::PlayerModel(const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage,
                         PhantomObject::Enemy::EnemyManager& enemy, Model::ShootArrow& shootArrow)
    : PlayerParts(*this, data, stage, enemy, shootArrow) {
  Grid.OnUpdateGrid.To<&PlayerModel::Event_UpdateGrid>(*this);
  Grid.OnMoveFinish.To<&PlayerModel::Event_MoveFinish>(*this);
  Guard.OnUpdateState.To<&PlayerModel::Event_UpdateGuard>(*this);
  HP.OnUpdateHP.To<&PlayerModel::Event_UpdateHP>(*this);
  HP.OnDead.To<&PlayerModel::Event_Dead>(*this);
  OverHeal.OnUpdateTimer.To<&PlayerModel::Event_OverHeal_UpdateTimer>(*this);
  Debuff.Poison.OnUpdateDamage.To<&PlayerModel::Event_Poison_UpdateDamage>(*this);
  Dodge.OnSuccessTimerStart.To<&PlayerModel::Event_DodgeSuccess>(*this);
  Wobble.OnUpdateActive.To<&PlayerModel::Event_UpdateWobble>(*this);
  Inventory.OnItemBox_UpdateMAIN.To<&PlayerModel::Event_UpdateMAIN>(*this);
  Inventory.OnItemBox_UpdateSUB.To<&PlayerModel::Event_UpdateSUB>(*this);
  Inventory.OnItemBox_EatFood.To<&PlayerModel::Event_EatFood>(*this);
  Inventory.OnItemBox_TakeItem.To<&PlayerModel::Event_TakeItem>(*this);
  Inventory.OnItemBox_ReplaceMAIN.To<&PlayerModel::SetLoad_ForUpdateMainEquip>(*this);
}

void PlayerModel::Initialize() {
  ToDrawIn(*this);
  Inventory.SetItemBox_Load();
  const DataAsset_Player& item = ImportMainItem();
  HP.Initialize_FirstTime(std::max(Inventory.ItemBox_MAIN().ItemData.HP(), 1), Parameter.HP_Max());
  LoadMainItem(item);
  Grid.Initialize(0, 0, 0);
  AttackToggle.Load(false);
}

void PlayerModel::SetLoad_ForUpdateMainEquip() {
  SetAction_Suspend_ChargeCancel();  // it was the other weapon's, and so was an answer to a dodge
  Dodge.SetCounterAbilityRelease();
  ToDrawIn(*this);
  const DataAsset_Player& item = ImportMainItem();
  HP.Initialize_UpdateEquip(Inventory.ItemBox_MAIN().ItemData.HP(), Parameter.HP_Max());
  LoadMainItem(item);
  AttackToggle.Load(MemoryToggleState.GetTrigger(item.ITEM_ID));
}

const DataAsset_Player& PlayerModel::ImportMainItem() {
  const DataAsset_Player& item = Data.GetPlayer(Inventory.ItemBox_MAIN().ItemData.ItemName());
  Parameter.Import(item);
  EnchantVariantStates.SetSync_UpdateEquip();
  return item;
}

void PlayerModel::LoadMainItem(const DataAsset_Player& item) {
  EnchantVariantStates.SetSync_UpdateHP();
  OverHeal.SetSync_UpdateEquip(Inventory.ItemBox_MAIN().ItemData.OverHeal());
  Ability.Import(item);
  BladeWalk.SetSync_UpdateEquip();
  Recast.SetUpdateEquip(item, Data);
  Guard.Initialize_UpdateEquip(Parameter.Guard_Value(), Parameter.Guard_RecoveryTime());
  PassiveParry.SetUpdateEquip(Parameter.Parry_RecoveryTime());
  Falter.Initialize();
  Debuff.SetSync_UpdateEquip();
}

bool PlayerModel::SetAction(PlayersAbility ability, bool hasActionDelayCancel) {
  if (ENUM::IS_PRIMARY(ability)) return UsePrimaryAbility(ability);
  if (!IsAvailableAbility(ability, hasActionDelayCancel)) return false;
  engine::LogInformation("Action = ", ability);
  ToDrawIn(*this);
  Action.SetCharge_Single(ability);
  return true;
}

void PlayerModel::SetAction_Hold(const ComponentLogic::ActionLogicManager::HoldList& list, bool hasActionDelayCancel) {
  holding_ = false;
  if (ENUM::IS_PRIMARY(list.Ability[1])) return;
  holding_ = IsAvailableAbility(list.Ability[1], hasActionDelayCancel) && Action.SetCharge_OnPress(list);
  if (holding_) {
    ToDrawIn(*this);
  } else {
    engine::LogInformation("CantUse ThisAbility : ", list.Ability[1]);
  }
}

void PlayerModel::SetAction_OnRelease() {
  if (std::exchange(holding_, false)) Action.SetCharge_OnRelease();
}

void PlayerModel::SetUpdateCombo() {
  if (Action.GetEnterAbility() == PlayersAbility::NONE) return;
  const DataAsset_PlayersAbility& ability = Ability.GetAbility(Action.GetEnterAbility());
  OnComboStart({ability.COMBO_CLICK, ability.COMBO_LFLICK, ability.COMBO_RFLICK, Seconds(ability.COMBO_WAIT_FRAME),
                Seconds(ability.DELAY_FRAME)});
}

bool PlayerModel::UsePrimaryAbility(PlayersAbility ability) {
  switch (ability) {
    case PlayersAbility::MoveForward: return ToMove(FB::FORWARD);
    case PlayersAbility::MoveBack: return ToMove(FB::BACK);
    case PlayersAbility::Guard_Hold:
      if (Guard_IsAvailable()) SetGuard_Start(GuardCategory::HOLD);
      return true;
    case PlayersAbility::Guard_Release: SetGuard_Release(); return true;
    case PlayersAbility::FlickParry:
      if (FlickParry_IsAvailable() && FlickParry.SetParry(Parameter.Parry_TimeLength(), Parameter.Parry_DelayTime())) {
        EnchantVariantStates.SetSync_UpdateParry();
        ToHarvestSlash(*this);
      }
      return true;
    case PlayersAbility::PassiveParry:
      if (PassiveParry_IsAvailable() &&
          PassiveParry.SetOnPress(Inventory.ItemBox_MAIN().ItemData.ToHasValue(ENUM::Enchant::SHISUI),
                                  EnchantVariantStates.ChargeParry.IsActive()))
        EnchantVariantStates.SetSync_UpdateParry();
      return true;
    default: return false;
  }
}

bool PlayerModel::ToMove(FB direction) {
  if (!Move_IsAvailable(direction) || !EnchantBind_IsAvailable(direction)) return false;
  ToDrawIn(*this);
  const bool toggle = AttackToggle.State_Toggle();
  if (direction == FB::BACK) {
    const float time = Parameter.MoveBackward_TimeLength(toggle);
    if (time <= 0) return false;
    Grid.ToMove_Backward(time);
    if (Guard.State_Current() != GuardCategory::PASSIVE) {
      Dodge.SetDodge(Parameter.Dodge_TimeLength(), Grid.MoveTimeLength_FirstHarf(), Grid.MoveTimeLength_LatterHarf());
    }
    return true;
  }
  const float time = Parameter.MoveForward_TimeLength(toggle);
  if (time <= 0) return false;
  const bool clear = Enemy.FindEnemyToIndex(Grid.X() + 1, Grid.Y(), true) < 0 &&
                     Enemy.FindEnemyToIndex(Grid.X() + 2, Grid.Y(), true) < 0;
  if (clear) {
    Grid.ToMove_Run(time * kRun);
  } else {
    Grid.ToMove_Forward(time);
  }
  return true;
}

void PlayerModel::SetAttackToggle(bool toggle) {
  if (!IsAwake() || Guard.State_Current() == GuardCategory::HOLD || FlickParry.IsBusy() || Inventory.States_IsOpen())
    return;
  engine::LogInformation("AttackToggle Update = ", toggle ? "True" : "False");
  AttackToggle.SetToggle(toggle);
  MemoryToggleState.SetTrigger(Parameter.ItemName(), toggle);
}

void PlayerModel::SetGuard_Start(GuardCategory category) {
  ToDrawIn(*this);
  Guard.SetGuard(category, EnchantVariantStates.ChargeGuard.Percent());
}

void PlayerModel::SetGuard_Release() { Guard.SetRelease(Parameter.Guard_RecoveryTime()); }

void PlayerModel::SetGuard_GuardBreak(float freezeTimeLength) {
  Guard.SetGuardBreak(freezeTimeLength, Parameter.Guard_RecoveryTime());
}

void PlayerModel::SetPassiveParry_OnRelease() { PassiveParry.SetOnRelease(Parameter.Parry_RecoveryTime()); }

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
