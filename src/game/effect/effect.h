#pragma once

#include "absorb_line.h"
#include "black_sheet.h"
#include "engine/current.h"
#include "hit_marks.h"
#include "lights.h"
#include "markers.h"
#include "number.h"
#include "pop_up_tag.h"
#include "sand_bag.h"
#include "smoke.h"

namespace GameSystem::World2D::PhantomObject::Effect {

/// Every short-lived picture of the world that is neither a character nor a thing of the stage.
class Effect : public engine::Current<Effect> {
 public:
  Effect(const DataAsset::Root& data, const Enemy::EnemyManager& enemies, const Player::View::PlayerView& player)
      : Number(enemies, player), PopUpTag(data), AbsorbLine(player) {}

  void FollowStage();  ///< what was still to be seen of the last stage is gone

  CircleLightList CircleLight;
  FlashLightList FlashLight;
  PhantomObject::Effect::WhipHook WhipHook;
  NumberList Number;
  PhantomObject::Effect::SandBag SandBag;
  GuardCircleList GuardCircle;
  HealLightList HealLight;
  PhantomObject::Effect::BlackSheet BlackSheet;
  PhantomObject::Effect::PoisonBubble PoisonBubble;
  PhantomObject::Effect::ParryLight ParryLight;
  PhantomObject::Effect::SleepBubble SleepBubble;
  PhantomObject::Effect::Smoke Smoke;
  PhantomObject::Effect::StunStar StunStar;
  PhantomObject::Effect::OnDamage OnDamage;
  BlackFlareList BlackFlare;
  PhantomObject::Effect::LightPole LightPole;
  PhantomObject::Effect::LightBall LightBall;
  PhantomObject::Effect::PopUpTag PopUpTag;
  PhantomObject::Effect::GroundPinArrow GroundPinArrow;
  AbsorbLineManager AbsorbLine;
  PhantomObject::Effect::RollRiseTrail RollRiseTrail;
  PhantomObject::Effect::BreakLeaf BreakLeaf;
  PhantomObject::Effect::IssenLight IssenLight;
  PhantomObject::Effect::DropOwl DropOwl;
  PhantomObject::Effect::Flag Flag;
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
