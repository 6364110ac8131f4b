#include "item_slot.h"

#include <cmath>

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/player/input/input.h"
#include "game/player/items/item_box.h"
#include "game/player/view/player_view.h"
#include "game/ui/widgets/item_button.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

using engine::Point;

constexpr float kHold = 0.13f;                    // seconds; a shorter press is a tap or a flick
constexpr float kFlick = 0.18f * kLayoutWidth;    // a finger that moves at least so far throws the item
constexpr float kThrowOut = 0.1f * kLayoutWidth;  // the same after a hold, outside the bag

ItemSlot::ItemSlot(UIRoot& ui, View& window, const player::Inventory& bag, int itemBoxIndex)
    : ui_(ui), bag_(bag), button_(window.Get<ItemButton>("ItemButton", itemBoxIndex)), index_(itemBoxIndex) {
  button_.Touch.OnPress.To<&ItemSlot::OnFingerDown>(*this);
  button_.Touch.OnRelease.To<&ItemSlot::OnFingerUp>(*this);
  button_.Touch.OnEnd.To<&ItemSlot::OnFingerEnd>(*this);
}

const ItemSlot::ItemBox& ItemSlot::Box() const { return bag_.ItemBox[static_cast<std::size_t>(index_)]; }

void ItemSlot::Show() { button_.Show(Box().ItemData, Box().IsUnlocked, Box().EquipState); }

void ItemSlot::LetGo() {
  if (!IsPressed()) return;
  Disable();
  button_.OnPointerUp();
  if (time_ >= kHold && CanUse() && Box().ItemData.IsFood()) Send(ActionKey::KEY_ITEMBOX_EAT_CANCEL);
}

/// While a finger is on the slot, the bag may close, or the item may be stolen.
bool ItemSlot::CanUse() const { return bag_.IsOpen() && Box().IsUnlocked && Box().HasItem(); }

void ItemSlot::Send(ActionKey key) { ui_.Actors.Input.TakeFromBag(key, index_); }

void ItemSlot::OnFingerDown(const engine::Touch&) {
  if (!CanUse() || ui_.BagWindow.IsInHand()) return;
  time_ = 0;
  Enable();
  button_.OnPointerDown();
  ui_.BagWindow.HideHold();
}

/// Counts real time: the player's hand does not slow down with the game.
void ItemSlot::OnFrame(float) {
  const bool held = time_ >= kHold;
  time_ += engine::Loop::Current().RealDelta();
  if (held || time_ < kHold || !CanUse()) return;
  Send(ActionKey::KEY_ITEMBOX_OPEN_DETAIL);
  if (Box().ItemData.IsFood()) Send(ActionKey::KEY_ITEMBOX_EAT_START);
  if (Box().ItemData.IsMaterial()) ui_.ItemDetailWindow.Tell();  // its card is empty
}

void ItemSlot::OnFingerUp(const engine::Touch& finger) {
  if (!IsPressed()) return;
  Disable();
  button_.OnPointerUp();
  if (!CanUse()) return;
  const Point from = ToLayout(finger.Pressed), to = ToLayout(finger.Now);
  engine::LogInformation("Item OnRelease Angle = ", AngleOf(to - from));
  if (time_ >= kHold) return ReleaseHold(from, to);
  if (Length(to - from) >= kFlick) return Throw(to - from);
  Tap();
}

void ItemSlot::Tap() {
  ui_.MessageBox.StopExplaining();
  Send(ActionKey::KEY_ITEMBOX_OPEN_DETAIL);
  if (Box().ItemData.IsEquipment()) return Send(ActionKey::KEY_ITEMBOX_TO_EQUIP);
  ui_.ItemDetailWindow.Tell();
}

void ItemSlot::ReleaseHold(Point from, Point to) {
  engine::LogInformation("ItemInput Distance = ", Length(to - from), " Width = ", kLayoutWidth);
  if (!ui_.BagWindow.Holds(to) && Length(to - from) > kThrowOut) return Throw(to - from);  // this ends a meal, too
  if (!Box().ItemData.IsFood()) return;
  const bool eaten = time_ >= ui_.BagWindow.EatTime();
  if (!eaten && ui_.Actors.View.ItemInHands.IsChewed()) ui_.BagWindow.ShowHold(button_);
  Send(eaten ? ActionKey::KEY_ITEMBOX_EAT_COMPLATE : ActionKey::KEY_ITEMBOX_EAT_CANCEL);
}

/// A thumb that throws down slips to the right: ten degrees of the quarter there count as down, too.
void ItemSlot::Throw(Point way) {
  const float angle = AngleOf(way);
  ActionKey key = ActionKey::KEY_ITEMBOX_THROW_LEFT;
  if (angle >= 45 && angle <= 135) key = ActionKey::KEY_ITEMBOX_THROW_UP;
  if (angle > -135 && angle <= -35) key = ActionKey::KEY_ITEMBOX_THROW_DOWN;
  if (angle > -35 && angle < 45) key = ActionKey::KEY_ITEMBOX_THROW_RIGHT;
  Send(key);
}

}  // namespace game::ui
