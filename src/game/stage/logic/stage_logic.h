#pragma once

#include "engine/event.h"
#include "engine/owner.h"
#include "game/core/measures.h"
#include "game/forward.h"

namespace game::stage {

class WaitingEnemies;
class ExtraRespawnTable;
class LeftThings;
class Soil;
class StageSettings;
class RespawnTable;
class StageObject;

/// The rules of the loaded stage: its ground, what stands and lies there, and what grows.
class StageLogic : engine::Owner {
  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  engine::Event<> OnLoad;
  engine::Event<> OnRespawnEnemy;         ///< an enemy has grown out of the ground
  engine::Event<int, int, float> OnGrow;  ///< an enemy begins to grow: its column, its row, and for how many seconds

  StageLogic(const DataRoot& data, ActorRoot& actors);

  /// Takes over what is saved of the stages. From then on, each save asks the stage what it holds.
  void Connect(save::SaveData& save);

  void Load(Stage stageName);

  /// The item that the player takes first, of those that lie up to so many columns and rows away from a cell; -1 when
  /// there is none.
  int FindDropItem(int x, int y, int columns = 0, int rows = 0) const;
  /// Puts an item onto the stage, in the nearest column of the field. False when the stage can't hold one more: then
  /// the item stays where it was.
  [[nodiscard]] bool PutDropItem(Drop drop, int fieldIndex);
  /// The same for an item that can't stay where it was: it waits until the stage can hold it.
  void LeaveDropItem(Drop drop, int fieldIndex);
  /// Lets a lying item fly to another cell. There its time until it rots begins anew.
  void KickUpDropItem(int itemIndex, int endX, int endY, int endFieldIndex, float flyingTime);
  [[nodiscard]] bool TakeFromChest(int slot, int x, int y, int fieldIndex);  ///< lets it fly to the player's cell

  /// An item with all its HP.
  ItemData NewItem(ItemName itemName, int soot = 0, int respawnID = 0, const GiftList& gifts = {},
                   const RespawnIDs& eatenRespawnIDs = {}) const;

  const DataRoot& Data;
  ActorRoot& Actors;

  stage::StageSettings& Settings = Make<stage::StageSettings>(Data);
  stage::Ground& Ground = Make<stage::Ground>();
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
