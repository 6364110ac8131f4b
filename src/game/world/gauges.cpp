#include "gauges.h"

#include <algorithm>
#include <string>

#include "engine/log.h"
#include "game/core/measures.h"
#include "game/paper/effect_plan.h"
#include "game/paper/kit.h"

namespace game::world {

namespace {

constexpr float kFade = 0.1f;         // seconds
constexpr float kShortest = 0.0167f;  // one frame

/// The depth that a gauge needs under its character to lie at `depth` in the picture, however deep the character
/// stands.
float DepthUnder(const engine::Node& character, float depth) {
  for (const engine::Node* node = &character; node; node = node->Parent()) depth -= node->Depth();
  return depth;
}

}  // namespace

DebuffBar::DebuffBar(engine::Node& enemy) : bar_(enemy, "DebuffBar") {}

void DebuffBar::Fill(std::string_view state, float share, int shiftX) { Show(state, share, share, 0, 1.4f, shiftX); }

void DebuffBar::RunDown(std::string_view state, float seconds, int shiftX) {
  Show(state, 1, 0, seconds, kFade, shiftX);
}

void DebuffBar::Show(std::string_view state, float from, float to, float seconds, float delay, int shiftX) {
  bar_.X(static_cast<float>(shiftX));
  bar_.Depth(DepthUnder(*bar_.Parent(), kEffectDepth + 100));  // behind the effects
  bar_.Show(state, from);
  fill_.Start({.From = from, .To = to, .Length = seconds});
  alpha_.Start({.From = bar_.Alpha(), .To = 1, .Length = kFade});
  Cancel<&DebuffBar::Fade>();
  After<&DebuffBar::Fade>(seconds + delay);
}

void DebuffBar::Fade() { alpha_.Start({.From = 1, .To = 0, .Length = kFade}); }

void DebuffBar::Hide() {
  Cancel<&DebuffBar::Fade>();
  alpha_.Stop();
  bar_.Alpha(0);  // `fill_` may go on, unseen
}

Bar::Bar(engine::Node& parent, std::string_view effect, engine::Point place, float thickness)
    : picture_(parent, effect, place) {
  picture_.Scale({1, thickness});
  timer_.OnEnd.To<&Bar::OnFull>(*this);
}

void Bar::Play(float seconds, bool flashes) {
  flashes_ = flashes;
  if (flashes) seconds -= kWhiteBlink;
  if (seconds <= 0) seconds = kShortest;  // it flashes all the same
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

ChargeBar::ChargeBar(engine::Node& enemy)
    : Node(enemy),
      bars_{{*this, "ChargeBar"}, {*this, "ChargeBar", {0, -3.6f}, 0.64f}, {*this, "ChargeBar", {0, -6.4f}, 0.64f}},
      delayBar_(*this, "DelayBar") {}

void ChargeBar::Play(int chargeFrames, engine::Point place, std::span<const int> landingFrames) {
  if (landingFrames.empty()) return;
  PutTo(place);
  for (std::size_t i = 0; i < std::min(landingFrames.size(), std::size(bars_)); ++i) {
    Animate(bars_[i], engine::Seconds(chargeFrames + landingFrames[i]), true);
  }
}

void ChargeBar::Play(float seconds, engine::Point place) {
  PutTo(place);
  Animate(bars_[0], seconds, true);
}

void ChargeBar::PutTo(engine::Point place) {
  Place(place);
  Depth(DepthUnder(*Parent(), kEffectDepth - 100));
  for (Bar& bar : bars_) bar.Colour(paper::Kit::Get().Here()[paper::Hue::danger]);  // the delay bar stays grey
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
    : place_(character, {}, kEffectDepth),  // no `DepthUnder`: the sign of a foe in front lies in front
      icon_(place_, "GuardValue"),
      fill_(place_, "GuardValue"),
      number_(place_, "GuardValue") {
  Hide();
}

void GuardSign::ShowState(bool isGuarding, engine::Point shift) {
  if (!isGuarding) return Hide();
  if (place_.Visible()) return;  // it stays where it is
  place_.Visible(true);
  place_.X(shift.x);
  alpha_.Start({.From = 0, .To = 1, .Length = kFade});
  rise_.Start({.From = shift.y - 2, .To = shift.y, .Length = kFade});
  icon_.Show("ICON", 0);
  fill_.Show("FILL", 0);
}

void GuardSign::ShowValue(int now, int max) {
  constexpr int kMost = 999;    // there is no room for a fourth digit
  constexpr float kWide = 100;  // more than the shield
  if (!place_.Visible()) return;
  now = std::min(now, kMost);
  max = std::min(max, kMost);
  number_.Text(std::to_string(now));
  number_.Show("NUMBER", 0);
  const engine::Picture* const shield = paper::Kit::Get().Picture("sign-guard");
  if (max <= 0) return;
  const float bottom = shield->Bounds().bottom + fill_.Plan().Number("up");
  const float share = static_cast<float>(now) / static_cast<float>(max);
  fill_.Mask(engine::Box{-kWide, bottom, kWide, bottom + share * shield->Bounds().Size().y});
}

void GuardSign::Hide() { place_.Visible(false); }

}  // namespace game::world
