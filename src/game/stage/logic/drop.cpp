#include "drop.h"

#include "engine/number.h"
#include "engine/random.h"

namespace game::stage {

Drop Flip(Drop drop, int columns, float flyTimeFactor) {
  drop.StartX = drop.StartX.value_or(drop.X);
  drop.FlyTime = engine::Random(0.64f, 0.96f) * flyTimeFactor;
  if (columns > 0) drop.X += engine::Random(2 * columns) - columns;
  drop.EndShiftViewX = Jitter();
  drop.PermitCatch = {.Player = true};
  return drop;
}

float Jitter() { return static_cast<float>(engine::Nearest(engine::Random(-8.f, 8.f))); }

}  // namespace game::stage
