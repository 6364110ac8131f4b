#include "classify.h"

#include <algorithm>
#include <iterator>

#include "engine/log.h"

namespace ENUM {

namespace {

template <class E>
bool Between(E value, E first, E last) {
  return value >= first && value <= last;
}

template <class E>
bool OneOf(E value, std::initializer_list<E> of) {
  return std::ranges::find(of, value) != of.end();
}

struct Item {
  ItemCategory category;
  int nutrient;
};

/// From the first item on.
const Item* Find(ItemName item) {
  using enum ItemCategory;
  static constexpr Item kItems[] = {
      {SWORD, 1},         // USAGI_SWORD_ALIVE
      {SWORD, 4},         // USAGI_SWORD_BUNNY
      {SWORD, 4},         // CLAYMORE
      {LANCE, 4},         // LONG_LANCE
      {LANCE, -1},        // BAMBOO_LANCE
      {LANCE, 4},         // PONPON_LANCE
      {SWORD, -1},        // TREE_STICK
      {BOW, 4},           // HUNTER_BOW
      {BOW, 4},           // BOW_GUN
      {DAGGER, 4},        // HUNTER_KNIFE
      {HAMMER, 4},        // SKILLET
      {HAMMER, 4},        // RAW_HAM_LOG
      {HAMMER, 4},        // LOG
      {HAMMER, -8},       // BIG_LOG
      {BLADE, 4},         // CATANA
      {BLADE, 4},         // CATANA_DANDARA
      {HAMMER, 4},        // TREE_AXE
      {SHIELD, 4},        // LARGE_SHIELD
      {SHIELD, 4},        // GREAT_SHIELD
      {SHIELD, 0},        // STONE_WALL
      {BLADE, 4},         // NINJA_SICKLE
      {BOW, 4},           // LONG_BOW
      {LANCE, 4},         // HALBERD
      {SWORD, 4},         // GREAT_SWORD
      {HAMMER, 4},        // GUITAR
      {LANCE, 4},         // JAVELIN
      {LANCE, 0},         // FISHING_ROD
      {HAMMER, 4},        // WOOD_HAMMER
      {HAMMER, 4},        // IRON_HAMMER
      {BOW, 4},           // PILE_BUNKER
      {CROW, 4},          // NINJA_GANTLET
      {CROW, 4},          // WOLF
      {SWORD, 4},         // SHELL_SWORD
      {BLADE, 4},         // SHELL_BLADE
      {LANCE, 4},         // SHELL_LANCE
      {SWORD, 4},         // SHELL_MAGRO
      {SWORD, 4},         // BROKEN_SWORD
      {FOOD_COOKED, 50},  // SHELL_FLAME_FIRE
      {SWORD, 4},         // CARRY_SWORD
      {FOOD_STUFF, 0},    // MEAT_RAW
      {MATERIAL, 0},      // SALT
      {MATERIAL, 0},      // ROCK_SALT
      {FOOD_STUFF, 0},    // BREAD
      {FOOD_STUFF, 0},    // ONIGIRI
      {FOOD_STUFF, -1},   // NINJIN_LEAF
      {FOOD_STUFF, -1},   // WILD_NINJIN
      {FOOD_STUFF, -2},   // APPLE
      {FOOD_STUFF, -1},   // ONION
      {FOOD_STUFF, -1},   // ONION_LEAF
      {FOOD_STUFF, -1},   // TOMATO
      {FOOD_STUFF, -1},   // TOMATO_LEAF
      {FOOD_STUFF, -1},   // LEAF
      {FOOD_STUFF, -1},   // MUSHROOM_RED
      {FOOD_STUFF, -1},   // MUSHROOM_YELLOW
      {FOOD_STUFF, -1},   // MUSHROOM_PURPLE
      {FOOD_STUFF, -1},   // MUSHROOM_BLUE
      {FOOD_STUFF, -1},   // MUSHROOM_GREEN
      {FOOD_STUFF, -1},   // MUSHROOM_GRAY
      {FOOD_STUFF, 0},    // HAM
      {FOOD_STUFF, -1},   // TAKENOKO
      {FOOD_COOKED, 0},   // SANDWICH_GREEN
      {FOOD_COOKED, 0},   // SANDWICH_RED
      {FOOD_COOKED, 0},   // SANDWICH_MIX
      {FOOD_COOKED, 0},   // CURRY
      {FOOD_COOKED, 0},   // APPLE_PIE
      {FOOD_COOKED, 0},   // ONIGIRI_GRILL
      {FOOD_COOKED, 0},   // FISH_GRILL
      {FOOD_COOKED, 0},   // GREEN_JUICE
      {FOOD_COOKED, 0},   // TOMATO_JUICE
      {FOOD_COOKED, 0},   // COCONUT_JUICE
      {FOOD_COOKED, 0},   // SUSHI
      {FOOD_COOKED, 0},   // APPLE_GRILL
      {FOOD_COOKED, 0},   // MEAT_GRILL
      {FOOD_COOKED, 0},   // TOMATO_GRILL
      {FOOD_COOKED, 0},   // ONION_GRILL
      {FOOD_COOKED, 0},   // TAKENOKO_GRILL
      {FOOD_STUFF, 0},    // HEAL_HERB
      {FOOD_COOKED, 0},   // MUSHROOM_GRILL
      {FOOD_COOKED, 0},   // NINJIN_GRILL
      {FOOD_COOKED, 0},   // KOGECAS
      {FOOD_COOKED, 0},   // ASH_NINJIN
      {FOOD_COOKED, 0},   // WARP_MAKI
      {FOOD_COOKED, 0},   // FUKAHIRE
      {FOOD_COOKED, 0},   // BONE
      {FOOD_COOKED, 0},   // BOSS_FIRE
      {MATERIAL, -1},     // KOME
      {MATERIAL, -1},     // MUGI
      {MATERIAL, -1},     // COCONUT
      {MATERIAL, 0},      // FISH
      {MATERIAL, 0},      // MAGRO
      {MATERIAL, 0},      // STONE
      {MATERIAL, 0},      // WHITE_STONE
      {MATERIAL, 0},      // MAGMA_STONE
      {MATERIAL, 0},      // ARROW
      {MATERIAL, -1},     // BAMBOO
      {MATERIAL, 0},      // TRAP_BIND
      {MATERIAL, 0},      // TRAP_NEEDLE
      {MATERIAL, 0},      // INVENTORY_SLOT
      {SWORD, 0},         // USAGI_SLIME
      {SWORD, 4},         // DEBUG_LONG_SWORD
  };
  const int index = static_cast<int>(item) - 1;
  return index >= 0 && index < std::ssize(kItems) ? &kItems[index] : nullptr;
}

struct BoardText {
  TextID title;
  TextID content;
};

BoardText Find(MsgBoard board) {
  static constexpr BoardText kBoards[] = {
      {TextID::STAGE_NAME_RABBIT_FOREST, TextID::STAGE_NAME_RABBIT_FOREST},  // RABBIT_FOREST
      {TextID::STAGE_NAME_ASH_DRIFT, TextID::STAGE_NAME_ASH_DRIFT},          // ASH_DRIFT
      {TextID::STAGE_NAME_DARK_FOREST, TextID::STAGE_NAME_DARK_FOREST},      // DARK_FOREST
      {TextID::STAGE_NAME_RUINS_CASTLE, TextID::STAGE_NAME_RUINS_CASTLE},    // RUIN_CASTLE
      {TextID::STAGE_NAME_PEACH_BEACH, TextID::STAGE_NAME_PEACH_BEACH},      // PEACH_BEACH
      {TextID::STAGE_NAME_MAGMINE, TextID::STAGE_NAME_MAGMINE},              // MAGMA_MINE
      {TextID::STAGE_NAME_BAMBOO_VALLEY, TextID::STAGE_NAME_BAMBOO_VALLEY},  // BAMBOO_VALLEY
      {TextID::STAGE_NAME_LAST_TOWER, TextID::STAGE_NAME_LAST_TOWER},        // LAST_TOWER
      {TextID::TIP_TITLE_GUARD, TextID::TIP_CONTENT_GUARD},                  // GUARD
      {TextID::TIP_TITLE_PARRY, TextID::TIP_CONTENT_PARRY},                  // PARRY
      {TextID::TIP_TITLE_LOST, TextID::TIP_CONTENT_LOST},                    // LOST
      {TextID::TIP_TITLE_DODGE, TextID::TIP_CONTENT_DODGE},                  // DODGE
      {TextID::TIP_TITLE_DROP, TextID::TIP_CONTENT_DROP},                    // DROP
      {TextID::TIP_TITLE_TRAP_WARNING, TextID::TIP_TITLE_TRAP_WARNING},      // TRAP_WARNING
      {TextID::TIP_TITLE_PASSIVE_PARRY, TextID::TIP_CONTENT_PASSIVE_PARRY},  // SHISUI
      {TextID::TIP_TITLE_CUTING, TextID::TIP_CONTENT_CUTING},                // CUTING
      {TextID::TIP_TITLE_SWING, TextID::TIP_CONTENT_SWING},                  // SWING
      {TextID::TIP_TITLE_WATER, TextID::TIP_CONTENT_WATER},                  // WATER
      {TextID::ENCHANT_NAME_USAGI_LINK, TextID::TIP_CONTENT_USAGI_LINK},     // USAGI_LINK
  };
  const int index = static_cast<int>(board) - 1;
  if (index >= 0 && index < std::ssize(kBoards)) return kBoards[index];
  engine::LogError("NotFoundTipName = ", board);
  return {};
}

}  // namespace

bool IS_BARRICADE(Enemy enemy) { return Between(enemy, Enemy::BARRICADE_START_INDEX, Enemy::BARRICADE_END_INDEX); }
bool IS_SLIME(Enemy enemy) { return Between(enemy, Enemy::SLIME_START_INDEX, Enemy::SLIME_END_INDEX); }
bool IS_COFFER(Enemy enemy) { return Between(enemy, Enemy::COFFER_START_INDEX, Enemy::COFFER_END_INDEX); }
bool IS_BIG_BOSS(Enemy enemy) { return Between(enemy, Enemy::BIG_BOSS_START_INDEX, Enemy::BIG_BOSS_END_INDEX); }

bool IS_MID_BOSS(Enemy enemy) {
  using enum Enemy;
  return OneOf(enemy, {CLAYMORE_LV3_TYPE_FOUR_KNIGHT, LONG_SWORD_LV3_TYPE_ASH, GREAT_SWORD_LV3_TYPE_FOUR_KNIGHT,
                       JAVELIN_LV3_TYPE_SHARK, HALBERT_LV3_TYPE_FOUR_KNIGHT, LOG_LV3_TYPE_BIG, LONG_BOW_LV3_TYPE_FALL,
                       LONG_BOW_LV3_TYPE_RAPID});
}

bool IS_SOOTY_MONSTER(Enemy enemy) {
  using enum Enemy;
  return !IS_BARRICADE(enemy) && !IS_COFFER(enemy) &&
         !OneOf(enemy, {SLIME_WHITE_LINK, SLIME_WHITE_DONTMOVE, BOSS_ASHDRIFT_CLAYMORE});
}

bool IS_SLAY_TO_LOCK_ENEMY(Enemy enemy) {
  using enum Enemy;
  return Between(enemy, BARRICADE_MONUMENT_ASHDRIFT, BARRICADE_MONUMENT_USAGI) ||
         OneOf(enemy, {SLIME_WHITE_LINK, SLIME_WHITE_DONTMOVE}) ||
         (Between(enemy, BOSS_ASHDRIFT_CLAYMORE, BOSS_VOID_SWORD) && enemy != BOSS_SHELL_FLAME);
}

Enemy TO_ENEMY_NAME(int respawnID) { return static_cast<Enemy>(respawnID / 10); }

ItemCategory TO_CATEGORY(ItemName item) {
  if (item == ItemName::NONE) return ItemCategory::NONE;
  if (const Item* found = Find(item)) return found->category;
  engine::LogError("NotFound ItemName = ", item);
  return ItemCategory::NONE;
}

int TO_NUTRIENT_VALUE(ItemName item) {
  if (const Item* found = Find(item)) return found->nutrient;
  engine::LogError("NoSettingNutrient = 0 ", item);
  return 0;
}

bool IS_EQUIPMENT(ItemCategory category) { return Between(category, ItemCategory::SWORD, ItemCategory::HAMMER); }
bool IS_FOOD(ItemCategory category) {
  return category == ItemCategory::FOOD_STUFF || category == ItemCategory::FOOD_COOKED;
}
bool IS_MATERIAL(ItemCategory category) { return category == ItemCategory::MATERIAL; }
bool IS_BOW(ItemName item) { return item == ItemName::HUNTER_BOW || item == ItemName::BOW_GUN; }
bool IS_KINIKO(ItemName item) { return Between(item, ItemName::MUSHROOM_RED, ItemName::MUSHROOM_GREEN); }
bool IS_VEGETABLE(ItemName item) {
  return Between(item, ItemName::NINJIN_LEAF, ItemName::LEAF) || item == ItemName::TAKENOKO;
}
bool IS_MEAT(ItemName item) { return OneOf(item, {ItemName::RAW_HAM_LOG, ItemName::MEAT_RAW, ItemName::HAM}); }

bool CANT_EAT_INHERIT(Enchant enchant) {
  using enum Enchant;
  return OneOf(enchant, {ASH, WARP_MAKI, TRAP, MAGMA_STONE, GIVE_NINJIN, GIVE_ASH, WHITE_STONE, ARMOR_MUSHROOM,
                         QUICK_MUSHROOM}) ||
         Between(enchant, CROPS_OVER_GROW, CROPS_TASTE_KARA);
}

bool CANT_COOK_INHERIT(Enchant enchant) {
  using enum Enchant;
  return OneOf(enchant, {WARP_MAKI, TRAP, MAGMA_STONE, GIVE_NINJIN, GIVE_ASH, WHITE_STONE, POISON_MUSHROOM,
                         SLEEP_MUSHROOM, ARMOR_MUSHROOM, QUICK_MUSHROOM}) ||
         (Between(enchant, CROPS_OVER_GROW, CROPS_TASTE_KARA) && enchant != CROPS_EAT_SPEED);
}

bool CAN_HARVEST_INHERIT(Enchant enchant) {
  using enum Enchant;
  return OneOf(enchant, {POISON_MUSHROOM, SLEEP_MUSHROOM, ARMOR_MUSHROOM, QUICK_MUSHROOM}) ||
         Between(enchant, CROPS_OVER_GROW, CROPS_TASTE_KARA);
}

bool CANT_WASH(Enchant enchant) { return enchant == Enchant::USAGI_LINK; }

bool IS_ARROW(ShootEffect effect) {
  return effect == ShootEffect::ARC_ARROW || effect == ShootEffect::FALL_ARROW ||
         effect == ShootEffect::STRAIGHT_ARROW || effect == ShootEffect::STORM_ARROW;
}

bool IS_TRAP_SAME_KIND(Trap trapA, Trap trapB) {
  using enum Trap;
  for (const auto& [first, last] : {std::pair{NEEDLE, NEEDLE},
                                    {BEAR_TRAP, BEAR_TRAP},
                                    {MAGMA_FINITE, MAGMA_FEVER},
                                    {ROLLING_ROCK_LEFT, ROLLING_ROCK_RIGHT}}) {
    if (Between(trapA, first, last)) return Between(trapB, first, last);
  }
  return false;
}

StageCategory TO_STAGE_CATEGORY(Stage stage) {
  if (stage == Stage::NONE || stage == Stage::LOBBY) return StageCategory::ASH_NEST;
  if (stage == Stage::INTRODUCTION) return StageCategory::RABBIT_FOREST;
  static constexpr std::pair<Stage, StageCategory> kLast[] = {{Stage::ASH_DRIFT_END, StageCategory::ASH_DRIFT},
                                                              {Stage::FOREST_END, StageCategory::FOREST},
                                                              {Stage::CASTLE_END, StageCategory::CASTLE},
                                                              {Stage::BEACH_END, StageCategory::BEACH},
                                                              {Stage::MAGMINE_END, StageCategory::MAGMINE},
                                                              {Stage::BAMBOO_END, StageCategory::BAMBOO},
                                                              {Stage::TOWER_END, StageCategory::TOWER},
                                                              {Stage::BOTTOM_END, StageCategory::BOTTOM},
                                                              {Stage::VOID_END, StageCategory::VOID}};
  for (const auto& [last, category] : kLast) {
    if (stage > Stage::NONE && stage <= last) return category;
  }
  engine::LogError("notFound ENUM.TYPE = ", stage);
  return StageCategory::NONE;
}

TextID MSG_BOARD_TO_TITLE_TEXT(MsgBoard board) { return Find(board).title; }
TextID MSG_BOARD_TO_CONTENT_TEXT(MsgBoard board) { return Find(board).content; }

}  // namespace ENUM
