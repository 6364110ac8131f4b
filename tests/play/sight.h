#pragma once

#include <optional>
#include <string_view>

#include "engine/geometry.h"

/// Where a player sees that part of that feature just now; of several features of one name, the nearest to the middle.
std::optional<engine::Point> See(std::string_view feature, std::string_view part, int index = 0);
std::optional<engine::Point> See(std::string_view feature,
                                 engine::Point place);  ///< so far from the feature's own place

/// The sheet of that feature that bears this name, the nearest to a place.
std::optional<engine::Point> SeeName(std::string_view feature, std::string_view name, engine::Point near);
