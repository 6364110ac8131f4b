#pragma once

#include "engine/tween.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

/// A dark sheet over the whole screen.
class Fade : public Feature, public engine::Component {
 public:
  explicit Fade(UIRoot& ui) : Feature(ui) { Alpha(0); }

  void SetUnvisible();
  void SetAnimation(float timeLength, float startAlpha, float endAlpha);
  void SetAnimation(float timeLength, float startAlpha, float endAlpha, float invokeTime);

 private:
  void Start();
  void Alpha(float alpha);

  View view_{layer_, "Fade"};
  engine::Tween fade_{*this, &Fade::Alpha};
  engine::Tween::Way way_;
};

}  // namespace GameSystem::UI
