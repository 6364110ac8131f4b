#include "item_data.h"

#include <algorithm>
#include <functional>
#include <numeric>

#include "classify.h"
#include "data_asset_item.h"
#include "engine/log.h"
#include "game/names/costume.h"
#include "inherit.h"

namespace game {

const DataAsset_Player ItemData::kNothing;

void ItemData::Load(game::ItemName itemName, int hp, int overHeal, int soot, int respawnID,
                    const RespawnIDs& eatenRespawnIDs, const GiftList& gifts, const DataRoot& data) {
  LoadName(itemName, soot, data);
  if (!Exists()) return;
  HP(hp, overHeal);
  respawnID_ = respawnID;
  eatenRespawnIDs_ = eatenRespawnIDs;
  gifts_ = gifts;
  ReadGifts(data);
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
  gifts_ = {};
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

int ItemData::LevelOf(Gift gift) const {
  return gift == Gift::NONE ? 0 : static_cast<int>(std::ranges::count(gifts_, gift));
}

int ItemData::CountGifts() const { return kGiftSlots - static_cast<int>(std::ranges::count(gifts_, Gift::NONE)); }

int ItemData::Cost() const { return std::accumulate(cost_.begin(), cost_.end(), 0); }

bool ItemData::HasRespawnID(int respawnID) const {
  if (respawnID <= 0 || !Exists()) return false;
  return respawnID == respawnID_ || std::ranges::find(eatenRespawnIDs_, respawnID) != eatenRespawnIDs_.end();
}

int ItemData::CountEatenRespawnIDs() const {
  return static_cast<int>(std::ranges::count_if(eatenRespawnIDs_, [](int id) { return id > 0; }));
}

bool ItemData::Devour(const ItemData& eaten, std::span<const int> absorbRespawnIDs, const DataRoot& data) {
  const bool hasAsh = eaten.Has(Gift::ASH);
  const bool sootChanged = GainSootByEating(eaten.Soot(), 100, hasAsh, eaten.Has(Gift::GIVE_NINJIN));
  if (hasAsh) {
    gifts_ = {};
    ReadGifts(data);
  } else {
    for (const Gift gift : eaten.gifts_) TakeOver(gift, data);
  }
  return Absorb(absorbRespawnIDs) || sootChanged;
}

void ItemData::TakeOver(Gift gift, const DataRoot& data) {
  Inherit(gifts_, gift, data);
  ReadGifts(data);
}

bool Inherit(ItemData::GiftList& gifts, Gift eaten, const DataRoot& data) {
  if (eaten == Gift::NONE || IsLostByEating(eaten)) return true;  // it was for whoever ate it
  const auto cost = [&](Gift gift) { return gift == Gift::NONE ? 0 : std::max(data.GiftOf(gift).SLOT_COST, 0); };
  const auto free = std::ranges::find(gifts, Gift::NONE);
  const int taken = std::transform_reduce(gifts.begin(), gifts.end(), 0, std::plus(), cost);
  if (free == gifts.end() || taken + cost(eaten) > kGiftSlots) return false;
  *free = eaten == Gift::POISON_MUSHROOM ? Gift::POISON : eaten == Gift::SLEEP_MUSHROOM ? Gift::SLEEP : eaten;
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

ItemData::Washed ItemData::Wash(bool washSoot, Gift washGift, const DataRoot& data) {
  if (washSoot && Soot(0)) return Washed::SOOT;
  if (washGift == Gift::NONE || CountGifts() == 0) return Washed::NOTHING;
  if (IsIndelible(washGift)) return Washed::INDELIBLE;
  if (const auto slot = std::ranges::find(gifts_, washGift); slot != gifts_.end()) {
    *slot = Gift::NONE;
    Compact(data);
  }
  return Washed::ENCHANT;
}

Gift ItemData::BreakBarrier(const DataRoot& data) {
  Gift broken = Gift::NONE;
  for (Gift& gift : gifts_) {
    if (gift != Gift::SHELL_FLAME && gift != Gift::VOID_MASK) continue;
    broken = std::exchange(gift, gift == Gift::SHELL_FLAME ? Gift::WHITE_STONE : Gift::NONE);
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

void ItemData::ReadGifts(const DataRoot& data) {
  cost_ = {};
  for (std::size_t i = 0; i < gifts_.size(); ++i) {
    if (gifts_[i] == Gift::NONE) continue;
    cost_[i] = std::max(data.GiftOf(gifts_[i]).SLOT_COST, 0);
  }
}

void ItemData::Compact(const DataRoot& data) {
  const auto rest = std::ranges::remove(gifts_, Gift::NONE);
  std::ranges::fill(rest, Gift::NONE);
  ReadGifts(data);
}

}  // namespace game
