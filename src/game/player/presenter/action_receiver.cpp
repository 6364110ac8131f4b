#include <algorithm>

#include "engine/number.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effect.h"
#include "game/player/model/shot.h"
#include "game/ui/ui_root.h"
#include "game/world/camera_work.h"
#include "game/world/time_speed.h"
#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

using engine::Seconds;
using ENUM::ItemName;
using ENUM::PlayersAbility;
using SoundSystem::EnumSE;
using SoundSystem::SE;

namespace {

constexpr float kSlow = 0.16f;

float Share(int percent) { return static_cast<float>(percent) / 100; }

void TellNoArrow(const Model::PlayerParts& player) {
  UIRoot::Get().AbilityName.DisplayPlayerAbilityName(player.Data.GetTextTag(ENUM::TextID::MSG_ARROW_EMPTY));
}

/// No arrow lies on a string that he draws without one. But who only loads does that in any case.
std::string_view MotionOf(const Model::PlayerParts& player, const DataAsset_PlayersAbility& ability) {
  const bool isEmpty = !ability.OPTIONAL_ATTACK_TOGGLE_ON && Model::LacksArrow(player, ability);
  return isEmpty ? std::string_view("EMPTY") : ability.ANIMATOR_STATE_NAME;
}

/// Shows and sounds the player's own blows: charge, attack and delay.
class ActionReceiver {
 public:
  explicit ActionReceiver(const PlayerPresenter& player) : player_(player) {
    auto& event = player.Logic.ActionEvent;
    auto& action = player.Logic.Action;
    event.OnSingleCharge_Start.To<&ActionReceiver::SingleCharge_Start>(*this);
    event.OnOnPressCharge_Start.To<&ActionReceiver::OnPressCharge_Start>(*this);
    action.OnOnPressCharge_Update.To<&ActionReceiver::OnPressCharge_Update>(*this);
    event.OnOnPressCharge_Suspend.To<&ActionReceiver::OnPressCharge_Suspend>(*this);
    event.OnAttack_Start.To<&ActionReceiver::Attack_Start>(*this);
    event.OnAttack_Trigger.To<&ActionReceiver::Attack_Trigger>(*this);
    event.OnShootItem.To<&ActionReceiver::ShootItem>(*this);
    event.OnDelay_Start.To<&ActionReceiver::Delay_Start>(*this);
    action.OnCancel_BySelf.To<&ActionReceiver::Cancel_BySelf>(*this);
    action.OnCancel_ByDamage.To<&ActionReceiver::Cancel_ByDamage>(*this);
  }

 private:
  using Ability = DataAsset_PlayersAbility;

  void SingleCharge_Start() {
    const auto& action = player_.Logic.Action;
    const Ability& ability = AbilityOf(action.GetEnterAbility());
    Charge(ability, MotionOf(player_.Logic, ability));
    ShowChargeBar(action.GetCharge_Frame(), ability);
  }

  void OnPressCharge_Start() {
    const auto& action = player_.Logic.Action;
    const Ability& ability = AbilityOf(action.GetHeaderAbility());
    Charge(ability, MotionOf(player_.Logic, ability));
    CameraWork::CameraWork::Get().RangeShootTracking(ability.ABILITY_ID);
    player_.InputConvert.SetHoldStart(Seconds(action.GetCharge_Frame()));
    ShowNextStage();
  }

  void OnPressCharge_Update() {
    const auto& hold = player_.Logic.Action.GetCharge_OnPress();
    const Ability& ability = AbilityOf(hold.ReachedAbility());
    if (hold.ReachCount() > 1) {
      player_.View.TargetMark.Unvisible();
      player_.View.TargetMark.Animation_SyncCharge(ability.ABILITY_ID);
      ShowName(ability);
    }
    SE::Get().ToPlay(EnumSE::SE129_ON_PRESS_CHARGE_UPDATE);
    ShowNextStage();
    CameraWork::CameraWork::Get().RangeShootTracking(ability.ABILITY_ID);
  }

  void OnPressCharge_Suspend() {
    player_.View.PlayerAnimation.Wait();
    player_.HideBars();
  }

