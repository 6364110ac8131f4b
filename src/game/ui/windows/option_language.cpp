#include "option_language.h"

namespace GameSystem::UI {

void OptionLanguage::Display() {}
void OptionLanguage::SetDestroy() {}
bool OptionLanguage::IsVisualized() const { return {}; }

}  // namespace GameSystem::UI
