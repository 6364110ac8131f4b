#include "nutrient_indicator.h"

namespace GameSystem::UI {

void NutrientIndicator::FillAnimation(int, int) {}
void NutrientIndicator::ShakeAnimation() {}
void NutrientIndicator::Hide() {}
void NutrientIndicator::SetSync_UpdateStage() {}
void NutrientIndicator::SetDragPositionXY(float, float) {}

}  // namespace GameSystem::UI
