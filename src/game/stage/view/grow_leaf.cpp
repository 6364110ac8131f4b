#include "grow_leaf.h"

#include <algorithm>

#include "engine/random.h"
#include "game/core/measures.h"
#include "game/sound/se.h"

namespace game::stage::view {

namespace {

constexpr float kShifts[] = {0, 2, -2, 4, -4};  // for each leaf on a cell: they stand side by side

}  // namespace

Leaf::Leaf(engine::Node& world, int)
    : leaf_(world, "GrowLeaf", {}, kFrontObjectDepth), bar_(world, "GrowLeaf", {}, kFrontObjectDepth) {
  grows_.OnEnd.To<&Leaf::Hide>(*this);
}

void Leaf::Grow(int x, int y, float shiftX, float seconds) {
  x_ = x;
  y_ = y;
  const engine::Point place = {ToViewX(x) + shiftX, ToViewY(y)};
  leaf_.Place(place);
  bar_.Place(place);
  bar_.Show("FILL", 0);
  CancelAll();
  After<&Leaf::Sprout>(engine::Random(0.f, 0.64f));  // several leaves do not come up together
  grows_.Start(seconds);
  Enable();
}

void Leaf::Sprout() {
  leaf_.Play("VISUALIZE");
  sound::SE::Get().Play(EnumSE::SE004_RESPAWN_LEAF);
}

void Leaf::Hide() {
  CancelAll();
  grows_.Stop();
  leaf_.Stop();
  bar_.Stop();
  Disable();
}

void Leaf::OnFrame(float) { bar_.Show("FILL", grows_.Share()); }

void GrowLeaf::Play(int x, int y, float seconds) {
  const auto free = std::ranges::find_if_not(leaves_, &Leaf::Enabled);
  if (free == leaves_.end()) return;  // it grows unseen
  const auto others = std::ranges::count_if(leaves_, [&](const Leaf& leaf) { return leaf.IsAt(x, y); });
  free->Grow(x, y, others < std::ssize(kShifts) ? kShifts[others] : 0, seconds);
}

void GrowLeaf::HideAll() {
  for (Leaf& leaf : leaves_) leaf.Hide();
}

}  // namespace game::stage::view
