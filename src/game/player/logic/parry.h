#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"
#include "game/names/combat.h"

namespace game::player {

/// The parry of a flick: a short window, shorter for a thrust and longer for a blow, and a delay before the next one.
class FlickParry {
 public:
  engine::Event<> OnStart;

  bool Parry(float effectTime, float delayTime);
  bool IsParried(AttackElement attackElement) const;
  /// A parry has succeeded: the next may come at once, and what lands with it is parried, too.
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

/// The parry that is held: everything is parried while its gauge lasts.
class HeldParry : public engine::Component {
 public:
  engine::Event<> OnStateChange;
  engine::Event<> OnHealing;

  HeldParry() { recovery_.OnEnd.To<&HeldParry::OnRecovered>(*this); }

  void FollowWeapon(float recoveryTime);
  /// How many of that gift the weapon has; a charged gauge is twice as long. False when it is up already, or empty.
  bool Start(int giftLevel, bool charged);
  void Release(float recoveryTime);
  void Succeed();

  bool IsActive() const { return Enabled(); }
  float TimeLeft() const { return rest_; }
  float Length() const { return length_; }
  int SuccessCount() const { return successCount_; }  ///< in this hold

 private:
  void OnFrame(float seconds) override;
  void OnRecovered();

  float rest_ = 1.44f;
  float length_ = 1.44f;
  int successCount_ = 0;
  engine::CountTimer recovery_;
};

}  // namespace game::player
