#include "harvest.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/kinds.h"
#include "game/names/enchant.h"
#include "game/names/enemy.h"

namespace game::stage {

namespace {

constexpr float kShortest = 1.6f;
constexpr float kLongest = 180;
constexpr int kWaterHalvings = 3;

/// A mushroom with the gift may come up as another one.
Enemy MorphOf(const ItemData& item, bool overGrow) {
  static constexpr std::array kPercent = {0, 50, 75, 87, 100};
  const std::vector<Enemy>& morphs = overGrow ? item.Kind().MORPHS_WILD : item.Kind().MORPHS;
  const int morph = std::min(item.LevelOf(Enchant::CROPS_MORPH), 4);
  if (morphs.empty() || morph < 1) return Enemy::NONE;
  if (engine::Random(100) > kPercent[static_cast<std::size_t>(morph)]) return Enemy::NONE;
  return morphs[static_cast<std::size_t>(engine::Random(static_cast<int>(morphs.size())))];
}

Enchant Draw(const std::vector<int>& lots) {
  const int all = std::accumulate(lots.begin(), lots.end(), 0);
  if (all == 0) return Enchant::NONE;
  int lot = engine::Random(all);
  int gift = 0;
  while ((lot -= lots[static_cast<std::size_t>(gift)]) >= 0) ++gift;
  return static_cast<Enchant>(static_cast<int>(Enchant::CROPS_OVER_GROW) + gift);
}

void Insert(ItemData::Enchants& enchants, Enchant enchant, const DataRoot& data) {
  const auto cost = [&data](Enchant one) { return one == Enchant::NONE ? 0 : data.EnchantOf(one).SLOT_COST; };
  int all = cost(enchant);
  for (const Enchant held : enchants) all += cost(held);
  if (enchant == Enchant::NONE || all > ENCHANT_SLOT) return;
  if (IsInheritedOnce(enchant) && std::ranges::count(enchants, enchant) > 0) return;
  const auto empty = std::ranges::find(enchants, Enchant::NONE);
  if (empty != enchants.end()) *empty = enchant;
}

}  // namespace

Enemy PlantOf(const ItemData& item) {
  const std::vector<Enemy>& plants = item.Kind().GROWS;
  if (plants.empty()) return Enemy::NONE;
  const bool overGrow = item.Has(Enchant::CROPS_OVER_GROW);
  const Enemy morphed = MorphOf(item, overGrow);
  return morphed != Enemy::NONE ? morphed : overGrow ? plants.back() : plants.front();
}

ItemData::Enchants InheritedEnchants(const ItemData& item, Enemy enemy, const DataRoot& data) {
  ItemData::Enchants enchants{};
  const DataAsset_Player& crop = item.Kind();
  if (std::ranges::count(crop.GROWS, enemy) == 0) return enchants;  // it has changed
  for (const Enchant enchant : item.Gifts()) {
    if (GoesToCrop(enchant)) Insert(enchants, enchant, data);
  }
  if (item.Cost() < ENCHANT_SLOT) {
    Insert(enchants, Draw(item.Has(Enchant::CROPS_OVER_GROW) ? crop.LOTS_WILD : crop.LOTS), data);
  }
  return enchants;
}

float GrowTime(const ItemData& item, bool findWater) {
  const int halvings = item.LevelOf(Enchant::CROPS_GROW_SPEED) + (findWater ? kWaterHalvings : 0);
  return std::clamp(std::ldexp(static_cast<float>(item.Kind().RIPENS), -halvings), kShortest, kLongest);
}

}  // namespace game::stage
