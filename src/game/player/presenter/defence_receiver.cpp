#include <algorithm>

#include "engine/log.h"
#include "engine/random.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/player/model/answer.h"
#include "game/ui/ui_root.h"
#include "game/world/time_speed.h"
#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

using ENUM::GuardCategory;
using ENUM::WobbleCategory;
using SoundSystem::EnumSE;
using SoundSystem::SE;
using UI::VariantType;

namespace {

/// Shows and sounds guard, parries and dodges, and what his commands are at this moment.
class DefenceReceiver {
 public:
  explicit DefenceReceiver(const PlayerPresenter& player) : player_(player) {
    Model::PlayerParts& model = player.Logic;
    model.OnGuard_UpdateState.To<&DefenceReceiver::Guard_UpdateState>(*this);
    model.Guard.OnUpdateValue.To<&DefenceReceiver::Guard_UpdateValue>(*this);
    model.Dodge.OnUpdateCounterAbility.To<&DefenceReceiver::Dodge_UpdateCounterAbility>(*this);
    model.OnDodge_SuccessTimer_Start.To<&DefenceReceiver::Dodge_SuccessTimer_Start>(*this);
    model.Dodge.OnSuccessTimerEnd.To<&DefenceReceiver::Dodge_SuccessTimer_End>(*this);
    model.FlickParry.OnStart.To<&DefenceReceiver::FlickParry_Start>(*this);
    model.PassiveParry.OnUpdateState.To<&DefenceReceiver::PassiveParry_UpdateState>(*this);
    model.PassiveParry.OnHealing.To<&DefenceReceiver::PassiveParry_Healing>(*this);
    model.Recast.OnUpdateStock.To<&DefenceReceiver::Recast_Update>(*this);
    model.Recast.OnTimerStart.To<&DefenceReceiver::Recast_Update>(*this);
    model.Recast.OnTimerEnd.To<&DefenceReceiver::Recast_Update>(*this);
    model.Recast.OnTimerUpdate.To<&DefenceReceiver::Recast_Update>(*this);
    player.InputConvert.Command.OnLoad.To<&DefenceReceiver::Command_Load>(*this);
    player.InputConvert.Command.OnUpdateClick.To<&DefenceReceiver::Command_UpdateClick>(*this);
    player.InputConvert.Command.OnUpdateFlick.To<&DefenceReceiver::Command_UpdateFlick>(*this);
    player.InputConvert.Command.OnUpdateHold.To<&DefenceReceiver::Command_UpdateHold>(*this);
    model.AttackToggle.OnLoad.To<&DefenceReceiver::AttackToggle_Load>(*this);
    model.AttackToggle.OnUpdate.To<&DefenceReceiver::AttackToggle_Update>(*this);
    model.Falter.OnUpdateActive.To<&DefenceReceiver::Falter_UpdateActive>(*this);
    model.OnWobble_Start.To<&DefenceReceiver::Wobble_Start>(*this);
  }

 private:
  void Guard_UpdateState() {
    const Model::Guard::Guard& guard = player_.Logic.Guard;
    if (guard.IsGuard()) {
      Effect::Effect::Get().CircleLight.Guard(0.16f, player_.X(), player_.Y(), false);
      if (guard.State_Current() == GuardCategory::HOLD) player_.View.PlayerAnimation.GuardStart();
    } else if (guard.State_Previous() == GuardCategory::HOLD) {
      player_.View.PlayerAnimation.GuardSuspend();
    }
    SE::Get().ToPlay(guard.IsGuard() ? EnumSE::SE040_GUARD_START_PLAYER : EnumSE::SE042_GUARD_SUSPEND);
    player_.View.GuardValue.SetUpdateState(guard.IsGuard());
    player_.View.GuardValue.SetUpdateValue(guard.Amount_Current(), guard.Amount_Max());
    player_.SetSyncColor_EnemyMarks();
  }

