#include "map_name_cut_in.h"

namespace GameSystem::UI {

void MapNameCutIN::SetSync_UpdateJoint() {}
void MapNameCutIN::Display() {}
void MapNameCutIN::Display_ASH() {}
void MapNameCutIN::Hide() {}
void MapNameCutIN::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
