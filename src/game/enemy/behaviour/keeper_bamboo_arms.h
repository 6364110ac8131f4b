#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the bamboo valley's keeper can do with his blade, drawn or sheathed. A gauge tells the player how many blows
/// are still to come.
class BambooArms : public Keeper {
 protected:
  BambooArms(LogicRoot& logic, int awakeWaitFrames);

  bool IsDrawn() const { return isDrawn_; }
  bool HasSurvived() const { return hasSurvived_; }  ///< the player, or the keeper: the first strike is over
  void Survive() { hasSurvived_ = true; }
  void ResetRoutines();  ///< what he is doing, he begins again
  void OnStagger() override;
  void PlaySheathing(float freezeTime, float soundDelay);
  void DarkenBlade(bool dark);

  Routine FirstIssen{[this] { return DoIssen(true); }};
  Routine Issen{[this] { return DoIssen(false); }};
  Routine ComboSlash{[this] { return DoFiveSlash(100); }};
  Routine QuickSlash{[this] { return DoFiveSlash(350); }};
  Routine BattoSlash{[this] { return DoBattoSlash(); }};
  Routine Parry{[this] { return DoParry(); }};
  Routine Notou{[this] { return DoNotou(); }};
  Routine CatanaBoost{[this] { return DoCatanaBoost(); }};

 private:
  Script DoIssen(bool isFirst);
  Script DoFiveSlash(int speed);
  Script DoBattoSlash();
  Script DoParry();
  Script DoNotou();
  Script DoCatanaBoost();
  void RaiseParry();
  bool IsParryOver(int checks) const;

  bool isDrawn_ = false;
  bool hasSurvived_ = false;
};

}  // namespace game::enemy
