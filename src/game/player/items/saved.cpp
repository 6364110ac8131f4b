// What is kept of the player's things between two games.

#include "game/core/save/binary_save_data.h"
#include "game/player/model/player_model.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using namespace Singleton::BinarySaveData;

void PlayerModel::Connect(BinarySaveData& save) {
  save.Inventory.Live([this](int slot, Inventory_BinaryData& record) {
    const Inventory::ItemBox& box = Inventory.ItemBox[static_cast<std::size_t>(slot)];
    record.Item(box.ItemData);
    record.Unlock = box.IsUnlocked;
    record.EquipState = box.EquipState;
  });
  ItemCollection.Load(save.ItemCollection);
  TrackUsagiLink.LoadSaveData(save.TrackUsagiLink);
  for (int slot = 0; slot < STATIC::ITEM_BOX_LENGTH; ++slot) {
    const Inventory_BinaryData& record = save.Inventory.CacheData(slot);
    Inventory::ItemBox& box = Inventory.ItemBox[static_cast<std::size_t>(slot)];
    box.ItemData.Load(record.ItemName, record.HP, record.OverHeal, record.CountSoot, record.ThisRespawnID,
                      record.EatedRespawnID, record.IntEnchants, Data);
    box.IsUnlocked = record.Unlock;
    box.EquipState = record.EquipState;
  }
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
