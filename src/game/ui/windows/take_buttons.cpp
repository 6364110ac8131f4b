#include "take_buttons.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <span>

#include "game/actor_root.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/measures.h"
#include "game/names/gift.h"
#include "game/player/input/input.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/travel.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/drop_item.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/item_button.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

constexpr float kReturn = 0.24f;   // seconds in which a pressed sheet comes up again
constexpr float kEdge = 78;        // from the middle of the screen: names lie between both edges
constexpr float kLeftEdge = 56;    // while the other weapon's button lies at the left
constexpr float kGap = 1;          // between two names
constexpr float kSmallest = 0.8f;  // names may shrink to this size before they need another row

class TakeButton : public View {
 public:
  TakeButton(engine::Node& layer, const stage::DropItem& item)
      : View(layer, "Button_TakeDropItem"), index_(item.Index()), thing_{item.View.EndViewX, item.Location.ViewY()} {
    sheet_.Touch.OnPress.To<&TakeButton::OnFingerDown>(*this);
    sheet_.Touch.OnEnd.To<&TakeButton::OnFingerEnd>(*this);
    sheet_.Touch.OnClick.To<&TakeButton::OnTap>(*this);
    Write(item.ItemData);
    Play("ON_RELEASE", kReturn);
  }

  int DropItemIndex() const { return index_; }
  engine::Point Thing() const { return WorldToInterface(thing_); }
  float FullWidth() const { return sheet_.Size().x; }
  float Width() const { return FullWidth() * Scale().x; }
  void Hang(float x, std::optional<int> row);

 private:
  void Write(const ItemData& item);

  void OnFingerDown(const engine::Touch&) { sheet_.State("pressed"); }
  void OnFingerEnd(const engine::Touch&) {
    sheet_.State({});
    Play("ON_RELEASE", kReturn);
  }
  void OnTap(const engine::Touch&) { player::Input::Get().KickUpItem(index_); }

  const int index_;
  const engine::Point thing_;  // in the world
  Button& sheet_ = Get<Button>("ButtonWindow");
  Pic& tail_ = Get<Pic>("Tail");
  const engine::Point tailPlace_ = tail_.Place();
  const float lowest_ = Design.Number("Lowest"), above_ = Design.Number("Above");
  const float overhead_ = Design.Number("Overhead"), pitch_ = Design.Number("Pitch");
};

/// A name lies below its item or, where buttons and pads lie below, above it. If there are too many names for one row,
/// it lies in `row` instead; rows that would lie above the screen are hidden.
void TakeButton::Hang(float x, std::optional<int> row) {
  const engine::Point thing = Thing();
  constexpr float kSway = 3;  // a blow shakes the camera by less: names must not jump up and down with it
  const float highest = SafeTop() - Design.BelowTop;
  bool above = thing.y + Design.Place.y < lowest_ - kSway;
  float y = std::clamp(thing.y + (above ? above_ : Design.Place.y), lowest_, highest);
  if (row) {
    y = *row == 0 ? lowest_ : overhead_ + pitch_ * static_cast<float>(*row - 1);
    above = y > thing.y;
  }
  Visible(y <= highest);
  tail_.Visible(row.value_or(0) == 0);  // those of farther rows would point across the first one
  Place({std::nearbyint(x), std::nearbyint(y)});
  const float reach = FullWidth() / 2 - 6;  // the tail may not stick out beside the sheet
  tail_.Rotation(above ? 0 : 180);
  tail_.Place({std::clamp((thing.x - X()) / Scale().x, -reach, reach), above ? -tailPlace_.y : tailPlace_.y});
}

/// The sheet is as wide as the name and the gems of the item's gifts.
void TakeButton::Write(const ItemData& item) {
  constexpr float kBeside = 8;                // room for both edges
  constexpr float kHigh = 11, kFinger = 14;   // heights of the sheet, and of the area that feels a finger
  constexpr float kGem = 5.5f, kStep = 0.5f;  // gems lie on each other like cards
  auto& name = Get<Text>("StringLine");
  name.Write(item.Text());
  const std::vector gifts = GemsOf(item);
  const float text = name.Width();
  const float gems = gifts.empty() ? 0 : 2 + kGem + kStep * static_cast<float>(gifts.size() - 1);
  name.X(-gems / 2);
  for (std::size_t i = 0; i < item.Gifts().size(); ++i) {
    auto& gem = Get<Pic>("Icon", static_cast<int>(i));
    gem.Visible(i < gifts.size());
    if (!gem.Visible()) continue;
    gem.Tone("glow", Layout::Get().Data.GiftOf(gifts[i]).COLOR);
    gem.X((text - gems) / 2 + 1 + kGem / 2 + kStep * static_cast<float>(i));
  }
  const float wide = text + gems + kBeside;
  sheet_.Size({wide, kHigh});
  sheet_.Touch.Size({wide, kFinger});
}

