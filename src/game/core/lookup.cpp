#include "lookup.h"

#include "engine/log.h"

namespace ENUM {

namespace {

template <class E>
std::optional<E> Find(std::string_view name) {
  const std::optional<E> found = engine::MemberOf<E>(name);
  return found == E::LENGTH ? std::nullopt : found;
}

}  // namespace

#define LOOKUP(WHAT, Name, miss)                        \
  Name STRING_TO_##WHAT(std::string_view text) {        \
    const std::optional<Name> found = Find<Name>(text); \
    if (!found) engine::LogError(miss, text);           \
    return found.value_or(Name::NONE);                  \
  }                                                     \
  bool EXIST_##WHAT(std::string_view text) { return Find<Name>(text).has_value(); }
ENUM_LOOKUPS(LOOKUP)
#undef LOOKUP

}  // namespace ENUM
