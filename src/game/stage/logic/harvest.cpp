#include "harvest.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/core/kinds.h"

namespace game::stage {

namespace {

constexpr float kShortest = 1.6f;
constexpr float kLongest = 180;
constexpr int kWaterHalvings = 3;

const ItemKind* FindCrop(ItemName item) {
  const ItemKind* const kind = FindKind(item);
  return kind && !kind->Grows.empty() ? kind : nullptr;
}

/// A mushroom with the gift may come up as another one.
Enemy MorphOf(const ItemKind& crop, const ItemData& item, bool overGrow) {
  static constexpr std::array kPercent = {0, 50, 75, 87, 100};
  static constexpr std::array kSingle = {Enemy::BARRICADE_MUSHROOM_PURPLE_SINGLE, Enemy::BARRICADE_MUSHROOM_BLUE_SINGLE,
                                         Enemy::BARRICADE_MUSHROOM_YELLOW_SINGLE,
                                         Enemy::BARRICADE_MUSHROOM_GRAY_SINGLE};
  static constexpr std::array kDouble = {Enemy::BARRICADE_MUSHROOM_PURPLE_DOUBLE, Enemy::BARRICADE_MUSHROOM_BLUE_DOUBLE,
                                         Enemy::BARRICADE_MUSHROOM_YELLOW_DOUBLE,
                                         Enemy::BARRICADE_MUSHROOM_GRAY_DOUBLE};
  const int morph = std::min(item.LevelOf(Enchant::CROPS_MORPH), 4);
  if (!crop.Morphs || morph < 1) return Enemy::NONE;
  if (engine::Random(100) > kPercent[static_cast<std::size_t>(morph)]) return Enemy::NONE;
  return (overGrow ? kDouble : kSingle)[static_cast<std::size_t>(engine::Random(4))];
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

Enemy EnemyNameOf(const ItemData& item) {
  const auto* const crop = FindCrop(item.ItemName());
  if (!crop) return Enemy::NONE;
  const bool overGrow = item.Has(Enchant::CROPS_OVER_GROW);
  const Enemy morphed = MorphOf(*crop, item, overGrow);
  return morphed != Enemy::NONE ? morphed : overGrow ? crop->Grows.back() : crop->Grows.front();
}

ItemData::Enchants InheritedEnchants(const ItemData& item, Enemy enemy, const DataRoot& data) {
  ItemData::Enchants enchants{};
  const auto* const crop = FindCrop(item.ItemName());
  if (!crop || std::ranges::count(crop->Grows, enemy) == 0) return enchants;  // it has changed
  for (const Enchant enchant : item.IntEnchants()) {
    if (GoesToCrop(enchant)) Insert(enchants, enchant, data);
  }
  if (item.Cost() < ENCHANT_SLOT) {
    Insert(enchants, Draw(item.Has(Enchant::CROPS_OVER_GROW) ? crop->LotsWild : crop->Lots), data);
  }
  return enchants;
}

float GrowTimeLength(const ItemData& item, bool findWater) {
  const auto* const crop = FindCrop(item.ItemName());
  const int halvings = item.LevelOf(Enchant::CROPS_GROW_SPEED) + (findWater ? kWaterHalvings : 0);
  return std::clamp(std::ldexp(crop ? static_cast<float>(crop->Ripens) : 12, -halvings), kShortest, kLongest);
}

}  // namespace game::stage
