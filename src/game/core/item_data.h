#pragma once

#include <array>
#include <span>
#include <string_view>

#include "game/forward.h"
#include "names.h"
#include "static.h"

namespace GenericUtility {

/// One thing that can be carried: what it is, how worn and how sooty, its gifts, and whose it was. Empty when built.
class ItemData {
 public:
  using Enchants = std::array<ENUM::Enchant, STATIC::ENCHANT_SLOT>;
  using RespawnIDs = std::array<int, STATIC::EAT_RESPAWN_LENGTH>;

  /// `NONE` only takes the name away: readers ask `Exist`.
  void Load(ENUM::ItemName itemName, int hp, int overHeal, int countSoot, int thisRespawnID,
            const RespawnIDs& eatedRespawnID, const Enchants& intEnchants, const DataAsset::Root& data);
  void Load(const ItemData& other);
  void Remove();

  bool Exist() const { return itemName_ != ENUM::ItemName::NONE; }
  ENUM::ItemName ItemName() const { return itemName_; }
  ENUM::ItemCategory Category() const { return category_; }
  ENUM::Costume DefaultCostume() const { return defaultCostume_; }
  bool IsEquipment() const;
  bool IsFood() const;
  bool IsMaterial() const;
  std::string_view Text() const { return text_; }  ///< its name in the language in use
  std::string_view IconUI() const { return iconUI_; }
  std::string_view Icon2D() const { return icon2D_; }

  int HP() const { return hp_; }
  int HPMax() const { return hpMax_; }
  int OverHeal() const { return overHeal_; }
  void HP(int hp, int overHeal);

  int CountSoot() const { return countSoot_; }
  bool CountSoot(int newValue, int max = 100);  ///< true when it changed
  bool EatGainCountSoot(int countSoot, int countSootMax, bool hasAsh, bool hasGive);

  const Enchants& IntEnchants() const { return enchants_; }
  bool Has(ENUM::Enchant enchant) const { return LevelOf(enchant) > 0; }
  int LevelOf(ENUM::Enchant enchant) const;  ///< how many slots hold it
  int CountEnchants() const;                 ///< how many slots hold something
  int Cost() const;

  int ThisRespawnID() const { return thisRespawnID_; }
  const RespawnIDs& EatedRespawnID() const { return eatenRespawnIDs_; }
  bool HasRespawnID(int respawnID) const;
  int CountEatenRespawnIDs() const;

  /// This item eats another. True when its soot changed or it absorbed an identifier.
  bool Devour(const ItemData& eaten, std::span<const int> absorbRespawnIDs, const DataAsset::Root& data);

  enum class Washed { NOTHING, SOOT, ENCHANT, IsIndelible };
  Washed Wash(bool washCountSoot, ENUM::Enchant washEnchant, const DataAsset::Root& data);

  /// Breaks the barrier gifts, and tells the last of them: a shell flame is a white stone then, a mask of the void is
  /// gone.
  ENUM::Enchant EraseBarrierEnchant(const DataAsset::Root& data);

 private:
  void LoadName(ENUM::ItemName itemName, int countSoot, const DataAsset::Root& data);
  void ForgetName();
  void ReadEnchants(const DataAsset::Root& data);  ///< their costs and icons, after every change of the slots
  void Compact(const DataAsset::Root& data);
  void TakeOver(ENUM::Enchant enchant, const DataAsset::Root& data);
  bool Absorb(std::span<const int> respawnIDs);

  ENUM::ItemName itemName_{};
  ENUM::ItemCategory category_{};
  ENUM::Costume defaultCostume_{};
  int countSoot_ = 0;
  std::string_view text_;
  std::string_view iconUI_;
  std::string_view icon2D_;
  int hp_ = 0;
  int hpMax_ = 0;
  int overHeal_ = 0;
  Enchants enchants_{};
  std::array<int, STATIC::ENCHANT_SLOT> cost_{};
  int thisRespawnID_ = 0;
  RespawnIDs eatenRespawnIDs_{};
};

}  // namespace GenericUtility
