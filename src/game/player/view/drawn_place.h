#pragma once

#include "engine/node.h"
#include "game/forward.h"
#include "game/world/slide.h"

namespace game::player::view {

/// Where one copy of the player is drawn. It follows his cell through slides: steps, blows, leaps.
class DrawnPlace {
 public:
  /// A slide replaces one of the same or a lower priority.
  enum Priority { CENTER, NUDGE, SHAKE, SLIP, STEP, PUSH, LEAP };

  DrawnPlace(const Grid& grid, engine::Node& parent) : grid_(grid), node_(parent) {}

  float ViewX() const { return node_.X(); }
  float ViewY() const { return node_.Y(); }
  engine::Node& Place() { return node_; }  ///< the parent of everything that moves with him
  bool IsSliding() const { return x_.Enabled() || y_.Enabled(); }

  void ViewX(float viewX);
  void ViewY(float viewY);
  void ViewXY(float viewX, float viewY);
  void Stop();

  bool IsAtLeftEdge() const;  ///< blows have pushed him back as far as his cell permits

  void SlideX(Priority priority, float seconds, float startViewX, float endViewX, const engine::Curve* curve = nullptr);
  void SlideXY(Priority priority, float seconds, float startViewX, float endViewX, const engine::Curve* curveX,
               float startViewY, float endViewY, const engine::Curve* curveY);

 protected:
  const Grid& grid_;

 private:
  engine::Node node_;
  world::Slide x_{node_, &engine::Node::X};
  world::Slide y_{node_, &engine::Node::Y};
};

/// Where the player is drawn, with the shadow that follows some of his motions. `shadowDelay` is how many times longer
/// the shadow takes; with 0 there is none.
class DrawnPlaceWithShadow : public DrawnPlace {
 public:
  DrawnPlaceWithShadow(const Grid& grid, engine::Node& parent) : DrawnPlace(grid, parent), Shadow(grid, parent) {}

  void Stop();  ///< the shadow, too

  void GoToCenter(float seconds, bool hasShadow = false);             ///< by one unit, after a blow has pushed him
  void Nudge(float seconds, float distance, bool hasShadow = false);  ///< a small move that stays near that middle
  void Shake(float seconds, float distance);
  void SlideXY(Priority priority, float seconds, float startViewX, float endViewX, const engine::Curve* curveX,
               float startViewY, float endViewY, const engine::Curve* curveY, float shadowDelay = 0);

  DrawnPlace Shadow;

 private:
  void HoldShadow(float seconds);
};

}  // namespace game::player::view
