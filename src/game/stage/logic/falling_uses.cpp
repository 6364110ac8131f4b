#include "falling_uses.h"

#include <algorithm>

#include "chest.h"
#include "drop_item.h"
#include "game/actor_root.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effects.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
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

constexpr float kForgetBounces = 2.5f;  // seconds after the last one
constexpr int kArrowHP = 9;             // that a stick loses for each arrow
constexpr int kSliceHP = 30;            // that the ham loses for each slice
constexpr float kSliceShare = 0.66f;    // of these HP the slice has

void Puff(float viewX, float viewY) {
  effect::Effects::Get().Smoke.BreakSmoke.Play(viewX, viewY);
  SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS);
}

}  // namespace

/// A bag is caught even when the player's own is full. A glowing stone has no use here: it makes magma only when he has
/// thrown it out.
bool HasFallingUse(const ItemData& item) {
  const ItemName name = item.ItemName();
  return item.Kind().CARVED != ItemName::NONE || name == ItemName::RAW_HAM_LOG || name == ItemName::TREE_STICK ||
         name == ItemName::INVENTORY_SLOT || item.Has(Gift::SKILLET) || item.Has(Gift::TRAP);
}

/// In this order: the skillet and the chest take even what he parries, and what he parries he does not catch.
bool FallingUses::Convert(const DropItem& item) {
  return FallIntoSkillet(item) || FallIntoChest(item) || Carve(item) || CutHam(item) || CutArrow(item) ||
         FallIntoBag(item) || SetUpSkillet(item) || SetUpTrap(item) || SetUpMagma(item);
}

bool FallingUses::FallIntoSkillet(const DropItem& item) {
  auto& skillet = logic_.Things.Skillet;
  if (!item.PermitCatch.Skillet || !skillet.Location.IsAt(item.Location.X, item.Location.Y)) return false;
  // No skillet is cooked, and no ash carrot, even when its ash is washed off.
  if (item.ItemData.Has(Gift::ASH) || item.ItemData.Has(Gift::SKILLET)) return false;
  if (!skillet.HasRoom() || item.ItemData.ItemName() == ItemName::ASH_NINJIN) return false;
  skillet.InsertItem(item.ItemData);
  SE::Get().Play(EnumSE::SE069_COOKING_HOLD);
  return true;
}

bool FallingUses::FallIntoChest(const DropItem& item) {
  auto& chest = logic_.Things.Chest;
  if (!item.PermitCatch.Chest || !chest.Location.IsAt(item.Location.X, item.Location.Y)) return false;
  if (!chest.HasRoom()) return false;
  chest.InsertItem(item.ItemData);  // the sound comes with its event
  return true;
}

bool FallingUses::FallIntoBag(const DropItem& item) {
  auto& player = logic_.Actors.Player;
  return item.PermitCatch.Player && item.Location.IsAt(player) &&
         player.Whole.CatchItem(item.ItemData) != TakeResult::NOTHING;
}

bool FallingUses::IsParried(const DropItem& item, int leastHP) const {
  const auto& player = logic_.Actors.Player;
  return item.Location.IsAt(player) && item.ItemData.HP() >= leastHP &&
         (player.FlickParry.IsBusy() || player.HeldParry.IsActive());
}

/// What is left of a parried item, or was made of it, flies up from the player and comes down again. He can parry it
/// once more, but not catch it. A thrown weapon stays his. `flyingTime` is in seconds.
void FallingUses::DropAtPlayer(const ItemData& item, float flyingTime, int shiftX, bool isHis) {
  const auto& grid = logic_.Actors.Player.Grid;
  const float jitter = Jitter();
  logic_.LeaveDropItem({.X = grid.X() + shiftX,
                        .Y = grid.Y(),
                        .StartX = grid.X(),
                        .FlyTime = flyingTime,
                        .StartShiftViewX = -jitter,
                        .EndShiftViewX = jitter,
                        .IsHis = isHis,
                        .ItemData = item},
                       grid.FieldIndex());
}

void FallingUses::Bounce(const DropItem& item) {
  const bool isHeld = logic_.Actors.Player.HeldParry.IsActive();
  DropAtPlayer(item.ItemData, isHeld ? 0.1f : 0.5f, 0, item.IsHis);
  bounces_ += isHeld ? 1 : 3;  // a held parry meets the item much more often
  Cancel<&FallingUses::ForgetBounces>();
  After<&FallingUses::ForgetBounces>(kForgetBounces);
  SE::Get().Play(EnumSE::SE120_ITEM_CUT_SLASH);
}

