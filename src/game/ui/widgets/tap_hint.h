#pragma once

#include <functional>

#include "view.h"

namespace game::ui {

/// A finger that shows where to tap, or to hold, to somebody who has hesitated for a while, and perhaps says why.
class TapHint : public View {
 public:
  TapHint(engine::Node& parent, std::string_view words, float patience, std::function<bool()> isAwaited,
          bool holds = false);

  void Wait();  ///< he has tapped: it goes, and is patient anew

 private:
  void OnFrame(float seconds) override;

  std::function<bool()> isAwaited_;
  const float patience_;
  const bool holds_;
  float untilTap_ = 0;
};

/// A finger that comes down and stays, over what wants to be held.
class HoldHint : public View {
 public:
  explicit HoldHint(engine::Node& parent);

  void Show();  ///< twice
  void Stay();  ///< again and again, until it is hidden
  void Hide();

 private:
  static constexpr int kEndless = -1;

  void Begin(int presses);
  void Press();

  int presses_ = 0;
};

}  // namespace game::ui
