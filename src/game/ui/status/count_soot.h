#pragma once

#include "engine/component.h"
#include "engine/tween.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

engine::Colour SootColour(int count);  ///< brown, and red the more there is

/// How sooty the player's main thing is. The first soot says its name.
class CountSoot : public Feature, public engine::Component {
 public:
  explicit CountSoot(UIRoot& ui) : Feature(ui) { SetUnvisible(); }

  void SetSync_UpdateMainEquip() { SetSync_UpdateCountSoot(); }
  void SetSync_UpdateCountSoot();
  void SetUnvisible() { view_.Visible(false); }
  using Feature::SetDragPositionXY;

 private:
  void ShowCount(int count);
  void HideName() { view_.State("named", false); }
  void Center(float x) { view_.Shift({x, 0}); }  // icon and text lie in the middle together

  View view_{layer_, "CountSoot"};
  Text& text_ = view_.Get<Text>("UI_GlyphText");
  Pic& eye_ = view_.Get<Pic>("Eye");
  bool isNamed_ = false;
  int count_ = -1;  // none seen yet
};

}  // namespace GameSystem::UI
