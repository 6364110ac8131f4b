#include <algorithm>

#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/names/text_id.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/action.h"
#include "game/player/logic/action_results.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/shot.h"
#include "game/ui/status/ability_name.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/bag_button.h"
#include "game/world/camera_work.h"
#include "game/world/time_speed.h"
#include "player_presenter.h"

namespace game::player {

using engine::Seconds;
using sound::SE;

namespace {

constexpr float kSlow = 0.16f;  // of the usual speed of the game

float Share(int percent) { return static_cast<float>(percent) / 100; }

void TellNoArrow(const PlayerParts& player) {
  ui::UIRoot::Get().AbilityName.ShowOfPlayer(player.Data.TextOf(TextID::MSG_ARROW_EMPTY));
}

/// Without an arrow he is seen to draw an empty string; a crossbow he loads in any case.
std::string_view MotionOf(const PlayerParts& player, const DataAsset_PlayersAbility& ability) {
  const bool isEmpty = !ability.OPTIONAL_ATTACK_TOGGLE_ON && LacksArrow(player, ability);
  return isEmpty ? std::string_view("EMPTY") : ability.ANIMATOR_STATE_NAME;
}

/// Shows and sounds the player's own blows: charge, attack and delay.
class ActionReceiver {
 public:
  explicit ActionReceiver(const PlayerPresenter& player) : player_(player) {
    auto& event = player.Logic.Whole.ActionResults;
    auto& action = player.Logic.Action;
    event.OnChargeStart.To<&ActionReceiver::OnChargeStart>(*this);
    event.OnHoldStart.To<&ActionReceiver::OnHoldStart>(*this);
    action.OnHoldGrow.To<&ActionReceiver::OnHoldGrow>(*this);
    event.OnHoldSuspend.To<&ActionReceiver::OnHoldSuspend>(*this);
    event.OnAttackStart.To<&ActionReceiver::OnAttackStart>(*this);
    event.OnTrigger.To<&ActionReceiver::OnTrigger>(*this);
    event.OnShootItem.To<&ActionReceiver::ShootItem>(*this);
    event.OnDelayStart.To<&ActionReceiver::OnDelayStart>(*this);
    action.OnCancel.To<&ActionReceiver::OnCancel>(*this);
    action.OnInterrupt.To<&ActionReceiver::OnInterrupt>(*this);
  }

 private:
  using Ability = DataAsset_PlayersAbility;

  void OnChargeStart() {
    const auto& action = player_.Logic.Action;
    const Ability& ability = AbilityOf(action.ChargedAbility());
    Charge(ability);
    ShowChargeBar(action.ChargeFrames(), ability);
  }

  void OnHoldStart() {
    const auto& action = player_.Logic.Action;
    const Ability& ability = AbilityOf(action.FirstHeldAbility());
    Charge(ability);
    world::CameraWork::Get().TrackLongShot(ability);
    player_.Input.Command.Hold(ability.ABILITY_ID);
    ShowNextStage();
  }

  void OnHoldGrow() {
    const auto& hold = player_.Logic.Action.Hold();
    const Ability& ability = AbilityOf(hold.ReachedAbility());
    player_.Input.Command.Hold(ability.ABILITY_ID);
    if (hold.ReachCount() > 1) {  // the first stage has been shown since the hold began
      player_.View.TargetMark.ShowCells(ability.ABILITY_ID);
      if (!hasToldNoArrow_) ShowName(ability);
    }
    SE::Get().Play(EnumSE::SE129_ON_PRESS_CHARGE_UPDATE);
    ShowNextStage();
    world::CameraWork::Get().TrackLongShot(ability);
  }

  void OnHoldSuspend() {
    player_.View.PlayerAnimation.Wait();
    player_.HideBars();
  }

