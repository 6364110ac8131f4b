#pragma once

#include "engine/count_timer.h"
#include "engine/event.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Debuff {

/// One way to wear the player down. It gathers in a store; once that is full, it holds him for a number of ticks, and
/// afterwards he bears more of it.
class Element {
 public:
  engine::Event<> OnUpdateStore;
  engine::Event<> OnUpdateActive;
  engine::Event<> OnUpdateDamage;  ///< with each tick but the last

  Element(float updateTimeLength, int updateCountLength);

  bool SetStore(int value);  ///< true when this has made it active
  void SetCancel();          ///< ends it early, with an empty store
  void SetCancel_KeepStore();
  void DurableValue(int value) { durable_ = value; }

  bool IsActive() const { return tick_.Enabled(); }
  int Count() const { return count_; }  ///< ticks done
  float TimeLength() const { return updateTimeLength_ * static_cast<float>(updateCountLength_); }
  int StoreValue() const { return store_; }
  int DurableValue() const { return durable_; }

 private:
  void Event_Tick();

  float updateTimeLength_;
  int updateCountLength_;
  int count_ = 0;
  int store_ = 0;
  int durable_ = 0;
  engine::CountTimer tick_;
};

/// What poison, sleep, traps and chains do to the player.
class Debuff {
 public:
  static constexpr int Poison_UpdateDamage = 8;

  void SetSync_UpdateEquip();
  /// Adds to the stores, one after the other, until one of them is full. True when one was.
  bool SetStore(int poison, int sleep, int bearTrap, int chainBind);

  void SetSync_OnDamage_CancelSleep();
  void SetSync_OnDead_CancelPoison() { Poison.SetCancel(); }
  void SetSync_AttackStart_ChainBindSelfRecover();
  bool ChainBind_DeactivateToSelfRecover() const { return selfRecover_; }  ///< he broke the chain himself

  Element Poison{1.6f, 20};
  Element Sleep{1, 30};
  Element BearTrap{1, 5};
  Element ChainBind{1, 8};

 private:
  bool selfRecover_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Debuff
