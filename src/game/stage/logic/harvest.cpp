#include "harvest.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_item.h"

namespace game::stage {

namespace {

constexpr float kShortest = 1.6f;
constexpr float kLongest = 180;
constexpr int kWaterHalvings = 3;

/// A mushroom with the gift may come up as another one.
Enemy MorphOf(const ItemData& item, bool overGrow) {
  static constexpr std::array kPercent = {0, 50, 75, 87, 100};
  const std::vector<Enemy>& morphs = overGrow ? item.Kind().MORPHS_WILD : item.Kind().MORPHS;
  const int morph = std::min(item.LevelOf(Gift::CROPS_MORPH), 4);
  if (morphs.empty() || morph < 1) return Enemy::NONE;
  if (engine::Random(100) > kPercent[static_cast<std::size_t>(morph)]) return Enemy::NONE;
  return morphs[static_cast<std::size_t>(engine::Random(static_cast<int>(morphs.size())))];
}

Gift Draw(const std::vector<int>& lots) {
  const int all = std::accumulate(lots.begin(), lots.end(), 0);
  if (all == 0) return Gift::NONE;
  int lot = engine::Random(all);
  int gift = 0;
  while ((lot -= lots[static_cast<std::size_t>(gift)]) >= 0) ++gift;
  return static_cast<Gift>(static_cast<int>(Gift::CROPS_OVER_GROW) + gift);
}

void Insert(ItemData::GiftList& gifts, Gift gift, const DataRoot& data) {
  const auto cost = [&data](Gift one) { return one == Gift::NONE ? 0 : data.GiftOf(one).SLOT_COST; };
  int all = cost(gift);
  for (const Gift held : gifts) all += cost(held);
  if (gift == Gift::NONE || all > kGiftSlots) return;
  if (IsInheritedOnce(gift) && std::ranges::count(gifts, gift) > 0) return;
  const auto empty = std::ranges::find(gifts, Gift::NONE);
  if (empty != gifts.end()) *empty = gift;
}

}  // namespace

Enemy PlantOf(const ItemData& item) {
  const std::vector<Enemy>& plants = item.Kind().GROWS;
  if (plants.empty()) return Enemy::NONE;
  const bool overGrow = item.Has(Gift::CROPS_OVER_GROW);
  const Enemy morphed = MorphOf(item, overGrow);
  return morphed != Enemy::NONE ? morphed : overGrow ? plants.back() : plants.front();
}

ItemData::GiftList InheritedGifts(const ItemData& item, Enemy enemy, const DataRoot& data) {
  ItemData::GiftList gifts{};
  const DataAsset_Player& crop = item.Kind();
  if (std::ranges::count(crop.GROWS, enemy) == 0) return gifts;  // it has changed
  for (const Gift gift : item.Gifts()) {
    if (GoesToCrop(gift)) Insert(gifts, gift, data);
  }
  if (item.Cost() < kGiftSlots) {
    Insert(gifts, Draw(item.Has(Gift::CROPS_OVER_GROW) ? crop.LOTS_WILD : crop.LOTS), data);
  }
  return gifts;
}

float GrowTime(const ItemData& item, bool findWater) {
  const int halvings = item.LevelOf(Gift::CROPS_GROW_SPEED) + (findWater ? kWaterHalvings : 0);
  return std::clamp(std::ldexp(static_cast<float>(item.Kind().RIPENS), -halvings), kShortest, kLongest);
}

}  // namespace game::stage
