#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "enum.h"

/// Names that are born in data: no `ENUM_LIST` has to have them. `NameOf` and `MemberOf` know them all the same.
namespace engine {

/// The number of such a name follows from its letters: it is the same on every machine, in every version and in stored
/// games, and larger than any in a list.
constexpr int NumberOf(std::string_view name) {
  std::uint32_t number = 2166136261;
  for (const char letter : name) number = (number ^ static_cast<unsigned char>(letter)) * 16777619;
  return static_cast<int>(number >> 2 | 1u << 29);
}

/// How code calls one: `constexpr auto kOwn = engine::Named<Enchant>("PARRY_HEAL");` The check finds it, when no
/// data bears it.
template <class E>
constexpr E Named(std::string_view name) {
  return static_cast<E>(NumberOf(name));
}

/// All names that data bears for the members of a list, in place of those before.
void Learn(const EnumNames& list, const std::vector<std::string>& names);
/// A name that needs no record, from whoever says it first.
void Bear(const EnumNames& list, std::string_view name);
/// Whether data bears it; what nobody ever learnt is all in its list.
bool IsLearnt(const EnumNames& list, std::string_view name);

std::string_view FindLearnt(const EnumNames& list, int number);  ///< empty when there is none

}  // namespace engine
