#pragma once

#include <cstddef>
#include <new>
#include <type_traits>

#include "component.h"

namespace engine {

class Curve;

/// Moves one value from here to there: a place, an angle, an alpha, anything that takes a number.
///
///     Tween Rise{node, &Node::Y};
///     Rise.Start({.From = 0, .To = 5, .Length = 0.3f, .Along = &curve});
class Tween : public Component {
 public:
  struct Way {
    float From = 0, To = 0;
    float Length = 0;              ///< in seconds; 0 shows the end at once
    float Delay = 0;               ///< what is shown stays until then
    const Curve* Along = nullptr;  ///< without one it moves evenly
    bool Whole = false;            ///< only whole numbers are shown
  };

  /// `show` gets each value. It may hold on to what fits into three pointers.
  template <class Receiver>
  explicit Tween(Receiver show) : call_(&Call<Receiver>) {
    static_assert(sizeof show <= sizeof show_ && std::is_trivially_copyable_v<Receiver>);
    new (show_) Receiver(show);
  }
  template <class T, class Owner>
  Tween(T& target, void (Owner::*show)(float)) : Tween([&target, show](float value) { (target.*show)(value); }) {}

  void Start(const Way& way);  ///< ends what runs or waits
  void Stop() {                ///< the same, and stays where it is
    Disable();
    Cancel<&Tween::Begin>();
  }

 private:
  void OnFrame(float seconds) override;
  void Begin();
  void Show(float share) const;

  template <class Receiver>
  static void Call(const std::byte* show, float value) {
    (*std::launder(reinterpret_cast<const Receiver*>(show)))(value);
  }

  void (*call_)(const std::byte* show, float value);
  alignas(void*) std::byte show_[3 * sizeof(void*)];  // in place: thousands of these run
  Way way_;
  float time_ = 0;  // a sum that is not exact: from 12 s on it may end a step late, but no rule waits for it
};

}  // namespace engine
