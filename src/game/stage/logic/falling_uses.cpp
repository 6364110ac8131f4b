#include "falling_uses.h"

#include <algorithm>

#include "chest.h"
#include "drop_item.h"
#include "falling_use.h"
#include "game/actor_root.h"
#include "game/core/data_asset_item.h"
#include "game/effect/effect.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/se.h"
#include "game/stage/logic/trap/trap.h"
#include "skillet.h"

namespace game::stage {

using player::TakeResult;
using sound::SE;

namespace {

constexpr float kForgetBounds = 2.5f;
constexpr int kArrowCost = 9;
constexpr int kHamCut = 30;
constexpr float kHamShare = 0.66f;

void Puff(float viewX, float viewY) {
  effect::Effect::Get().Smoke.BreakSmoke.Play(viewX, viewY);
  SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS);
}

}  // namespace

bool HasFallingUse(const ItemData& item) {
  const ItemName name = item.ItemName();
  return item.Kind().CARVED != ItemName::NONE || name == ItemName::RAW_HAM_LOG || name == ItemName::TREE_STICK ||
         name == ItemName::INVENTORY_SLOT || item.Has(Gift::SKILLET) || item.Has(Gift::TRAP);
}

bool FallingUses::Convert(const DropItem& item) {
  return InsertToSkillet(item) || PutIntoChest(item) || Carve(item) || CutHam(item) || CutArrow(item) ||
         InsertToInventory(item) || CreateSkillet(item) || CreateTrap(item) || CreateMagma(item);
}

bool FallingUses::InsertToSkillet(const DropItem& item) {
  auto& skillet = logic_.Things.Skillet;
  if (!item.PermitCatch.Skillet || !skillet.Location.IsAt(item.Location.X, item.Location.Y)) return false;
  if (!skillet.HasRoom() || item.ItemData.ItemName() == ItemName::ASH_NINJIN) return false;
  if (item.ItemData.Has(Gift::ASH) || item.ItemData.Has(Gift::SKILLET)) return false;
  skillet.InsertItem(item.ItemData);
  SE::Get().Play(EnumSE::SE069_COOKING_HOLD);
  return true;
}

bool FallingUses::PutIntoChest(const DropItem& item) {
  auto& bank = logic_.Things.Chest;
  if (!item.PermitCatch.Chest || !bank.Location.IsAt(item.Location.X, item.Location.Y)) return false;
  if (!bank.HasRoom()) return false;
  bank.InsertItem(item.ItemData);
  return true;
}

bool FallingUses::InsertToInventory(const DropItem& item) {
  auto& player = logic_.Actors.Player;
  return item.PermitCatch.Player && item.Location.IsAt(player) &&
         player.Whole.CatchItem(item.ItemData) != TakeResult::NOTHING;
}

bool FallingUses::IsParried(const DropItem& item, int borderHP) const {
  const auto& player = logic_.Actors.Player;
  return item.Location.IsAt(player) && item.ItemData.HP() >= borderHP &&
         (player.FlickParry.IsBusy() || player.HeldParry.IsActive());
}

/// What was cut leaves its own place to one of these.
void FallingUses::DropAtPlayer(const ItemData& item, float flyingTime, int shiftX) {
  const auto& grid = logic_.Actors.Player.Grid;
  const float jitter = Jitter();
  logic_.LeaveDropItem({.X = grid.X() + shiftX,
                        .Y = grid.Y(),
                        .StartX = grid.X(),
                        .FlyTime = flyingTime,
                        .StartShiftViewX = -jitter,
                        .EndShiftViewX = jitter,
                        .ItemData = item},
                       grid.FieldIndex());
}

/// The item jumps up again, and comes down on the player again.
void FallingUses::Bounce(const DropItem& item) {
  const bool passive = logic_.Actors.Player.HeldParry.IsActive();
  DropAtPlayer(item.ItemData, passive ? 0.1f : 0.5f);
  boundCount_ += passive ? 1 : 3;
  Cancel<&FallingUses::BoundCountZero>();
  After<&FallingUses::BoundCountZero>(kForgetBounds);
  SE::Get().Play(EnumSE::SE120_ITEM_CUT_SLASH);
}

