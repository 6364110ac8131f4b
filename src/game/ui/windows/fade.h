#pragma once

#include <string_view>

#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// A dark sheet over the whole screen.
class Fade : public Feature {
 public:
  explicit Fade(UIRoot& ui) : Feature(ui) { Alpha(0); }

  void Hide();
  void Play(float seconds, float startAlpha, float endAlpha);

  /// Takes the interface behind the sheet away, so that only the world is seen, or gives it back at once.
  void TakeInterface(float seconds);
  void GiveInterface();

 private:
  void Alpha(float alpha);
  void Interface(float alpha);

  View view_{layer_, "Fade"};
  engine::Tween fade_{*this, &Fade::Alpha};
  engine::Tween interface_{*this, &Fade::Interface};
};

/// The dark after the broken sword.
class BlackFade : public PassingView {
 public:
  explicit BlackFade(UIRoot& ui) : PassingView(ui, "BlackFade") {}

  void Fade(float seconds, float start, float end);

 private:
  void Alpha(float alpha);

  engine::Tween fade_{*this, &BlackFade::Alpha};
};

class Curtain;

/// Two sheets that close over the world but for the shape of a sword, then wholly, until the player touches them.
class SwordCurtain : public PassingFeature<Curtain> {
 public:
  using PassingFeature::PassingFeature;

  void Close1ST(float seconds) { Play("CLOSE_1ST", seconds); }
  void Close2ND(float seconds) { Play("CLOSE_2ND", seconds); }
  void Open(float seconds) { Play("OPEN", seconds); }
  void FadeColour(engine::Colour colour);

  // They do nothing before it was first closed.
  void Text(std::string_view text);
  void ActivateButton(bool active);  ///< all of the screen
  bool IsTouched() const;
  void ResetTouchFlag();

 private:
  void Play(const char* way, float seconds);  ///< 0: as long as the last one
};

}  // namespace game::ui
