#pragma once

#include "engine/node.h"
#include "engine/tween.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

/// Where one copy of the player is drawn. It follows his cell through slides: steps, blows, leaps. A slide replaces one
/// of the same or a lower priority.
class Tween {
 public:
  Tween(const Model::Grid::Grid& grid, engine::Node& parent) : grid_(grid), node_(parent) {}

  float ViewX() const { return node_.X(); }
  float ViewY() const { return node_.Y(); }
  engine::Node& TweenEntity() { return node_; }  ///< what moves with him hangs under it
  bool IsTween() const { return x_.Enabled() || y_.Enabled(); }

  void SetViewX(float viewX);
  void SetViewY(float viewY);
  void SetViewXY(float viewX, float viewY);
  void SetSuspendTween();

  bool OnStand_GridLeftEdge() const;
  bool OnStand_GridRightEdge() const;

  void Animation_GoToCenterInLocalGrid(float timeLength);         ///< one unit nearer to the middle of the cell
  void Animation_BlurInLocalGrid(float timeLength, float blurX);  ///< a small push that stays near the cell
  void Shake(float timeLength, float distance);
  void AnimationX(int priority, float timeLength, float startViewX, float endViewX,
                  const engine::Curve* curve = nullptr);
  void AnimationXY(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curveX,
                   float startViewY, float endViewY, const engine::Curve* curveY);

 private:
  struct Axis : engine::Tween {
    using Tween::Tween;
    void Start(int priority, const Way& way);
    int Priority = 0;
  };

  const Model::Grid::Grid& grid_;
  engine::Node node_;
  Axis x_{node_, &engine::Node::X};
  Axis y_{node_, &engine::Node::Y};
};

}  // namespace GameSystem::World2D::PhantomObject::Player::View
