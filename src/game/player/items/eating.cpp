#include "eating.h"

#include "game/core/costume.h"
#include "game/core/data_asset_item.h"
#include "game/names/costume.h"
#include "game/names/enemy.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/over_heal.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/se.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_settings.h"
#include "inventory.h"
#include "rabbit_link_track.h"

namespace game::player {

namespace {

constexpr int kFullStore = 999;
constexpr float kHealViewScale = 1.2f;

}  // namespace

void Eating::Apply() {
  const ItemData food = player_.Inventory.EatenFood();
  if (food.Kind().Serves("leaf") && player_.Inventory.InHand().ItemData.Has(Gift::LEAF_HIDE)) {
    player_.Gifts.LeafHide.Start();
  }
  ApplyStates(food);
  ApplyGifts(food);
  ApplyHeal(food);
  WarpTo(food);
  player_.Inventory.ReloadInHand();
}

int Eating::SpeedOf(const ItemData& food) const {
  const bool isWolf = CostumeOf(player_.Inventory.InHand().ItemData) == Costume::WOLF;
  return food.LevelOf(Gift::CROPS_EAT_SPEED) + (isWolf ? 1 : 0);
}

void Eating::ApplyStates(const ItemData& food) {
  const bool isWolf = player_.Inventory.InHand().ItemData.ItemName() == ItemName::WOLF;
  const bool poison = food.Has(Gift::POISON_MUSHROOM) || (isWolf && food.Kind().Serves("onion"));
  const bool sleep = food.Has(Gift::SLEEP_MUSHROOM);
  player_.Debuff.Gather(poison ? kFullStore : 0, sleep ? kFullStore : 0, 0, 0);
  player_.Gifts.OnEat(food.Gifts());
}

/// The weapon remembers whom the food has come from, if these can be remembered.
std::vector<int> Eating::AbsorbedIDs(const ItemData& food) const {
  std::vector<int> absorbed;
  const auto offer = [&](int respawnID) {
    const auto* const row = player_.Stage.RespawnTable.FindRow(respawnID);
    if (row && row->OriginalEnemyName != Enemy::NONE && row->IsAbsorbable) {
      absorbed.push_back(row->RespawnID());
    }
  };
  offer(food.RespawnID());
  for (const int respawnID : food.EatenRespawnIDs()) offer(respawnID);
  return absorbed;
}

void Eating::ApplyGifts(const ItemData& food) {
  player_.Inventory.FeedInHand(food, AbsorbedIDs(food));
  const bool linkBurnt = food.Has(Gift::ASH) && player_.Inventory.WeaponBeforeMeal().Has(Gift::USAGI_LINK) &&
                         !player_.Inventory.InHand().ItemData.Has(Gift::USAGI_LINK);
  if (linkBurnt && player_.RabbitLinkTrack.Burn() && player_.Stage.Settings.Loaded.Now == Stage::ASH_DRIFT_02) {
    sound::SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    OnBreakLink();
  }
  OnSoot(food.Soot());
}

void Eating::ApplyHeal(const ItemData& food) {
  const int heal = food.HP() + food.OverHeal();
  const int before = player_.HP.Current();
  player_.HP.Heal(heal, HPCause::HEAL_FOOD, kHealViewScale);
  const int excess = before + heal - player_.HP.Current();
  if (excess > 0) player_.OverHeal.Gain(excess);
  OnHeal(heal);
}

void Eating::WarpTo(const ItemData& food) {
  const Stage now = player_.Stage.Settings.Loaded.Now;
  if (food.Has(Gift::WARP_MAKI) && now != Stage::LOBBY && player_.Whole.CanWarp(Stage::LOBBY)) {
    player_.Warp.Start(now, Stage::LOBBY);
  }
}

}  // namespace game::player
