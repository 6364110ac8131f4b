#include "button_take_drop_item.h"

#include <cstdlib>

#include "game/core/data_asset_root.h"
#include "game/player/model/player_model.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

using ENUM::Enchant;

constexpr float kReturn = 0.24f;  // of the pressed sheet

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

  void SetVisualize(int index, const GenericUtility::ItemData& item, engine::Point place) {
    index_ = index;
    Visible(true);
    Write(item);
    Follow(place);
    Play("ON_RELEASE", kReturn);
  }

  void SetUnvisible() {
    index_ = -1;
    Visible(false);
    Follow({});
  }

 private:
  void Write(const GenericUtility::ItemData& item);

  void Event_Press(const engine::Touch&) { sheet_.State("pressed"); }
  void Event_Release(const engine::Touch&) {
    sheet_.State({});
    Play("ON_RELEASE", kReturn);
  }
  void Event_Click(const engine::Touch&) { feature_.Take(index_); }

  Button_TakeDropItem& feature_;
  Button& sheet_ = Get<Button>("ButtonWindow");
  int index_ = -1;
};

/// The sheet is as wide as the name and a gem for each kind of gift.
void TakeButton::Write(const GenericUtility::ItemData& item) {
  constexpr float kBeside = 8, kHigh = 11, kFinger = 14, kGem = 5.5f, kStep = 0.5f;
  auto& name = Get<Text>("StringLine");
  name.Write(item.Text());
  std::vector<Enchant> gifts;
  for (const Enchant gift : item.IntEnchants()) {
    if (gift != Enchant::NONE && std::ranges::find(gifts, gift) == gifts.end()) gifts.push_back(gift);
  }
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
