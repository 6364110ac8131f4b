#pragma once

#include <string_view>

#include "engine/count_timer.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/loose_button.h"
#include "game/ui/widgets/tap_hint.h"

namespace game::ui {

/// The bag button, with how full the bag is. Held for a moment it opens the bag, a tap closes it. Whoever taps the
/// closed one is shown how to hold it.
class BagButton : public Feature, public engine::Component {
 public:
  explicit BagButton(UIRoot& ui);

  float WindowX() const { return button_.X(); }
  float WindowY() const { return button_.Y(); }
  engine::Point Wanted() const { return button_.Wanted(); }
  void LoadPlace();  ///< only the first call counts
  void ResetPlace() { button_.ResetPlace(); }
  void Show() { FollowBag(); }
  void FollowBag();
  void FollowContent();
  void OnNewBox() { ShowPlate("gained"); }               ///< there is one more place in it
  void ShowOpening();                                    ///< to somebody who wants a thing that has no place in it
  bool ShowsHow() const { return holdHint_.Visible(); }  ///< a hand lies there
  void Customize(bool isActive) { button_.AllowMoving(isActive); }
  void LockByChain() { button_.Lock(true); }
  void UnlockChain() { button_.Lock(false); }
  void OnStage() override { UnlockChain(); }
  void OnPlayerDead() {
    UnlockChain();
    waits_.Stop();
  }

 private:
  void OnFingerDown(const engine::Touch&);
  void OnFingerUp(const engine::Touch&);
  void Rummage();
  void ShowPlate(std::string_view state);  // "" hides it
  void HidePlate() { ShowPlate({}); }
  void PlayOpen();
  bool IsFull() const;
  void OnFrame(float seconds) override;

  LooseButton button_{layer_, "Button_Bag"};
  HoldHint holdHint_{button_};
  Digits& number_ = button_.Get<Digits>("NumberDigit");
  const float numberX_ = number_.X();
  engine::CountTimer hold_;   // since the press that has opened the bag
  engine::CountTimer waits_;  // a finger, until the hero has a hand free
  bool full_ = false;
};

}  // namespace game::ui
