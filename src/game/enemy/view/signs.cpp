#include "signs.h"

#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/parameter.h"

namespace game::enemy::view {

VulnerableSign::VulnerableSign(engine::Node& enemy) : effect_(enemy, "Chance", {}, kEffectDepth) {
  time_.OnEnd.To<&VulnerableSign::Hide>(*this);
}

void VulnerableSign::Show(engine::Point place, float seconds) {
  effect_.Place(place);
  effect_.Play("MOTION");
  time_.Start(seconds);
}

void VulnerableSign::Hide() {
  time_.Stop();
  effect_.Stop();
}

NoticeSign::NoticeSign(const EnemyLogic& logic, engine::Node& enemy)
    : logic_(logic), effect_(enemy, "Caution", {}, kEffectDepth) {}

void NoticeSign::Show() {
  effect_.Place(logic_.Parameter.EffectShift());
  effect_.Play("MOTION");
}

}  // namespace game::enemy::view
