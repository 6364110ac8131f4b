#include "hit_receiver.h"

#include <algorithm>

#include "game/actor_root.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/parry.h"
#include "game/enemy/logic/sounds.h"
#include "game/enemy/logic/stagger.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/hit_effect.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/travel.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/stage_logic.h"
#include "game/world/camera_work.h"
#include "game/world/time_speed.h"

namespace game::enemy {

using sound::SE;

namespace {

constexpr engine::Colour kNumberFrame{55, 69, 67, 255};
constexpr engine::Colour kNumberBody{187, 228, 238, 255};
constexpr float kEchoTime = 0.1f;  // until the second of two blades is heard
constexpr float kSlideBackTime = 0.21f;

/// A heavy hit makes the game stand nearly still for a moment.
void StopForHit(const Bullet& bullet) {
  if (bullet.OnHit.HitStopFrame <= 0) return;
  world::TimeSpeed::Get().Start(engine::Seconds(bullet.OnHit.HitStopFrame), 0.001f, world::Slow::BETWEEN);
}

/// How hard a blow pushes the sandbag.
float SwingForce(int damage) {
  if (damage < 1) return 0;
  if (damage < 20) return 8;
  if (damage < 50) return 16;
  return damage < 120 ? 32.f : 128.f;
}

}  // namespace

HitReceiver::HitReceiver(EnemyLogic& logic, view::ViewRoot& view)
    : logic_(logic), view_(view), tool_(view.DrawnPlace.Place(), "RightTool", {}, kEffectDepth) {
  logic.Hit.OnSandBag.To<&HitReceiver::OnSandBag>(*this);
  logic.Hit.OnParry.To<&HitReceiver::OnParry>(*this);
  logic.Hit.OnDamage.To<&HitReceiver::OnDamage>(*this);
  logic.Hit.OnWrestleStart.To<&HitReceiver::OnWrestleStart>(*this);
  logic.Hit.OnWrestleMiss.To<&HitReceiver::OnWrestleMiss>(*this);
  logic.Hit.OnWrestleEnd.To<&HitReceiver::OnWrestleEnd>(*this);
  logic.Hit.OnPinArrow.To<&HitReceiver::OnPinArrow>(*this);
  logic.Hit.OnPullArrow.To<&HitReceiver::OnPullArrow>(*this);
}

player::view::PlayerView& HitReceiver::PlayerView() const { return logic_.Enemies.Stage.Actors.View; }

void HitReceiver::OnSandBag(const Bullet& bullet) {
  const int damage = bullet.Damage.DamageValue;
  effect::Effects& effect = effect::Effects::Get();
  if (damage > 0) effect.SandBag.Push(SwingForce(damage));
  ShowNumber(0, damage, NumberScale(damage));
  if (bullet.Damage.TwinBladePercent > 0) {
    ShowNumber(0.16f, std::max(1, engine::Percent(bullet.Damage.TwinBladePercent, damage)), 1);
  }
  effect.HitMark.Play(bullet.Effect.OnDamageEffect, view_.DrawnPlace.ViewX(), view_.DrawnPlace.ViewY());
  PlayWound(bullet);
}

void HitReceiver::OnParry(const Bullet& bullet) {
  const float x = view_.DrawnPlace.ViewX();
  const float y = view_.DrawnPlace.ViewY();
  effect::Effects& effect = effect::Effects::Get();
  if (bullet.Owner.IsPlayer() && logic_.Parry.ThrowsBack() && bullet.OnHit.AttackElement != AttackElement::RANGED) {
    world::TimeSpeed::Get().Start(0.98f, 0.32f);
    effect.BlackSheet.Play(0.98f);
    effect.FlashLight.Play(x - 8, y, true);
  }
  view_.EnemyAnimation.PlayParry();
  effect.PopUpTag.Parry(x, y);
  effect.ParryLight.Play(x - 12, y);
}

void HitReceiver::OnDamage(const Bullet& bullet, const HitResult& result) {
  if (result.IsStunned) {
    const engine::Point place = view_.DrawnPlace.EffectPlace();
    effect::Effects::Get().StunStar.PlayOver(0.41f, place.x, place.y);
    SE::Get().Play(EnumSE::SE126_STUN_STAR);
  }
  if (bullet.OnHit.TargetPull && bullet.Owner.IsPlayer() && logic_.HP.Current() > 0) {
    if (result.IsHooked) SE::Get().Play(EnumSE::SE109_NINJA_HOOK_PULL);
    PlayerView().PlayerAnimation.PlayPose(result.IsHooked ? "ONHIT_PULL" : "ONHIT_HOOK", 1);
  }
  if (result.IsGuarded && !result.IsGuardBreak) view_.EnemyAnimation.GuardPose();
  ShowEffect(bullet, result);
  if (!logic_.Parameter.IsBarricade) StopForHit(bullet);  // trees and rocks take too many blows for that
  PlaySound(bullet, result);
  PlayBody(bullet, result);
  FlyOff(bullet, result);
  if (bullet.OnHit.CameraShakeX) world::CameraWork::Get().ShakeX(2, 0.064f, 4);
  if (bullet.OnHit.CameraShakeY) world::CameraWork::Get().ShakeY(-2, 0.064f, 4);
}

void HitReceiver::ShowEffect(const Bullet& bullet, const HitResult& result) {
  effect::Effects& effect = effect::Effects::Get();
  const float x = view_.DrawnPlace.EffectPlace().x;
  const float y = view_.DrawnPlace.ViewY();  // however tall it is, the player strikes it low
  if (result.IsGuarded || result.IsRepelled) {
    effect.GuardCircle.Play(x, y, true);
  } else {
    effect.HitMark.Play(bullet.Effect.OnDamageEffect, x, y);
    if (logic_.Parameter.IS_SOOTY && bullet.Damage.DamageValue > 0) {
      effect.BlackFlare.Play(view_.DrawnPlace.ViewX(), y);
    }
  }
  ShowTool(bullet);
  if (result.IsVoid) {
    ShowNumber(0, 0, 1.2f);  // HP that are lost show their number themselves
  } else if (result.IsGuarded) {
    ShowNumber(0, result.GuardedValue, 1.2f);
  }
}

/// A hammer is shown over a thing that a hammer breaks, when the player strikes it in vain with something else.
void HitReceiver::ShowTool(const Bullet& bullet) {
  const auto& rate = logic_.Parameter.DAMAGE_RATE;
  if (!bullet.Owner.IsPlayer() || rate.Of(AttackElement::SMASH) <= 0 || rate.Of(bullet.OnHit.AttackElement) > 0) return;
  if (!tool_.IsPlaying()) tool_.Play("HAMMER");
}

void HitReceiver::ShowNumber(float delay, int number, float scale) {
  const engine::Point place = view_.DrawnPlace.EffectPlace();
  effect::Effects::Get().Number.Play(delay, 0.64f, number, place, {24, 16}, scale, kNumberFrame, kNumberBody);
}

void HitReceiver::PlaySound(const Bullet& bullet, const HitResult& result) {
  if (!result.IsGuarded) {
    PlayWound(bullet);
  } else if (!result.IsGuardBreak) {  // the stagger after a break has its own sound
    PlayOneOfThree(EnumSE::SE016_ONDAMAGE_GUARD_1);
  }
}

void HitReceiver::PlayWound(const Bullet& bullet) {
  SE::Get().Play(bullet.Effect.OnDamageSound);
  if (bullet.Damage.TwinBladePercent <= 0) return;
  echoSound_ = bullet.Effect.OnDamageSound;
  After<&HitReceiver::PlayEcho>(kEchoTime);
}

void HitReceiver::PlayEcho() { SE::Get().Play(echoSound_); }

/// The player must go on seeing that an enemy guards, charges or sleeps: then a hit only pushes it a little, and no
/// pose of pain is seen.
bool HitReceiver::MustKeepPose() const {
  const Action& action = logic_.Action;
  return logic_.Guard.IsGuarding() || logic_.Parry.IsActive() || logic_.Debuff.Sleep.IsActive() ||
         action.IsCharging() || action.IsAttacking() || action.IsDelaying();
}

void HitReceiver::PlayBody(const Bullet& bullet, const HitResult& result) {
  view::EnemyAnimation& body = view_.EnemyAnimation;
  if (logic_.Parameter.IsBarricade || logic_.ID() == Enemy::BOSS_SHELL_FLAME)
    return;                                                             // what is seen of it is up to its behaviour
  if (result.IsPushed || result.IsHooked) return body.HoldPose(0.13f);  // outlasts the step, which ends in `Wait`
  if (logic_.Stagger.IsStaggering()) return body.Flinch();              // if it is dead, it falls a moment later
  if (logic_.HP.Current() <= 0) return body.Dead();
  // Each blow pushes it a little to the right. When its cell has no more room for that, it shakes instead.
  if (bullet.OnHit.TargetShake || view_.DrawnPlace.IsAtRightEdge()) return body.Shake(!MustKeepPose());
  if (MustKeepPose()) return body.Flinch();
  body.Wince();
}

void HitReceiver::OnPinArrow() { view_.PinArrow.Show(); }
void HitReceiver::OnPullArrow() { view_.PinArrow.HideOne(); }

void HitReceiver::OnWrestleMiss() {
  SE::Get().Play(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
  PlayerView().PlayerAnimation.PlayPose("GRAPPLE_MISS", 0.4f);
}

void HitReceiver::OnWrestleStart(const Bullet& bullet) {
  const float time = engine::Seconds(bullet.OnHit.WrestleFrame);
  wrestleState_ = bullet.OnHit.WrestleAnimator;
  wrestlePlace_ = {view_.DrawnPlace.ViewX() - 0.3f * kColumnWidth, PlayerView().DrawnPlace.ViewY()};
  PlayerView().DrawnPlace.ViewXY(wrestlePlace_.x, wrestlePlace_.y);
  PlayerView().PlayerAnimation.PlayPose(wrestleState_ + "_CATCH", time);
  view_.DrawnPlace.XY(wrestlePlace_.x, wrestlePlace_.y, false);
  // The pose is over just before the hold: what the enemy does next must be seen.
  view_.EnemyAnimation.PlayPose(view_.EnemyAnimation.ClipPrefix() + wrestleState_ + "_DAMAGE", time - 0.05f);
  effect::Effects::Get().FlashLight.Play(wrestlePlace_.x, wrestlePlace_.y, false);
  SE::Get().Play(EnumSE::SE063_WIND_SLASH_A);
  wrestleSound_ = bullet.Effect.OnDamageSound;
}

void HitReceiver::OnWrestleEnd() {
  SE::Get().Play(wrestleSound_);
  view_.DrawnPlace.SlideX(kSlideBackTime, view_.DrawnPlace.ViewX(), logic_.Grid.ViewX(), nullptr,
                          view::DrawnPlace::Cause::RELEASE);
  view_.EnemyAnimation.PlayPose(view_.EnemyAnimation.ClipPrefix() + wrestleState_ + "_DELAY", 0);
  const player::Grid& player = logic_.Enemies.Target;
  if (!player.IsMoving() && !player::IsTravelling(logic_.Enemies.Player)) {  // else the player has let go already
    PlayerView().DrawnPlace.SlideX(player::view::DrawnPlace::STEP, kSlideBackTime, PlayerView().DrawnPlace.ViewX(),
                                   player.ViewX());
    PlayerView().PlayerAnimation.PlayPose(wrestleState_ + "_DELAY", 0);
  }
  world::TimeSpeed::Get().Start(0.1f, 0.01f);
  effect::Effects::Get().HitMark.Play(OnDamageEffect::SMASH_SLOW, wrestlePlace_.x, wrestlePlace_.y);
}

}  // namespace game::enemy
