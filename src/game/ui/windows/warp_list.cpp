#include "warp_list.h"

#include <algorithm>
#include <deque>

#include "engine/learnt_names.h"
#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"
#include "game/player/input/input.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/windows/message_box.h"
#include "warp_point.h"

namespace game::ui {

constexpr float kSlideTime = 1, kHeight = 64;  // it comes down from behind the upper edge of the screen

class WarpWindow : public View {
 public:
  WarpWindow(UIRoot& ui, engine::Node& layer) : View(layer, "Button_WarpList"), ui_(ui) {
    for (const LayoutPart& part : Design.Parts) {
      if (part.Kind != "point") continue;
      points_.emplace_back(roads_, front_, part);
      points_.back().OnClick.To<&WarpWindow::OnTap>(*this);
    }
  }

  void Open() {
    CancelAll();
    if (!isOpen_) slide_.Start({.From = kHeight, .To = 0, .Length = kSlideTime, .Along = &curve_, .Whole = true});
    isOpen_ = true;
    for (WarpPoint& point : points_) {
      point.Show(Memory().Knows(point.Stage()), point.Stage() == ui_.Stage.Settings.Loaded.Now);
    }
    ShowTitle();
  }

  void Close() {
    if (!std::exchange(isOpen_, false)) return;
    slide_.Start({.From = 0, .To = kHeight, .Length = kSlideTime, .Along = &curve_, .Whole = true});
    CancelAll();
    After<&WarpWindow::Remove>(kSlideTime);
  }

  void GrowRoad(game::Stage stage) {
    const auto point = std::ranges::find(points_, stage, &WarpPoint::Stage);
    if (point != points_.end()) point->GrowRoad(ui_.WarpList.RoadTime(stage));
  }

  Stage Selected() const { return selected_; }

 private:
  void Slide(float y) { Shift({0, y}); }
  void Remove() { ui_.WarpList.Close(); }  // a road that still grows is not heard any more

  /// While the hero knows only one point, the title says so. Whoever knows the last one needs no title.
  void ShowTitle() {
    const bool leads = std::ranges::count(Memory().Data, true, &stage::WarpPoint::Remembered) > 1;
    Get<Text>("Title").Write(leads ? TextID::BUTTON_TITLE_WARP : engine::Named<TextID>("WARP_NOWHERE_YET"));
    Get("Title").Visible(!Memory().Knows(Stage::VOID_02));
  }

  void Tell(TextID text) {
    constexpr float kRead = 2;
    Get<Text>("Title").Write(text);
    Get("Title").Visible(true);
    Cancel<&WarpWindow::ShowTitle>();
    After<&WarpWindow::ShowTitle>(kRead);
  }

  void OnTap(game::Stage stage) {
    if (!isOpen_) return;  // it slides away: the hero has left the stone
    if (!Memory().Knows(stage)) return Tell(engine::Named<TextID>("WARP_FIND_STONE"));
    if (stage == ui_.Stage.Settings.Loaded.Now) return Tell(Design.Tells("Title"));  // "You are here"
    selected_ = stage;
    player::Input::Get().Take(ActionKey::KEY_WARP_CLICK);
    engine::LogInformation("OnClick WarpList = ", selected_);
  }

  const stage::WarpMemory& Memory() const { return ui_.Stage.Things.WarpMemory; }

  UIRoot& ui_;
  engine::Node roads_{*this};
  engine::Node front_{*this};
  std::deque<WarpPoint> points_;
  const engine::Curve curve_ = Design.Curve("WindowAnimationCurve");
  engine::Tween slide_{*this, &WarpWindow::Slide};
  bool isOpen_ = false;
  Stage selected_ = Stage::NONE;
};

void WarpList::Show() {
  if (!IsOpen()) ui_.MessageBox.StopExplaining();
  Made().Open();
}

void WarpList::Hide() {
  if (window_) window_->Close();
}

Stage WarpList::ChosenStage() const { return window_->Selected(); }

/// A hero who wakes a recall stone has to stand still a little longer. It goes by the land, not by the length of the
/// road on the map.
float WarpList::RoadTime(game::Stage stage) const {
  switch (Data().StageOf(stage).AREA) {
    case StageCategory::BEACH: return 4.24f;
    case StageCategory::VOID: return 9.88f;
    default: return 2.36f;
  }
}

void WarpList::GrowRoad(game::Stage stage) { Made().GrowRoad(stage); }

}  // namespace game::ui
