#include "tale.h"

#include "game/core/measures.h"
#include "game/sound/se.h"
#include "player_animation.h"

namespace game::player::view {

constexpr float kReach = 13;  // the sword that he pulls is so far ahead of him

WarpChainRoll::WarpChainRoll(engine::Node& player, const PlayerAnimation& look)
    : look_(look), body_(player, {}, kPlayerDepth), chains_(player, "WarpChainRoll", {}, kEffectDepth) {
  body_.Visible(false);
}

void WarpChainRoll::Play() {
  constexpr float kGone = 0.8f;  // seconds, until smoke hides him
  look_.Copy(body_);
  body_.WeaponAlpha(0);
  body_.Play("TRANS_STAGE_JUMP_ROLL");
  body_.Visible(true);
  After<&WarpChainRoll::OnGone>(kGone);
  chains_.Play("MOTION");
}

PullSword::PullSword(engine::Node& player, const PlayerAnimation& look)
    : look_(look),
      sword_(player),
      ground_(sword_),
      body_(ground_, {-kReach, 0}, kPlayerDepth),
      blade_(ground_, "PullSwordBlade", {}, kPlayerDepth + 10),
      rabbit_(ground_, "PullSwordRabbit", {}, kPlayerDepth + 20),
      hole_(sword_, "PullSwordHole", {}, kFrontObjectDepth),
      whip_(sword_, "PullSwordWhip", {}, kEffectDepth),
      liquid_(sword_, "PullSwordLiquid", {}, kEffectDepth),
      smoke_(sword_, "PullSwordSmoke", {}, kEffectDepth) {
  body_.Visible(false);
  ground_.Mask(engine::Box{-100, 0, 100, 400});
}

void PullSword::Pull() {
  sound::SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  look_.Copy(body_);
  body_.WeaponAlpha(0);
  body_.Y(0);
  body_.AboveGround(false);
  sword_.X(0);  // the ending has already drawn him where it sticks
  body_.Play("EX_PULL_SWORD_START");
  body_.Visible(true);
  blade_.Play("MOTION");
}

void PullSword::PullAndAbsorb() {
  constexpr float kOut = 2.8f, kWhip = 3, kLiquid = 3.72f, kSmoke = 4.68f, kMark = 0.88f;
  Pull();
  sword_.X(kReach);
  rabbit_.Play("MOTION");
  hole_.Play("MOTION");
  After<&PullSword::OnPulled>(kOut);
  sound::SE& sounds = sound::SE::Get();
  sounds.Play(EnumSE::SE044_INJECTION_CHAIN_ROLL, kWhip);
  sounds.Play(EnumSE::SE045_INJECTION_LIQUID_DROP, kLiquid);
  sounds.Play(EnumSE::SE046_INJECTION_USAGI_MARK, kSmoke + kMark);
  whip_.Play("MOTION", 1, kWhip);
  liquid_.Play("MOTION", 1, kLiquid);
  smoke_.Play("MOTION", 1, kSmoke);
}

void PullSword::OnPulled() {
  body_.Play("TRANS_STAGE_JUMP_ROLL", 0.5f);
  body_.AboveGround(true);
  fallen_ = 0;
  Enable();
}

/// The sword throws him up as it comes out.
void PullSword::OnFrame(float seconds) {
  constexpr float kRise = 130, kFall = 290;
  fallen_ += seconds;
  body_.Y((kRise - kFall * fallen_) * fallen_);
  if (fallen_ > 1) Disable();  // by then he is deep in the hole
}

void PullSword::Hide() {
  body_.Visible(false);
  for (paper::Effect* const part : {&blade_, &rabbit_, &hole_, &whip_, &liquid_, &smoke_}) part->Stop();
}

FarFall::FarFall(engine::Node& player, const PlayerAnimation& look) : look_(look), body_(player, {}, kPlayerDepth) {
  body_.Visible(false);
}

void FarFall::Play(float seconds) {
  look_.Copy(body_);
  body_.AboveGround(true);
  body_.Play("TRANS_STAGE_JUMP_ROLL");
  body_.Visible(true);
  come_.Start({.From = 0, .To = 1, .Length = seconds});
}

/// Far away he is small and low in the sky; as he comes nearer he grows, and leaves it at the top.
void FarFall::Come(float share) {
  constexpr engine::Point kFar{40, 62}, kOver{-12, 102};
  constexpr float kSmall = 0.2f;
  const float near = share * share;
  body_.Place(kFar + (kOver - kFar) * near);
  body_.Scale(kSmall + (1 - kSmall) * near);
  if (share >= 1) body_.Visible(false);
}

}  // namespace game::player::view
