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

/// The effects of the world that any part of the game may show.
class Effects : public engine::Current<Effects> {
 public:
  Effects(const DataRoot& data, const enemy::EnemyList& enemies, const player::view::PlayerView& player)
      : Number(enemies, player), PopUpTag(data), SootTrails(player) {}

  void FollowStage();  ///< another stage is entered: hides what the last one has left

  // Where two play at one depth, the one that stands later in this list lies in front.
  effect::CircleLight CircleLight;
  effect::FlashLight FlashLight;
  effect::WhipHook WhipHook;
  effect::Numbers Number;
  effect::SandBag SandBag;
  effect::GuardCircle GuardCircle;
  EffectSet HealLight{"HealLight", 4};  ///< sparkles over the hero as he heals
  effect::BlackSheet BlackSheet;
  effect::PoisonBubble PoisonBubble;
  effect::ParryLight ParryLight;
  effect::SleepBubble SleepBubble;
  effect::Smoke Smoke;
  EffectSet StunStar{"StunStar", 4};  ///< stars that circle a stunned head
  effect::HitMark HitMark;
  EffectSet BlackFlare{"BlackFlare", 6};  ///< scraps of soot that fly from a sooty foe when it is struck
  EffectSet LightPole{"LightPole", 1, kFrontObjectDepth - 512};  ///< on the hero, right behind the light balls
  effect::LightBall LightBall;
  effect::PopUpTag PopUpTag;
  effect::GroundPinArrow GroundPinArrow;
  effect::SootTrails SootTrails;
  effect::SootBurst SootBurst;
  effect::BreakLeaf BreakLeaf;
  EffectSet FlashCutLight{"IssenLight", 1, 128};  ///< in front of all: the light of cuts too quick to see
  EffectSet DropOwl{"DropOwl", 1};                ///< an owl that swoops down when the last keeper has fallen
  EffectSet Flag{"Flag", 1};  ///< a burst at a lamp that the hero reaches: there he will get up again
};

}  // namespace game::effect