  void Attack_Start(bool cancel) {
    player_.HideBars();
    if (cancel) return player_.View.PlayerAnimation.Wait();
    const auto& action = player_.Logic.Action;
    const Ability& ability = AbilityOf(action.GetEnterAbility());
    const float speed = Share(action.GetAttack_IntSpeedPercent());
    const int frame = std::max(std::ranges::max(ability.SHOT, {}, &DataAsset_Shot::TRIGGER_FRAME).TRIGGER_FRAME, 1);
    MoveBody(ability, speed);
    if (ability.OPTIONAL_VISUALIZE_RED_EYE) {
      player_.View.PlayerAnimation.SetAnimationRedEyeTrail(Seconds(frame + ability.DELAY_FRAME));
    }
    if (const DataAsset_Shot& shot = ability.SHOT.front(); shot.SHOOT_EFFECT_ID == ENUM::ShootEffect::STRAIGHT_SICKLE) {
      player_.View.PlayerAnimation.Reach(player_.Logic.Grid.ToOptimizeRangeAmount(shot.RANGE_X));
    }
    player_.View.PlayerAnimation.Attack(ability, frame, speed, HasShadow(ability));
    StopMotion(ability.ATTACK_STOP_MOTION_FRAME);
    if (ability.ONHIT_ATTACK_ELEMENT != ENUM::AttackElement::RANGED) {
      CameraWork::CameraWork::Get().ToTracking_UpdateGrid();
    }
  }

  void Attack_Trigger(int gun) { SE::Get().ToPlay(player_.Logic.Action.Guns[gun].Bullet.Effect.ShootSound); }

  void ShootItem(bool hasItem) {
    if (hasItem) return UIRoot::Get().Button_Bag.SetSync_Inventory_UpdateContent();
    SE::Get().ToPlay(EnumSE::SE142_BOW_SHOOT);
    if (!knowsOfNoArrow_) TellNoArrow(player_.Logic);
  }

  void Delay_Start() {
    const auto& action = player_.Logic.Action;
    const Ability& ability = AbilityOf(action.GetEnterAbility());
    player_.View.PlayerAnimation.Delay(ability.ANIMATOR_STATE_NAME, 1);
    if (ability.DELAY_VISUALIZE_BAR) player_.View.DelayBar.Animation(action.DelayTimeLength());
    player_.View.TargetMark.Unvisible();
    const float slowTime = Seconds(ability.COMBO_WAIT_FRAME) * 5;
    if (!ability.DELAY_SLOW_MOTION || action.Attack_OnHitCount() <= 0 || slowTime <= 0) return;
    player_.Darken(slowTime);
    TimeSpeed::TimeSpeed::Get().SetScaling(slowTime, kSlow, false, false);
  }

  void Cancel_BySelf() {
    player_.View.PlayerAnimation.Wait();
    player_.HideBars();
  }

  void Cancel_ByDamage() { player_.HideBars(); }

  const Ability& AbilityOf(ENUM::PlayersAbility name) const { return player_.Logic.Ability.GetAbility(name); }

  bool HasShadow(const Ability& ability) const {
    const auto& enchant = player_.Logic.EnchantVariantStates;
    return ability.OPTIONAL_VISUALIZE_SHADOW || enchant.ShadowBlink.IsActive() || enchant.DangerSpeed.IsActive();
  }

  void Charge(const Ability& ability, std::string_view motion) {
    const auto& action = player_.Logic.Action;
    StopMotion(ability.CHARGE_STOP_MOTION_FRAME);
    if (action.IsDelaying()) TimeSpeed::TimeSpeed::Get().SetNormalize();
    const float speed = Share(action.GetCharge_IntSpeedPercent());
    player_.View.PlayerAnimation.Charge(motion, ability.CHARGE_FRAME, speed, HasShadow(ability));
    if (ability.CHARGE_TWEEN_VECTORX != 0) {
      player_.View.Tween.Animation_BlurInLocalGrid(Seconds(ability.CHARGE_TWEEN_FRAME) / speed,
                                                   static_cast<float>(ability.CHARGE_TWEEN_VECTORX),
                                                   HasShadow(ability));
    }
    player_.View.TargetMark.Animation_SyncCharge(ability.ABILITY_ID);
    knowsOfNoArrow_ = Model::LacksArrow(player_.Logic, ability);
    if (knowsOfNoArrow_) {
      TellNoArrow(player_.Logic);
    } else {
      ShowName(ability);
    }
    SE::Get().ToPlay(ability.CHARGE_SOUND_EFFECT_ID);
  }

