#include "layer.h"

#include <algorithm>

#include "canvas.h"
#include "screen.h"

namespace engine {

float Layer::HalfHeight() const {
  if (halfHeight_ > 0) return halfHeight_;
  const Point size = Screen::Get().Size();
  return kWidth / 2 * size.y / size.x;
}

Point Layer::ToScreen(Point place) const {
  const Point size = Screen::Get().Size();
  return size * 0.5f + (place - camera_) * (size.y / 2 / HalfHeight());
}

Point Layer::FromScreen(Point pixel) const {
  const Point size = Screen::Get().Size();
  return camera_ + (pixel - size * 0.5f) * (HalfHeight() / (size.y / 2));
}

float Layer::NearestSeenX(float x, float halfWidth, float farthest) const {
  const float room = std::max(0.f, FromScreen(Screen::Get().Size()).x - camera_.x - halfWidth);
  return std::clamp(std::clamp(x, camera_.x - room, camera_.x + room), x - farthest, x + farthest);
}

void Layer::DrawAll(Canvas& canvas) {
  const Point half = canvas.Size() * 0.5f;
  const float pixels = half.y / HalfHeight();
  canvas.Look({{pixels, 0}, {0, -pixels}, {half.x - camera_.x * pixels, half.y + camera_.y * pixels}});

  seen_.clear();
  masks_.clear();
  Collect(*this, {this, {}, kWhite, 0, 0, -1});
  if (order_ == Order::Depth) {
    std::ranges::sort(
        seen_, [](const Seen& a, const Seen& b) { return a.depth != b.depth ? a.depth > b.depth : a.order < b.order; });
  }
  int mask = -1;
  for (const Seen& seen : seen_) {
    if (seen.mask != mask) ApplyMasks(canvas, mask = seen.mask);
    seen.node->Draw(canvas, seen.place, seen.tint);
  }
  canvas.Unmask();
}

void Layer::Collect(const Node& node, const Seen& parent) {
  if (!node.visible_) return;
  Seen seen{&node,
            parent.place * node.Local(),
            Multiply(parent.tint, node.Tint()),
            parent.depth + node.depth_,
            static_cast<int>(seen_.size()),
            parent.mask};
  if (seen.tint.a == 0) return;
  if (node.mask_) {
    masks_.push_back({seen.place, *node.mask_, seen.mask});
    seen.mask = static_cast<int>(masks_.size()) - 1;
  }
  seen_.push_back(seen);
  for (const Node* child = node.first_; child; child = child->next_) Collect(*child, seen);
}

void Layer::ApplyMasks(Canvas& canvas, int mask) const {
  canvas.Unmask();
  for (; mask >= 0; mask = masks_[static_cast<std::size_t>(mask)].outer) {
    const MaskAround& around = masks_[static_cast<std::size_t>(mask)];
    canvas.Mask(around.place, around.inside);
  }
}

}  // namespace engine
