#pragma once

#include "command_state.h"
#include "engine/current.h"
#include "engine/event.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::Input {

/// What is seen of him while he does something that no rule counts, with the item box that it is about, or -1.
enum class Motion {
  KICK_UP,
  EAT_START,
  EAT_STOP,
  EAT_END,
  HIDE_ITEM,
  WASH_START,
  WASH_STOP,
  WARP,
  RETURN_HOLD,  ///< the way home fills while he waits
  RETURN_STOP,
  INJECTION_HOLD,  ///< he pulls at the sword in the ash
  INJECTION_STOP,
  INJECTION_END
};

/// What he wants in vain.
enum class Refusal { SECOND_WEAPON, THROW_FROM_HAND, EAT_AS_SLIME, GO_HOME, GO_HOME_BOUND, ROOM };

/// The one way in for the player's wishes: what pads and buttons send becomes a step, a journey, a thing taken up, or
/// what the weapon does with it.
class InputConvertManager : public engine::Current<InputConvertManager>, public engine::Component {
 public:
  engine::Event<> OnBagOpen;           ///< a tap that came too early would shut it
  engine::Event<> OnSuspendAutoClick;  ///< another key has come between the taps that go on by themselves
  engine::Event<bool> OnAutoClick;     ///< taps go on by themselves now, or no more
  engine::Event<Motion, int> OnMotion;
  engine::Event<Refusal> OnRefusal;

  explicit InputConvertManager(Model::PlayerModel& player);

  bool InputToAction(ENUM::ActionKey key);  ///< false when nothing took it: it may be offered again
  void InputToActionFromItemBox(ENUM::ActionKey key, int itemBoxIndex);
  bool IsAlive() const;
  float FlickLockRest() const { return flickLock_.Rest(); }  ///< he has struck by a flick, and the next one is lost

  void SetLoad() { Command.SetLoad(); }
  void SetCommandReload() { Command.SetDefault(); }
  void SetCombo_Default() { Command.SetDefault(); }
  bool SetSync_SuccessDodge() { return Command.SetDodgeStart(); }
  void SetDodgeCounterEnd() { Command.SetDodgeEnd(); }
  void SetHoldStart(float abilityTimeLength) { Command.SetHoldStart(abilityTimeLength); }
  bool CloseInventory();                 ///< false when the bag was not open
  void ToKickUpItem(int dropItemIndex);  ///< it flies to him, unless he has no room for it

  CommandState Command;

 private:
  void Event_ComboStart(const Model::Combo& combo);
  void Event_SuccessFlickParry() { Command.SetSuccessParry(); }
  void Event_SuccessPassiveParry();

  bool ToGuitar(ENUM::ActionKey key);
  bool ToRope(ENUM::ActionKey key);

  // What a key means where he stands.
  bool ToPrimaryAction(ENUM::ActionKey key, int itemBoxIndex);
  bool ToFlickAction(ENUM::ActionKey key);
  bool ToLeft();
  bool ToRight(bool isAutoClick);
  bool ToStepRight();
  void Remember_Primary(ENUM::ActionKey key);
  bool ToLeftEdge();
  bool ToRightEdge();
  bool IsOnEndPoint() const;
  int FindItemBeside() const;
  bool IsBesideSkillet() const;
  void ToTransitionStage();
  void ToWarpPoint();
  void ToWarp(ENUM::Stage arrival);
  void ToInjection();

  // What he does with things.
  bool ToItemAction(ENUM::ActionKey key, int itemBoxIndex);
  const GenericUtility::ItemData* FindOpenBox(int itemBoxIndex) const;
  bool IsEatable(int itemBoxIndex) const;
  bool ToEquip(int itemBoxIndex);
  void ToItemBoxThrow(ENUM::ActionKey key, int itemBoxIndex);
  void ToEatStart(int itemBoxIndex);
  void ToEatComplate(int itemBoxIndex);
  bool HasRoom(int things);
  bool ToPutAwaySkillet();
  void ToCook();
  void ToPullFromBank();
  void ToWash();

  // What the weapon makes of it.
  bool ToUniqueAction(ENUM::ActionKey key);
  void Remember(ENUM::ActionKey key);
  bool IsHoldOver() const;
  bool ReleaseHold();
  bool ToClick();
  void ToHold();
  bool ToFlick(ENUM::PlayersAbility ability);
  void Event_FlickDelayEnd() { flickLock_.Stop(); }

  Model::PlayerModel& player_;
  ENUM::ActionKey key_{};
  ENUM::ActionKey previousKey_{};
  engine::CountTimer flickLock_;  // an earlier flick may end it sooner
  engine::CountTimer wash_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Input
