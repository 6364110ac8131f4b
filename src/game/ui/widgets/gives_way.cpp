#include "gives_way.h"

#include <algorithm>
#include <utility>

#include "game/enemy/threat.h"

namespace game::ui {

float GivesWay::Alpha(float seconds, const enemy::EnemyList& foes, bool isInTheWay) {
  constexpr float kFade = 0.2f;
  constexpr float kAfterBlow = 1, kAfterElse = 0.2f;  // a blow is often followed by another one
  const bool threatens = enemy::FindThreat(foes);
  if (std::exchange(isNew_, false) && (threatens || isInTheWay)) alpha_ = 0;
  wait_ = threatens ? kAfterBlow : isInTheWay ? std::max(wait_, kAfterElse) : std::max(wait_ - seconds, 0.f);
  alpha_ = std::clamp(alpha_ + (wait_ > 0 ? -seconds : seconds) / kFade, 0.f, 1.f);
  return alpha_;
}

}  // namespace game::ui
