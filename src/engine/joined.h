#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Things of one kind that need no list: each joins where it is written, and is found by its name.
template <class T>
class Joined {
 public:
  Joined(const Joined&) = delete;
  Joined& operator=(const Joined&) = delete;

  static const T* Find(std::string_view name) {  ///< null when nobody has joined with it
    const Joined* one = last_;
    while (one && one->Name != name) one = one->next_;
    return static_cast<const T*>(one);
  }
  static std::vector<std::string> Names() {  ///< in no order
    std::vector<std::string> names;
    for (const Joined* one = last_; one; one = one->next_) names.emplace_back(one->Name);
    return names;
  }

  const std::string_view Name;

 protected:
  explicit Joined(std::string_view name) : Name(name), next_(last_) { last_ = this; }

 private:
  static inline constinit const Joined* last_ = nullptr;
  const Joined* const next_;
};

}  // namespace engine
