#include "item_button.h"

#include <algorithm>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/item_data.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "view.h"

namespace game::ui {

using engine::Colour;

constexpr float kPushTime = 0.05f;
constexpr Colour kEmptyLine{107, 100, 104, 255}, kEmptyBack{29, 26, 36, 255};

std::vector<Gift> DistinctGifts(const ItemData& item) {
  std::vector<Gift> gifts;
  if (!item.Exists()) return gifts;
  for (const Gift gift : item.Gifts()) {
    if (gift != Gift::NONE && std::ranges::find(gifts, gift) == gifts.end()) gifts.push_back(gift);
  }
  return gifts;
}

std::vector<Gift> GemsOf(const ItemData& item) {
  std::vector<Gift> gifts = DistinctGifts(item);
  std::erase(gifts, Gift::TRAP);
  return gifts;
}

ItemButton::ItemButton(Node& parent, engine::Point place)
    : Node(parent, place),
      Touch(*this, {19, 17}),
      view_(std::make_unique<View>(*this, "UI_ItemButton")),
      push_(*view_, &Node::Y),
      colours_(&kEquipmentColours) {
  Touch.OneFinger = true;
}

ItemButton::~ItemButton() = default;

void ItemButton::Show(const ItemData& item, bool isUnlocked, EquipState equip) {
  view_->Visible(isUnlocked);
  if (!isUnlocked) return;
  const bool filled = item.Exists();
  auto& icon = view_->Get<Pic>("ItemIcon");
  icon.Visible(filled);
  ShowMark(filled ? equip : EquipState::NONE);
  ShowGifts(item);
  for (const char* sheet : {"Frame", "Back", "Body"}) view_->Get(sheet).Visible(filled);
  if (!filled) {
    view_->Get<Paper>("OutLine").Outlined(kEmptyBack, kEmptyLine);
    return;
  }
  icon.ShowItem(item.IconUI());
  colours_ = item.IsMaterial() ? &kMaterialColours : item.IsFood() ? &kFoodColours : &kEquipmentColours;
  auto& body = view_->Get<Paper>("Body");
  const float whole = item.IsEquipment() ? static_cast<float>(item.HP()) / static_cast<float>(item.HPMax()) : 1;
  const engine::Point size = body.Size();
  body.Mask(engine::Box{-size.x / 2, -size.y / 2, size.x / 2, size.y * (whole - 0.5f)});  // wear uncovers the ground
  Paint(false);
}

void ItemButton::ShowMark(EquipState equip) {
  auto& mark = view_->Get<Paper>("EquipState");
  mark.Visible(equip != EquipState::NONE);
  const bool main = equip == EquipState::MAIN;
  mark.Fill(Layout::Get().ColourOf(main ? "ember" : "#4a4658"));
  view_->Get<Text>("Mark").Write(main ? "MAIN" : "SUB");
  view_->State("ready", equip == EquipState::SUB);
}

/// The more gems there are, the closer they lie. The first one lies farthest to the right.
void ItemButton::ShowGifts(const ItemData& item) {
  const std::vector gifts = GemsOf(item);
  const std::size_t count = gifts.size();
  const float step = count < 2 ? 0 : count < 4 ? -3.5f : count < 6 ? -2.f : -1.f;
  for (std::size_t i = 0; i < kGiftSlots; ++i) {
    auto& gem = view_->Get<Pic>("EnchantIcon", static_cast<int>(i));
    gem.Visible(i < count);
    if (i >= count) continue;
    gem.Tone("glow", Layout::Get().Data.GiftOf(gifts[i]).COLOR);
    gem.X(view_->Design.Find("EnchantIcon")->Spot(0).x + step * static_cast<float>(i));
  }
}

void ItemButton::Paint(bool pressed) {
  if (!view_->Get("Body").Visible()) return;  // an empty slot has only its outline
  const auto darker = [](Colour colour, int by) {
    const auto less = [by](std::uint8_t part) { return static_cast<std::uint8_t>(std::max(0, part - by)); };
    return Colour{less(colour.r), less(colour.g), less(colour.b), 255};
  };
  constexpr int kBack = 89, kPressed = 51;  // of 255
  const int by = pressed ? kPressed : 0;
  view_->Get<Paper>("OutLine").Fill(darker(colours_->Outline, by));
  view_->Get<Paper>("Frame").Fill(darker(colours_->IconFrame, by));
  view_->Get<Paper>("Body").Fill(darker(colours_->IconBack, by));
  view_->Get<Paper>("Back").Fill(darker(darker(colours_->IconBack, kBack), by));
  constexpr Colour kShaded{204, 204, 204, 255};
  view_->Get<Pic>("ItemIcon").Tint(pressed ? kShaded : engine::kWhite);
}

void ItemButton::OnPointerDown() {
  push_.Start({.From = 0, .To = -1, .Length = kPushTime});
  Paint(true);
}

void ItemButton::OnPointerUp() {
  push_.Start({.From = -1, .To = 0, .Length = kPushTime});
  Paint(false);
}

}  // namespace game::ui
