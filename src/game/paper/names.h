#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

namespace paper {

/// Numbers names in the order in which they come.
class Names {
 public:
  int Number(std::string_view name) {  ///< a new one when the name is new
    const int known = Find(name);
    if (known < 0) names_.emplace_back(name);
    return known < 0 ? static_cast<int>(names_.size()) - 1 : known;
  }
  int Find(std::string_view name) const {  ///< -1 when nobody has that name
    const auto found = std::ranges::find(names_, name);
    return found == names_.end() ? -1 : static_cast<int>(found - names_.begin());
  }

 private:
  std::vector<std::string> names_;
};

}  // namespace paper
