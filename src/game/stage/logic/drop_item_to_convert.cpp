#include "drop_item_to_convert.h"

#include <algorithm>
#include <array>

#include "engine/number.h"
#include "falling_use.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effect.h"
#include "game/phantom_object_root.h"
#include "game/player/model/player_model.h"
#include "game/sound/se.h"
#include "logic_root.h"

namespace game::stage {

using player::TakeResult;
using sound::SE;

namespace {

constexpr float kForgetBounds = 2.5f;
constexpr int kArrowCost = 9;
constexpr int kHamCut = 30;
constexpr float kHamShare = 0.66f;

/// What an item becomes when it is parried again and again.
struct Carving {
  std::array<ItemName, 3> From;
  ItemName To;
  int Bounces;
  bool AsNew = false;  ///< with all its HP
};

constexpr Carving kCarvings[] = {
    {{ItemName::COCONUT}, ItemName::COCONUT_JUICE, 7},
    {{ItemName::BAMBOO, ItemName::BAMBOO_LANCE}, ItemName::FISHING_ROD, 7, true},
    {{ItemName::IRON_HAMMER}, ItemName::SKILLET, 7},
    {{ItemName::LOG, ItemName::BIG_LOG}, ItemName::WOOD_HAMMER, 7, true},
    {{ItemName::FISH, ItemName::MAGRO, ItemName::SHELL_MAGRO}, ItemName::SUSHI, 5},
};

const Carving* FindCarving(ItemName item) {
  const auto* found =
      std::ranges::find_if(kCarvings, [item](const Carving& row) { return std::ranges::count(row.From, item) > 0; });
  return found == std::end(kCarvings) ? nullptr : found;
}

void Puff(float viewX, float viewY) {
  effect::Effect::Get().Smoke.BreakSmoke.Play(viewX, viewY);
  SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS);
}

}  // namespace

bool HasFallingUse(const ItemData& item) {
  const ItemName name = item.ItemName();
  return FindCarving(name) || name == ItemName::RAW_HAM_LOG || name == ItemName::TREE_STICK ||
         name == ItemName::INVENTORY_SLOT || item.Has(Enchant::SKILLET) || item.Has(Enchant::TRAP);
}

bool DropItemToConvert::Convert(const DropItem& item) {
  return InsertToSkillet(item) || InsertToItemBank(item) || Carve(item) || CutHam(item) || CutArrow(item) ||
         InsertToInventory(item) || CreateSkillet(item) || CreateTrap(item) || CreateMagma(item);
}

bool DropItemToConvert::InsertToSkillet(const DropItem& item) {
  auto& skillet = logic_.StageObject.Skillet;
  if (!item.PermitCatch.Skillet || !skillet.Location.OnStand(item.Location.X, item.Location.Y)) return false;
  if (!skillet.IsAvailableInsertItem() || item.ItemData.ItemName() == ItemName::ASH_NINJIN) return false;
  if (item.ItemData.Has(Enchant::ASH)) return false;
  skillet.InsertItem(item.ItemData);
  SE::Get().Play(EnumSE::SE069_COOKING_HOLD);
  return true;
}

bool DropItemToConvert::InsertToItemBank(const DropItem& item) {
  auto& bank = logic_.StageObject.ItemBank;
  if (!item.PermitCatch.ItemBank || !bank.Location.OnStand(item.Location.X, item.Location.Y)) return false;
  if (!bank.HasRoom()) return false;
  bank.InsertItem(item.ItemData);
  return true;
}

bool DropItemToConvert::InsertToInventory(const DropItem& item) {
  auto& player = logic_.Phantom.Player;
  return item.PermitCatch.Player && item.Location.OnStand(player) &&
         player.Whole.CatchItem(item.ItemData) != TakeResult::NOTHING;
}

bool DropItemToConvert::IsParried(const DropItem& item, int borderHP) const {
  const auto& player = logic_.Phantom.Player;
  return item.Location.OnStand(player) && item.ItemData.HP() >= borderHP &&
         (player.FlickParry.IsBusy() || player.PassiveParry.IsActive());
}

