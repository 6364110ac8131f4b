#pragma once

#include "game/forward.h"

namespace game::ui {

/// How much is seen of a sheet that lies over the fight: while a blow is coming, it gives way to who strikes.
class GivesWay {
 public:
  /// To be asked in each step. It may give way to something else, too.
  float Seen(float seconds, const enemy::EnemyList& foes, bool toElse = false);

 private:
  float quiet_ = 9;  // seconds since it had to
  float seen_ = 1;
  bool isNew_ = true;
};

}  // namespace game::ui
