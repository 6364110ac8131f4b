#pragma once

#include "keeper.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What the bamboo valley's keeper can do with his blade, drawn or sheathed. A gauge tells the player how many blows
/// are still to come.
class BambooArms : public Keeper {
 protected:
  BambooArms(Logic::LogicRoot& logic, int awakeWaitFrame);

  bool IsDrawn() const { return isDrawn_; }
  bool HasSurvived() const { return hasSurvived_; }  ///< the player, or the keeper: the first strike is over
  void Survive() { hasSurvived_ = true; }
  void ResetRoutines();  ///< what he is doing, he begins again
  void OnStagger() override;
  void PlaySheathing(float freezeTime, float soundDelay);
  void DarkenBlade(bool dark);

  Routine FirstIssen{[this] { return ToIssen(true); }};
  Routine Issen{[this] { return ToIssen(false); }};
  Routine ComboSlash{[this] { return ToFiveSlash(100); }};
  Routine QuickSlash{[this] { return ToFiveSlash(350); }};
  Routine BattoSlash{[this] { return ToBattoSlash(); }};
  Routine Parry{[this] { return ToParry(); }};
  Routine Notou{[this] { return ToNotou(); }};
  Routine CatanaBoost{[this] { return ToCatanaBoost(); }};

 private:
  Script ToIssen(bool isFirst);
  Script ToFiveSlash(int speed);
  Script ToBattoSlash();
  Script ToParry();
  Script ToNotou();
  Script ToCatanaBoost();
  void RaiseParry();
  bool IsParryOver(int checks) const;

  bool isDrawn_ = false;
  bool hasSurvived_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
