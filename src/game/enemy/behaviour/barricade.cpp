#include "barricade.h"

#include "behaviour_kind.h"
#include "game/effect/effects.h"
#include "game/sound/se.h"

namespace game::enemy {

void Barricade::Play(std::string_view state) const { View().EnemyAnimation.PlayPose(state, 0); }

void Barricade::FallDown() const {
  constexpr float kFallTime = 0.52f;  // as in the clip FELLED, and until `EnemyAnimation::Dead` scatters the leaves
  const auto& drawn = View().DrawnPlace;
  effect::Effects::Get().Smoke.LandingSmoke.GoBothWays(kFallTime, drawn.ViewX() + 21, drawn.ViewY() - 4);
  sound::SE::Get().Play(EnumSE::SE068_ASHRABBIT_DOWN, kFallTime);
}

static const BehaviourKind kKind("AI_Barricade", Make<Barricade>);

}  // namespace game::enemy
