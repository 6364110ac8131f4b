#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// Shows the player a flick that is worth doing now, by a finger that does it: up to take a thing that lies there, or
/// to the right to strike back. With a full bag he is not asked to take anything.
class FingerGesture : public Feature, public engine::Component {
 public:
  explicit FingerGesture(UIRoot& ui) : Feature(ui) { view_.Visible(false); }

  void Follow();  ///< whatever may have changed: the ground, the bag, the pan
  void OnStep() override { Follow(); }
  void ShowDodgeCounter();
  void HideDodgeCounter();
  void Hide();
  int ItemInReach() const;  ///< the index of an item that a flick would take, or -1

 private:
  std::string_view ThingInReach() const;  ///< the name of an item, or of the pan; "" without either
  void Show(std::string_view state, std::string_view text, engine::Point way);
  void OnFrame(float seconds) override;

  View view_{layer_, "FingerGesture"};
  engine::Node& finger_ = view_.Get("Finger");
  const engine::Point rest_ = finger_.Place();
  engine::Point way_;  // of the flick
  float time_ = 0;
  bool counters_ = false;  // it shows how to strike back: things have to wait
};

}  // namespace game::ui
