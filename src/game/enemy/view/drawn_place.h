#pragma once

#include "engine/node.h"
#include "game/forward.h"
#include "game/world/slide.h"

namespace game::enemy::view {

/// Where an enemy is drawn. It follows the cell on which the enemy stands through short slides: steps, blows, leaps.
///
/// A slide replaces one of the same or a lower priority. Several enemies on one cell stand a little apart.
class DrawnPlace {
 public:
  DrawnPlace(const EnemyLogic& logic, engine::Node& parent);

  float ViewX() const { return node_.X(); }
  float ViewY() const { return node_.Y(); }
  engine::Point EffectPlace() const;       ///< where a blow on it is seen
  engine::Node& Place() { return node_; }  ///< what moves with the enemy hangs under it
  bool IsSliding() const { return x_.Enabled() || y_.Enabled(); }

  void X(float viewX, bool standsApart);
  void Y(float viewY);
  void XY(float viewX, float viewY, bool standsApart);
  void SnapToCell();  ///< to where the enemy stands, and no slide goes on
  void Stop();        ///< it stays where it is
  void Depth(float z) { node_.Depth(z); }

  void SlideX(int priority, float seconds, float startViewX, float endViewX, const engine::Curve* curve = nullptr);
  void SlideXY(int priority, float seconds, float startViewX, float endViewX, const engine::Curve* curveX,
               float startViewY, float endViewY, const engine::Curve* curveY);
  void Shake(float seconds, float distance);
  void Blur(float seconds, float blurX);  ///< a small push that stays near the cell
  void GoToCenter(float seconds);         ///< one unit back to the middle of the cell

  bool IsAtRightEdge() const;

 private:
  float CrowdShift() const;

  const EnemyLogic& logic_;
  engine::Node node_;
  world::Slide x_;
  world::Slide y_;
};

}  // namespace game::enemy::view
