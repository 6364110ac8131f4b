#include "figure.h"

#include <algorithm>

#include "band.h"
#include "body.h"
#include "engine/canvas.h"
#include "kit.h"

namespace paper {

using engine::Colour;
using engine::Matrix;
using engine::Point;

namespace {

constexpr engine::Box kReach{-100, -30, 100, 100};  // as far as the largest blade goes, or a tree that falls
constexpr float kBehind = 0.5f;                     // so much deeper than the figure lies the trail of its eye
constexpr float kEyeFollows = 0.25f;                // that share of the way to the eye its trail goes in each step
constexpr Colour kRedEye{220, 66, 48, 90};

double Now() { return engine::Loop::Current().GameTime(); }
std::size_t Index(Slot slot) { return static_cast<std::size_t>(slot); }
Matrix Sized(const Matrix& place, const Dress& dress) { return place * Matrix::At({}, 0, {dress.Size, dress.Size}); }

}  // namespace

Figure::Figure(engine::Node& parent, Point place, float depth)
    : Node(parent, place, depth), body_(std::make_unique<Body>()) {
  eye_.Tint(kRedEye);
  eye_.Visible(false);
}
Figure::~Figure() = default;

bool Figure::Wear(std::string_view name) {
  name_ = name;
  form_.clear();
  costume_.clear();
  replaced_ = {};
  body_ = std::make_unique<Body>();
  Dress();
  if (!body_->Worn()) return false;
  Play("WAIT");
  return true;
}

void Figure::Dress() {
  const Wardrobe& clothes = Kit::Get().Clothes();
  const auto* dress = clothes.Find(name_, form_, costume_);
  if (!dress) dress = clothes.Find(name_, {}, costume_);  // the form is not written
  if (!dress) return;
  body_->Wear(*dress);
  std::string_view form;
  body_->Moving.RestIn(Find("WAIT", form));
}

void Figure::Costume(std::string_view name) {
  costume_ = name;
  Dress();
}

void Figure::Form(std::string_view name) {
  form_ = name;
  Dress();
}

const Clip* Figure::Find(std::string_view name, std::string_view& form) const {
  if (!body_->Worn()) return nullptr;
  const Wardrobe& clothes = Kit::Get().Clothes();
  const Moves& moves = Kit::Get().Motions();
  // Its beginning is only taken for a form that has the rest: names of abilities may begin alike.
  for (std::size_t end = name.find('_'); end != name.npos; end = name.find('_', end + 1)) {
    const std::string_view header = name.substr(0, end + 1);
    const auto* const dress = clothes.Find(name_, header);
    if (const Clip* const found = dress ? dress->Find(moves, name.substr(end + 1)) : nullptr) {
      form = header;
      return found;
    }
  }
  if (clothes.Find(name_, name)) form = name;  // a form may have the name of the clip in which it is seen
  return body_->Worn()->Find(moves, name);
}

bool Figure::Has(std::string_view clip) const {
  std::string_view form;
  return Find(clip, form) != nullptr;
}

bool Figure::Play(std::string_view name, float from) {
  std::string_view form;
  const Clip* const clip = Find(name, form);
  if (!clip) return false;
  // What was seen until now goes on to this moment, or the trail of the last blow would lack its end.
  if (body_->IsSeen(Now())) body_->Follow(Now(), Sized(WorldMatrix(), *body_->Worn()));
  if (!form.empty() && form != form_) Form(form);
  if (body_->Moving) {
    body_->Moving.Begin(*clip, from, Now());
  } else {
    body_->Moving.BeginAtOnce(*clip, Now());
  }
  return true;
}

bool Figure::Strike(std::string_view ability, std::span<const float> times) {
  if (!Play(std::string(ability) + "_ATTACK")) return false;
  std::string_view form;
  body_->Moving.Hit(times, Find(std::string(ability) + "_AGAIN", form));  // from the second blow on
  return true;
}

void Figure::RestAfter(float seconds) { body_->Moving.RestAt(Now() + seconds); }

void Figure::Speed(float speed) { body_->Moving.Speed(speed, Now()); }

void Figure::Replace(Slot slot, std::string_view part) {
  replaced_[Index(slot)] = {true, part.empty() ? nullptr : Kit::Get().FindPart(part)};
}
void Figure::Restore(Slot slot) { replaced_[Index(slot)] = {}; }

void Figure::WeaponAlpha(float alpha) { weaponAlpha_ = alpha; }

Figure::EyeTrail::EyeTrail(Figure& figure) : Trail(figure, 1.5f, 0.2f, kBehind), figure_(figure) {}

/// It goes to where the eye was last drawn. To take the pose of this moment here would cut the trail of a blade short.
void Figure::EyeTrail::OnFrame(float seconds) {
  if (figure_.body_->IsSeen(Now())) Place(Place() + (figure_.EyePlace() - Place()) * kEyeFollows);
  Trail::OnFrame(seconds);
}

void Figure::RedEye(bool on) {
  if (on == RedEye()) return;
  eye_.Clear();
  eye_.Visible(on);
  if (!on) return eye_.Disable();
  if (body_->Moving) {  // it has not followed the eye while it was off
    body_->Pose(Now());
    eye_.Place(EyePlace());
  }
  eye_.Enable();
}

/// As it was last drawn or posed, in the figure's own units.
Point Figure::EyePlace() const {
  const paper::Dress& dress = *body_->Worn();
  return body_->Bones().PlaceOf(dress.Eye.first) * dress.Eye.second * dress.Size;
}

std::pair<Point, Point> Figure::Blade(Slot hand) const {
  body_->Pose(Now());
  const auto [tip, grip] = body_->Blade(hand);
  const Matrix place = Sized(WorldMatrix(), *body_->Worn());
  return {place * tip, place * grip};
}

void Figure::Draw(engine::Canvas& canvas, const Matrix& place, Colour tint) const {
  if (!body_->Moving) return;
  const Matrix sized = Sized(place, *body_->Worn());
  if (!canvas.Sees(kReach, sized)) return;
  body_->Follow(Now(), sized);
  if (body_->Cue().Hidden == ~0u) return;  // all of it

  const Area& here = Kit::Get().Here();
  Light light = Kit::Get().LightHere();
  if (!isAboveGround_ && !body_->Cue().Hides(Slot::torso)) {
    DrawShadow(canvas, sized, Multiply(tint, Fade(light.Dark, 0.3f)));
  }
  for (const Sweep& sweep : body_->Sweeps()) {
    if (!sweep.Empty()) sweep.Draw(canvas, sized, here[Hue::accent], tint);
  }
  // A figure that fades goes into the haze first. Only when it is nearly lost there, it becomes transparent.
  light.Clear = static_cast<float>(tint.a) / 255;
  tint.a = static_cast<std::uint8_t>(std::min(255, tint.a * 4));
  DrawPieces(canvas, sized, tint, light);
}

void Figure::DrawPieces(engine::Canvas& canvas, const Matrix& place, Colour tint, const Light& light) const {
  const paper::Dress& dress = *body_->Worn();
  const Clip::Cue& cue = body_->Cue();
  unsigned done = cue.Hidden;  // slots, a bit for each
  for (std::size_t i = 0; i < dress.Pieces.size(); ++i) {
    const paper::Dress::Piece& piece = dress.Pieces[i];
    if (done >> Index(piece.On) & 1) continue;
    const Part* part = &piece.With(cue.Look);
    if (const auto& [is, other] = replaced_[Index(piece.On)]; is) {
      part = other;
      done |= 1u << Index(piece.On);  // it stands for all pieces there
      if (!part) continue;
    }
    const bool held = piece.On == Slot::weapon || piece.On == Slot::off;
    const Colour shown = held ? Fade(tint, weaponAlpha_) : tint;
    if (shown.a == 0) continue;
    const Matrix at = place * body_->Bones().PlaceOf(i);
    if (oneColour_) {
      const Colour even = Mix(light.Haze, *oneColour_, light.Clear * static_cast<float>(oneColour_->a) / 255);
      part->DrawFlat(canvas, at, {even.r, even.g, even.b, shown.a});
    } else {
      part->Draw(canvas, at, dress.Colours, light, shown);
    }
  }
}

/// It slants down the face of the ground, to the right, whichever way the figure looks.
void Figure::DrawShadow(engine::Canvas& canvas, const Matrix& place, Colour colour) const {
  const float size = std::abs(place.x.x), deep = 5 / size;  // never 0: a figure that turns round gets thin in its pose
  const float wide = body_->Worn()->Width;
  const float lunge = body_->Bones().PlaceOf(Slot::torso).place.x - body_->Worn()->Spot(Slot::torso).x;
  const Point below = place * Point{lunge, 0};
  const Rung rungs[] = {{{-wide, 0}, {wide, 0}}, {{-wide + 2.4f * deep, -deep}, {wide + 1.6f * deep, -deep}}};
  DrawBand(canvas, rungs, colour, Matrix::At(below, 0, {size, size}));
}

}  // namespace paper
