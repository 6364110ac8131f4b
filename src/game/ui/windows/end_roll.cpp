#include "end_roll.h"

namespace GameSystem::UI {

void EndRoll::ToPlay(float) {}
void EndRoll::ToStop() {}
void EndRoll::CreateAndUnvisible() {}
void EndRoll::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
