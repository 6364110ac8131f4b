// What the model does itself when one of its parts reports, before anybody else hears of it.

#include "bun_nage_catch_timer.h"
#include "debuff.h"
#include "dodge.h"
#include "game/enemy/enemy_manager.h"
#include "game/names/combat.h"
#include "game/names/players_ability.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/items/eat_food.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/inventory_manager.h"
#include "game/world/camera_work.h"
#include "guard.h"
#include "hp.h"
#include "landing.h"
#include "over_heal.h"
#include "player_model.h"
#include "travel.h"

namespace game::player {

void PlayerModel::AfterStep() {
  world::CameraWork::Get().FollowStep();
  MeetCell();
  OnStep();
}

/// The answer to a dodge comes as the step back ends.
void PlayerModel::AfterMove() {
  const PlayersAbility counter = Dodge.CounterAbility();
  if (counter == PlayersAbility::NONE) return OnMoveFinish();
  Dodge.ForgetCounterAbility();
  StartAction(counter);
}

void PlayerModel::AfterGuardChange() {
  EnchantVariantStates.FollowGuard();
  OnGuardChange();
}

void PlayerModel::AfterHPChange() {
  OverHeal.FollowHP();
  EnchantVariantStates.FollowHP();
  const HP_UpdateFactor factor = HP.Cause();
  const bool struck = HP.Current() < HP.Previous() &&
                      (factor == HP_UpdateFactor::DAMAGE_DIRECT || factor == HP_UpdateFactor::DAMAGE_CRITICAL ||
                       factor == HP_UpdateFactor::SELF_KILL);
  if (struck || HP.Current() <= 0) Inventory.Close();
  GuitarMode.Deactivate();
  if (HP.Current() <= 0) {
    Debuff.OnDead();
    for (auto* const other : {&Debuff.Sleep, &Debuff.BearTrap, &Debuff.ChainBind}) other->Cancel();
    EnchantVariantStates.DangerSpeed.OnDamage();
  }
  OnHPChange();
}

void PlayerModel::AfterDeath() {
  if (HP.Current() > 0) return;
  BunNageCatchTimer.Stop();  // a dead man takes no other weapon in hand
  CatchShots(*this);         // from now on none of them lands
  Enemy.StopThinking();
}

void PlayerModel::OnOverHealTick() { HP.Heal(OverHeal.Consume(), HP_UpdateFactor::HEAL_OVERHEAL, 1); }

void PlayerModel::AfterPoisonTick() {
  if (!IsTravelling(*this)) HP.Hurt(Debuff.kPoisonDamage, HP_UpdateFactor::DAMAGE_DOT_POISON, 1, -1, false);
  OnPoisonTick();
}

void PlayerModel::AfterDodge() {
  EnchantVariantStates.OnDodge();
  OnDodge();
}

void PlayerModel::AfterWobbleChange() {
  InterruptAction();
  if (Guard.IsGuard()) {
    ReleaseGuard();
    ToggleAttack(false);
  }
  OnWobbleChange();
}

void PlayerModel::AfterInHandChange() {
  FollowWeapon();
  OnInHandChange();
}

void PlayerModel::AfterReadyChange() {
  EnchantVariantStates.Utusemi.Update();
  OnReadyChange();
}

void PlayerModel::AfterTakeItem(int itemBoxIndex) {
  EnchantVariantStates.Utusemi.Update();
  OnTakeItem(itemBoxIndex);
}

void PlayerModel::AfterEat() {
  EatFood.Apply();
  OnEat();
}

}  // namespace game::player
