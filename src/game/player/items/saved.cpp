// What is kept of the player's things between two games.

#include "game/core/save/binary_save_data.h"
#include "game/names/enchant.h"
#include "game/names/item_name.h"
#include "game/player/model/hp.h"
#include "game/player/model/player_model.h"
#include "inventory_manager.h"
#include "item_collection.h"
#include "track_usagi_link.h"

namespace game::player {

using namespace save;

void PlayerModel::Connect(save::BinarySaveData& save) {
  save.Inventory.Live([this](int slot, save::Inventory_BinaryData& record) {
    const ItemBox& box = Inventory.ItemBox[static_cast<std::size_t>(slot)];
    record.Item(box.ItemData);
    record.Unlock = box.IsUnlocked;
    record.EquipState = box.EquipState;
  });
  ItemCollection.Load(save.ItemCollection);
  TrackUsagiLink.LoadSaveData(save.TrackUsagiLink);
  for (int slot = 0; slot < ITEM_BOX_LENGTH; ++slot) {
    const save::Inventory_BinaryData& record = save.Inventory.CacheData(slot);
    ItemBox& box = Inventory.ItemBox[static_cast<std::size_t>(slot)];
    box.ItemData = record.Item(Data);
    box.IsUnlocked = record.Unlock;
    box.EquipState = record.EquipState;
  }
}

}  // namespace game::player
