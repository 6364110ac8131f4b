// What the player's rules do when one of his parts reports something, before the presenter hears of it.

#include "action.h"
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
#include "grid.h"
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

/// An answer to a dodge, if the player has chosen one, begins when the step back ends. If he can't strike, it is lost.
void PlayerLogic::AfterMove() {
  Dodge.EndStep();
  const PlayersAbility counter = Dodge.CounterAbility();
  Dodge.ForgetCounterAbility();
  if (counter == PlayersAbility::NONE || !StartAction(counter)) OnMoveFinish();
}

void PlayerLogic::AfterGuardChange() {
  Gifts.FollowGuard(Guard.IsGuarding());
  OnGuardChange();
}

void PlayerLogic::AfterHPChange() {
  OverHeal.FollowHP();
  Gifts.FollowHP();
  const HPCause cause = HP.Cause();
  const bool struck = HP.Current() < HP.Previous() && (cause == HPCause::DAMAGE_DIRECT || cause == HPCause::SELF_KILL);
  if (struck) Inventory.Close();  // poison leaves it open
  GuitarMode.Deactivate();        // he plays only as long as nothing happens to him, not even healing
  OnHPChange();
}

/// Whatever he has died of, all that he is in the middle of ends here.
void PlayerLogic::AfterDeath() {
  Inventory.Close();
  Debuff.End();
  CatchTimer.Stop();  // a thrown weapon that comes back now goes into the bag, not into the hand
  ReleaseGuard();
  ReleaseParry();
  Action.Interrupt();
  Action.CancelDelay();
  Grid.FinishStep();
  world::CameraWork::Get().FollowStep();
  BreakOff(*this);
  CatchShots(*this);
  Enemies.EndFights();
}

void PlayerLogic::OnOverHealTick() { HP.Heal(OverHeal.Consume(), HPCause::HEAL_OVERHEAL); }

void PlayerLogic::AfterPoisonTick() {
  if (!IsTravelling(*this)) HP.Hurt(Debuff.kPoisonDamage, HPCause::DAMAGE_DOT_POISON);
  OnPoisonTick();
}

void PlayerLogic::AfterDodge() {
  Gifts.OnDodge();
  OnDodge();
}

void PlayerLogic::AfterStaggerChange() {
  Action.SuspendTriggers();  // at the end of a stagger there is nothing to break off
  if (Guard.IsGuarding()) {  // behind a shield that stays up the player may strike, and be thrown back
    ReleaseGuard();
    DrawWeapon(false);  // drawn, its guard would be up
  }
  OnStaggerChange();
}

void PlayerLogic::AfterInHandChange() {
  FollowWeapon();
  OnInHandChange();
}

void PlayerLogic::AfterEat() {
  Eating.Apply();
  OnEat();
}

}  // namespace game::player
