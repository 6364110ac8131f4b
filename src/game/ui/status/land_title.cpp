#include "land_title.h"

#include <limits>

#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/travel.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/tip_window.h"

namespace game::ui {

constexpr float kWait = 0.25f;  // seconds until it tries again to begin

struct Land {
  TextID Subtitle;
  const char* Colour;  ///< a setting of the layout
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
    case StageCategory::TOWER: return {TextID::MAP_CUT_IN_TOWER, "TOWER"};
    case StageCategory::BOTTOM: return {TextID::MAP_CUT_IN_TOWER, "ASH"};  // it looks like the ash drift
    case StageCategory::VOID: return {TextID::MAP_CUT_IN_VOID, "VOID"};
    default: return {TextID::MAP_CUT_IN_ASH_NEST, "ASH"};
  }
}

void LandTitle::FollowJoint() {
  auto& point = Stage().Settings.LandTitlePoint;
  const auto* const cell = Stage().Ground.CellAt(grid_.X(), grid_.Y());
  if (point.FieldIndex < 0 || point.Viewed || !cell || cell->FieldIndex != point.FieldIndex) return;
  point.Viewed = true;
  Show();
}

void LandTitle::Show() {
  const auto& stage = Stage().Settings.Loaded;
  const auto text = [this](TextID id) -> const std::string& { return Data().TextOf(id); };
  switch (stage.Now) {  // three places have names of their own
    case Stage::TOWER_09: return Write(text(TextID::MAP_CUT_IN_TOWER_INSIDE), TextID::MAP_CUT_IN_TOWER_INSIDE_SUB);
    case Stage::BOTTOM_01: return Write(text(TextID::MAP_CUT_IN_TOWER_BOTTOM), TextID::MAP_CUT_IN_TOWER_BOTTOM_SUB);
    case Stage::VOID_02: return Write(text(TextID::MAP_CUT_IN_SPIDER_MAIN), TextID::MAP_CUT_IN_SPIDER_SUB);
    default: return Write(stage.Text, LandOf(stage.NowCategory).Subtitle);
  }
}

void LandTitle::Write(std::string_view main, TextID sub) {
  Hide();
  const View& view = Made();
  auto& text = view.Get<Text>("Text_MAIN");
  text.Tint(Layout::Get().ColourOf(view.Design.Word(LandOf(Stage().Settings.Loaded.NowCategory).Colour)));
  text.Write(main);
  view.Get<Text>("Text_SUB").Write(sub);
  stripCurve_ = view.Design.Curve("AnimationCurve_Image");
  textCurve_ = view.Design.Curve("AnimationCurve_Text");
  Begin();
}

/// By a notice, by the text of a board, or by the bars of foes.
bool LandTitle::IsPlaceTaken() const {
  return ui_.MessageBox.IsShown() || ui_.EnemyHP.IsShown() ||
         ui_.TipWindow.LowerEdge() < std::numeric_limits<float>::max();
}

void LandTitle::Begin() {
  if (IsPlaceTaken()) return After<&LandTitle::TryAgain>(kWait);
  view_->Visible(true);
  fade_.Start({.From = 0, .To = 1, .Length = 3.44f});
}

/// Not while the hero is dead, or on his way out of that land.
void LandTitle::TryAgain() {
  if (!player::CanTravel(Player())) return After<&LandTitle::TryAgain>(kWait);
  Begin();
}

/// A foe's blow ends it at once: the player has to see who strikes. If something else needs its place, it fades early,
/// or waits and begins anew when it was hardly seen yet.
void LandTitle::Fade(float share) {
  constexpr float kSeen = 0.1f, kGoes = 0.8f;  // shares of the whole time
  if (enemy::FindThreat(ui_.Actors.Enemies)) return Hide();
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
  Hide();
  Close();
}

}  // namespace game::ui
