#include "eat_food.h"

#include "game/core/costume.h"
#include "game/player/model/player_model.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::EventHandler {

using ENUM::Enchant;
using ENUM::ItemName;
using GenericUtility::ItemData;

namespace {

constexpr int kFullStore = 999;
constexpr float kHealViewScale = 1.2f;

bool IsLeaf(ItemName item) {
  return item == ItemName::LEAF || item == ItemName::NINJIN_LEAF || item == ItemName::ONION_LEAF ||
         item == ItemName::TOMATO_LEAF;
}

bool IsOnion(ItemName item) { return item == ItemName::ONION || item == ItemName::ONION_GRILL; }

}  // namespace

void EatFood::ToApply() {
  const ItemData food = player_.Inventory.EatedFoodItemData();
  if (IsLeaf(food.ItemName()) && player_.Inventory.ItemBox_MAIN().ItemData.ToHas(Enchant::LEAF_HIDE)) {
    player_.EnchantVariantStates.LeafHide.Start();
  }
  ToVariant(food);
  ToEnchant(food);
  ToHealing(food);
  ToWarp(food);
  player_.Inventory.SetItemBox_ToEat_ReSyncThisEquipment();
}

int EatFood::ToSpeed(const ItemData& food) const {
  const bool isWolf = GenericUtility::ToCostume(player_.Inventory.ItemBox_MAIN().ItemData) == ENUM::Costume::WOLF;
  return food.ToHasValue(Enchant::CROPS_EAT_SPEED) + (isWolf ? 1 : 0);
}

void EatFood::ToVariant(const ItemData& food) {
  const bool isWolf = player_.Inventory.ItemBox_MAIN().ItemData.ItemName() == ItemName::WOLF;
  const bool poison = food.ToHas(Enchant::POISON_MUSHROOM) || (isWolf && IsOnion(food.ItemName()));
  const bool sleep = food.ToHas(Enchant::SLEEP_MUSHROOM);
  player_.Debuff.SetStore(poison ? kFullStore : 0, sleep ? kFullStore : 0, 0, 0);
  player_.EnchantVariantStates.SetSync_OnEat(food.IntEnchants());
}

/// The weapon remembers whom the food has come from, if these can be remembered.
std::vector<int> EatFood::ToAbsorb(const ItemData& food) const {
  std::vector<int> absorbed;
  const auto offer = [&](int respawnID) {
    const auto* const row = player_.Stage.RespawnTable.FindTable(respawnID);
    if (row && row->OriginalEnemyName != ENUM::Enemy::NONE && row->OriginalAvailableAbsorb) {
      absorbed.push_back(row->RespawnID());
    }
  };
  offer(food.ThisRespawnID());
  for (const int respawnID : food.EatedRespawnID()) offer(respawnID);
  return absorbed;
}

void EatFood::ToEnchant(const ItemData& food) {
  player_.Inventory.SetItemBox_EatToDigest(food, ToAbsorb(food));
  const bool linkBurnt = food.ToHas(Enchant::ASH) && player_.Inventory.EatBeforeItemData().ToHas(Enchant::USAGI_LINK) &&
                         !player_.Inventory.ItemBox_MAIN().ItemData.ToHas(Enchant::USAGI_LINK);
  if (linkBurnt && player_.TrackUsagiLink.SetRemoveThisWorld() &&
      player_.Stage.Primary.Infomation.StageName_Now == ENUM::Stage::ASH_DRIFT_02) {
    SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE043_INJECTION_PULL_SWORD);
    OnBreakLink();
  }
  OnCountSoot(food.CountSoot());
}

void EatFood::ToHealing(const ItemData& food) {
  const int heal = food.HP() + food.OverHeal();
  const int before = player_.HP.HP_Current();
  player_.HP.SetHeal(heal, ENUM::HP_UpdateFactor::HEAL_FOOD, kHealViewScale);
  const int excess = before + heal - player_.HP.HP_Current();
  if (excess > 0) player_.OverHeal.SetGain(excess);
  OnHeal(heal);
}

void EatFood::ToWarp(const ItemData& food) {
  const ENUM::Stage now = player_.Stage.Primary.Infomation.StageName_Now;
  if (food.ToHas(Enchant::WARP_MAKI) && now != ENUM::Stage::LOBBY &&
      player_.Whole.Warp_IsAvailable(ENUM::Stage::LOBBY)) {
    player_.Warp.SetExcute(now, ENUM::Stage::LOBBY);
  }
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::EventHandler
