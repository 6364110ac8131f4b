#include "toml.h"

#include <toml++/toml.h>

#include <algorithm>

#include "file.h"
#include "log.h"

namespace engine {

namespace {

Toml ValueOf(const toml::node& node, const toml::source_region& place);

/// The library sorts a table by its names; stages and records lean on the order in which they are written.
Toml::Table TableOf(const toml::table& table) {
  std::vector<std::pair<const toml::key*, const toml::node*>> members;
  members.reserve(table.size());
  for (const auto& [key, value] : table) members.emplace_back(&key, &value);
  std::ranges::sort(members, std::less(), [](const auto& member) { return member.first->source().begin; });

  Toml::Table sorted;
  sorted.reserve(members.size());
  for (const auto& [key, value] : members) sorted.push_back({std::string(key->str()), ValueOf(*value, key->source())});
  return sorted;
}

Toml::List ListOf(const toml::array& array) {
  Toml::List list;
  list.reserve(array.size());
  for (const toml::node& value : array) list.push_back(ValueOf(value, value.source()));
  return list;
}

Toml ValueOf(const toml::node& node, const toml::source_region& place) {
  const int line = std::max(1, static_cast<int>(place.begin.line));
  switch (node.type()) {
    case toml::node_type::table: return {TableOf(*node.as_table()), line};
    case toml::node_type::array: return {ListOf(*node.as_array()), line};
    case toml::node_type::string: return {node.as_string()->get(), line};
    case toml::node_type::boolean: return {node.as_boolean()->get(), line};
    case toml::node_type::floating_point: return {static_cast<float>(node.as_floating_point()->get()), line};
    case toml::node_type::integer:
      if (const std::optional<int> number = node.value<int>()) return {*number, line};
      throw toml::parse_error("this number is too large", place);
    default: throw toml::parse_error("dates and times mean nothing here: texts stand in quotes", place);
  }
}

}  // namespace

const Toml* Toml::Find(std::string_view name) const {
  const Table* const table = As<Table>();
  if (!table) return nullptr;
  const auto found = std::ranges::find(*table, name, &Member::Name);
  return found == table->end() ? nullptr : &found->Value;
}

std::optional<Toml> ReadToml(const std::filesystem::path& path) {
  const std::optional<std::string> text = ReadFile(path);
  if (!text) {
    LogError(path.string(), ":1: the file is missing");
    return std::nullopt;
  }
  try {
    return Toml{TableOf(toml::parse(*text))};
  } catch (const toml::parse_error& fault) {
    const bool isOpen =
        fault.description().find("string: unescaped control") != std::string_view::npos;  // a line's end is one
    LogError(path.string(), ":", fault.source().begin.line, ": ", isOpen ? "the text has no end? " : "",
             fault.description());
    return std::nullopt;
  }
}

}  // namespace engine
