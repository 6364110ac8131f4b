#pragma once

#include <string_view>

#include "behaviour.h"
#include "utility.h"

namespace game::enemy {

/// A thing that stands in the way: a rock, a tree, a crop. It never thinks, and only reacts to what happens to it.
class Barricade : public Behaviour {
 public:
  explicit Barricade(EnemyLogic& logic) : Behaviour(logic) { Disable(); }

 protected:
  void Play(std::string_view state) const;
  void FallDown() const;  ///< a tree falls: dust and a thud when it reaches the ground
};

}  // namespace game::enemy
