#include "option_toggle.h"

namespace GameSystem::UI {

void OptionToggle::Display() {}
void OptionToggle::SetAutoSave() {}
void OptionToggle::Hide() {}

}  // namespace GameSystem::UI
