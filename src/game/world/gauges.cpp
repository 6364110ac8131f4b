#include "gauges.h"

#include <algorithm>
#include <string>

#include "engine/log.h"
#include "game/core/measures.h"
#include "game/paper/effect_plan.h"
#include "game/paper/kit.h"

namespace game::world {

namespace {

constexpr float kFade = 0.1f;
constexpr float kShortest = 0.0167f;

/// Gauges lie among the effects, however deep their character stands.
float DepthUnder(const engine::Node& character, float depth) {
  for (const engine::Node* node = &character; node; node = node->Parent()) depth -= node->Depth();
  return depth;
}

}  // namespace

DebuffBar::DebuffBar(engine::Node& character) : bar_(character, "DebuffBar") {}

void DebuffBar::Update(std::string_view state, float startFill, float endFill, int shiftX) {
  constexpr float kFillTime = 0.32f, kStays = 1.08f;
  Animate(state, {.From = startFill, .To = endFill, .Length = kFillTime}, kStays, shiftX);
}

void DebuffBar::RunDown(std::string_view state, float seconds, int shiftX) {
  Animate(state, {.From = 1, .To = 0, .Length = seconds}, kFade, shiftX);
}

void DebuffBar::Animate(std::string_view state, const engine::Tween::Way& fill, float delayTime, int shiftX) {
  bar_.X(static_cast<float>(shiftX));
  bar_.Depth(DepthUnder(*bar_.Parent(), kEffectDepth + 100));
  bar_.Show(state, fill.From);
  fill_.Start(fill);
  alpha_.Start({.From = bar_.Alpha(), .To = 1, .Length = kFade});
  Cancel<&DebuffBar::Fade>();
  After<&DebuffBar::Fade>(fill.Length + delayTime);
}

void DebuffBar::Fade() { alpha_.Start({.From = 1, .To = 0, .Length = kFade}); }

void DebuffBar::Hide() {
  Cancel<&DebuffBar::Fade>();
  alpha_.Stop();
  bar_.Alpha(0);
}

Bar::Bar(engine::Node& parent, std::string_view effect, engine::Point place, float wide)
    : picture_(parent, effect, place) {
  picture_.Scale({1, wide});
  timer_.OnEnd.To<&Bar::OnFull>(*this);
}

void Bar::Play(float seconds, bool flashes) {
  flashes_ = flashes;
  if (flashes) seconds -= kWhiteBlink;
  if (seconds <= 0) seconds = kShortest;
  picture_.PlayOver("FILL", seconds);
  timer_.Start(seconds);
}

void Bar::OnFull() {
  if (flashes_) {
    picture_.Play("BLINK");
  } else {
    picture_.Stop();
  }
}

void Bar::Hide() {
  timer_.Stop();
  picture_.Stop();
}

ChargeBar::ChargeBar(engine::Node& character, bool isEnemy)
    : Node(character),
      isEnemy_(isEnemy),
      bars_{{*this, "ChargeBar"}, {*this, "ChargeBar", {0, -3.6f}, 0.64f}, {*this, "ChargeBar", {0, -6.4f}, 0.64f}},
      delayBar_(*this, "DelayBar") {}

void ChargeBar::Play(int chargeFrame, bool isPressed, engine::Point shift, std::span<const int> landingFrame) {
  if (landingFrame.empty()) return;
  Shift(shift);
  for (std::size_t i = 0; i < std::min(landingFrame.size(), std::size(bars_)); ++i) {
    Animate(bars_[i], engine::Seconds(isPressed ? chargeFrame : chargeFrame + landingFrame[i]), isEnemy_ || isPressed);
  }
}

void ChargeBar::PlayForEnemy(float seconds, engine::Point shift) {
  Shift(shift);
  Animate(bars_[0], seconds, true);
}

void ChargeBar::Shift(engine::Point place) {
  Place(place);
  Depth(DepthUnder(*Parent(), kEffectDepth - 100));
  if (!isEnemy_) return;
  for (Bar& bar : bars_) bar.Colour(paper::Kit::Get().Here()[paper::Hue::danger]);
}

void ChargeBar::PlayDelay(float seconds) {
  Depth(DepthUnder(*Parent(), kEffectDepth - 100));
  Animate(delayBar_, seconds, false);
}

void ChargeBar::Animate(Bar& bar, float seconds, bool flashes) {
  bar.Play(seconds, flashes);
  engine::LogInformation("BarAnimation = ", bar.Length());
}

void ChargeBar::Hide(bool hideDelayBar) {
  for (Bar& bar : bars_) {
    if (bar.IsMoving()) engine::LogInformation("SuspendBarAnimation ");
    bar.Hide();
  }
  if (hideDelayBar) delayBar_.Hide();
}

GuardSign::GuardSign(engine::Node& character)
    : place_(character, {}, kEffectDepth),
      icon_(place_, "GuardValue"),
      fill_(place_, "GuardValue"),
      number_(place_, "GuardValue") {
  Hide();
}

void GuardSign::ShowState(bool isGuard, engine::Point shift) {
  if (!isGuard) return Hide();
  if (place_.Visible()) return;
  place_.Visible(true);
  place_.X(shift.x);
  alpha_.Start({.From = 0, .To = 1, .Length = kFade});
  rise_.Start({.From = shift.y - 2, .To = shift.y, .Length = kFade});
  icon_.Show("ICON", 0);
  fill_.Show("FILL", 0);
}

void GuardSign::ShowValue(int now, int max) {
  constexpr int kMost = 999;  // more has no room
  if (!place_.Visible()) return;
  now = std::min(now, kMost);
  max = std::min(max, kMost);
  number_.Text(std::to_string(now));
  number_.Show("NUMBER", 0);
  const engine::Picture* const shield = paper::Kit::Get().Picture("sign-guard");
  if (!shield || max <= 0) return;
  const float bottom = shield->Bounds().bottom + fill_.Recipe().Number("up");
  const float share = std::min(static_cast<float>(now) / static_cast<float>(max), 1.f);
  fill_.Mask(engine::Box{-100, bottom, 100, bottom + share * shield->Bounds().Size().y});
}

void GuardSign::Hide() {
  alpha_.Stop();
  rise_.Stop();
  place_.Visible(false);
}

ActivateCursor::ActivateCursor(engine::Node& character) : cursor_(character, "ActivateCursol") {}

}  // namespace game::world
