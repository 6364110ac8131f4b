#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

/// A value of a TOML file, and where it stands. Tables keep the order in which they were written.
struct Toml {
  struct Member;
  using List = std::vector<Toml>;
  using Table = std::vector<Member>;

  std::variant<bool, int, float, std::string, List, Table> Value;  ///< a number without a point is an `int`
  int Line = 1;
  const std::filesystem::path* File = nullptr;  ///< the path that `ReadToml` got

  /// Nothing when it holds something else: `value.As<int>()`.
  template <class T>
  const T* As() const {
    return std::get_if<T>(&Value);
  }
  /// The value of that name, in a table.
  const Toml* Find(std::string_view name) const;
};

struct Toml::Member {
  std::string Name;
  Toml Value;
};

/// What is written in a list or a table, to go through it: nothing where it is missing or something else.
template <class T>
const T& All(const Toml* written) {
  static const T kNone;
  const T* const all = written ? written->As<T>() : nullptr;
  return all ? *all : kNone;
}

/// The file as one table; nothing, and an error with file and line in the log, when it can't be read.
/// Our files need no dates, exponents, [[ ]] and names like a.b before a =: these are faults, too.
std::optional<Toml> ReadToml(const std::filesystem::path& path);

}  // namespace engine
