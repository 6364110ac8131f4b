#include "button_kumonoito.h"

namespace GameSystem::UI {

void Button_KumonoIto::SetSync_VoidSwordDead() {}
void Button_KumonoIto::SetSync_UpdatePlayerGrid() {}
void Button_KumonoIto::SetSync_UpdateStage() {}
bool Button_KumonoIto::OnRope() const { return {}; }
bool Button_KumonoIto::IsRopeAction() const { return {}; }
void Button_KumonoIto::RiseToRope() {}
void Button_KumonoIto::DownToRope() {}
void Button_KumonoIto::RiseUpAnimationY(float) {}
bool Button_KumonoIto::IsVisualized() const { return {}; }
int Button_KumonoIto::RiseCount() const { return {}; }
void Button_KumonoIto::SetVisualize() {}
void Button_KumonoIto::SetUnvisible() {}

}  // namespace GameSystem::UI
