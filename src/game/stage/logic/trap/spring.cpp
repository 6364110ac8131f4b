#include "spring.h"

#include "engine/number.h"
#include "game/sound/se.h"
#include "trap.h"

namespace game::stage {

using sound::SE;

Spring::Spring(TrapElement& trap) : trap_(trap) {
  charge_.OnEnd.To<&Spring::OnStrike>(*this);
  delay_.OnEnd.To<&Spring::OnSunk>(*this);
}

void Spring::Trigger() {
  if (charge_.Enabled() || delay_.Enabled()) return;
  charge_.Start(engine::Seconds(trap_.Bullet.Target.TriggerFrame));
  SE::Get().Play(EnumSE::SE115_TRAP_ONSTAND);
  trap_.List.OnTrigger(trap_);
}

void Spring::Remove() {
  charge_.Stop();
  delay_.Stop();
}

void Spring::OnStrike() {
  SE::Get().Play(EnumSE::SE010_ONDAMAGE_HEAVY_SPEAR);
  if (trap_.TrapName == Trap::NEEDLE) delay_.Start(engine::Seconds(trap_.Bullet.Target.LandingFrame));
  trap_.Shoot(trap_.X, trap_.Y);
  if (trap_.TrapName == Trap::BEAR_TRAP) trap_.Remove();
}

void Spring::OnSunk() { trap_.Remove(); }

}  // namespace game::stage
