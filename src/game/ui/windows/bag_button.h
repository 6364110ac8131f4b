#pragma once

#include <string_view>

#include "engine/count_timer.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/loose_button.h"
#include "game/ui/widgets/tap_hint.h"

namespace game::ui {

/// The button of the bag, which tells how full the bag is. Held for a moment it opens the bag, a tap closes it. After a
/// tap that was too short to open it, a finger shows how to hold it.
class BagButton : public Feature, public engine::Component {
 public:
  explicit BagButton(UIRoot& ui);

  engine::Point Place() const { return button_.Place(); }
  engine::Point Wanted() const { return button_.Wanted(); }
  void LoadPlace();
  void ResetPlace() { button_.ResetPlace(); }
  void FollowBag();  ///< it was opened or closed
  void FollowContent();
  void OnNewBox() { ShowPlate("gained"); }  ///< the bag has room for one more item
  void ShowOpening();                       ///< shows how to hold it: there is no room for an item
  bool ShowsHow() const { return holdHint_.Visible(); }
  void Customize(bool isActive) { button_.AllowMoving(isActive); }
  void LockByChain() { button_.Lock(true); }        ///< silent: the exchange button's chain sounds for both
  void OnStage() override { button_.Lock(false); }  ///< a finger that waits to open the bag goes on waiting
  void OnPlayerDead() {
    button_.Lock(false);
    wait_.Stop();
  }

 private:
  void OnFingerDown(const engine::Touch&);
  void OnFingerEnd(const engine::Touch&);
  void BeginOpening();
  void ShowPlate(std::string_view state);  ///< "count", "full" or "gained"; "" hides it
  void HidePlate() { ShowPlate({}); }
  void PlayOpen();
  bool IsFull() const;
  void OnFrame(float seconds) override;

  LooseButton button_{layer_, "Button_Bag"};
  HoldHint holdHint_{button_};
  Digits& number_ = button_.Get<Digits>("NumberDigit");
  const float numberX_ = number_.X();
  engine::CountTimer hold_;  // the time since the press that opens the bag
  engine::CountTimer wait_;  // the time that a finger has waited until the hero has a hand free
  bool full_ = false;
};

}  // namespace game::ui
