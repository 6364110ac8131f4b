#include "tale.h"

#include "game/core/static.h"
#include "game/sound/se.h"
#include "player_animation.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

using SoundSystem::EnumSE;
using STATIC::ZLAYER_EFFECT_FRONT;

WarpChainRoll::WarpChainRoll(engine::Node& player, const PlayerAnimation& look)
    : look_(look),
      body_(player, {}, STATIC::ZLAYER_PLAYER_ANIMATION),
      chains_(player, "WarpChainRoll", {}, ZLAYER_EFFECT_FRONT) {
  body_.Visible(false);
}

void WarpChainRoll::Animation() {
  constexpr float kGone = 0.8f;  // in smoke
  look_.Copy(body_);
  body_.WeaponAlpha(0);
  body_.Play("TRANS_STAGE_JUMP_ROLL");
  body_.Visible(true);
  After<&WarpChainRoll::Event_Gone>(kGone);
  chains_.Play("MOTION");
}

PullSword::PullSword(engine::Node& player, const PlayerAnimation& look)
    : look_(look),
      body_(player, {-13, 0}, STATIC::ZLAYER_PLAYER_ANIMATION),
      blade_(player, "PullSwordBlade", {}, STATIC::ZLAYER_PLAYER_ANIMATION + 10),
      whip_(player, "PullSwordWhip", {}, ZLAYER_EFFECT_FRONT),
      liquid_(player, "PullSwordLiquid", {}, ZLAYER_EFFECT_FRONT),
      smoke_(player, "PullSwordSmoke", {}, ZLAYER_EFFECT_FRONT) {
  body_.Visible(false);
  blade_.Mask(engine::Box{-100, 0, 100, 400});  // the rest still sticks in the ground
}

void PullSword::Pull() {
  Unvisible();
  SoundSystem::SE::Get().ToPlay(EnumSE::SE043_INJECTION_PULL_SWORD);
  look_.Copy(body_);
  body_.WeaponAlpha(0);
  body_.Play("EX_PULL_SWORD_START");
  body_.Visible(true);
  blade_.Play("MOTION");
}

void PullSword::PullAndAbsorb() {
  constexpr float kWhip = 3, kLiquid = 3.72f, kSmoke = 4.68f, kMark = 0.88f;
  Pull();
  After<&PullSword::Event_Pulled>(kWhip);
  SoundSystem::SE& sounds = SoundSystem::SE::Get();
  sounds.ToPlay(EnumSE::SE044_INJECTION_CHAIN_ROLL, kWhip);
  sounds.ToPlay(EnumSE::SE045_INJECTION_LIQUID_DROP, kLiquid);
  sounds.ToPlay(EnumSE::SE046_INJECTION_USAGI_MARK, kSmoke + kMark);
  whip_.Play("MOTION", 1, kWhip);
  liquid_.Play("MOTION", 1, kLiquid);
  smoke_.Play("MOTION", 1, kSmoke);
}

void PullSword::Unvisible() {
  CancelAll();
  body_.Visible(false);
  for (paper::Effect* const part : {&blade_, &whip_, &liquid_, &smoke_}) part->Stop();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::View
