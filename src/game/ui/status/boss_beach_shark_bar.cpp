#include "boss_beach_shark_bar.h"

#include <cmath>

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

void BossBeachSharkBar::SetVisualize(float percent) {
  constexpr float kWay = 75;
  Shown().Get("UI_Position").X(std::nearbyint(percent * kWay));
}

}  // namespace GameSystem::UI
