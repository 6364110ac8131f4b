#include "gift_text.h"

#include <algorithm>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/player/gifts/gift_row.h"

namespace game::ui {

std::string GiftText::Sentence() const {
  std::string line = Content.substr(0, Content.find("\n("));  // what stands there tells only numbers
  std::ranges::replace(line, '\n', ' ');
  return line;
}

GiftText TextOf(Gift gift, int level, const DataRoot& data) {
  const DataAsset_Enchant& record = data.GiftOf(gift);
  GiftText text{.Title = data.TextOf(record.ENCHANT_NAME_TEXT_ID),
                .Content = data.TextOf(record.ENCHANT_CONTENT_TEXT_ID)};
  if (!player::RowOf(gift).IsSingle) text.Cost = "Lv" + std::to_string(level * record.SLOT_COST);
  text.Content = player::WithNumbers(std::move(text.Content), gift, level);
  return text;
}

}  // namespace game::ui
