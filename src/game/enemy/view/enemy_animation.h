#pragma once

#include <string>
#include <string_view>

#include "engine/count_timer.h"
#include "game/forward.h"
#include "game/paper/figure.h"

namespace game::enemy::view {

/// How an enemy moves: the clips of its figure, and the small slides that go with them.
///
/// A frozen pose is not broken off by ordinary clips, and the dead move no more, unless they are forced to.
class EnemyAnimation {
 public:
  EnemyAnimation(const EnemyLogic& logic, DrawnPlace& tween);

  void Load();
  void Clear();  ///< its place is empty

  void Charge(std::string_view state);
  void Attack(const DataAsset_EnemysAbility& ability);
  void Delay(std::string_view state);

  void Wait();
  void MoveForward();
  void MoveBackward();
  void MoveTargetPush();
  void MoveTargetPull();
  void MoveCancel();
  void FollowLogic();  ///< never farther from its cell than a step

  void GuardHold();
  void GuardRelease();
  void GuardPose();
  void ParryHold();
  void ParryRelease();
  void PlayParry();
  void Stagger(float freezeTime);
  void StaggerInCatch(float freezeTime);
  void GuardBreak(float freezeTime);

  void Shake(bool playsPain);
  void ShakeBy(float seconds, float distance);
  void DamageBack();
  void DamageFace();
  void Dead();
  void Sleep();
  void Tired();

  void PlayPose(std::string_view state, float freezeTime);
  void PlayPose(std::string_view state, float freezeTime, float animationSpeed, bool forceAnimation);
  void HoldPose(float seconds);
  void Hide() { figure_.Visible(false); }

  /// Another set of clips: "COLLAPSE_", "PB_", "BL_"; "" is the first one.
  void ClipPrefix(std::string_view header);
  const std::string& ClipPrefix() const { return header_; }

  void Form(std::string_view form) { figure_.Form(form); }  ///< another look: "A"
  void Replace(paper::Slot slot, std::string_view part) { figure_.Replace(slot, part); }
  void Restore(paper::Slot slot) { figure_.Restore(slot); }
  void RedEyeTrail(bool on) { figure_.RedEye(on); }

 private:
  bool IsBusy() const { return isDead_ || freeze_.Enabled(); }
  void Freeze(float time);
  void Play(std::string_view state, float speed = 1, float from = 0);
  void PlayWithHeader(std::string_view state, float speed = 1, float from = 0);
  void PlayAction(std::string_view state, std::string_view phase, float speed);
  void Step(float distance, std::string_view state);
  void Pushed(float distance);
  void KnockBack();
  void ScatterLeaves(float behind);
  void OnFallen();

  const EnemyLogic& logic_;
  DrawnPlace& tween_;
  paper::Figure figure_;
  std::string header_;
  bool isDead_ = false;
  bool secondParry_ = false;
  engine::CountTimer freeze_;
  engine::CountTimer fall_;
};

}  // namespace game::enemy::view
