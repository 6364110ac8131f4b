#include "recipes.h"

#include <algorithm>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/item_name.h"

namespace game::player {

std::optional<Recipe> FindRecipe(std::span<const ItemData> content, const DataRoot& data) {
  for (const DataAsset_Player& dish : data.Player) {
    std::string_view needs = dish.NEEDS;
    int level = 0;
    while (!needs.empty()) {
      const std::string_view need = needs.substr(0, needs.find(' '));
      if (std::ranges::none_of(content, [&](const ItemData& item) { return item.Kind().Serves(need); })) break;
      needs.remove_prefix(std::min(need.size() + 1, needs.size()));
      ++level;
    }
    if (level > 0 && needs.empty()) return Recipe{dish.ITEM_ID, level};
  }
  return std::nullopt;
}

ItemName CookedOf(const ItemData& item) {
  if (item.Kind().COOKED != ItemName::NONE) return item.Kind().COOKED;
  if (item.IsEquipment()) return ItemName::MEAT_RAW;  // even a sword; the meat can be cooked once more
  if (item.Category() == ItemCategory::FOOD_COOKED) return item.ItemName();
  if (item.IsMaterial()) return ItemName::KOGECAS;  // a burnt crust
  return item.Kind().Tastes("green") ? ItemName::GREEN_JUICE : ItemName::MEAT_GRILL;
}

}  // namespace game::player
