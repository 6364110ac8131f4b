#pragma once

#include <functional>

#include "view.h"

namespace game::ui {

/// A finger that shows where to tap, or to hold, to a player who has hesitated for a while.
class TapHint : public View {
 public:
  /// `words` is the state of the layout that adds a text; "" adds none. The finger comes after `patience` seconds in
  /// which `isAwaited` was always true, and taps, or `holds`.
  TapHint(engine::Node& parent, std::string_view words, float patience, std::function<bool()> isAwaited,
          bool holds = false);

  void Wait();  ///< hides it, and counts its patience anew

 private:
  void OnFrame(float seconds) override;

  std::function<bool()> isAwaited_;
  const float patience_;
  const bool holds_;
  float untilTap_ = 0;  // seconds until the finger taps for the next time
};

/// A finger that comes down and stays for a while, over what has to be held.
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
