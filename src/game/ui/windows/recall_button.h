#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"
#include "game/ui/widgets/push_button.h"

namespace game::ui {

class View;

/// The button in the bag that leads the hero home to the nest when it is held long enough. After a tap, a finger shows
/// how to hold it.
class RecallButton {
 public:
  RecallButton(UIRoot& ui, View& window, const player::Inventory& bag);

  void Show();
  void Hide();

 private:
  bool IsAway() const;  ///< the hero is not in the nest
  void TellWayBack() const;
  void OnTap();
  void OnHold();
  void OnRelease();
  void LetGo();

  UIRoot& ui_;
  const View& window_;
  const player::Inventory& bag_;
  engine::Node& text_;
  engine::Node& face_;
  PushButton button_;
  engine::CountTimer timer_;
  bool holding_ = false;
};

}  // namespace game::ui
