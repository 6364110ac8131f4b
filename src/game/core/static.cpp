#include "static.h"

namespace STATIC {

std::string IntToLargeFontString(int num) {
  std::string large;
  for (const char digit : std::to_string(num)) {
    if (digit == '-') continue;
    large += "\uFF10";
    large.back() = static_cast<char>(large.back() + (digit - '0'));
  }
  return large;
}

}  // namespace STATIC
