#pragma once

#include "player_parts.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

/// Where he throws a thing.
enum class Throw { UP, LEFT, DOWN, RIGHT };

/// What came of taking up an item: a bag gives one more place.
enum class TakeResult { NOTHING, ITEM, BAG };

/// The player as the rules know him. Everything else reads and drives him through his parts; here stands what needs
/// several of them: what he may do now, and what a new weapon changes.
class PlayerModel : public PlayerParts {
 public:
  PlayerModel(const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage,
              PhantomObject::Enemy::EnemyManager& enemy, Model::ShootArrow& shootArrow);

  void Connect(
      Singleton::BinarySaveData::BinarySaveData& save);  ///< begins with what was kept, and keeps it from here on
  void Initialize();                                     ///< begins anew with what he carries, on cell 0, 0
  void SetLoad_ForUpdateMainEquip();

  /// A click or a flick; false when it is not possible now.
  bool SetAction(ENUM::PlayersAbility ability, bool hasActionDelayCancel = false);
  void SetAction_Hold(const ComponentLogic::ActionLogicManager::HoldList& list, bool hasActionDelayCancel = false);
  void SetAction_OnRelease();
  void SetAction_Suspend_ChargeCancel() { Action.SetSuspend_SELF(); }
  void SetAction_Suspend_DamageCancel() { Action.SetSuspend_TRIGGER_ONLY(); }
  void SetUpdateCombo();
  void SetAttackToggle(bool toggle);

  void SetGuard_Start(ENUM::GuardCategory category);
  void SetGuard_Release();
  void SetGuard_GuardBreak(float freezeTimeLength);
  void SetPassiveParry_OnRelease();

  void SetHit(const ComponentLogic::Bullet& bullet) { Hit.SetHit_Receive(bullet); }
  void ToMove_TargetPush() { Grid.ToMove_TargetPush(kPushTime); }
  void ToMove_TargetPull() { Grid.ToMove_TargetPull(kPushTime); }

  bool IsAtRest() const;  ///< he neither moves, strikes nor defends himself
  bool Inventory_IsAvailableOpen() const;
  bool Transport_IsAvailable(bool permitMoving) const;
  bool Warp_IsAvailable(ENUM::Stage arrivalPoint) const;
  bool FlickParry_IsAvailable() const;
  bool IsStunned() const;
  bool StepBack_CutsDelay() const;  ///< of the blow that he has struck last

  // What he does with his things, as far as he can just now.
  void SetInventory_States_Open();
  bool SetExchange_StartTimer();
  Inventory::Equipped SetInventory_ItemBox_ToEquip(int index);
  void SetInventory_ItemBox_ToSort();
  bool IsInVain(const GenericUtility::ItemData& food) const;  ///< it leads home, and he can't leave just now
  bool SetInventory_ItemBox_EatFood(int index);
  bool SetInventory_ItemBox_ThrowToGround(int index, Throw direction);
  int CountRoom() const;  ///< places in his bag
  bool SetInventory_PutAwaySkillet();
  TakeResult SetInventory_TakeDropItem_OnPlaced(int dropItemIndex);
  TakeResult SetInventory_TakeDropItem_OnFlyingCatch(const GenericUtility::ItemData& item);
  void SetInventory_ItemBox_ReplaceMainEquipToUsagiSword();
  void SetInventory_TakeVoidSword();
  bool SetInventory_TakeInventoryBag();  ///< false when he has all of them
  void SetCountSoot(int value);          ///< of his weapon
  void SetGain_CountSoot(int soot, int paidBack);

  void TakeWhatHeMadeRoomFor();
  void ToMeetCell();  ///< he has come onto a cell: what lies there is his, and what lurks there strikes

 private:
  static constexpr float kPushTime = 0.134f;

  void Event_UpdateGrid();
  void Event_MoveFinish();
  void Event_UpdateGuard();
  void Event_UpdateHP();
  void Event_Dead();
  void Event_OverHeal_UpdateTimer();
  void Event_Poison_UpdateDamage();
  void Event_DodgeSuccess();
  void Event_UpdateWobble();
  void Event_UpdateMAIN();
  void Event_UpdateSUB();
  void Event_TakeItem(int itemBoxIndex);
  void Event_EatFood();

  const DataAsset_Player& ImportMainItem();
  void LoadMainItem(const DataAsset_Player& item);
  bool UsePrimaryAbility(ENUM::PlayersAbility ability);
  bool ToMove(ENUM::FB direction);
  void RiseFromSlime();

  bool IsAwake() const;
  bool IsParrying() const;
  bool CanStartAction(const DataAsset_PlayersAbility& ability, bool hasActionDelayCancel) const;
  bool IsAvailableAbility(ENUM::PlayersAbility ability, bool hasActionDelayCancel) const;
  bool IsAvailable_MoveCheck(const DataAsset_PlayersAbility& ability) const;
  bool IsAvailable_Defence() const;
  bool IsDragged() const;
  bool Guard_IsAvailable() const;
  bool PassiveParry_IsAvailable() const;
  bool Move_IsAvailable(ENUM::FB direction) const;
  bool EnchantBind_IsAvailable(ENUM::FB direction);
  bool IsAvailable_InventoryAction() const;

  bool holding_ = false;  // a hold that was accepted
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
