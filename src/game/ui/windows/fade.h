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

  /// Takes the interface behind the sheet away, so that only the world is seen, or gives it back at once.
  void TakeInterface(float timeLength);
  void GiveInterface();

 private:
  void Start();
  void Alpha(float alpha);
  void Interface(float alpha);

  View view_{layer_, "Fade"};
  engine::Tween fade_{*this, &Fade::Alpha};
  engine::Tween interface_{*this, &Fade::Interface};
  engine::Tween::Way way_;
};

}  // namespace GameSystem::UI
