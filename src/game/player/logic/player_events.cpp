// What the player's rules do when one of his parts reports something, before the presenter hears of it.

#include "catch_timer.h"
#include "debuff.h"
#include "dodge.h"
#include "game/enemy/enemy_list.h"
#include "game/names/combat.h"
#include "game/names/players_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/eating.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/inventory.h"
#include "game/world/camera_work.h"
#include "guard.h"
#include "hp.h"
#include "landing.h"
#include "over_heal.h"
#include "player_logic.h"
#include "travel.h"

namespace game::player {

void PlayerLogic::AfterStep() {
  world::CameraWork::Get().FollowStep();
  MeetCell();
  OnStep();
}

/// If he has chosen an answer to a dodge, it begins when the step back ends.
void PlayerLogic::AfterMove() {
  const PlayersAbility counter = Dodge.CounterAbility();
  if (counter == PlayersAbility::NONE) return OnMoveFinish();
  Dodge.ForgetCounterAbility();
  StartAction(counter);  // refused, it is lost, and he just stands there as after any step
}

void PlayerLogic::AfterGuardChange() {
  Gifts.FollowGuard();
  OnGuardChange();
}

void PlayerLogic::AfterHPChange() {
  OverHeal.FollowHP();
  Gifts.FollowHP();
  const HPCause cause = HP.Cause();
  const bool struck =
      HP.Current() < HP.Previous() &&
      (cause == HPCause::DAMAGE_DIRECT || cause == HPCause::DAMAGE_CRITICAL || cause == HPCause::SELF_KILL);
  if (struck || HP.Current() <= 0) Inventory.Close();  // poison leaves it open
  GuitarMode.Deactivate();                             // at every change, also when he is healed
  if (HP.Current() <= 0) {
    Debuff.End();
    Gifts.DangerSpeed.Stop();
  }
  OnHPChange();
}

void PlayerLogic::AfterDeath() {
  if (HP.Current() > 0) return;  // whoever heard of it first has revived him
  CatchTimer.Stop();             // a thrown weapon that comes back now goes into his bag, not into his hand
  CatchShots(*this);
  Enemies.EndFights();
}

void PlayerLogic::OnOverHealTick() { HP.Heal(OverHeal.Consume(), HPCause::HEAL_OVERHEAL, 1); }

void PlayerLogic::AfterPoisonTick() {
  if (!IsTravelling(*this)) HP.Hurt(Debuff.kPoisonDamage, HPCause::DAMAGE_DOT_POISON, 1, -1, false);
  OnPoisonTick();
}

void PlayerLogic::AfterDodge() {
  Gifts.OnDodge();
  OnDodge();
}

void PlayerLogic::AfterStaggerChange() {
  SuspendTriggers();         // at the end of a stagger there is nothing to break off
  if (Guard.IsGuarding()) {  // behind a shield that stays up he may strike, and be thrown back
    ReleaseGuard();
    DrawWeapon(false);
  }
  OnStaggerChange();
}

void PlayerLogic::AfterInHandChange() {
  FollowWeapon();
  OnInHandChange();
}

void PlayerLogic::AfterReadyChange() {
  Gifts.Decoy.Update();
  OnReadyChange();
}

void PlayerLogic::AfterTakeItem(int itemBoxIndex) {
  Gifts.Decoy.Update();
  OnTakeItem(itemBoxIndex);
}

void PlayerLogic::AfterEat() {
  Eating.Apply();
  OnEat();
}

}  // namespace game::player
