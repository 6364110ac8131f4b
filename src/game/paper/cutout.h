#pragma once

#include "engine/picture.h"
#include "lines.h"
#include "names.h"
#include "part.h"

namespace paper {

/// A part as a picture that sprites and windows show, lit by the area.
class Cutout : public engine::Picture {
 public:
  /// The words change it, as `Kit::Picture` tells.
  Cutout(const Part& part, const Tones& tones, const Names& toneNames, const Line& words);

  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;
  engine::Box Bounds() const override { return part_.Bounds(); }

 private:
  const Part& part_;
  Tones tones_;
  std::optional<engine::Colour> flat_;  // all of it has this colour
  float line_ = 0;                      // the width of a dark line around it
};

}  // namespace paper
