#pragma once

#include "engine/node.h"
#include "game/forward.h"
#include "game/world/slide.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

/// Where an enemy is drawn. It follows the cell on which the enemy stands through short slides: steps, blows, leaps.
///
/// A slide replaces one of the same or a lower priority. Several enemies on one cell stand a little apart.
class Tween {
 public:
  Tween(const Logic::LogicRoot& logic, engine::Node& parent);

  float ViewX() const { return node_.X(); }
  float ViewY() const { return node_.Y(); }
  engine::Point EffectPlace() const;             ///< where a blow on it is seen
  engine::Node& TweenEntity() { return node_; }  ///< what moves with the enemy hangs under it
  bool IsTween() const { return x_.Enabled() || y_.Enabled(); }

  void SetX(float viewX, bool enemyCountBlur);
  void SetY(float viewY);
  void SetXY(float viewX, float viewY, bool enemyCountBlur);
  void ToCell();  ///< to where the enemy stands, and no slide goes on
  void Stop();    ///< it stays where it is
  void SetLayerZ(float z) { node_.Depth(z); }

  void AnimationX(int priority, float timeLength, float startViewX, float endViewX,
                  const engine::Curve* curve = nullptr);
  void AnimationXY(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curveX,
                   float startViewY, float endViewY, const engine::Curve* curveY);
  void ToShake(float timeLength, float distance);
  void ToBlur(float timeLength, float blurX);  ///< a small push that stays near the cell
  void ToGridCenter(float timeLength);         ///< one unit back to the middle of the cell

  bool OnStand_GridRightEdge() const;

 private:
  float ToCrowdShift() const;

  const Logic::LogicRoot& logic_;
  engine::Node node_;
  ComponentView::Slide x_;
  ComponentView::Slide y_;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
