#include "opening.h"

namespace GameSystem::UI {

void Opening::SetVisualize() {}
bool Opening::IsComplated() const { return {}; }
void Opening::FadeOut(float) {}
void Opening::SetUnvisible() {}
void Opening::DestroyMold() {}

}  // namespace GameSystem::UI
