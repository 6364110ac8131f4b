#pragma once

#include "engine/tween.h"
#include "game/ui/feature.h"

namespace game::ui {

class EmberPicture;

/// The embers under the ash, in whose light the first sword breaks.
class FirstAshInWindow : public PassingFeature<EmberPicture> {
 public:
  using PassingFeature::PassingFeature;

  void Play(float seconds, float startAlpha, float endAlpha);
  void Hide();

 private:
  void Alpha(float alpha);

  engine::Tween fade_{*this, &FirstAshInWindow::Alpha};
};

}  // namespace game::ui
