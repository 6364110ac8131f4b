#include "eating.h"

#include "game/core/costume.h"
#include "game/core/data_asset_item.h"
#include "game/names/combat.h"
#include "game/names/costume.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/over_heal.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/se.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_settings.h"
#include "item_box.h"
#include "rabbit_link_track.h"

namespace game::player {

namespace {

constexpr int kFullStore = 999;  // enough to poison him, or to send him to sleep, at once

}  // namespace

/// A leaf hides him only if the weapon had that gift before this meal.
void Eating::Apply() {
  const ItemData food = player_.Inventory.EatenFood();
  if (food.Kind().Serves("leaf") && player_.Inventory.InHand().ItemData.Has(Gift::LEAF_HIDE)) {
    player_.Gifts.LeafHide.Start();
  }
  ApplyStates(food);
  ApplyGifts(food);
  ApplyHeal(food);
  WarpHome(food);
  player_.Inventory.ReloadInHand();
}

int Eating::SpeedOf(const ItemData& food) const {
  const bool isWolf = CostumeOf(player_.Inventory.InHand().ItemData) == Costume::WOLF;  // also by a wolf's bone
  return food.LevelOf(Gift::CROPS_EAT_SPEED) + (isWolf ? 1 : 0);
}

void Eating::ApplyStates(const ItemData& food) {
  const bool isWolf = player_.Inventory.InHand().ItemData.ItemName() == ItemName::WOLF;  // no bone makes him one here
  const bool poison = food.Has(Gift::POISON_MUSHROOM) || (isWolf && food.Kind().Serves("onion"));
  const bool sleep = food.Has(Gift::SLEEP_MUSHROOM);
  player_.Debuff.Gather(poison ? kFullStore : 0, sleep ? kFullStore : 0);
  player_.Gifts.OnEat(food.Gifts());
}

/// The enemies that the food has come from, as far as the weapon can remember them.
std::vector<int> Eating::AbsorbedIDs(const ItemData& food) const {
  std::vector<int> absorbed;
  const auto offer = [&](int respawnID) {
    const auto* const row = player_.Stage.RespawnTable.FindRow(respawnID);
    if (row && row->IsAbsorbable) absorbed.push_back(respawnID);
  };
  offer(food.RespawnID());
  for (const int respawnID : food.EatenRespawnIDs()) offer(respawnID);
  return absorbed;
}

void Eating::ApplyGifts(const ItemData& food) {
  ItemData& weapon = player_.Inventory.InHand().ItemData;
  const bool linkBurnt = food.Has(Gift::ASH) && weapon.Has(Gift::USAGI_LINK);
  weapon.Devour(food, AbsorbedIDs(food), player_.Data);
  if (linkBurnt && player_.RabbitLinkTrack.Burn() && player_.Stage.Settings.Loaded.Now == Stage::ASH_DRIFT_02) {
    sound::SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
    OnBreakLink();
  }
  OnSoot(food.Soot());
}

void Eating::ApplyHeal(const ItemData& food) {
  const int heal = food.HP() + food.OverHeal();  // what was carved from a weapon still has that weapon's
  const int before = player_.HP.Current();
  player_.HP.Heal(heal, HPCause::HEAL_FOOD);
  const int excess = before + heal - player_.HP.Current();
  if (excess > 0) player_.OverHeal.Gain(excess);
  OnHeal(heal);
}

void Eating::WarpHome(const ItemData& food) {
  const bool isHome = player_.Stage.Settings.Loaded.Now == Stage::LOBBY;  // there such a roll only feeds him
  if (food.Has(Gift::WARP_MAKI) && !isHome && player_.Whole.CanWarp(Stage::LOBBY)) player_.Warp.Start(Stage::LOBBY);
}

}  // namespace game::player
