#include "soil.h"

#include <algorithm>
#include <utility>

namespace game::stage {

namespace {
constexpr int kMost = 256;
}

void Soil::Load(int saved) {
  if (!std::exchange(loaded_, true)) Change(saved);
}

void Soil::Add(int value) {
  if (!loaded_ || value <= 0 || !Change(now_ + value)) return;
  OnValueChange();
}

void Soil::Consume(int value, bool hasWild) {
  if (!loaded_ || value >= 0 || !Change(now_ + (hasWild ? 2 * value : value))) return;
  OnValueChange();
}

void Soil::OnPlacedItem(int value) {
  if (!loaded_ || now_ > 0 || value >= 0) return;
  OnEmpty();
}

bool Soil::Change(int value) {
  value = std::clamp(value, 0, kMost);
  if (value == now_) return false;
  prev_ = std::exchange(now_, value);
  return true;
}

}  // namespace game::stage
