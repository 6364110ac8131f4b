#pragma once

#include <cstdint>
#include <initializer_list>
#include <vector>

namespace paper {

/// Chance from 0 to less than 1, which is always the same for the same whole numbers: their bits are mixed.
/// Often the last number only tells one chance from another: any that is not used there will do.
inline float Dice(std::initializer_list<int> numbers) {
  std::uint32_t hash = 2166136261;
  // Without `& 0xffff` negative numbers would do as well, but change the scenery.
  for (const int number : numbers) hash = (hash ^ (static_cast<std::uint32_t>(number) & 0xffff)) * 16777619;
  hash = (hash ^ hash >> 15) * 0x2c1b3c6d;
  return static_cast<float>(hash >> 12 & 0xffff) / 65536;
}

template <class T>
const T& Chosen(const std::vector<T>& things, float chance) {
  return things[static_cast<std::size_t>(chance * static_cast<float>(things.size()))];
}

}  // namespace paper
