#pragma once

#include "command_list.h"
#include "engine/count_timer.h"
#include "engine/event.h"

namespace GameSystem::World2D::PhantomObject::Player::Input {

/// What click, flicks and hold do at this moment: the weapon's own, or for a while a combo or a counter.
class CommandState : public engine::Component {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnUpdateClick;
  engine::Event<> OnUpdateFlick;
  engine::Event<> OnUpdateHold;

  explicit CommandState(const Model::PlayerParts& player);

  void SetLoad();  ///< takes over the weapon in the hand
  void SetDefault();

  void SetClickCombo(ENUM::PlayersAbility ability, float delayTime);
  void SetFlickCombo(ENUM::PlayersAbility left, ENUM::PlayersAbility right, float waitTime);
  void SetSuccessParry();
  bool SetDodgeStart();  ///< false when the weapon has no answer to a dodge
  void SetDodgeEnd() { SetFlick(List().FlickL, List().FlickR); }
  void SetHoldStart(float timeLength);  ///< the hold grows through its stages
  void SetHoldEnd();

  const CommandList& List() const;  ///< of the sheathed or the drawn weapon
  ENUM::PlayersAbility Click() const { return click_; }
  ENUM::PlayersAbility FlickL() const { return flickL_; }
  ENUM::PlayersAbility FlickR() const { return flickR_; }
  ENUM::PlayersAbility Hold() const { return hold_; }
  bool IsFlickCombo() const { return flickCombo_.Enabled(); }
  float FlickComboRest() const { return flickCombo_.Rest(); }

 private:
  void OnFrame(float seconds) override;
  void SetClick(ENUM::PlayersAbility ability);
  void SetFlick(ENUM::PlayersAbility left, ENUM::PlayersAbility right);
  void SetHold(ENUM::PlayersAbility ability);
  bool Has(ENUM::PlayersAbility ability) const;
  void Event_ClickComboEnd() { SetClick(List().Click); }

  const Model::PlayerParts& player_;
  CommandList sheathed_;
  CommandList drawn_;
  ENUM::PlayersAbility click_{};
  ENUM::PlayersAbility flickL_{};
  ENUM::PlayersAbility flickR_{};
  ENUM::PlayersAbility hold_{};
  engine::CountTimer clickCombo_;
  engine::CountTimer flickCombo_;
  engine::CountTimer dodgeCounter_;

  float holdTimer_ = 0;
  float holdLength_ = 0;
  std::size_t stage_ = 1;  // of the hold, the next one
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Input
