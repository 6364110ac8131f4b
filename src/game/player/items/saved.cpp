// What is kept of the player's things between two games.

#include "game/core/save/save_data.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/logic/player_logic.h"
#include "item_box.h"
#include "item_collection.h"
#include "rabbit_link_track.h"

namespace game::player {

void PlayerLogic::Connect(save::SaveData& save) {
  save.Inventory.FillIn([this](int slot, save::Inventory_BinaryData& record) {
    const ItemBox& box = Inventory.ItemBox[static_cast<std::size_t>(slot)];
    record.Item(Inventory.Owned(box));  // the void's sword is only carried: his own is kept
    record.Unlock = box.IsUnlocked;
    record.EquipState = box.EquipState;
  });
  ItemCollection.Load(save.ItemCollection);
  RabbitLinkTrack.Load(save.TrackUsagiLink);
  for (int slot = 0; slot < kBagSlots; ++slot) {
    const save::Inventory_BinaryData& record = save.Inventory.CacheData(slot);
    ItemBox& box = Inventory.ItemBox[static_cast<std::size_t>(slot)];
    box.ItemData = record.Item(Data);
    box.IsUnlocked = record.Unlock;
    box.EquipState = record.EquipState;
  }
}

}  // namespace game::player
