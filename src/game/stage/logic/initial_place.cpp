#include "initial_place.h"

#include <algorithm>

#include "engine/log.h"
#include "game/phantom_object_root.h"
#include "logic_root.h"

namespace game::stage {

namespace {

constexpr ObjectLocation kSkillet = {.X = 6, .Y = 10};  // on FOREST_06
constexpr int kSkilletHP = 60;

}  // namespace

const Ground& InitialPlace::GroundOf(int x, int y) const {
  if (const Ground* ground = logic_.Field.FindGround(x, y)) return *ground;
  engine::LogError("NotFoundXY = ", x, ",", y);
  return logic_.Field.ExceptionGround();
}

bool InitialPlace::IsKept(Enchant enchant) const {
  return logic_.Phantom.Player.Inventory.Has(enchant) ||
         std::ranges::any_of(logic_.StageObject.ItemBank.ItemData,
                             [enchant](const ItemData& item) { return item.Has(enchant); });
}

void InitialPlace::PlaceUsagiLink() {
  const auto& track = logic_.Phantom.Player.TrackUsagiLink;
  if (logic_.Primary.Information.Now == track.FindStageName()) {
    PlaceUsagiLinkAtDoor(track.FindX(), track.FindY());
  }
}

void InitialPlace::PlaceUsagiLinkAtDoor(int x, int y) {
  const auto& track = logic_.Phantom.Player.TrackUsagiLink;
  const bool isHere =
      std::ranges::any_of(logic_.DropItem, [](const DropItem& item) { return item.ItemData.Has(Enchant::USAGI_LINK); });
  if (isHere || track.RemovedThisWorld() || track.FindInInventory() || track.FindInItemBank()) return;
  const Ground& ground = GroundOf(x, y);
  logic_.LeaveDropItem({.X = ground.X,
                        .Y = ground.Y,
                        .EndShiftViewX = 4,
                        .EndShiftViewY = 2,
                        .RollToClockwise = true,
                        .ItemData = track.ItemData()},
                       ground.FieldIndex);
}

void InitialPlace::PlaceSkillet() {
  if (logic_.Primary.Information.Now != Stage::FOREST_06 || IsKept(Enchant::SKILLET)) return;
  const bool isHere =
      std::ranges::any_of(logic_.DropItem, [](const DropItem& item) { return item.ItemData.Has(Enchant::SKILLET); });
  const Ground& ground = GroundOf(kSkillet.X, kSkillet.Y);
  if (isHere || logic_.LeftThings.BringSkillet(ground.X, ground.Y)) return;
  ItemData skillet;
  skillet.Load(ItemName::SKILLET, kSkilletHP, 0, 0, 0, {}, {Enchant::SKILLET}, logic_.Data);
  logic_.StageObject.Skillet.Create(ground.X, ground.Y, skillet);
}

void InitialPlace::PlaceVoidSword() {
  const auto& boxes = logic_.Phantom.Player.Inventory.ItemBox;
  const auto holdsMask = [](const auto& box) { return box.ItemData.Has(Enchant::VOID_MASK); };
  if (logic_.Primary.Information.Now != Stage::VOID_02 || std::ranges::any_of(boxes, holdsMask)) return;
  const ObjectLocation& monument = logic_.StageObject.Monument.Location;
  const Ground& ground = GroundOf(monument.X, monument.Y);
  logic_.LeaveDropItem(
      {.X = ground.X,
       .Y = ground.Y,
       .EndShiftViewX = 4,
       .EndShiftViewY = 2.5f,
       .PlacedTimePercent = 0,
       .ItemData = logic_.NewItem(ItemName::USAGI_SWORD_BUNNY, 0, 0, {Enchant::USAGI_LINK, Enchant::VOID_MASK})},
      ground.FieldIndex);
}

}  // namespace game::stage
