#include "magma.h"

#include "engine/log.h"
#include "engine/number.h"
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

}  // namespace

Magma::Magma(TrapElement& trap) : trap_(trap) {
  life_.OnEnd.To<&Magma::OnCooled>(*this);
  step_.OnEnd.To<&Magma::OnTimer>(*this);
}

void Magma::Create(float timeLength) {
  stepCount_ = 0;
  if (trap_.TrapName == Trap::MAGMA_INFINITE) return;
  const bool fever = trap_.TrapName == Trap::MAGMA_FEVER;
  life_.Start(fever ? kFeverLife : timeLength > 0 ? timeLength : kLife);
  step_.Start(fever ? kFeverStep : kFirstStep);
  if (!fever) engine::LogInformation("CreateMagma = ", life_.Length());
}

void Magma::Trigger() {
  if (trap_.TrapName != Trap::MAGMA_INFINITE || step_.Enabled()) return;
  stepCount_ = 0;
  step_.Start(kFirstStep);
  trap_.List.OnTrigger(trap_);
}

void Magma::Remove() {
  life_.Stop();
  step_.Stop();
}

void Magma::OnCooled() { trap_.Remove(); }

void Magma::OnTimer() {
  if (trap_.TrapName == Trap::MAGMA_FEVER) {
    step_.Start(kFeverStep);
    if (trap_.IsOccupied() && trap_.Shoot(trap_.X, trap_.Y)) Smoke();
    return;
  }
  const bool sleeps = trap_.TrapName == Trap::MAGMA_INFINITE;
  if (!trap_.IsOccupied()) {
    stepCount_ = 0;
    if (!sleeps) step_.Start(engine::Seconds(1));
  } else if (stepCount_ < kSmokes) {
    step_.Start(kSmokeSteps[stepCount_++]);
    Smoke();
  } else {
    step_.Start(kBurnStep);
    if (trap_.Shoot(trap_.X, trap_.Y)) return;
    stepCount_ = 0;
    if (sleeps) step_.Stop();
  }
}

void Magma::Smoke() {
  sound::SE::Get().Play(EnumSE::SE138_MAGMA_TRAP);
  effect::Effect::Get().Smoke.BreakSmoke.PlaySmall(trap_.ViewX(), trap_.ViewY() - kSmokeViewY);
}

}  // namespace game::stage
