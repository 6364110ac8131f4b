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
  void SetAnimation_ReplaceBunny();
  void SetDragPositionXY(float x, float y);

 private:
  void ShowCount(int count);
  void Center(float x);
  void Fade(float alpha);

  View view_{layer_, "CountSoot"};
  Text& text_ = view_.Get<Text>("UI_GlyphText");
  Pic& eye_ = view_.Get<Pic>("Eye");
  engine::Tween fade_{*this, &CountSoot::Fade};
  engine::Point drag_;
  float center_ = 0;
  int count_ = 0;
};

}  // namespace GameSystem::UI
