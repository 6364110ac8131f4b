#include "engine/log.h"
#include "game/core/data_asset_enemy.h"
#include "game/effect/effect.h"
#include "game/sound/se.h"
#include "trap.h"

namespace game::stage {

namespace {

constexpr float kLife = 15;
constexpr float kFeverLife = 8;
constexpr float kFeverStep = 0.1f;
constexpr float kFirstStep = 0.48f;
constexpr float kSmokeSteps[] = {0.24f, 0.12f, 0.048f};  // until the next one
constexpr int kSmokes = 3;
constexpr float kBurnStep = 0.08f;
constexpr float kSmokeViewY = 12;

/// Hot ground. It smokes three times under whoever steps on it, then burns him as long as he stays; where it has broken
/// out it burns at once.
class Magma : public Mechanism {
 public:
  Magma(TrapSlot& trap, float seconds) : trap_(trap) {
    life_.OnEnd.To<&Magma::OnCooled>(*this);
    step_.OnEnd.To<&Magma::OnTimer>(*this);
    if (sleeps_) return;
    life_.Start(burns_ ? kFeverLife : seconds > 0 ? seconds : kLife);
    step_.Start(burns_ ? kFeverStep : kFirstStep);
    if (!burns_) engine::LogInformation("CreateMagma = ", life_.Length());
  }

  void Trigger() override {
    if (!sleeps_ || step_.Enabled()) return;
    stepCount_ = 0;
    step_.Start(kFirstStep);
    trap_.List.OnTrigger(trap_);
  }

 private:
  void OnCooled() { trap_.Remove(); }
  void OnTimer() {
    if (burns_) {
      step_.Start(kFeverStep);
      if (trap_.IsOccupied() && trap_.Shoot(trap_.X, trap_.Y)) Smoke();
    } else if (!trap_.IsOccupied()) {
      stepCount_ = 0;
      if (!sleeps_) step_.Start(engine::Seconds(1));
    } else if (stepCount_ < kSmokes) {
      step_.Start(kSmokeSteps[stepCount_++]);
      Smoke();
    } else {
      step_.Start(kBurnStep);
      if (trap_.Shoot(trap_.X, trap_.Y)) return;
      stepCount_ = 0;
      if (sleeps_) step_.Stop();
    }
  }
  void Smoke() {
    sound::SE::Get().Play(EnumSE::SE138_MAGMA_TRAP);
    effect::Effect::Get().Smoke.BreakSmoke.PlaySmall(trap_.ViewX(), trap_.ViewY() - kSmokeViewY);
  }

  TrapSlot& trap_;
  const bool sleeps_ = trap_.TrapName == Trap::MAGMA_INFINITE, burns_ = trap_.TrapName == Trap::MAGMA_FEVER;
  engine::CountTimer life_;
  engine::CountTimer step_;
  int stepCount_ = 0;
};

const TrapKind::Traits kHot{
    .Shot = {.Damage = {.DamageValue = 8, .IgnoreDodge = true, .IgnoreInvincible = true, .IgnoreSwingReflection = true},
             .Effect = {.OnDamageEffect = OnDamageEffect::MAGMA_SMOKE, .OnDamageSound = EnumSE::SE138_MAGMA_TRAP}},
    .Rate = &DataAsset_Enemy::DAMAGE_RATE_TRAP_MAGMA,
    .Family = "MAGMA",
    .IsHot = true};
const TrapKind kKinds[] = {{"MAGMA_FINITE", Make<Magma>, kHot},
                           {"MAGMA_INFINITE", Make<Magma>, kHot, '%'},
                           {"MAGMA_FEVER", Make<Magma>, kHot}};

}  // namespace

}  // namespace game::stage
