#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// The parry of a flick: a short window, shorter against a thrust and longer against a heavy blow, and a delay before
/// the next parry.
class FlickParry {
 public:
  engine::Event<> OnStart;

  bool Parry(float effectTime, float delayTime);
  bool IsParried(AttackElement attackElement) const;
  /// A parry has succeeded: the next one may follow at once, and what lands in the same moment is parried, too.
  void Succeed();

  bool IsBusy() const { return window_.Enabled() || IsDelaying(); }
  bool IsDelaying() const { return delay_.Enabled(); }
  float EffectTime() const { return window_.Length(); }
  float DelayTime() const { return delay_.Length(); }

 private:
  engine::CountTimer thrustWindow_;
  engine::CountTimer window_;
  engine::CountTimer blowWindow_;
  engine::CountTimer delay_;
  engine::CountTimer buffer_;
};

/// The parry that is held: hits are parried until its gauge is empty.
class HeldParry : public engine::Component {
 public:
  engine::Event<> OnStateChange;
  engine::Event<> OnRefill;  ///< its gauge is full again

  HeldParry() { recovery_.OnEnd.To<&HeldParry::OnRecovered>(*this); }

  void FollowWeapon(float recoveryTime);
  /// The gift makes the gauge longer, and a charge doubles it. False when the gauge is empty or in use.
  bool Start(int giftLevel, bool charged);
  void Release(float recoveryTime);  ///< he lets go before the gauge is empty
  void Succeed();

  bool IsActive() const { return Enabled(); }
  float TimeLeft() const { return left_; }
  float Length() const { return length_; }
  int SuccessCount() const { return successCount_; }  ///< in this hold

 private:
  void OnFrame(float seconds) override;
  void OnRecovered();

  float left_ = 1;  // seconds of its length; the first start changes both
  float length_ = 1;
  int successCount_ = 0;
  engine::CountTimer recovery_;
};

}  // namespace game::player
