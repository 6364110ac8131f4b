#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/loose_button.h"

namespace game::ui {

/// Swaps the weapon in the hero's hand with the one on his back.
class ExchangeButton : public Feature, public engine::Component {
 public:
  ExchangeButton(UIRoot& ui, const player::Inventory& bag);

  engine::Point Wanted() const { return button_.Wanted(); }
  void LoadPlace();
  void ResetPlace() { button_.ResetPlace(); }
  void Follow();  ///< the hero has other weapons now
  void Customize(bool isActive) { button_.AllowMoving(isActive); }
  void LockByChain();
  void OnStage() override { Forget(); }
  void OnPlayerDead() { Forget(); }

 private:
  void Forget() {
    button_.Lock(false);
    Disable();
  }
  bool CanSwap() const;
  void OnFingerDown(const engine::Touch&);
  void OnFingerUp(const engine::Touch&);
  void OnFingerEnd(const engine::Touch&);
  void OnFrame(float seconds) override;

  const player::Inventory& bag_;
  LooseButton button_{layer_, "Button_ExchangeEquip"};
  int wanted_ = -1;     // the slot in the bag of the weapon that the hero shall take in his hand
  float sinceTry_ = 0;  // seconds
  int tries_ = 0;
};

}  // namespace game::ui
