#include "button_inventory.h"

#include <algorithm>
#include <cmath>

#include "game/core/save/binary_save_data.h"
#include "game/core/singleton_root.h"
#include "game/names/action_key.h"
#include "game/names/enum_se.h"
#include "game/phantom_object_root.h"
#include "game/player/input/input_convert_manager.h"
#include "game/sound/se.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/item_detail_window.h"

namespace game::ui {

/// The sheet as it is drawn, from the window's place.
static engine::Box Sheet() {
  const Part& sheet = *Layout::Get()["Button_Inventory"].Find("Ground");
  return engine::Box::Around(sheet.Spot(0), sheet.Size);
}

/// The tab below it can always be reached.
static DragWindow::Room Room() {
  const float height = LayoutHeight() / 2;
  constexpr float kWidth = SCREEN_LAYOUT_WIDTH / 2;
  return {{-kWidth, -height, kWidth, height - Sheet().top}, {}};
}

Button_Inventory::Button_Inventory(UIRoot& ui) : Feature(ui) {
  drag_.OnPress.To<&Button_Inventory::OnDrag>(*this);
  sort_.OnClick.To<&Button_Inventory::OnSort>(*this);
  HideNow();
}

void Button_Inventory::LoadPlace() {
  const auto& saved = ui_.Singleton.BinarySaveData.Property.CacheData();
  drag_.LoadPlace({saved.InventoryWindow_X, saved.InventoryWindow_Y}, Room);
}

void Button_Inventory::ResetPlace() { drag_.ResetPlace(view_.Told.Place, Room); }

bool Button_Inventory::Holds(engine::Point place) const { return Sheet().Holds(place - view_.Place()); }

void Button_Inventory::Show() {
  CancelAll();
  view_.Visible(true);
  drag_.Activate();
  recall_.Display();
  FollowContent();
}

void Button_Inventory::Hide(float invokeTime) {
  CancelAll();
  if (invokeTime > 0) return After<&Button_Inventory::HideNow>(invokeTime);
  HideNow();
}

void Button_Inventory::HideNow() {
  view_.Visible(false);
  for (ItemSlot& slot : slots_) slot.Hide();
  drag_.Deactivate();
  recall_.Hide();
  HideHold();
}

void Button_Inventory::VisualizeAnimation(float timeLength, float startY, float endY) {
  slideY_.Start({.From = startY, .To = endY, .Length = timeLength, .Along = &slideCurve_});
}

void Button_Inventory::FollowContent() {
  if (!IsShown()) return;
  for (ItemSlot& slot : slots_) slot.Show();
}

bool Button_Inventory::IsInHand() const { return std::ranges::any_of(slots_, &ItemSlot::IsPressed); }

void Button_Inventory::LetGo() {
  for (ItemSlot& slot : slots_) slot.LetGo();
}

void Button_Inventory::ShowHold(const engine::Node& thing) {
  holdHint_.Shift(thing.Place());
  holdHint_.Show();
}

/// Each speed halves the time of a meal.
void Button_Inventory::EatSpeed(int countEnchantEatSpeed) {
  eatTimeLength_ = std::max(1.88f / std::exp2(static_cast<float>(std::max(0, countEnchantEatSpeed))), 0.24f);
}

void Button_Inventory::OnSort() {
  if (IsInHand()) return;
  HideHold();
  ui_.ItemDetailWindow.Hide();  // its box is about to hold something else
  ui_.PhantomObject.InputConvert.InputToAction(ActionKey::KEY_INVENTORY_SORT);
}

void Button_Inventory::OnDrag() { sound::SE::Get().Play(EnumSE::SE128_WASH); }

}  // namespace game::ui
