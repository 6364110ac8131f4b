#include "skeleton.h"

#include <algorithm>
#include <cmath>

namespace paper {

using engine::Matrix;
using engine::Point;

namespace {

constexpr float kArm = 8.5f, kLeg = 8, kAnkle = 3;
constexpr float kLeastRise = 0.25f;  // units for each degree: where a corner rises less, turning hardly helps
constexpr float kEdgeOn = 0.55f;  // a body that turns round gets no thinner than this, or it would vanish for a moment

/// Angles of a body turn forwards, those of the picture against the clock.
Matrix Leaning(Point place, float forwards, Point scale = {1, 1}) { return Matrix::At(place, -forwards, scale); }

/// Where a limb points that hangs down, turned forwards by an angle; and the angle of one that points that way.
Point Hanging(float forwards) { return engine::Direction(forwards - 90); }
float HangingOf(Point way) { return engine::AngleOf({-way.y, way.x}); }

Point HipOf(const Dress& dress, const Pose& pose) {
  const Point hip = pose[Joint::hip];  // ahead, down
  return dress.Spot(Slot::torso) + Point{hip.x, -hip.y};
}

/// The whole figure: lifted, rolled about its middle, squashed so that it seems to keep its volume, turned round.
Matrix RootOf(const Dress& dress, const Pose& pose) {
  const float tall = pose[Joint::tall].x, middle = dress.Spot(Slot::torso).y + 5;
  const float turn = std::copysign(std::max(kEdgeOn, std::abs(pose[Joint::turn].x)), pose[Joint::turn].x);
  return Matrix::At({0, pose[Joint::air].x}, 0, {turn * std::pow(tall, -0.6f), tall}) *
         Leaning({0, middle}, pose[Joint::roll].x) * Matrix::At({0, -middle});
}

bool IsFoot(Slot slot) { return slot == Slot::footF || slot == Slot::footB; }
bool StopsAtGround(Slot slot) {
  return IsFoot(slot) || slot == Slot::torso || slot == Slot::head || slot == Slot::armF || slot == Slot::armB;
}
bool IsHeld(Slot slot) { return slot == Slot::weapon || slot == Slot::off; }

/// Turns a thing about its pivot until it lies on the ground, as far as its lowest corner has a lever for that.
void TurnUp(const Part& part, Matrix& place) {
  const auto turned = [&place](float by) { return Matrix::At(place.place, by) * Matrix::At(place.place * -1) * place; };
  for (int i = 0; i < 3; ++i) {  // each time it comes closer
    const float low = part.Lowest(place);
    if (low >= 0) return;
    const float rise = part.Lowest(turned(1)) - low;
    place = turned(-low * rise / (rise * rise + kLeastRise * kLeastRise));
  }
}

/// What points into the ground is seen shorter.
void CutShort(const Part& part, Matrix& place) {
  const float low = part.Lowest(place);
  if (low >= 0 || place.y.y == 0) return;                             // it may lie, or point at the viewer
  const float steep = place.y.y * place.y.y / Dot(place.y, place.y);  // 1 when it stands upright, 0 when it lies
  place.y = place.y * std::max(1 - 0.9f * steep, place.place.y / (place.place.y - low));
}

}  // namespace

Point Skeleton::NeckOf(const Dress& dress, const Pose& pose) {
  return RootOf(dress, pose) * (Leaning(HipOf(dress, pose), pose[Joint::torso].x) * dress.Spot(Slot::head));
}

void Skeleton::Put(Slot slot, Point place, float forwards, float length) {
  slots_[static_cast<std::size_t>(slot)] = root_ * Leaning(place, forwards, {1, length});
}

void Skeleton::Stand(const Dress& dress, const Pose& pose, const Clip::Cue& cue) {
  const Point hip = HipOf(dress, pose);
  const float lean = pose[Joint::torso].x;
  const Matrix body = Leaning(hip, lean);
  const auto on = [&](Slot slot) { return body * dress.Spot(slot); };
  root_ = RootOf(dress, pose);

  // Head and limbs have directions of their own. What is worn leans along; `Cloth` has allowed for that.
  Put(Slot::torso, hip, lean);
  Put(Slot::skirt, hip, lean + pose[Joint::skirt].x);
  Put(Slot::head, on(Slot::head), pose[Joint::head].x);
  Put(Slot::neck, on(Slot::neck), lean);
  Put(Slot::load, on(Slot::load), lean);
  Put(Slot::back, on(Slot::back), lean + pose[Joint::back].x);
  const float tail = lean + pose[Joint::tail].x;
  Put(Slot::tail, on(Slot::tail), tail);
  Put(Slot::tip, Leaning(on(Slot::tail), tail) * Point{-7, 0}, tail + pose[Joint::tip].x);  // at the tail's end
  PutLegs(pose, hip);
  PutArms(dress, pose, body);

  places_.resize(dress.Pieces.size());
  for (std::size_t i = 0; i < places_.size(); ++i) {
    const Dress::Piece& piece = dress.Pieces[i];
    places_[i] = PlaceOf(piece.On);
    if (piece.Sways) places_[i] = places_[i] * Leaning({}, pose[Joint::sway].x);
  }
  const bool overGround = pose[Joint::air].y == 0;
  if (overGround) LiftFromGround(dress, cue);
}

/// A foot stands where it is told; the leg fills the way to it.
void Skeleton::PutLegs(const Pose& pose, Point hip) {
  const auto put = [&](Slot leg, Slot foot, Point step, float side) {
    const Point ankle{step.x, kAnkle + step.y}, way = ankle - (hip + Point{side, 0});
    const float angle = HangingOf(way), length = std::min(1.f, Length(way) / kLeg);  // a leg only gets shorter
    Put(leg, ankle - Hanging(angle) * (kLeg * length), -angle, length);
    Put(foot, ankle, -angle * std::min(1.f, step.y / 4));  // flat on the ground; in the air it follows the leg
  };
  constexpr float kNear = -1.6f, kFar = 1.8f;  // where the legs begin beside the middle of the hip
  put(Slot::legF, Slot::footF, pose[Joint::footF], kNear);
  put(Slot::legB, Slot::footB, pose[Joint::footB], kFar);
}

/// An arm never changes its length, it slides through the shoulder.
void Skeleton::PutArms(const Dress& dress, const Pose& pose, const Matrix& body) {
  const auto hold = [&](Slot thing, Joint joint, Point hand, Point arm, float length) {
    const bool goesOn =
        std::ranges::any_of(dress.Pieces, [thing](const auto& piece) { return piece.On == thing && piece.GoesOn; });
    Put(thing, hand, goesOn ? 180 - arm.x : pose[joint].x, goesOn ? 1 : length);
  };

  const Point near = pose[Joint::armF], far = pose[Joint::armB];
  const Point hand = body * dress.Spot(Slot::armF) + Hanging(near.x) * (kArm + near.y);
  Put(Slot::armF, hand - Hanging(near.x) * kArm, -near.x);
  hold(Slot::weapon, Joint::weapon, hand, near, pose[Joint::reach].x);

  const Point shoulder = body * dress.Spot(Slot::armB);
  Point farHand = shoulder + Hanging(far.x) * (kArm + far.y);
  float angle = far.x;
  // With `both`, the far hand holds the weapon, too, so far from the near one.
  if (const float along = pose[Joint::both].x; along != 0) {
    const Point grip = hand - Hanging(-pose[Joint::weapon].x) * along;
    farHand = farHand + (grip - farHand) * std::min(1.f, std::abs(along) / 3);  // below 3 it is on its way there
    angle = HangingOf(farHand - shoulder);
  }
  Put(Slot::armB, farHand - Hanging(angle) * kArm, -angle);
  hold(Slot::off, Joint::off, farHand, far, 1);
}

/// Lifts the whole body out of the ground, and then turns or shortens what it holds and wears.
void Skeleton::LiftFromGround(const Dress& dress, const Clip::Cue& cue) {
  float sunk = 0;
  for (std::size_t i = 0; i < places_.size(); ++i) {
    const Dress::Piece& piece = dress.Pieces[i];
    if (!StopsAtGround(piece.On) || cue.Hides(piece.On)) continue;
    const float allowed = IsFoot(piece.On) ? 1.5f : 0.5f;  // so deep it may stay in the ground
    sunk = std::max(sunk, -piece.With(cue.Look).Lowest(places_[i]) - allowed);
  }
  for (Matrix& slot : slots_) slot.place.y += sunk;
  for (std::size_t i = 0; i < places_.size(); ++i) {
    Matrix& place = places_[i];
    place.place.y += sunk;
    const Dress::Piece& piece = dress.Pieces[i];
    const Part& part = piece.With(cue.Look);
    if (piece.Before == Slot::front) {  // a shield stands on its edge
      place.place.y -= std::min(0.f, part.Lowest(place));
    } else if (IsHeld(piece.On)) {
      TurnUp(part, place);
      CutShort(part, place);
    } else if (piece.On == Slot::skirt) {
      CutShort(part, place);
    } else if (piece.On == Slot::load && dress.Has(Slot::legF)) {  // a fish's or a monument's stays as drawn
      TurnUp(part, place);
      place.place.y -= std::min(0.f, part.Lowest(place));  // a yoke has two ends: turning does not lift both
    }
  }
}

}  // namespace paper
