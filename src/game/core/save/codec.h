#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/enum.h"
#include "engine/fields.h"

namespace game::save {

// A saved file holds one record, in the binary object format MS-NRBF. Its members are whole numbers, truths, real
// numbers, or rows of them.

enum class ValueKind : unsigned char { Bool = 1, Int = 8, Float = 11 };  // the numbers are those of the format

/// A member of a record in memory.
struct Member {
  std::string_view Name;
  ValueKind Kind;
  void* Values;
  int Length = 0;                            ///< of a row; 0: it is a single value
  const engine::EnumNames* Names = nullptr;  ///< of an enumeration
};

/// Something in a file that only a later version of the game knows: a member, or the end of a row that is longer there.
struct UnknownMember {
  std::string Name;
  ValueKind Kind;
  bool IsRow;
  std::string Values;  ///< their bytes
};

std::string Encode(std::string_view recordClass, const std::vector<Member>& members,
                   const std::vector<UnknownMember>& rest = {});

/// Fills the members that the bytes name; the others stay as they are. Returns the fault of the bytes, which is empty
/// when they are sound.
std::string Decode(std::string_view bytes, std::string_view recordClass, const std::vector<Member>& members,
                   std::vector<UnknownMember>& rest);

template <class T>
Member ToMember(std::string_view name, T& value) {
  if constexpr (std::is_enum_v<T>) {
    static_assert(sizeof(T) == sizeof(int));
    return {name, ValueKind::Int, &value, 0, &engine::NamesOf<T>()};
  } else {
    constexpr bool isWhole = std::is_same_v<T, int>;
    static_assert(isWhole || std::is_same_v<T, bool> || std::is_same_v<T, float>);
    return {name, isWhole ? ValueKind::Int : std::is_same_v<T, bool> ? ValueKind::Bool : ValueKind::Float, &value};
  }
}

template <class T, std::size_t Length>
Member ToMember(std::string_view name, std::array<T, Length>& row) {
  Member member = ToMember(name, row[0]);
  member.Length = static_cast<int>(Length);
  return member;
}

template <class Record>
std::vector<Member> MembersIn(Record& record) {
  std::vector<Member> members;
  EachField(record, [&](std::string_view name, auto& value) { members.push_back(ToMember(name, value)); });
  return members;
}

template <class Record>
std::string ToBytes(Record record, const std::vector<UnknownMember>& rest = {}) {
  return Encode(Record::kClass, MembersIn(record), rest);
}

/// The record, with values that the game can have written. Without one, `fault` tells why.
template <class Record>
std::optional<Record> ToRecord(std::string_view bytes, std::string& fault, std::vector<UnknownMember>& rest) {
  Record record;
  fault = Decode(bytes, Record::kClass, MembersIn(record), rest);
  if (!fault.empty()) return std::nullopt;
  record.Bound();
  return record;
}

}  // namespace game::save
