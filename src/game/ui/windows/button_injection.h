#pragma once

#include "engine/count_timer.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/key_button.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

/// Held at the gate, it pulls the sword out of the ash.
class Button_Injection : public Feature {
 public:
  explicit Button_Injection(UIRoot& ui);

  void SetSync_Player_UpdateGrid() { Sync(); }
  void SetSync_Inventory_UpdateState() { Sync(); }
  void SetUnvisible();
  float HoldTimeLength() const { return 10.8f; }

 private:
  void Sync();
  void Event_Press(const engine::Touch&);
  void Event_Release(const engine::Touch&) { StopHold(); }
  void Event_Complete();
  void StopHold();

  View view_{layer_, "Button_Injection"};
  KeyButton key_{view_.Get<Button>("Face")};
  engine::CountTimer timer_;
  bool holding_ = false;
};

}  // namespace GameSystem::UI
