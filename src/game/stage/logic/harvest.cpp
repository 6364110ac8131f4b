#include "harvest.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_item.h"
#include "game/core/item_data.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"

namespace game::stage {

namespace {

constexpr float kShortest = 1.6f;  // seconds until a plant is there
constexpr float kLongest = 180;

/// With the gift CROPS_MORPH another plant may grow. `NONE` when it does not.
Enemy MorphOf(const ItemData& item, bool isWild) {
  static constexpr std::array kPercent = {0, 51, 76, 88, 100};  // by the level of the gift
  const std::vector<Enemy>& morphs = isWild ? item.Kind().MORPHS_WILD : item.Kind().MORPHS;
  const int morph = std::min(item.LevelOf(Gift::CROPS_MORPH), 4);
  if (morphs.empty() || morph < 1) return Enemy::NONE;
  if (engine::Random(100) >= kPercent[static_cast<std::size_t>(morph)]) return Enemy::NONE;
  return morphs[static_cast<std::size_t>(engine::Random(static_cast<int>(morphs.size())))];
}

/// Draws one of the gifts from CROPS_OVER_GROW on, each of which has so many lots.
Gift Draw(const std::vector<int>& lots) {
  const int all = std::accumulate(lots.begin(), lots.end(), 0);
  if (all == 0) return Gift::NONE;
  int lot = engine::Random(all);
  int gift = 0;
  while ((lot -= lots[static_cast<std::size_t>(gift)]) >= 0) ++gift;
  return static_cast<Gift>(static_cast<int>(Gift::CROPS_OVER_GROW) + gift);
}

void PassOn(GiftList& gifts, Gift gift, const DataRoot& data) {
  const bool isThere = IsInheritedOnce(gift) && std::ranges::count(gifts, gift) > 0;
  if (gift != Gift::NONE && !isThere) AddGift(gifts, gift, data);
}

}  // namespace

Enemy PlantOf(const ItemData& item) {
  const std::vector<Enemy>& plants = item.Kind().GROWS;
  if (plants.empty()) return Enemy::NONE;
  const bool isWild = item.Has(Gift::CROPS_OVER_GROW);
  const Enemy morphed = MorphOf(item, isWild);
  return morphed != Enemy::NONE ? morphed : isWild ? plants.back() : plants.front();
}

GiftList InheritedGifts(const ItemData& item, Enemy plant, const DataRoot& data) {
  GiftList gifts{};
  const DataAsset_Player& crop = item.Kind();
  if (std::ranges::count(crop.GROWS, plant) == 0) return gifts;  // another plant has grown, by CROPS_MORPH
  for (const Gift gift : item.Gifts()) {
    if (GoesToCrop(gift)) PassOn(gifts, gift, data);
  }
  if (item.Cost() < kGiftSlots) {  // a crop full of gifts draws none, even if its plant has room
    PassOn(gifts, Draw(item.Has(Gift::CROPS_OVER_GROW) ? crop.LOTS_WILD : crop.LOTS), data);
  }
  return gifts;
}

float GrowTime(const ItemData& item, bool isNearWater) {
  const int halvings = item.LevelOf(Gift::CROPS_GROW_SPEED) + (isNearWater ? kWaterHalvings : 0);
  return std::clamp(std::ldexp(static_cast<float>(item.Kind().RIPENS), -halvings), kShortest, kLongest);
}

}  // namespace game::stage
