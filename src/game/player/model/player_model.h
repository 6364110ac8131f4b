#pragma once

#include "ability.h"
#include "action.h"
#include "action_event.h"
#include "attack_toggle.h"
#include "bun_nage_catch_timer.h"
#include "debuff.h"
#include "dodge.h"
#include "falter.h"
#include "game/forward.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/items/eat_food.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/items/item_collection.h"
#include "game/player/items/track_usagi_link.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "hp.h"
#include "over_heal.h"
#include "parameter.h"
#include "parry.h"
#include "recast.h"
#include "transport.h"
#include "weapon_modes.h"
#include "wobble.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

/// What may follow an attack or a defence for a moment.
struct Combo {
  ENUM::PlayersAbility Click{};
  ENUM::PlayersAbility FlickLeft{};
  ENUM::PlayersAbility FlickRight{};
  float FlickWaitTimeLength = 0;
  float DelayTimeLength = 0;
};

/// Where he throws a thing.
enum class Throw { UP, LEFT, DOWN, RIGHT };

/// What came of taking up an item: a bag gives one more place.
enum class TakeResult { NOTHING, ITEM, BAG };

/// The player as the rules know him. Everything else reads and drives him through his parts; here stands what needs
/// several of them: what he may do now, and what a new weapon changes.
class PlayerModel {
 public:
  // Reported after the model has done its own part. All other events are reported by the parts themselves.
  engine::Event<> OnGrid_Update;
  engine::Event<> OnGrid_MoveFinish;
  engine::Event<> OnGuard_UpdateState;
  engine::Event<> OnHP_UpdateValue;
  engine::Event<> OnDebuff_Poison_UpdateDamage;
  engine::Event<> OnDodge_SuccessTimer_Start;
  engine::Event<> OnWobble_Start;  ///< at its end, too
  engine::Event<> OnInventory_ItemBox_UpdateMAIN;
  engine::Event<> OnInventory_ItemBox_UpdateSUB;
  engine::Event<int> OnInventory_ItemBox_TakeItem;
  engine::Event<> OnInventory_ItemBox_EatFood;
  engine::Event<const Combo&> OnComboStart;
  engine::Event<int, ENUM::Enchant> OnGainCountSoot;  ///< from an enemy, and the gift that it has broken
  engine::Event<> OnUpdateCountSoot;
  engine::Event<> OnRollRise;  ///< a weapon has raised the slime
  engine::Event<> OnAutoSave;  ///< he has something that must not be lost

  PlayerModel(const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage,
              PhantomObject::Enemy::EnemyManager& enemy, Model::ShootArrow& shootArrow);

  void Connect(
      Singleton::BinarySaveData::BinarySaveData& save);  ///< begins with what was kept, and keeps it from here on
  Singleton::BinarySaveData::BinarySaveData* Save() const { return save_; }  ///< null when nothing is kept
  void Initialize();  ///< begins with what he carried when it was last kept, on cell 0, 0
  void SetLoad_ForUpdateMainEquip();

  /// A click or a flick; false when it is not possible now.
  bool SetAction(ENUM::PlayersAbility ability, bool hasActionDelayCancel = false);
  void SetAction_Hold(const ComponentLogic::ActionLogicManager::HoldList& list, bool hasActionDelayCancel = false);
  void SetAction_OnRelease();
  void SetAction_Suspend_ChargeCancel() { Action.SetSuspend_SELF(); }
  void SetAction_Suspend_DamageCancel() { Action.SetSuspend_TRIGGER_ONLY(); }
  void SetUpdateCombo();
  void SetAttackToggle(bool toggle, AttackToggle::UpdateFactor factor);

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
  void SetInventory_States_Open(bool onFountain);
  bool SetExchange_StartTimer();
  Inventory::Equipped SetInventory_ItemBox_ToEquip(int index);
  void SetInventory_ItemBox_ToSort();
  bool IsInVain(const GenericUtility::ItemData& food) const;  ///< it leads home, and he can't leave just now
  bool SetInventory_ItemBox_EatFood(int index);
  bool SetInventory_ItemBox_EatToDigest(const GenericUtility::ItemData& item, std::span<const int> absorbRespawnIDs);
  bool SetInventory_ItemBox_ThrowToGround(int index, Throw direction);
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

  const DataAsset::Root& Data;
  World2D::Stage::Logic::LogicRoot& Stage;
  PhantomObject::Enemy::EnemyManager& Enemy;
  Model::ShootArrow& ShootArrow;

  Model::Inventory::InventoryManager Inventory{Data};
  Model::Enchant::EnchantVariantStates EnchantVariantStates{*this};
  Model::Grid::Grid Grid;
  Model::Parameter::Parameter Parameter{EnchantVariantStates, Grid};  ///< of the weapon in the hand
  Model::Ability::AbilityManager Ability{Data};
  Model::Recast::Recast Recast;
  Model::AttackToggle::AttackToggle AttackToggle;
  Model::AttackToggle::MemoryToggleState MemoryToggleState;
  Model::HP::HP HP;
  Model::OverHeal::OverHeal OverHeal{HP};
  Model::Debuff::Debuff Debuff;
  Model::Guard::Guard Guard;
  Model::Parry::FlickParry FlickParry;
  Model::Parry::PassiveParry PassiveParry;
  Model::Dodge::Dodge Dodge;
  Model::Falter::Falter Falter;
  Model::Wobble::Wobble Wobble;
  Model::BunNageCatchTimer::BunNageCatchTimer BunNageCatchTimer;
  Model::Transport::Transport Transport;
  Model::Transport::Warp Warp;
  Model::BladeWalk BladeWalk{*this};
  Model::SwingRefrection SwingRefrection{*this};
  Model::GuitarMode::GuitarMode GuitarMode{*this};
  Model::ItemCollection::ItemCollection ItemCollection;
  Model::TrackUsagiLink::TrackUsagiLink TrackUsagiLink{*this};
  EventHandler::EatFood EatFood{*this};
  ComponentLogic::ActionLogicManager::Root Action{*this};
  EventHandler::Action ActionEvent{*this};
  Hit::HitLogicManager Hit{*this};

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

  void LoadInventory();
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

  Singleton::BinarySaveData::BinarySaveData* save_ = nullptr;
  bool holding_ = false;  // a hold that was accepted
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
