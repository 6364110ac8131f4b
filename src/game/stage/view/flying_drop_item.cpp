#include "flying_drop_item.h"

#include <algorithm>

#include "game/paper/kit.h"
#include "game/stage/logic/drop_item.h"

namespace game::stage::view {

using engine::Curve;

namespace {

constexpr float kHeightPerSecond = 60;  // a longer flight goes higher
constexpr float kDegreesPerSecond = 900;

}  // namespace

FlyingItem::FlyingItem(engine::Node& world, int) : place_(world, {}, kEffectDepth), sprite_(place_) {
  place_.Visible(false);
}

void FlyingItem::Fly(const engine::Picture* picture, const Flight& flight) {
  flight_ = flight;
  time_ = 0;
  sprite_.Picture(picture);
  sprite_.Place(picture->Bounds().Middle() * -1);
  place_.Scale(flight.Scale);
  place_.Place(flight.Start);
  place_.Rotation(0);
  place_.Visible(true);
  Enable();
}

void FlyingItem::Hide() {
  place_.Visible(false);
  Disable();
}

void FlyingItem::OnFrame(float seconds) {
  time_ += seconds;
  const float share = time_ / flight_.Seconds;
  if (share >= 1) return Hide();
  const float apex = flight_.Start.y + kHeightPerSecond * flight_.Seconds;
  const float rise = flight_.Start.y + (apex - flight_.Start.y) * Curve::Ease(Curve::Way::Soft, 2 * share);
  const float fall = apex + (flight_.End.y - apex) * Curve::Ease(Curve::Way::Fast, 2 * share - 1);
  place_.Place({flight_.Start.x + (flight_.End.x - flight_.Start.x) * share, share <= 0.5f ? rise : fall});
  place_.Rotation((flight_.Clockwise ? -1 : 1) * kDegreesPerSecond * time_);
}

void FlyingDropItem::Play(const DropItem& item) {
  const ViewData& view = item.View;
  items_[item.Index()].Fly(paper::Kit::Get().Icon("item", item.ItemData.Icon2D()),
                           {.Seconds = view.FlyTime,
                            .Start = {view.StartViewX, view.StartViewY},
                            .End = {view.EndViewX, view.EndViewY},
                            .Clockwise = view.RollToClockwise,
                            .Scale = view.SpriteScale});
}

void FlyingDropItem::Fly(const engine::Picture* picture, const Flight& flight) {
  const auto free = std::ranges::find_if_not(others_, &FlyingItem::Enabled);
  if (free != others_.end()) free->Fly(picture, flight);
}

void FlyingDropItem::HideAll() {
  for (FlyingItem& item : items_) item.Hide();
  for (FlyingItem& item : others_) item.Hide();
}

}  // namespace game::stage::view
