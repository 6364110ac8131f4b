#pragma once

#include "game/forward.h"

namespace game::ui {

/// How visible a sheet over the fight is. It fades while a foe prepares a blow, so that the player sees who strikes.
class GivesWay {
 public:
  /// To be asked once in each step. `isInTheWay`: it has to fade for another reason, too.
  float Alpha(float seconds, const enemy::EnemyList& foes, bool isInTheWay = false);

 private:
  float wait_ = 0;  // seconds until it may come back
  float alpha_ = 1;
  bool isNew_ = true;  // not asked yet: it need not fade out, as nobody has seen it
};

}  // namespace game::ui
