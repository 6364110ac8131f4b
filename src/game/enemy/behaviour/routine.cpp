#include "routine.h"

#include <utility>

#include "behaviour.h"

namespace game::enemy {

Routine::Routine(Behaviour& enemy, std::span<const Step> steps, Pace pace)
    : start_([&enemy, steps, pace] { return enemy.Do(steps, pace); }) {}

bool Routine::Update() {
  Script script = script_ ? std::move(script_) : start_();
  reset_ = false;
  if (script.Continue()) return true;
  if (!reset_) script_ = std::move(script);
  return false;
}

}  // namespace game::enemy
