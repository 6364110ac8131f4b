// What comes from the player and out of the pan.

#include <cstdlib>

#include "engine/random.h"
#include "game/phantom_object_root.h"
#include "logic_root.h"

namespace GameSystem::World2D::Stage::Logic {

using DropItem::Drop;
using DropItem::Exhibitor;
using DropItem::Jitter;
using ENUM::ItemName;

namespace {

constexpr int kMostRowsDown = 11;

/// Where a thing lands that is thrown over the edge of a cell.
int FindRowBeside(const Field::Field& field, int x, int y) {
  for (int row = y - 1; row <= y + kMostRowsDown; ++row) {
    if (field.FindExist(x, row)) return row;
  }
  return -1;
}

}  // namespace

bool LogicRoot::SetDropItem_Player_Throw(const PhantomObject::Player::Model::Grid::Grid& grid, const ItemData& itemData,
                                         bool left, bool right, bool down) {
  int x = grid.X();
  int y = grid.Y();
  for (const int side : {left ? -1 : 0, right ? 1 : 0}) {
    const int row = side == 0 ? -1 : FindRowBeside(Field, x + side, y);
    if (row < 0) continue;
    x += side;
    y = row;
  }
  float time = 0.36f;
  if (left || right) time = 0.48f + 0.11f * static_cast<float>(std::abs(y - grid.Y()));
  if (down) time = 0.12f;
  return DropItem.Drop(Drop{.X = x,
                            .Y = y,
                            .FlyTimeLength = time,
                            .EndShiftViewX = Jitter(),
                            .PlacedTimePercent = down ? 0.5f : 1.f,
                            .PermitCatch = {.Skillet = true, .ItemBank = true},
                            .Exhibitor = Exhibitor::PLAYER,
                            .ItemData = itemData}
                           .From(grid.X(), grid.Y()));
}

bool LogicRoot::SetDropItem_PlayerDead(int placedX, int placedY, int fieldIndex, int flyStartX, float flyingTimeLength,
                                       float placedTimePercent, const ItemData& itemData) {
  return DropFrom(flyStartX,
                  {.X = placedX,
                   .Y = placedY,
                   .FlyTimeLength = flyingTimeLength,
                   .EndShiftViewX = engine::Random(-12.f, 12.f),
                   .RollToClockwise = flyStartX < placedX,
                   .PlacedTimePercent = placedTimePercent,
                   .PermitCatch = {.Skillet = true},
                   .Exhibitor = Exhibitor::PLAYER,
                   .ItemData = itemData},
                  fieldIndex);
}

bool LogicRoot::SetDropItem_Player_Utusemi(int placedX, int placedY, int fieldIndex, int startX, float flyTimeLength,
                                           const ItemData& itemData) {
  return SetDropItem(startX,
                     {.X = placedX,
                      .Y = placedY,
                      .FlyTimeLength = flyTimeLength,
                      .PermitCatch = {.Player = true, .Skillet = true, .ItemBank = true},
                      .Exhibitor = Exhibitor::PLAYER,
                      .ItemData = itemData},
                     fieldIndex);
}

bool LogicRoot::SetDropItem_Player_CutItem(int placedX, int placedY, int fieldIndex, float flyingTimeLength,
                                           bool permitCatch, const ItemData& itemData) {
  const float jitter = Jitter();
  return DropFrom(Phantom.Player.Grid.X(),
                  {.X = placedX,
                   .Y = placedY,
                   .FlyTimeLength = flyingTimeLength,
                   .StartShiftViewX = -jitter,
                   .EndShiftViewX = jitter,
                   .PermitCatch = {permitCatch, permitCatch, permitCatch},
                   .Exhibitor = Exhibitor::PLAYER,
                   .ItemData = itemData},
                  fieldIndex);
}

bool LogicRoot::SetDropItem_DEBUG(int x, int y, int fieldIndex, ItemName itemName, int hpMax, int countSoot,
                                  const Enchants& intEnchants) {
  ItemData item = ToItem(itemName, countSoot, 0, intEnchants);
  item.SetHP(hpMax, 0);
  return SetDropItem({.X = x,
                      .Y = y,
                      .FlyTimeLength = 0.36f,
                      .PermitCatch = {.Skillet = true, .ItemBank = true},
                      .Exhibitor = Exhibitor::PLAYER,
                      .ItemData = item},
                     fieldIndex);
}

bool LogicRoot::SetDropItem_CookingFood(int x, int y, int fieldIndex, const ItemData& itemData) {
  return SetDropItem({.X = x,
                      .Y = y,
                      .FlyTimeLength = 0.72f,
                      .StartShiftViewX = 16,
                      .EndShiftViewX = Jitter(),
                      .PermitCatch = {.Player = true},
                      .Exhibitor = Exhibitor::SKILLET,
                      .ItemData = itemData},
                     fieldIndex);
}

bool LogicRoot::SetDropItem_CreateFood(int x, int y, int fieldIndex, float flyStartShiftViewX, ItemName itemName,
                                       float placedTimePercent) {
  return SetDropItem({.X = x,
                      .Y = y,
                      .FlyTimeLength = 0.72f,
                      .StartShiftViewX = flyStartShiftViewX,
                      .EndShiftViewX = Jitter(),
                      .PlacedTimePercent = placedTimePercent,
                      .PermitCatch = {.Player = true},
                      .Exhibitor = Exhibitor::SKILLET,
                      .ItemData = ToItem(itemName)},
                     fieldIndex);
}

bool LogicRoot::SetDropItem_Skillet_ThrowUp(const PhantomObject::Player::Model::PlayerModel& player, int startX,
                                            int startY, const ItemData& itemData) {
  return DropItem.Drop(Drop{.X = player.Grid.X(),
                            .Y = player.Grid.Y(),
                            .FlyTimeLength = 0.36f,
                            .StartShiftViewX = 12,
                            .PermitCatch = {.Player = true},
                            .Exhibitor = Exhibitor::SKILLET,
                            .ItemData = itemData}
                           .From(startX, startY));
}

bool LogicRoot::SetDropItem_Skillet_ContentCancel(const PhantomObject::Player::Model::PlayerModel& player, int startX,
                                                  int startY, float flyingTimeLength, const ItemData& itemData) {
  return DropItem.Drop(Drop{.X = player.Grid.X(),
                            .Y = player.Grid.Y(),
                            .FlyTimeLength = flyingTimeLength,
                            .PermitCatch = {.Player = true},
                            .Exhibitor = Exhibitor::SKILLET,
                            .ItemData = itemData}
                           .From(startX, startY));
}

}  // namespace GameSystem::World2D::Stage::Logic
