#include "black_fade.h"

namespace GameSystem::UI {

void BlackFade::Fade(float, float, float) {}
void BlackFade::Unvisible() {}

}  // namespace GameSystem::UI
