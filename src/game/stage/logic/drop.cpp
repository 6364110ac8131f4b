#include "drop.h"

#include "engine/number.h"
#include "engine/random.h"

namespace GameSystem::World2D::Stage::Logic::DropItem {

Drop Drop::From(int startX, int startY) const {
  Drop drop = *this;
  drop.StartShiftViewX += STATIC::ToViewX(startX) - STATIC::ToViewX(X);
  drop.StartShiftViewY += STATIC::ToViewY(startY) - STATIC::ToViewY(Y);
  return drop;
}

float Jitter() { return static_cast<float>(engine::Nearest(engine::Random(-8.f, 8.f))); }

}  // namespace GameSystem::World2D::Stage::Logic::DropItem
