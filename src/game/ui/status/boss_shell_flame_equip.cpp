#include "boss_shell_flame_equip.h"

#include <algorithm>
#include <cmath>

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

constexpr float kBlink = 0.64f;
constexpr int kFlashes = 4;

void BossShellFlameEquip::Toggle(ShellEquip equip, bool on) {
  const auto index = static_cast<std::size_t>(equip);
  Icon& icon = icons_[index];
  if (icon.Shown && icon.On == on) return;
  icon = {.Shown = true, .On = on};
  Draw(index);
}

void BossShellFlameEquip::SetBlink(ShellEquip equip) {
  Icon& icon = icons_[static_cast<std::size_t>(equip)];
  if (!icon.Shown) return;
  icon.Blink = kBlink;
  Enable();
}

void BossShellFlameEquip::SetUnvisible() {
  icons_ = {};
  Disable();
  Hide();
}

void BossShellFlameEquip::OnStage() {
  SetUnvisible();
  DestroyMold();
}

void BossShellFlameEquip::Draw(std::size_t index) {
  if (!view_ || !view_->Visible()) {
    const View& view = Shown();
    constexpr std::array kNames{"ShellSword", "ShellBlade", "ShellLance", "ShellMagro", "ShellRock"};
    for (int i = 0; i < static_cast<int>(kNames.size()); ++i) {
      const std::string_view sprite = view.Told.Word(kNames[static_cast<std::size_t>(i)]);
      view.In("Icon", i).Get<Pic>("Body").Show(sprite);
      view.In("Icon", i).Get<Pic>("Shadow").Show(sprite);
      view.Get("Icon", i).Visible(icons_[static_cast<std::size_t>(i)].Shown);
    }
  }
  const Icon& icon = icons_[index];
  const int place = static_cast<int>(index);
  const bool flash = std::fmod((kBlink - icon.Blink) * kFlashes / kBlink, 1.f) < 0.5f;
  view_->Get("Icon", place).Visible(icon.Shown);
  const Parts& parts = view_->In("Icon", place);
  parts.Get("Body").Visible(icon.On || icon.Blink > 0);
  parts.Get("Shadow").Visible(!icon.On && icon.Blink <= 0);
  parts.Get("Flash").Visible(icon.Blink > 0 && flash);
}

void BossShellFlameEquip::OnFrame(float seconds) {
  bool blinks = false;
  for (std::size_t i = 0; i < icons_.size(); ++i) {
    if (icons_[i].Blink <= 0) continue;
    icons_[i].Blink = std::max(0.f, icons_[i].Blink - seconds);
    if (icons_[i].Blink <= 0) icons_[i].On = true;
    blinks = true;
    Draw(i);
  }
  if (!blinks) Disable();
}

}  // namespace GameSystem::UI
