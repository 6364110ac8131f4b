#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class OptionMold;

/// Volumes, picture, language, layout, and what else a player may turn. Closing it is a save point.
class OptionWindow : public PassingFeature<OptionMold> {
 public:
  using PassingFeature::PassingFeature;

  bool IsShown() const { return IsCreated(); }
  void Show();
  void Clear();
  void OnStep() override { Clear(); }

 private:
  void Customize(bool on);  ///< all that can be moved shows its handle
};

}  // namespace game::ui
