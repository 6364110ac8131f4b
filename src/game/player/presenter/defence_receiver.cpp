#include "engine/log.h"
#include "engine/random.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/combat.h"
#include "game/names/players_ability.h"
#include "game/names/text_id.h"
#include "game/player/logic/answer.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/recast.h"
#include "game/player/logic/shot.h"
#include "game/player/logic/stagger.h"
#include "game/player/logic/stun.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/ui/status/ability_name.h"
#include "game/ui/status/command_signs.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/state_bars.h"
#include "game/world/time_speed.h"
#include "player_presenter.h"

namespace game::player {

using sound::SE;

namespace {

/// Shows and sounds guard, parries and dodges, and what taps, flicks and a hold do at this moment.
class DefenceReceiver {
 public:
  explicit DefenceReceiver(const PlayerPresenter& player) : player_(player) {
    PlayerParts& logic = player.Logic;
    logic.OnGuardChange.To<&DefenceReceiver::OnGuardChange>(*this);
    logic.Guard.OnValueChange.To<&DefenceReceiver::OnGuardValueChange>(*this);
    logic.Dodge.OnCounterAbilityChange.To<&DefenceReceiver::OnCounterAbilityChange>(*this);
    logic.OnDodge.To<&DefenceReceiver::OnDodge>(*this);
    logic.Dodge.OnSuccessEnd.To<&DefenceReceiver::OnDodgeEnd>(*this);
    logic.FlickParry.OnStart.To<&DefenceReceiver::OnFlickParry>(*this);
    logic.HeldParry.OnStateChange.To<&DefenceReceiver::OnHeldParryChange>(*this);
    logic.HeldParry.OnRefill.To<&DefenceReceiver::OnHeldParryRefill>(*this);
    logic.Recast.OnStockChange.To<&DefenceReceiver::OnRecast>(*this);
    logic.Recast.OnTimerStart.To<&DefenceReceiver::OnRecast>(*this);
    logic.Recast.OnTimerEnd.To<&DefenceReceiver::OnRecast>(*this);
    logic.Recast.OnTimerUpdate.To<&DefenceReceiver::OnRecast>(*this);
    player.Input.Command.OnLoad.To<&DefenceReceiver::OnCommandLoad>(*this);
    player.Input.Command.OnClickChange.To<&DefenceReceiver::OnClickChange>(*this);
    player.Input.Command.OnFlickChange.To<&DefenceReceiver::OnFlickChange>(*this);
    player.Input.Command.OnHoldChange.To<&DefenceReceiver::OnHoldChange>(*this);
    logic.WeaponDrawn.OnLoad.To<&DefenceReceiver::OnWeaponLoad>(*this);
    logic.WeaponDrawn.OnChange.To<&DefenceReceiver::OnDrawnChange>(*this);
    logic.Stun.OnStart.To<&DefenceReceiver::OnStun>(*this);
    logic.OnStaggerChange.To<&DefenceReceiver::OnStaggerChange>(*this);
  }

 private:
  void OnGuardChange() {
    const Guard& guard = player_.Logic.Guard;
    if (guard.IsGuarding()) {
      effect::Effects::Get().CircleLight.Guard(0.16f, player_.X(), player_.Y());
      if (guard.State() == GuardCategory::HOLD) player_.View.PlayerAnimation.GuardStart();  // others belong to blows
    } else if (guard.PreviousState() == GuardCategory::HOLD) {
      player_.View.PlayerAnimation.GuardSuspend();
    }
    SE::Get().Play(guard.IsGuarding() ? EnumSE::SE040_GUARD_START_PLAYER : EnumSE::SE042_GUARD_SUSPEND);
    player_.View.GuardSign.ShowState(guard.IsGuarding());
    player_.View.GuardSign.ShowValue(guard.Amount(), guard.MaxAmount());
    player_.ColourEnemyMarks();
  }

  /// A guard that was lowered recovers on the sign of what had raised it.
  void OnGuardValueChange() {
    const Guard& guard = player_.Logic.Guard;
    player_.View.GuardSign.ShowValue(guard.Amount(), guard.MaxAmount());
    player_.ColourEnemyMarks();
    const auto isOrWas = [&](GuardCategory state) { return guard.State() == state || guard.PreviousState() == state; };
    const float share = static_cast<float>(guard.Amount()) / static_cast<float>(guard.MaxAmount());
    ui::CommandSigns& command = ui::UIRoot::Get().Command;
    if (isOrWas(GuardCategory::HOLD)) command.FillHold(share);
    if (isOrWas(GuardCategory::FLICK) || isOrWas(GuardCategory::PASSIVE)) command.FillFlick(share);
  }

  /// His answer to a dodge is chosen, given or lost: time runs at its usual speed again.
  void OnCounterAbilityChange() {
    world::TimeSpeed::Get().End();
    effect::Effects::Get().BlackSheet.Hide(1);
    OnDodgeEnd();
  }

