#include "map.h"

namespace GameSystem::UI {

void Map::SetSync_UpdateStage() {}
void Map::SetUnvisible() {}
void Map::Hide() {}
void Map::IsVisualized(bool) {}
bool Map::IsVisualized() const { return {}; }
void Map::SetSync_Player_UpdateGrid(bool) {}
void Map::SetSync_Enemy_Slayed(int) {}
void Map::SetSync_RespawnEnemy() {}
void Map::SetDragPositionXY(float, float) {}

}  // namespace GameSystem::UI
