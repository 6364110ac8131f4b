#include "soil_indicator.h"

#include <algorithm>
#include <cstdlib>

#include "game/core/data_asset_root.h"
#include "game/core/shared_root.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"

namespace game::ui {

/// No crop ever grows there.
static bool InVoid(const UIRoot& ui) { return ui.Stage.Settings.Loaded.NowCategory == StageCategory::VOID; }

class SoilWindow : public View {
 public:
  SoilWindow(UIRoot& ui, engine::Node& layer) : View(layer, "NutrientIndicator"), ui_(ui) { Visible(false); }

  void SlideFill(int from, int to) {
    if (InVoid(ui_)) return;
    const auto share = [](int value) { return std::min(static_cast<float>(value) / 100, 1.f); };  // it may be more
    icon_.Tint(to >= 1 ? engine::kWhite : kEmpty);
    fill_.Start({.From = share(from), .To = share(to), .Length = kAnimation});
    Name(to - from);
    ShowForAWhile();
  }

  void Shake() {
    if (InVoid(ui_)) return;
    icon_.Tint(kEmpty);
    fill_.Stop();
    gauge_.Value(0);
    Name(0);
    shake_.Start({.From = 0, .To = 2, .Length = kAnimation, .Along = &shakeCurve_, .Whole = true});
    ShowForAWhile();
  }

 private:
  /// Writes the name, and by how much the soil has changed.
  void Name(int change) {
    std::string name = ui_.Shared.Data.TextOf(TextID::MSG_NUTRIENT);
    if (change != 0) name += (change > 0 ? " ＋" : " －") + WideDigits(std::abs(change));
    Get<Text>("UI_GlyphText").Write(name);
  }

  static constexpr engine::Colour kEmpty{0, 0, 0, 128};
  static constexpr float kAnimation = 1.44f, kDisplay = 3;  // seconds

  void ShowForAWhile() {
    constexpr float kBelowKeeper = 27;  // so high are the name, the bar and the gauge of a keeper
    Shift({0, ui_.EnemyHP.IsKeeperBarShown() ? -kBelowKeeper : 0});
    CancelAll();
    Visible(true);
    After<&SoilWindow::Hide>(kDisplay);
  }
  void Hide() { Visible(false); }
  void Push(float x) { gauge_.X(rest_ + x); }

  UIRoot& ui_;
  Gauge& gauge_ = Get<Gauge>("Gauge");
  Pic& icon_ = Get<Pic>("Icon");
  engine::Tween fill_{gauge_, &Gauge::Value};
  engine::Tween shake_{*this, &SoilWindow::Push};
  const engine::Curve shakeCurve_ = Design.Curve("ShakeCurve");
  const float rest_ = gauge_.X();
};

void SoilIndicator::SlideFill(int from, int to) { Made().SlideFill(from, to); }

void SoilIndicator::Shake() { Made().Shake(); }

}  // namespace game::ui
