#include "land_title.h"

#include <limits>

#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/travel.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/tip_window.h"

namespace game::ui {

constexpr float kLook = 0.25f;  // seconds between two looks for the end of a notice

struct Land {
  TextID Sub;
  const char* Colour;
};

static Land LandOf(StageCategory category) {
  switch (category) {
    case StageCategory::RABBIT_FOREST: return {TextID::MAP_CUT_IN_RABBIT_FOREST, "RABBIT_FOREST"};
    case StageCategory::ASH_DRIFT: return {TextID::MAP_CUT_IN_ASH_DRIFT, "ASH"};
    case StageCategory::FOREST: return {TextID::MAP_CUT_IN_FOREST, "DARK_FOREST"};
    case StageCategory::CASTLE: return {TextID::MAP_CUT_IN_CASTLE, "CASTLE"};
    case StageCategory::BEACH: return {TextID::MAP_CUT_IN_BEACH, "BEACH"};
    case StageCategory::MAGMINE: return {TextID::MAP_CUT_IN_MINE, "MINE"};
    case StageCategory::BAMBOO: return {TextID::MAP_CUT_IN_VALLEY, "BAMBOO"};
    case StageCategory::TOWER:
    case StageCategory::BOTTOM: return {TextID::MAP_CUT_IN_TOWER, "TOWER"};
    case StageCategory::VOID: return {TextID::MAP_CUT_IN_VOID, "VOID"};
    default: return {TextID::MAP_CUT_IN_ASH_NEST, "ASH"};
  }
}

void LandTitle::FollowJoint() {
  auto& cutIn = Stage().Settings.LandTitlePoint;
  const auto& grid = Player().Grid;
  const auto* const ground = Stage().Field.GroundAt(grid.X(), grid.Y());
  if (cutIn.FieldIndex < 0 || cutIn.Viewed || !ground || ground->FieldIndex != cutIn.FieldIndex) return;
  cutIn.Viewed = true;
  Show();
}

void LandTitle::Show() {
  const auto& stage = Stage().Settings.Loaded;
  const auto text = [this](TextID id) -> const std::string& { return Data().TextOf(id); };
  switch (stage.Now) {  // three places have names of their own
    case Stage::TOWER_09: return Write(text(TextID::MAP_CUT_IN_TOWER_INSIDE), TextID::MAP_CUT_IN_TOWER_INSIDE_SUB);
    case Stage::BOTTOM_01: return Write(text(TextID::MAP_CUT_IN_TOWER_BOTTOM), TextID::MAP_CUT_IN_TOWER_BOTTOM_SUB);
    case Stage::VOID_02: return Write(text(TextID::MAP_CUT_IN_SPIDER_MAIN), TextID::MAP_CUT_IN_SPIDER_SUB);
    default: return Write(stage.Text, LandOf(stage.NowCategory).Sub);
  }
}

void LandTitle::ShowAsh() { Write(Stage().Settings.Loaded.Text, TextID::MAP_CUT_IN_ASH_NEST); }

void LandTitle::Write(std::string_view main, TextID sub) {
  const auto& stage = Stage().Settings.Loaded;
  const bool bottom = stage.Now == Stage::BOTTOM_01;
  Hide();
  const View& view = Made();
  auto& text = view.Get<Text>("Text_MAIN");
  text.Tint(Layout::Get().ColourOf(view.Design.Word(bottom ? "ASH" : LandOf(stage.NowCategory).Colour)));
  text.Write(main);
  view.Get<Text>("Text_SUB").Write(sub);
  stripCurve_ = view.Design.Curve("AnimationCurve_Image");
  textCurve_ = view.Design.Curve("AnimationCurve_Text");
  Begin();
}

/// By a notice, by a board that he walks past, or by the names of those whom he fights.
bool LandTitle::IsPlaceTaken() const {
  return ui_.MessageBox.IsShown() || ui_.EnemyHP.IsShown() ||
         ui_.TipWindow.LowerEdge() < std::numeric_limits<float>::max();
}

void LandTitle::Begin() {
  if (IsPlaceTaken()) return After<&LandTitle::Look>(kLook);
  view_->Visible(true);
  fade_.Start({.From = 0, .To = 1, .Length = 3.44f});
}

/// By now he may have fallen, or be on his way out of that land.
void LandTitle::Look() {
  if (!player::CanTravel(Player())) return After<&LandTitle::Look>(kLook);
  Begin();
}

/// A blow ends it: he has to see who strikes. What else takes its place ends it, too, once it has been seen.
void LandTitle::Fade(float share) {
  constexpr float kSeen = 0.1f, kGoes = 0.8f;
  if (enemy::FindThreat(Player().Enemies)) return Hide();
  if (share < kGoes && IsPlaceTaken()) {
    if (share >= kSeen) return fade_.Start({.From = kGoes, .To = 1, .Length = 0.3f});
    Hide();
    return Begin();
  }
  view_->Get("UI_Image").Alpha(stripCurve_(share));
  const float text = textCurve_(share);
  view_->Get("Text_MAIN").Alpha(text);
  view_->Get("Text_SUB").Alpha(text);
  if (share >= 1) PassingView::Hide();
}

void LandTitle::Hide() {
  CancelAll();
  fade_.Stop();
  PassingView::Hide();
}

void LandTitle::OnStage() {
  CancelAll();
  fade_.Stop();
  Close();
}

}  // namespace game::ui
