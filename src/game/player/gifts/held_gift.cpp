#include "held_gift.h"

#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/player/items/inventory.h"
#include "gifts.h"

namespace game::player {

HeldGift::HeldGift(Gifts& gifts, Gift id) : gifts_(gifts), row_(RowOf(id)) { gifts.Join(*this); }

void HeldGift::FollowWeapon() {
  const int level = Player().Inventory.InHand().ItemData.LevelOf(ID());
  if (level == 0 && level_ == 0) return;
  level_ = level;
  OnLevelRead();
  ReportChange();
}

void HeldGift::ReportChange() const {
  if (ID() == Gift::POISON) engine::LogInformation("NoticePoison");  // log lines stay as they are
  gifts_.OnChange(ID());
}

const PlayerParts& HeldGift::Player() const { return gifts_.Player; }

const DataAsset_Enchant& HeldGift::Data() const { return Player().Data.GiftOf(ID()); }

std::string HeldGift::Text() const {
  if (Gathered() > 0) return "＋" + WideDigits(Gathered()) + "％";
  return Player().Data.TextOf(Data().ENCHANT_NAME_TEXT_ID);
}

}  // namespace game::player
