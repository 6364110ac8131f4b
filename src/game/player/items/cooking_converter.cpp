#include "cooking_converter.h"

#include <algorithm>
#include <vector>

#include "engine/number.h"
#include "game/core/classify.h"
#include "game/core/data_asset_item.h"
#include "recipes.h"

namespace game::player {

using Content = std::span<const ItemData>;

namespace {

constexpr int kHealMost = 999;
constexpr int kEquipmentHeal = 30;
constexpr int kBurntSoot = 2;  // of each thing
constexpr float kMostMulti = 5;

bool Has(Content content, ItemName name) { return std::ranges::count(content, name, &ItemData::ItemName) > 0; }

bool Has(Content content, Gift gift) {
  return std::ranges::any_of(content, [&](const ItemData& item) { return item.Exists() && item.Has(gift); });
}

bool HasTaste(Content content, std::string_view of) {
  return std::ranges::any_of(content, [of](const ItemData& item) { return item.Kind().Tastes(of); });
}

Tastes TastesOf(Content content) {
  return {.Sweet = Has(content, Gift::CROPS_TASTE_AMA),
          .Salty = Has(content, Gift::CROPS_TASTE_SIO) || Has(content, ItemName::SALT),
          .Hot = Has(content, Gift::CROPS_TASTE_KARA),
          .Sour = Has(content, Gift::CROPS_TASTE_SUPA),
          .Meaty = HasTaste(content, "meat"),
          .Green = HasTaste(content, "green")};
}

float FactorOf(const Tastes& taste, int level) {
  float multi = 1;
  for (const bool spice : {taste.Sweet, taste.Salty, taste.Hot, taste.Sour}) multi *= spice ? 1.2f : 1;
  if (taste.Meaty) multi *= 1.1f;
  if (taste.Green) multi *= 1.1f;
  if (taste.Meaty && taste.Green) multi *= 1.6f;
  if (level > 1) multi *= 0.5f + 0.5f * static_cast<float>(level);
  const bool all = taste.Sweet && taste.Salty && taste.Hot && taste.Sour && taste.Meaty && taste.Green;
  return all ? std::max(multi, kMostMulti) : multi;
}

int ShowHeal(const ItemData& item) {
  if (!item.Exists()) return 0;
  if (item.IsEquipment()) return kEquipmentHeal;
  return item.IsFood() || item.IsMaterial() ? item.HP() : 1;
}

/// Cooked food keeps its worth, the cook betters only the rest.
int HealValueOf(Content content, float multi) {
  int cooked = 0;
  int fresh = 0;
  for (const ItemData& item : content)
    (item.Category() == ItemCategory::FOOD_COOKED ? cooked : fresh) += ShowHeal(item);
  return cooked + engine::Nearest(multi * static_cast<float>(fresh));
}

ItemData::GiftList GiftsOf(Content content, const DataRoot& data) {
  std::vector<Gift> gathered;
  for (const ItemData& item : content) {
    for (const Gift gift : item.Gifts()) {
      if (!item.Exists() || gift == Gift::NONE || IsLostByCooking(gift)) continue;
      if (IsInheritedOnce(gift) && std::ranges::count(gathered, gift) > 0) continue;
      if (gathered.size() < kGiftSlots) gathered.push_back(gift);
    }
  }
  const auto rank = [](Gift gift) { return gift == Gift::USAGI_LINK ? 0 : gift == Gift::SHELL_FLAME ? 1 : 2; };
  std::ranges::stable_sort(gathered, {}, rank);

  ItemData::GiftList result{};
  auto next = result.begin();
  int free = kGiftSlots;
  for (const Gift gift : gathered) {
    const int cost = data.GiftOf(gift).SLOT_COST;
    if (cost > free) continue;
    free -= cost;
    *next++ = gift;
  }
  return result;
}

ItemData::RespawnIDs RespawnIDsOf(Content content) {
  ItemData::RespawnIDs result{};
  auto next = result.begin();
  const auto take = [&](int respawnID) {
    if (respawnID > 0 && next != result.end()) *next++ = respawnID;
  };
  for (const ItemData& item : content) {
    if (!item.Exists()) continue;
    take(item.RespawnID());
    for (const int respawnID : item.EatenRespawnIDs()) take(respawnID);
  }
  return result;
}

int SootOf(Content content, bool isBurnt) {
  int soot = 0;
  int filled = 0;
  for (const ItemData& item : content) {
    if (!item.Exists()) continue;
    soot += item.Soot();
    ++filled;
  }
  if (isBurnt && filled > 1) soot += kBurntSoot * filled;
  return std::clamp(soot, 0, 100);
}

}  // namespace

Dish ToDish(Content content, const DataRoot& data) {
  Dish dish;
  if (std::ranges::none_of(content, &ItemData::Exists)) return dish;
  const bool hasBurnt = Has(content, ItemName::KOGECAS);
  const std::optional<Recipe> recipe = FindRecipe(content, data);
  ItemName plain = ItemName::MEAT_GRILL;  // which a recipe counts as, too
  if (!recipe) plain = hasBurnt ? ItemName::KOGECAS : CookedOf(content[0]);

  dish.Name = recipe ? recipe->Name : plain;
  dish.IsBurnt = plain == ItemName::KOGECAS;
  if (plain != content[0].ItemName()) dish.Taste = TastesOf(content);
  if (dish.IsBurnt || hasBurnt) {
    dish.HealMultiX = 0;
    dish.HealValue = 1;
  } else if (plain == content[0].ItemName()) {
    dish.HealValue = HealValueOf(content, 1);
  } else {
    dish.HealMultiX = FactorOf(dish.Taste, recipe ? recipe->Level : 1);
    dish.HealValue = std::min(HealValueOf(content, dish.HealMultiX), kHealMost);
  }
  return dish;
}

ItemData Convert(Content content, const DataRoot& data) {
  const Dish dish = ToDish(content, data);
  ItemData result;
  if (dish.Name == ItemName::NONE) return result;
  result.Load(dish.Name, dish.HealValue, 0, SootOf(content, dish.IsBurnt), 0, RespawnIDsOf(content),
              GiftsOf(content, data), data);
  return result;
}

}  // namespace game::player
