#pragma once

#include "black_sheet.h"
#include "engine/current.h"
#include "hit_marks.h"
#include "lights.h"
#include "markers.h"
#include "number.h"
#include "pop_up_tag.h"
#include "sand_bag.h"
#include "smoke.h"
#include "soot_trails.h"

namespace game::effect {

/// Every short-lived picture of the world that is neither a character nor a thing of the stage.
class Effect : public engine::Current<Effect> {
 public:
  Effect(const DataRoot& data, const enemy::EnemyList& enemies, const player::view::PlayerView& player)
      : Number(enemies, player), PopUpTag(data), SootTrails(player) {}

  void FollowStage();  ///< what was still to be seen of the last stage is gone

  CircleLightList CircleLight;
  FlashLightList FlashLight;
  effect::WhipHook WhipHook;
  NumberList Number;
  effect::SandBag SandBag;
  GuardCircleList GuardCircle;
  HealLightList HealLight;
  effect::BlackSheet BlackSheet;
  effect::PoisonBubble PoisonBubble;
  effect::ParryLight ParryLight;
  effect::SleepBubble SleepBubble;
  effect::Smoke Smoke;
  effect::StunStar StunStar;
  effect::HitMark HitMark;
  BlackFlareList BlackFlare;
  effect::LightPole LightPole;
  effect::LightBall LightBall;
  effect::PopUpTag PopUpTag;
  effect::GroundPinArrow GroundPinArrow;
  effect::SootTrails SootTrails;
  effect::SootBurst SootBurst;
  effect::BreakLeaf BreakLeaf;
  effect::FlashCutLight FlashCutLight;
  effect::DropOwl DropOwl;
  effect::Flag Flag;
};

}  // namespace game::effect
