#include "state_bars.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/log.h"
#include "game/names/stage.h"
#include "game/stage/logic/stage_settings.h"

namespace game::ui {

constexpr int kFewest = 3;        // the row has room for at least so many bars
constexpr float kLastX = 110;     // where its last bar lies
constexpr float kNarrow = 0.72f;  // a name is squeezed down to this share of its width, or left out
constexpr float kGap = 2.2f;      // between a name and the next box

static float PositionXOf(int place, int length) {
  return std::nearbyint(kLastX / static_cast<float>(std::max(kFewest, length) - 1) * static_cast<float>(place));
}

StateBars::Bar::Bar(View& view, int index)
    : index_(index),
      place_(view.Get("Bar", index)),
      parts_(view.In("Bar", index)),
      curve_(view.Design.Curve("LAYER_ANIMATION_CURVE")) {
  place_.Visible(false);
}

void StateBars::Bar::Show(player::StateKind type, const StateLook& look) {
  type_ = type;
  parts_.Get<Pic>("IconImage").Show(look.Icon);
  colour_.Fill(look.Colour);
  place_.Visible(true);
  rim_.Visible(false);
  Update(look);
}

void StateBars::Bar::Update(const StateLook& look) {
  text_.Write(look.Text);
  text_.Tint(Layout::Get().ColourOf(look.IsReady ? "paper" : "dim"));
  fill_.Start({.From = look.Fill.From, .To = look.Fill.To, .Length = look.Fill.Length});
}

/// The rim shines when the bar gets full, and goes out when it gets empty.
void StateBars::Bar::Fill(float share) {
  colour_.Value(share);
  if (share >= 1) rim_.Visible(true);
  if (share <= 0) rim_.Visible(false);
}

void StateBars::Bar::Hide() {
  type_ = player::StateKind::NONE;
  place_.Visible(false);
  fill_.Stop();
  slide_.Stop();
  place_.X(to_ = 0);
}

void StateBars::Bar::SlideTo(float x, int length) {
  if (x == to_) return;
  to_ = x;
  engine::LogInformation("[", index_, "]SortX = ", place_.X(), " => ", x, "(Len:", length, ")");
  slide_.Start({.From = place_.X(), .To = x, .Length = 0.27f, .Along = &curve_, .Whole = true});
}

/// Its name is seen only where it lies: on its way it would run across others.
void StateBars::Bar::Slide(float x) {
  place_.X(x);
  text_.Alpha(x == to_ ? 1 : 0);
}

void StateBars::Bar::Room(float room) {
  room = std::min(room, mostRoom_);
  text_.Room(room);
  text_.Visible(text_.Extent().x * kNarrow <= room);
}

bool StateBars::Bar::Holds(engine::Point place) const {
  constexpr float kHalfHeight = 7;
  const engine::Point corner = place_.WorldPlace();
  const float width = text_.Visible() ? text_.X() + text_.Width() : text_.X();
  return type_ != player::StateKind::NONE &&
         engine::Box{corner.x, corner.y - kHalfHeight, corner.x + width, corner.y + kHalfHeight}.Holds(place);
}

std::string StateBars::MeaningAt(engine::Point place) const {
  const auto touched = std::ranges::find_if(bars_, [&](const Bar& bar) { return bar.Holds(place); });
  return touched == bars_.end() ? std::string() : MeaningOf(touched->Type(), Player());
}

StateBars::Bar* StateBars::Find(player::StateKind type) {
  const auto found = std::ranges::find(bars_, type, &Bar::Type);
  return found == bars_.end() ? nullptr : found;
}

void StateBars::Follow(player::StateKind type) {
  if (type == player::StateKind::NONE) return;
  const StateLook look = LookOf(type, Player());
  Bar* bar = Find(type);
  if (bar && look.Holds) {
    bar->Update(look);
  } else if (bar) {
    bar->Hide();
  } else if (look.Holds && (bar = Find(player::StateKind::NONE))) {
    bar->Show(type, look);
  } else {
    return;  // there is nothing to show, or no bar is free
  }
  Sort();
}

void StateBars::FollowWeapon() {
  Hide();
  std::set<player::StateKind> gifts;
  for (const auto& [id, row] : player::GiftRows()) gifts.insert(row.Bar.Type);
  for (const player::StateKind type : gifts) Follow(type);  // first: the body's states come and go to their right
  constexpr int kFirstGift = static_cast<int>(player::StateKind::USAGI_LINK);  // before it stand the body's states
  for (int type = 1; type < kFirstGift; ++type) Follow(static_cast<player::StateKind>(type));
}

/// A bar keeps its rank while others come and go. When the row gets too short for that, all bars close ranks.
void StateBars::Sort() {
  const auto inUse = [](const Bar& bar) { return bar.Type() != player::StateKind::NONE; };
  const int length = static_cast<int>(std::ranges::count_if(bars_, inUse));
  shade_.Visible(length > 0);
  int last = bars_.Length - 1;
  while (last > 0 && !inUse(bars_[last])) --last;
  const bool closeRanks = last >= std::max(kFewest, length);

  float next = 1000;  // where the bar to the right begins: nowhere yet
  int rank = length;
  for (int i = last; i >= 0; --i) {
    if (!inUse(bars_[i])) continue;
    const float x = PositionXOf(closeRanks ? --rank : i, length);
    bars_[i].SlideTo(x, length);
    bars_[i].Room(next - x - bars_[i].NameX() - kGap);
    next = x;
  }
}

void StateBars::Hide() {
  for (Bar& bar : bars_) bar.Hide();
  shade_.Visible(false);
}

void StateBars::ShowTitle() {
  if (Stage().Settings.Loaded.Now == Stage::INTRODUCTION) return;  // there it is seen in the sky
  view_.Get<Text>("Title").Write("ASHDRIFT");
  view_.State("titled", true);
  constexpr float kTitle = 3;  // seconds
  After<&StateBars::HideTitle>(kTitle);
}

}  // namespace game::ui
