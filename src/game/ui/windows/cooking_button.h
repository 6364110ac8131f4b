#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The key at the pan: held, it cooks what lies in there.
class CookingButton : public PassingFeature<class CookingKey> {
 public:
  CookingButton(UIRoot& ui, const player::Grid& grid, const player::HP& hp)
      : PassingFeature(ui), grid_(grid), hp_(hp) {}

  void OnStep() override { Follow(); }
  void Follow();  ///< the pan or its content has changed
  void Hide();

 private:
  const player::Grid& grid_;
  const player::HP& hp_;
};

}  // namespace game::ui
