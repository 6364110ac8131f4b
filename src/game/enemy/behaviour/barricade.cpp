#include "barricade.h"

#include "behaviour_kind.h"
#include "game/effect/effect.h"

namespace game::enemy {

using sound::SE;

namespace {

constexpr float kFallTime = 0.52f;

}  // namespace

void Barricade::Play(std::string_view state) const { View().EnemyAnimation.PlayPose(state, 0); }

void Barricade::FallDown() const {
  const auto& drawn = View().DrawnPlace;
  effect::Effect::Get().Smoke.LandingSmoke.GoBothWays(kFallTime, drawn.ViewX() + 21, drawn.ViewY() - 4);
  SE::Get().Play(EnumSE::SE068_ASHRABBIT_DOWN, kFallTime);
}

bool Barricade::IsAlive() const { return Logic().HP.Current() > 0; }

static const BehaviourKind kMind("AI_Barricade", Make<Barricade>);

}  // namespace game::enemy
