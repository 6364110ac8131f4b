#include "ability_name.h"

#include <algorithm>
#include <cmath>

#include "engine/screen.h"
#include "game/core/measures.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/fountain_window.h"
#include "game/ui/windows/tip_window.h"

namespace game::ui {

AbilityName::TextBoard::TextBoard(View& view, const char* name, int index)
    : board_(view.Get(name, index)),
      text_(view.In(name, index).Get<Text>("UI_GlyphText")),
      alpha_(view.Design.Curve("AlphaCurve")),
      x_(view.Design.Curve("CurveX")),
      y_(view.Design.Curve("CurveY")),
      length_(view.Design.Number("AnimationTime")),
      sink_(view.Design.Number("AnimationY")),
      place_(board_.Place()),
      side_(place_.x < 0 ? 1.f : -1.f) {
  board_.Visible(false);
}

void AbilityName::TextBoard::Show(std::string_view text) {
  const engine::Screen& screen = engine::Screen::Get();
  place_.x = -side_ * screen.Interface.FromScreen(screen.Size()).x;  // at the edge of the screen
  text_.Write(text);
  constexpr float kBehind = 7;  // from the end of the text to the end of its board
  way_ = (std::abs(text_.X()) + text_.Width() + kBehind) * side_;
  time_ = 0;
  board_.Visible(true);
  Enable();
  Drift(0);
}

void AbilityName::TextBoard::Drift(float share) {
  board_.Alpha(alpha_(share));
  board_.Place(place_ + engine::Point{way_ * x_(share), sink_ * y_(share)});
}

void AbilityName::TextBoard::OnFrame(float seconds) {
  time_ += seconds;
  const float share = std::min(time_ / length_, 1.f);
  Drift(share);
  if (share < 1) return;
  Disable();
  board_.Visible(false);
}

void AbilityName::Boards::Show(std::string_view text) {
  List[Next].Show(text);
  Next = (Next + 1) % List.Length;
}

/// The names lie below the bars of the foes, the text of a message board, and the window of the fountain.
void AbilityName::OnFrame(float) {
  float free = std::min(ui_.EnemyHP.LowestBar(), ui_.TipWindow.LowerEdge());
  if (ui_.FountainWindow.IsShown()) {
    const auto& fountain = Stage().Things.Fountain.Location;
    const engine::Point place = WorldToInterface({fountain.ViewX(), fountain.ViewY()});
    free = std::min(free, place.y + Layout::Get()["FountainWindow"].Place.y);
  }
  // While a keeper fights, there is no map: the names stay higher, and leave free the ring that warns of his blows.
  constexpr float kBelowMap = 8;
  const float least = ui_.Map.IsShown() ? kBelowMap : 0;
  Lower(std::clamp(view_.Y() - (free - gap_), least, mostLowered_));
}

}  // namespace game::ui
