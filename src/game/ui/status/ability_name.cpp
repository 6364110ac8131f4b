#include "ability_name.h"

#include <algorithm>
#include <cmath>

#include "engine/learnt_names.h"
#include "game/core/data_asset_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::UI {

AbilityName::TextBoard::TextBoard(View& view, const char*& name, int index)
    : board_(view.Get(name, index)),
      text_(view.In(name, index).Get<Text>("UI_GlyphText")),
      alpha_(view.Told.Curve("alpha")),
      x_(view.Told.Curve("x")),
      y_(view.Told.Curve("y")),
      length_(view.Told.Number("AnimationTime")),
      sink_(view.Told.Number("AnimationY")),
      place_(board_.Place()),
      side_(place_.x < 0 ? 1.f : -1.f) {
  board_.Visible(false);
}

void AbilityName::TextBoard::Display(std::string_view text) {
  text_.Write(text);
  constexpr float kEdge = 7;
  way_ = (std::abs(text_.X()) + text_.Width() + kEdge) * side_;
  time_ = 0;
  board_.Visible(true);
  Enable();
  Show(0);
}

void AbilityName::TextBoard::Show(float share) {
  board_.Alpha(alpha_(share));
  board_.Place(place_ + engine::Point{way_ * x_(share), sink_ * y_(share)});
}

void AbilityName::TextBoard::OnFrame(float seconds) {
  time_ += seconds;
  const float share = std::min(time_ / length_, 1.f);
  Show(share);
  if (share < 1) return;
  Disable();
  board_.Visible(false);
}

bool AbilityName::TextBoard::Holds(engine::Point place) const {
  constexpr float kFinger = 6;
  const engine::Point at = place - text_.WorldPlace();
  const engine::Box ink = text_.Ink();
  return board_.Visible() && std::abs(at.y) <= kFinger && at.x >= ink.left - 2 * kFinger && at.x <= ink.right + kFinger;
}

void AbilityName::Boards::Display(std::string_view text) {
  List[Next].Display(text);
  Next = (Next + 1) % List.Length;
}

/// Only a foe's blows: the hero also eats and rests.
std::string AbilityName::MeaningAt(engine::Point place) const {
  const bool isName = std::ranges::any_of(enemy_.List, [&](const TextBoard& board) { return board.Holds(place); });
  return isName ? Data().GetTextTag(engine::Named<ENUM::TextID>("MSG_BLOW_NAME_TOLD")) : std::string();
}

/// They give way to the bars of the foes, and to a board.
void AbilityName::OnFrame(float) {
  const float free = std::min(ui_.EnemyHP.LowestBar(), ui_.TipMsg.LowerEdge());
  Lower(std::clamp(view_.Y() - (free - clear_), 0.f, yield_));
}

}  // namespace GameSystem::UI