  void Guard_UpdateValue() {
    const Model::Guard::Guard& guard = player_.Logic.Guard;
    player_.View.GuardValue.SetUpdateValue(guard.Amount_Current(), guard.Amount_Max());
    player_.SetSyncColor_EnemyMarks();
    const auto isOrWas = [&](GuardCategory state) {
      return guard.State_Current() == state || guard.State_Previous() == state;
    };
    const float percent = guard.Amount_Max() > 0
                              ? static_cast<float>(guard.Amount_Current()) / static_cast<float>(guard.Amount_Max())
                              : 0;
    UI::CommandManager& command = UIRoot::Get().Command;
    if (isOrWas(GuardCategory::HOLD)) command.SetSync_HoldGuard_UpdateValue(percent);
    if (isOrWas(GuardCategory::FLICK)) command.SetSync_FlickGuard_UpdateValue(percent);
    if (isOrWas(GuardCategory::PASSIVE)) command.SetSync_PassiveGuard_UpdateValue(percent);
  }

  void Dodge_UpdateCounterAbility() {
    TimeSpeed::TimeSpeed::Get().SetNormalize();
    Effect::Effect::Get().BlackSheet.Unvisible(1);
    Dodge_SuccessTimer_End();
  }

  /// It leads back into the gap that he left, and no farther.
  bool CanStrikeBack() const {
    const Model::PlayerParts& model = player_.Logic;
    const DataAsset_PlayersAbility& answer = model.Data.GetPlayersAbility(player_.InputConvert.Command.FlickR());
    int reach = 0;
    for (const DataAsset_Shot& shot : answer.SHOT) reach = std::max(reach, shot.RANGE_X);
    for (int ahead = 1; ahead <= answer.ATTACK_MOVE_GRID_VALUE + reach; ++ahead) {
      if (model.Enemy.FindEnemyToIndex(model.Grid.TargetX() + ahead, model.Grid.TargetY(), true) >= 0) return true;
    }
    return false;
  }

  void Dodge_SuccessTimer_Start() {
    if (player_.InputConvert.SetSync_SuccessDodge() && CanStrikeBack())
      UIRoot::Get().FingerGesture.SetSync_DodgeCounter();
    player_.View.PlayerAnimation.DodgeShadowAnimation();
  }

  void Dodge_SuccessTimer_End() {
    player_.InputConvert.SetDodgeCounterEnd();
    player_.View.PlayerAnimation.DodgeShadowHide();
    UIRoot::Get().FingerGesture.SetSync_DodgeCounterEnd();
  }

  /// The ring lasts as long as the parry protects.
  void FlickParry_Start() {
    constexpr EnumSE kSwings[] = {EnumSE::SE028_PARRY_SWING_1, EnumSE::SE029_PARRY_SWING_2,
                                  EnumSE::SE030_PARRY_SWING_3};
    const Model::Parry::FlickParry& parry = player_.Logic.FlickParry;
    player_.View.PlayerAnimation.Parry(1);
    Effect::Effect::Get().CircleLight.Parry(Model::ToParryTime(player_.Logic), player_.X(), player_.Y(), false);
    UIRoot::Get().Command.SetSync_FlickParry_Start(1);
    if (parry.DelayTimeLength() >= 0.5f) player_.View.DelayBar.Animation(parry.DelayTimeLength());
    SE::Get().ToPlay(kSwings[engine::Random(3)]);
  }

