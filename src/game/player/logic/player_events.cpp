// What the model does itself when one of its parts reports, before anybody else hears of it.

#include "catch_timer.h"
#include "debuff.h"
#include "dodge.h"
#include "game/enemy/enemy_list.h"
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

/// The answer to a dodge comes as the step back ends.
void PlayerLogic::AfterMove() {
  const PlayersAbility counter = Dodge.CounterAbility();
  if (counter == PlayersAbility::NONE) return OnMoveFinish();
  Dodge.ForgetCounterAbility();
  StartAction(counter);
}

void PlayerLogic::AfterGuardChange() {
  Gifts.FollowGuard();
  OnGuardChange();
}

void PlayerLogic::AfterHPChange() {
  OverHeal.FollowHP();
  Gifts.FollowHP();
  const HPCause factor = HP.Cause();
  const bool struck =
      HP.Current() < HP.Previous() &&
      (factor == HPCause::DAMAGE_DIRECT || factor == HPCause::DAMAGE_CRITICAL || factor == HPCause::SELF_KILL);
  if (struck || HP.Current() <= 0) Inventory.Close();
  GuitarMode.Deactivate();
  if (HP.Current() <= 0) {
    Debuff.End();
    Gifts.DangerSpeed.OnDamage();
  }
  OnHPChange();
}

void PlayerLogic::AfterDeath() {
  if (HP.Current() > 0) return;
  CatchTimer.Stop();  // a dead man takes no other weapon in hand
  CatchShots(*this);  // from now on none of them lands
  Enemies.StopThinking();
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
  SuspendTriggers();
  if (Guard.IsGuarding()) {
    ReleaseGuard();
    ToggleAttack(false);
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
