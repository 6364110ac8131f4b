#pragma once

#include "command_state.h"
#include "engine/current.h"
#include "game/names/action_key.h"

namespace game::player {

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
class Input : public engine::Current<Input>, public engine::Component {
 public:
  engine::Event<> OnBagOpen;           ///< a tap that came too early would shut it
  engine::Event<> OnSuspendAutoClick;  ///< another key has come between the taps that go on by themselves
  engine::Event<bool> OnAutoClick;     ///< taps go on by themselves now, or no more
  engine::Event<Motion, int> OnMotion;
  engine::Event<Refusal> OnRefusal;

  explicit Input(PlayerLogic& player);

  bool Take(ActionKey key);  ///< false when nothing took it: it may be offered again
  void TakeFromBag(ActionKey key, int itemBoxIndex);
  bool IsAlive() const;
  float FlickLockLeft() const { return flickLock_.TimeLeft(); }  ///< he has struck by a flick, and the next one is lost

  void LoadWeapon() { Command.LoadWeapon(); }
  void ResetCommand() { Command.Reset(); }
  bool StartDodgeCounter() { return Command.StartDodgeCounter(); }
  void EndDodgeCounter() { Command.EndDodgeCounter(); }
  void StartHold(float abilityTime) { Command.StartHold(abilityTime); }
  bool CloseInventory();               ///< false when the bag was not open
  void KickUpItem(int dropItemIndex);  ///< it flies to him, unless he has no room for it

  CommandState Command;

 private:
  void OnComboStart(const Combo& combo);
  void AfterFlickParry() { Command.AfterParry(); }
  void AfterHeldParry();

  bool TryGuitar(ActionKey key);
  bool TryRope(ActionKey key);

  // What a key means where he stands.
  bool TryPrimary(ActionKey key, int itemBoxIndex);
  bool TryFlickAction(ActionKey key);
  bool GoLeft();
  bool GoRight(bool isAutoClick);
  bool StepRight();
  void RememberPrimary(ActionKey key);
  bool GoToLeftEdge();
  bool GoToRightEdge();
  bool IsOnEndPoint() const;
  int FindItemBeside() const;
  bool IsBesideSkillet() const;
  void LeaveStage();
  void UseWarpPoint();
  void WarpTo(Stage arrival);
  void PullAshSword();

  // What he does with things.
  bool TryItem(ActionKey key, int itemBoxIndex);
  const ItemData* FindOpenBox(int itemBoxIndex) const;
  bool IsEatable(int itemBoxIndex) const;
  bool EquipFrom(int itemBoxIndex);
  void ThrowFrom(ActionKey key, int itemBoxIndex);
  void StartMeal(int itemBoxIndex);
  void EndMeal(int itemBoxIndex);
  bool FindRoom(int things);  ///< or refuse, and show why
  bool PutAwaySkillet();
  void Cook();
  void TakeFromChest();
  void Wash();

  // What the weapon makes of it.
  bool TryWeapon(ActionKey key);
  void Remember(ActionKey key);
  bool IsHoldOver() const;
  bool ReleaseHold();
  bool TryClick();
  void TryHold();
  bool TryFlick(PlayersAbility ability);
  void OnFlickDelayEnd() { flickLock_.Stop(); }

  PlayerLogic& player_;
  ActionKey key_{};
  ActionKey previousKey_{};
  engine::CountTimer flickLock_;  // an earlier flick may end it sooner
  engine::CountTimer wash_;
};

}  // namespace game::player
