#pragma once

#include "engine/node.h"
#include "game/forward.h"
#include "game/world/slide.h"

namespace game::enemy::view {

/// Where an enemy is drawn. It follows the cell on which the enemy stands through short slides: steps, blows, leaps.
/// Several enemies on one cell stand a little apart: the end of each slide, even of a nudge, shifts them anew.
/// So a crowd spreads, but `EnemyAnimation::FollowLogic` keeps it near its cell.
class DrawnPlace {
 public:
  /// What a slide is for, from weak to strong. A weaker one never replaces a stronger one that still runs.
  /// RELEASE: the player lets go of an enemy that he held.
  enum class Cause { CENTER, NUDGE, SHAKE, RELEASE, MOVE };

  DrawnPlace(const EnemyLogic& logic, engine::Node& parent);

  float ViewX() const { return node_.X(); }
  float ViewY() const { return node_.Y(); }
  engine::Point EffectPlace() const;       ///< where a blow on it is seen
  engine::Node& Place() { return node_; }  ///< what moves with the enemy hangs under it

  void X(float viewX, bool standsApart);
  void Y(float viewY);
  void XY(float viewX, float viewY, bool standsApart);
  void SnapToCell();  ///< ends all slides
  void Stop();        ///< the enemy stays where it is drawn now

  void SlideX(float seconds, float startViewX, float endViewX, const engine::Curve* curve = nullptr,
              Cause cause = Cause::MOVE);
  void SlideXY(float seconds, float startViewX, float endViewX, const engine::Curve* curveX, float startViewY,
               float endViewY);
  void Shake(float seconds, float distance);
  void Nudge(float seconds, float distance);  ///< a small push that stays near the cell
  void GoToCenter(float seconds);             ///< by one unit towards the middle of the cell

  float NearCell(float viewX) const;  ///< the closest place to which a nudge can carry it
  bool IsAtRightEdge() const;         ///< no nudge carries it farther away from the player

 private:
  float CrowdShift() const;

  const EnemyLogic& logic_;
  engine::Node node_;
  world::Slide x_;
  world::Slide y_;
};

}  // namespace game::enemy::view
