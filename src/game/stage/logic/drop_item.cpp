#include "drop_item.h"

#include <algorithm>

#include "chest.h"
#include "drop_item_to_respawn.h"
#include "engine/log.h"
#include "field.h"
#include "game/actor_root.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/effect/effect.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/sound/se.h"
#include "game/stage/logic/trap/trap.h"
#include "harvest.h"
#include "respawn_table.h"
#include "skillet.h"
#include "soil.h"
#include "stage_settings.h"

namespace game::stage {

using effect::Effect;
using sound::SE;

namespace {

constexpr float kLongestPlaced = 45;
constexpr float kShortestPlaced = 0.48f;
constexpr int kWaterHalvings = 3;

constexpr float kStartViewY = 10;  // above the cell
constexpr float kEndViewY = 9;
constexpr float kBesideViewX = 11;  // of a pan or a chest
constexpr float kTrailViewY = 8;    // below it
constexpr float kSmokeViewY = 16;

bool IsUndying(const ItemData& item, StageCategory area) {
  const ItemName name = item.ItemName();
  const bool mortalInVoid = name == ItemName::SUSHI || name == ItemName::MAGRO || name == ItemName::ARROW;
  return area == StageCategory::RABBIT_FOREST || (area == StageCategory::VOID && !mortalInVoid) ||
         item.Has(Gift::USAGI_LINK) || item.Has(Gift::ASH) || item.Has(Gift::ENCHANT_BIND) ||
         item.Has(Gift::ENCHANT_LINK);
}

/// Where nobody may go, nothing falls either: it lands on the nearest free cell of the same ground.
Drop WithinReach(const Drop& drop, const Field& field) {
  const Ground* const wanted = field.GroundAt(drop.X, drop.Y);
  if (!wanted || !wanted->KeepOut) return drop;
  const Ground* nearest = nullptr;
  for (const Ground& cell : field) {
    if (cell.KeepOut || cell.FieldIndex != wanted->FieldIndex) continue;
    if (!nearest || std::abs(cell.X - drop.X) < std::abs(nearest->X - drop.X)) nearest = &cell;
  }
  if (!nearest) return drop;
  Drop moved = drop;
  moved.X = nearest->X;
  moved.Y = nearest->Y;
  moved.StartX = drop.StartX.value_or(drop.X);
  moved.StartY = drop.StartY.value_or(drop.Y);
  return moved;
}

/// No foe bears a second one, and none comes back for it before the world begins anew.
bool IsGivenOnce(const ItemData& item, const StageLogic& logic) {
  const auto* const row = logic.RespawnTable.FindRow(item.RespawnID());
  constexpr Gift kGivenOnce[] = {Gift::USAGI_LINK, Gift::SKILLET, Gift::ASH, Gift::GIVE_ASH};
  return std::ranges::any_of(kGivenOnce, [&item](Gift gift) { return item.Has(gift); }) || item.Kind().ONCE ||
         (row && logic.Data.EnemyOf(row->OriginalEnemyName).FALLS_ONCE);
}

/// Until the ground takes it; 0 when it never does.
float ToPlacedTime(const Drop& drop, const StageLogic& logic) {
  if (drop.PlacedTimeShare <= 0 || IsUndying(drop.ItemData, logic.Settings.Loaded.NowCategory)) return 0;
  const auto isPlanted = [&] { return drop.IsThrownOut && PlantOf(drop.ItemData) != Enemy::NONE; };
  if (drop.Stays && !isPlanted()) return 0;
  float time = drop.PlacedTimeShare * kPlacedTime;
  if (drop.ItemData.Kind().SOIL < 0) {
    if (logic.Soil.Value() <= 0) return 0;
    const int water = logic.Field.IsNearWater(drop.X, drop.Y) ? kWaterHalvings : 0;
    time = std::ldexp(time, -drop.ItemData.LevelOf(Gift::CROPS_GROW_SPEED) - water);
  }
  return std::clamp(time, kShortestPlaced, kLongestPlaced);
}

/// Where it comes to lie, for how long, and whether it stays there.
Drop Decided(const Drop& wanted, const StageLogic& logic) {
  Drop drop = WithinReach(wanted, logic.Field);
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
  if (ItemData.HP() <= 0) ItemData.HP(std::max(ItemData.HPMax(), 1), ItemData.OverHeal());
  Location = {drop.X, drop.Y, fieldIndex};
  engine::LogInformation("InsertFieldIndex = ", fieldIndex);
  View = view;
  lain_ = 0;
  IsHis = drop.IsHis;
  WasTrap = drop.WasTrap;
  IsThrownOut = drop.IsThrownOut;
  Stays = drop.Stays;
  PermitCatch = drop.PermitCatch;
  if (drop.Delay <= 0) return Fall();
  After<&DropItem::Fall>(drop.Delay);
}

void DropItem::Fall() {
  if (View.FlyTime <= 0) return Land();
  fly_.Start(View.FlyTime);
  list_.OnFlyStart(index_);
}

void DropItem::Land() {
  onPut_ = true;
  if (View.PlacedTime > 0) Enable();
  list_.Lie(*this);
}

void DropItem::Remove() {
  if (!Exists()) return;
  Cancel<&DropItem::Fall>();
  fly_.Stop();
  Disable();
  onPut_ = false;
  ItemData.Remove();
  Location.Remove();
  View = {};
  list_.OnRemove(index_);
}

void DropItem::OnFlyEnd() { list_.Land(*this); }

void DropItem::OnFrame(float seconds) {
  if (list_.IsAwaited(*this)) return;
  lain_ += seconds;
  if (lain_ + engine::kSlack < View.PlacedTime) return;
  Disable();
  onPut_ = false;
  list_.Rot(*this);
}

int DropItemList::CountFree() const {
  return Length() - static_cast<int>(std::ranges::count_if(items_, &DropItem::Exists));
}

bool DropItemList::Drop(const stage::Drop& drop) { return drop.ItemData.Exists() && Put(Decided(drop, logic_)); }

bool DropItemList::Put(const stage::Drop& drop) {
  const Ground* ground = logic_.Field.GroundAt(drop.X, drop.Y);
  if (!ground) engine::LogError("NotFoundGround = ", drop.X, ",", drop.Y);
  const int fieldIndex = ground ? ground->FieldIndex : 0;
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
  while (!waiting_.empty() && HasRoom() && Put(waiting_.front())) waiting_.pop_front();
  if (waiting_.empty()) Disable();
}

void DropItemList::RemoveAll() {
  waiting_.clear();
  for (DropItem& item : items_) item.Remove();
}

void DropItemList::Land(DropItem& item) {
  OnFlyEnd(item.Index());
  if (FallingUses.Convert(item)) return item.Remove();
  const Ground* ground = logic_.Field.GroundAt(item.Location.X, item.Location.Y);
  const bool onWater = ground && ground->IsWater && logic_.Settings.Loaded.Now != Stage::LOBBY;
  const bool washed = onWater && item.ItemData.Soot(0);
  const ViewData view = item.View;
  item.Land();
  if (washed) {
    SE::Get().Play(EnumSE::SE140_WATER_BASHAN);
    Effect::Get().SootBurst.Play(view.EndViewX, view.EndViewY - kTrailViewY);
  }
  SE::Get().Play(EnumSE::SE067_ITEM_PLACED);
}

void DropItemList::Lie(DropItem& item) {
  const ObjectLocation& at = item.Location;
  if (logic_.Things.Trap.IsSpring(at.X, at.Y)) logic_.Things.Trap.Trigger(at.X, at.Y, false);
  OnPutStart(item.Index());
  logic_.Soil.OnPlacedItem(item.ItemData.Kind().SOIL);
}

/// Nothing goes before a dead man can walk again; nor, while he stands beside it and makes room, what he has not thrown
/// out himself.
bool DropItemList::IsAwaited(const DropItem& item) const {
  const auto& player = logic_.Actors.Player;
  if (player.HP.Current() <= 0 || player.Grid.Freeze.IsFrozen()) return true;
  return !item.IsThrownOut && player.Inventory.IsOpen() && item.Location.Y == player.Grid.Y() &&
         std::abs(item.Location.X - player.Grid.X()) <= 1;
}

void DropItemList::Rot(DropItem& item) {
  Effect::Get().Smoke.BreakSmoke.Play(item.Location.ViewX(), item.Location.ViewY() - kSmokeViewY);
  SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS);
  OnPutEnd(item.Index());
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
  return {.SpriteScale = drop.ItemData.ItemName() == ItemName::SHELL_MAGRO ? 2.f : 1.f,
          .FlyTime = drop.FlyTime,
          .StartViewX = startX + drop.StartShiftViewX,
          .StartViewY = startY + kStartViewY + drop.StartShiftViewY,
          .EndViewX = x + (beside ? kBesideViewX : drop.EndShiftViewX),
          .EndViewY = y + kEndViewY + drop.EndShiftViewY,
          .PlacedTime = drop.PlacedTime.value_or(0),
          .SeenAfter = drop.SeenAfter,
          .RollToClockwise = drop.RollToClockwise};
}

}  // namespace game::stage
