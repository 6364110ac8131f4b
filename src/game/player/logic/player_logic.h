#pragma once

#include "player_parts.h"

namespace game::player {

class ActionResults;
class Hit;
class LoadedWeapons;

/// Where the player throws a thing.
enum class Throw { UP, LEFT, DOWN, RIGHT };

/// What came of taking up a thing. One that is itself a bag gives one more place in his bag.
enum class TakeResult { NOTHING, ITEM, BAG };

/// The player as the rules know him. Most of it is in his parts; here is what needs several of them: what he may do at
/// this moment, and what follows when one of them changes. Parts that only matter when he acts are here, too.
class PlayerLogic : public PlayerParts {
 public:
  player::LoadedWeapons& LoadedWeapons = Make<player::LoadedWeapons>();
  player::ActionResults& ActionResults = Make<player::ActionResults>(*this);
  player::Hit& Hit = Make<player::Hit>(*this);

  PlayerLogic(const DataRoot& data, stage::StageLogic& stage, enemy::EnemyList& enemy, player::ShootArrow& shootArrow);

  void Connect(save::SaveData& save);  ///< loads what was saved, and gives it to every later save
  void Initialize();                   ///< begins anew with what he carries, on cell 0, 0
  void Revive();                       ///< with all his HP
  void FollowWeapon();                 ///< also after a meal or a wash: his guard is full then, and a stun over

  /// False when it is not possible yet. `cutsDelay`: not even the delay of his last blow stands in the way.
  bool StartAction(PlayersAbility ability, bool cutsDelay = false);
  void StartHold(const HoldList& list);
  void FollowCombo();
  void DrawWeapon(bool isDrawn);  ///< or puts it back into its sheath

  void StartGuard(GuardCategory category);
  void ReleaseGuard();
  void ReleaseParry();

  void TakeHit(const Bullet& bullet);

  bool HasFreeHands() const;  ///< he neither strikes nor parries, nor holds up a guard
  bool IsAtRest() const;      ///< nor does he move
  bool CanOpenBag() const;
  bool CanSetOut() const;
  bool CanWarp(game::Stage arrivalPoint) const;
  bool CanFlickParry() const;
  bool IsHelpless() const;
  bool StepBackCutsDelay() const;  ///< the delay of his last blow

  // What he does with his things, as far as it is possible now.
  void OpenBag();
  void StartExchange();
  Equipped Equip(int index);
  void SortBag();
  bool IsInVain(const ItemData& food) const;  ///< it would take him home, but he can't go there now
  bool Eat(int index);
  bool ThrowItem(int index, Throw direction);
  int CountRoom() const;  ///< free places in his bag, without those for things that fly to him
  bool PutAwaySkillet();
  TakeResult TakeLyingItem(int dropItemIndex);
  TakeResult CatchItem(const ItemData& item);
  void RiseFromSlime();  ///< he has fought as a slime: with a weapon in his hand he is himself again
  void TurnIntoRabbitSword();
  void TakeVoidSword();
  bool TakeBag();                         ///< one more place in his bag; false when he has them all
  void Soot(int value);                   ///< his weapon has so much soot now
  void GainSoot(int soot, int paidBack);  ///< of a slain enemy, and what that had taken from him

  void MeetCell();  ///< he has come onto a cell: he takes what lies there, and a trap there strikes

 private:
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
  void AfterEat();

  void LoadWeapon();
  void ImportWeapon();
  bool UsePrimaryAbility(PlayersAbility ability);
  bool Move(Direction direction);

  bool IsAwake() const;
  bool IsParrying() const;
  bool CanStartAction(const DataAsset_PlayersAbility& ability, bool cutsDelay) const;
  bool CanUseAbility(PlayersAbility ability, bool cutsDelay) const;
  bool FitsIntoStep(const DataAsset_PlayersAbility& ability) const;
  bool CanDefend() const;
  bool IsPulled() const;
  bool CanGuard() const;
  bool CanHoldParry() const;
  bool CanStep(Direction direction) const;
  bool CanStepChained(Direction direction);
  bool CanUseBag() const;
};

}  // namespace game::player
