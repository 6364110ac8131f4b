#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A spider's thread that hangs down into the void, the key by which the hero begins to climb it, and his climb.
class SpiderThreadButton : public PassingFeature<class ThreadKey> {
 public:
  SpiderThreadButton(UIRoot& ui, const player::Grid& grid, const player::Inventory& bag)
      : PassingFeature(ui), grid_(grid), bag_(bag) {}

  void LetDown();  ///< when the hero has taken up the void's sword
  void OnStep() override;
  void OnStage() override { Close(); }

  void OnRopeStep(bool up);
  void OnRopeLand();
  void Rise();  ///< in the ending: lifts the hero by the height of a step, which the rules don't count

 private:
  const player::Grid& grid_;
  const player::Inventory& bag_;
};

}  // namespace game::ui
