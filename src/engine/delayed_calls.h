#pragma once

#include <cstddef>
#include <vector>

namespace engine {

class Component;

/// The calls that wait for their time. Those due together come in the order in which they were asked for.
///
/// Only what is due soon lies sorted; the rest lies as it came. So a call far ahead costs next to nothing until then.
class DelayedCalls {
 public:
  using Call = void (*)(Component&);
  struct One {
    double due;
    long long number;  // counts the calls as they were asked for
    Component* owner;
    Call call;
  };

  void Add(double due, Component& owner, Call call);

  /// Takes out the next one that is due by now, or answers false.
  bool Take(double now, One& next);

  /// Takes out all for which `condition(one)` is true, and answers how many they were.
  template <class Condition>
  int Remove(const Condition& condition) {
    return static_cast<int>(std::erase_if(soon_, condition) + std::erase_if(later_, condition));
  }

 private:
  void Sort(double now);

  std::vector<One> soon_;  // the next one last
  std::vector<One> later_;
  double horizon_ = 0;  // what is due before it is soon
  long long asked_ = 0;
};

}  // namespace engine
