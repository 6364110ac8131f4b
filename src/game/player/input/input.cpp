#include "input.h"

#include "engine/log.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/action.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hit.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/weapon_modes.h"

namespace game::player {

namespace {

constexpr float kFlickLock = 1;  // seconds

bool IsPad(ActionKey key) {
  return (key >= ActionKey::KEY_L_CLICK && key <= ActionKey::FLICK_RIGHT) || key == ActionKey::KEY_R_AUTO_CLICK;
}

bool IsFlick(ActionKey key) { return key >= ActionKey::FLICK_UP && key <= ActionKey::FLICK_RIGHT; }

/// Whether the key does something now that can only follow a blow: an answer to an enemy, or the next blow of a combo.
/// Of a tap only the answer counts: one that goes on with a combo just ends what is held.
bool FollowsBlow(ActionKey key, const CommandState& command) {
  const CommandList& usual = command.List();
  if (IsFlick(key)) return command.FlickL() != usual.FlickL || command.FlickR() != usual.FlickR;
  return key == ActionKey::KEY_R_CLICK && command.Click() == usual.ParryCounter && command.Click() != usual.Click;
}

/// Whether the next flick may follow within a second. The drawn long bow shoots flick by flick.
bool PermitsFlick(PlayersAbility ability) {
  return IsPrimary(ability) || ability == PlayersAbility::LongBow_ArrowRainShoot;
}

}  // namespace

Input::Input(PlayerLogic& player) : Command(player), player_(player) {
  player.OnComboStart.To<&Input::OnComboStart>(*this);
  player.Hit.OnAttackerOpen.To<&CommandState::AfterParry>(Command);
  player.Hit.OnSuccessHeldParry.To<&Input::AfterHeldParry>(*this);
}

void Input::OnComboStart(const Combo& combo) {
  Command.StartClickCombo(combo.Click, combo.DelayTime);
  Command.StartFlickCombo(combo.FlickLeft, combo.FlickRight, combo.FlickWaitTime);
}

void Input::AfterHeldParry() {
  Command.AfterParry();
  Command.StartDodgeCounter();  // it stays until the player's next blow, as no dodge ends here
}

bool Input::IsAlive() const { return player_.HP.Current() > 0; }

bool Input::Take(ActionKey key) {
  if (TryRope(key) || TryGuitar(key) || player_.BladeWalk.StrikeFromBlade(key)) return true;
  if (TryPrimary(key, -1)) {
    engine::LogInformation("ExcutePrimaryAction");
    return true;
  }
  return IsPad(key) && TryWeapon(key);
}

void Input::TakeFromBag(ActionKey key, int itemBoxIndex) {
  if (!TryRope(key)) TryPrimary(key, itemBoxIndex);  // no weapon changes what these keys do
}

/// While the player plays the guitar, the pads choose the tune.
bool Input::TryGuitar(ActionKey key) {
  auto& guitar = player_.GuitarMode;
  if (!guitar.IsActive()) return false;
  if (player_.Parameter.ItemName() != ItemName::GUITAR) {
    guitar.Deactivate();
    return false;
  }
  switch (key) {
    case ActionKey::KEY_L_CLICK: guitar.Previous(); break;
    case ActionKey::KEY_R_CLICK:
    case ActionKey::KEY_R_AUTO_CLICK: guitar.Next(); break;
    case ActionKey::FLICK_UP:
    case ActionKey::FLICK_DOWN:
    case ActionKey::FLICK_LEFT:
    case ActionKey::FLICK_RIGHT: guitar.StartPlaying(); break;
    default: guitar.Deactivate();  // the key does nothing else
  }
  return true;
}

void Input::Remember(ActionKey key) {
  previousKey_ = std::exchange(key_, key);
  if (previousKey_ == ActionKey::KEY_R_AUTO_CLICK && key != ActionKey::KEY_R_AUTO_CLICK) OnStopAutoClick();
}

bool Input::IsHoldOver() const { return key_ == ActionKey::KEY_L_RELEASE || previousKey_ == ActionKey::KEY_L_HOLD; }

/// Ends what is held: a charge, a guard or a parry. False when nothing was.
bool Input::ReleaseHold() {
  if (player_.Action.IsCharging() && player_.Action.IsHoldCharge()) {
    player_.Action.ReleaseHold();
  } else if (player_.Guard.State() == GuardCategory::HOLD) {
    player_.ReleaseGuard();
  } else if (player_.HeldParry.IsActive()) {
    player_.ReleaseParry();
  } else {
    return false;
  }
  Command.EndHold();
  return true;
}

/// A key ends what is held, and does nothing else, unless it follows a blow.
bool Input::TryWeapon(ActionKey key) {
  Remember(key);
  const bool followsBlow = !player_.Action.IsCharging() && FollowsBlow(key, Command);  // a key only ends a charge
  const bool released = ReleaseHold();
  if (!released && IsHoldOver()) Command.EndHold();
  if ((released || IsHoldOver()) && !followsBlow) return true;
  switch (key) {
    case ActionKey::KEY_R_CLICK:
    case ActionKey::KEY_R_AUTO_CLICK: return TryClick();
    case ActionKey::KEY_L_HOLD: TryHold(); return true;
    case ActionKey::FLICK_UP:
    case ActionKey::FLICK_LEFT: return TryFlick(Command.FlickL());
    case ActionKey::FLICK_DOWN:
    case ActionKey::FLICK_RIGHT: return TryFlick(Command.FlickR());
    default: return false;
  }
}

bool Input::TryClick() { return Command.Click() == PlayersAbility::NONE || player_.StartAction(Command.Click()); }

void Input::TryHold() {
  const PlayersAbility ability = Command.Hold();
  if (ability == PlayersAbility::NONE) return;
  if (Command.List().HasHoldStages()) {
    player_.StartHold(Command.List().HoldStages);
  } else {
    player_.StartAction(ability);
  }
  const bool throwsWeapon = HasRecord(ability) && player_.Data.AbilityOf(ability).REQUEST_HAS_BUNNAGE;
  if (throwsWeapon && player_.Inventory.ReadyIndex() < 0) OnRefusal(Refusal::SECOND_WEAPON);
}

bool Input::TryFlick(PlayersAbility ability) {
  if (ability == PlayersAbility::NONE || player_.Dodge.CounterAbility() != PlayersAbility::NONE) return true;
  if (HasRecord(ability) && player_.Dodge.HasSucceeded()) {
    player_.Dodge.CounterAbility(ability);
    return true;
  }
  if (flickLock_.Enabled()) return true;
  engine::LogInformation("FLICK ACTION = ", ability);
  if (!player_.StartAction(ability, Command.IsFlickCombo())) return false;
  if (!PermitsFlick(ability)) flickLock_.Start(kFlickLock);
  // Asked for by each flick, also by one that locks nothing. So a blow that soon follows a parry locks flicks for less.
  After<&Input::UnlockFlick>(kFlickLock);
  return true;
}

}  // namespace game::player