  void StopMotion(int frame) const {
    if (frame <= 0) return;
    TimeSpeed::TimeSpeed::Get().SetScaling(Seconds(frame), kSlow, false, false);
    player_.Darken(Seconds(frame) * 2);
    Effect::Effect::Get().FlashLight.Animation(player_.X() + 10, player_.Y(), true, false);
  }

  void ShowName(const Ability& ability) const {
    if (!ability.OPTIONAL_VISUALIZE_ABILITY_NAME) return;
    UIRoot::Get().AbilityName.DisplayPlayerAbilityName(player_.Logic.Data.GetTextTag(ability.ABILITY_NAME_TEXT_ID));
  }

  /// Until its last shot that shows a bar lands.
  void ShowChargeBar(int frame, const Ability& ability) const {
    int landing = 0;
    for (const DataAsset_Shot& shot : ability.SHOT) {
      if (shot.VISUALIZE_BAR) landing = std::max(landing, shot.LANDING_FRAME);
    }
    const bool isOnPress = player_.Logic.Action.GetCharge_IsOnPress();
    if (landing > 0) player_.View.ChargeBar.Animation(Seconds(isOnPress ? frame : frame + landing), isOnPress);
  }

  void ShowNextStage() const {
    const auto& action = player_.Logic.Action;
    const auto& hold = action.GetCharge_OnPress();
    const auto next = static_cast<std::size_t>(hold.ReachCount()) + 1;
    if (next >= hold.List().Percent.size()) return AwaitRelease();
    const int percent = hold.List().Percent[next] - hold.List().Percent[next - 1];
    if (percent <= 0 || hold.List().Percent[next] <= 0) return AwaitRelease();
    const int frame = engine::Nearest(Share(percent) * static_cast<float>(action.GetCharge_Frame()));
    ShowChargeBar(std::max(frame, 1), AbilityOf(hold.List().Ability[next]));
  }

  /// Who wants to catch a blade waits for it; who may send back a shot has some time for that.
  void AwaitRelease() const {
    constexpr float kShotComes = 3;
    const Ability& ability = AbilityOf(player_.Logic.Action.GetCharge_OnPress().ReachedAbility());
    if (ability.ATTACK_INBIZ_FACTOR == ENUM::InbincibleCategory::BLADE_CATCH) return;
    player_.View.ChargeBar.AwaitRelease(ability.SWING_REFRECTION_EFFECT_FRAME > 0 ? kShotComes : 0, "ABOVE");
  }

  void MoveBody(const Ability& ability, float speed) const {
    const auto& move = player_.Logic.Grid.AttackMove;
    const auto blur = static_cast<float>(ability.ATTACK_TWEEN_FRAME > 0 ? ability.ATTACK_TWEEN_VECTORX : 0);
    if (move.IsAvailable && move.AttackMoveAmount != 0) {
      player_.View.Tween.SetSuspendTween();  // also a stronger one, which would lead elsewhere
      player_.View.Tween.AnimationXY(99, Seconds(ability.SHOT.back().TRIGGER_FRAME) / speed,
                                     STATIC::ToViewX(move.StartX), STATIC::ToViewX(move.EndX) + blur, nullptr,
                                     player_.Y(), player_.Logic.Grid.ViewY(), nullptr, HasShadow(ability) ? 1.28f : 0);
    } else if (blur != 0) {
      player_.View.Tween.Animation_BlurInLocalGrid(Seconds(ability.ATTACK_TWEEN_FRAME), blur, HasShadow(ability));
    }
  }

  const PlayerPresenter& player_;
  bool knowsOfNoArrow_ = false;  // since he began this blow
};

}  // namespace

engine::Listener MakeActionReceiver(const PlayerPresenter& player) { return std::make_shared<ActionReceiver>(player); }

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
