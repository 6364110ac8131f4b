#pragma once

#include "answer_cue.h"
#include "drawn_place.h"
#include "enemy_animation.h"
#include "game/effect/chain_posts.h"
#include "game/effect/rope.h"
#include "game/enemy/enemy_list.h"
#include "game/world/gauges.h"
#include "shoot_arrow.h"
#include "shot_marks.h"
#include "signs.h"
#include "target_mark.h"

namespace game::enemy::view {

/// All that is seen of one enemy.
class ViewRoot {
 public:
  explicit ViewRoot(const EnemyLogic& logic);

  void Hide();  ///< when the enemy is gone: nothing of it is seen when the next one takes its place

  view::DrawnPlace DrawnPlace;
  view::EnemyAnimation EnemyAnimation;
  view::AnswerCue AnswerCue;
  view::TargetMark TargetMark;
  view::VulnerableSign VulnerableSign;
  view::NoticeSign NoticeSign;
  world::GuardSign GuardSign;
  view::ShootArrow ShootArrow;
  view::ShootMarker ShootMarker;
  view::LandingMarker LandingMarker;
  view::PinArrow PinArrow;
  world::ChargeBar ChargeBar;
  paper::Effect ChargeCursor;  ///< points at an enemy that begins to charge
  world::DebuffBar DebuffBar;
  effect::BindTrapBite BindTrapBite;
  effect::Rope Rope;
  effect::ChainPosts ChainPosts;
};

}  // namespace game::enemy::view
