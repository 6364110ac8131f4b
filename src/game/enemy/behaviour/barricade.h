#pragma once

#include <string_view>

#include "behaviour.h"
#include "utility.h"

namespace game::enemy {

/// A thing that stands in the way: a rock, a tree, a crop. It never thinks, and only reacts to what happens to it.
class Barricade : public Behaviour {
 public:
  Barricade(EnemyLogic& logic, int awakeWaitFrames) : Behaviour(logic, awakeWaitFrames) { Disable(); }

 protected:
  void Play(std::string_view state) const;
  void FallDown() const;  ///< a tree falls: dust and a thud when it reaches the ground
  bool IsAlive() const;
};

}  // namespace game::enemy
