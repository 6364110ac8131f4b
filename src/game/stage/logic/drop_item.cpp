#include "drop_item.h"

#include <algorithm>

#include "chest.h"
#include "drop_item_to_respawn.h"
#include "engine/log.h"
#include "game/actor_root.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effects.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/sound/se.h"
#include "game/stage/logic/trap/trap.h"
#include "ground.h"
#include "harvest.h"
#include "respawn_table.h"
#include "skillet.h"
#include "soil.h"
#include "stage_settings.h"

namespace game::stage {

using effect::Effects;
using sound::SE;

namespace {

constexpr float kLongestPlaced = 45;  // seconds until an item rots
constexpr float kShortestPlaced = 0.48f;
// Shifts in the picture.
constexpr float kStartAboveCell = 10;
constexpr float kEndAboveCell = 9;
constexpr float kBesideSkillet = 11;  // or a chest, which would hide the item; the pan itself falls there, too
constexpr float kSootBelowItem = 8;
constexpr float kSmokeBelowCell = 16;

/// What is bound to somebody never sinks into the ground, nor does what has ash in it.
bool NeverRots(const ItemData& item, StageCategory area) {
  const ItemName name = item.ItemName();
  // Nothing rots in the rabbits' forest. In the void only these do, because they would fill it.
  const bool isManyInVoid = name == ItemName::SUSHI || name == ItemName::MAGRO || name == ItemName::ARROW;
  return area == StageCategory::RABBIT_FOREST || (area == StageCategory::VOID && !isManyInVoid) ||
         item.Has(Gift::USAGI_LINK) || item.Has(Gift::ASH) || item.Has(Gift::ENCHANT_BIND) ||
         item.Has(Gift::ENCHANT_LINK);
}

/// An item that would fall on a cell that nobody may enter lands on the nearest other cell of the same field.
Drop WithinReach(const Drop& drop, const StageLogic& logic) {
  const Cell* const wanted = logic.Ground.CellAt(drop.X, drop.Y);
  const bool isPlayers = logic.Actors.Player.Grid.IsAt(drop.X, drop.Y);  // a rock that he sets off shuts his own cell
  if (!wanted || !wanted->KeepOut || isPlayers) return drop;
  const Cell* nearest = nullptr;
  for (const Cell& cell : logic.Ground) {
    if (cell.KeepOut || cell.FieldIndex != wanted->FieldIndex) continue;
    if (!nearest || std::abs(cell.X - drop.X) < std::abs(nearest->X - drop.X)) nearest = &cell;
  }
  if (!nearest) return drop;  // it lies out of reach until the cell is free
  Drop moved = drop;
  moved.X = nearest->X;
  moved.Y = nearest->Y;
  moved.StartX = drop.StartX.value_or(drop.X);
  moved.StartY = drop.StartY.value_or(drop.Y);
  return moved;
}

/// The player gets no second one before the world begins anew, or only when he has none.
bool IsGivenOnce(const ItemData& item, const StageLogic& logic) {
  const auto* const row = logic.RespawnTable.FindRow(item.RespawnID());
  constexpr Gift kGivenOnce[] = {Gift::USAGI_LINK, Gift::SKILLET, Gift::ASH,
                                 Gift::GIVE_ASH};  // on the carrot that a white slime leaves
  return std::ranges::any_of(kGivenOnce, [&item](Gift gift) { return item.Has(gift); }) || item.Kind().ONCE ||
         (row && logic.Data.EnemyOf(row->OriginalEnemyName).FALLS_ONCE);
}

/// Seconds until it rots; 0 when it never does.
float ToPlacedTime(const Drop& drop, const StageLogic& logic) {
  if (drop.PlacedTimeShare <= 0 || NeverRots(drop.ItemData, logic.Settings.Loaded.NowCategory)) return 0;
  const bool isSown = drop.IsThrownOut && !drop.ItemData.Kind().GROWS.empty();
  if (drop.Stays && !isSown) return 0;  // the player may sow even what he can't get again
  float time = drop.PlacedTimeShare * kPlacedTime;
  if (drop.ItemData.Kind().SOIL < 0) {      // a crop, which needs soil to grow
    if (logic.Soil.Value() <= 0) return 0;  // it waits for the player, even if the soil gets richer
    const int water = logic.Ground.IsNearWater(drop.X, drop.Y) ? kWaterHalvings : 0;
    time = std::ldexp(time, -drop.ItemData.LevelOf(Gift::CROPS_GROW_SPEED) - water);
  }
  return std::clamp(time, kShortestPlaced, kLongestPlaced);
}

/// Decides where the item comes to lie, for how long, and whether it stays there.
Drop Decided(const Drop& wanted, const StageLogic& logic) {
  Drop drop = WithinReach(wanted, logic);
  drop.Stays |= IsGivenOnce(drop.ItemData, logic);
  if (!drop.PlacedTime) drop.PlacedTime = ToPlacedTime(drop, logic);
  return drop;
}

}  // namespace

DropItem::DropItem(DropItemList& list, int index) : list_(list), index_(index) {
  fly_.OnEnd.To<&DropItem::OnFlyEnd>(*this);
}

void DropItem::Drop(const stage::Drop& drop, int fieldIndex, const ViewData& view) {
  ItemData = drop.ItemData;
  if (ItemData.HP() <= 0) ItemData.HP(std::max(ItemData.HPMax(), 1), ItemData.OverHeal());  // else it kills its owner
  Location = {drop.X, drop.Y, fieldIndex};
  engine::LogInformation("InsertFieldIndex = ", fieldIndex);
  View = view;
  lyingTime_ = 0;
  IsHis = drop.IsHis;
  WasTrap = drop.WasTrap;
  IsThrownOut = drop.IsThrownOut;
  Stays = drop.Stays;
  PermitCatch = drop.PermitCatch;
  if (drop.Delay <= 0) return Fall();
  After<&DropItem::Fall>(drop.Delay);
}

void DropItem::Fall() {
  if (View.FlyTime <= 0) return Lie();  // nobody catches it, and it is neither set up nor washed
  fly_.Start(View.FlyTime);
  list_.OnFlyStart(index_);
}

void DropItem::Lie() {
  lies_ = true;
  if (View.PlacedTime > 0) Enable();
  list_.Lie(*this);
}

void DropItem::Remove() {
  if (!Exists()) return;
  Cancel<&DropItem::Fall>();
  fly_.Stop();
  Disable();
  lies_ = false;
  ItemData.Remove();
  Location.Remove();
  View = {};
  list_.OnRemove(index_);
}

void DropItem::OnFlyEnd() { list_.Land(*this); }

void DropItem::OnFrame(float seconds) {
  if (list_.IsKeptForPlayer(*this)) return;
  lyingTime_ += seconds;
  if (lyingTime_ + engine::kSlack < View.PlacedTime) return;
  lies_ = false;
  list_.Rot(*this);
}

int DropItemList::CountFree() const {
  return Length() - static_cast<int>(std::ranges::count_if(items_, &DropItem::Exists));
}

bool DropItemList::Drop(const stage::Drop& drop) { return drop.ItemData.Exists() && Put(Decided(drop, logic_)); }

bool DropItemList::Put(const stage::Drop& drop) {
  const Cell* cell = logic_.Ground.CellAt(drop.X, drop.Y);
  if (!cell) engine::LogError("NotFoundGround = ", drop.X, ",", drop.Y);  // it falls there all the same
  const int fieldIndex = cell ? cell->FieldIndex : 0;
  engine::LogInformation("UpdateFieldIndex = X", drop.X, "Y", drop.Y, " F", fieldIndex);
  const auto free = std::ranges::find_if_not(items_, &DropItem::Exists);
  if (free == items_.end()) return false;
  free->Drop(drop, fieldIndex, ViewOf(drop));
  return true;
}

void DropItemList::Leave(const stage::Drop& wanted) {
  if (!wanted.ItemData.Exists()) return;
  const stage::Drop drop = Decided(wanted, logic_);
  if (Put(drop)) return;
  waiting_.push_back(drop);
  Enable();
}

void DropItemList::OnFrame(float) {
  for (; !waiting_.empty() && CountFree() > 0; waiting_.pop_front()) Put(waiting_.front());
  if (waiting_.empty()) Disable();
}

void DropItemList::RemoveAll() {
  waiting_.clear();
  for (DropItem& item : items_) item.Remove();
}

void DropItemList::Land(DropItem& item) {
  OnFlyEnd(item.Index());
  if (FallingUses.Convert(item)) return item.Remove();
  const Cell* cell = logic_.Ground.CellAt(item.Location.X, item.Location.Y);
  // At home water washes nothing: there the player goes to the fountain.
  const bool onWater = cell && cell->IsWater && logic_.Settings.Loaded.Now != Stage::LOBBY;
  const bool washed = onWater && item.ItemData.Soot(0);
  item.Lie();
  if (washed) {
    SE::Get().Play(EnumSE::SE140_WATER_BASHAN);
    Effects::Get().SootBurst.Play(item.View.EndViewX, item.View.EndViewY - kSootBelowItem);
  }
  SE::Get().Play(EnumSE::SE067_ITEM_PLACED);
}

void DropItemList::Lie(DropItem& item) {
  const ObjectLocation& at = item.Location;
  if (logic_.Things.Trap.IsSpring(at.X, at.Y)) logic_.Things.Trap.Trigger(at.X, at.Y);
  OnLie(item.Index());
  logic_.Soil.OnPlacedItem(item.ItemData.Kind().SOIL);
}

/// Nothing rots while the player is dead or can't move. With the bag open, he may be making room for what lies beside
/// him. What he has thrown out to make room rots all the same.
bool DropItemList::IsKeptForPlayer(const DropItem& item) const {
  const auto& player = logic_.Actors.Player;
  if (player.HP.Current() <= 0 || player.Grid.Freeze.IsFrozen()) return true;
  return !item.IsThrownOut && player.Inventory.IsOpen() && item.Location.Y == player.Grid.Y() &&
         std::abs(item.Location.X - player.Grid.X()) <= 1;
}

void DropItemList::Rot(DropItem& item) {
  Effects::Get().Smoke.BreakSmoke.Play(item.Location.ViewX(), item.Location.ViewY() - kSmokeBelowCell);
  SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS);
  OnRot(item.Index());
  GoIntoGround(logic_, item);
  item.Remove();
}

ViewData DropItemList::ViewOf(const stage::Drop& drop) const {
  const float x = ToViewX(drop.X);
  const float y = ToViewY(drop.Y);
  const float startX = ToViewX(drop.StartX.value_or(drop.X));
  const float startY = ToViewY(drop.StartY.value_or(drop.Y));
  const bool beside = drop.ItemData.Has(Gift::SKILLET) || logic_.Things.Skillet.Location.IsAt(drop.X, drop.Y) ||
                      logic_.Things.Chest.Location.IsAt(drop.X, drop.Y);
  return {.SpriteScale = drop.ItemData.ItemName() == ItemName::SHELL_MAGRO ? 2.f : 1.f,  // a tuna as long as a sword
          .FlyTime = drop.FlyTime,
          .StartViewX = startX + drop.StartShiftViewX,
          .StartViewY = startY + kStartAboveCell + drop.StartShiftViewY,
          .EndViewX = x + (beside ? kBesideSkillet : drop.EndShiftViewX),
          .EndViewY = y + kEndAboveCell + drop.EndShiftViewY,
          .PlacedTime = drop.PlacedTime.value_or(0),
          .SeenAfter = drop.SeenAfter,
          .RollToClockwise = drop.RollToClockwise};
}

}  // namespace game::stage
