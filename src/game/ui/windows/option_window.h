#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

class OptionMold;

/// Volumes, picture, language, layout, and what else a player may turn. Closing it is a save point.
class OptionWindow : public PassingFeature<OptionMold> {
 public:
  using PassingFeature::PassingFeature;

  bool IsVisualized() const { return IsCreated(); }
  void SetVisualize();
  void SetDestroy();
  void OnStep() override { SetDestroy(); }

 private:
  void Customize(bool on);  ///< all that can be moved shows its handle
};

}  // namespace GameSystem::UI
