#pragma once

#include <functional>

#include "component.h"

namespace engine {

class Curve;

/// Moves one value from here to there: a place, an angle, an alpha, anything that takes a number.
///
///     Tween Rise{node, &Node::Y};
///     Rise.Start({.From = 0, .To = 5, .Length = 0.3f, .Along = &kSoft});
class Tween : public Component {
 public:
  struct Way {
    float From = 0, To = 0;
    float Length = 0;              ///< in seconds; 0 shows the end at once
    float Delay = 0;               ///< what is shown stays until then
    const Curve* Along = nullptr;  ///< a straight way without
    bool Whole = false;            ///< only whole numbers are shown
  };

  explicit Tween(std::function<void(float)> show) : show_(std::move(show)) {}
  template <class T, class Owner>
  Tween(T& target, void (Owner::*show)(float)) : show_([&target, show](float value) { (target.*show)(value); }) {}

  void Start(const Way& way);  ///< ends what runs or waits
  void Stop() { Disable(); }   ///< stays where it is; a start that waits still comes

 private:
  void OnFrame(float seconds) override;
  void Begin();
  void Show(float share) const;

  std::function<void(float)> show_;
  Way way_;
  float time_ = 0;
};

}  // namespace engine