/// Whether the hero can take that item: one that is bound to him from everywhere, others from the columns beside him,
/// in any row.
bool TakeButtons::IsWanted(int dropItemIndex) const {
  const auto& item = Stage().DropItems[dropItemIndex];
  if (hp_.Current() <= 0 || !item.CanBeTaken()) return false;
  return item.ItemData.Has(Gift::USAGI_LINK) || item.ItemData.Has(Gift::ENCHANT_LINK) ||
         std::abs(item.Location.X - grid_.X()) <= 1;
}

void TakeButtons::Follow() {
  for (int i = 0; i < Stage().DropItems.Length(); ++i) {
    auto& button = buttons_[static_cast<std::size_t>(i)];
    if (!IsWanted(i)) {
      button.Remove();
    } else if (!button) {
      button.Make(layer_, Stage().DropItems[i]);
    }
  }
  Enable();
  Arrange();
}

/// Places the names of one row below their items, but side by side and on the screen; they shrink if they must. `all`
/// is their width together.
static void Spread(std::span<TakeButton*> names, float left, float all, std::optional<int> row) {
  const float room = left + kEdge;
  const float size = std::min(room / all, 1.f);
  for (TakeButton* const one : names) one->Scale(size);
  std::ranges::sort(names, {}, [](const TakeButton* one) { return std::pair(one->Thing().x, one->DropItemIndex()); });

  // All lie as far left as they can; what is left of the screen is for moving them towards their things.
  std::array<float, TakeButtons::kMost> leftmost{names.front()->Width() / 2 - left}, pushed{};
  for (std::size_t i = 1; i < names.size(); ++i) {
    leftmost[i] = leftmost[i - 1] + (names[i - 1]->Width() + names[i]->Width()) / 2 + kGap * size;
  }
  const float slack = std::max(0.f, room - all);
  const auto wish = [&](std::size_t i) { return std::clamp(names[i]->Thing().x - leftmost[i], 0.f, slack); };

  // Each goes halfway between where those on its left would push it and where those on its right would.
  float forth = 0, back = slack;
  for (std::size_t i = 0; i < names.size(); ++i) pushed[i] = forth = std::max(forth, wish(i));
  for (std::size_t i = names.size(); i-- > 0;) {
    back = std::min(back, wish(i));
    names[i]->Hang(leftmost[i] + (pushed[i] + back) / 2, row);
  }
}

/// The names are hidden while a foe prepares a blow, the bar over the hero runs, or he is on his way elsewhere.
void TakeButtons::OnFrame(float seconds) {
  const bool isBusy = ui_.Actors.View.ChargeBar.IsShown() || player::IsTravelling(Player());
  layer_.Alpha(givesWay_.Alpha(seconds, ui_.Actors.Enemies, isBusy));
  Arrange();
}

/// Fills row after row, beginning with the items that lie nearest to the hero.
void TakeButtons::Arrange() {
  used_.clear();
  for (auto& button : buttons_) {
    if (button) used_.push_back(&*button);
  }
  if (used_.empty()) {
    givesWay_ = {};
    layer_.Alpha(0);  // until the first step has found out whether new names may be seen
    return Disable();
  }
  std::ranges::sort(used_, {}, [this](const TakeButton* one) {
    const int index = one->DropItemIndex();
    return std::pair(std::abs(Stage().DropItems[index].Location.X - grid_.X()), index);
  });
  const float left = bag_.ReadyIndex() < 0 ? kEdge : kLeftEdge;
  std::span rest(used_);
  for (int row = 0; !rest.empty(); ++row) {
    std::size_t count = 1;
    float all = rest.front()->FullWidth();
    for (; count < rest.size() && all + kGap + rest[count]->FullWidth() <= (left + kEdge) / kSmallest; ++count)
      all += kGap + rest[count]->FullWidth();
    Spread(rest.first(count), left, all, count == used_.size() ? std::nullopt : std::optional(row));
    rest = rest.subspan(count);
  }
}

void TakeButtons::HideAll() {
  for (auto& button : buttons_) button.Remove();
}

}  // namespace game::ui
