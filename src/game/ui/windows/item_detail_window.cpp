#include "item_detail_window.h"

#include <algorithm>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/item_data.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/player/input/input.h"
#include "game/player/items/item_box.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/widgets/item_button.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/message_box.h"
#include "gift_text.h"

namespace game::ui {

using sound::SE;

constexpr float kWidth = 52;
constexpr float kFrame = 35, kGift = 18, kFreePlace = 4;  // heights that add up to the card's
constexpr float kTop = 37;                                // from the card's place to its upper edge
constexpr float kEdge = 2;                                // between the card and the lower edge of the screen
constexpr float kLost = 0.35f;                            // alpha of a gift that would be lost

static DragWindow::Room Room() {
  constexpr float kRight = kLayoutWidth / 2;
  const float top = LayoutHeight() / 2;
  return {{-kRight, -top, kRight, top - kTop}, {}};
}

/// What can be washed off has a blue outline.
static void ShowWashable(Paper& slip, const View& view, bool washable) {
  const engine::Colour ground = Layout::Get().StyleOf("slip").Fill;
  if (washable)
    slip.Outlined(ground, Layout::Get().ColourOf(view.Design.Word("WATER")));
  else
    slip.Fill(ground);
}

ItemDetailWindow::Row::Row(ItemDetailWindow& window, View& view, int index)
    : window_(window),
      paper_(view.Get<Paper>("EnchantContent", index)),
      parts_(view.In("EnchantContent", index)),
      wasted_(view.Get<Pic>("Wasted", index)) {
  wash_.OnPress.To<&Row::OnFingerDown>(*this);
  wash_.OnRelease.To<&Row::OnFingerUp>(*this);
  wash_.OnEnd.To<&Row::OnFingerEnd>(*this);
}

void ItemDetailWindow::Row::Show(Gift gift, const ItemData& item, bool hasRoom) {
  gift_ = gift;
  const DataAsset_Enchant& record = window_.Data().GiftOf(gift);
  const GiftText text = TextOf(gift, item.LevelOf(gift), window_.Data());
  hasCost_ = !text.Cost.empty();
  parts_.Get<Paper>("IconBody").Fill(record.COLOR);
  parts_.Get<Pic>("Icon").ShowGift(record.ICON);
  parts_.Get<Text>("Title").Write(text.Title);
  parts_.Get<Text>("Content").Write(text.Content);
  parts_.Get<Text>("Cost").Write(text.Cost);
  HasRoom(hasRoom);
  paper_.Visible(true);
}

void ItemDetailWindow::Row::HasRoom(bool hasRoom) {
  paper_.Alpha(hasRoom ? 1 : kLost);
  wasted_.Visible(!hasRoom);
}

void ItemDetailWindow::Row::Hide() {
  paper_.Visible(false);
  wasted_.Visible(false);
}

void ItemDetailWindow::Row::ShowWash(bool canWash) {
  wash_.On(canWash);
  if (canWash) HasRoom(true);                              // what is faint can't be touched
  const bool seen = canWash && gift_ != Gift::USAGI_LINK;  // whoever tries to wash this one off is told that he can't
  parts_.Get("Drop").Visible(seen);
  ShowWashable(paper_, window_.view_, seen);
}

ItemDetailWindow::ItemDetailWindow(UIRoot& ui, const player::Inventory& bag) : Feature(ui), bag_(bag) {
  drag_.OnPress.To<&ItemDetailWindow::OnGrip>(*this);
  drag_.OnMove.To<&ItemDetailWindow::OnMove>(*this);
  drag_.OnEnd.To<&ItemDetailWindow::OnDrop>(*this);
  drag_.OnFit.To<&ItemDetailWindow::Fit>(*this);
  view_.Get<engine::TouchArea>("Ground").OnClick.To<&ItemDetailWindow::OnTell>(*this);
  washSootArea_.OnPress.To<&ItemDetailWindow::OnSootDown>(*this);
  washSootArea_.OnRelease.To<&ItemDetailWindow::OnSootUp>(*this);
  washSootArea_.OnEnd.To<&ItemDetailWindow::OnSootEnd>(*this);
  Hide();
}

void ItemDetailWindow::LoadPlace() {
  const auto& saved = ui_.Shared.SaveData.Property.CacheData();
  drag_.LoadPlace({saved.ItemDetailWindow_X, saved.ItemDetailWindow_Y}, Room);
}

void ItemDetailWindow::ResetPlace() { drag_.LoadPlace(view_.Design.Place, Room); }

const ItemData& ItemDetailWindow::Item() const {
  return bag_.ItemBox[static_cast<std::size_t>(itemBoxIndex_)].ItemData;
}

/// When the hero eats, his weapon gets the food's gifts. These are the ones for which it has no room. Ash never gives
/// any.
std::vector<Gift> ItemDetailWindow::LostGifts() const {
  if (!Item().IsFood() || Item().Has(Gift::ASH)) return {};
  GiftList gifts = bag_.InHand().ItemData.Gifts();
  std::vector<Gift> lost;
  for (const Gift gift : Item().Gifts()) {
    if (!Inherit(gifts, gift, Data())) lost.push_back(gift);
  }
  return lost;
}

void ItemDetailWindow::Show(int itemBoxIndex) {
  if (itemBoxIndex != itemBoxIndex_) Hide();  // a finger that washes the other thing must not wash this one
  if (itemBoxIndex < 0) return;
  itemBoxIndex_ = itemBoxIndex;
  SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
  view_.Visible(Item().Exists());
  if (!Item().Exists()) return;  // a slot that was just emptied stays chosen, without a card
  const int gifts = ShowGifts();
  const int freePlaces = std::max(kGiftSlots - Item().Cost(), 0);
  ShowStat();
  ShowFrame(gifts, freePlaces);
  ShowWash(gifts);
}

void ItemDetailWindow::Hide() {
  itemBoxIndex_ = -1;  // first: without a card, a wash that ends takes nothing off
  view_.Visible(false);
  if (washing_) Wash(washSoot_, washGift_, false);
}

int ItemDetailWindow::ShowGifts() {
  int count = 0;
  bool allHaveCost = true;
  const std::vector<Gift> lost = LostGifts();
  for (const Gift gift : DistinctGifts(Item())) {
    Row& row = rows_[count++];
    row.Show(gift, Item(), std::ranges::count(lost, gift) < Item().LevelOf(gift));
    allHaveCost &= row.HasCost();
  }
  for (int i = count; i < rows_.Length; ++i) rows_[i].Hide();
  ShowTotal(allHaveCost);
  return count;
}

void ItemDetailWindow::ShowTotal(bool allHaveCost) {
  const int cost = Item().Cost();
  const bool shown = allHaveCost && (cost > 0 || Item().IsEquipment());  // gifts without a level have no sum
  for (const char* text : {"TextSkillTag", "TextTotalCost"}) view_.Get(text).Visible(shown);
  view_.Get<Text>("TextTotalCost").Write("[" + std::to_string(cost) + "/" + std::to_string(kGiftSlots) + "]");
  ShowPlaces(shown);
}

/// A gem for each place that a gift takes, in the gift's colour; dark if that level of the gift would be lost.
void ItemDetailWindow::ShowPlaces(bool shown) {
  int place = 0;
  const std::vector<Gift> lost = LostGifts();
  for (const Gift gift : DistinctGifts(Item())) {
    const DataAsset_Enchant& record = Data().GiftOf(gift);
    const int taken = place + Item().LevelOf(gift) * record.SLOT_COST;
    const int kept = taken - static_cast<int>(std::ranges::count(lost, gift)) * record.SLOT_COST;
    for (; place < std::min(taken, kGiftSlots); ++place)
      view_.Get<Pic>("Place", place).Tone("glow", place < kept ? record.COLOR : Layout::Get().ColourOf("night"));
  }
  for (int i = 0; i < kGiftSlots; ++i) view_.Get("Place", i).Visible(shown && i < place);
}

/// The soot of a weapon or of burnt food, or how much other food heals. No soot clings to the living sword.
void ItemDetailWindow::ShowStat() {
  const ItemData& item = Item();
  const bool burnt = item.ItemName() == ItemName::KOGECAS;
  const bool food = item.IsFood() && !burnt;
  const bool soot = (item.IsEquipment() || burnt) && item.ItemName() != ItemName::USAGI_SWORD_ALIVE;
  for (const char* part : {"TextTag", "TextInfo", "StatIcon"}) view_.Get(part).Visible(food || soot);
  view_.Get("StatEye").Visible(soot);
  if (!food && !soot) return;

  const auto tell = [&](TextID id) { return Data().TextOf(id); };
  const int number = food ? std::min(item.HP(), 999) : item.Soot();
  const std::string digits = WideDigits(number);
  std::string info = tell(TextID::ITEM_DETAIL_FOOD_EAT);
  if (soot) {
    view_.Get<Pic>("StatEye").Tone("glow", SootColour(number));
    info = number > 0 ? tell(TextID::ITEM_DETAIL_COUNT_SOOT_DROP) + "＋" + digits + "％"
                      : tell(TextID::ITEM_DETAIL_COUNT_SOOT_ZERO);
  }
  view_.Get<Pic>("StatIcon").Show(food ? "heart" : "soot");
  view_.Get<Text>("TextTag").Write(tell(food ? TextID::ITEM_DETAIL_FOOD_HEAL : TextID::ITEM_DETAIL_COUNT_SOOT_TAG) +
                                   " " + digits);
  view_.Get<Text>("TextInfo").Write("（" + info + "）");
}

void ItemDetailWindow::ShowFrame(int gifts, int freePlaces) {
  const ItemData& item = Item();
  const auto& colours = item.IsMaterial() ? kMaterialColours : item.IsFood() ? kFoodColours : kEquipmentColours;
  const float height = kFrame + kGift * static_cast<float>(gifts) + kFreePlace * static_cast<float>(freePlaces);
  auto& body = view_.Get<Paper>("Body");
  body.Fill(engine::Multiply(Layout::Get().StyleOf("window").Fill, colours.IconBack));
  body.Size({kWidth, height});
  body.Y(kTop - height / 2);
  Fit();
  auto& ground = view_.Get<engine::TouchArea>("Ground");
  ground.Size(body.Size());
  ground.Y(body.Y());
  view_.Get<Paper>("Header").Fill(colours.Header);
  view_.Get<Paper>("Bottom").Fill(colours.Header);
  view_.Get("Bottom").Y(kTop - height + view_.Design.Find("Bottom")->Spot(0).y);
  view_.Get<Text>("Name").Write(item.Text());
  // With the living sword, the rabbit of the handle is in the hero's hand. The card can be moved all the same.
  ear_.Visible(bag_.InHand().ItemData.ItemName() != ItemName::USAGI_SWORD_ALIVE);
  const LayoutPart& empty = *view_.Design.Find("BackEmpty");
  for (int i = 0; i < kGiftSlots; ++i) {
    engine::Node& place = view_.Get("BackEmpty", i);
    place.Visible(i < freePlaces);
    place.Y(empty.Spot(i).y - kGift * static_cast<float>(gifts));
  }
}

void ItemDetailWindow::ShowWash(int gifts) {
  const bool onFountain = Stage().Things.Fountain.Location.IsAt(Player());
  const bool soot = onFountain && Item().Soot() > 0 && Item().IsEquipment();  // burnt food stays burnt
  washSootArea_.On(soot);
  view_.Get("SootDrop").Visible(soot);
  auto& slip = view_.Get<Paper>("SootSlip");
  slip.Visible(soot);
  ShowWashable(slip, view_, soot);
  for (int i = 0; i < gifts; ++i) rows_[i].ShowWash(onFountain);
}

/// One thing at a time: a second finger neither begins to wash nor ends what the first one washes.
void ItemDetailWindow::Wash(bool soot, Gift gift, bool press) {
  if (press ? washing_ || ui_.BagWindow.IsInHand() : !IsWashing(soot, gift)) return;
  washing_ = press;
  washSoot_ = soot;
  washGift_ = gift;
  player::Input::Get().Take(press ? ActionKey::KEY_WASH_HOLD_START : ActionKey::KEY_WASH_HOLD_RELEASE);
}

/// The player has not let go: the card is shown anew, and nothing comes off.
void ItemDetailWindow::EndWash(bool soot, Gift gift) {
  if (!IsWashing(soot, gift)) return;
  const int index = itemBoxIndex_;
  Hide();
  Show(index);
}

/// A card that would end below the screen moves up, but not over the hero's HP. If that is not enough, it also shrinks,
/// towards its left edge.
void ItemDetailWindow::Fit() {
  const float height = view_.Get<Paper>("Body").Size().y, bottom = kEdge - LayoutHeight() / 2;
  const float top = view_.Y() + kTop, highest = std::max(top, view_.Design.Place.y + kTop);
  const float raised = std::clamp(bottom + height, top, highest);
  const float size = std::min(1.f, (raised - bottom) / height);
  view_.Scale(size);
  lift_.Place({(size - 1) * kWidth / 2, raised - top + (1 - size) * kTop});
}

void ItemDetailWindow::Tell() const {
  if (!IsShown()) return;  // while the hero hangs on the spider's thread, a tap in the bag opens no card
  const TextID use = Data().ItemOf(Item().ItemName()).TELLS;
  if (use != TextID::NONE) ui_.MessageBox.Explain(use);
}

/// Explains the sign that was tapped, or else the item.
void ItemDetailWindow::OnTell(const engine::Touch& finger) {
  const Sign* const sign = view_.SignAt(ToLayout(finger.Pressed));
  if (!sign) return Tell();
  const bool losesGifts = sign->Part == "EnchantContent" && !LostGifts().empty();  // that is more important
  ui_.MessageBox.Explain(losesGifts ? view_.Design.Tells("TextTotalCost") : sign->Text);
}

/// A card that the player has moved stays where he puts it.
void ItemDetailWindow::OnMove() {
  if (view_.Place() != gripped_) lift_.Place({});
}

void ItemDetailWindow::OnGrip() {
  gripped_ = view_.Place();
  SE::Get().Play(EnumSE::SE128_WASH);
  ear_.Show("card-ears-drag");
}

void ItemDetailWindow::OnDrop() {
  ear_.Show("handle-move");
  view_.Play("ON_RELEASE", 0.3f);
}

}  // namespace game::ui