  void PassiveParry_UpdateState() {
    const Model::Parry::PassiveParry& parry = player_.Logic.PassiveParry;
    UIRoot& ui = UIRoot::Get();
    const float percent = parry.RestTime() / parry.TimeLength();
    if (parry.IsActive()) {
      Effect::Effect::Get().CircleLight.Parry(0.24f, player_.X(), player_.Y(), false);
      SE::Get().ToPlay(EnumSE::SE088_PLAYER_PASSIVE_PARRY_START);
      player_.View.PlayerAnimation.PassiveParry_Start();
      ui.AbilityName.DisplayPlayerAbilityName(player_.Logic.Data.GetTextTag(ENUM::TextID::ABILITY_NAME_PASSIVE_PARRY));
      ui.Command.SetSync_PassiveParry_UpdateState_Activate(parry.RestTime(), percent);
    } else {
      SE::Get().ToPlay(EnumSE::SE089_PLAYER_PASSIVE_PARRY_END);
      player_.View.PlayerAnimation.PassiveParry_Suspend();
      player_.View.PlayerAnimation.DodgeShadowHide();
      ui.Command.SetSync_PassiveParry_UpdateState_Deactivate(percent);
    }
    ui.VariantStatesV2.SetSync(VariantType::PASSIVE_PARRY);
  }

  /// It heals in the bag, too: then the ring is another weapon's.
  void PassiveParry_Healing() {
    const Model::Parry::PassiveParry& parry = player_.Logic.PassiveParry;
    UIRoot& ui = UIRoot::Get();
    if (!parry.IsActive()) {
      const bool isInHand = player_.InputConvert.Command.Hold() == ENUM::PlayersAbility::PassiveParry;
      if (isInHand) ui.Command.SetSync_PassiveParry_Healing();
      return;
    }
    ui.Command.SetSync_PassiveParry_UpdateState_Activate(parry.RestTime(), parry.RestTime() / parry.TimeLength());
    ui.VariantStatesV2.SetSync(VariantType::PASSIVE_PARRY);
  }

  void Recast_Update(ENUM::PlayersAbility ability) {
    const Input::CommandState& command = player_.InputConvert.Command;
    if (ability == command.FlickR()) Command_UpdateFlick();
    if (ability == command.Hold()) Command_UpdateHold();
  }

  void Command_Load() { UIRoot::Get().Command.SetSync_UpdateEquip(); }

  void Command_UpdateClick() { engine::LogInformation("UpdateClickCommand : ", player_.InputConvert.Command.Click()); }

  void Command_UpdateFlick() { UIRoot::Get().Command.SetSync_UpdateEquip(true, false); }

  void Command_UpdateHold() { UIRoot::Get().Command.SetSync_UpdateEquip(false, true); }

  void AttackToggle_Load() {
    player_.View.PlayerAnimation.Load(player_.Logic.Inventory.ItemBox_MAIN().ItemData);
    player_.SetStateNameHeader();
    if (player_.View.PlayerAnimation.IsVisualized()) player_.View.PlayerAnimation.Wait();
    player_.InputConvert.SetLoad();
    if (player_.Logic.AttackToggle.State_Toggle()) player_.InputConvert.SetCommandReload();
    Command_Load();
  }

  void AttackToggle_Update() {
    player_.InputConvert.SetCommandReload();
    player_.SetStateNameHeader();
  }

  void Falter_UpdateActive() {
    if (player_.Logic.Falter.IsFaltered()) player_.InputConvert.SetCombo_Default();
  }

  void Wobble_Start() {
    const Model::Wobble::Wobble& wobble = player_.Logic.Wobble;
    if (wobble.IsActive()) {
      const WobbleCategory category = wobble.Category();
      if (category == WobbleCategory::RECOIL_PARRY || category == WobbleCategory::RECOIL_GUARD) {
        player_.View.PlayerAnimation.Wobble();
      }
      SE::Get().ToPlay(EnumSE::SE073_PLAYER_WOBBLE_GUARD_BREAK);
      if (category == WobbleCategory::GUARD_CRASH) SE::Get().ToPlay(EnumSE::SE073_PLAYER_WOBBLE_GUARD_BREAK, 0.1f);
      player_.InputConvert.SetCombo_Default();
    }
    UIRoot::Get().VariantStatesV2.SetSync(VariantType::WOBBLE);
  }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeDefenceReceiver(const PlayerPresenter& player) {
  return std::make_shared<DefenceReceiver>(player);
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
