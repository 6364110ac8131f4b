#include "bag_button.h"

#include <algorithm>

#include "game/actor_root.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/player/input/input.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/windows/bag_window.h"

namespace game::ui {

using sound::SE;

constexpr float kOpenTime = player::Inventory::kOpenTime;
constexpr float kLongest = 600;  // seconds that a press can be counted
constexpr float kAbove = 12;     // the window comes up a little too high, until the finger leaves

BagButton::BagButton(UIRoot& ui) : Feature(ui) {
  button_.Touch.OnPress.To<&BagButton::OnFingerDown>(*this);
  button_.Touch.OnEnd.To<&BagButton::OnFingerEnd>(*this);
  holdHint_.State("SAYS", true);  // the word "Hold"
  Enable();
}

void BagButton::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  button_.LoadPlace({saved.BagToggleWindow_X, saved.BagToggleWindow_Y});
}

void BagButton::FollowBag() {
  const bool open = Player().Inventory.IsOpen();
  if (!open) Cancel<&BagButton::PlayOpen>();
  button_.Visible(true);
  button_.State("ON_PRESS", open);
  if (!IsFull()) return HidePlate();
  FollowContent();
}

void BagButton::FollowContent() {
  const int items = Player().Inventory.CountItems();
  number_.Write(items);
  number_.X(numberX_ + (items >= 10 ? 2.f : 0.f));  // two digits need more room
  ShowPlate(IsFull() ? "full" : "count");
}

bool BagButton::IsFull() const { return !Player().Inventory.HasRoom(); }

/// Items come and go in many ways: taken, eaten, stolen, shot. So it looks by itself whether the bag is full.
void BagButton::OnFrame(float) {
  if (wait_.Enabled() && !button_.IsLocked() && Player().Whole.CanOpenBag()) {
    ui_.Actors.Input.Take(ActionKey::KEY_INVENTORY_CLICK);
    if (Player().Inventory.IsOpen()) BeginOpening();
  }
  if (full_ == IsFull()) return;
  full_ = !full_;
  FollowContent();
  ui_.FingerGesture.Follow();
}

/// "full" stays, the others are hidden after a while.
void BagButton::ShowPlate(std::string_view state) {
  Cancel<&BagButton::HidePlate>();
  for (const std::string_view each : {"count", "full", "gained"}) button_.State(each, each == state);
  if (!state.empty() && state != "full") After<&BagButton::HidePlate>(2.88f);
}

void BagButton::ShowOpening() {
  if (!button_.IsLocked() && !Player().Inventory.IsOpen()) holdHint_.Show();
}

void BagButton::PlayOpen() { SE::Get().Play(EnumSE::SE115_TRAP_ONSTAND); }

void BagButton::OnFingerDown(const engine::Touch&) {
  if (button_.IsLocked()) return;
  if (!Player().Inventory.IsOpen()) wait_.Start(kLongest);
  ui_.Actors.Input.Take(ActionKey::KEY_INVENTORY_CLICK);
  SE::Get().Play(EnumSE::SE033_TAP);
  holdHint_.Hide();
  if (Player().Inventory.IsOpen()) BeginOpening();
}

/// The bag opens while the finger stays. The time that the finger has waited for the hero's hands counts.
void BagButton::BeginOpening() {
  constexpr float kLeast = 0.1f;  // seconds
  hold_.Start(kLongest);
  hold_.Skip(wait_.Time());
  wait_.Stop();
  const float time = std::max(kOpenTime - hold_.Time(), kLeast);
  auto& hero = ui_.Actors.View;
  hero.ChargeBar.Play(time, false);
  hero.PlayerAnimation.BagOpen();
  hero.InventoryBag.Show(10);  // seconds, unless the finger leaves before
  After<&BagButton::PlayOpen>(time);
  ui_.BagWindow.Slide(time, BagWindow::kBelow, kAbove);
}

void BagButton::OnFingerEnd(const engine::Touch&) {
  wait_.Stop();
  if (!hold_.Enabled()) return;  // the press has closed the bag, or could not open it
  const bool complete = hold_.Time() >= kOpenTime;
  hold_.Stop();
  auto& hero = ui_.Actors.View;
  hero.InventoryBag.Hide();
  const bool open = Player().Inventory.IsOpen();  // a blow may have closed it, and he may do something else by now
  const bool idle = Player().Whole.CanOpenBag() && !Player().Grid.IsMoving();
  const bool eats = hero.ItemInHands.IsShown();  // or washes something, with the other thumb
  if ((open || idle) && !eats) hero.PlayerAnimation.Wait();
  if (!open) return;
  if (complete) return ui_.BagWindow.Slide(0.1f, kAbove, 0);
  hero.ChargeBar.Hide();
  holdHint_.Show();
  ui_.Actors.Input.Take(ActionKey::KEY_INVENTORY_CLICK);
}

}  // namespace game::ui
