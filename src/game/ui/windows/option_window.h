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
  void Clear();
  void OnStep() override { Clear(); }

 private:
  void Customize(bool on);  ///< all that can be moved shows its handle
};

}  // namespace game::ui
