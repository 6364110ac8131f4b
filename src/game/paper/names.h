#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

namespace paper {

/// Gives names their numbers, so that nothing compares texts while the game runs.
class Names {
 public:
  int Number(std::string_view name) {  ///< a new one when the name is new
    const int known = Find(name);
    if (known >= 0) return known;
    names_.emplace_back(name);
    return Count() - 1;
  }
  int Find(std::string_view name) const {  ///< -1 when nobody has that name
    const auto found = std::ranges::find(names_, name);
    return found == names_.end() ? -1 : static_cast<int>(found - names_.begin());
  }
  int Count() const { return static_cast<int>(names_.size()); }
  const std::string& operator[](int number) const { return names_[static_cast<size_t>(number)]; }

 private:
  std::vector<std::string> names_;
};

}  // namespace paper
