#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the keeper (the boss) of the bamboo valley can do with his blade, drawn or sheathed. A gauge tells the player
/// how many blows are still to come.
class BambooArms : public Keeper {
 protected:
  using Keeper::Keeper;

  bool IsDrawn() const { return isDrawn_; }
  bool IsFirstStrikeOver() const { return isFirstStrikeOver_; }
  void EndFirstStrike() { isFirstStrikeOver_ = true; }
  void ResetRoutines();  ///< he begins what he is doing anew
  void OnShaken() override;
  void PlaySheathing(float freezeTime, float soundDelay);
  void DarkenBlade(bool dark);

  Routine FirstFlashCut{[this] { return DoFlashCut(true); }};
  Routine FlashCut{[this] { return DoFlashCut(false); }};
  Routine ComboSlash{[this] { return DoFiveSlash(100); }};
  Routine QuickSlash{[this] { return DoFiveSlash(350); }};
  Routine DrawSlash{[this] { return DoDrawSlash(); }};
  Routine Parry{[this] { return DoParry(); }};
  Routine Sheathe{[this] { return DoSheathe(); }};
  Routine KatanaBoost{[this] { return DoKatanaBoost(); }};

 private:
  Script DoFlashCut(bool isFirst);
  Script DoFiveSlash(int speed);
  Script DoDrawSlash();
  Script DoParry();
  Script DoSheathe();
  Script DoKatanaBoost();
  void RaiseParry();
  bool IsParryOver(int checks) const;

  bool isDrawn_ = false;
  bool isFirstStrikeOver_ = false;
};

}  // namespace game::enemy
