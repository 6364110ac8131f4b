#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The key at the sword that sticks in the ground of the first wood: held long enough, the hero pulls it out.
class PullSwordButton : public PassingFeature<class PullSwordKey> {
 public:
  PullSwordButton(UIRoot& ui, const player::Grid& grid, const player::Inventory& bag)
      : PassingFeature(ui), grid_(grid), bag_(bag) {}

  void OnStep() override { Follow(); }
  void Follow();  ///< the bag was opened or closed
  void Hide();

 private:
  const player::Grid& grid_;
  const player::Inventory& bag_;
};

}  // namespace game::ui
