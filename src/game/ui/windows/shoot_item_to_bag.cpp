#include "shoot_item_to_bag.h"

#include "game/core/measures.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/bag_button.h"

namespace game::ui {

constexpr float kTime = 0.44f, kQuarterTurn = 0.032f;  // seconds
constexpr float kHeight = 24;                          // of the arc
constexpr float kHands = 16;                           // it begins so far above the given place

void ShootItemToBag::OnTakeItem(float viewX, float viewY, std::string_view icon) {
  icon_.ShowItem(icon);
  start_ = WorldToInterface({viewX, viewY}) + engine::Point{0, kHands};
  end_ = ui_.BagButton.Place();
  time_ = 0;
  view_.Visible(true);
  Enable();
  Show(0);
}

void ShootItemToBag::Hide() {
  view_.Visible(false);
  Disable();
}

void ShootItemToBag::Show(float share) {
  const float top = start_.y + kHeight;
  const float y = share < 0.5f ? start_.y + kHeight * rise_(share * 2) : top + (end_.y - top) * fall_(share * 2 - 1);
  view_.Place({start_.x + (end_.x - start_.x) * x_(share), y});
  icon_.Turned(90 * static_cast<float>(static_cast<int>(time_ / kQuarterTurn) % 4));
}

void ShootItemToBag::OnFrame(float seconds) {
  time_ += seconds;
  if (time_ >= kTime) return Hide();
  Show(time_ / kTime);
}

}  // namespace game::ui
