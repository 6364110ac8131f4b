#pragma once

#include "engine/tween.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

engine::Colour SootColour(int count);  ///< brown, and red the more there is

/// How sooty the player's main thing is.
class CountSoot : public Feature {
 public:
  explicit CountSoot(UIRoot& ui) : Feature(ui) { SetUnvisible(); }

  void SetSync_UpdateMainEquip() { SetSync_UpdateCountSoot(); }
  void SetSync_UpdateCountSoot();
  void SetUnvisible() { view_.Visible(false); }
  using Feature::SetDragPositionXY;

 private:
  void ShowCount(int count);
  void Center(float x) { view_.Shift({x, 0}); }  // icon and text lie in the middle together

  View view_{layer_, "CountSoot"};
  Text& text_ = view_.Get<Text>("UI_GlyphText");
  Pic& eye_ = view_.Get<Pic>("Eye");
  int count_ = -1;  // none seen yet
};

}  // namespace GameSystem::UI
