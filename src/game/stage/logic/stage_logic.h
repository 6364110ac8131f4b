#pragma once

#include "engine/event.h"
#include "engine/parts.h"
#include "game/core/item_data.h"

namespace game::stage {

struct Drop;
class WaitingEnemies;
class ExtraRespawnTable;
class LeftThings;
class Soil;
class StageSettings;
class RespawnTable;
class StageObject;

/// The loaded stage as the rules know it, and the one way in which an item comes onto it.
class StageLogic : engine::Parts {
  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  using ItemData = game::ItemData;
  using GiftList = ItemData::GiftList;
  using RespawnIDs = ItemData::RespawnIDs;

  engine::Event<> OnLoad;
  engine::Event<> OnRespawnEnemy;         ///< something has grown before the player
  engine::Event<int, int, float> OnGrow;  ///< something grows on a cell, for so many seconds

  StageLogic(const DataRoot& data, ActorRoot& actors);

  /// Takes up what is kept of the stages, and tells it to the records from then on.
  void Connect(save::SaveData& save);

  void Load(Stage stageName);

  // What lies on the stage.
  stage::DropItem& DropItemAt(int itemIndex);
  int CountDropItems() const;
  bool HasRoomForItem() const;
  void RemoveDropItem(int itemIndex);
  void RemoveDropItems();
  /// Of the items that lie within a rectangle, the one that is gone first, or -1.
  int FindDropItem(int x, int y, int left, int right, int up, int down) const;

  /// An item comes onto the stage. Its column is kept inside the field. False when there is no place left for one more:
  /// then whoever gives it keeps it.
  [[nodiscard]] bool PutDropItem(Drop drop, int fieldIndex);
  /// The same from somebody who can't keep it: it comes as soon as there is a place.
  void LeaveDropItem(Drop drop, int fieldIndex);
  /// An item that lies there flies to another cell: it is the same one, and nothing stays behind.
  void KickUpDropItem(int itemIndex, int endX, int endY, int endFieldIndex, float flyingTime);
  [[nodiscard]] bool TakeFromChest(int slot, int x, int y, int fieldIndex);

  ItemData NewItem(ItemName itemName, int soot = 0, int respawnID = 0, const GiftList& gifts = {},
                   const RespawnIDs& eatenRespawnIDs = {}) const;

  const DataRoot& Data;
  ActorRoot& Actors;

  stage::StageSettings& Settings = Make<stage::StageSettings>(Data);
  stage::Field& Field = Make<stage::Field>();
  stage::RespawnTable& RespawnTable = Make<stage::RespawnTable>(*this);
  stage::ExtraRespawnTable& ExtraRespawnTable = Make<stage::ExtraRespawnTable>(*this);
  stage::WaitingEnemies& WaitingEnemies = Make<stage::WaitingEnemies>(*this);
  stage::Soil& Soil = Make<stage::Soil>();
  stage::StageObject& Things = Make<stage::StageObject>(*this);
  DropItemList& DropItems = Make<DropItemList>(*this);
  stage::LeftThings& LeftThings = Make<stage::LeftThings>(*this);

 private:
  int SafeX(int x, int fieldIndex) const;
};

}  // namespace game::stage
