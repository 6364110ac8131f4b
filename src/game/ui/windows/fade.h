#pragma once

#include <string_view>

#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// A dark sheet over the whole screen. Unless it is faint, it takes all touches.
class Fade : public Feature {
 public:
  explicit Fade(UIRoot& ui) : Feature(ui) { Darken(0); }

  void Hide();
  void Play(float seconds, float from, float to);  ///< changes its alpha

  void HideInterface(float seconds);  ///< all that lies behind the sheet, so that only the world is seen
  void ShowInterface();

 private:
  void Darken(float alpha);
  void FadeInterface(float alpha);

  View view_{layer_, "Fade"};
  engine::Tween fade_{*this, &Fade::Darken};
  engine::Tween interface_{*this, &Fade::FadeInterface};
};

/// Two sheets that slide together over the world. First they leave a hole in the shape of a sword, then none. They
/// stay when another stage is loaded, until the ending takes them away.
class SwordCurtain : public PassingFeature<class Curtain> {
 public:
  using PassingFeature::PassingFeature;

  void CloseAroundSword(float seconds) { Play("CLOSE_1ST", seconds); }
  void CloseWhole(float seconds) { Play("CLOSE_2ND", seconds); }
  void Open(float seconds) { Play("OPEN", seconds); }
  void Say(std::string_view text);  ///< "" takes the last text away
  bool IsTouched() const;           ///< while a text was there, anywhere on the screen

 private:
  void Play(const char* move, float seconds);  ///< 0: as long as the movement before
};

}  // namespace game::ui
