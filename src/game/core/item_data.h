#pragma once

#include <array>
#include <span>
#include <string_view>

#include "game/forward.h"
#include "static.h"

namespace game {

/// One thing that can be carried: what it is, how worn and how sooty, its gifts, and whose it was. Empty when built.
class ItemData {
 public:
  using Enchants = std::array<Enchant, ENCHANT_SLOT>;
  using RespawnIDs = std::array<int, EAT_RESPAWN_LENGTH>;

  /// `NONE` only takes the name away: readers ask `Exist`.
  void Load(game::ItemName itemName, int hp, int overHeal, int countSoot, int thisRespawnID,
            const RespawnIDs& eatedRespawnID, const Enchants& intEnchants, const DataRoot& data);
  void Load(const ItemData& other);
  void Remove();

  bool Exist() const { return itemName_ != game::ItemName(); }
  game::ItemName ItemName() const { return itemName_; }
  const DataAsset_Player& Kind() const { return *kind_; }  ///< its record
  ItemCategory Category() const;
  Costume DefaultCostume() const { return defaultCostume_; }
  bool IsEquipment() const;
  bool IsFood() const;
  bool IsMaterial() const;
  std::string_view Text() const { return text_; }  ///< its name in the language in use
  std::string_view IconUI() const;
  std::string_view Icon2D() const;

  int HP() const { return hp_; }
  int HPMax() const { return hpMax_; }
  int OverHeal() const { return overHeal_; }
  void HP(int hp, int overHeal);

  int CountSoot() const { return countSoot_; }
  bool CountSoot(int newValue, int max = 100);  ///< true when it changed
  bool EatGainCountSoot(int countSoot, int countSootMax, bool hasAsh, bool hasGive);

  const Enchants& IntEnchants() const { return enchants_; }
  bool Has(Enchant enchant) const { return LevelOf(enchant) > 0; }
  int LevelOf(Enchant enchant) const;  ///< how many slots hold it
  int CountEnchants() const;           ///< how many slots hold something
  int Cost() const;

  int ThisRespawnID() const { return thisRespawnID_; }
  const RespawnIDs& EatedRespawnID() const { return eatenRespawnIDs_; }
  bool HasRespawnID(int respawnID) const;
  int CountEatenRespawnIDs() const;

  /// This item eats another. True when its soot changed or it absorbed an identifier.
  bool Devour(const ItemData& eaten, std::span<const int> absorbRespawnIDs, const DataRoot& data);

  enum class Washed { NOTHING, SOOT, ENCHANT, IsIndelible };
  Washed Wash(bool washCountSoot, Enchant washEnchant, const DataRoot& data);

  /// Breaks the barrier gifts, and tells the last of them: a shell flame is a white stone then, a mask of the void is
  /// gone.
  Enchant EraseBarrierEnchant(const DataRoot& data);

 private:
  static const DataAsset_Player kNothing;

  void LoadName(game::ItemName itemName, int countSoot, const DataRoot& data);
  void ForgetName();
  void ReadEnchants(const DataRoot& data);  ///< their costs and icons, after every change of the slots
  void Compact(const DataRoot& data);
  void TakeOver(Enchant enchant, const DataRoot& data);
  bool Absorb(std::span<const int> respawnIDs);

  game::ItemName itemName_{};
  const DataAsset_Player* kind_ = &kNothing;
  Costume defaultCostume_{};
  int countSoot_ = 0;
  std::string_view text_;
  int hp_ = 0;
  int hpMax_ = 0;
  int overHeal_ = 0;
  Enchants enchants_{};
  std::array<int, ENCHANT_SLOT> cost_{};
  int thisRespawnID_ = 0;
  RespawnIDs eatenRespawnIDs_{};
};

}  // namespace game
