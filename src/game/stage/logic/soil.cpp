#include "soil.h"

#include <algorithm>
#include <utility>

namespace game::stage {

void Soil::Add(int value) {
  if (value > 0) Change(now_ + value);
}

void Soil::Consume(int value, bool isWild) {
  if (value < 0) Change(now_ + (isWild ? 2 * value : value));
}

void Soil::OnPlacedItem(int value) {
  if (value < 0 && now_ == 0) OnEmpty();
}

void Soil::Change(int value) {
  constexpr int kMost = 256;
  const int before = std::exchange(now_, std::clamp(value, 0, kMost));
  if (before != now_) OnValueChange(before);
}

}  // namespace game::stage
