#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class QuitWindow;

/// The back key closes what is open. Otherwise it asks whether to leave.
class BackKey : public PassingFeature<QuitWindow>, public engine::Component {
 public:
  explicit BackKey(UIRoot& ui) : PassingFeature(ui) { Enable(); }

 private:
  void OnFrame(float seconds) override;
  bool CloseFront();  // false when nothing was open
};

}  // namespace game::ui
