#include "button_warp_list.h"

namespace GameSystem::UI {

void Button_WarpList::SetSync_UpdateStage() {}
void Button_WarpList::SetVisualize() {}
void Button_WarpList::SetUnvisible() {}
ENUM::Stage Button_WarpList::SelectWarpStageName() const { return {}; }
float Button_WarpList::ToLinkTimeLength(ENUM::Stage) const { return {}; }
void Button_WarpList::SetMemory(ENUM::Stage) {}

}  // namespace GameSystem::UI
