#include "nutrient_indicator.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "engine/learnt_names.h"
#include "engine/tween.h"
#include "game/core/data_asset_root.h"
#include "game/core/singleton_root.h"
#include "game/core/static.h"
#include "game/enemy/enemy_manager.h"
#include "game/player/model/player_model.h"
#include "game/player/model/travel.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

constexpr auto kMeaning = engine::Named<ENUM::TextID>("MSG_NUTRIENT_TOLD");
constexpr float kLook = 1;  // seconds between two looks for a moment of peace

static bool InVoid(const UIRoot& ui) {
  return ui.Stage.Primary.Infomation.StageCategory_Now == ENUM::StageCategory::VOID;
}

class NutrientWindow : public View {
 public:
  NutrientWindow(UIRoot& ui, engine::Node& layer) : View(layer, "NutrientIndicator"), ui_(ui) { Visible(false); }

  void FillAnimation(int start, int end) {
    if (InVoid(ui_)) return;
    const auto share = [](int value) { return std::min(static_cast<float>(value) / 100, 1.f); };
    icon_.Tint(end >= 1 ? engine::kWhite : kEmpty);
    fill_.Start({.From = share(start), .To = share(end), .Length = kAnimation});
    Name(end - start);
    if (start == end) icon_.Show("soil");  // what it is, and not why it shows
    ShowForAWhile();
  }

  void ShakeAnimation() {
    if (InVoid(ui_)) return;
    icon_.Tint(kEmpty);
    fill_.Stop();
    gauge_.Value(0);
    Name(0);
    shake_.Start({.From = 0, .To = 2, .Length = kAnimation, .Along = &shakeCurve_, .Whole = true});
    ShowForAWhile();
  }

  void Hide() {
    fill_.Stop();
    Visible(false);
  }

 private:
  /// With what it has just got or given, and the thing that rotted or grew: that is why it shows.
  void Name(int change) {
    std::string name = ui_.Singleton.DataAsset.GetTextTag(ENUM::TextID::MSG_NUTRIENT);
    if (change != 0) name += (change > 0 ? " ＋" : " －") + STATIC::IntToLargeFontString(std::abs(change));
    Get<Text>("UI_GlyphText").Write(name);
    const ENUM::ItemName cause = ui_.Stage.Nutrient.Cause();
    if (cause != ENUM::ItemName::NONE) icon_.ShowItem(ui_.Singleton.DataAsset.GetPlayer(cause).ICON_UI);
  }

  static constexpr engine::Colour kEmpty{0, 0, 0, 128};
  static constexpr float kAnimation = 1.44f, kDisplay = 3;

  void ShowForAWhile() {
    constexpr float kBelowKeeper = 27;  // his name, his bar and his gauge
    Shift({0, ui_.EnemyHP.IsVisualized_BossBar() ? -kBelowKeeper : 0});
    CancelAll();
    Visible(true);
    After<&NutrientWindow::Hide>(kDisplay);
  }
  void Shake(float x) { gauge_.X(from_ + x); }

  UIRoot& ui_;
  Gauge& gauge_ = Get<Gauge>("Gauge");
  Pic& icon_ = Get<Pic>("Icon");
  engine::Tween fill_{gauge_, &Gauge::Value};
  engine::Tween shake_{*this, &NutrientWindow::Shake};
  const engine::Curve shakeCurve_ = Told.Curve("ShakeCurve");
  const float from_ = gauge_.X();
};

/// Nothing depends on it in the first lands: a newcomer has enough to learn there.
void NutrientIndicator::FillAnimation(int startValue, int endValue) {
  if (IsLearning()) return;
  Made().FillAnimation(startValue, endValue);
  if (!std::exchange(isMet_, true)) Tell();
}

void NutrientIndicator::OnStage() {
  constexpr float kNamed = 4;  // the place says first what it is called
  DestroyMold();
  CancelAll();
  if (isMet_ && !isRead_) After<&NutrientIndicator::Tell>(kNamed);
}

/// On the first journey it is explained where it shows, as soon as there is peace.
void NutrientIndicator::Tell() {
  constexpr float kRead = 3;
  isRead_ = isRead_ || ui_.MessageBox.Tells(kMeaning);  // he has asked
  if (isRead_ || IsLearning() || InVoid(ui_) || Stage().Primary.Infomation.ComplatedGameCount > 0) return;
  if (!IsInPeace() || ui_.MessageBox.IsShown()) return After<&NutrientIndicator::Tell>(kLook);
  const auto& soil = Stage().Nutrient;
  const bool isNew = Made().Visible();  // the change that it shows
  Made().FillAnimation(isNew ? soil.PrevValue() : soil.NowValue(), soil.NowValue());
  ui_.MessageBox.Explain(kMeaning);
  After<&NutrientIndicator::Event_Read>(kRead);
}

/// A blow may have ended it.
void NutrientIndicator::Event_Read() {
  isRead_ = ui_.MessageBox.IsShown();
  if (!isRead_) After<&NutrientIndicator::Tell>(kLook);
}

std::string NutrientIndicator::MeaningAt(engine::Point place) const {
  constexpr engine::Point kSign{44, 16}, kMiddle{16, 0};
  const bool holds =
      window_ && window_->Visible() && engine::Box::Around(window_->WorldPlace() + kMiddle, kSign).Holds(place);
  return holds ? Data().GetTextTag(kMeaning) : std::string();
}

void NutrientIndicator::ShakeAnimation() {
  if (!IsLearning()) Made().ShakeAnimation();
}

}  // namespace GameSystem::UI
