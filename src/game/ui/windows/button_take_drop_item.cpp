#include "button_take_drop_item.h"

#include <algorithm>
#include <cmath>

#include "game/core/data_asset_root.h"
#include "game/player/model/player_model.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/widgets/item_button.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

using ENUM::Enchant;

constexpr float kReturn = 0.24f;  // of the pressed sheet
constexpr float kEdge = 78, kGap = 1, kSmallest = 0.8f;

class TakeButton : public View {
 public:
  TakeButton(engine::Node& layer, Button_TakeDropItem& feature)
      : View(layer, "Button_TakeDropItem"), feature_(feature) {
    sheet_.Touch.OnPress.To<&TakeButton::Event_Press>(*this);
    sheet_.Touch.OnRelease.To<&TakeButton::Event_Release>(*this);
    sheet_.Touch.OnClick.To<&TakeButton::Event_Click>(*this);
    SetUnvisible();
  }

  int DropItemIndex() const { return index_; }
  engine::Point Thing() const { return World2DXYZ_To_UIXY(thing_); }
  float Width() const { return sheet_.Size().x * Scale().x; }
  void Hang(float x);

  void SetVisualize(int index, const GenericUtility::ItemData& item, engine::Point place) {
    index_ = index;
    Visible(true);
    Write(item);
    thing_ = place;
    Play("ON_RELEASE", kReturn);
  }

  void SetUnvisible() {
    index_ = -1;
    pressed_ = false;  // it may bear another name when the finger leaves
    Visible(false);
    sheet_.State({});
  }

 private:
  void Write(const GenericUtility::ItemData& item);

  void Event_Press(const engine::Touch&) {
    pressed_ = true;
    sheet_.State("pressed");
  }
  void Event_Release(const engine::Touch&) {
    sheet_.State({});
    Play("ON_RELEASE", kReturn);
  }
  void Event_Click(const engine::Touch&) {
    if (pressed_) feature_.Take(index_);
  }

  Button_TakeDropItem& feature_;
  Button& sheet_ = Get<Button>("ButtonWindow");
  Pic& tail_ = Get<Pic>("Tail");
  const engine::Point tailPlace_ = tail_.Place();
  const float lowest_ = Told.Number("Lowest"), above_ = Told.Number("Above");
  engine::Point thing_;  // in the world
  int index_ = -1;
  bool pressed_ = false;
};

/// It hangs below its thing. Below the ground that he walks on lie his buttons and pads: there it stands above it.
void TakeButton::Hang(float x) {
  const engine::Point thing = Thing();
  constexpr float kSway = 3;  // of the camera, which turns no name over
  const bool above = thing.y + Told.Place.y < lowest_ - kSway;
  const float y = thing.y + (above ? above_ : Told.Place.y);
  Place({std::nearbyint(x), std::nearbyint(std::clamp(y, lowest_, SafeTop() - Told.BelowTop))});
  const float reach = std::max(0.f, Width() / 2 - 6);
  tail_.Rotation(above ? 0 : 180);
  tail_.Place({std::clamp(thing.x - X(), -reach, reach), above ? -tailPlace_.y : tailPlace_.y});
}

/// The sheet is as wide as the name and a gem for each kind of gift.
void TakeButton::Write(const GenericUtility::ItemData& item) {
  constexpr float kBeside = 8, kHigh = 11, kFinger = 14, kGem = 5.5f, kStep = 0.5f;
  auto& name = Get<Text>("StringLine");
  name.Write(item.Text());
  const std::vector gifts = DistinctGifts(item);
  const float text = name.Width();
  const float gems = gifts.empty() ? 0 : 2 + kGem + kStep * static_cast<float>(gifts.size() - 1);
  name.X(-gems / 2);
  for (std::size_t i = 0; i < item.IntEnchants().size(); ++i) {
    auto& gem = Get<Pic>("Icon", static_cast<int>(i));
    gem.Visible(i < gifts.size());
    if (!gem.Visible()) continue;
    gem.Tone("glow", Layout::Get().Data.GetEnchant(gifts[i]).COLOR);
    gem.X((text - gems) / 2 + 1 + kGem / 2 + kStep * static_cast<float>(i));
  }
  const float wide = text + gems + kBeside;
  sheet_.Size({wide, kHigh});
  sheet_.Touch.Size({wide, kFinger});
}

bool Button_TakeDropItem::IsWanted(int dropItemIndex) const {
  const auto& item = Stage().GetDropItem_Index(dropItemIndex);
  if (Player().HP.HP_Current() <= 0 || !item.Exist() || !item.IsAvailableTake()) return false;
  return item.ItemData.ToHas(Enchant::USAGI_LINK) || item.ItemData.ToHas(Enchant::ENCHANT_LINK) ||
         std::abs(item.Location.X - Player().Grid.X()) <= 1;
}

