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

/// Save files: one record each, in the binary object format MS-NRBF, whose members are whole numbers, truths, real
/// numbers, or rows of them.

/// One member as it lies in memory.
struct Member {
  enum class Kind : unsigned char { Bool = 1, Int = 8, Float = 11 };  // as the format numbers them

  std::string_view name;
  Kind kind;
  void* values;
  int length = 0;                              ///< of a row; 0 is a single value
  const engine::EnumNames* members = nullptr;  ///< what the number may name
};

/// What a later version has written and this one does not know: whole members, and the ends of longer rows.
struct UnknownMember {
  std::string Name;
  Member::Kind Kind;
  bool IsRow;
  std::string Values;
};

std::string Encode(std::string_view recordClass, const std::vector<Member>& members,
                   const std::vector<UnknownMember>& rest = {});

/// Fills the members that the bytes name; the others stay as they are. Answers what is wrong with the bytes; nothing
/// when they are sound.
std::string Decode(std::string_view bytes, std::string_view recordClass, const std::vector<Member>& members,
                   std::vector<UnknownMember>& rest);

template <class T>
Member ToMember(std::string_view name, T& value) {
  if constexpr (std::is_enum_v<T>) {
    static_assert(sizeof(T) == sizeof(int));
    return {name, Member::Kind::Int, &value, 0, &engine::NamesOf<T>()};
  } else {
    constexpr bool isWhole = std::is_same_v<T, int>;
    static_assert(isWhole || std::is_same_v<T, bool> || std::is_same_v<T, float>);
    return {name,
            isWhole                   ? Member::Kind::Int
            : std::is_same_v<T, bool> ? Member::Kind::Bool
                                      : Member::Kind::Float,
            &value};
  }
}

template <class T, std::size_t Length>
Member ToMember(std::string_view name, std::array<T, Length>& row) {
  Member member = ToMember(name, row[0]);
  member.length = static_cast<int>(Length);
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

/// The record, with each value as the game could have written it; or nothing and the fault.
template <class Record>
std::optional<Record> ToRecord(std::string_view bytes, std::string& fault, std::vector<UnknownMember>& rest) {
  Record record;
  fault = Decode(bytes, Record::kClass, MembersIn(record), rest);
  if (!fault.empty()) return std::nullopt;
  record.Bound();
  return record;
}
template <class Record>
std::optional<Record> ToRecord(std::string_view bytes, std::string& fault) {
  std::vector<UnknownMember> rest;
  return ToRecord<Record>(bytes, fault, rest);
}

}  // namespace game::save
