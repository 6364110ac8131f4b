#pragma once

#include "engine/tween.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The dark after the broken sword.
class BlackFade : public PassingView {
 public:
  explicit BlackFade(UIRoot& ui) : PassingView(ui, "BlackFade") {}

  void Fade(float timeLength, float start, float end);

 private:
  void Alpha(float alpha);

  engine::Tween fade_{*this, &BlackFade::Alpha};
};

}  // namespace GameSystem::UI
