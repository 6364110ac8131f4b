#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

enum class ShellEquip { Sword, Blade, Lance, Magro, Rock };

/// What the last keeper holds: five icons that light up and blink.
class BossShellFlameEquip : public Feature {
 public:
  using Feature::Feature;

  void Toggle(ShellEquip equip, bool on);
  void SetBlink(ShellEquip equip);
  void SetUnvisible();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
