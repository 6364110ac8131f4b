#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "enum.h"

/// Members of an enumeration that only data has, and no `ENUM_LIST`. `NameOf` and `MemberOf` find them, too.
namespace engine {

/// The number of such a name follows from its letters: it is the same on every machine, in every version and in stored
/// games, and larger than any in a list.
constexpr int NumberOf(std::string_view name) {
  std::uint32_t number = 2166136261;
  for (const char letter : name) number = (number ^ static_cast<unsigned char>(letter)) * 16777619;
  return static_cast<int>(number >> 2 | 1u << 29);
}

/// How code calls one: `constexpr auto kTapSign = engine::Named<TextID>("MSG_TAP_SIGN");` The game doesn't notice
/// when no data has it; `build/dev/assets` does.
template <class E>
constexpr E Named(std::string_view name) {
  return static_cast<E>(NumberOf(name));
}

/// The names that have a record now, in place of those before.
void Learn(const EnumNames& list, const std::vector<std::string>& names);
/// One more name that has no record, like that of a sound's file.
void AddName(const EnumNames& list, std::string_view name);
/// Whether a record has it. Always true for a list that has learnt nothing: its `ENUM_LIST` is complete.
bool IsLearnt(const EnumNames& list, std::string_view name);

std::string_view FindLearnt(const EnumNames& list, int number);  ///< empty when there is none

}  // namespace engine
