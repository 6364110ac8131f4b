#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"
#include "game/ui/widgets/push_button.h"

namespace game::ui {

class View;

/// The way home, in the bag: held long enough, it leads to the nest. A finger shows how to whoever only taps it.
class RecallButton {
 public:
  RecallButton(UIRoot& ui, View& bag);

  void Show();
  void Hide();

 private:
  bool IsAway() const;  ///< there is a way to go
  void TellWayBack() const;
  void OnTap();
  void OnHold();
  void OnFingerUp();

  UIRoot& ui_;
  const View& bag_;
  engine::Node& text_;
  engine::Node& face_;
  PushButton button_;
  engine::CountTimer timer_;
  bool holding_ = false;
};

}  // namespace game::ui