  void OnDodge() {
    CommandState& command = player_.Input.Command;
    if (command.StartDodgeCounter() && HasFoeInReach(player_.Logic, player_.Logic.Data.AbilityOf(command.FlickR())))
      ui::UIRoot::Get().FingerGesture.ShowDodgeCounter();
    player_.View.PlayerAnimation.ShowDodgeShadow();
  }

  void OnDodgeEnd() {
    player_.Input.Command.ResetFlick();
    player_.View.PlayerAnimation.HideDodgeShadow();
    ui::UIRoot::Get().FingerGesture.HideDodgeCounter();
  }

  /// The ring lasts as long as the parry protects.
  void OnFlickParry() {
    constexpr EnumSE kSwings[] = {EnumSE::SE028_PARRY_SWING_1, EnumSE::SE029_PARRY_SWING_2,
                                  EnumSE::SE030_PARRY_SWING_3};
    const FlickParry& parry = player_.Logic.FlickParry;
    player_.View.PlayerAnimation.Parry();
    effect::Effects::Get().CircleLight.Parry(ParryTime(player_.Logic), player_.X(), player_.Y());
    ui::UIRoot::Get().Command.FillFlick(1);
    if (parry.DelayTime() >= 0.5f) player_.View.DelayBar.Play(parry.DelayTime());  // a shorter one needs no bar
    SE::Get().Play(kSwings[engine::Random(3)]);
  }

  void OnHeldParryChange() {
    const HeldParry& parry = player_.Logic.HeldParry;
    ui::UIRoot& ui = ui::UIRoot::Get();
    const float share = parry.TimeLeft() / parry.Length();
    if (parry.IsActive()) {
      effect::Effects::Get().CircleLight.Parry(0.24f, player_.X(), player_.Y());
      SE::Get().Play(EnumSE::SE088_PLAYER_PASSIVE_PARRY_START);
      player_.View.PlayerAnimation.StartHeldParry();
      ui.AbilityName.ShowOfPlayer(player_.Logic.Data.TextOf(TextID::ABILITY_NAME_PASSIVE_PARRY));
      ui.Command.DrainHold(parry.TimeLeft(), share);
    } else {
      SE::Get().Play(EnumSE::SE089_PLAYER_PASSIVE_PARRY_END);
      player_.View.PlayerAnimation.EndHeldParry();
      player_.View.PlayerAnimation.HideDodgeShadow();  // his last parry has left it
      ui.Command.FillHold(share);
    }
    ui.StateBars.Follow(StateKind::PASSIVE_PARRY);
  }

  /// The gauge fills again also while a weapon without this parry is in his hand; its key must not show that.
  void OnHeldParryRefill() {
    const HeldParry& parry = player_.Logic.HeldParry;
    ui::UIRoot& ui = ui::UIRoot::Get();
    if (!parry.IsActive()) {
      const bool isInHand = player_.Input.Command.Hold() == PlayersAbility::PassiveParry;
      if (isInHand) ui.Command.RefillHold();
      return;
    }
    ui.Command.DrainHold(parry.TimeLeft(), parry.TimeLeft() / parry.Length());
    ui.StateBars.Follow(StateKind::PASSIVE_PARRY);
  }

  void OnRecast(PlayersAbility ability) {
    const CommandState& command = player_.Input.Command;
    if (ability == command.FlickR()) OnFlickChange();
    if (ability == command.Hold()) OnHoldChange();
  }

  void OnCommandLoad() { ui::UIRoot::Get().Command.FollowWeapon(); }

  /// No sign shows what a tap does.
  void OnClickChange() { engine::LogInformation("UpdateClickCommand : ", player_.Input.Command.Click()); }

  void OnFlickChange() { ui::UIRoot::Get().Command.FollowWeapon(true, false); }

  void OnHoldChange() { ui::UIRoot::Get().Command.FollowWeapon(false, true); }

  void OnWeaponLoad() {
    player_.LoadFigure();
    player_.Input.Command.LoadWeapon();
    if (player_.Logic.WeaponDrawn.IsOn()) player_.Input.Command.Reset();  // `LoadWeapon` took it for sheathed
  }

  void OnDrawnChange() {
    player_.Input.Command.Reset();
    player_.UseClips();
  }

  void OnStun() { player_.Input.Command.Reset(); }

  void OnStaggerChange() {
    const Stagger& stagger = player_.Logic.Stagger;
    if (stagger.IsActive()) {
      const StaggerKind category = stagger.Category();
      if (category == StaggerKind::RECOIL_PARRY || category == StaggerKind::RECOIL_GUARD) {
        player_.View.PlayerAnimation.Stagger();  // a broken guard is shown with the hit
      }
      SE::Get().Play(EnumSE::SE073_PLAYER_WOBBLE_GUARD_BREAK);
      if (category == StaggerKind::GUARD_CRASH) SE::Get().Play(EnumSE::SE073_PLAYER_WOBBLE_GUARD_BREAK, 0.1f);
      player_.Input.Command.Reset();
    }
    ui::UIRoot::Get().StateBars.Follow(StateKind::WOBBLE);
  }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeDefenceReceiver(const PlayerPresenter& player) {
  return std::make_shared<DefenceReceiver>(player);
}

}  // namespace game::player
