#include "read_number.h"

#include <algorithm>
#include <cmath>

namespace engine {

std::optional<float> ReadNumber(std::string_view text) {
  const bool isNegative = text.starts_with('-');
  if (isNegative || text.starts_with('+')) text.remove_prefix(1);
  double digits = 0;  // as if there were no point
  double scale = 0;   // 0 before the point, then 1, 10, 100 ... behind it; up to 15 digits both are exact
  bool isNumber = false;
  for (const char letter : text) {
    if (letter == '.' && scale == 0) {
      scale = 1;
    } else if (letter >= '0' && letter <= '9') {
      digits = 10 * digits + (letter - '0');
      scale *= 10;
      isNumber = true;
    } else {
      return {};
    }
  }
  const auto number = static_cast<float>(digits / std::max(scale, 1.));
  if (!isNumber || !std::isfinite(number)) return {};
  return isNegative ? -number : number;
}

}  // namespace engine
