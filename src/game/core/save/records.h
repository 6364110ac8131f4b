#pragma once

#include <array>
#include <string_view>

#include "engine/fields.h"
#include "game/core/measures.h"
#include "game/forward.h"
#include "game/names/stage.h"

namespace game::save {

// The records of a saved game. A file names its record (`kClass`, as the first version called it), and has the members
// in this order, with their names. A new one comes last, and its default must suit games that were saved without it.
// `Bound` limits numbers to what the game can have set. Enumerations are checked as they are read, places in the world
// when something is put there.

/// The player's settings, and how far he has come. Volumes are percents, places and sizes units of the interface.
struct Property_BinaryData {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.Property_BinaryData";

  Stage NowStageNumber = Stage::INTRODUCTION;
  int CompletedGameCount = 0;
  int UseLanguage = 43;  // `SystemLanguage::Unknown`
  int Nutrient = 32;     // of the soil
  int SoundVolume_BGM = 75;
  int SoundVolume_SE = 60;
  int FlickRatioVolume = 15;     // how far a finger has to move for a flick
  int DPIFactorVolume = 100;     // how finely the picture is drawn
  bool OptionMapDisplay = true;  // read from games of the first version; `Options` holds it now
  float InventoryWindow_X = 22, InventoryWindow_Y = -40;
  float BagToggleWindow_X = 66, BagToggleWindow_Y = 19;
  float ExchangeWindow_X = -66, ExchangeWindow_Y = 19;
  float CockpitWindow_X = 0, CockpitWindow_Y = 0;
  float MapWindow_X = 0, MapWindow_Y = 0;
  float ItemDetailWindow_X = -52, ItemDetailWindow_Y = -36;
  float LeftPad_X = -39, LeftPad_Y = -256, LeftPad_W = 76, LeftPad_H = 256;
  int LeftPad_L = 0;  ///< 1: it lies over the other
  float RightPad_X = 39, RightPad_Y = -256, RightPad_W = 76, RightPad_H = 256;
  int RightPad_L = 1;

  void Bound();
  bool operator==(const Property_BinaryData&) const = default;
};
FIELDS(Property_BinaryData, NowStageNumber, CompletedGameCount, UseLanguage, Nutrient, SoundVolume_BGM, SoundVolume_SE,
       FlickRatioVolume, DPIFactorVolume, OptionMapDisplay, InventoryWindow_X, InventoryWindow_Y, BagToggleWindow_X,
       BagToggleWindow_Y, ExchangeWindow_X, ExchangeWindow_Y, CockpitWindow_X, CockpitWindow_Y, MapWindow_X,
       MapWindow_Y, ItemDetailWindow_X, ItemDetailWindow_Y, LeftPad_X, LeftPad_Y, LeftPad_W, LeftPad_H, LeftPad_L,
       RightPad_X, RightPad_Y, RightPad_W, RightPad_H, RightPad_L)

struct SavedItem {
  game::ItemName ItemName{};
  int HP = 0;
  int OverHeal = 0;
  int CountSoot = 0;
  int ThisRespawnID = 0;
  std::array<int, kMostEaten> EatedRespawnID{};  ///< of what was cooked into a dish, or eaten with a weapon in the hand
  std::array<Gift, kGiftSlots> IntEnchants{};

  void Item(const ItemData& item);
  ItemData Item(const DataRoot& data) const;
  void Bound();
  bool operator==(const SavedItem&) const = default;
};

struct ItemBank_BinaryData : SavedItem {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.ItemBank_BinaryData";
};
FIELDS(ItemBank_BinaryData, ItemName, HP, OverHeal, CountSoot, ThisRespawnID, EatedRespawnID, IntEnchants)

struct Inventory_BinaryData : SavedItem {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.Inventory_BinaryData";

  bool Unlock = false;
  game::EquipState EquipState{};

  bool operator==(const Inventory_BinaryData&) const = default;
};
FIELDS(Inventory_BinaryData, Unlock, EquipState, ItemName, HP, OverHeal, CountSoot, ThisRespawnID, EatedRespawnID,
       IntEnchants)

/// The rabbit's sword, and where it is.
struct TrackUsagiLink_BinaryData : SavedItem {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.TrackUsagiLink_BinaryData";

  bool RemovedThisWorld = false;  ///< the player has burnt his link to it
  bool FindInInventory = true;
  bool FindInItemBank = false;
  Stage FindStageName{};
  int FindX = -1;
  int FindY = -1;

  bool operator==(const TrackUsagiLink_BinaryData&) const = default;
};
FIELDS(TrackUsagiLink_BinaryData, RemovedThisWorld, FindInInventory, FindInItemBank, FindStageName, FindX, FindY,
       ItemName, HP, OverHeal, CountSoot, IntEnchants, ThisRespawnID, EatedRespawnID)

/// An item that is neither in the player's bag nor in his chest.
struct LeftThing_BinaryData : SavedItem {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.LeftThing_BinaryData";

  Stage StageName{};
  int X = -1;
  int Y = -1;
  bool IsInSkillet = false;
  float RestTime = 0;  ///< seconds until it rots; 0: never
  bool Stays = true;   ///< also when the player leaves the stage

  bool operator==(const LeftThing_BinaryData&) const = default;
};
FIELDS(LeftThing_BinaryData, ItemName, HP, OverHeal, CountSoot, ThisRespawnID, EatedRespawnID, IntEnchants, StageName,
       X, Y, IsInSkillet, RestTime, Stays)

/// Which weapons and gifts the player has ever held, by their places in `WeaponBook` and `GiftBook`.
struct ItemCollection_BinaryData {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.ItemCollection_BinaryData";

  std::array<bool, kKnownThings> Item{};
  std::array<bool, kKnownGifts> Enchant{};

  void Bound() {}
  bool operator==(const ItemCollection_BinaryData&) const = default;
};
FIELDS(ItemCollection_BinaryData, Item, Enchant)

/// What has become of each enemy that stays dead, by respawn identifier.
struct RespawnTable_BinaryData {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.RespawnTable_BinaryData";

  std::array<int, kRespawnRows> IntState{};  ///< `KillState`
  std::array<Stage, kRespawnRows> IntStageName{};
  std::array<int, kRespawnRows> X{};
  std::array<int, kRespawnRows> Y{};

  void Bound();
  bool operator==(const RespawnTable_BinaryData&) const = default;
};
FIELDS(RespawnTable_BinaryData, IntState, IntStageName, X, Y)

/// The warp points that the player knows: those of the first version by their places, all later ones by their stages.
struct WarpPoint_BinaryData {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.WarpPoint_BinaryData";

  std::array<bool, kWarpPoints> UnlockedWarpPoint{true};  ///< the first is known from the start
  std::array<Stage, kWarpPoints> UnlockedStage{};

  void Bound() {}
  bool operator==(const WarpPoint_BinaryData&) const = default;
};
FIELDS(WarpPoint_BinaryData, UnlockedWarpPoint, UnlockedStage)

}  // namespace game::save
