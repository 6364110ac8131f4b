#include "gives_way.h"

#include <algorithm>
#include <utility>

#include "game/enemy/threat.h"

namespace game::ui {

float GivesWay::Seen(float seconds, const enemy::EnemyList& foes, bool toElse) {
  constexpr float kFade = 0.2f, kQuiet = 1, kSoon = 0.8f;  // after a blow another may follow; all else is over at once
  const bool threatens = enemy::FindThreat(foes);
  if (std::exchange(isNew_, false) && (threatens || toElse)) seen_ = 0;
  quiet_ = threatens ? 0 : toElse ? std::min(quiet_, kSoon) : quiet_ + seconds;
  seen_ = std::clamp(seen_ + (quiet_ < kQuiet ? -seconds : seconds) / kFade, 0.f, 1.f);
  return seen_;
}

}  // namespace game::ui
