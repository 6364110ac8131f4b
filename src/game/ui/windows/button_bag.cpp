#include "button_bag.h"

#include <algorithm>

#include "game/core/singleton_root.h"
#include "game/phantom_object_root.h"
#include "game/player/model/player_model.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

using SoundSystem::EnumSE;
using SoundSystem::SE;

constexpr float kOpenTime = World2D::PhantomObject::Player::Model::Inventory::InventoryManager::States_OpenTimeLength;
constexpr float kLongest = 600;
constexpr float kBelow = -240, kAbove = 12;  // the bag comes up from there, a little too far

Button_Bag::Button_Bag(UIRoot& ui) : Feature(ui) {
  button_.Touch.OnPress.To<&Button_Bag::Event_Press>(*this);
  button_.Touch.OnRelease.To<&Button_Bag::Event_Release>(*this);
  holdHint_.State("SAYS", true);
  Enable();
}

void Button_Bag::LoadFromSaveData() {
  const auto& saved = ui_.Singleton.BinarySaveData.Property.CacheData();
  button_.SetContentSize_ToLoad({saved.BagToggleWindow_X, saved.BagToggleWindow_Y});
}

void Button_Bag::SetSync_Inventory_UpdateState() {
  const auto& inventory = Player().Inventory;
  button_.Visible(true);
  button_.State("ON_PRESS", inventory.States_IsOpen());
  button_.SetDragButtonActivate(false);
  if (!IsFull()) return HidePlate();
  SetSync_Inventory_UpdateContent();
}

void Button_Bag::SetSync_Inventory_UpdateContent() {
  const int boxes = Player().Inventory.ItemBox_HasBox();
  const int items = std::min(Player().Inventory.ItemBox_HasItem(), boxes);
  number_.Write(items);
  number_.X(numberX_ + (items >= 10 ? 2.f : 0.f));
  ShowPlate(items < boxes ? "count" : "full");
}

bool Button_Bag::IsFull() const { return !Player().Inventory.ItemBox_IsAvailable_TakeItem(); }

/// Things come and go in many ways: taken, eaten, stolen, shot. However the last place was filled or freed, it is told.
void Button_Bag::OnFrame(float) {
  if (waits_.Enabled() && !button_.IsLocked() && Player().Whole.Inventory_IsAvailableOpen()) {
    ui_.PhantomObject.InputConvert.InputToAction(ENUM::ActionKey::KEY_INVENTORY_CLICK);
    if (Player().Inventory.States_IsOpen()) Rummage();
  }
  if (full_ == IsFull()) return;
  full_ = !full_;
  if (button_.Visible()) SetSync_Inventory_UpdateContent();
  ui_.FingerGesture.SetSync_UpdateInventory();
}

/// Only that the bag is full is worth a lasting word.
void Button_Bag::ShowPlate(std::string_view state) {
  Cancel<&Button_Bag::HidePlate>();
  for (const std::string_view each : {"count", "full", "gained"}) button_.State(each, each == state);
  if (!state.empty() && state != "full") After<&Button_Bag::HidePlate>(2.88f);
}

void Button_Bag::ShowOpening() {
  if (!button_.IsLocked() && !Player().Inventory.States_IsOpen()) holdHint_.Show();
}

void Button_Bag::PlaySound_Open() { SE::Get().ToPlay(EnumSE::SE115_TRAP_ONSTAND); }

void Button_Bag::Event_Press(const engine::Touch&) {
  if (button_.IsLocked()) return;
  if (!Player().Inventory.States_IsOpen()) waits_.Start(kLongest);
  ui_.PhantomObject.InputConvert.InputToAction(ENUM::ActionKey::KEY_INVENTORY_CLICK);
  SE::Get().ToPlay(EnumSE::SE033_TAP);
  holdHint_.Hide();
  if (Player().Inventory.States_IsOpen()) Rummage();
}

/// As long as the finger stays, the bag begins to open. What it has waited for his hands counts.
void Button_Bag::Rummage() {
  constexpr float kLeast = 0.1f;
  hold_.Start(kLongest);
  hold_.Skip(waits_.Time());
  waits_.Stop();
  const float time = std::max(kOpenTime - hold_.Time(), kLeast);
  auto& hero = ui_.PhantomObject.View;
  hero.ChargeBar.Animation(time, false);
  hero.PlayerAnimation.BagOpen();
  hero.InventoryBag.SetVisualize(10);
  After<&Button_Bag::PlaySound_Open>(time);
  ui_.Button_Inventory.VisualizeAnimation(time, kBelow, kAbove);
}

void Button_Bag::Event_Release(const engine::Touch&) {
  waits_.Stop();
  if (!hold_.Enabled()) return;
  const bool complete = hold_.Time() >= kOpenTime;
  hold_.Stop();
  auto& hero = ui_.PhantomObject.View;
  hero.ChargeBar.SetUnvisible();
  hero.InventoryBag.SetUnvisible();
  if (!complete) Cancel<&Button_Bag::PlaySound_Open>();
  const bool open = Player().Inventory.States_IsOpen();
  const bool idle = Player().Whole.Inventory_IsAvailableOpen() && !Player().Grid.IsMoving();
  if (open || idle) hero.PlayerAnimation.Wait();
  if (!open) return;
  if (complete) return ui_.Button_Inventory.VisualizeAnimation(0.1f, kAbove, 0);
  holdHint_.Show();
  ui_.PhantomObject.InputConvert.InputToAction(ENUM::ActionKey::KEY_INVENTORY_CLICK);
}

}  // namespace GameSystem::UI
