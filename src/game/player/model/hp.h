#pragma once

#include "engine/count_timer.h"
#include "engine/event.h"
#include "game/core/names.h"
#include "game/core/static.h"
#include "game/player/items/inventory_manager.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::HP {

/// The player's hit points, which are those of the weapon in his hand, and the times in which no hit counts.
class HP {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnUpdateHP;
  engine::Event<> OnUpdateInviz;
  engine::Event<> OnDead;

  explicit HP(Inventory::InventoryManager& bag) : bag_(bag) {}

  void Initialize_FirstTime(int savedHp, int hpMax);
  void Initialize_UpdateEquip(int newHP, int maxHP);  ///< the dead stay dead
  void SetRebirth() { Initialize_FirstTime(max_, max_); }

  bool SetDamage(int amount, ENUM::HP_UpdateFactor factor, float numberViewScale, int enemyIndex,
                 bool fromSootyMonster);
  bool SetHeal(int amount, ENUM::HP_UpdateFactor factor, float numberViewScale);

  void SetInbincible_StartTimer(float timeLength, ENUM::InbincibleCategory category);
  void SetInbincible_StopTimer() { inbincible_.Stop(); }
  void SetInbincible_Hold() { SetInbincible_StartTimer(60, ENUM::InbincibleCategory::DEFAULT); }

  int HP_Current() const { return current_; }
  int HP_Previous() const { return previous_; }
  int HP_MAX() const { return max_; }
  int HP_UpdateArgmentValue() const { return argument_; }
  float HP_ViewScale() const { return viewScale_; }
  ENUM::HP_UpdateFactor HP_UpdateFactor() const { return factor_; }
  int HP_Damage_FromEnemyIndex() const { return enemyIndex_; }
  bool HP_Damage_FromSootyMonster() const { return fromSootyMonster_; }
  float HP_Percent() const { return static_cast<float>(current_) / static_cast<float>(max_); }
  bool HP_IsDanger() const { return HP_Percent() <= STATIC::HP_DANGER_PERCENT; }
  bool Inbincible_Active() const { return inbincible_.Enabled(); }
  float Inbincible_TimeLength() const { return inbincible_.Length(); }
  ENUM::InbincibleCategory Inbincible_Category() const { return inbincibleCategory_; }

 private:
  void Load(int current, int max);
  void Keep();  ///< in the weapon
  bool Update(int change, ENUM::HP_UpdateFactor factor, float numberViewScale);

  Inventory::InventoryManager& bag_;
  int current_ = 1;
  int previous_ = 1;
  int max_ = 1;
  int argument_ = 0;  // what the last change asked for
  float viewScale_ = 1;
  ENUM::HP_UpdateFactor factor_{};
  int enemyIndex_ = -1;
  bool fromSootyMonster_ = false;

  engine::CountTimer inbincible_;
  ENUM::InbincibleCategory inbincibleCategory_{};
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::HP
