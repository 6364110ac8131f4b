#include "body.h"

#include <algorithm>

namespace paper {

using engine::Matrix;
using engine::Point;

namespace {

constexpr double kUnseen = 0.25;  // a body that was not drawn for so many seconds begins with its cloth at rest
constexpr float kLeap = 60;       // what has gone farther in one step was put elsewhere, and its cloth feels no wind

/// A way in the world, in the units of the body, which may be mirrored and larger.
Point Felt(Point way, const Matrix& place) {
  return {Dot(way, place.x) / Dot(place.x, place.x), Dot(way, place.y) / Dot(place.y, place.y)};
}

/// Whether that hand holds something that leaves a trail. A shield leaves none: it lies in front of the whole body,
/// and not where the hand is.
bool HasBlade(const Dress& dress, Slot hand) {
  return std::ranges::any_of(dress.Pieces, [hand](const Dress::Piece& piece) { return piece.Before == hand; });
}

}  // namespace

void Body::Pose(double now) {
  Moving.GoOn(now);
  paper::Pose pose = Moving.PoseAt(now);
  cue_ = &Moving.CueAt(now);
  cloth_.Hang(pose);
  skeleton_.Stand(*dress_, pose, *cue_);
}

bool Body::IsSeen(double now) const { return now - seen_ <= kUnseen; }

void Body::Follow(double now, const Matrix& place) {
  if (!IsSeen(now)) {
    Moving.GoOn(now);
    const Point neck = Skeleton::NeckOf(*dress_, Moving.PoseAt(now));
    cloth_.Settle(neck);
    neck_ = place * neck;
    carried_ = place.place;
    sweeps_ = {};
    seen_ = now;
  }
  const int steps = static_cast<int>((now - seen_) / Cloth::kStep + 1e-3);  // 1e-3: sums of steps are not exact
  Matrix carried = place;
  for (int i = 1; i <= steps; ++i) {
    carried.place = carried_ + (place.place - carried_) * (static_cast<float>(i) / static_cast<float>(steps));
    seen_ += Cloth::kStep;
    Step(seen_, carried);
  }
  if (steps > 0) carried_ = place.place;
  Pose(now);
}

void Body::Step(double now, const Matrix& place) {
  Moving.GoOn(now);
  const Point neck = Skeleton::NeckOf(*dress_, Moving.PoseAt(now));
  const Point way = Felt(place * neck - neck_, place);
  neck_ = place * neck;
  cloth_.Swing(neck, Length(way) < kLeap ? way * (1 / Cloth::kStep) : Point());

  const double within = now - Cloth::kStep / 2;  // a step that ends with the blow still belongs to the blow
  if (!Moving.CueAt(within).Trail) {
    for (Sweep& sweep : sweeps_) sweep.Fade();
    return;
  }
  Pose(now);
  for (const Slot slot : {Slot::weapon, Slot::off}) {
    if (!HasBlade(*dress_, slot)) continue;
    const auto [tip, grip] = Blade(slot);
    Sweep& sweep = sweeps_[slot == Slot::off ? 1 : 0];
    if (slot == Slot::off && sweep.GoesBack(grip)) sweep = {};  // the far hand draws back while the near one strikes
    sweep.Add(tip, grip);
  }
}

std::pair<Point, Point> Body::Blade(Slot slot) const {
  const auto held = std::ranges::find(dress_->Pieces, slot, &Dress::Piece::On);
  const Matrix& place = skeleton_.PlaceOf(static_cast<std::size_t>(held - dress_->Pieces.begin()));
  return {place * Point{0, held->With(cue_->Look).Bounds().top}, place.place};
}

}  // namespace paper
