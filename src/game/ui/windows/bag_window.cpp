#include "bag_window.h"

#include <algorithm>
#include <cmath>

#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/player/input/input.h"
#include "game/player/items/inventory.h"
#include "game/sound/se.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/item_detail_window.h"

namespace game::ui {

/// Where the sheet below the slots lies, from the window's place.
static engine::Box Sheet() {
  const LayoutPart& sheet = *Layout::Get()["Button_Inventory"].Find("Ground");
  return engine::Box::Around(sheet.Spot(0), sheet.Size);
}

/// Its upper edge stays on the screen; on the other sides, only the window's place has to.
static DragWindow::Room Room() {
  constexpr float kRight = kLayoutWidth / 2;
  const float top = LayoutHeight() / 2;
  return {{-kRight, -top, kRight, top - Sheet().top}, {}};
}

BagWindow::BagWindow(UIRoot& ui, const player::Inventory& bag) : Feature(ui), bag_(bag) {
  drag_.OnPress.To<&BagWindow::OnGrip>(*this);
  sort_.OnClick.To<&BagWindow::OnSort>(*this);
  view_.Get<engine::TouchArea>("Ground").OnClick.To<&BagWindow::OnTap>(*this);
  HideNow();
}

void BagWindow::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  drag_.LoadPlace({saved.InventoryWindow_X, saved.InventoryWindow_Y}, Room);
}

void BagWindow::ResetPlace() { drag_.LoadPlace(view_.Design.Place, Room); }

bool BagWindow::Holds(engine::Point place) const { return Sheet().Holds(place - view_.Place()); }

void BagWindow::Show() {
  CancelAll();
  view_.Visible(true);
  recall_.Show();
  FollowContent();
}

void BagWindow::Hide() {
  constexpr float kTime = player::Inventory::kOpenTime / 2;
  CancelAll();
  Slide(kTime, SlideY(), kBelow);
  After<&BagWindow::HideNow>(kTime);
}

void BagWindow::HideNow() {
  view_.Visible(false);
  recall_.Hide();
  HideHold();
}

void BagWindow::Slide(float seconds, float startY, float endY) {
  slideY_.Start({.From = startY, .To = endY, .Length = seconds, .Along = &slideCurve_});
}

void BagWindow::FollowContent() {
  if (!IsShown()) return;
  for (ItemSlot& slot : slots_) slot.Show();
}

bool BagWindow::IsInHand() const { return std::ranges::any_of(slots_, &ItemSlot::IsPressed); }

void BagWindow::LetGo() {
  for (ItemSlot& slot : slots_) slot.LetGo();
}

void BagWindow::ShowHold(const engine::Node& part) {
  holdHint_.Shift(part.Place());
  holdHint_.Show();
}

/// Each level of speed halves the time.
void BagWindow::EatSpeed(int eatSpeed) {
  constexpr float kLeast = 0.24f;
  eatTime_ = std::max(kEatTime / std::exp2(static_cast<float>(eatSpeed)), kLeast);
}

void BagWindow::OnSort() {
  if (IsInHand()) return;
  HideHold();
  ui_.ItemDetailWindow.Hide();  // the slot that it tells of is about to hold another item
  player::Input::Get().Take(ActionKey::KEY_INVENTORY_SORT);
}

void BagWindow::OnGrip() { sound::SE::Get().Play(EnumSE::SE128_WASH); }

}  // namespace game::ui
