#include "item_collection_detail.h"

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/kinds.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/ui/widgets/view.h"
#include "gift_text.h"

namespace game::ui {

/// Which touches lead to that move, one after the other: "Tap ×2, Flick".
static std::string ToText(const WeaponMove& move, const DataRoot& data) {
  const auto& touches = move.Touches;
  std::string text;
  for (std::size_t i = 0, times = 1; i < touches.size() && touches[i] != TextID::NONE; i += times, times = 1) {
    while (i + times < touches.size() && touches[i + times] == touches[i]) ++times;
    if (!text.empty()) text += ", ";
    text += data.TextOf(touches[i]);
    if (times > 1) text += " ×" + std::to_string(times);
  }
  return text;
}

void ItemCollectionDetail::Show(ItemName item, Gift gift) {
  if (item == ItemName::NONE) return ShowGift(gift);
  ShowItem(item);
}

void ItemCollectionDetail::ShowItem(ItemName item) {
  View& view = Shown();
  view.State("gift", false);
  view.State("item", true);
  const auto& record = Data().ItemOf(item);
  view.Get<Pic>("ItemICON").ShowItem(record.ICON_UI);
  view.Get<Text>("Text_Title").Write(record.ITEM_NAME_TEXT_ID);
  const WeaponMoves& moves = MovesOf(item);
  view.Get<Text>("Text_ActionA").Write(ToText(moves[0], Data()));
  view.Get<Text>("Text_AbilityA").Write(moves[0].Ability);
  view.Get<Text>("Text_ActionB").Write(ToText(moves[1], Data()));
  view.Get<Text>("Text_AbilityB").Write(moves[1].Ability);
}

void ItemCollectionDetail::ShowGift(Gift gift) {
  View& view = Shown();
  view.State("item", false);
  view.State("gift", true);
  const auto& record = Data().GiftOf(gift);
  view.Get<Paper>("Tile").Fill(record.COLOR);
  view.Get<Pic>("EnchantICON").ShowGift(record.ICON);
  view.Get<Text>("Text_Title").Write(record.ENCHANT_NAME_TEXT_ID);
  view.Get<Text>("Text_Content").Write(TextOf(gift, 1, Data()).Content);
}

}  // namespace game::ui
