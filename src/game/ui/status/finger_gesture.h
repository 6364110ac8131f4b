#pragma once

#include "engine/component.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

/// A finger that shows a flick by doing it: up to take what lies there, aside to strike back.
class FingerGesture : public Feature, public engine::Component {
 public:
  explicit FingerGesture(UIRoot& ui) : Feature(ui) { view_.Visible(false); }

  void SetSync_UpdateField() { Sync(); }
  void SetSync_UpdatePlayerGrid() { Sync(); }
  void SetSync_OnTakeItem() { Sync(); }
  void SetSync_OnPlacedItem() { Sync(); }
  void SetSync_UpdateSkillet() { Sync(); }
  void SetSync_DodgeCounter();
  void SetUnvisible() { SetUnvisible(0); }
  void SetUnvisible(float invokeTime);

 private:
  void Sync();
  bool CanTake() const;
  void Show(ENUM::TextID text, engine::Point way);
  void Hide() { view_.Visible(false); }
  void OnFrame(float seconds) override;

  View view_{layer_, "FingerGesture"};
  engine::Node& finger_ = view_.Get("Finger");
  const engine::Point rest_ = finger_.Place();
  engine::Point way_;  // of the flick
  float time_ = 0;
};

}  // namespace GameSystem::UI
