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

namespace GameSystem::World2D::PhantomObject::Enemy::View {

/// All that is seen of one enemy.
class ViewRoot {
 public:
  explicit ViewRoot(const Logic::LogicRoot& logic);

  void Hide();  ///< its place is empty: nothing of it is seen or goes on when the next one takes it

  View::Tween Tween;
  View::EnemyAnimation EnemyAnimation;
  View::TargetMark TargetMark;
  View::Chance Chance;
  View::Caution Caution;
  ComponentView::GuardValue GuardValue;
  View::ShootArrow ShootArrow;
  View::ShootMarker ShootMarker;
  View::LandingMarker LandingMarker;
  View::PinArrow PinArrow;
  ComponentView::ChargeBarManager ChargeBar;
  ComponentView::ActivateCursorManager ActivateCursor;
  ComponentView::DebuffBar DebuffBar;
  Effect::BindTrapBite BindTrapBite;
  Effect::Rope Rope;
  Effect::Pile Pile;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View
