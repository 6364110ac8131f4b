#include "keeper_bars.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "game/actor_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/stage/logic/field.h"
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
  if (!IsOpen()) return;
  CancelAll();
  if (delay > 0) return After<&KeeperForestBar::HideAll>(delay);
  PassingView::Hide();
}

void KeeperForestBar::OnStage() {
  CancelAll();
  Close();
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

bool KeeperGuardBar::IsShown() const { return window_ && window_->Visible(); }

void KeeperSharkBar::Show(float share) {
  constexpr float kWay = 75;  // from the song's beginning to its end
  Shown().Get("UI_Position").X(std::nearbyint(share * kWay));
}

void KeeperMagma::Show() {
  if (!IsOpen()) FindField();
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

/// The six cells begin where the keeper's field does.
void KeeperMagma::FindField() {
  startX_ = startY_ = 0;
  for (const auto& enemy : ui_.Actors.Enemies.All) {
    const auto& logic = enemy.Logic;
    if (logic.ID() != Enemy::BOSS_MAGMAMINE_GIGANTHAMMER || logic.HP.Current() <= 0) continue;
    startY_ = logic.Grid.Y();
    if (const auto* const ground = Stage().Field.GroundAt(logic.Grid.X(), startY_)) startX_ = ground->FieldMinX;
    return;
  }
}

void KeeperMagma::Draw() {
  for (int i = 0; i < 6; ++i) {
    const Trap trap = Stage().Things.Trap.Find(startX_ + i, startY_);
    const char* const sprite = trap == Trap::MAGMA_FEVER      ? "FeverMagma"
                               : trap == Trap::MAGMA_INFINITE ? "InfiniteMagma"
                                                              : "NormalGround";  // also magma of a thrown stone
    view_->Get<Pic>("Ground", i).Show(view_->Design.Word(sprite));
  }
  After<&KeeperMagma::Draw>(1);  // magma comes and goes by itself
}

void KeeperEatBar::Show(int count) {
  Shown();
  Follow(count);
}

void KeeperEatBar::Follow(int count) {
  if (!IsOpen()) return;
  constexpr std::array kIcons{"EatIconA", "EatIconB", "EatIconC"};
  for (int i = 0; i < static_cast<int>(kIcons.size()); ++i) {
    const Parts& eat = view_->In("Eat", i);
    const std::string_view icon = view_->Design.Word(kIcons[static_cast<std::size_t>(i)]);
    eat.Get<Pic>("Icon").Show(icon);
    eat.Get<Pic>("Shadow").Show(icon);
    eat.Get("Icon").Visible(i < count);
    eat.Get("Shadow").Visible(i >= count);
  }
}

constexpr float kBlink = 0.64f;  // seconds
constexpr int kFlashes = 4;      // in that time

void KeeperEquip::Toggle(ShellEquip equip, bool on) {
  const auto index = static_cast<std::size_t>(equip);
  Icon& icon = icons_[index];
  if (icon.Shown && icon.On == on) return;
  icon = {.Shown = true, .On = on};  // a flash ends here
  Draw(index);
}

void KeeperEquip::Blink(ShellEquip equip) {
  Icon& icon = icons_[static_cast<std::size_t>(equip)];
  if (!icon.Shown) return;
  icon.Blink = kBlink;
  Enable();
}

void KeeperEquip::Hide() {
  icons_ = {};
  Disable();
  PassingView::Hide();
}

void KeeperEquip::OnStage() {
  Hide();
  Close();
}

void KeeperEquip::Draw(std::size_t index) {
  if (!view_ || !view_->Visible()) {
    const View& view = Shown();
    constexpr std::array kNames{"ShellSword", "ShellBlade", "ShellLance", "ShellMagro", "ShellRock"};
    for (int i = 0; i < static_cast<int>(kNames.size()); ++i) {
      const std::string_view sprite = view.Design.Word(kNames[static_cast<std::size_t>(i)]);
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

void KeeperEquip::OnFrame(float seconds) {
  bool blinks = false;
  for (std::size_t i = 0; i < icons_.size(); ++i) {
    if (icons_[i].Blink <= 0) continue;
    icons_[i].Blink = std::max(0.f, icons_[i].Blink - seconds);
    if (icons_[i].Blink <= 0) icons_[i].On = true;  // the keeper has what he strikes with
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
  if (window_) return;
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

float KeeperVoidBar::Fill() const { return window_ ? window_->Fill : 0; }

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
