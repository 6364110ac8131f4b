#include "held_gift.h"

#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/player/items/item_box.h"
#include "gifts.h"

namespace game::player {

HeldGift::HeldGift(Gifts& gifts, Gift id) : gifts_(gifts), row_(RowOf(id)) { gifts.Join(*this); }

void HeldGift::FollowWeapon() {
  const int level = gifts_.Bag.InHand().ItemData.LevelOf(ID());
  if (level == 0 && level_ == 0) return;
  level_ = level;
  OnLevelRead();
  ReportChange();
}

void HeldGift::ReportChange() const {
  if (ID() == Gift::POISON) engine::LogInformation("NoticePoison");  // the log tells of this gift alone
  gifts_.OnChange(ID());
}

const DataAsset_Enchant& HeldGift::Data() const { return gifts_.Data.GiftOf(ID()); }

std::string HeldGift::Text() const {
  if (Gathered() > 0) return "＋" + WideDigits(Gathered()) + "％";
  return gifts_.Data.TextOf(Data().ENCHANT_NAME_TEXT_ID);
}

}  // namespace game::player
