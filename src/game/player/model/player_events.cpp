// What the model does itself when one of its parts reports, before anybody else hears of it.

#include "game/enemy/enemy_manager.h"
#include "game/world/camera_work.h"
#include "landing.h"
#include "player_model.h"
#include "travel.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using ENUM::HP_UpdateFactor;

void PlayerModel::Event_UpdateGrid() {
  CameraWork::CameraWork::Get().ToTracking_UpdateGrid();
  ToMeetCell();
  OnGrid_Update();
}

/// The answer to a dodge comes as the step back ends.
void PlayerModel::Event_MoveFinish() {
  const ENUM::PlayersAbility counter = Dodge.CounterAbilityName();
  if (counter == ENUM::PlayersAbility::NONE) return OnGrid_MoveFinish();
  Dodge.SetCounterAbilityRelease();
  SetAction(counter);
}

void PlayerModel::Event_UpdateGuard() {
  EnchantVariantStates.SetSync_UpdateGuard();
  OnGuard_UpdateState();
}

void PlayerModel::Event_UpdateHP() {
  OverHeal.SetSync_UpdateHP();
  EnchantVariantStates.SetSync_UpdateHP();
  const HP_UpdateFactor factor = HP.HP_UpdateFactor();
  const bool struck = HP.HP_Current() < HP.HP_Previous() &&
                      (factor == HP_UpdateFactor::DAMAGE_DIRECT || factor == HP_UpdateFactor::DAMAGE_CRITICAL ||
                       factor == HP_UpdateFactor::SELF_KILL);
  if (struck || HP.HP_Current() <= 0) Inventory.SetStates_Close();
  GuitarMode.SetDeactive();
  if (HP.HP_Current() <= 0) {
    Debuff.SetSync_OnDead_CancelPoison();
    for (auto* const other : {&Debuff.Sleep, &Debuff.BearTrap, &Debuff.ChainBind}) other->SetCancel();
    EnchantVariantStates.DangerSpeed.OnDamage();
  }
  OnHP_UpdateValue();
}

void PlayerModel::Event_Dead() {
  if (HP.HP_Current() > 0) return;
  BunNageCatchTimer.Stop();  // a dead man takes no other weapon in hand
  ToCatchShots(*this);       // from now on none of them lands
  Enemy.StopAI_WhenPlayerDead();
}

void PlayerModel::Event_OverHeal_UpdateTimer() { HP.SetHeal(OverHeal.SetConsume(), HP_UpdateFactor::HEAL_OVERHEAL, 1); }

void PlayerModel::Event_Poison_UpdateDamage() {
  if (!IsTravelling(*this)) HP.SetDamage(Debuff.Poison_UpdateDamage, HP_UpdateFactor::DAMAGE_DOT_POISON, 1, -1, false);
  OnDebuff_Poison_UpdateDamage();
}

void PlayerModel::Event_DodgeSuccess() {
  EnchantVariantStates.SetSync_OnDodge();
  OnDodge_SuccessTimer_Start();
}

void PlayerModel::Event_UpdateWobble() {
  SetAction_Suspend_DamageCancel();
  if (Guard.IsGuard()) {
    SetGuard_Release();
    SetAttackToggle(false);
  }
  OnWobble_Start();
}

void PlayerModel::Event_UpdateMAIN() {
  SetLoad_ForUpdateMainEquip();
  OnInventory_ItemBox_UpdateMAIN();
}

void PlayerModel::Event_UpdateSUB() {
  EnchantVariantStates.Utusemi.Update();
  OnInventory_ItemBox_UpdateSUB();
}

void PlayerModel::Event_TakeItem(int itemBoxIndex) {
  EnchantVariantStates.Utusemi.Update();
  OnInventory_ItemBox_TakeItem(itemBoxIndex);
}

void PlayerModel::Event_EatFood() {
  EatFood.ToApply();
  OnInventory_ItemBox_EatFood();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