bool FallingUses::Carve(const DropItem& item) {
  const DataAsset_Player& kind = item.ItemData.Kind();
  if (kind.CARVED == ItemName::NONE || !IsParried(item, 1)) return false;
  const bool done = boundCount_ >= kind.BOUNCES;
  if (done) {
    const ItemData& from = item.ItemData;
    ItemData made;
    made.Load(kind.CARVED, kind.CARVED_NEW ? logic_.Data.ItemOf(kind.CARVED).HP_MAX : from.HP(), from.OverHeal(),
              from.Soot(), from.RespawnID(), from.EatenRespawnIDs(),
              kind.CARVED == ItemName::SKILLET ? ItemData::GiftList{Gift::SKILLET} : from.Gifts(), logic_.Data);
    DropAtPlayer(made, 0.72f);
    SE::Get().Play(EnumSE::SE059_COOKING_OUTPUT);
  } else {
    Bounce(item);
  }
  Parry();
  if (!done || kind.CARVED == ItemName::SUSHI) OnPeel(kind.PEEL);
  return true;
}

bool FallingUses::CutHam(const DropItem& item) {
  if (item.ItemData.ItemName() != ItemName::RAW_HAM_LOG || !IsParried(item, 2)) return false;
  const int hp = item.ItemData.HP();
  ItemData rest = item.ItemData;
  rest.HP(std::max(hp - kHamCut, 1), rest.OverHeal());
  ItemData ham;
  ham.Load(ItemName::HAM, std::max(engine::Nearest(static_cast<float>(hp - rest.HP()) * kHamShare), 1), 0, 0, 0, {}, {},
           logic_.Data);
  DropAtPlayer(rest, 0.12f);
  DropAtPlayer(ham, 0.72f);
  SE::Get().Play(EnumSE::SE120_ITEM_CUT_SLASH);
  Parry();
  return true;
}

bool FallingUses::CutArrow(const DropItem& item) {
  if (item.ItemData.ItemName() != ItemName::TREE_STICK || !IsParried(item, kArrowCost)) return false;
  ItemData rest = item.ItemData;
  rest.HP(std::max(rest.HP() - kArrowCost, 1), rest.OverHeal());
  ItemData arrow;
  arrow.Load(ItemName::ARROW, logic_.Data.ItemOf(ItemName::ARROW).HP_MAX, 0, 0, 0, {}, {}, logic_.Data);
  DropAtPlayer(rest, 0.51f);
  DropAtPlayer(arrow, 0.51f, 2);
  SE::Get().Play(EnumSE::SE120_ITEM_CUT_SLASH);
  Parry();
  return true;
}

void FallingUses::Parry() {
  auto& player = logic_.Actors.Player;
  if (player.FlickParry.IsBusy()) player.FlickParry.Succeed();
  if (!player.HeldParry.IsActive()) return;
  player.HeldParry.Succeed();
  OnParry();
}

bool FallingUses::CreateSkillet(const DropItem& item) {
  if (!item.ItemData.Has(Gift::SKILLET)) return false;
  if (!logic_.Things.Skillet.Create(item.Location.X, item.Location.Y, item.ItemData)) {
    SE::Get().Play(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
    OnCantPutSkillet();
    return false;
  }
  Puff(item.Location.ViewX() + 8, item.Location.ViewY());
  return true;
}

bool FallingUses::CreateTrap(const DropItem& item) {
  const Trap trap = item.ItemData.Kind().SETS;
  if (trap == Trap::NONE || !item.ItemData.Has(Gift::TRAP)) return false;
  if (item.WasTrap) return false;  // just now
  if (!logic_.Things.Trap.Create(trap, item.Location.X, item.Location.Y)) return false;
  Puff(item.Location.ViewX(), item.Location.ViewY());
  return true;
}

bool FallingUses::CreateMagma(const DropItem& item) {
  if (!item.ItemData.Has(Gift::MAGMA_STONE)) return false;
  const ObjectLocation& at = item.Location;
  auto& traps = logic_.Things.Trap;
  if (traps.IsHot(at.X, at.Y)) return true;  // it sinks
  if (!item.IsThrownOut) return false;       // he has only just found or lost it
  if (!traps.HasRoom()) return true;
  if (!traps.Create(Trap::MAGMA_FINITE, at.X, at.Y)) return false;
  traps.Trigger(at.X, at.Y, false);
  Puff(at.ViewX(), at.ViewY());
  return true;
}

}  // namespace game::stage
