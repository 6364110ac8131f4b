#pragma once

#include <memory>
#include <vector>

namespace engine {

/// Owns the parts of a whole of which most users need only some. Its header names them, and whoever uses one includes
/// the header of that one. They are made where only the source of the whole can see how:
/// `player::Grid& Grid = Make<player::Grid>(*this);`
class Owner {
 public:
  Owner() = default;
  Owner(const Owner&) = delete;
  Owner& operator=(const Owner&) = delete;

 protected:
  ~Owner() {
    while (!parts_.empty()) parts_.pop_back();  // as members go: the last one first
  }

  template <class Part>
  Part& Own(const std::shared_ptr<Part>& part) {  // for the `Make` that each whole has of its own
    parts_.push_back(part);
    return *part;
  }

 private:
  std::vector<std::shared_ptr<void>> parts_;
};

}  // namespace engine
