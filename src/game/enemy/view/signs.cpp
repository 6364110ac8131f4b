#include "signs.h"

#include <algorithm>
#include <string>

#include "engine/picture.h"
#include "game/core/static.h"
#include "game/enemy/logic/logic_root.h"
#include "game/paper/kit.h"
#include "game/paper/recipe.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

namespace {

constexpr float kInFront = STATIC::ZLAYER_EFFECT_FRONT;
constexpr float kGuardTime = 0.1f;

engine::Point EffectShift(const Logic::LogicRoot& logic) {
  return {static_cast<float>(logic.Parameter.ON_EFFECT_SHIFT_X), static_cast<float>(logic.Parameter.ON_EFFECT_SHIFT_Y)};
}

}  // namespace

Chance::Sign::Sign(engine::Node& enemy, int) : effect_(enemy, "Chance", {}, kInFront) {
  time_.OnEnd.To<&Sign::Hide>(*this);
}

void Chance::Sign::Show(engine::Point place, float timeLength) {
  effect_.Place(place);
  effect_.Play("MOTION");
  time_.Start(timeLength);
}

void Chance::Sign::Hide() {
  time_.Stop();
  effect_.Stop();
}

void Chance::SetVisualize(float x, float y, float timeLength) {
  if (timeLength <= 0) return;
  const auto free = std::ranges::find_if(signs_, [](const Sign& sign) { return !sign.IsAnimation(); });
  if (free != signs_.end()) free->Show({x, y}, timeLength);
}

void Chance::SetUnvisible() {
  for (Sign& sign : signs_) sign.Hide();
}

Caution::Caution(const Logic::LogicRoot& logic, engine::Node& enemy)
    : logic_(logic), shadow_(enemy, "Caution", {}, kInFront), body_(enemy, "Caution", {}, kInFront) {}

void Caution::IsActive(bool isActive) {
  if (!isActive) {
    shadow_.Stop();
    body_.Stop();
  } else if (!body_.IsPlaying()) {
    shadow_.Place(EffectShift(logic_));
    shadow_.Play("SHADOW");
    body_.Place(EffectShift(logic_));
    body_.Play("BODY");
  }
}

GuardValue::GuardValue(const Logic::LogicRoot& logic, engine::Node& enemy)
    : logic_(logic),
      place_(enemy, {}, kInFront),
      icon_(place_, "GuardValue"),
      fill_(place_, "GuardValue"),
      number_(place_, "GuardValue"),
      rise_([this](float y) { place_.Y(EffectShift(logic_).y + y); }) {
  SetUnvisible();
}

void GuardValue::SetUpdateState(bool isGuard) {
  if (!isGuard) return SetUnvisible();
  place_.Visible(true);
  place_.X(EffectShift(logic_).x);
  alpha_.Start({.From = 0, .To = 1, .Length = kGuardTime});
  rise_.Start({.From = -2, .To = 0, .Length = kGuardTime});
  icon_.Show("ICON", 0);
  fill_.Show("FILL", 0);
  SetUpdateValue();
}

void GuardValue::SetUpdateValue() {
  if (!place_.Visible()) return;
  const Logic::Guard::Guard& guard = logic_.Guard;
  number_.Text(std::to_string(guard.Now()));
  number_.Show("NUMBER", 0);
  const engine::Picture* shield = paper::Kit::Get().Picture("sign-guard");
  if (!shield || guard.Max() <= 0) return;
  engine::Box filled = shield->Bounds();
  const float up = fill_.Recipe().Number("up");
  const float share = static_cast<float>(guard.Now()) / static_cast<float>(guard.Max());
  filled = {-100, filled.bottom + up, 100, filled.bottom + up + share * filled.Size().y};
  fill_.Mask(filled);
}

void GuardValue::SetUnvisible() {
  alpha_.Stop();
  rise_.Stop();
  place_.Visible(false);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
