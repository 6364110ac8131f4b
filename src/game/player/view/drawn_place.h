#pragma once

#include "engine/node.h"
#include "game/forward.h"
#include "game/world/slide.h"

namespace game::player::view {

/// Where one copy of the player is drawn. It follows his cell through slides: steps, blows, leaps. A slide replaces one
/// of the same or a lower priority.
class DrawnPlace {
 public:
  DrawnPlace(const Grid& grid, engine::Node& parent) : grid_(grid), node_(parent) {}

  float ViewX() const { return node_.X(); }
  float ViewY() const { return node_.Y(); }
  engine::Node& Place() { return node_; }  ///< what moves with him hangs under it
  bool IsSliding() const { return x_.Enabled() || y_.Enabled(); }

  void ViewX(float viewX);
  void ViewY(float viewY);
  void ViewXY(float viewX, float viewY);
  void Stop();

  bool IsAtLeftEdge() const;

  void SlideX(int priority, float seconds, float startViewX, float endViewX, const engine::Curve* curve = nullptr);
  void SlideXY(int priority, float seconds, float startViewX, float endViewX, const engine::Curve* curveX,
               float startViewY, float endViewY, const engine::Curve* curveY);

 protected:
  const Grid& grid_;

 private:
  engine::Node node_;
  world::Slide x_{node_, &engine::Node::X};
  world::Slide y_{node_, &engine::Node::Y};
};

/// Where the player is drawn, with the shadow that some of his motions leave behind. `shadowWeight` is how many times
/// longer the shadow takes; 0 leaves none.
class DrawnPlaceWithShadow : public DrawnPlace {
 public:
  DrawnPlaceWithShadow(const Grid& grid, engine::Node& parent) : DrawnPlace(grid, parent), SHADOW(grid, parent) {}

  void Stop();  ///< the shadow, too

  void GoToCenter(float seconds, bool hasShadow = false);  ///< one unit nearer to it
  /// A small push that stays near the middle of the cell.
  void Blur(float seconds, float blurX, bool hasShadow = false);
  void Shake(float seconds, float distance, bool hasShadow = false);
  void SlideX(int priority, float seconds, float startViewX, float endViewX, const engine::Curve* curve = nullptr,
              float shadowWeight = 0);
  void SlideXY(int priority, float seconds, float startViewX, float endViewX, const engine::Curve* curveX,
               float startViewY, float endViewY, const engine::Curve* curveY, float shadowWeight = 0);

  DrawnPlace SHADOW;

 private:
  void HoldShadow(float seconds);
};

}  // namespace game::player::view
