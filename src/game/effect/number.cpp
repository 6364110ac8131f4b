#include "number.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/log.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/paper/digits.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/player/logic/hp.h"
#include "game/player/view/player_view.h"

namespace game::effect {

using engine::Point;

namespace {

constexpr int kNumbers = 16;         // at a time; the next takes the place of the oldest
constexpr float kHeight = 6;         // of digits
constexpr float kTwinDelay = 0.12f;  // seconds: the second of two blades strikes later

/// The style of a change, as effects.txt names it. For a common blow it is that of the body.
std::string_view StyleOf(HPCause cause, std::string_view common) {
  switch (cause) {
    case HPCause::DAMAGE_DIRECT:
    case HPCause::DAMAGE_TWIN: return common;
    case HPCause::DAMAGE_DOT_POISON: return "PoisonDamage";
    case HPCause::HEAL_FOOD:
    case HPCause::HEAL_OVERHEAL: return "Healing";
    case HPCause::HEAL_REGEN: return "Regenerate";
    default: engine::LogError("NotFound HP_UpdateFactor : ", cause); return "PlayerDamage";
  }
}

/// The numbers of a foe's poison and of the hero's regeneration may come faster than they go: so each leaps from
/// another place.
Point Scattered() { return {engine::Random(-8.f, 8.f), engine::Random(-4.f, 4.f)}; }

}  // namespace

Number::Number() : Node(engine::Screen::Get().World, {}, kFrontObjectDepth) { Alpha(0); }

void Number::Play(float delay, int number, Point place, float scale, const Way& way) {
  Hide();
  way_ = way;
  scale_ = scale;
  from_ = place;
  until_ = engine::Loop::Current().GameTime() + delay + way.Seconds;
  number = std::clamp(number, 0, 9999);  // `digits_` has room for four
  length_ = static_cast<std::size_t>(std::to_chars(digits_, digits_ + sizeof digits_, number).ptr - digits_);
  const auto start = [&](engine::Tween& tween, float from, float to, const engine::Curve& curve, bool whole) {
    tween.Start({.From = from, .To = to, .Length = way_.Seconds, .Delay = delay, .Along = &curve, .Whole = whole});
  };
  start(x_, place.x, place.x + way_.DistanceX, way_.CurveX, true);
  start(y_, place.y, place.y + way_.DistanceY, way_.CurveY, true);
  start(alpha_, 1, 0, way_.CurveAlpha, false);
}

void Number::GiveWay(float delay, Point place) {
  constexpr float kWide = 16, kHigh = 12, kLine = 11, kTime = 0.08f;
  constexpr float kMost = 3 * kLine;  // higher up, the numbers of a burning body would hide its name and HP bar
  const Point away = from_ - place;
  if (engine::Loop::Current().GameTime() + delay >= until_) return;
  if (std::abs(away.x) > kWide || std::abs(away.y) > kHigh) return;
  risesUpTo_ += kLine;
  if (risesUpTo_ > kMost) return Hide();
  rise_.Start({.From = risen_, .To = risesUpTo_, .Length = kTime, .Delay = delay});
}

void Number::Hide() {
  alpha_.Start({});  // to 0 at once; a start that waits is dropped
  rise_.Start({});
  until_ = risesUpTo_ = 0;
}

void Number::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  const bool hidesLesson = risen_ > 0 && Effects::Get().PopUpTag.IsLessonAbove(X());  // until it rises, it is lower
  if (hidesLesson) return;
  paper::DrawDigits(canvas, place * engine::Matrix::At({0, risen_}), {digits_, length_}, kHeight * scale_,
                    Multiply(way_.Body, tint), Multiply(way_.Frame, tint));
}

Numbers::Numbers(const enemy::EnemyList& enemies, const player::view::PlayerView& player)
    : enemies_(enemies), player_(player), numbers_(kNumbers) {}

/// The latest number is read where it leaps up; those before it move up.
void Numbers::Leap(float delay, int number, Point place, float scale, const Number::Way& way) {
  constexpr float kHalf = 9, kFarthest = 18;  // half as wide as three digits; so far a number moves into the picture
  const auto inside = [&](float x) { return engine::Screen::Get().World.NearestSeenX(x, kHalf * scale, kFarthest); };
  Number::Way seen = way;
  seen.DistanceX = inside(place.x + way.DistanceX) - inside(place.x);
  place.x = inside(place.x);
  for (Number& before : numbers_) before.GiveWay(delay, place);
  numbers_[next_].Play(delay, number, place, scale, seen);
  next_ = (next_ + 1) % numbers_.size();
}

void Numbers::Show(HPCause cause, std::string_view common, int number, Point place, float side, float scale) {
  if (cause == HPCause::SELF_KILL) return;  // nobody has struck it
  const paper::EffectPlan& plan = paper::Kit::Get().Effects()[StyleOf(cause, common)];
  place.y += plan.Number("up");
  Leap(cause == HPCause::DAMAGE_TWIN ? kTwinDelay : 0, number, place, scale,
       {plan.Colour("NumberColor_FRAME"), plan.Colour("NumberColor_BODY"), plan.Number("AnimeTime"),
        side * plan.Number("DistanceX"), plan.Number("DistanceY"), plan.Curve("Curve_X"), plan.Curve("Curve_Y"),
        plan.Curve("Curve_Alpha")});
}

void Numbers::Play(const enemy::EnemyLogic& enemy) {
  const HPCause cause = enemy.HP.Cause();
  Point place = enemies_.All[enemy.Index()].View.DrawnPlace.EffectPlace();
  if (cause == HPCause::DAMAGE_DOT_POISON) place = place + Scattered();
  Show(cause, "EnemyDamage", enemy.HP.ShownNumber(), place, 1, enemy.HP.NumberScale());
}

void Numbers::Play(const player::HP& player) {
  const HPCause cause = player.Cause();
  Point place{player_.DrawnPlace.ViewX(), player_.DrawnPlace.ViewY()};
  if (cause == HPCause::HEAL_REGEN) place = place + Scattered();
  const int number = std::abs(player.ShownNumber());  // the hero's harm is negative
  Show(cause, "PlayerDamage", number, place, -1, player.NumberScale());
}

void Numbers::Play(float delay, float seconds, int number, Point place, Point distance, float scale,
                   engine::Colour frame, engine::Colour body) {
  const paper::EffectPlan& plan = paper::Kit::Get().Effects()["Number"];
  Leap(delay, number, place + Point{0, plan.Number("up")}, scale,
       {frame, body, seconds, distance.x, distance.y, plan.Curve("Curve_X"), plan.Curve("Curve_Y"),
        plan.Curve("Curve_Alpha")});
}

void Numbers::ShowHeal(float x, float y, int number) { Show(HPCause::HEAL_FOOD, {}, number, {x, y}, -1, 1.2f); }

void Numbers::Hide() {
  for (Number& number : numbers_) number.Hide();
}

}  // namespace game::effect
