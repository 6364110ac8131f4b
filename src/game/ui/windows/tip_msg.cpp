#include "tip_msg.h"

namespace GameSystem::UI {

void TipMsg::SetVisualize(ENUM::MsgBoard, int, int, float, float) {}
void TipMsg::SetUnvisible() {}
void TipMsg::SetDestroy() {}

}  // namespace GameSystem::UI
