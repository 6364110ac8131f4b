#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "game/forward.h"
#include "measures.h"

namespace game {

/// How many of the nine places for gifts they take.
int CostOf(const GiftList& gifts, const DataRoot& data);
/// False when there is no room for the gift.
bool AddGift(GiftList& gifts, Gift gift, const DataRoot& data);
/// A weapon gets a gift of what it eats. False when there is no room; true as well when the gift is not for weapons.
bool Inherit(GiftList& gifts, Gift eaten, const DataRoot& data);

/// One item that can be carried. Built without a name, it stands for an empty place.
class ItemData {
 public:
  void Load(game::ItemName itemName, int hp, int overHeal, int soot, int respawnID, const RespawnIDs& eatenRespawnIDs,
            const GiftList& gifts, const DataRoot& data);
  /// Leaves the place empty. The old soot and costume stay, unseen, until another item brings its own.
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
  int OverHeal() const { return overHeal_; }  ///< HP that it stores beyond its own, to heal its bearer later
  void HP(int hp, int overHeal);

  int Soot() const { return soot_; }
  bool Soot(int soot);  ///< true when it has changed

  const GiftList& Gifts() const { return gifts_; }
  bool Has(Gift gift) const { return LevelOf(gift) > 0; }
  int LevelOf(Gift gift) const;  ///< how often the item has the gift
  int CountGifts() const;
  int Cost() const { return cost_; }  ///< how many of the nine places for gifts are taken

  int RespawnID() const { return respawnID_; }  ///< of the enemy that dropped it, and stays dead while it exists; or 0
  const RespawnIDs& EatenRespawnIDs() const { return eatenRespawnIDs_; }
  bool HasRespawnID(int respawnID) const;
  int CountEatenRespawnIDs() const;

  void Devour(const ItemData& eaten, std::span<const int> respawnIDs, const DataRoot& data);

  enum class Washed { NOTHING, SOOT, ENCHANT, INDELIBLE };
  Washed Wash(bool washSoot, Gift washGift, const DataRoot& data);  ///< one of them at a time, the soot first

  /// Breaks the gifts that protect the player, and tells which. SHELL_FLAME becomes WHITE_STONE, VOID_MASK is gone.
  std::vector<Gift> BreakBarriers(const DataRoot& data);

 private:
  static const DataAsset_Player kNothing;

  void Compact(const DataRoot& data);  ///< closes the gaps between the gifts
  void Absorb(std::span<const int> respawnIDs);

  game::ItemName itemName_{};
  const DataAsset_Player* kind_ = &kNothing;
  Costume defaultCostume_{};
  int soot_ = 0;
  std::string_view text_;
  int hp_ = 0;
  int hpMax_ = 0;
  int overHeal_ = 0;
  GiftList gifts_{};
  int cost_ = 0;
  int respawnID_ = 0;
  RespawnIDs eatenRespawnIDs_{};
};

}  // namespace game
