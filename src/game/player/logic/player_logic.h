#pragma once

#include "player_parts.h"

namespace game::player {

/// Where he throws a thing.
enum class Throw { UP, LEFT, DOWN, RIGHT };

/// What came of taking up an item: a bag gives one more place.
enum class TakeResult { NOTHING, ITEM, BAG };

/// The player as the rules know him. Everything else reads and drives him through his parts; here stands what needs
/// several of them: what he may do now, and what a new weapon changes.
class PlayerLogic : public PlayerParts {
 public:
  PlayerLogic(const DataRoot& data, stage::StageLogic& stage, enemy::EnemyList& enemy, player::ShootArrow& shootArrow);

  void Connect(save::SaveData& save);  ///< begins with what was kept, and keeps it from here on
  void Initialize();                   ///< begins anew with what he carries, on cell 0, 0
  void FollowWeapon();

  /// A click or a flick; false when it is not possible now.
  bool StartAction(PlayersAbility ability, bool hasActionDelayCancel = false);
  void StartHold(const HoldList& list, bool hasActionDelayCancel = false);
  void ReleaseHold();
  void CancelAction();
  void SuspendTriggers();
  void FollowCombo();
  void ToggleAttack(bool toggle);

  void StartGuard(GuardCategory category);
  void ReleaseGuard();
  void BreakGuard(float freezeTime);
  void ReleaseParry();

  void TakeHit(const Bullet& bullet);
  void StepPushed();
  void StepPulled();

  bool IsAtRest() const;  ///< he neither moves, strikes nor defends himself
  bool CanOpenBag() const;
  bool CanSetOut(bool permitMoving) const;
  bool CanWarp(game::Stage arrivalPoint) const;
  bool CanFlickParry() const;
  bool IsHelpless() const;
  bool StepBackCutsDelay() const;  ///< of the blow that he has struck last

  // What he does with his things, as far as he can just now.
  void OpenBag();
  bool StartExchange();
  Equipped Equip(int index);
  void SortBag();
  bool IsInVain(const ItemData& food) const;  ///< it leads home, and he can't leave just now
  bool Eat(int index);
  bool ThrowItem(int index, Throw direction);
  int CountRoom() const;  ///< places in his bag
  bool PutAwaySkillet();
  TakeResult TakeLyingItem(int dropItemIndex);
  TakeResult CatchItem(const ItemData& item);
  void TurnIntoRabbitSword();
  void TakeVoidSword();
  bool TakeBag();        ///< false when he has all of them
  void Soot(int value);  ///< of his weapon
  void GainSoot(int soot, int paidBack);

  void MeetCell();  ///< he has come onto a cell: what lies there is his, and what lurks there strikes

 private:
  static constexpr float kPushTime = 0.134f;

  void AfterStep();
  void AfterMove();
  void AfterGuardChange();
  void AfterHPChange();
  void AfterDeath();
  void OnOverHealTick();
  void AfterPoisonTick();
  void AfterDodge();
  void AfterStaggerChange();
  void AfterInHandChange();
  void AfterReadyChange();
  void AfterTakeItem(int itemBoxIndex);
  void AfterEat();

  const DataAsset_Player& LoadWeapon();
  void ImportWeapon(const DataAsset_Player& item);
  bool UsePrimaryAbility(PlayersAbility ability);
  bool Move(Direction direction);
  void RiseFromSlime();

  bool IsAwake() const;
  bool IsParrying() const;
  bool CanStartAction(const DataAsset_PlayersAbility& ability, bool hasActionDelayCancel) const;
  bool CanUseAbility(PlayersAbility ability, bool hasActionDelayCancel) const;
  bool HasRoomToMove(const DataAsset_PlayersAbility& ability) const;
  bool CanDefend() const;
  bool IsDragged() const;
  bool CanGuard() const;
  bool CanHoldParry() const;
  bool CanStep(Direction direction) const;
  bool CanStepBound(Direction direction);
  bool CanUseBag() const;

  bool holding_ = false;  // a hold that was accepted
};

}  // namespace game::player
