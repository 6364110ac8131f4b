#include "nutrient.h"

#include <algorithm>
#include <utility>

#include "game/core/classify.h"

namespace GameSystem::World2D::Stage::Logic::Nutrient {

namespace {
constexpr int kMost = 256;
}

void Nutrient::LoadSaveData(int saved) {
  if (!std::exchange(loaded_, true)) UpdateValue(saved);
}

void Nutrient::Add(ENUM::ItemName itemName) {
  const int value = ENUM::NutrientOf(itemName);
  if (!loaded_ || value <= 0 || !UpdateValue(now_ + value)) return;
  OnValueChange();
}

void Nutrient::Consume(ENUM::ItemName itemName, bool hasWild) {
  const int value = ENUM::NutrientOf(itemName);
  if (!loaded_ || value >= 0 || !UpdateValue(now_ + (hasWild ? 2 * value : value))) return;
  OnValueChange();
}

void Nutrient::OnPlacedItem(ENUM::ItemName itemName) {
  if (!loaded_ || now_ > 0 || ENUM::NutrientOf(itemName) >= 0) return;
  OnEmpty();
}

bool Nutrient::UpdateValue(int value) {
  value = std::clamp(value, 0, kMost);
  if (value == now_) return false;
  prev_ = std::exchange(now_, value);
  return true;
}

}  // namespace GameSystem::World2D::Stage::Logic::Nutrient
