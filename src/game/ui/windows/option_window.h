#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class OptionSheet;

/// Volumes, picture, language, layout, and what else a player may turn. Closing it is a save point.
class OptionWindow : public PassingFeature<OptionSheet> {
 public:
  using PassingFeature::PassingFeature;

  bool IsShown() const { return IsOpen(); }
  void Show();
  void Close();
  void OnStep() override { Close(); }

 private:
  void Customize(bool on);  ///< all that can be moved shows its handle
};

}  // namespace game::ui
