#pragma once

#include "command_list.h"
#include "engine/count_timer.h"

namespace game::player {

/// What click, flicks and hold do at this moment: the weapon's own, or for a while a combo or a counter.
class CommandState : public engine::Component {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnClickChange;
  engine::Event<> OnFlickChange;
  engine::Event<> OnHoldChange;

  explicit CommandState(const PlayerParts& player);

  void LoadWeapon();  ///< takes over the weapon in the hand
  void Reset();

  void StartClickCombo(PlayersAbility ability, float delayTime);
  void StartFlickCombo(PlayersAbility left, PlayersAbility right, float waitTime);
  void AfterParry();
  bool StartDodgeCounter();  ///< false when the weapon has no answer to a dodge
  void EndDodgeCounter() { Flick(List().FlickL, List().FlickR); }
  void StartHold(float seconds);  ///< the hold grows through its stages
  void EndHold();

  const CommandList& List() const;  ///< of the sheathed or the drawn weapon
  PlayersAbility Click() const { return click_; }
  PlayersAbility FlickL() const { return flickL_; }
  PlayersAbility FlickR() const { return flickR_; }
  PlayersAbility Hold() const { return hold_; }
  bool IsAnswer() const { return flickR_ != List().FlickR; }  ///< a flick does for a while what only follows a blow
  bool IsFlickCombo() const { return flickCombo_.Enabled(); }
  float FlickComboLeft() const { return flickCombo_.TimeLeft(); }

 private:
  void OnFrame(float seconds) override;
  void Click(PlayersAbility ability);
  void Flick(PlayersAbility left, PlayersAbility right);
  void Hold(PlayersAbility ability);
  bool Has(PlayersAbility ability) const;
  void OnClickComboEnd() { Click(List().Click); }

  const PlayerParts& player_;
  CommandList sheathed_;
  CommandList drawn_;
  PlayersAbility click_{};
  PlayersAbility flickL_{};
  PlayersAbility flickR_{};
  PlayersAbility hold_{};
  engine::CountTimer clickCombo_;
  engine::CountTimer flickCombo_;
  engine::CountTimer dodgeCounter_;

  float holdTimer_ = 0;
  float holdLength_ = 0;
  std::size_t stage_ = 1;  // of the hold, the next one
};

}  // namespace game::player
