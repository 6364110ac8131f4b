#include "number.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/log.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "game/effect/effect.h"
#include "game/enemy/view/view_root.h"
#include "game/paper/digits.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/player/logic/hp.h"
#include "game/player/view/player_view.h"

namespace game::effect {

using engine::Point;

namespace {

constexpr int kNumbers = 16;
constexpr float kHeight = 6;
constexpr float kTwinDelay = 0.12f;

/// The style of a change, as effects.txt names it.
std::string_view StyleOf(HPCause factor, std::string_view own) {
  switch (factor) {
    case HPCause::DAMAGE_DIRECT:
    case HPCause::DAMAGE_TWIN: return own;
    case HPCause::DAMAGE_GUARD: return "PlayerDamage";
    case HPCause::DAMAGE_CRITICAL: return "CriticalDamage";
    case HPCause::DAMAGE_DOT_POISON: return "PoisonDamage";
    case HPCause::DAMAGE_DOT_FIRE: return "FireDamage";
    case HPCause::HEAL_FOOD:
    case HPCause::HEAL_OVERHEAL: return "Healing";
    case HPCause::HEAL_REGEN: return "Regenerate";
    default: engine::LogError("NotFound HP_UpdateFactor : ", factor); return "PlayerDamage";
  }
}

Point Scattered() { return {engine::Random(-8.f, 8.f), engine::Random(-4.f, 4.f)}; }

}  // namespace

Number::Number() : Node(engine::Screen::Get().World, {}, kFrontObjectDepth) { Alpha(0); }

void Number::Play(float delay, int number, Point place, float scale, const Way& way) {
  Hide();
  way_ = way;
  scale_ = scale;
  from_ = place;
  until_ = engine::Loop::Current().GameTime() + delay + way.Seconds;
  number = number > 9998 ? 9999 : std::max(0, number);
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
  constexpr float kMost = 3 * kLine;  // higher, who burns would hide his own name and bar
  const Point away = from_ - place;
  if (engine::Loop::Current().GameTime() + delay >= until_) return;
  if (std::abs(away.x) > kWide || std::abs(away.y) > kHigh) return;
  line_ += kLine;
  if (line_ > kMost) return Hide();
  rise_.Start({.From = risen_, .To = line_, .Length = kTime, .Delay = delay});
}

void Number::Hide() {
  x_.Stop();
  y_.Stop();
  alpha_.Start({});  // also one that waits
  rise_.Start({});
  until_ = line_ = 0;
}

void Number::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  const bool isOverWords = risen_ > 0 && Effect::Get().PopUpTag.IsRead(X());
  if (tint.a == 0 || isOverWords) return;
  paper::DrawDigits(canvas, place * engine::Matrix::At({0, risen_}), {digits_, length_}, kHeight * scale_,
                    Multiply(way_.Body, tint), Multiply(way_.Frame, tint));
}

NumberList::NumberList(const enemy::EnemyList& enemies, const player::view::PlayerView& player)
    : enemies_(enemies), player_(player), numbers_(kNumbers) {}

/// The latest one is read where it leaps up; those before it stand above.
void NumberList::Leap(float delay, int number, Point place, float scale, const Number::Way& way) {
  constexpr float kHalf = 9;  // of three digits
  const auto inside = [&](float x) { return engine::Screen::Get().World.NearestSeenX(x, kHalf * scale, 2 * kHalf); };
  Number::Way seen = way;
  seen.DistanceX = inside(place.x + way.DistanceX) - inside(place.x);
  place.x = inside(place.x);
  for (Number& before : numbers_) before.GiveWay(delay, place);
  numbers_[next_].Play(delay, number, place, scale, seen);
  next_ = (next_ + 1) % numbers_.size();
}

void NumberList::Show(std::string_view style, float delay, int number, Point place, float side, float scale) {
  const paper::EffectPlan& recipe = paper::Kit::Get().Effects()[style];
  place.y += recipe.Number("up");
  Leap(delay, number, place, scale,
       {recipe.Colour("NumberColor_FRAME"), recipe.Colour("NumberColor_BODY"), recipe.Number("AnimeTime"),
        side * recipe.Number("DistanceX"), recipe.Number("DistanceY"), recipe.Curve("Curve_X"), recipe.Curve("Curve_Y"),
        recipe.Curve("Curve_Alpha")});
}

void NumberList::Play(const enemy::EnemyLogic& enemy) {
  const HPCause factor = enemy.HP.Cause();
  if (factor == HPCause::SELF_KILL) return;
  Point place = enemies_.All[enemy.Index()].View.DrawnPlace.EffectPlace();
  if (factor == HPCause::DAMAGE_DOT_POISON) place = place + Scattered();
  Show(StyleOf(factor, "EnemyDamage"), factor == HPCause::DAMAGE_TWIN ? kTwinDelay : 0, enemy.HP.ShownNumber(), place,
       1, enemy.HP.NumberScale());
}

void NumberList::Play(const player::PlayerParts& player) {
  const HPCause factor = player.HP.Cause();
  if (factor == HPCause::SELF_KILL) return;
  Point place{player_.DrawnPlace.ViewX(), player_.DrawnPlace.ViewY()};
  if (factor == HPCause::HEAL_REGEN) place = place + Scattered();
  Show(StyleOf(factor, "PlayerDamage"), factor == HPCause::DAMAGE_TWIN ? kTwinDelay : 0,
       std::abs(player.HP.ShownNumber()), place, -1, player.HP.NumberScale());
}

void NumberList::Play(float delay, float seconds, int number, float x, float y, float animationX, float animationY,
                      float scale, engine::Colour frameColor, engine::Colour bodyColor) {
  const paper::EffectPlan& recipe = paper::Kit::Get().Effects()["Number"];
  Leap(delay, number, {x, y + recipe.Number("up")}, scale,
       {frameColor, bodyColor, seconds, animationX, animationY, recipe.Curve("Curve_X"), recipe.Curve("Curve_Y"),
        recipe.Curve("Curve_Alpha")});
}

void NumberList::ShowHeal(float x, float y, int number) { Show("Healing", 0, number, {x, y}, -1, 1.2f); }

void NumberList::Hide() {
  for (Number& number : numbers_) number.Hide();
}

}  // namespace game::effect
