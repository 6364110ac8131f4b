#include "rabbit_link_track.h"

#include <algorithm>

#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/left_things.h"
#include "item_box.h"

namespace game::player {

void RabbitLinkTrack::Load(save::SaveFile<Record>& file) {
  isBurnt_ = file.CacheData().RemovedThisWorld;
  file.FillIn = [this](Record& now) { now = Find(); };
}

RabbitLinkTrack::Record RabbitLinkTrack::Find() const {
  const auto isLinked = [](const ItemData& item) { return item.Has(Gift::USAGI_LINK); };
  const auto& bag = bag_.ItemBox;
  const auto& chest = stage_.Things.Chest.ItemData;
  const std::vector<stage::LeftThing> left = stage_.LeftThings.All();
  const auto carried = std::ranges::find_if(bag, isLinked, &ItemBox::ItemData);
  const auto kept = std::ranges::find_if(chest, isLinked);
  const auto lying = std::ranges::find_if(left, isLinked, &stage::LeftThing::ItemData);
  Record found;
  found.RemovedThisWorld = isBurnt_;  // then it is not sought: what has that gift now is another sword, from the void
  found.FindInInventory = !isBurnt_ && carried != bag.end();
  found.FindInItemBank = !isBurnt_ && !found.FindInInventory && kept != chest.end();
  if (found.FindInInventory) {
    found.Item(carried->ItemData);
  } else if (found.FindInItemBank) {
    found.Item(*kept);
  } else if (!isBurnt_ && lying != left.end()) {
    found.Item(lying->ItemData);
    found.FindStageName = lying->StageName, found.FindX = lying->X, found.FindY = lying->Y;
  } else {
    if (!isBurnt_) found.Item(stage_.NewItem(ItemName::USAGI_SWORD_BUNNY, 0, 0, {Gift::USAGI_LINK}));
    found.FindStageName = Stage::ASH_DRIFT_02, found.FindX = 7, found.FindY = 11;  // beside its monument
  }
  return found;
}

}  // namespace game::player
