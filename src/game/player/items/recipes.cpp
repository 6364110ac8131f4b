#include "recipes.h"

#include <algorithm>
#include <vector>

#include "game/core/classify.h"
#include "game/core/kinds.h"

namespace game::player {

using enum ItemName;

namespace {

using Group = std::vector<ItemName>;

const Group kMeat{MEAT_RAW, HAM, MEAT_GRILL};
const Group kRice{ONIGIRI, ONIGIRI_GRILL, KOME};
const Group kOnion{ONION, ONION_GRILL};
const Group kCarrot{NINJIN_LEAF, NINJIN_GRILL};
const Group kBread{BREAD, MUGI};
const Group kApple{APPLE, APPLE_GRILL};
const Group kGreens{NINJIN_LEAF, WILD_NINJIN, ONION, ONION_LEAF, TOMATO, TOMATO_LEAF, LEAF};

const struct {
  Recipe Result;
  std::vector<Group> Needs;  // one of each
} kRecipes[] = {
    {{CURRY, 4}, {kMeat, kRice, kOnion, kCarrot}},
    {{APPLE_PIE, 2}, {kBread, kApple}},
    {{SANDWICH_RED, 2}, {kBread, kMeat}},
    {{SANDWICH_GREEN, 2}, {kBread, kGreens}},
};

}  // namespace

std::optional<Recipe> FindRecipe(std::span<const ItemData> content) {
  const auto isThere = [&](const Group& group) {
    return std::ranges::any_of(content,
                               [&](const ItemData& item) { return std::ranges::count(group, item.ItemName()) > 0; });
  };
  for (const auto& [result, needs] : kRecipes) {
    if (std::ranges::all_of(needs, isThere)) return result;
  }
  return std::nullopt;
}

ItemName CookedOf(ItemName item) {
  const ItemKind* const kind = FindKind(item);
  if (kind && kind->Cooked != NONE) return kind->Cooked;
  const ItemCategory category = kind ? kind->Category : ItemCategory::NONE;
  if (IsEquipment(category)) return MEAT_RAW;
  if (category == ItemCategory::FOOD_COOKED) return item;
  if (category == ItemCategory::MATERIAL) return KOGECAS;
  return kind && kind->IsGreen ? GREEN_JUICE : MEAT_GRILL;
}

}  // namespace game::player
