#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

engine::Colour SootColour(int count);  ///< brown, and red the more there is

/// How sooty the player's main thing is.
class SootCount : public Feature {
 public:
  explicit SootCount(UIRoot& ui) : Feature(ui) { Hide(); }

  void FollowWeapon() { FollowSoot(); }
  void FollowSoot();
  void Hide() { view_.Visible(false); }
  using Feature::DragTo;

 private:
  void ShowCount(int count);
  void Center(float x) { view_.Shift({x, 0}); }  // icon and text lie in the middle together

  View view_{layer_, "CountSoot"};
  Text& text_ = view_.Get<Text>("UI_GlyphText");
  Pic& eye_ = view_.Get<Pic>("Eye");
  int count_ = -1;  // none seen yet
};

}  // namespace game::ui
