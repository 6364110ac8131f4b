#pragma once

#include <optional>
#include <string_view>
#include <unordered_map>

/// `ENUM_LIST(FB, FORWARD, BACK)` declares a scoped enumeration that knows the names of its members.
#define ENUM_LIST(Name, ...)       \
  enum class Name { __VA_ARGS__ }; \
  constexpr std::string_view MembersOf(Name) { return #__VA_ARGS__; }

namespace engine {

/// The names of one enumeration, read from its list as it was written: "NONE, DOT_POISON = 6, DOT_FIRE".
class EnumNames {
 public:
  explicit EnumNames(std::string_view members);

  std::string_view Name(int value) const;  ///< empty when no member has that value
  std::optional<int> Value(std::string_view name) const;

 private:
  std::unordered_map<int, std::string_view> names_;
  std::unordered_map<std::string_view, int> values_;
};

template <class E>
const EnumNames& NamesOf() {
  static const EnumNames names(MembersOf(E()));
  return names;
}

template <class E>
std::string_view NameOf(E value) {
  return NamesOf<E>().Name(static_cast<int>(value));
}

template <class E>
std::optional<E> MemberOf(std::string_view name) {
  const std::optional<int> value = NamesOf<E>().Value(name);
  if (!value) return std::nullopt;
  return static_cast<E>(*value);
}

}  // namespace engine
