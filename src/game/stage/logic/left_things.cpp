#include "left_things.h"

#include <algorithm>

#include "logic_root.h"

namespace GameSystem::World2D::Stage::Logic {

using ENUM::Enchant;
using GenericUtility::ItemData;

std::vector<LeftThing> LeftThings::All() const {
  std::vector<LeftThing> all = things_;
  const ENUM::Stage now = logic_.Primary.Infomation.StageName_Now;
  const auto add = [&](const ItemData& item, int x, int y, bool isInSkillet = false) {
    if (item.Exist() && !item.ToHas(Enchant::USAGI_LINK)) all.push_back({item, now, x, y, isInSkillet});  // tracked
  };
  const auto& pan = logic_.StageObject.Skillet;
  add(pan.SkilletData, pan.Location.X, pan.Location.Y);
  for (const ItemData& content : pan.ContentData) add(content, pan.Location.X, pan.Location.Y, true);
  for (const auto& drop : logic_.DropItem) {
    if (logic_.DropItem.IsUnique(drop.ItemData)) add(drop.ItemData, drop.Location.X, drop.Location.Y);
  }
  for (const auto& drop : logic_.DropItem.Waiting()) {
    if (logic_.DropItem.IsUnique(drop.ItemData)) add(drop.ItemData, drop.X, drop.Y);
  }
  return all;
}

void LeftThings::Leave() {
  things_ = All();
  logic_.StageObject.Skillet.RemoveSkillet();
  logic_.DropItem_RemoveAll();
}

void LeftThings::Return() {
  const auto first = std::ranges::stable_partition(things_, [&](const LeftThing& thing) {
                       return thing.StageName != logic_.Primary.Infomation.StageName_Now;
                     }).begin();
  const std::vector<LeftThing> here(first, things_.end());
  things_.erase(first, things_.end());
  auto& pan = logic_.StageObject.Skillet;
  for (const LeftThing& thing : here) {
    const Field::Ground* ground = logic_.Field.FindGround(thing.X, thing.Y);
    if (!ground) ground = &logic_.Field.ExeptionGround();  // the stage was drawn anew
    if (thing.IsInSkillet && pan.IsAvailableInsertItem()) {
      pan.InsertItem(thing.ItemData);
    } else if (!thing.ItemData.ToHas(Enchant::SKILLET) || !pan.Create(ground->X, ground->Y, thing.ItemData)) {
      logic_.LeaveDropItem({.X = ground->X, .Y = ground->Y, .ItemData = thing.ItemData}, ground->FieldIndex);
    }
  }
}

bool LeftThings::BringSkillet(int x, int y, ENUM::Stage from) {
  const auto found = std::ranges::find_if(things_, [from](const LeftThing& thing) {
    return !thing.IsInSkillet && thing.ItemData.ToHas(Enchant::SKILLET) &&
           (from == ENUM::Stage::NONE || thing.StageName == from);
  });
  auto& pan = logic_.StageObject.Skillet;
  if (found == things_.end() || !pan.Create(x, y, found->ItemData)) return false;
  const LeftThing old = *found;
  things_.erase(found);
  std::erase_if(things_, [&](const LeftThing& thing) {
    const bool isInIt = thing.IsInSkillet && thing.StageName == old.StageName && thing.X == old.X && thing.Y == old.Y;
    if (isInIt) pan.InsertItem(thing.ItemData);
    return isInIt;
  });
  return true;
}

}  // namespace GameSystem::World2D::Stage::Logic
