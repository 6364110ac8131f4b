#pragma once

#include "engine/picture.h"
#include "lines.h"
#include "names.h"
#include "part.h"

namespace paper {

/// A part as a picture that sprites and windows show, lit by the area.
class Cutout : public engine::Picture {
 public:
  /// The words change it: "flat", "flat=#f7ebda", "line=0.5", "glow=#ff9a2e".
  Cutout(const Part& part, const Tones& tones, const Names& toneNames, const Line& words);

  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;
  engine::Box Bounds() const override { return part_.Bounds(); }

 private:
  const Part& part_;
  Tones tones_;
  std::optional<engine::Colour> flat_;
  float line_ = 0;
};

}  // namespace paper
