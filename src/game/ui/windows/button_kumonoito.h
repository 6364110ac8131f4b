#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The spider's thread that leads out of the void.
class Button_KumonoIto : public Feature {
 public:
  using Feature::Feature;

  void SetSync_VoidSwordDead();
  void SetSync_UpdatePlayerGrid();
  void SetSync_UpdateStage();
  bool OnRope() const;
  bool IsRopeAction() const;
  void RiseToRope();
  void DownToRope();
  void RiseUpAnimationY(float timeLength);
  bool IsVisualized() const;
  int RiseCount() const;
  void SetVisualize();
  void SetUnvisible();
};

}  // namespace GameSystem::UI
