#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The little map of the stage: its ground, its foes and the player.
class Map : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateStage();
  void SetUnvisible();
  void Hide();
  void IsVisualized(bool visualized);  ///< the player's choice: shown at all
  bool IsVisualized() const;
  void SetSync_Player_UpdateGrid(bool isAnimation);
  void SetSync_Enemy_Slayed(int enemyAllocateIndex);
  void SetSync_RespawnEnemy();
  void SetDragPositionXY(float x, float y);
};

}  // namespace GameSystem::UI
