#include "gift_text.h"

#include "game/core/data_asset_root.h"
#include "game/player/enchant/gift_row.h"
#include "game/player/model/player_model.h"

namespace GameSystem::UI {

using ENUM::Enchant;

/// What a thing simply is cannot be stacked.
static bool HasLevel(Enchant gift) {
  switch (gift) {
    case Enchant::WARP_MAKI:
    case Enchant::TRAP:
    case Enchant::MAGMA_STONE:
    case Enchant::GIVE_NINJIN:
    case Enchant::GIVE_ASH:
    case Enchant::WHITE_STONE:
    case Enchant::POISON_MUSHROOM:
    case Enchant::SLEEP_MUSHROOM:
    case Enchant::ARMOR_MUSHROOM:
    case Enchant::QUICK_MUSHROOM:
    case Enchant::HUNTER_MUSHROOM:
    case Enchant::CROPS_OVER_GROW:
    case Enchant::CROPS_GROW_SPEED:
    case Enchant::CROPS_EAT_SPEED:
    case Enchant::CROPS_MORPH:
    case Enchant::CROPS_TASTE_SUPA:
    case Enchant::CROPS_TASTE_AMA:
    case Enchant::CROPS_TASTE_SIO:
    case Enchant::CROPS_TASTE_KARA: return false;
    default: return true;
  }
}

GiftText TextOf(Enchant gift, int count, const World2D::PhantomObject::Player::Model::PlayerModel& player) {
  const DataAsset_Enchant& record = player.Data.GetEnchant(gift);
  GiftText text{.Title = player.Data.GetTextTag(record.ENCHANT_NAME_TEXT_ID),
                .Content = player.Data.GetTextTag(record.ENCHANT_CONTENT_TEXT_ID)};
  if (HasLevel(gift) && record.SLOT_COST > 0) text.Cost = "Lv" + std::to_string(count * record.SLOT_COST);
  text.Content = World2D::PhantomObject::Player::Model::Enchant::Filled(std::move(text.Content), gift, count);
  return text;
}

}  // namespace GameSystem::UI
