#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/loose_button.h"

namespace GameSystem::UI {

/// Swaps what the player holds with what he carries on his back.
class Button_ExchangeEquip : public Feature, public engine::Component {
 public:
  explicit Button_ExchangeEquip(UIRoot& ui);

  engine::Point Wanted() const { return button_.Wanted(); }
  void SetContentSize_ToLoad();  ///< only the first call counts
  void SetContentSize_ToInitial() { button_.SetContentSize_ToInitial(); }
  void SetSync_FirstTime();
  void SetSync_UpdateMAIN() { SetDragButtonActivate(false); }
  void SetSync_UpdateSUB() { SetDragButtonActivate(false); }
  void SetSync_Exchange() { SetDragButtonActivate(false); }
  void SetDragButtonActivate(bool isActive);
  void SetChainLock();
  void SetChainUnlock() { button_.SetLocked(false); }
  void OnStage() override { Forget(); }
  void SetSync_PlayerDead() { Forget(); }

 private:
  void Forget() {
    SetChainUnlock();
    Disable();
  }
  bool CanSwap() const;
  void Event_Press(const engine::Touch&);
  void Event_Release(const engine::Touch&);
  void OnFrame(float seconds) override;

  LooseButton button_{layer_, "Button_ExchangeEquip"};
  int wanted_ = -1;  // the box of what he is to take up
  float rapidTimer_ = 0;
  int rapidCount_ = 0;
};

}  // namespace GameSystem::UI
