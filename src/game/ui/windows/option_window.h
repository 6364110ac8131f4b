#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The options: volumes, picture, language, and where buttons and gauges lie. The game is saved when they close.
class OptionWindow : public PassingFeature<class OptionSheet> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
  void Close();
  void OnStep() override { Close(); }

 private:
  void Customize(bool on);  ///< shows a handle on all that the player can move
};

}  // namespace game::ui
