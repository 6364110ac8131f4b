#pragma once

#include <string_view>

/// `FIELDS(Cell, X, Y)` lets files and tools walk the fields of a record:
/// `EachField(cell, [](std::string_view name, auto& value) { ... })`.
#define FIELDS(Record, ...)                            \
  template <class Visit>                               \
  void EachField(Record& record, const Visit& visit) { \
    FIELDS_ALL(FIELDS_FIRST(__VA_ARGS__))              \
  }

// The preprocessor reads a list by expanding it again and again: up to 86 fields. It leaves a macro that calls itself
// as it stands, so `FIELDS_NEXT FIELDS_LATER` becomes a call only in the next round.
#define FIELDS_FIRST(field, ...) \
  visit(#field, record.field);   \
  __VA_OPT__(FIELDS_NEXT FIELDS_LATER(__VA_ARGS__))
#define FIELDS_NEXT() FIELDS_FIRST
#define FIELDS_LATER ()
#define FIELDS_ALL(...) FIELDS_64(FIELDS_64(FIELDS_64(FIELDS_64(__VA_ARGS__))))
#define FIELDS_64(...) FIELDS_16(FIELDS_16(FIELDS_16(FIELDS_16(__VA_ARGS__))))
#define FIELDS_16(...) FIELDS_4(FIELDS_4(FIELDS_4(FIELDS_4(__VA_ARGS__))))
#define FIELDS_4(...) __VA_ARGS__
