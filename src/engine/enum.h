#pragma once

#include <string_view>

/// `ENUM_LIST(FB, FORWARD, BACK)` declares a scoped enumeration that knows the names of its members.
#define ENUM_LIST(Name, ...)       \
  enum class Name { __VA_ARGS__ }; \
  constexpr std::string_view MembersOf(Name) { return #__VA_ARGS__; }

namespace engine {

std::string_view NameIn(std::string_view members, int value);
int ValueIn(std::string_view members, std::string_view name);  ///< -1 when no member has that name

template <class E>
std::string_view NameOf(E value) {
  return NameIn(MembersOf(value), static_cast<int>(value));
}

}  // namespace engine