bool FallingUses::Carve(const DropItem& item) {
  const DataAsset_Player& kind = item.ItemData.Kind();
  if (kind.CARVED == ItemName::NONE || !IsParried(item, 1)) return false;
  const bool done = bounces_ >= kind.BOUNCES;
  if (done) {
    const ItemData& from = item.ItemData;
    ItemData made;  // a skillet loses the gifts that the hammer had
    made.Load(kind.CARVED, kind.CARVED_NEW ? logic_.Data.ItemOf(kind.CARVED).HP_MAX : from.HP(), from.OverHeal(),
              from.Soot(), from.RespawnID(), from.EatenRespawnIDs(),
              kind.CARVED == ItemName::SKILLET ? GiftList{Gift::SKILLET} : from.Gifts(), logic_.Data);
    DropAtPlayer(made, 0.72f, 0, item.IsHis);
    SE::Get().Play(EnumSE::SE059_COOKING_OUTPUT);
  } else {
    Bounce(item);
  }
  Parry();
  if (!done || kind.CARVED == ItemName::SUSHI) OnPeel(kind.PEEL);  // a fish loses a bone at the last parry, too
  return true;
}

bool FallingUses::CutHam(const DropItem& item) {
  if (item.ItemData.ItemName() != ItemName::RAW_HAM_LOG || !IsParried(item, 2)) return false;  // 1 HP is left
  const int hp = item.ItemData.HP();
  ItemData rest = item.ItemData;
  rest.HP(std::max(hp - kSliceHP, 1), rest.OverHeal());
  const int sliceHP = engine::Nearest(static_cast<float>(hp - rest.HP()) * kSliceShare);
  ItemData slice = logic_.NewItem(ItemName::HAM);
  slice.HP(sliceHP, 0);
  DropAtPlayer(rest, 0.12f, 0, item.IsHis);  // soon back, for the next slice
  DropAtPlayer(slice, 0.72f);
  SE::Get().Play(EnumSE::SE120_ITEM_CUT_SLASH);
  Parry();
  return true;
}

bool FallingUses::CutArrow(const DropItem& item) {
  if (item.ItemData.ItemName() != ItemName::TREE_STICK || !IsParried(item, kArrowHP)) return false;
  ItemData rest = item.ItemData;
  rest.HP(std::max(rest.HP() - kArrowHP, 1), rest.OverHeal());
  DropAtPlayer(rest, 0.51f, 0, item.IsHis);
  DropAtPlayer(logic_.NewItem(ItemName::ARROW), 0.51f, 2);  // two columns ahead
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

bool FallingUses::SetUpSkillet(const DropItem& item) {
  if (!item.ItemData.Has(Gift::SKILLET)) return false;
  if (!logic_.Things.Skillet.Create(item.Location.X, item.Location.Y, item.ItemData)) {
    SE::Get().Play(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
    OnCantPutSkillet();
    return false;  // it lies there as an item
  }
  Puff(item.Location.ViewX() + 8, item.Location.ViewY());  // the pan stands a little to the right of the cell
  return true;
}

bool FallingUses::SetUpTrap(const DropItem& item) {
  const Trap trap = item.ItemData.Kind().SETS;
  if (trap == Trap::NONE || !item.ItemData.Has(Gift::TRAP) || item.WasTrap) return false;
  if (!logic_.Things.Trap.Create(trap, item.Location.X, item.Location.Y)) return false;
  Puff(item.Location.ViewX(), item.Location.ViewY());
  return true;
}

bool FallingUses::SetUpMagma(const DropItem& item) {
  if (!item.ItemData.Has(Gift::MAGMA_STONE)) return false;
  const ObjectLocation& at = item.Location;
  auto& traps = logic_.Things.Trap;
  if (traps.IsHot(at.X, at.Y)) return true;  // it melts
  if (!item.IsThrownOut) return false;       // the player has only just found or lost it
  if (!traps.HasRoom()) return true;         // it goes out, and is used up as if it had become magma
  if (!traps.Create(Trap::MAGMA_FINITE, at.X, at.Y)) return false;  // magma lies under another trap, unseen by `IsHot`
  traps.Trigger(at.X, at.Y);  // another trap there, if that is the first; magma burns by itself
  Puff(at.ViewX(), at.ViewY());
  return true;
}

}  // namespace game::stage
