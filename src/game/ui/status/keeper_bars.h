#pragma once

#include <array>
#include <vector>

#include "game/ui/feature.h"
#include "game/ui/ui_root.h"

namespace game::ui {

/// The chains that still hold the ash drift's keeper.
class KeeperChain : public PassingView {
 public:
  explicit KeeperChain(UIRoot& ui) : PassingView(ui, "BossAshDriftChain") {}

  void Show(int contentValue);
  void Hide() { PassingView::Hide(); }
  void OnStage() override { Close(); }
};

/// What the forest's keeper still has in his hands; what is spent stays as a shadow.
class KeeperForestBar : public PassingView, public engine::Component {
 public:
  explicit KeeperForestBar(UIRoot& ui) : PassingView(ui, "BossDarkForestBar") {}

  void Arrow(int num, int max) { Count("IconArrow", num, max); }
  void DarkBlade(int num, int max) { Count("IconDarkBlade", num, max); }
  void SilverBlade(int num, int max) { Count("IconSilverBlade", num, max); }
  void Katana(int num, int max) { Count("IconCatana", num, max); }
  void Hide() { Hide(0); }
  void Hide(float delay);
  void OnStage() override;

 private:
  void Count(const char* kind, int num, int max);
  void HideAll() { PassingView::Hide(); }
};

/// How much the castle keeper's shield still bears.
class KeeperGuardBar : public PassingFeature<class GuardGauge> {
 public:
  using PassingFeature::PassingFeature;

  void FollowGuard(float startFill, float endFill, float seconds);
  void Hide();
  void OnStage() override { Close(); }
  bool IsShown() const;
};

/// How far the beach keeper's song has come: a fin along the waves.
class KeeperSharkBar : public PassingView {
 public:
  explicit KeeperSharkBar(UIRoot& ui) : PassingView(ui, "BossBeachSharkBar") {}

  void Show(float percent);
  void Hide() { PassingView::Hide(); }
  void OnStage() override { Close(); }
};

/// The six cells of the mine keeper's ground, and where magma stands in them.
class KeeperMagma : public PassingView, public engine::Component {
 public:
  explicit KeeperMagma(UIRoot& ui) : PassingView(ui, "BossMagMineMagma") {}

  void Show();
  void Hide();
  void OnStage() override;

 private:
  void FindField();
  void Draw();

  int startX_ = 0, startY_ = 0;
};

/// What the tower's keeper has eaten.
class KeeperEatBar : public PassingView {
 public:
  explicit KeeperEatBar(UIRoot& ui) : PassingView(ui, "BossTowerEatBar") {}

  void Show(int count);
  void Follow(int count);
  void Hide() { PassingView::Hide(); }
  void OnStage() override { Close(); }

 private:
  void Draw(int count);

  int count_ = 0;  // when it was first shown
};

enum class ShellEquip { Sword, Blade, Lance, Magro, Rock };

/// What the last keeper holds: five icons that light up, and flash when he strikes with it.
class KeeperEquip : public PassingView, public engine::Component {
 public:
  explicit KeeperEquip(UIRoot& ui) : PassingView(ui, "BossShellFlameEquip") {}

  void Toggle(ShellEquip equip, bool on);
  void Blink(ShellEquip equip);
  void Hide();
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

/// How many hits the void sword still stands.
class KeeperVoidBar : public PassingFeature<class VoidGauge> {
 public:
  using PassingFeature::PassingFeature;

  void Show(float animationTime, int nowHP, int maxHP);
  void Follow(float animationTime, int nowHP, int maxHP);
  void Hide();  ///< until the next stage; the value goes on
  float Fill() const;
  void OnStage() override { Close(); }
};

/// All gauges of a keeper, below the map. Where nobody fights him none is seen, and each fight begins with none.
class KeepersGauges : public Feature {
 public:
  explicit KeepersGauges(UIRoot& ui);

  void Open() {
    Close();
    layer_.Visible(true);
  }
  bool IsOpen() const { return layer_.Visible(); }
  void Close();

 private:
  const std::vector<Feature*> gauges_;
};

}  // namespace game::ui
