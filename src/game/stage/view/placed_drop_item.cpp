#include "placed_drop_item.h"

#include "game/paper/kit.h"
#include "game/stage/logic/drop_item.h"

namespace game::stage::view {

namespace {

constexpr float kSunkenAtFirst = 0.25f;  // of its height
constexpr float kSinks = 0.5f;           // so much more until it rots
constexpr float kLeastLight = 0.2f;
constexpr engine::Box kAboveGround = {-60, 0, 60, 120};
const engine::Curve kSlowly("smooth 1:1");

}  // namespace

PlacedItem::PlacedItem(engine::Node& world, int) : ground_(world, {}, kFrontObjectDepth), sprite_(ground_) {
  ground_.Mask(kAboveGround);
  ground_.Visible(false);
}

void PlacedItem::Lie(const DropItem& item) {
  const ViewData& view = item.View;
  const engine::Picture* const picture = paper::Kit::Get().Icon("item", item.ItemData.Icon2D());
  const engine::Box bounds = picture->Bounds();
  sprite_.Picture(picture);
  sprite_.Scale(view.SpriteScale);
  height_ = bounds.Size().y * view.SpriteScale;
  bottom_ = bounds.bottom * view.SpriteScale;
  sprite_.X(-bounds.Middle().x * view.SpriteScale);
  ground_.Place({view.EndViewX, item.Location.ViewY()});

  CancelAll();
  if (view.SeenAfter > 0) {
    After<&PlacedItem::Appear>(view.SeenAfter);
  } else {
    Appear();
  }
  Sink(0);
  Disable();
  if (view.PlacedTime <= 0) return;
  item_ = &item;
  Enable();
}

void PlacedItem::OnFrame(float) { Sink(kSlowly(1 - item_->TimeLeft() / item_->View.PlacedTime)); }

void PlacedItem::Hide() {
  CancelAll();
  Disable();
  ground_.Visible(false);
}

void PlacedItem::Sink(float share) {
  sprite_.Y(-bottom_ - (kSunkenAtFirst + kSinks * share) * height_);
  const float light = 1 - (1 - kLeastLight) * share;
  const auto tone = static_cast<unsigned char>(255 * light);
  sprite_.Tint({tone, tone, tone, 255});
}

void PlacedDropItem::Play(const DropItem& item) { items_[item.Index()].Lie(item); }

void PlacedDropItem::HideAll() {
  for (PlacedItem& item : items_) item.Hide();
}

}  // namespace game::stage::view
