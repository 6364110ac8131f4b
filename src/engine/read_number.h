#pragma once

#include <optional>
#include <string_view>

namespace engine {

/// The number that is written there, like "-12.5", in whatever language the system speaks; nothing for anything else.
std::optional<float> ReadNumber(std::string_view text);

}  // namespace engine