/// What was cut leaves its own place to one of these.
void DropItemToConvert::DropAtPlayer(const ItemData& item, float flyingTimeLength, int shiftX) {
  const auto& grid = logic_.Phantom.Player.Grid;
  const float jitter = Jitter();
  logic_.LeaveDropItem({.X = grid.X() + shiftX,
                        .Y = grid.Y(),
                        .StartX = grid.X(),
                        .FlyTimeLength = flyingTimeLength,
                        .StartShiftViewX = -jitter,
                        .EndShiftViewX = jitter,
                        .ItemData = item},
                       grid.FieldIndex());
}

/// The item jumps up again, and comes down on the player again.
void DropItemToConvert::Bound(const DropItem& item) {
  const bool passive = logic_.Phantom.Player.PassiveParry.IsActive();
  DropAtPlayer(item.ItemData, passive ? 0.1f : 0.5f);
  boundCount_ += passive ? 1 : 3;
  Cancel<&DropItemToConvert::BoundCountZero>();
  After<&DropItemToConvert::BoundCountZero>(kForgetBounds);
  SE::Get().Play(EnumSE::SE120_ITEM_CUT_SLASH);
}

bool DropItemToConvert::Carve(const DropItem& item) {
  const Carving* carving = FindCarving(item.ItemData.ItemName());
  if (!carving || !IsParried(item, 1)) return false;
  const bool done = boundCount_ >= carving->Bounces;
  if (done) {
    const ItemData& from = item.ItemData;
    ItemData made;
    made.Load(carving->To, carving->AsNew ? logic_.Data.ItemOf(carving->To).HP_MAX : from.HP(), from.OverHeal(),
              from.CountSoot(), from.ThisRespawnID(), from.EatedRespawnID(),
              carving->To == ItemName::SKILLET ? ItemData::Enchants{Enchant::SKILLET} : from.IntEnchants(),
              logic_.Data);
    DropAtPlayer(made, 0.72f);
    SE::Get().Play(EnumSE::SE059_COOKING_OUTPUT);
  } else {
    Bound(item);
  }
  Parry();
  if (!done || carving->To == ItemName::SUSHI) OnPeel(item.ItemData.ItemName());
  return true;
}

bool DropItemToConvert::CutHam(const DropItem& item) {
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

bool DropItemToConvert::CutArrow(const DropItem& item) {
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

void DropItemToConvert::Parry() {
  auto& player = logic_.Phantom.Player;
  if (player.FlickParry.IsBusy()) player.FlickParry.Succeed();
  if (!player.PassiveParry.IsActive()) return;
  player.PassiveParry.Succeed();
  OnParry();
}

bool DropItemToConvert::CreateSkillet(const DropItem& item) {
  if (!item.ItemData.Has(Enchant::SKILLET)) return false;
  if (!logic_.StageObject.Skillet.Create(item.Location.X, item.Location.Y, item.ItemData)) {
    SE::Get().Play(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
    OnCantPutSkillet();
    return false;
  }
  Puff(item.Location.ViewX() + 8, item.Location.ViewY());
  return true;
}

bool DropItemToConvert::CreateTrap(const DropItem& item) {
  const ItemName name = item.ItemData.ItemName();
  const Trap trap = name == ItemName::TRAP_BIND     ? Trap::BEAR_TRAP
                    : name == ItemName::TRAP_NEEDLE ? Trap::NEEDLE
                                                    : Trap::NONE;
  if (trap == Trap::NONE || !item.ItemData.Has(Enchant::TRAP)) return false;
  if (item.WasTrap) return false;  // just now
  if (!logic_.StageObject.Trap.Create(trap, item.Location.X, item.Location.Y)) return false;
  Puff(item.Location.ViewX(), item.Location.ViewY());
  return true;
}

bool DropItemToConvert::CreateMagma(const DropItem& item) {
  if (!item.ItemData.Has(Enchant::MAGMA_STONE)) return false;
  const ObjectLocation& at = item.Location;
  auto& traps = logic_.StageObject.Trap;
  const Trap there = traps.Find(at.X, at.Y);
  const bool sinks = there >= Trap::MAGMA_FINITE && there <= Trap::MAGMA_FEVER;
  if (sinks) return true;
  if (!item.IsThrownOut) return false;  // he has only just found or lost it
  if (!traps.IsAvailableCreate()) return true;
  if (!traps.Create(Trap::MAGMA_FINITE, at.X, at.Y)) return false;
  traps.Trigger(at.X, at.Y, false);
  Puff(at.ViewX(), at.ViewY());
  return true;
}

}  // namespace game::stage
