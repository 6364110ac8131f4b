#include "markers.h"

namespace game::effect {

void SootBurst::Play(float x, float y, engine::Colour colour) {
  paper::Effect* const trail = trails_.Free(x, y, 3);
  if (!trail) return;  // sixteen in three seconds are enough
  trail->Colour(colour);
  trail->Play("MOTION");
}

void BreakLeaf::Play(float x, float y) {
  if (paper::Effect* const leaves = leaves_.Free(x, y, 1)) leaves->Play("MOTION");  // eight in a second are enough
}

}  // namespace game::effect
