#pragma once

#include "command_list.h"
#include "engine/count_timer.h"

namespace game::player {

/// What a tap, flicks and a hold do at this moment: what the weapon does in general, or for a while the next blow of a
/// combo, or the answer to a parry or a dodge.
class CommandState {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnClickChange;
  engine::Event<> OnFlickChange;
  engine::Event<> OnHoldChange;

  explicit CommandState(const PlayerParts& player);

  void LoadWeapon();  ///< takes over the weapon in the hand
  void Reset();

  // For a while, a tap or a flick does the next blow of a combo. Times are in seconds.
  void StartClickCombo(PlayersAbility ability, float delayTime);
  void StartFlickCombo(PlayersAbility left, PlayersAbility right, float waitTime);
  void AfterParry();
  bool StartDodgeCounter();  ///< false when the weapon has no answer to a dodge
  void ResetFlick() { Flick(List().FlickL, List().FlickR); }
  void Hold(PlayersAbility ability);  ///< a charge that is held has come so far
  void EndHold() { Hold(List().FirstHold()); }

  const CommandList& List() const;  ///< of the sheathed or the drawn weapon
  PlayersAbility Click() const { return click_; }
  PlayersAbility FlickL() const { return flickL_; }
  PlayersAbility FlickR() const { return flickR_; }
  PlayersAbility Hold() const { return hold_; }
  bool FlickFollowsBlow() const { return flickR_ != List().FlickR; }  ///< the flick forwards: only that has a sign
  bool IsFlickCombo() const { return flickCombo_.Enabled(); }
  float FlickComboLeft() const { return flickCombo_.TimeLeft(); }

 private:
  void Click(PlayersAbility ability);
  void Flick(PlayersAbility left, PlayersAbility right);
  void ResetClick() { Click(List().Click); }

  const PlayerParts& player_;
  CommandList sheathed_;
  CommandList drawn_;
  PlayersAbility click_{};
  PlayersAbility flickL_{};
  PlayersAbility flickR_{};
  PlayersAbility hold_{};
  engine::CountTimer clickCombo_;
  engine::CountTimer flickCombo_;
  engine::CountTimer dodgeCounter_;  // until it ends, flicks go on with no combo, even if the answer is gone
};

}  // namespace game::player
