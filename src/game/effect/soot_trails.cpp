#include "soot_trails.h"

#include <algorithm>

#include "engine/screen.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/player/view/player_view.h"

namespace game::effect {

using engine::Point;

namespace {
constexpr int kAssets = 4;
constexpr float kFollowTime = 0.12f;
}  // namespace

SootTrail::Trail::Trail(const engine::Curve& x, const engine::Curve& y)
    : Picture(engine::Screen::Get().World, "AbsorbLine", {}, kEffectDepth), X(x), Y(y) {}

SootTrail::SootTrail(const player::view::PlayerView& player) : player_(player) {
  const paper::EffectBook& book = paper::Kit::Get().Effects();
  const paper::EffectPlan& recipe = book["AbsorbLine"];
  flight_ = recipe.Number("AnimationTime");
  rest_ = recipe.Number("AnimationBufferTime");
  const auto x = paper::Word(recipe.Setting("CurveX")).Split(','), y = paper::Word(recipe.Setting("CurveY")).Split(',');
  for (std::size_t i = 0; i < std::min(x.size(), y.size()); ++i)
    trails_.emplace_back(book.Curve(x[i]), book.Curve(y[i]));
}

void SootTrail::Play(Point start, Point end, bool toPlayer) {
  start_ = start;
  end_ = end;
  toPlayer_ = toPlayer;
  timer_ = followTimer_ = 0;
  for (Trail& trail : trails_) {
    trail.Picture.Place(start);
    trail.Picture.Play("TRAIL");
  }
  Enable();
}

void SootTrail::OnFrame(float seconds) {
  const bool rests = timer_ >= flight_;
  timer_ += seconds;
  if (timer_ >= flight_ + rest_) {
    Disable();
    for (Trail& trail : trails_) trail.Picture.Stop();
    return;
  }
  if (rests) return;
  if (toPlayer_) Follow(seconds);
  const float share = std::min(1.f, timer_ / flight_);
  const Point way = end_ - start_;
  for (Trail& trail : trails_) trail.Picture.Place(start_ + Point{way.x * trail.X(share), way.y * trail.Y(share)});
}

void SootTrail::Follow(float seconds) {
  followTimer_ += seconds;
  if (followTimer_ < kFollowTime) return;
  followTimer_ = 0;
  end_ = {player_.DrawnPlace.ViewX(), player_.DrawnPlace.ViewY()};
}

SootTrails::SootTrails(const player::view::PlayerView& player) {
  for (int i = 0; i < kAssets; ++i) assets_.emplace_back(player);
}

void SootTrails::Play(float startViewX, float startViewY, float endViewX, float endViewY, bool toPlayer) {
  const float lift = paper::Kit::Get().Effects()["AbsorbLine"].Number("StartY");
  assets_[next_].Play({startViewX, startViewY + lift}, {endViewX, endViewY}, toPlayer);
  next_ = (next_ + 1) % assets_.size();
}

}  // namespace game::effect
