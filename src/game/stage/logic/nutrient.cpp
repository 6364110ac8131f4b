#include "nutrient.h"

#include <algorithm>
#include <utility>

#include "game/core/classify.h"

namespace game::stage {

namespace {
constexpr int kMost = 256;
}

void Nutrient::LoadSaveData(int saved) {
  if (!std::exchange(loaded_, true)) UpdateValue(saved);
}

void Nutrient::Add(ItemName itemName) {
  const int value = NutrientOf(itemName);
  if (!loaded_ || value <= 0 || !UpdateValue(now_ + value)) return;
  OnValueChange();
}

void Nutrient::Consume(ItemName itemName, bool hasWild) {
  const int value = NutrientOf(itemName);
  if (!loaded_ || value >= 0 || !UpdateValue(now_ + (hasWild ? 2 * value : value))) return;
  OnValueChange();
}

void Nutrient::OnPlacedItem(ItemName itemName) {
  if (!loaded_ || now_ > 0 || NutrientOf(itemName) >= 0) return;
  OnEmpty();
}

bool Nutrient::UpdateValue(int value) {
  value = std::clamp(value, 0, kMost);
  if (value == now_) return false;
  prev_ = std::exchange(now_, value);
  return true;
}

}  // namespace game::stage
