#include "records.h"

#include <algorithm>

#include "game/core/item_data.h"

namespace game::save {

namespace {

constexpr int kMostHP = 9999;
constexpr float kWidest = 400;  // units of the interface; no screen is larger

template <class T>
void Limit(T& value, T least, T most) {
  value = std::clamp(value, least, most);
}

void LimitID(int& id) {
  if (id < 0 || id >= kRespawnRows) id = 0;
}

}  // namespace

void SavedItem::Item(const ItemData& item) {
  ItemName = item.ItemName();
  HP = item.HP();
  OverHeal = item.OverHeal();
  CountSoot = item.Soot();
  ThisRespawnID = item.RespawnID();
  EatedRespawnID = item.EatenRespawnIDs();
  IntEnchants = item.Gifts();
}

ItemData SavedItem::Item(const DataRoot& data) const {
  ItemData item;
  item.Load(ItemName, HP, OverHeal, CountSoot, ThisRespawnID, EatedRespawnID, IntEnchants, data);
  return item;
}

void SavedItem::Bound() {
  Limit(HP, 0, kMostHP);
  Limit(OverHeal, 0, kMostHP);
  Limit(CountSoot, 0, 100);
  LimitID(ThisRespawnID);
  for (int& id : EatedRespawnID) LimitID(id);
}

void Property_BinaryData::Bound() {
  Limit(CompletedGameCount, 0, 99);
  Limit(Nutrient, 0, 256);
  for (int* const percent : {&SoundVolume_BGM, &SoundVolume_SE, &FlickRatioVolume}) Limit(*percent, 0, 100);
  Limit(DPIFactorVolume, 25, 200);
  for (float* const place :
       {&InventoryWindow_X, &InventoryWindow_Y, &BagToggleWindow_X, &BagToggleWindow_Y, &ExchangeWindow_X,
        &ExchangeWindow_Y, &CockpitWindow_X, &CockpitWindow_Y, &MapWindow_X, &MapWindow_Y, &ItemDetailWindow_X,
        &ItemDetailWindow_Y, &LeftPad_X, &LeftPad_Y, &RightPad_X, &RightPad_Y}) {
    Limit(*place, -kWidest, kWidest);
  }
  for (float* const size : {&LeftPad_W, &LeftPad_H, &RightPad_W, &RightPad_H}) Limit(*size, 0.f, kWidest);
  Limit(LeftPad_L, 0, 1);
  RightPad_L = 1 - LeftPad_L;
}

void RespawnTable_BinaryData::Bound() {
  for (int& state : IntState) state = state < 0 || state > 3 ? 0 : state;  // the numbers of `KillState`
}

}  // namespace game::save
