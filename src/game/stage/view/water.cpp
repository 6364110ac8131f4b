#include "water.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas.h"
#include "game/paper/kit.h"
#include "game/stage/logic/field.h"

namespace game::stage::view {

using engine::Colour;
using engine::Point;

namespace {

constexpr float kBeforeGround = -32;  // nearer the viewer
constexpr float kDeep = 27;
constexpr float kShore = 5;         // a pool is so much narrower at its ground, on each side
constexpr float kWave = 0.9f;       // its height
constexpr float kWaveTurn = 0.17f;  // radians of a wave for each unit
constexpr float kWaveStep = 6;      // units between two points that are drawn
constexpr float kCrest = 1.6f;      // the foam's height
constexpr Colour kBlue{91, 166, 204, 255};
constexpr Colour kFoam{226, 245, 248, 255};

}  // namespace

Water::Water(engine::Node& ground) : Node(ground, {}, kBeforeGround) {}

void Water::Load(const StageLogic& logic) {
  pools_.clear();
  for (const Ground& ground : logic.Field) {
    if (!ground.IsWater) continue;
    const float left = ground.ViewX() - kColumnWidth / 2;
    const float right = left + kColumnWidth;
    const auto before = std::ranges::find_if(
        pools_, [&](const Pool& pool) { return pool.Right == left && pool.Line == ground.ViewY(); });
    if (before == pools_.end()) {
      pools_.push_back({left, right, ground.ViewY()});
    } else {
      before->Right = right;
    }
  }
  pools_.empty() ? Disable() : Enable();
}

void Water::Draw(engine::Canvas& canvas, const engine::Matrix& place, Colour tint) const {
  const paper::Area& area = paper::Kit::Get().Here();
  const Colour blue = Mix(kBlue, area[paper::Hue::near], 0.25f);
  for (const Pool& pool : pools_) {
    if (!canvas.Sees({pool.Left, pool.Line - kDeep, pool.Right, pool.Line + kWave}, place)) continue;
    engine::Ring surface;
    for (float x = pool.Left; x < pool.Right; x += kWaveStep) {
      surface.push_back({x, pool.Line + kWave * std::sin(kWaveTurn * x + 1.6f * time_)});  // one wave in 4 seconds
    }
    surface.push_back({pool.Right, pool.Line});
    engine::Ring crest = surface;
    for (std::size_t i = surface.size(); i-- > 0;) crest.push_back(surface[i] - Point{0, kCrest});
    surface.push_back({pool.Right - kShore, pool.Line - kDeep});
    surface.push_back({pool.Left + kShore, pool.Line - kDeep});
    canvas.Fill({surface}, engine::Ink({{pool.Line - kDeep, Fade(blue, 0.1f)}, {pool.Line, Fade(blue, 0.9f)}}), place,
                tint);
    canvas.Fill({crest}, Mix(kFoam, area[paper::Hue::light], 0.3f), place, tint);
  }
}

}  // namespace game::stage::view
