#include "gift_text.h"

#include <algorithm>

#include "game/core/data_asset_root.h"
#include "game/player/enchant/gift_row.h"
#include "game/player/model/player_parts.h"

namespace GameSystem::UI {

namespace Gifts = World2D::PhantomObject::Player::Model::Enchant;

std::string GiftText::Sentence() const {
  std::string line = Content.substr(0, Content.find("\n("));
  std::ranges::replace(line, '\n', ' ');
  return line;
}

GiftText TextOf(ENUM::Enchant gift, int count, const World2D::PhantomObject::Player::Model::PlayerParts& player) {
  const DataAsset_Enchant& record = player.Data.EnchantOf(gift);
  GiftText text{.Title = player.Data.TextOf(record.ENCHANT_NAME_TEXT_ID),
                .Content = player.Data.TextOf(record.ENCHANT_CONTENT_TEXT_ID)};
  const Gifts::GiftRow* const row = Gifts::FindRow(gift);
  if (row && !row->IsSingle && record.SLOT_COST > 0) text.Cost = "Lv" + std::to_string(count * record.SLOT_COST);
  text.Content = Gifts::Filled(std::move(text.Content), gift, count);
  return text;
}

}  // namespace GameSystem::UI
