#include "item_data.h"

#include <algorithm>
#include <utility>

#include "classify.h"
#include "data_asset_item.h"
#include "data_asset_root.h"
#include "engine/log.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"

namespace game {

const DataAsset_Player ItemData::kNothing;

int CostOf(const GiftList& gifts, const DataRoot& data) {
  int cost = 0;
  for (const Gift gift : gifts) cost += gift == Gift::NONE ? 0 : data.GiftOf(gift).SLOT_COST;
  return cost;
}

bool AddGift(GiftList& gifts, Gift gift, const DataRoot& data) {
  const auto free = std::ranges::find(gifts, Gift::NONE);
  if (free == gifts.end() || CostOf(gifts, data) + data.GiftOf(gift).SLOT_COST > kGiftSlots) return false;
  *free = gift;
  return true;
}

void ItemData::Load(game::ItemName itemName, int hp, int overHeal, int soot, int respawnID,
                    const RespawnIDs& eatenRespawnIDs, const GiftList& gifts, const DataRoot& data) {
  ItemData loaded;  // without a name nothing stays, not even the soot that `Remove` keeps
  if (itemName != ItemName::NONE) {
    loaded.itemName_ = itemName;
    loaded.kind_ = &data.ItemOf(itemName);
    loaded.defaultCostume_ = loaded.kind_->DEFAULT_COSTUME;
    loaded.text_ = data.TextOf(loaded.kind_->ITEM_NAME_TEXT_ID);
    loaded.hpMax_ = loaded.kind_->HP_MAX;
    loaded.HP(hp, overHeal);
    loaded.soot_ = soot;
    loaded.respawnID_ = respawnID;
    loaded.eatenRespawnIDs_ = eatenRespawnIDs;
    loaded.gifts_ = gifts;
    loaded.cost_ = CostOf(gifts, data);
  }
  *this = loaded;  // the arguments may be its own gifts
}

void ItemData::Remove() {
  ItemData none;
  none.soot_ = soot_;
  none.defaultCostume_ = defaultCostume_;
  *this = none;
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

bool ItemData::Soot(int soot) {
  const int before = std::exchange(soot_, std::clamp(soot, 0, 100));
  return soot_ != before;
}

int ItemData::LevelOf(Gift gift) const {
  return gift == Gift::NONE ? 0 : static_cast<int>(std::ranges::count(gifts_, gift));
}

int ItemData::CountGifts() const { return kGiftSlots - static_cast<int>(std::ranges::count(gifts_, Gift::NONE)); }

bool ItemData::HasRespawnID(int respawnID) const {
  if (respawnID <= 0 || !Exists()) return false;
  return respawnID == respawnID_ || std::ranges::find(eatenRespawnIDs_, respawnID) != eatenRespawnIDs_.end();
}

int ItemData::CountEatenRespawnIDs() const {
  return static_cast<int>(std::ranges::count_if(eatenRespawnIDs_, [](int id) { return id > 0; }));
}

void ItemData::Devour(const ItemData& eaten, std::span<const int> respawnIDs, const DataRoot& data) {
  const bool hasAsh = eaten.Has(Gift::ASH);
  const bool isClean = hasAsh || eaten.Has(Gift::GIVE_NINJIN);  // even if the food was sooty
  Soot(isClean ? 0 : soot_ + eaten.Soot());
  if (hasAsh) {
    gifts_ = {};  // even the link to the rabbit, which no water washes off
  } else {
    for (const Gift gift : eaten.gifts_) Inherit(gifts_, gift, data);  // without room, a gift is lost
  }
  cost_ = CostOf(gifts_, data);
  Absorb(respawnIDs);
}

bool Inherit(GiftList& gifts, Gift eaten, const DataRoot& data) {
  if (eaten == Gift::NONE || IsLostByEating(eaten)) return true;
  // Such a mushroom harms whoever eats it, but a weapon that has eaten it harms those whom it strikes.
  const Gift inherited = eaten == Gift::POISON_MUSHROOM  ? Gift::POISON
                         : eaten == Gift::SLEEP_MUSHROOM ? Gift::SLEEP
                                                         : eaten;
  return AddGift(gifts, inherited, data);
}

void ItemData::Absorb(std::span<const int> respawnIDs) {
  std::string list;
  for (const int id : respawnIDs) list += std::to_string(id) + ",";
  engine::LogInformation("AbsorbRespawnID = {", list);
  for (const int id : respawnIDs) {
    const auto free = std::ranges::find_if(eatenRespawnIDs_, [](int held) { return held < 1; });
    if (id <= 0 || free == eatenRespawnIDs_.end() || HasRespawnID(id)) continue;
    *free = id;
  }
}

ItemData::Washed ItemData::Wash(bool washSoot, Gift washGift, const DataRoot& data) {
  if (washSoot && Soot(0)) return Washed::SOOT;
  if (!Has(washGift)) return Washed::NOTHING;
  if (IsIndelible(washGift)) return Washed::INDELIBLE;
  *std::ranges::find(gifts_, washGift) = Gift::NONE;
  Compact(data);
  return Washed::ENCHANT;
}

std::vector<Gift> ItemData::BreakBarriers(const DataRoot& data) {
  std::vector<Gift> broken;
  for (Gift& gift : gifts_) {
    if (gift != Gift::SHELL_FLAME && gift != Gift::VOID_MASK) continue;
    broken.push_back(std::exchange(gift, gift == Gift::SHELL_FLAME ? Gift::WHITE_STONE : Gift::NONE));
  }
  Compact(data);
  return broken;
}

void ItemData::Compact(const DataRoot& data) {
  const auto rest = std::ranges::remove(gifts_, Gift::NONE);
  std::ranges::fill(rest, Gift::NONE);
  cost_ = CostOf(gifts_, data);
}

}  // namespace game
