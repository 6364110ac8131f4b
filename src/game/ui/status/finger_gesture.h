#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/gives_way.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// A finger that shows a flick by doing it: up to take what lies there, aside to strike back. When the bag is full, it
/// tells that instead.
class FingerGesture : public Feature, public engine::Component {
 public:
  explicit FingerGesture(UIRoot& ui) : Feature(ui) { view_.Visible(false); }

  void FollowField() { Follow(); }
  void OnStep() override { Follow(); }
  void FollowGround() { Follow(); }
  void FollowBag() { Follow(); }
  void FollowSkillet() { Follow(); }
  void ShowDodgeCounter();
  void HideDodgeCounter();
  void Hide();

 private:
  void Follow();
  std::string_view Beside(bool hasRoom) const;  ///< the thing that a flick would take; empty without one
  void Show(std::string_view state, std::string_view text, engine::Point way);
  void OnFrame(float seconds) override;

  View view_{layer_, "FingerGesture"};
  engine::Node& finger_ = view_.Get("Finger");
  const engine::Point rest_ = finger_.Place();
  engine::Point way_;  // of the flick; none when the bag is full
  GivesWay givesWay_;
  float time_ = 0;
  bool counters_ = false;  // a blow comes before all that lies there
};

}  // namespace game::ui
