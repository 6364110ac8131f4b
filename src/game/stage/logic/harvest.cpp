#include "harvest.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"

namespace GameSystem::World2D::Stage::Logic::Harvest {

using ENUM::Enchant;
using ENUM::Enemy;
using ENUM::ItemName;
using GenericUtility::ItemData;

namespace {

constexpr float kShortest = 1.6f;
constexpr float kLongest = 180;
constexpr int kWaterHalvings = 3;

/// How many lots each crop gift has: over-grow, grow speed, eat speed, morph, sour, sweet, salty, hot.
using Lots = std::array<int, 8>;

struct Crop {
  std::array<ItemName, 6> Items;
  Enemy Single;
  Enemy Double;
  float Seconds;
  Lots Gifts{};
  Lots GiftsOverGrown{};
};

constexpr Lots kSpeed = {0, 1};

constexpr Crop kCrops[] = {
    {{ItemName::LEAF, ItemName::HEAL_HERB}, Enemy::BARRICADE_LEAF_GREEN, Enemy::BARRICADE_LEAF_GREEN, 6},
    {{ItemName::BAMBOO, ItemName::BAMBOO_LANCE},
     Enemy::BARRICADE_TAKENOKO,
     Enemy::BARRICADE_TAKENOKO,
     6,
     kSpeed,
     kSpeed},
    {{ItemName::TAKENOKO}, Enemy::BARRICADE_CROPS_BAMBOO, Enemy::BARRICADE_CROPS_BAMBOO, 6, kSpeed, kSpeed},
    {{ItemName::TREE_STICK}, Enemy::BARRICADE_CROPS_TREE, Enemy::BARRICADE_CROPS_TREE, 18},
    {{ItemName::BIG_LOG}, Enemy::BARRICADE_CROPS_BIG_TREE_COLLASPE_R, Enemy::BARRICADE_CROPS_BIG_TREE_COLLASPE_R, 18},
    {{ItemName::SHELL_SWORD, ItemName::SHELL_BLADE, ItemName::SHELL_LANCE, ItemName::SHELL_MAGRO,
      ItemName::SHELL_FLAME_FIRE, ItemName::BOSS_FIRE},
     Enemy::SLIME_BLACK_HUNGRY_BIGHP,
     Enemy::SLIME_BLACK_HUNGRY_BIGHP,
     12},
    {{ItemName::NINJIN_LEAF}, Enemy::BARRICADE_NINJIN_SINGLE, Enemy::BARRICADE_NINJIN_DOUBLE, 12},
    {{ItemName::WILD_NINJIN},
     Enemy::BARRICADE_NINJIN_SINGLE,
     Enemy::BARRICADE_NINJIN_DOUBLE,
     12,
     {6, 1, 1, 0, 0, 1},
     {0, 1, 1, 0, 0, 1}},
    {{ItemName::ONION_LEAF}, Enemy::BARRICADE_ONION_SINGLE, Enemy::BARRICADE_ONION_DOUBLE, 12},
    {{ItemName::ONION},
     Enemy::BARRICADE_ONION_SINGLE,
     Enemy::BARRICADE_ONION_DOUBLE,
     12,
     {6, 1, 1, 0, 0, 0, 0, 1},
     {0, 1, 1, 0, 0, 0, 0, 1}},
    {{ItemName::TOMATO_LEAF}, Enemy::BARRICADE_TOMATO_SINGLE, Enemy::BARRICADE_TOMATO_DOUBLE, 12},
    {{ItemName::TOMATO},
     Enemy::BARRICADE_TOMATO_SINGLE,
     Enemy::BARRICADE_TOMATO_DOUBLE,
     12,
     {8, 1, 1, 0, 1, 1},
     {0, 1, 1, 0, 1, 1}},
    {{ItemName::APPLE},
     Enemy::BARRICADE_CROPS_APPLE_TREE_SINGLE,
     Enemy::BARRICADE_CROPS_APPLE_TREE_DOUBLE,
     18,
     {8, 1, 1, 0, 1, 1},
     {0, 1, 1, 0, 1, 1}},
    {{ItemName::COCONUT},
     Enemy::BARRICADE_CROPS_COCONUT_RIGHT_SINGLE,
     Enemy::BARRICADE_CROPS_COCONUT_RIGHT_DOUBLE,
     18,
     {6, 1, 1, 0, 0, 1},
     {0, 1, 1, 0, 1, 1}},
    {{ItemName::KOME}, Enemy::BARRICADE_KOME_SINGLE, Enemy::BARRICADE_KOME_DOUBLE, 12, {4, 1, 1}, {0, 1, 1}},
    {{ItemName::MUGI}, Enemy::BARRICADE_MUGI_SINGLE, Enemy::BARRICADE_MUGI_DOUBLE, 12, {4, 1, 1}, {0, 1, 1}},
    {{ItemName::MUSHROOM_RED, ItemName::MUSHROOM_YELLOW, ItemName::MUSHROOM_PURPLE, ItemName::MUSHROOM_BLUE,
      ItemName::MUSHROOM_GREEN, ItemName::MUSHROOM_GRAY},
     Enemy::BARRICADE_MUSHROOM_RED_SINGLE,
     Enemy::BARRICADE_MUSHROOM_RED_DOUBLE,
     12,
     {4, 1, 1, 4, 0, 0, 1, 1},
     {0, 1, 1, 1, 0, 0, 1, 1}},
};

const Crop* FindCrop(ItemName item) {
  const auto* found =
      std::ranges::find_if(kCrops, [item](const Crop& crop) { return std::ranges::count(crop.Items, item) > 0; });
  return found == std::end(kCrops) || item == ItemName::NONE ? nullptr : found;
}

/// A mushroom with the gift may come up as another one.
Enemy ToMorph(const ItemData& item, bool overGrow) {
  static constexpr std::array kPercent = {0, 50, 75, 87, 100};
  static constexpr std::array kSingle = {Enemy::BARRICADE_MUSHROOM_PURPLE_SINGLE, Enemy::BARRICADE_MUSHROOM_BLUE_SINGLE,
                                         Enemy::BARRICADE_MUSHROOM_YELLOW_SINGLE,
                                         Enemy::BARRICADE_MUSHROOM_GRAY_SINGLE};
  static constexpr std::array kDouble = {Enemy::BARRICADE_MUSHROOM_PURPLE_DOUBLE, Enemy::BARRICADE_MUSHROOM_BLUE_DOUBLE,
                                         Enemy::BARRICADE_MUSHROOM_YELLOW_DOUBLE,
                                         Enemy::BARRICADE_MUSHROOM_GRAY_DOUBLE};
  const int morph = std::min(item.ToHasValue(Enchant::CROPS_MORPH), 4);
  if (!ENUM::IS_KINIKO(item.ItemName()) || morph < 1) return Enemy::NONE;
  if (engine::Random(100) > kPercent[static_cast<std::size_t>(morph)]) return Enemy::NONE;
  return (overGrow ? kDouble : kSingle)[static_cast<std::size_t>(engine::Random(4))];
}

bool IsMorphed(Enemy enemy) {
  return (enemy >= Enemy::BARRICADE_MUSHROOM_PURPLE_SINGLE && enemy <= Enemy::BARRICADE_MUSHROOM_GRAY_SINGLE) ||
         (enemy >= Enemy::BARRICADE_MUSHROOM_PURPLE_DOUBLE && enemy <= Enemy::BARRICADE_MUSHROOM_GRAY_DOUBLE);
}

Enchant Draw(const Lots& lots) {
  const int all = std::accumulate(lots.begin(), lots.end(), 0);
  if (all == 0) return Enchant::NONE;
  int lot = engine::Random(all);
  int gift = 0;
  while ((lot -= lots[static_cast<std::size_t>(gift)]) >= 0) ++gift;
  return static_cast<Enchant>(static_cast<int>(Enchant::CROPS_OVER_GROW) + gift);
}

void Insert(ItemData::Enchants& enchants, Enchant enchant, const DataAsset::Root& data) {
  const auto cost = [&data](Enchant one) { return one == Enchant::NONE ? 0 : data.GetEnchant(one).SLOT_COST; };
  int all = cost(enchant);
  for (const Enchant held : enchants) all += cost(held);
  if (enchant == Enchant::NONE || all > STATIC::ENCHANT_SLOT) return;
  if (ENUM::INHERIT_ONCE(enchant) && std::ranges::count(enchants, enchant) > 0) return;
  const auto empty = std::ranges::find(enchants, Enchant::NONE);
  if (empty != enchants.end()) *empty = enchant;
}

}  // namespace

Enemy ToEnemyName(const ItemData& item) {
  const Crop* crop = FindCrop(item.ItemName());
  if (!crop) return Enemy::NONE;
  const bool overGrow = item.ToHas(Enchant::CROPS_OVER_GROW);
  const Enemy morphed = ToMorph(item, overGrow);
  return morphed != Enemy::NONE ? morphed : overGrow ? crop->Double : crop->Single;
}

ItemData::Enchants ToInheritEnchants(const ItemData& item, Enemy enemy, const DataAsset::Root& data) {
  ItemData::Enchants enchants{};
  const Crop* crop = FindCrop(item.ItemName());
  if (!crop || IsMorphed(enemy)) return enchants;
  for (const Enchant enchant : item.IntEnchants()) {
    if (ENUM::CAN_HARVEST_INHERIT(enchant)) Insert(enchants, enchant, data);
  }
  if (item.ToCost() < STATIC::ENCHANT_SLOT) {
    Insert(enchants, Draw(item.ToHas(Enchant::CROPS_OVER_GROW) ? crop->GiftsOverGrown : crop->Gifts), data);
  }
  return enchants;
}

float ToGrowTimeLength(const ItemData& item, bool findWater) {
  const Crop* crop = FindCrop(item.ItemName());
  const int halvings = item.ToHasValue(Enchant::CROPS_GROW_SPEED) + (findWater ? kWaterHalvings : 0);
  return std::clamp(std::ldexp(crop ? crop->Seconds : 12, -halvings), kShortest, kLongest);
}

}  // namespace GameSystem::World2D::Stage::Logic::Harvest
