#include "keeper_bars.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/ui/status/chance_dance.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

void KeeperChain::Show(int links) {
  const View& view = Shown();
  const int all = view.Design.Find("CHAIN_CONTENT")->Count;
  for (int i = 0; i < all; ++i) view.Get("CHAIN_CONTENT", i).Visible(i < links);
}

void KeeperForestBar::Count(const char* kind, int left, int all) {
  CancelAll();
  const View& view = Shown();
  const std::string_view sprite = view.Design.Word(kind);
  const int icons = view.Design.Find("BarIcon")->Count;
  for (int i = 0; i < icons; ++i) {
    const Parts& icon = view.In("BarIcon", i);
    icon.Get<Pic>("Body").Show(sprite);
    icon.Get<Pic>("Shadow").Show(sprite);
    icon.Get("Body").Visible(i < left);
    icon.Get("Shadow").Visible(i >= left && i < all);
  }
}

void KeeperForestBar::Hide(float delay) {
  CancelAll();
  if (delay > 0) return After<&KeeperForestBar::HideNow>(delay);
  HideNow();
}

class GuardGauge : public View {
 public:
  GuardGauge(UIRoot&, engine::Node& layer) : View(layer, "BossGuardBar") {}

  GaugeSlide Bar{Get<Gauge>("Bar"), Design};
};

void KeeperGuardBar::FollowGuard(float from, float to, float seconds) {
  Made().Visible(true);
  window_->Bar.Start(from, to, seconds);
}

void KeeperGuardBar::Hide() {
  if (window_) window_->Visible(false);
}

void KeeperSharkBar::Show(float share) {
  constexpr float kWay = 75;  // from the song's beginning to its end
  Shown().Get("UI_Position").X(std::nearbyint(share * kWay));
}

void KeeperMagma::Show(int startX, int y) {
  startX_ = startX;
  y_ = y;
  Shown();
  CancelAll();
  Draw();
}

void KeeperMagma::Hide() {
  CancelAll();
  PassingView::Hide();
}

void KeeperMagma::OnStage() {
  CancelAll();
  Close();
}

void KeeperMagma::Draw() {
  for (int i = 0; i < 6; ++i) {
    const Trap trap = Stage().Things.Trap.Find(startX_ + i, y_);
    const char* const sprite = trap == Trap::MAGMA_FEVER      ? "FeverMagma"
                               : trap == Trap::MAGMA_INFINITE ? "InfiniteMagma"
                                                              : "NormalGround";  // magma of a thrown stone is not his
    view_->Get<Pic>("Ground", i).Show(view_->Design.Word(sprite));
  }
  After<&KeeperMagma::Draw>(1);  // magma comes and goes by itself
}

void KeeperEatBar::Show(int count) {
  const View& view = Shown();
  constexpr std::array kIcons{"EatIconA", "EatIconB", "EatIconC"};
  for (int i = 0; i < static_cast<int>(kIcons.size()); ++i) {
    const Parts& eat = view.In("Eat", i);
    const std::string_view icon = view.Design.Word(kIcons[static_cast<std::size_t>(i)]);
    eat.Get<Pic>("Icon").Show(icon);
    eat.Get<Pic>("Shadow").Show(icon);
    eat.Get("Icon").Visible(i < count);
    eat.Get("Shadow").Visible(i >= count);
  }
}

constexpr float kBlink = 0.64f;  // seconds
constexpr int kFlashes = 4;      // in that time

void KeeperEquip::Toggle(ShellEquip equip, bool on) {
  if (!IsOpen()) ShowAll();
  const auto index = static_cast<std::size_t>(equip);
  if (icons_[index].On == on) return;
  icons_[index] = {.On = on};  // a flash ends here
  Draw(index);
}

void KeeperEquip::Blink(ShellEquip equip) {
  if (!IsOpen()) return;
  icons_[static_cast<std::size_t>(equip)].Blink = kBlink;
  Enable();
}

void KeeperEquip::Hide() {
  icons_ = {};
  Disable();
  Close();
}

void KeeperEquip::ShowAll() {
  const View& view = Shown();
  constexpr std::array kNames{"ShellSword", "ShellBlade", "ShellLance", "ShellMagro", "ShellRock"};
  for (int i = 0; i < static_cast<int>(kNames.size()); ++i) {
    const std::string_view sprite = view.Design.Word(kNames[static_cast<std::size_t>(i)]);
    view.In("Icon", i).Get<Pic>("Body").Show(sprite);
    view.In("Icon", i).Get<Pic>("Shadow").Show(sprite);
  }
}

void KeeperEquip::Draw(std::size_t index) {
  const Icon& icon = icons_[index];
  const bool flash = std::fmod((kBlink - icon.Blink) * kFlashes / kBlink, 1.f) < 0.5f;
  const Parts& parts = view_->In("Icon", static_cast<int>(index));
  parts.Get("Body").Visible(icon.On);
  parts.Get("Shadow").Visible(!icon.On);
  parts.Get("Flash").Visible(icon.Blink > 0 && flash);
}

void KeeperEquip::OnFrame(float seconds) {
  bool blinks = false;
  for (std::size_t i = 0; i < icons_.size(); ++i) {
    if (icons_[i].Blink <= 0) continue;
    icons_[i].Blink = std::max(0.f, icons_[i].Blink - seconds);
    blinks = true;
    Draw(i);
  }
  if (!blinks) Disable();
}

class VoidGauge : public View {
 public:
  VoidGauge(UIRoot&, engine::Node& layer) : View(layer, "BossVoidHpBar") {}

  GaugeSlide Bar{Get<Gauge>("Fill"), Design};
  float Fill = 0;
};

void KeeperVoidBar::Show(float seconds, int left, int all) {
  Made();
  Follow(seconds, left, all);
}

void KeeperVoidBar::Follow(float seconds, int left, int all) {
  if (!window_) return;
  const float fill = static_cast<float>(left) / static_cast<float>(all);
  window_->Bar.Start(std::exchange(window_->Fill, fill), fill, seconds);
}

void KeeperVoidBar::Hide() {
  if (window_) window_->Visible(false);
}

KeepersGauges::KeepersGauges(UIRoot& ui)
    : Feature(ui),
      gauges_{&ui.KeeperVoidBar,   &ui.KeeperEatBar,   &ui.KeeperEquip, &ui.KeeperMagma, &ui.KeeperGuardBar,
              &ui.KeeperForestBar, &ui.KeeperSharkBar, &ui.KeeperChain, &ui.ChanceDance} {
  layer_.Visible(false);
  for (Feature* const gauge : gauges_) gauge->Hang(layer_);
}

void KeepersGauges::Close() {
  isOpen_ = false;
  layer_.Visible(false);
  for (Feature* const gauge : gauges_) gauge->OnStage();  // as a new stage does, this takes all of it away
}

}  // namespace game::ui
