#include "markers.h"

namespace game::effect {

void SootBurst::Play(float viewX, float viewY, engine::Colour colour) {
  paper::Effect* const trail = trails_.Free(viewX, viewY, 3);
  if (!trail) return;
  trail->Colours(colour);
  trail->Play("MOTION");
}

bool BreakLeaf::Play(float viewX, float viewY, float layerZ) {
  paper::Effect* const leaves = leaves_.Free(viewX, viewY, 1);
  if (!leaves) return false;
  leaves->Depth(layerZ);
  leaves->Play("MOTION");
  return true;
}

}  // namespace game::effect
