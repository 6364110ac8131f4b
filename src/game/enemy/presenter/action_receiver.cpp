#include "action_receiver.h"

#include <algorithm>
#include <vector>

#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/view/view_root.h"
#include "game/names/hit_effect.h"
#include "game/paper/kit.h"
#include "game/player/logic/grid.h"
#include "game/sound/se.h"
#include "game/stage/view/view_root.h"
#include "game/world/camera_work.h"

namespace game::enemy {

using sound::SE;

ActionReceiver::ActionReceiver(EnemyLogic& logic, view::ViewRoot& view) : logic_(logic), view_(view) {
  logic.Action.OnChargeStart.To<&ActionReceiver::OnChargeStart>(*this);
  logic.Action.OnAttackStart.To<&ActionReceiver::OnAttackStart>(*this);
  logic.Action.OnTrigger.To<&ActionReceiver::OnTrigger>(*this);
  logic.Action.OnMagmaBallMiss.To<&ActionReceiver::OnMagmaBallMiss>(*this);
  logic.Action.OnAttackSuspend.To<&ActionReceiver::OnAttackSuspend>(*this);
  logic.Action.OnDelayStart.To<&ActionReceiver::OnDelayStart>(*this);
}

void ActionReceiver::OnChargeStart() {
  const DataAsset_EnemysAbility& ability = *logic_.Action.Ability();
  view_.EnemyAnimation.FollowLogic();
  view_.DrawnPlace.Nudge(ChargeTweenTime(ability, logic_.Parameter), static_cast<float>(ability.CHARGE_TWEEN_VECTORX));
  view_.EnemyAnimation.Charge(ability.ANIMATOR_STATE_NAME);
  ShowChargeBar(ability);
  view_.TargetMark.ShowCells();
  view_.ShootMarker.OnChargeStart();
  view_.ChargeCursor.Play("Motion");
  view_.AnswerCue.OnCharge();
  if (ReachesPlayer(ability)) world::CameraWork::Get().FollowStep();  // so that the player sees who strikes
  SE::Get().Play(ability.CHARGE_SOUND_EFFECT_ID);
}

void ActionReceiver::ShowChargeBar(const DataAsset_EnemysAbility& ability) {
  const Parameters& table = logic_.Parameter;
  std::vector<int> landingFrames;
  for (const DataAsset_Shot& shot : ability.SHOT) {
    if (shot.VISUALIZE_BAR) landingFrames.push_back(FrameAtSpeed(shot.LANDING_FRAME, table));
  }
  const int frames = engine::Nearest(ChargeTime(ability, table) * engine::kFrameRate);
  view_.ChargeBar.Play(frames, table.EffectShift(), landingFrames);
}

bool ActionReceiver::ReachesPlayer(const DataAsset_EnemysAbility& ability) const {
  const auto& player = logic_.Enemies.Target;
  return ability.CHARGE_VISUALIZE_TARGET_MARK && player.FieldIndex() == logic_.Grid.FieldIndex() &&
         std::ranges::any_of(ability.SHOT,
                             [&](const DataAsset_Shot& shot) { return player.X() >= logic_.Grid.X() - shot.RANGE_X; });
}

void ActionReceiver::OnAttackStart() {
  const DataAsset_EnemysAbility& ability = *logic_.Action.Ability();
  view_.ShootMarker.Hide();
  if (ability.ATTACK_CAMERA_SHAKE_X_FRAME > 0) {
    After<&ActionReceiver::CameraShakeX>(engine::Seconds(ability.ATTACK_CAMERA_SHAKE_X_FRAME));
  }
  if (ability.ATTACK_CAMERA_SHAKE_Y_FRAME > 0) {
    After<&ActionReceiver::CameraShakeY>(engine::Seconds(ability.ATTACK_CAMERA_SHAKE_Y_FRAME));
  }
  // An enemy that steps as it strikes slides with its step instead.
  const float tweenTime = AttackTweenTime(ability, logic_.Parameter);
  if (ability.ATTACK_MOVE_AMOUNT == 0 && tweenTime > 0 && ability.ATTACK_TWEEN_VECTORX != 0) {
    view_.DrawnPlace.Nudge(tweenTime, static_cast<float>(ability.ATTACK_TWEEN_VECTORX));
  }
  view_.EnemyAnimation.Attack(ability);
  view_.TargetMark.HideCrossedCells();
}

void ActionReceiver::CameraShakeX() { world::CameraWork::Get().ShakeX(-2, 0.064f, 4); }

void ActionReceiver::CameraShakeY() { world::CameraWork::Get().ShakeY(-2, 0.064f, 4); }

void ActionReceiver::OnTrigger(int gun) {
  const Bullet& bullet = logic_.Action.BulletOf(gun);
  view_.ShootArrow.Play(bullet);
  view_.LandingMarker.OnTrigger(bullet);
  SE::Get().Play(bullet.Effect.ShootSound);
}

void ActionReceiver::OnMagmaBallMiss(int gun) {
  const auto& target = logic_.Action.BulletOf(gun).Target;
  const float x = ToViewX(target.LandingX);
  const float y = ToViewY(target.LandingY);
  const engine::Picture* const piece = paper::Kit::Get().Picture("shard");
  for (const float way : {36.f, -36.f}) {
    stage::view::ViewRoot::Get().FlyingDropItem.Fly(
        piece, {.Seconds = 0.62f, .Start = {x, y}, .End = {x + way, y - 48}, .Clockwise = way > 0});
  }
  view_.ShootArrow.Hide(ShootEffect::MAGMA_BALL, view_.ShootArrow.FindIndex(ShootEffect::MAGMA_BALL, x, y));
}

void ActionReceiver::OnAttackSuspend() {
  view_.AnswerCue.Hide();
  view_.ShootMarker.Hide();
  view_.ChargeBar.Hide(false);  // the bar of a recovery stays
  view_.TargetMark.Hide();
}

void ActionReceiver::OnDelayStart() {
  const DataAsset_EnemysAbility& ability = *logic_.Action.Ability();
  view_.EnemyAnimation.Delay(ability.ANIMATOR_STATE_NAME);
  view_.TargetMark.Hide();
  if (ability.DELAY_VISUALIZE_BAR) {
    view_.ChargeBar.PlayDelay(DelayTime(ability, logic_.Parameter));
  }
}

}  // namespace game::enemy
