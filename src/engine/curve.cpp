#include "curve.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "read_number.h"

namespace engine {

Curve::Curve(std::string_view keys) {
  Way way = Way::Smooth;
  while (!keys.empty()) {
    const std::size_t end = std::min(keys.find(' '), keys.size());
    const std::string_view word = keys.substr(0, end);
    keys.remove_prefix(std::min(end + 1, keys.size()));
    if (ReadWay(word, way)) continue;
    const std::size_t colon = word.find(':');
    Add(ReadNumber(word.substr(0, colon)).value(), ReadNumber(word.substr(colon + 1)).value(), way);
  }
}

float Curve::operator()(float time) const {
  Key from{0, 0, Way::Line};
  for (const Key& to : keys_) {
    if (time < to.time) {
      return from.value + (to.value - from.value) * Ease(to.way, (time - from.time) / (to.time - from.time));
    }
    from = to;
  }
  return from.value;
}

float Curve::Ease(Way way, float share) {
  const float rest = 1 - share;
  switch (way) {
    case Way::Line: return share;
    case Way::Smooth: return share * share * (3 - 2 * share);
    case Way::Fast: return share * share;
    case Way::Soft: return 1 - rest * rest * rest;
    case Way::Over: return 1 - 2.7f * rest * rest * rest + 1.7f * rest * rest;  // up to a tenth beyond
    case Way::Whip: return share * std::sqrt(share);
  }
  return share;
}

bool Curve::ReadWay(std::string_view name, Way& way) {
  constexpr std::array<std::string_view, 6> kNames{"line", "smooth", "fast", "soft", "over", "whip"};
  const auto found = std::ranges::find(kNames, name);
  if (found == kNames.end()) return false;
  way = static_cast<Way>(found - kNames.begin());
  return true;
}

}  // namespace engine
