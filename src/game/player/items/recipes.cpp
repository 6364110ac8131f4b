#include "recipes.h"

#include <algorithm>
#include <vector>

#include "engine/log.h"
#include "game/core/classify.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::CookingConverter {

using ENUM::ItemName;
using GenericUtility::ItemData;
using enum ENUM::ItemName;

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

ItemName EquipmentToCooked(ItemName item) {
  switch (item) {
    case BAMBOO_LANCE: return TAKENOKO;
    case TREE_STICK:
    case LOG:
    case BIG_LOG: return MUSHROOM_RED;
    case RAW_HAM_LOG:
    case WOOD_HAMMER:
    case IRON_HAMMER: return HAM;
    case STONE_WALL: return SALT;
    case FISHING_ROD: return FISH;
    case NINJA_GANTLET: return ONIGIRI;
    case SHELL_SWORD:
    case SHELL_BLADE:
    case SHELL_LANCE:
    case BROKEN_SWORD: return KOGECAS;
    case SHELL_MAGRO: return SUSHI;
    case PONPON_LANCE: break;
    default:
      if (item >= USAGI_SWORD_ALIVE && item <= WOLF) return MEAT_RAW;
  }
  engine::LogError("NotFound =", item);
  return MEAT_RAW;
}

ItemName CookedToCooked(ItemName item) {
  switch (item) {
    case SUSHI:
    case WARP_MAKI: return ONIGIRI_GRILL;
    case BONE: return KOGECAS;
    case ASH_NINJIN: return NINJIN_GRILL;
    case FUKAHIRE: return FISH_GRILL;
    default: return item;
  }
}

ItemName FoodStuffToCooked(ItemName item) {
  switch (item) {
    case MEAT_RAW:
    case HAM: return MEAT_GRILL;
    case BREAD:
    case MUGI: return BREAD;
    case ONIGIRI: return ONIGIRI_GRILL;
    case KOME: return ONIGIRI;
    case NINJIN_LEAF:
    case ONION_LEAF:
    case TOMATO_LEAF:
    case LEAF: return GREEN_JUICE;
    case WILD_NINJIN: return NINJIN_GRILL;
    case APPLE: return APPLE_GRILL;
    case ONION: return ONION_GRILL;
    case TOMATO: return TOMATO_JUICE;
    case TAKENOKO: return TAKENOKO_GRILL;
    case HEAL_HERB: return KOGECAS;
    default:
      if (item >= MUSHROOM_RED && item <= MUSHROOM_GRAY) return MUSHROOM_GRILL;
  }
  engine::LogError("NotFound = ", item);
  return MEAT_GRILL;
}

ItemName MaterialToCooked(ItemName item) {
  switch (item) {
    case KOME: return ONIGIRI;
    case MUGI: return BREAD;
    case COCONUT: return COCONUT_JUICE;
    case FISH:
    case MAGRO: return FISH_GRILL;
    case SALT: return KOGECAS;
    default:
      if (item >= STONE && item <= TRAP_NEEDLE) return KOGECAS;
  }
  engine::LogInformation("NotFound = ", item);
  return MEAT_GRILL;
}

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

ItemName ToCooked(const ItemData& item) {
  if (item.IsEquipment()) return EquipmentToCooked(item.ItemName());
  switch (item.Category()) {
    case ENUM::ItemCategory::FOOD_COOKED: return CookedToCooked(item.ItemName());
    case ENUM::ItemCategory::FOOD_STUFF: return FoodStuffToCooked(item.ItemName());
    case ENUM::ItemCategory::MATERIAL: return MaterialToCooked(item.ItemName());
    default: return MEAT_GRILL;
  }
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::CookingConverter
