#pragma once

#include "command_state.h"
#include "engine/current.h"
#include "game/names/action_key.h"

namespace game::player {

/// What the player is seen to do besides steps and blows.
enum class Motion {
  KICK_UP,
  EAT_START,
  EAT_STOP,
  EAT_END,
  HIDE_ITEM,  ///< what he holds up to eat or to wash: he takes a weapon
  WASH_START,
  WASH_STOP,
  WARP,
  HOME_START,  ///< the player holds the button that takes him home
  HOME_STOP,
  PULL_START,  ///< the player pulls at the sword in the ash
  PULL_STOP,
  PULL_END
};

/// What the player can't do just now, so that he is told why.
enum class Refusal {
  SECOND_WEAPON,  ///< throw his weapon without another one at the ready
  THROW_FROM_HAND,
  EAT_AS_SLIME,
  GO_HOME,        ///< from a stage without a way home
  GO_HOME_BOUND,  ///< while something holds the player
  ROOM            ///< take a thing into a full bag
};

/// Turns every key that pads and buttons send into what the player does: a step, a journey, something with a thing, or
/// a blow with his weapon.
class Input : public engine::Current<Input>, public engine::Component {
 public:
  // How long the player holds the key, in seconds.
  static constexpr float kWashTime = 1.88f;
  static constexpr float kReturnTime = 2.24f;

  engine::Event<> OnBagOpen;
  engine::Event<> OnStopAutoClick;      ///< another key has come between the taps that go on by themselves
  engine::Event<bool> OnAutoClick;      ///< taps go on by themselves now, or no more
  engine::Event<Motion, int> OnMotion;  ///< with the box of the bag that it is about, or -1
  engine::Event<Refusal> OnRefusal;

  explicit Input(PlayerLogic& player);

  bool Take(ActionKey key);  ///< false when it could do nothing now, and may be sent again
  void TakeFromBag(ActionKey key, int itemBoxIndex);
  bool IsAlive() const;
  float FlickLockLeft() const { return flickLock_.TimeLeft(); }  ///< seconds in which another flick does nothing
  bool CloseBag();                                               ///< false when the bag was not open
  /// A thing on the ground flies up to the player; with a full bag only at the pan, or if it has a use when it falls.
  void KickUpItem(int dropItemIndex);

  CommandState Command;

 private:
  void OnComboStart(const Combo& combo);
  void AfterHeldParry();

  bool TryGuitar(ActionKey key);
  bool TryRope(ActionKey key);

  // What a key means where the player stands.
  bool TryPrimary(ActionKey key, int itemBoxIndex);
  bool TryFlickAction(ActionKey key);
  bool GoLeft();
  bool GoRight(bool isAutoClick);
  bool StepRight();
  void RememberPrimary(ActionKey key);
  void GoOverLeftEdge();
  void GoOverRightEdge();
  bool IsOnEndPoint() const;
  int FindItemBeside() const;
  bool IsBesideSkillet() const;
  void LeaveStage();
  void UseWarpPoint();
  void PullAshSword();

  // What the player does with things.
  bool TryItem(ActionKey key, int itemBoxIndex);
  const ItemData* FindOpenBox(int itemBoxIndex) const;
  bool EquipFrom(int itemBoxIndex);
  void ThrowFrom(ActionKey key, int itemBoxIndex);
  void RefuseHome();
  void StartMeal(int itemBoxIndex);
  void EndMeal(int itemBoxIndex);
  bool HasRoom();  ///< for one more thing; otherwise the player is told that his bag is full
  void RefuseRoom();
  void PutAwaySkillet();
  void Cook();
  void TakeFromChest();
  void Wash();

  // What the player's weapon does.
  bool TryWeapon(ActionKey key);
  void Remember(ActionKey key);
  bool IsHoldOver() const;
  bool ReleaseHold();
  bool TryClick();
  void TryHold();
  bool TryFlick(PlayersAbility ability);
  void UnlockFlick() { flickLock_.Stop(); }

  PlayerLogic& player_;
  ActionKey key_{};
  ActionKey previousKey_{};
  engine::CountTimer flickLock_;  // for a second after a flick that strikes; less if the player has just parried
  engine::CountTimer wash_;
};

}  // namespace game::player
