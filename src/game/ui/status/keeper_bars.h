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

  void Show(int links);  ///< so many chains are left
  using PassingView::Hide;
  void OnStage() override { Close(); }
};

/// The arrows, blades or other actions that the keeper of the forest or of the bamboo has left. Spent ones are shadows.
class KeeperForestBar : public PassingView, public engine::Component {
 public:
  explicit KeeperForestBar(UIRoot& ui) : PassingView(ui, "BossDarkForestBar") {}

  void Arrow(int left, int all) { Count("IconArrow", left, all); }
  void DarkBlade(int left, int all) { Count("IconDarkBlade", left, all); }
  void SilverBlade(int left, int all) { Count("IconSilverBlade", left, all); }
  void Katana(int left, int all) { Count("IconCatana", left, all); }
  void Hide(float delay = 0);
  void OnStage() override { Close(); }

 private:
  void Count(const char* kind, int left, int all);
  void HideNow() { PassingView::Hide(); }
};

/// How much the castle keeper's shield still bears.
class KeeperGuardBar : public PassingFeature<class GuardGauge> {
 public:
  using PassingFeature::PassingFeature;

  void FollowGuard(float from, float to, float seconds);
  void Hide();
  void OnStage() override { Close(); }
};

/// How far the beach keeper's song has come: a shark's fin that moves along the waves.
class KeeperSharkBar : public PassingView {
 public:
  explicit KeeperSharkBar(UIRoot& ui) : PassingView(ui, "BossBeachSharkBar") {}

  void Show(float share);
  using PassingView::Hide;
  void OnStage() override { Close(); }
};

/// The six cells of the mine keeper's ground, with his magma on them.
class KeeperMagma : public PassingView, public engine::Component {
 public:
  explicit KeeperMagma(UIRoot& ui) : PassingView(ui, "BossMagMineMagma") {}

  void Show(int startX, int y);  ///< the first of these cells
  void Hide();
  void OnStage() override;

 private:
  void Draw();

  int startX_ = 0, y_ = 0;
};

/// How many of three dishes the tower's keeper has eaten.
class KeeperEatBar : public PassingView {
 public:
  explicit KeeperEatBar(UIRoot& ui) : PassingView(ui, "BossTowerEatBar") {}

  void Show(int count);
  void OnStage() override { Close(); }
};

enum class ShellEquip { Sword, Blade, Lance, Magro, Rock };

/// The five weapons of the last keeper. An icon is lit while he has that weapon, and flashes when he strikes with it.
class KeeperEquip : public PassingView, public engine::Component {
 public:
  explicit KeeperEquip(UIRoot& ui) : PassingView(ui, "BossShellFlameEquip") {}

  void Toggle(ShellEquip equip, bool on);
  void Blink(ShellEquip equip);
  void Hide();
  void OnStage() override { Hide(); }

 private:
  struct Icon {
    bool On = false;
    float Blink = 0;  // for so many seconds
  };

  void ShowAll();
  void Draw(std::size_t index);
  void OnFrame(float seconds) override;

  std::array<Icon, 5> icons_;
};

/// How many more hits fell the void sword.
class KeeperVoidBar : public PassingFeature<class VoidGauge> {
 public:
  using PassingFeature::PassingFeature;

  void Show(float seconds, int left, int all);
  void Follow(float seconds, int left, int all);  ///< if it is shown
  void Hide();                                    ///< until the next fight
  void OnStage() override { Close(); }
};

/// Shows the gauges of keepers during a fight with one, and only then. Each fight begins without any.
class KeepersGauges : public Feature {
 public:
  explicit KeepersGauges(UIRoot& ui);

  void Open() {
    Close();
    isOpen_ = true;
    layer_.Visible(true);
  }
  bool IsOpen() const { return isOpen_; }  ///< the layer does not tell it: `Fade` hides and shows that
  void Close();

 private:
  const std::vector<Feature*> gauges_;
  bool isOpen_ = false;
};

}  // namespace game::ui