  void OnAttackStart(bool cancel) {
    player_.HideBars();
    if (cancel) return player_.View.PlayerAnimation.Wait();  // something keeps him from striking now
    const auto& action = player_.Logic.Action;
    const Ability& ability = AbilityOf(action.ChargedAbility());
    const float speed = Share(action.AttackSpeedPercent());
    const int frame = std::max(ability.SHOT.back().TRIGGER_FRAME, 1);
    MoveBody(ability, speed);
    if (ability.OPTIONAL_VISUALIZE_RED_EYE) {
      player_.View.PlayerAnimation.TrailRedEye(Seconds(frame + ability.DELAY_FRAME));
    }
    if (const DataAsset_Shot& shot = ability.SHOT.front(); shot.SHOOT_EFFECT_ID == ShootEffect::STRAIGHT_SICKLE) {
      player_.View.PlayerAnimation.Reach(player_.Logic.Grid.RangeToFoe(shot.RANGE_X));
    }
    player_.View.PlayerAnimation.Attack(ability, frame, speed, HasShadow(ability));
    StopMotion(ability.ATTACK_STOP_MOTION_FRAME);
    if (ability.ONHIT_ATTACK_ELEMENT != AttackElement::RANGED) {  // a shot keeps the view in which he aimed
      world::CameraWork::Get().FollowStep();
    }
  }

  void OnTrigger(int gun) { SE::Get().Play(player_.Logic.Action.Guns[gun].Bullet.Effect.ShootSound); }

  void ShootItem(bool hasItem) {
    if (hasItem) return ui::UIRoot::Get().BagButton.FollowContent();
    SE::Get().Play(EnumSE::SE142_BOW_SHOOT);  // the string, without an arrow
    if (!hasToldNoArrow_) TellNoArrow(player_.Logic);
  }

  void OnDelayStart() {
    const auto& action = player_.Logic.Action;
    const Ability& ability = AbilityOf(action.ChargedAbility());
    player_.View.PlayerAnimation.Delay(ability.ANIMATOR_STATE_NAME);
    if (ability.DELAY_VISUALIZE_BAR) player_.View.DelayBar.Play(action.DelayTime());
    // In real time. At this speed, it covers most of the time in which he can go on with a combo.
    const float slowTime = Seconds(ability.COMBO_WAIT_FRAME) * 5;
    if (!ability.DELAY_SLOW_MOTION || action.HitCount() <= 0 || slowTime <= 0) return;
    player_.Darken(slowTime);
    world::TimeSpeed::Get().Start(slowTime, kSlow, world::Slow::BETWEEN);
  }

  void OnCancel() {
    player_.View.PlayerAnimation.Wait();
    player_.HideBars();
  }

  void OnInterrupt() { player_.HideBars(); }  // what has interrupted him shows a pose of its own

  const Ability& AbilityOf(PlayersAbility name) const { return player_.Logic.Data.AbilityOf(name); }

  bool HasShadow(const Ability& ability) const {
    const auto& gift = player_.Logic.Gifts;
    return ability.OPTIONAL_VISUALIZE_SHADOW || gift.ShadowBlink.IsActive() || gift.DangerSpeed.IsActive();
  }

  void Charge(const Ability& ability) {
    const auto& action = player_.Logic.Action;
    StopMotion(ability.CHARGE_STOP_MOTION_FRAME);
    if (action.IsDelaying()) world::TimeSpeed::Get().End();  // within a combo, blows come at full speed
    const float speed = Share(action.ChargeSpeedPercent());
    player_.View.PlayerAnimation.Charge(MotionOf(player_.Logic, ability), ability.CHARGE_FRAME, speed,
                                        HasShadow(ability));
    if (ability.CHARGE_TWEEN_VECTORX != 0) {
      player_.View.DrawnPlace.Nudge(Seconds(ability.CHARGE_TWEEN_FRAME) / speed,
                                    static_cast<float>(ability.CHARGE_TWEEN_VECTORX), HasShadow(ability));
    }
    player_.View.TargetMark.ShowCells(ability.ABILITY_ID);
    hasToldNoArrow_ = LacksArrow(player_.Logic, ability);
    if (hasToldNoArrow_) {
      TellNoArrow(player_.Logic);
    } else {
      ShowName(ability);
    }
    SE::Get().Play(ability.CHARGE_SOUND_EFFECT_ID);
  }

