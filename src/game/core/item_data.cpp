#include "item_data.h"

#include <algorithm>
#include <functional>
#include <numeric>

#include "classify.h"
#include "data_asset_item.h"
#include "data_asset_root.h"
#include "engine/log.h"
#include "game/names/costume.h"
#include "game/names/enchant.h"
#include "game/names/item_name.h"
#include "inherit.h"

namespace game {

const DataAsset_Player ItemData::kNothing;

void ItemData::Load(game::ItemName itemName, int hp, int overHeal, int soot, int respawnID,
                    const RespawnIDs& eatenRespawnIDs, const Enchants& gifts, const DataRoot& data) {
  LoadName(itemName, soot, data);
  if (!Exists()) return;
  HP(hp, overHeal);
  respawnID_ = respawnID;
  eatenRespawnIDs_ = eatenRespawnIDs;
  enchants_ = gifts;
  ReadEnchants(data);
}

void ItemData::Load(const ItemData& other) {
  if (other.Exists()) {
    *this = other;
  } else {
    ForgetName();
    soot_ = 0;
    defaultCostume_ = Costume::NONE;
  }
}

/// Soot and costume stay.
void ItemData::Remove() {
  ForgetName();
  HP(0, 0);
  respawnID_ = 0;
  eatenRespawnIDs_ = {};
  enchants_ = {};
  cost_ = {};
}

ItemCategory ItemData::Category() const { return kind_->ITEM_CATEGORY; }
bool ItemData::IsEquipment() const { return game::IsEquipment(Category()); }
bool ItemData::IsFood() const { return game::IsFood(Category()); }
bool ItemData::IsMaterial() const { return game::IsMaterial(Category()); }
std::string_view ItemData::IconUI() const { return kind_->ICON_UI; }
std::string_view ItemData::Icon2D() const { return kind_->ICON_2D; }

void ItemData::HP(int hp, int overHeal) {
  hp_ = hp;
  overHeal_ = overHeal;
}

bool ItemData::Soot(int newValue, int max) {
  const int before = std::exchange(soot_, std::clamp(newValue, 0, max));
  return soot_ != before;
}

bool ItemData::GainSootByEating(int soot, int sootMax, bool hasAsh, bool hasGive) {
  return Soot(hasAsh || hasGive ? 0 : soot_ + soot, sootMax);
}

int ItemData::LevelOf(Enchant enchant) const {
  return enchant == Enchant::NONE ? 0 : static_cast<int>(std::ranges::count(enchants_, enchant));
}

int ItemData::CountEnchants() const {
  return ENCHANT_SLOT - static_cast<int>(std::ranges::count(enchants_, Enchant::NONE));
}

int ItemData::Cost() const { return std::accumulate(cost_.begin(), cost_.end(), 0); }

bool ItemData::HasRespawnID(int respawnID) const {
  if (respawnID <= 0 || !Exists()) return false;
  return respawnID == respawnID_ || std::ranges::find(eatenRespawnIDs_, respawnID) != eatenRespawnIDs_.end();
}

int ItemData::CountEatenRespawnIDs() const {
  return static_cast<int>(std::ranges::count_if(eatenRespawnIDs_, [](int id) { return id > 0; }));
}

bool ItemData::Devour(const ItemData& eaten, std::span<const int> absorbRespawnIDs, const DataRoot& data) {
  const bool hasAsh = eaten.Has(Enchant::ASH);
  const bool sootChanged = GainSootByEating(eaten.Soot(), 100, hasAsh, eaten.Has(Enchant::GIVE_NINJIN));
  if (hasAsh) {
    enchants_ = {};
    ReadEnchants(data);
  } else {
    for (const Enchant enchant : eaten.enchants_) TakeOver(enchant, data);
  }
  return Absorb(absorbRespawnIDs) || sootChanged;
}

void ItemData::TakeOver(Enchant enchant, const DataRoot& data) {
  Inherit(enchants_, enchant, data);
  ReadEnchants(data);
}

bool Inherit(ItemData::Enchants& gifts, Enchant eaten, const DataRoot& data) {
  if (eaten == Enchant::NONE || IsLostByEating(eaten)) return true;  // it was for whoever ate it
  const auto cost = [&](Enchant gift) {
    return gift == Enchant::NONE ? 0 : std::max(data.EnchantOf(gift).SLOT_COST, 0);
  };
  const auto free = std::ranges::find(gifts, Enchant::NONE);
  const int taken = std::transform_reduce(gifts.begin(), gifts.end(), 0, std::plus(), cost);
  if (free == gifts.end() || taken + cost(eaten) > ENCHANT_SLOT) return false;
  *free = eaten == Enchant::POISON_MUSHROOM  ? Enchant::POISON
          : eaten == Enchant::SLEEP_MUSHROOM ? Enchant::SLEEP
                                             : eaten;
  return true;
}

bool ItemData::Absorb(std::span<const int> respawnIDs) {
  std::string list;
  for (const int id : respawnIDs) list += std::to_string(id) + ",";
  engine::LogInformation("AbsorbRespawnID = {", list);
  bool absorbed = false;
  for (const int id : respawnIDs) {
    const auto free = std::ranges::find_if(eatenRespawnIDs_, [](int held) { return held < 1; });
    if (id <= 0 || free == eatenRespawnIDs_.end() || HasRespawnID(id)) continue;
    *free = id;
    absorbed = true;
  }
  return absorbed;
}

ItemData::Washed ItemData::Wash(bool washSoot, Enchant washEnchant, const DataRoot& data) {
  if (washSoot && Soot(0)) return Washed::SOOT;
  if (washEnchant == Enchant::NONE || CountEnchants() == 0) return Washed::NOTHING;
  if (IsIndelible(washEnchant)) return Washed::INDELIBLE;
  if (const auto slot = std::ranges::find(enchants_, washEnchant); slot != enchants_.end()) {
    *slot = Enchant::NONE;
    Compact(data);
  }
  return Washed::ENCHANT;
}

Enchant ItemData::BreakBarrier(const DataRoot& data) {
  Enchant broken = Enchant::NONE;
  for (Enchant& enchant : enchants_) {
    if (enchant != Enchant::SHELL_FLAME && enchant != Enchant::VOID_MASK) continue;
    broken = std::exchange(enchant, enchant == Enchant::SHELL_FLAME ? Enchant::WHITE_STONE : Enchant::NONE);
  }
  Compact(data);
  return broken;
}

void ItemData::LoadName(game::ItemName itemName, int soot, const DataRoot& data) {
  ForgetName();
  soot_ = 0;
  defaultCostume_ = Costume::NONE;
  if (itemName == ItemName::NONE) return;
  const DataAsset_Player& item = data.ItemOf(itemName);
  itemName_ = itemName;
  kind_ = &item;
  defaultCostume_ = item.DEFAULT_COSTUME;
  soot_ = soot;
  text_ = data.TextOf(item.ITEM_NAME_TEXT_ID);
  hpMax_ = item.HP_MAX;
}

void ItemData::ForgetName() {
  itemName_ = ItemName::NONE;
  kind_ = &kNothing;
  text_ = {};
}

void ItemData::ReadEnchants(const DataRoot& data) {
  cost_ = {};
  for (std::size_t i = 0; i < enchants_.size(); ++i) {
    if (enchants_[i] == Enchant::NONE) continue;
    cost_[i] = std::max(data.EnchantOf(enchants_[i]).SLOT_COST, 0);
  }
}

void ItemData::Compact(const DataRoot& data) {
  const auto rest = std::ranges::remove(enchants_, Enchant::NONE);
  std::ranges::fill(rest, Enchant::NONE);
  ReadEnchants(data);
}

}  // namespace game
