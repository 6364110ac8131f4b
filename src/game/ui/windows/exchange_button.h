#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/loose_button.h"

namespace game::ui {

/// Swaps what the player holds with what he carries on his back.
class ExchangeButton : public Feature, public engine::Component {
 public:
  explicit ExchangeButton(UIRoot& ui);

  engine::Point Wanted() const { return button_.Wanted(); }
  void LoadPlace();  ///< only the first call counts
  void ResetPlace() { button_.ResetPlace(); }
  void FollowFirstTime();
  void FollowInHand() { Customize(false); }
  void FollowReady() { Customize(false); }
  void OnExchange() { Customize(false); }
  void Customize(bool isActive);
  void LockByChain();
  void UnlockChain() { button_.Lock(false); }
  void OnStage() override { Forget(); }
  void OnPlayerDead() { Forget(); }

 private:
  void Forget() {
    UnlockChain();
    Disable();
  }
  bool CanSwap() const;
  void OnFingerDown(const engine::Touch&);
  void OnFingerUp(const engine::Touch&);
  void OnFrame(float seconds) override;

  LooseButton button_{layer_, "Button_ExchangeEquip"};
  int wanted_ = -1;  // the box of what he is to take up
  float rapidTimer_ = 0;
  int rapidCount_ = 0;
};

}  // namespace game::ui
