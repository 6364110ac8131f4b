#include "signs.h"

#include <algorithm>

#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/parameter.h"

namespace game::enemy::view {

VulnerableSigns::Sign::Sign(engine::Node& enemy, int) : effect_(enemy, "Chance", {}, kEffectDepth) {
  time_.OnEnd.To<&Sign::Hide>(*this);
}

void VulnerableSigns::Sign::Show(engine::Point place, float seconds) {
  effect_.Place(place);
  effect_.Play("MOTION");
  time_.Start(seconds);
}

void VulnerableSigns::Sign::Hide() {
  time_.Stop();
  effect_.Stop();
}

void VulnerableSigns::Show(engine::Point place, float seconds) {
  if (seconds <= 0) return;
  const auto free = std::ranges::find_if(signs_, [](const Sign& sign) { return !sign.IsShown(); });
  if (free != signs_.end()) free->Show(place, seconds);
}

void VulnerableSigns::Hide() {
  for (Sign& sign : signs_) sign.Hide();
}

NoticeSign::NoticeSign(const EnemyLogic& logic, engine::Node& enemy)
    : logic_(logic), shadow_(enemy, "Caution", {}, kEffectDepth), body_(enemy, "Caution", {}, kEffectDepth) {}

void NoticeSign::Show() {
  shadow_.Place(logic_.Parameter.EffectShift());
  shadow_.Play("SHADOW");
  body_.Place(logic_.Parameter.EffectShift());
  body_.Play("BODY");
}

void NoticeSign::Hide() {
  shadow_.Stop();
  body_.Stop();
}

}  // namespace game::enemy::view
