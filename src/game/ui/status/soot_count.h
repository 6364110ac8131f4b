#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

engine::Colour SootColour(int percent);  ///< from brown to red

/// How sooty the weapon in the hero's hand is, in percent.
class SootCount : public Feature {
 public:
  SootCount(UIRoot& ui, const player::Inventory& bag) : Feature(ui), bag_(bag) { Hide(); }

  void FollowSoot();
  void Hide() { view_.Visible(false); }
  using Feature::DragTo;

 private:
  void ShowCount(int count);
  void Center(float x) { view_.Shift({x, 0}); }  ///< so that icon and text together lie in the middle

  const player::Inventory& bag_;
  View view_{layer_, "CountSoot"};
  Text& text_ = view_.Get<Text>("UI_GlyphText");
  Pic& eye_ = view_.Get<Pic>("Eye");
  int count_ = 0;
};

}  // namespace game::ui
