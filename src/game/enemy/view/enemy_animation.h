#pragma once

#include <string>
#include <string_view>

#include "engine/count_timer.h"
#include "game/core/measures.h"
#include "game/forward.h"
#include "game/paper/figure.h"

namespace game::enemy::view {

/// How an enemy moves: the clips of its figure, and the small slides that go with them.
///
/// While a pose is frozen, only steps, staggers, death and another `PlayPose` are seen. After the enemy's death nothing
/// plays but by `PlayPoseOfDead`.
class EnemyAnimation {
 public:
  EnemyAnimation(const EnemyLogic& logic, DrawnPlace& drawn);

  void Load();   ///< it is not seen until a clip plays
  void Clear();  ///< the enemy is gone

  void Charge(std::string_view state);
  void Attack(const DataAsset_EnemysAbility& ability);
  void Delay(std::string_view state);

  void Wait() { Stand("WAIT"); }  ///< or it sleeps
  void MoveForward() { Step(-kColumnWidth, "MOVE_FORWARD"); }
  void MoveBackward() { Step(kColumnWidth, "MOVE_BACKWARD"); }
  void MoveTargetPush() { Push(kColumnWidth); }
  void MoveTargetPull() { Push(-kColumnWidth); }
  void MoveCancel();   ///< back to its cell: the next one was taken
  void FollowLogic();  ///< keeps it near its cell

  void FollowGuard();  ///< some have a form of their own behind their guard
  void GuardHold() { Stand("GUARD_HOLD"); }
  void GuardRelease() { Stand("GUARD_RELEASE"); }
  void GuardPose();  ///< the last picture of `GuardHold`
  void ParryHold() { Stand("PARRY_HOLD"); }
  void ParryRelease() { Stand("PARRY_RELEASE"); }
  void PlayParry();
  void Stagger(float freezeTime) { Reel("WOBBLE", freezeTime); }
  void StaggerInCatch(float freezeTime);
  void GuardBreak(float freezeTime) { Reel("GUARD_BREAK", freezeTime); }

  void Shake(bool playsPain);
  void Flinch();  ///< a small push, in the pose that it has
  void Wince();   ///< the same, with a pose of pain
  void Dead();
  void Tired();

  void PlayPose(std::string_view state, float freezeTime, float speed = 1);  ///< keeps it for `freezeTime` seconds
  void PlayPoseOfDead(std::string_view state);
  void HoldPose(float seconds) { Freeze(seconds); }
  void Hide() { figure_.Visible(false); }

  /// Chooses another set of clips, whose names begin so, like "BL_", and the form of the figure that is called the
  /// same. At first it is "". An ability names its own clips in full.
  void ClipPrefix(std::string_view prefix);
  const std::string& ClipPrefix() const { return prefix_; }

  void Form(std::string_view form) { figure_.Form(form); }  ///< another look of the figure, as the art names it
  void Replace(paper::Slot slot, std::string_view part) { figure_.Replace(slot, part); }
  void Restore(paper::Slot slot) { figure_.Restore(slot); }
  void RedEyeTrail(bool on) { figure_.RedEye(on); }

 private:
  bool IsBusy() const { return isDead_ || freeze_.Enabled(); }
  void Freeze(float time);
  void Play(std::string_view state, float speed = 1);
  void PlayWithPrefix(std::string_view state, float speed = 1);
  void PlayAction(std::string_view state, std::string_view phase, float speed);
  void Stand(std::string_view state);
  void Reel(std::string_view state, float freezeTime, float speed = 1);
  float EndOf(float distance) const;  ///< where a move of that distance is seen to end
  void Step(float distance, std::string_view state);
  void Push(float distance);
  void ScatterLeaves(float toTheRight);
  void OnFallen();

  const EnemyLogic& logic_;
  DrawnPlace& drawn_;
  paper::Figure figure_;
  std::string prefix_;
  bool isDead_ = false;
  bool secondParry_ = false;
  engine::CountTimer freeze_;
  engine::CountTimer fall_;
};

}  // namespace game::enemy::view
