#pragma once

#include <array>

#include "engine/colour.h"
#include "engine/geometry.h"

namespace engine {
class Canvas;
}

namespace paper {

/// The light that a blade leaves where it has just been: a point at first, wide where the blade is now.
class Sweep {
 public:
  static constexpr std::size_t kSteps = 12;  ///< for so many steps of `Cloth` it remembers where the blade was: 0.1 s

  void Add(engine::Point tip, engine::Point grip);
  void Fade();  ///< forgets the oldest place
  bool Empty() const { return count_ == 0; }
  bool GoesBack(engine::Point grip) const { return !Empty() && grip.x < blades_[count_ - 1].Grip.x; }

  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour rim, engine::Colour tint) const;

 private:
  struct Blade {
    engine::Point Tip, Grip;
  };
  Blade At(float share) const;

  std::array<Blade, kSteps> blades_;  // the newest last
  std::size_t count_ = 0;
};

}  // namespace paper
