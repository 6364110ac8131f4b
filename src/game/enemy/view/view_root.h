#pragma once

#include "enemy_animation.h"
#include "game/effect/pile.h"
#include "game/effect/rope.h"
#include "game/world/gauges.h"
#include "shoot_arrow.h"
#include "shot_marks.h"
#include "signs.h"
#include "target_mark.h"
#include "tween.h"

namespace game::enemy::view {

/// All that is seen of one enemy.
class ViewRoot {
 public:
  explicit ViewRoot(const LogicRoot& logic);

  void Hide();  ///< its place is empty: nothing of it is seen or goes on when the next one takes it

  view::Tween Tween;
  view::EnemyAnimation EnemyAnimation;
  view::TargetMark TargetMark;
  view::Chance Chance;
  view::Caution Caution;
  world::GuardValue GuardValue;
  view::ShootArrow ShootArrow;
  view::ShootMarker ShootMarker;
  view::LandingMarker LandingMarker;
  view::PinArrow PinArrow;
  world::ChargeBar ChargeBar;
  world::ActivateCursor ActivateCursor;
  world::DebuffBar DebuffBar;
  effect::BindTrapBite BindTrapBite;
  effect::Rope Rope;
  effect::Pile Pile;
};

}  // namespace game::enemy::view
