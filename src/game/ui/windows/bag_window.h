#pragma once

#include "engine/slots.h"
#include "game/core/measures.h"
#include "game/ui/feature.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/click_button.h"
#include "game/ui/widgets/drag_window.h"
#include "game/ui/widgets/tap_hint.h"
#include "item_slot.h"
#include "recall_button.h"

namespace game::ui {

/// The open bag: a slot for each item, a button that sorts them, and one that leads home.
class BagWindow : public Feature, public engine::Component {
 public:
  static constexpr float kBelow = -240;  ///< from there it comes up, and there it vanishes

  BagWindow(UIRoot& ui, const player::Inventory& bag);

  bool IsShown() const { return view_.Visible(); }
  engine::Point Wanted() const { return drag_.Wanted(); }  ///< where the player has put it
  bool Holds(engine::Point place) const;                   ///< whether it lies over that place of the screen
  void LoadPlace();
  void ResetPlace();

  void Show();
  void Hide();  ///< it slides away first
  void Slide(float seconds, float startY, float endY);
  float SlideY() const { return slide_.Y(); }
  void FollowContent();

  bool IsInHand() const;  ///< a finger is on an item; until it leaves, others can neither touch nor sort them
  void LetGo();           ///< ends what that finger does: the bag closes

  void ShowHold(const engine::Node& part);  ///< a finger shows that this has to be held longer
  void HideHold() { holdHint_.Hide(); }

  void EatSpeed(int eatSpeed);
  float EatTime() const { return eatTime_; }  ///< how long food has to be held until it is eaten, in seconds

 private:
  void HideNow();
  void OnSort();
  void OnGrip();

  const player::Inventory& bag_;
  engine::Node slide_{layer_};
  View view_{slide_, "Button_Inventory"};
  DragWindow drag_{view_, view_.Get<engine::TouchArea>("DragWindow")};
  engine::Slots<ItemSlot, kBagSlots> slots_{ui_, view_, bag_};
  ClickButton sort_{view_.Get<Button>("SortButton")};
  HoldHint holdHint_{view_};
  RecallButton recall_{ui_, view_, bag_};
  const engine::Curve slideCurve_ = view_.Design.Curve("AnimationCurve");
  engine::Tween slideY_{slide_, &engine::Node::Y};
  static constexpr float kEatTime = 1.88f;  // seconds
  float eatTime_ = kEatTime;
};

}  // namespace game::ui
