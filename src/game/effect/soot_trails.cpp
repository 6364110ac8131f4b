#include "soot_trails.h"

#include <algorithm>

#include "engine/screen.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/player/view/player_view.h"

namespace game::effect {

using engine::Point;

namespace {
constexpr int kFlights = 4;           // at a time; the next takes the place of the oldest
constexpr float kFollowTime = 0.12f;  // seconds from look to look: they turn after the player a little late
}  // namespace

SootFlight::Trail::Trail(const engine::Curve& x, const engine::Curve& y)
    : Picture(engine::Screen::Get().World, "AbsorbLine", {}, kEffectDepth), X(x), Y(y) {}

SootFlight::SootFlight(const player::view::PlayerView& player) : player_(player) {
  const paper::EffectBook& book = paper::Kit::Get().Effects();
  const paper::EffectPlan& plan = book["AbsorbLine"];
  flight_ = plan.Number("AnimationTime");
  rest_ = plan.Number("AnimationBufferTime");
  const auto x = paper::Word(plan.Setting("CurveX")).Split(','), y = paper::Word(plan.Setting("CurveY")).Split(',');
  for (std::size_t i = 0; i < std::min(x.size(), y.size()); ++i)
    trails_.emplace_back(book.Curve(x[i]), book.Curve(y[i]));
}

void SootFlight::Play(Point start, Point end, bool toPlayer) {
  start_ = start;
  end_ = end;
  toPlayer_ = toPlayer;
  time_ = sinceLook_ = 0;
  for (Trail& trail : trails_) {
    trail.Picture.Place(start);
    trail.Picture.Play("TRAIL");
  }
  Enable();
}

void SootFlight::OnFrame(float seconds) {
  const bool rests = time_ >= flight_;  // asked before time passes: the last step of the flight ends at its goal
  time_ += seconds;
  if (time_ >= flight_ + rest_) {
    Disable();
    for (Trail& trail : trails_) trail.Picture.Stop();
    return;
  }
  if (rests) return;
  if (toPlayer_) FollowPlayer(seconds);
  const float share = std::min(1.f, time_ / flight_);
  const Point way = end_ - start_;
  for (Trail& trail : trails_) trail.Picture.Place(start_ + Point{way.x * trail.X(share), way.y * trail.Y(share)});
}

void SootFlight::FollowPlayer(float seconds) {
  sinceLook_ += seconds;
  if (sinceLook_ < kFollowTime) return;
  sinceLook_ = 0;
  end_ = {player_.DrawnPlace.ViewX(), player_.DrawnPlace.ViewY()};
}

SootTrails::SootTrails(const player::view::PlayerView& player) {
  for (int i = 0; i < kFlights; ++i) flights_.emplace_back(player);
}

void SootTrails::Play(float startX, float startY, float endX, float endY, bool toPlayer) {
  const float lift = paper::Kit::Get().Effects()["AbsorbLine"].Number("StartY");
  flights_[next_].Play({startX, startY + lift}, {endX, endY}, toPlayer);
  next_ = (next_ + 1) % flights_.size();
}

}  // namespace game::effect