  void StopMotion(int frame) const {
    if (frame <= 0) return;
    world::TimeSpeed::Get().Start(Seconds(frame), kSlow, world::Slow::BETWEEN);
    player_.Darken(Seconds(frame) * 2);  // it outlasts the slow motion
    effect::Effects::Get().FlashLight.Play(player_.X() + 10, player_.Y(), false);
  }

  void ShowName(const Ability& ability) const {
    if (!ability.OPTIONAL_VISUALIZE_ABILITY_NAME) return;
    ui::UIRoot::Get().AbilityName.ShowOfPlayer(player_.Logic.Data.TextOf(ability.ABILITY_NAME_TEXT_ID));
  }

  /// It would be full as the last shot lands that has a bar, but goes as the blow begins. While he holds, it fills
  /// until the next stage of the charge.
  void ShowChargeBar(int frame, const Ability& ability) const {
    int landing = 0;
    for (const DataAsset_Shot& shot : ability.SHOT) {
      if (shot.VISUALIZE_BAR) landing = std::max(landing, shot.LANDING_FRAME);
    }
    const bool isHold = player_.Logic.Action.IsHoldCharge();
    if (landing > 0) player_.View.ChargeBar.Play(Seconds(isHold ? frame : frame + landing), isHold);
  }

  void ShowNextStage() const {
    const auto& action = player_.Logic.Action;
    const auto& hold = action.Hold();
    const auto next = static_cast<std::size_t>(hold.ReachCount()) + 1;
    if (next >= hold.List().Percent.size()) return AwaitRelease();
    const int percent = hold.List().Percent[next] - hold.List().Percent[next - 1];
    if (percent <= 0) return AwaitRelease();  // there is no further stage
    const int frame = engine::Nearest(Share(percent) * static_cast<float>(action.ChargeFrames()));
    ShowChargeBar(std::max(frame, 1), AbilityOf(hold.List().Ability[next]));
  }

  /// The charge is full, and words tell him to let go, unless he draws an empty string. But to send back a shot he may
  /// have to wait for it, and to catch a blade even longer.
  void AwaitRelease() const {
    constexpr float kShotComes = 3;  // seconds
    const Ability& ability = AbilityOf(player_.Logic.Action.Hold().ReachedAbility());
    if (hasToldNoArrow_ || ability.ATTACK_INBIZ_FACTOR == InvincibleKind::BLADE_CATCH) return;
    player_.View.ChargeBar.AwaitRelease(ability.SWING_REFRECTION_EFFECT_FRAME > 0 ? kShotComes : 0, "ABOVE");
  }

  void MoveBody(const Ability& ability, float speed) const {
    const auto& move = player_.Logic.Grid.AttackMove;
    const auto nudge = static_cast<float>(ability.ATTACK_TWEEN_FRAME > 0 ? ability.ATTACK_TWEEN_VECTORX : 0);
    if (move.Columns != 0) {
      player_.View.DrawnPlace.Stop();  // a stronger slide would lead elsewhere
      player_.View.DrawnPlace.SlideXY(view::DrawnPlace::STEP, Seconds(ability.SHOT.back().TRIGGER_FRAME) / speed,
                                      ToViewX(move.StartX), ToViewX(move.EndX) + nudge, nullptr, player_.Y(),
                                      player_.Logic.Grid.ViewY(), nullptr, HasShadow(ability) ? 1.28f : 0);
    } else if (nudge != 0) {
      player_.View.DrawnPlace.Nudge(Seconds(ability.ATTACK_TWEEN_FRAME), nudge, HasShadow(ability));
    }
  }

  const PlayerPresenter& player_;
  bool hasToldNoArrow_ = false;  // for this blow
};

}  // namespace

engine::Listener MakeActionReceiver(const PlayerPresenter& player) { return std::make_shared<ActionReceiver>(player); }

}  // namespace game::player
