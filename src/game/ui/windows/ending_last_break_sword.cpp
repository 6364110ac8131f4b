#include "ending_last_break_sword.h"

namespace GameSystem::UI {

void Ending_LastBreakSword::SetVisualize() {}

}  // namespace GameSystem::UI
