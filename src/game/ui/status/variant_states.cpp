#include "variant_states.h"

namespace GameSystem::UI {

void VariantStates::SetSync(VariantType) {}
void VariantStates::Hide() {}
void VariantStates::SetSort() {}
void VariantStates::SetDragPositionXY(float, float) {}

}  // namespace GameSystem::UI
