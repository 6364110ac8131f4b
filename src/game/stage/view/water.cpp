#include <cmath>

#include "engine/canvas.h"
#include "game/paper/kit.h"
#include "ground_looks.h"

namespace game::stage::view {

using engine::Colour;
using engine::Point;

namespace {

constexpr float kShore = 5;         // a pool is so much narrower at its ground, on each side
constexpr float kWave = 0.9f;       // half the height of a wave
constexpr float kWaveTurn = 0.17f;  // radians of a wave for each unit
constexpr float kWaveStep = 6;      // units between two points that are drawn
constexpr float kCrest = 1.6f;      // the foam's height
constexpr Colour kBlue{91, 166, 204, 255};
constexpr Colour kFoam{226, 245, 248, 255};

void DrawWater(engine::Canvas& canvas, const Stretch& pool, float seconds, const engine::Matrix& place, Colour tint) {
  const paper::Area& area = paper::Kit::Get().Here();
  const Colour blue = Mix(kBlue, area[paper::Hue::near], 0.25f);
  engine::Ring surface;
  for (float x = pool.Left; x < pool.Right; x += kWaveStep) {
    surface.push_back({x, pool.Line + kWave * std::sin(kWaveTurn * x + 1.6f * seconds)});  // one wave in 4 seconds
  }
  surface.push_back({pool.Right, pool.Line});
  engine::Ring crest = surface;
  for (std::size_t i = surface.size(); i-- > 0;) crest.push_back(surface[i] - Point{0, kCrest});
  const float ground = pool.Line - GroundLook::kDeep;
  surface.push_back({pool.Right - kShore, ground});
  surface.push_back({pool.Left + kShore, ground});
  canvas.Fill({surface}, engine::Ink({{ground, Fade(blue, 0.1f)}, {pool.Line, Fade(blue, 0.9f)}}), place, tint);
  canvas.Fill({crest}, Mix(kFoam, area[paper::Hue::light], 0.3f), place, tint);
}

const GroundLook kWater("water", &DrawWater);

}  // namespace

}  // namespace game::stage::view
