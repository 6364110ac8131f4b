#pragma once

#include <string_view>

#include "behaviour.h"
#include "utility.h"

namespace game::enemy {

/// What stands in the way and never attacks: it only answers what happens to it.
class Barricade : public Behaviour {
 public:
  Barricade(EnemyLogic& logic, int awakeWaitFrames) : Behaviour(logic, awakeWaitFrames) { Disable(); }

 protected:
  using GiftList = ItemData::GiftList;

  void Play(std::string_view state) const;
  void FallDown() const;  ///< dust and a thud, a little later
  bool IsAlive() const;
};

}  // namespace game::enemy
