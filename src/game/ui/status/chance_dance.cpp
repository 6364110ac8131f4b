#include "chance_dance.h"

namespace GameSystem::UI {

void ChanceDance::CreateAndHide() {}
void ChanceDance::Animation(float) {}
void ChanceDance::Stop() {}
void ChanceDance::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
