#include "engine/log.h"
#include "game/core/data_asset_enemy.h"
#include "game/effect/effects.h"
#include "game/names/hit_effect.h"
#include "game/sound/se.h"
#include "trap.h"

namespace game::stage {

namespace {

// Times are in seconds.
constexpr float kLife = 15;
constexpr float kFeverLife = 8;
constexpr float kFeverStep = 0.1f;
constexpr float kFirstStep = 0.48f;
constexpr float kSmokeSteps[] = {0.24f, 0.12f, 0.048f};  // after each smoke
constexpr float kBurnStep = 0.08f;
constexpr float kSmokeBelowCell = 12;

/// Hot ground. It smokes three times under whoever steps on it, then burns him until he leaves. MAGMA_FEVER burns him
/// at once. MAGMA_INFINITE belongs to the stage: it never cools, and waits until somebody steps on it.
class Magma : public Mechanism {
 public:
  Magma(TrapSlot& trap, float seconds) : trap_(trap) {
    life_.OnEnd.To<&Magma::OnCooled>(*this);
    step_.OnEnd.To<&Magma::OnTimer>(*this);
    if (isInfinite_) return;
    life_.Start(isFever_ ? kFeverLife : seconds > 0 ? seconds : kLife);  // a fever takes no other length
    step_.Start(isFever_ ? kFeverStep : kFirstStep);
    if (!isFever_) engine::LogInformation("CreateMagma = ", life_.Length());
  }

  void Trigger() override {
    if (!isInfinite_ || step_.Enabled()) return;  // the others began when they were made
    step_.Start(kFirstStep);
  }

 private:
  void OnCooled() { trap_.Remove(); }
  void OnTimer() {
    if (isFever_) {
      step_.Start(kFeverStep);
      if (trap_.IsOccupied() && trap_.Shoot(trap_.X, trap_.Y)) Smoke();
    } else if (!trap_.IsOccupied()) {
      smokes_ = 0;
      // Endless magma sleeps until the next step onto it, also under a player who only now takes off his boots.
      if (!isInfinite_) step_.Start(engine::Seconds(1));  // a frame: whoever comes sees the smoke at once
    } else if (smokes_ < std::ssize(kSmokeSteps)) {
      step_.Start(kSmokeSteps[smokes_++]);
      Smoke();
    } else {
      step_.Start(kBurnStep);
      if (trap_.Shoot(trap_.X, trap_.Y)) return;  // else nothing can hurt him now
      smokes_ = 0;
      if (isInfinite_) step_.Stop();  // until the next one steps on it
    }
  }
  void Smoke() {
    sound::SE::Get().Play(EnumSE::SE138_MAGMA_TRAP);
    effect::Effects::Get().Smoke.BreakSmoke.PlaySmall(trap_.ViewX(), trap_.ViewY() - kSmokeBelowCell);
  }

  TrapSlot& trap_;
  const bool isInfinite_ = trap_.TrapName == Trap::MAGMA_INFINITE;
  const bool isFever_ = trap_.TrapName == Trap::MAGMA_FEVER;
  engine::CountTimer life_;
  engine::CountTimer step_;
  int smokes_ = 0;  // under whoever stands there
};

const TrapTraits kHot{
    .Shot = {.Damage = {.DamageValue = 8, .IgnoreDodge = true},
             .Effect = {.OnDamageEffect = OnDamageEffect::MAGMA_SMOKE, .OnDamageSound = EnumSE::SE138_MAGMA_TRAP}},
    .Rate = &DataAsset_Enemy::DAMAGE_RATE_TRAP_MAGMA,
    .Family = "MAGMA",
    .IsHot = true};
const TrapKind kKinds[] = {{"MAGMA_FINITE", Make<Magma>, kHot},
                           {"MAGMA_INFINITE", Make<Magma>, kHot, '%'},
                           {"MAGMA_FEVER", Make<Magma>, kHot}};

}  // namespace

}  // namespace game::stage
