#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The back key of the phone closes the bag or the front window of the options, or else asks whether to quit the game.
class BackKey : public PassingFeature<class QuitWindow>, public engine::Component {
 public:
  explicit BackKey(UIRoot& ui) : PassingFeature(ui) { Enable(); }

 private:
  void OnFrame(float seconds) override;
  bool CloseFront();  ///< false when nothing was open
};

}  // namespace game::ui
