#pragma once

#include "drawn_place.h"
#include "engine/count_timer.h"
#include "player_animator.h"

namespace game::player::view {

/// Counts motions that follow one another soon, so that they can differ; then begins anew.
class MotionCount {
 public:
  MotionCount(int length, float resetTime) : length_(length), resetTime_(resetTime) {
    reset_.OnEnd.To<&MotionCount::OnReset>(*this);
  }
  int Next() {
    const int now = count_;
    count_ = (count_ + 1) % length_;
    reset_.Start(resetTime_);
    return now;
  }

 private:
  void OnReset() { count_ = 0; }

  const int length_;
  const float resetTime_;
  int count_ = 0;
  engine::CountTimer reset_;
};

/// How the player moves: the clips of his figure, the slides that go with them, and a shadow that is seen behind him
/// after a dodge or when he blinks.
///
/// A frozen pose is not broken off by ordinary clips, and the dead move no more.
class PlayerAnimation : public engine::Component {
 public:
  PlayerAnimation(const PlayerParts& player, DrawnPlaceWithShadow& tween);

  void Load(const ItemData& item);         ///< another thing is in his hand
  void UseClips(std::string_view header);  ///< "" for none
  void Dress(Costume costume);
  void Copy(paper::Figure& other) const;  ///< dresses another figure like him
  bool IsShown() const { return main_.Figure.Visible(); }
  void Hide();

  void ColourInvincible(int priority, float seconds);
  void ColourShadowBlink(int priority, float seconds);
  void ColourLeafHide(int priority, float seconds);
  void ColoursToDefault() { main_.ColoursToDefault(); }
  void TrailRedEye(float seconds);

  void Wait();
  void Dead();
  void Cushion();
  void EatEnd() { PlayUnlessFrozen("EAT_END"); }
  void BagOpen() { PlayUnlessFrozen("BAG_OPEN", 1, false); }
  void Chew() { PlayUnlessFrozen("MOGMOG", 7, false); }
  void SitDown() { PlayUnlessFrozen("SIT_DOWN"); }
  void KickUp() { PlayUnlessDead("KICK_UP"); }
  void WhipHook();
  void Wash() { PlayUnlessDead("MOGMOG", 3.5f, false); }
  void Grip() { PlayUnlessDead("GRIP", 1, false); }
  void Appeal();

  void Reach(int cells);  ///< how far his chain flies from now on
  void Charge(std::string_view state, int chargeFrame, float speed, bool hasShadow);
  void Attack(const DataAsset_PlayersAbility& ability, int attackFrame, float speed, bool hasShadow);
  void Delay(std::string_view state, float speed);

  void GuardStart() { Defend("GUARD_START"); }
  void GuardSuspend() { Defend("GUARD_SUSPEND"); }
  void GuardBreak(float freezeTime) { Broken("GUARD_BREAK", freezeTime); }
  void GuardCrash(float freezeTime) { Broken("GUARD_CRASH", freezeTime); }
  void Parry(float speed);
  void StartHeldParry() { PlayUnlessFrozen("PASSIVE_PARRY_START"); }
  void EndHeldParry() { PlayUnlessFrozen("PASSIVE_PARRY_SUSPEND"); }
  void HeldParry(int successCount);
  void DamageBack();
  void PlayStun();
  void Stagger();
  void ShowDodgeShadow();
  void HideDodgeShadow() { shadow_.Hide(); }

  void PlayPose(std::string_view state, float freezeTime);
  void PlayPose(std::string_view state, float seconds, float freezeTime);

  // Steps and leaps. A step that follows another soon goes on from wherever he is seen.
  void Move();
  void MoveCancel();
  void BladeWalkBackRollJump(float seconds) { main_.Play("MOVE_BACKSTEP_2", 1 / seconds); }
  void ExtraRun(float seconds, float distance);  ///< into the first wood, with four steps
  void JumpFieldForward(float animationTime, int rows);
  void JumpFieldBackward(float animationTime, int rows);
  void FallToField(float animationTime, int rows);
  void TouchDown(float after);  ///< from a leap: he bends his knees, and stands, if he does nothing else by then
  void JumpOffStage();
  void LandOnStage();

 private:
  bool IsBusy() const { return isDead_ || freeze_.Enabled(); }
  void Freeze(float time);
  void PlayUnlessFrozen(std::string_view clip, float speed = 1, bool weapon = true);  // nothing while frozen
  void PlayUnlessDead(std::string_view clip, float speed = 1, bool weapon = true);    // frozen or not
  void Defend(std::string_view clip);
  void Broken(std::string_view clip, float freezeTime);
  void HideShadow(float delay);

  void MoveForward(float time);
  void MoveBackstep(float time);
  void Run(float time);
  void Pushed(float distance);
  void Stride(float from);
  void Slip(float time);
  void FieldJump(std::string_view clip, float time, float distance, int height);
  void OnRun();
  void OnSlip();
  void OnRoll();
  void OnTouchDown();
  void OnStandUp();
  void OnLanded();
  void TakeOff();
  void SoundStep();
  void Fly(float time);
  void OnGrounded() { main_.Figure.AboveGround(0); }

  void OnWait() { Wait(); }
  void OnRedEyeEnd() { main_.Figure.RedEye(false); }

  const PlayerParts& player_;
  DrawnPlaceWithShadow& tween_;
  PlayerAnimator main_;
  PlayerAnimator shadow_;
  std::string object_;
  Costume costume_{};
  bool isDead_ = false;
  engine::CountTimer freeze_;
  engine::CountTimer cushion_;
  engine::CountTimer delay_;
  MotionCount parry_{3, 2};
  MotionCount backstep_{2, 1};

  // They run while the next step would go on from this one.
  engine::CountTimer forwardStep_;
  engine::CountTimer runStep_;
  float moveTime_ = 0;  // of the last step, as it is seen
  float runTime_ = 0;   // without the crouch before the first one
  float runStartX_ = 0;
};

}  // namespace game::player::view
