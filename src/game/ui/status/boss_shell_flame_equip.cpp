#include "boss_shell_flame_equip.h"

namespace GameSystem::UI {

void BossShellFlameEquip::Toggle(ShellEquip, bool) {}
void BossShellFlameEquip::SetBlink(ShellEquip) {}
void BossShellFlameEquip::SetUnvisible() {}
void BossShellFlameEquip::SetSync_UpdateStage() {}

}  // namespace GameSystem::UI
