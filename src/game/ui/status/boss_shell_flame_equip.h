#pragma once

#include <array>

#include "engine/component.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

enum class ShellEquip { Sword, Blade, Lance, Magro, Rock };

/// What the last keeper holds: five icons that light up, and flash when he strikes with it.
class BossShellFlameEquip : public PassingView, public engine::Component {
 public:
  explicit BossShellFlameEquip(UIRoot& ui) : PassingView(ui, "BossShellFlameEquip") {}

  void Toggle(ShellEquip equip, bool on);
  void SetBlink(ShellEquip equip);
  void SetUnvisible();
  void OnStage() override;

 private:
  struct Icon {
    bool Shown = false;
    bool On = false;
    float Blink = 0;  // seconds that are left
  };

  void Draw(std::size_t index);
  void OnFrame(float seconds) override;

  std::array<Icon, 5> icons_;
};

}  // namespace GameSystem::UI
