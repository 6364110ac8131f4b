#pragma once

#include "engine/count_timer.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/key_button.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

/// Held, it cooks what lies in the pan.
class Button_Cooking : public Feature, public engine::Component {
 public:
  explicit Button_Cooking(UIRoot& ui);

  void SetSync_UpdatePlayerGrid() { Display(); }
  void SetSync_UpdateInventoryState() { Display(); }
  void SetSync_UpdateSkilletCreate() { Display(); }
  void SetSync_UpdateSkilletContent() { Display(); }
  void Display();
  void Hide();

 private:
  void Event_Press(const engine::Touch&);
  void Event_Release(const engine::Touch&);
  void StopCooking(bool complete);
  void ShowLight(float timeLength, bool reverse) const;
  void PlaySound_Cooking();
  void PlaySound_Ready();

  View view_{layer_, "Button_Cooking"};
  KeyButton key_{view_.Get<Button>("Face")};
  engine::CountTimer timer_;
  bool cooking_ = false;
};

}  // namespace GameSystem::UI
