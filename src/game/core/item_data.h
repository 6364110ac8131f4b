#pragma once

#include <array>
#include <span>
#include <string_view>

#include "game/forward.h"
#include "measures.h"

namespace game {

/// One thing that can be carried: what it is, how worn and how sooty, its gifts, and whose it was. Empty when built.
class ItemData {
 public:
  using GiftList = std::array<Gift, kGiftSlots>;
  using RespawnIDs = std::array<int, kMostEaten>;

  /// `NONE` only takes the name away: readers ask `Exists`.
  void Load(game::ItemName itemName, int hp, int overHeal, int soot, int respawnID, const RespawnIDs& eatenRespawnIDs,
            const GiftList& gifts, const DataRoot& data);
  void Load(const ItemData& other);
  void Remove();

  bool Exists() const { return itemName_ != game::ItemName(); }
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

  int Soot() const { return soot_; }
  bool Soot(int newValue, int max = 100);  ///< true when it changed
  bool GainSootByEating(int soot, int sootMax, bool hasAsh, bool hasGive);

  const GiftList& Gifts() const { return gifts_; }
  bool Has(Gift gift) const { return LevelOf(gift) > 0; }
  int LevelOf(Gift gift) const;  ///< how many slots hold it
  int CountGifts() const;        ///< how many slots hold something
  int Cost() const;

  int RespawnID() const { return respawnID_; }
  const RespawnIDs& EatenRespawnIDs() const { return eatenRespawnIDs_; }
  bool HasRespawnID(int respawnID) const;
  int CountEatenRespawnIDs() const;

  /// This item eats another. True when its soot changed or it absorbed an identifier.
  bool Devour(const ItemData& eaten, std::span<const int> absorbRespawnIDs, const DataRoot& data);

  enum class Washed { NOTHING, SOOT, ENCHANT, INDELIBLE };
  Washed Wash(bool washSoot, Gift washGift, const DataRoot& data);

  /// Breaks the barrier gifts, and tells the last of them: a shell flame is a white stone then, a mask of the void is
  /// gone.
  Gift BreakBarrier(const DataRoot& data);

 private:
  static const DataAsset_Player kNothing;

  void LoadName(game::ItemName itemName, int soot, const DataRoot& data);
  void ForgetName();
  void ReadGifts(const DataRoot& data);  ///< their costs and icons, after every change of the slots
  void Compact(const DataRoot& data);
  void TakeOver(Gift gift, const DataRoot& data);
  bool Absorb(std::span<const int> respawnIDs);

  game::ItemName itemName_{};
  const DataAsset_Player* kind_ = &kNothing;
  Costume defaultCostume_{};
  int soot_ = 0;
  std::string_view text_;
  int hp_ = 0;
  int hpMax_ = 0;
  int overHeal_ = 0;
  GiftList gifts_{};
  std::array<int, kGiftSlots> cost_{};
  int respawnID_ = 0;
  RespawnIDs eatenRespawnIDs_{};
};

}  // namespace game
