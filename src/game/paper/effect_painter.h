#pragma once

#include <string_view>

#include "effect_plan.h"
#include "engine/canvas.h"
#include "trace.h"

namespace paper {

/// Draws a state of an effect as it is at a moment.
class EffectPainter {
 public:
  /// What code gives to an effect: a text, a picture, and the way on which it was carried.
  struct Given {
    std::string_view Text;
    const engine::Picture* Item;
    const paper::Trace& Trace;
    engine::Colour Tint;  ///< of its node, for all of it; the `tint` of effects.txt is another one
  };

  EffectPainter(engine::Canvas& canvas, const Area& area, const Given& given)
      : canvas_(canvas), area_(area), given_(given) {}

  void Draw(const State& state, float time, const engine::Matrix& place, engine::Colour tint, int seed);

 private:
  /// A copy of a piece. When the piece is a state, its pieces are copies in this one, and have a time of their own.
  struct Copy {
    const Copy* Outer;  ///< null for a piece of the effect itself
    const paper::Piece* Piece;
    int Number, Seed;
    float Born, Slow;  ///< when its own time begins, and how many times longer that lasts
    float Fade;
  };

  void Draw(const State& state, float time, const engine::Matrix& place, engine::Colour tint, const Copy* in, int seed);
  void Draw(const Copy& copy, const Channels& at, float time, const engine::Matrix& place, engine::Colour tint);
  void DrawCut(const Part& part, const Copy& copy, const engine::Matrix& place, engine::Colour colour);
  void DrawRim(const Copy& copy, const Channels& at, const engine::Matrix& place, engine::Colour colour);
  void DrawTrail(const Copy& copy, float width, float time, engine::Colour colour);
  void DrawText(const Copy& copy, const engine::Matrix& place, engine::Colour colour);

  engine::Matrix Was(const Copy* copy, float time) const;  ///< where it was at a time of the state that it belongs to
  engine::Colour Shown(engine::Colour colour, const Copy& copy) const;

  engine::Canvas& canvas_;
  const Area& area_;
  const Given& given_;  // so a painter lasts no longer than the line that makes it
  engine::Matrix now_;  // where the effect is
};

}  // namespace paper