TakeButton* Button_TakeDropItem::Find(int dropItemIndex) {
  for (auto& button : buttons_) {
    if (button->DropItemIndex() == dropItemIndex) return &*button;
  }
  if (dropItemIndex >= 0 || buttons_.size() == MAX_LENGTH) return nullptr;
  return &buttons_.emplace_back().Make(layer_, *this);
}

void Button_TakeDropItem::SyncVisualize() {
  auto& placed = World2D::Stage::View::ViewRoot::Get().PlacedDropItem;
  for (int i = 0; i < Stage().GetDropItem_Length(); ++i) {
    if (!IsWanted(i)) {
      SetUnvisible(i);
      continue;
    }
    if (Find(i)) continue;
    const int mold = placed.ToMoldIndex(i);
    const auto& item = Stage().GetDropItem_Index(i);
    const engine::Point ground{item.View.Flying_EndViewX, item.Location.ViewY()};
    if (TakeButton* const free = Find(-1)) {
      free->SetVisualize(i, item.ItemData, mold < 0 ? ground : placed.UIDisplayPoint(mold));
    }
  }
  // The nearest lies in front.
  for (const int far : {1, 0}) {
    for (auto& button : buttons_) {
      const int index = button->DropItemIndex();
      if (index >= 0 && std::abs(Stage().GetDropItem_Index(index).Location.X - Player().Grid.X()) == far)
        button->Parent(layer_);
    }
  }
  Enable();
  Arrange();
}

/// Names make room for each other and stay on the screen. Too many shrink, and at last lie over each other.
void Button_TakeDropItem::Arrange() {
  row_.clear();
  float all = -kGap;
  for (auto& button : buttons_) {
    if (button->DropItemIndex() < 0) continue;
    row_.push_back(&*button);
    button->Scale(1);
    all += button->Width() + kGap;
  }
  if (row_.empty()) return Disable();
  const float size = std::clamp(2 * kEdge / all, kSmallest, 1.f);
  for (TakeButton* const one : row_) one->Scale(size);
  all *= size;
  std::ranges::sort(row_, {}, [](const TakeButton* one) { return std::pair(one->Thing().x, one->DropItemIndex()); });
  const float ends = (row_.front()->Width() + row_.back()->Width()) / 2;
  const float share = all > 2 * kEdge ? (2 * kEdge - ends) / (all - ends) : 1;

  // All lie as far left as they can; what is left of the screen is for moving them towards their things.
  std::array<float, MAX_LENGTH> leftmost{row_.front()->Width() / 2 - kEdge}, pushed{};
  for (std::size_t i = 1; i < row_.size(); ++i) {
    leftmost[i] = leftmost[i - 1] + share * ((row_[i - 1]->Width() + row_[i]->Width()) / 2 + kGap * size);
  }
  const float slack = std::max(0.f, 2 * kEdge - all);
  const auto wish = [&](std::size_t i) { return std::clamp(row_[i]->Thing().x - leftmost[i], 0.f, slack); };

  // Each goes halfway between where those on its left would push it and where those on its right would.
  float forth = 0, back = slack;
  for (std::size_t i = 0; i < row_.size(); ++i) pushed[i] = forth = std::max(forth, wish(i));
  for (std::size_t i = row_.size(); i-- > 0;) {
    back = std::min(back, wish(i));
    row_[i]->Hang(leftmost[i] + (pushed[i] + back) / 2);
  }
}

void Button_TakeDropItem::Take(int dropItemIndex) {
  if (dropItemIndex < 0 || !Stage().GetDropItem_Index(dropItemIndex).Exist()) return;
  constexpr float kFlight = 0.66f;
  const auto& grid = Player().Grid;
  Stage().SetDropItem_KickUpItem(dropItemIndex, grid.X(), grid.Y(), grid.FieldIndex(), kFlight);
  SyncVisualize();
  SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE043_INJECTION_PULL_SWORD);
}

void Button_TakeDropItem::SetUnvisibleAll() {
  for (auto& button : buttons_) button->SetUnvisible();
}

void Button_TakeDropItem::SetUnvisible(int dropItemIndex) {
  if (dropItemIndex < 0) return;
  if (TakeButton* const button = Find(dropItemIndex)) button->SetUnvisible();
}

void Button_TakeDropItem::DestroyMold() {
  for (auto& button : buttons_) button.Remove();
  buttons_.clear();
}

}  // namespace GameSystem::UI
