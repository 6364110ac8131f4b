#include "action_results.h"

#include <algorithm>

#include "action.h"
#include "debuff.h"
#include "engine/log.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/guitar_mode.h"
#include "game/stage/logic/ground.h"
#include "grid.h"
#include "hp.h"
#include "landing.h"
#include "parameter.h"
#include "recast.h"
#include "weapon_modes.h"

namespace game::player {

using engine::Seconds;

ActionResults::ActionResults(PlayerParts& player) : player_(player) {
  player.Action.OnChargeStart.To<&ActionResults::AfterChargeStart>(*this);
  player.Action.OnHoldStart.To<&ActionResults::AfterHoldStart>(*this);
  player.Action.OnHoldSuspend.To<&ActionResults::AfterHoldSuspend>(*this);
  player.Action.OnAttackStart.To<&ActionResults::AfterAttackStart>(*this);
  player.Action.Guns.OnTrigger.To<&ActionResults::AfterTrigger>(*this);
  player.Action.Guns.OnLanding.To<&ActionResults::AfterLanding>(*this);
  player.Action.OnDelayStart.To<&ActionResults::AfterDelayStart>(*this);
}

bool ActionResults::CanAct() const { return !player_.Debuff.Sleep.IsActive(); }

void ActionResults::AfterChargeStart() {
  engine::LogInformation("PlayerEvent : SingleChargeStart");
  const DataAsset_PlayersAbility& ability = player_.Data.AbilityOf(player_.Action.ChargedAbility());
  player_.HP.StartInvincible(Seconds(ability.CHARGE_INBIZ_FRAME), ability.CHARGE_INBIZ_FACTOR);
  StartAdrenaline(ability);
  OnChargeStart();
}

void ActionResults::AfterHoldStart() {
  StartAdrenaline(player_.Data.AbilityOf(player_.Action.FirstHeldAbility()));
  OnHoldStart();
}

/// It softens hits until his next blow begins, even if a hit breaks off this charge. A hold that he lets go before its
/// first stage ends it, too.
void ActionResults::StartAdrenaline(const DataAsset_PlayersAbility& ability) {
  if (!ability.CATEGORIZE_UNAFFECT_ATTACK_ENCHANT) player_.Gifts.Adrenaline.Set(true);
}

void ActionResults::AfterHoldSuspend() {
  player_.Gifts.Adrenaline.Set(false);
  OnHoldSuspend();
}

void ActionResults::AfterAttackStart() {
  engine::LogInformation("PlayerEvent : AttackStart");
  const PlayersAbility name = player_.Action.ChargedAbility();
  if (!CanAct() || !player_.Parameter.Has(name)) {
    engine::LogInformation("PlayerAttackSuspend = ", CanAct() ? "Not Found Ability" : "State DontAct");
    player_.Action.Interrupt();
    OnAttackStart(true);
    return;
  }
  const DataAsset_PlayersAbility& ability = player_.Data.AbilityOf(name);
  if (ability.ATTACK_MOVE_GRID_VALUE != 0) player_.Debuff.BreakChain();
  player_.HP.StartInvincible(Seconds(ability.ATTACK_INBIZ_FRAME), ability.ATTACK_INBIZ_FACTOR);
  if (name == PlayersAbility::Guitar_Amp) player_.GuitarMode.Activate();
  player_.SwingReflection.Set(Seconds(ability.SWING_REFRECTION_CHARGE_FRAME),
                              Seconds(ability.SWING_REFRECTION_EFFECT_FRAME));
  player_.Recast.Consume(name);
  ApplyAttackMove(ability);
  if (player_.Parameter.Has(name)) ApplyToggles(ability);  // on his way he may have caught another weapon
  player_.Gifts.Adrenaline.Set(false);
  OnAttackStart(false);
}

void ActionResults::ApplyAttackMove(const DataAsset_PlayersAbility& ability) {
  int amount = ability.ATTACK_MOVE_GRID_VALUE;
  const auto& chain = player_.Gifts.ChainGift;
  if (chain.IsActive()) {  // at most a column from the post, wherever a push has taken him
    const int distance = std::clamp(player_.Grid.X() - chain.X(), -1, 1);
    amount = std::clamp(amount, -1 - distance, 1 - distance);
  }
  if (player_.Debuff.BearTrap.IsActive()) amount = 0;
  player_.Grid.PlanAttackMove(amount, ability.ATTACK_JUMP_MOVE,
                              ability.ABILITY_ID == PlayersAbility::WolfCrow_JumpBite);  // also over weak barricades
  const AttackMove& move = player_.Grid.AttackMove;
  if (move.Columns == 0) return;
  // Where no other cell is free, the planned move ends in his own.
  if (const auto* cell = player_.Stage.Ground.CellAt(move.EndX, player_.Grid.Y())) {
    player_.Grid.Enter(cell->X, cell->Y, cell->FieldIndex, true);
  }
}

void ActionResults::ApplyToggles(const DataAsset_PlayersAbility& ability) {
  if (ability.OPTIONAL_ATTACK_TOGGLE_ON || ability.OPTIONAL_ATTACK_TOGGLE_OFF) {
    player_.Whole.DrawWeapon(!ability.OPTIONAL_ATTACK_TOGGLE_OFF);
  }
  if (ability.OPTIONAL_FLICK_GUARD_ON) player_.Whole.StartGuard(GuardCategory::FLICK);
  if (ability.OPTIONAL_FLICK_GUARD_OFF) {
    engine::LogInformation("Update Flick Guard OFF");
    player_.Whole.ReleaseGuard();
  }
  if (ability.OPTIONAL_PASSIVE_GUARD_ON) player_.Whole.StartGuard(GuardCategory::PASSIVE);
  if (ability.OPTIONAL_PASSIVE_GUARD_OFF) player_.Whole.ReleaseGuard();
}

void ActionResults::AfterTrigger(int gun) {
  Bullet& bullet = player_.Action.Guns[gun].Bullet;
  auto& target = bullet.Target;
  target.TriggerX = player_.Grid.X();
  target.TriggerY = player_.Grid.Y();
  target.LandingX = target.TriggerX + target.RangeX;
  target.LandingY = target.TriggerY + target.RangeY;
  if (!CanAct()) return;  // in his sleep nothing flies, and no blow is heard
  LetFly(bullet);
  OnTrigger(gun);
}

/// A blow that he began before he fell asleep still hits.
void ActionResults::AfterLanding(int gun) {
  const Bullet bullet = player_.Action.Guns[gun].Bullet;  // the hit may start another attack with this gun
  Land(player_, bullet);
}

/// Most combos go on only when a blow has hit; those with `DELAY_START_COMBO` go on in any case.
void ActionResults::AfterDelayStart() {
  engine::LogInformation("PlayerEvent : DelayStart");
  if (player_.Data.AbilityOf(player_.Action.ChargedAbility()).DELAY_START_COMBO) player_.Whole.FollowCombo();
  OnDelayStart();
}

}  // namespace game::player
