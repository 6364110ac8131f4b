#include "action_receiver.h"

#include <algorithm>
#include <vector>

#include "engine/number.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/view/view_root.h"
#include "game/paper/kit.h"
#include "game/player/model/player_parts.h"
#include "game/sound/se.h"
#include "game/stage/view/view_root.h"
#include "game/world/camera_work.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {

using SoundSystem::SE;

ActionReceiver::ActionReceiver(Logic::LogicRoot& logic, View::ViewRoot& view)
    : logic_(logic), view_(view), moment_(logic, view.Tween.TweenEntity()) {
  logic.Action.OnCharge_Start.To<&ActionReceiver::Charge_Start>(*this);
  logic.Action.OnCharge_Suspend.To<&ActionReceiver::Charge_Suspend>(*this);
  logic.Action.OnAttack_Start.To<&ActionReceiver::Attack_Start>(*this);
  logic.Action.OnAttack_UpdateTrigger.To<&ActionReceiver::Attack_UpdateTrigger>(*this);
  logic.Action.OnAttack_MagmaBallMiss.To<&ActionReceiver::Attack_MagmaBallMiss>(*this);
  logic.Action.OnAttack_Suspend.To<&ActionReceiver::Attack_Suspend>(*this);
  logic.Action.OnDelay_Start.To<&ActionReceiver::Delay_Start>(*this);
}

void ActionReceiver::Charge_Start() {
  const DataAsset_EnemysAbility& ability = *logic_.Action.UseAbility();
  view_.EnemyAnimation.SyncXY_LogicToView();
  view_.Tween.ToBlur(Logic::Ability::ChargeTweenTimeLength(ability, logic_.Parameter),
                     static_cast<float>(ability.CHARGE_TWEEN_VECTORX));
  view_.EnemyAnimation.Charge(ability.ANIMATOR_STATE_NAME);
  ShowChargeBar(ability);
  view_.TargetMark.Animation_SyncCharge();
  view_.ShootMarker.SetSyncChargeStart();
  view_.ActivateCursol.SetAnimation();
  moment_.SetSync_Charge();
  if (ThreatensPlayer(ability)) CameraWork::CameraWork::Get().ToTracking_UpdateGrid();
  SE::Get().ToPlay(ability.CHARGE_SOUND_EFFECT_ID);
}

void ActionReceiver::ShowChargeBar(const DataAsset_EnemysAbility& ability) {
  const Logic::Parameter::Table& table = logic_.Parameter;
  std::vector<int> landingFrames;
  for (const DataAsset_Shot& shot : ability.SHOT) {
    if (shot.VISUALIZE_BAR) landingFrames.push_back(Logic::Ability::CorrectedFrame(shot.LANDING_FRAME, table));
  }
  const float time = Logic::Ability::ChargeTimeLength(ability, table);
  view_.ChargeBar.SetAnimation(std::max(1, engine::Nearest(time * engine::kFrameRate)), false, table.EffectShift(),
                               landingFrames);
}

bool ActionReceiver::ThreatensPlayer(const DataAsset_EnemysAbility& ability) const {
  const auto& player = logic_.Manager.Player.Grid;
  return ability.CHARGE_VISUALIZE_TARGET_MARK && player.FieldIndex() == logic_.Grid.FieldIndex() &&
         std::ranges::any_of(ability.SHOT,
                             [&](const DataAsset_Shot& shot) { return player.X() >= logic_.Grid.X() - shot.RANGE_X; });
}

void ActionReceiver::Charge_Suspend() {
  moment_.SetUnvisible();
  view_.ChargeBar.SetUnvisible(true);
  view_.TargetMark.Unvisible();
}

void ActionReceiver::Attack_Start() {
  const DataAsset_EnemysAbility& ability = *logic_.Action.UseAbility();
  view_.ShootMarker.SetSync_AttackStart();
  if (ability.ATTACK_CAMERA_SHAKE_X_FRAME > 0) {
    After<&ActionReceiver::CameraShakeX>(engine::Seconds(ability.ATTACK_CAMERA_SHAKE_X_FRAME));
  }
  if (ability.ATTACK_CAMERA_SHAKE_Y_FRAME > 0) {
    After<&ActionReceiver::CameraShakeY>(engine::Seconds(ability.ATTACK_CAMERA_SHAKE_Y_FRAME));
  }
  const float tweenTime = Logic::Ability::AttackTweenTimeLength(ability, logic_.Parameter);
  if (ability.ATTACK_MOVE_AMOUNT == 0 && tweenTime > 0 && ability.ATTACK_TWEEN_VECTORX != 0) {
    view_.Tween.ToBlur(tweenTime, static_cast<float>(ability.ATTACK_TWEEN_VECTORX));
  }
  view_.EnemyAnimation.Attack(ability);
  view_.TargetMark.Animation_SyncAttack();
}

void ActionReceiver::CameraShakeX() { CameraWork::CameraWork::Get().ShakeX(-2, 0.064f, 4); }

void ActionReceiver::CameraShakeY() { CameraWork::CameraWork::Get().ShakeY(-2, 0.064f, 4); }

void ActionReceiver::Attack_UpdateTrigger(int gun) {
  const ComponentLogic::Bullet& bullet = logic_.Action.ToBullet(gun);
  view_.ShootArrow.Animation(bullet);
  view_.LandingMarker.SetSync_BulletTrigger(bullet);
  SE::Get().ToPlay(bullet.Effect.ShootSound);
}

/// It bursts in two.
void ActionReceiver::Attack_MagmaBallMiss(int gun) {
  const auto& target = logic_.Action.ToBullet(gun).Target;
  const float x = STATIC::ToViewX(target.LandingX);
  const float y = STATIC::ToViewY(target.LandingY);
  const engine::Picture* const piece = paper::Kit::Get().Picture("shard");
  for (const float way : {36.f, -36.f}) {
    Stage::View::ViewRoot::Get().FlyingDropItem.ManualAnimation(0.62f, x, x + way, y, y - 48, piece, way > 0, 1);
  }
  view_.ShootArrow.Unvisible(ENUM::ShootEffect::MAGMA_BALL,
                             view_.ShootArrow.FindMoldIndex(ENUM::ShootEffect::MAGMA_BALL, x, y));
}

void ActionReceiver::Attack_Suspend() {
  moment_.SetUnvisible();
  view_.ChargeBar.SetUnvisible(false);
  view_.TargetMark.Unvisible();
}

void ActionReceiver::Delay_Start() {
  const DataAsset_EnemysAbility& ability = *logic_.Action.UseAbility();
  view_.EnemyAnimation.Delay(ability.ANIMATOR_STATE_NAME);
  view_.TargetMark.Unvisible();
  if (ability.DELAY_VISUALIZE_BAR) {
    view_.ChargeBar.SetDelayAnimation(Logic::Ability::DelayTimeLength(ability, logic_.Parameter));
  }
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Mediator
