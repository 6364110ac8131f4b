#include "held_gift.h"

#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/player/items/inventory.h"
#include "gifts.h"

namespace game::player {

HeldGift::HeldGift(Gifts& states, Gift id) : gifts_(states), row_(*FindGiftRow(id)) { states.Join(*this); }

void HeldGift::FollowWeapon() {
  const int level = Player().Inventory.InHand().ItemData.LevelOf(ID());
  if (level == 0 && level_ == 0) return;
  level_ = level;
  OnWeapon();
  Notice();
}

void HeldGift::Notice() const {
  if (ID() == Gift::POISON) engine::LogInformation("NoticePoison");
  gifts_.OnChange(ID());
}

const PlayerParts& HeldGift::Player() const { return gifts_.Player; }

const DataAsset_Enchant& HeldGift::Data() const { return Player().Data.GiftOf(ID()); }

std::string HeldGift::Text() const { return Gathered() > 0 ? "＋" + WideDigits(Gathered()) + "％" : Title(1); }

std::string HeldGift::Title(int level) const {
  return level == 0 ? "" : Player().Data.TextOf(Data().ENCHANT_NAME_TEXT_ID);
}

std::string HeldGift::Content(int level) const {
  if (level == 0) return "";
  return Filled(Player().Data.TextOf(Data().ENCHANT_CONTENT_TEXT_ID), ID(), level);
}

}  // namespace game::player
