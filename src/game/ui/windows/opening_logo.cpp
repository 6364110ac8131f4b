#include "opening_logo.h"

namespace GameSystem::UI {

void OpeningLogo::Display() {}
bool OpeningLogo::IsComplated() const { return {}; }
void OpeningLogo::DestroyMold() {}

}  // namespace GameSystem::UI
