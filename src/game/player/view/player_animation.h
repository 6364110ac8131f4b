#pragma once

#include "drawn_place.h"
#include "engine/count_timer.h"
#include "player_animator.h"

namespace game::player::view {

/// Numbers motions that follow each other soon, so that they can look different.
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

/// How the player is seen to move: the clips of his figure, the slides that go with them, and a shadow that some
/// motions leave behind.
///
/// While a pose is frozen, ordinary clips are dropped: rest, defence, pain, meals. Steps, blows and work with his hands
/// are seen, but don't end that time. After his death none is played.
class PlayerAnimation : public engine::Component {
 public:
  PlayerAnimation(const PlayerParts& player, DrawnPlaceWithShadow& place);

  void Load(const ItemData& item);         ///< another weapon is in the player's hand
  void UseClips(std::string_view prefix);  ///< "BATTO_": in this form of his figure, if it has that
  void Dress(Costume costume);
  void Copy(paper::Figure& other) const;  ///< dresses another figure like him
  bool IsShown() const { return main_.Figure.Visible(); }
  void Hide();  ///< until the next clip

  void ColourInvincible(float seconds);
  void ColourShadowBlink(float seconds);
  void ColourLeafHide(float seconds);
  void ColoursToDefault() { main_.ColoursToDefault(); }
  void TrailRedEye(float seconds);  ///< 0 ends it

  void Wait();
  void Dead();
  void Cushion();  ///< he lands on bent knees
  void EatEnd() { PlayUnlessFrozen("EAT_END"); }
  void BagOpen() { PlayUnlessFrozen("BAG_OPEN", 1, false); }
  void Chew() { PlayUnlessFrozen("MOGMOG", 7, false); }
  void SitDown() { PlayUnlessFrozen("SIT_DOWN"); }
  void KickUp() { PlayUnlessDead("KICK_UP"); }
  void WhipHook();
  void Wash() { PlayUnlessDead("MOGMOG", 3.5f, false); }  ///< the player rubs as he chews, half as fast
  void Grip() { PlayUnlessDead("GRIP", 1, false); }
  void RaiseWeapon();

  void Reach(int cells);  ///< how far the chain of his sickle is seen to fly
  void Charge(std::string_view state, int chargeFrame, float speed, bool hasShadow);
  void Attack(const DataAsset_PlayersAbility& ability, int attackFrame, float speed, bool hasShadow);
  void Delay(std::string_view state);

  void GuardStart() { Defend("GUARD_START"); }
  void GuardSuspend() { Defend("GUARD_SUSPEND"); }
  void GuardBreak(float freezeTime) { ShowBrokenGuard("GUARD_BREAK", freezeTime); }
  void GuardCrash(float freezeTime) { ShowBrokenGuard("GUARD_CRASH", freezeTime); }
  void Parry();
  void StartHeldParry() { PlayUnlessFrozen("PASSIVE_PARRY_START"); }
  void EndHeldParry() { PlayUnlessFrozen("PASSIVE_PARRY_SUSPEND"); }
  void HeldParry(int successCount);
  void Flinch();
  void PlayStun();
  void Stagger();
  void ShowDodgeShadow();
  void HideDodgeShadow() { shadow_.Hide(); }

  void PlayPose(std::string_view clip, float freezeTime);  ///< frozen for so many seconds, or not
  void PlayTune(std::string_view clip, float seconds) { PlayUnlessDead(clip, 1 / seconds); }

  // Steps and leaps. A step that follows another one soon begins where he is drawn by then. Times are in seconds, and
  // `rows` leads up.
  void Move();
  void MoveCancel();
  void LeapOffBlade(float seconds) { main_.Play("MOVE_BACKSTEP_2", 1 / seconds); }
  void RunIn(float seconds, float distance);  ///< into the first wood, with the sound of four steps
  void JumpFieldForward(float seconds, int rows);
  void JumpFieldBackward(float seconds, int rows);
  void FallToField(float seconds, int rows);
  void TouchDown(float after);  ///< the end of a leap: he bends his knees and stands up, unless he does something else
  void JumpOffStage();
  void LandOnStage();

 private:
  bool IsBusy() const { return isDead_ || freeze_.Enabled(); }
  void Freeze(float time);
  void PlayUnlessFrozen(std::string_view clip, float speed = 1, bool hasWeapon = true);  // nor dead
  void PlayUnlessDead(std::string_view clip, float speed = 1, bool hasWeapon = true);    // even out of a frozen pose
  void Defend(std::string_view clip);
  void ShowBrokenGuard(std::string_view clip, float freezeTime);
  void HideShadow(float delay);
  void ShadowBlow(int frames);

  void MoveForward(float time);
  void MoveBackstep(float time);
  void Run(float time);
  void Pulled();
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
  void OnGrounded() { main_.Figure.AboveGround(false); }

  void OnRedEyeEnd() { main_.Figure.RedEye(false); }

  const PlayerParts& player_;
  DrawnPlaceWithShadow& place_;
  PlayerAnimator main_;
  PlayerAnimator shadow_;
  std::string object_;  // the figure that the wardrobe has for his weapon
  Costume costume_{};
  bool isDead_ = false;         // until `Load`, when the player gets up again
  engine::CountTimer freeze_;   // of a pose
  engine::CountTimer cushion_;  // while his knees are still bent after a leap
  engine::CountTimer delay_;    // a second in which he is seen to recover; another blow doesn't lengthen it
  MotionCount parry_{3, 2};
  MotionCount backstep_{2, 1};

  // While one of these runs, the next step goes on from the last one.
  engine::CountTimer forwardStep_;
  engine::CountTimer runStep_;
  float moveTime_ = 0;  // seconds of the last step
  float runTime_ = 0;   // the same, without the crouch before the first step
  float runStartX_ = 0;
};

}  // namespace game::player::view
