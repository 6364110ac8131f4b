#include "cooking_converter.h"

#include <algorithm>
#include <vector>

#include "engine/number.h"
#include "game/core/classify.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "recipes.h"

namespace game::player {

using Content = std::span<const ItemData>;

namespace {

constexpr int kMostHeal = 999;
constexpr int kEquipmentHeal = 30;
constexpr int kBurntSoot = 2;          // for each thing in a pan that burns, unless there is only one
constexpr float kAllTastesFactor = 5;  // a dish with every taste heals at least so many times as much

bool Has(Content content, ItemName name) { return std::ranges::count(content, name, &ItemData::ItemName) > 0; }

bool Has(Content content, Gift gift) {
  return std::ranges::any_of(content, [gift](const ItemData& item) { return item.Has(gift); });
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
  float factor = 1;
  for (const bool spice : {taste.Sweet, taste.Salty, taste.Hot, taste.Sour}) factor *= spice ? 1.2f : 1;
  if (taste.Meaty) factor *= 1.1f;
  if (taste.Green) factor *= 1.1f;
  if (taste.Meaty && taste.Green) factor *= 1.6f;
  if (level > 1) factor *= 0.5f + 0.5f * static_cast<float>(level);  // 1.5 for two things, 2 for three
  const bool all = taste.Sweet && taste.Salty && taste.Hot && taste.Sour && taste.Meaty && taste.Green;
  return all ? std::max(factor, kAllTastesFactor) : factor;
}

int HealOf(const ItemData& item) { return item.IsEquipment() ? kEquipmentHeal : item.HP(); }

/// Cooked food keeps its worth; cooking betters only the rest.
int HealValueOf(Content content, float factor) {
  int cooked = 0;
  int fresh = 0;
  for (const ItemData& item : content) (item.Category() == ItemCategory::FOOD_COOKED ? cooked : fresh) += HealOf(item);
  return cooked + engine::Nearest(factor * static_cast<float>(fresh));
}

/// Only the first ones come into the dish, as many as a thing can have, and what costs too much is left out. A link
/// that is lost by that is at its monument again.
GiftList GiftsOf(Content content, const DataRoot& data) {
  std::vector<Gift> gathered;
  for (const ItemData& item : content) {
    for (const Gift gift : item.Gifts()) {
      if (gift == Gift::NONE || IsLostByCooking(gift)) continue;
      if (IsInheritedOnce(gift) && std::ranges::count(gathered, gift) > 0) continue;
      if (gathered.size() < kGiftSlots) gathered.push_back(gift);  // a tenth one is lost, even the link
    }
  }
  // Link and flame are taken first, so that they never cost too much.
  const auto rank = [](Gift gift) { return gift == Gift::USAGI_LINK ? 0 : gift == Gift::SHELL_FLAME ? 1 : 2; };
  std::ranges::stable_sort(gathered, {}, rank);

  GiftList result{};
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

RespawnIDs RespawnIDsOf(Content content) {
  RespawnIDs result{};
  auto next = result.begin();
  const auto take = [&](int respawnID) {
    if (respawnID > 0 && next != result.end()) *next++ = respawnID;  // a tenth one is lost
  };
  for (const ItemData& item : content) {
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
  return std::min(soot, 100);
}

}  // namespace

Dish DishOf(Content content, const DataRoot& data) {
  Dish dish;
  if (std::ranges::none_of(content, &ItemData::Exists)) return dish;
  const bool hasBurnt = Has(content, ItemName::KOGECAS);
  const std::optional<Recipe> recipe = FindRecipe(content, data);
  dish.Name = recipe ? recipe->Name : hasBurnt ? ItemName::KOGECAS : CookedOf(content[0]);
  dish.IsBurnt = dish.Name == ItemName::KOGECAS;  // not a spoilt recipe: that gets no more soot
  // What stays the same gains nothing by cooking, nor does a recipe that begins with grilled meat: it wants it raw.
  const bool isCookedAgain = content[0].ItemName() == (recipe ? ItemName::MEAT_GRILL : dish.Name);
  if (!isCookedAgain) dish.Taste = TastesOf(content);
  if (dish.IsBurnt || hasBurnt) {  // one burnt thing spoils a recipe, too
    dish.HealFactor = 0;
    dish.HealValue = 1;
  } else if (isCookedAgain) {
    dish.HealValue = HealValueOf(content, 1);  // a plain sum, which may exceed kMostHeal
  } else {
    dish.HealFactor = FactorOf(dish.Taste, recipe ? recipe->Level : 1);
    dish.HealValue = std::min(HealValueOf(content, dish.HealFactor), kMostHeal);
  }
  return dish;
}

ItemData CookContent(Content content, const DataRoot& data) {
  const Dish dish = DishOf(content, data);
  ItemData result;
  if (dish.Name == ItemName::NONE) return result;
  result.Load(dish.Name, dish.HealValue, 0, SootOf(content, dish.IsBurnt), 0, RespawnIDsOf(content),
              GiftsOf(content, data), data);
  return result;
}

}  // namespace game::player
