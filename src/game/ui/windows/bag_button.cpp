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
constexpr float kLongest = 600;
constexpr float kBelow = -240, kAbove = 12;  // the bag comes up from there, a little too far

BagButton::BagButton(UIRoot& ui) : Feature(ui) {
  button_.Touch.OnPress.To<&BagButton::OnFingerDown>(*this);
  button_.Touch.OnRelease.To<&BagButton::OnFingerUp>(*this);
  holdHint_.State("SAYS", true);
  Enable();
}

void BagButton::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  button_.LoadPlace({saved.BagToggleWindow_X, saved.BagToggleWindow_Y});
}

void BagButton::FollowBag() {
  const auto& inventory = Player().Inventory;
  button_.Visible(true);
  button_.State("ON_PRESS", inventory.IsOpen());
  button_.AllowMoving(false);
  if (!IsFull()) return HidePlate();
  FollowContent();
}

void BagButton::FollowContent() {
  const int boxes = Player().Inventory.CountBoxes();
  const int items = std::min(Player().Inventory.CountItems(), boxes);
  number_.Write(items);
  number_.X(numberX_ + (items >= 10 ? 2.f : 0.f));
  ShowPlate(items < boxes ? "count" : "full");
}

bool BagButton::IsFull() const { return !Player().Inventory.HasRoom(); }

/// Things come and go in many ways: taken, eaten, stolen, shot. However the last place was filled or freed, it is told.
void BagButton::OnFrame(float) {
  if (waits_.Enabled() && !button_.IsLocked() && Player().Whole.CanOpenBag()) {
    ui_.Actors.Input.Take(ActionKey::KEY_INVENTORY_CLICK);
    if (Player().Inventory.IsOpen()) Rummage();
  }
  if (full_ == IsFull()) return;
  full_ = !full_;
  if (button_.Visible()) FollowContent();
  ui_.FingerGesture.FollowBag();
}

/// Only that the bag is full is worth a lasting word.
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
  if (!Player().Inventory.IsOpen()) waits_.Start(kLongest);
  ui_.Actors.Input.Take(ActionKey::KEY_INVENTORY_CLICK);
  SE::Get().Play(EnumSE::SE033_TAP);
  holdHint_.Hide();
  if (Player().Inventory.IsOpen()) Rummage();
}

/// As long as the finger stays, the bag begins to open. What it has waited for his hands counts.
void BagButton::Rummage() {
  constexpr float kLeast = 0.1f;
  hold_.Start(kLongest);
  hold_.Skip(waits_.Time());
  waits_.Stop();
  const float time = std::max(kOpenTime - hold_.Time(), kLeast);
  auto& hero = ui_.Actors.View;
  hero.ChargeBar.Play(time, false);
  hero.PlayerAnimation.BagOpen();
  hero.InventoryBag.Show(10);
  After<&BagButton::PlayOpen>(time);
  ui_.BagWindow.Slide(time, kBelow, kAbove);
}

void BagButton::OnFingerUp(const engine::Touch&) {
  waits_.Stop();
  if (!hold_.Enabled()) return;
  const bool complete = hold_.Time() >= kOpenTime;
  hold_.Stop();
  auto& hero = ui_.Actors.View;
  hero.ChargeBar.Hide();
  hero.InventoryBag.Hide();
  if (!complete) Cancel<&BagButton::PlayOpen>();
  const bool open = Player().Inventory.IsOpen();
  const bool idle = Player().Whole.CanOpenBag() && !Player().Grid.IsMoving();
  if (open || idle) hero.PlayerAnimation.Wait();
  if (!open) return;
  if (complete) return ui_.BagWindow.Slide(0.1f, kAbove, 0);
  holdHint_.Show();
  ui_.Actors.Input.Take(ActionKey::KEY_INVENTORY_CLICK);
}

}  // namespace game::ui
