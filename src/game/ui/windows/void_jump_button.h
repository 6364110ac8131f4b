#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The key at the monument above the void: held, the hero leaps down. It comes when he has burnt his link to the
/// rabbit's sword.
class VoidJumpButton : public PassingFeature<class VoidJumpKey> {
 public:
  VoidJumpButton(UIRoot& ui, player::Inventory& bag) : PassingFeature(ui), bag_(bag) {}

  void OnStage() override { Close(); }
  void OnStep() override;
  void OnEat() { OnStep(); }  ///< he may have eaten the ash that burns it
  void Hide();

 private:
  player::Inventory& bag_;
};

}  // namespace game::ui
