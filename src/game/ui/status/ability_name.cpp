#include "ability_name.h"

namespace GameSystem::UI {

void AbilityName::DisplayPlayerAbilityName(std::string_view) {}
void AbilityName::DisplayEnemyAbilityName(std::string_view) {}

}  // namespace GameSystem::UI
