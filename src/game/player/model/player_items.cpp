// What the player does with his things and with what lies on the stage.

#include <algorithm>
#include <cstdlib>

#include "engine/log.h"
#include "game/core/costume.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "landing.h"
#include "player_model.h"
#include "travel.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using GenericUtility::ItemData;
using SoundSystem::EnumSE;
using SoundSystem::SE;
using Stage::Logic::DropItem::Jitter;

namespace {

/// Where a thing lands that is thrown over the edge of a cell; null where there is nothing but air.
const Stage::Logic::Field::Ground* FindBeside(const Stage::Logic::Field::Field& field, int x, int y) {
  constexpr int kMostRowsDown = 11;
  for (int row = y - 1; row <= y + kMostRowsDown; ++row) {
    if (const auto* const ground = field.FindGround(x, row)) return ground;
  }
  return nullptr;
}

}  // namespace

void PlayerModel::SetInventory_States_Open() {
  if (Inventory_IsAvailableOpen()) Inventory.SetStates_Open();
}

bool PlayerModel::SetExchange_StartTimer() { return Inventory_IsAvailableOpen() && Inventory.SetExchange_StartTimer(); }

Inventory::Equipped PlayerModel::SetInventory_ItemBox_ToEquip(int index) {
  return IsAvailable_InventoryAction() ? Inventory.SetItemBox_Equip(index) : Inventory::Equipped::REFUSED;
}

void PlayerModel::SetInventory_ItemBox_ToSort() {
  if (IsAvailable_InventoryAction()) Inventory.SetSortItemBox();
}

bool PlayerModel::IsInVain(const ItemData& food) const {
  return food.ToHas(ENUM::Enchant::WARP_MAKI) && Stage.Primary.Infomation.StageName_Now != ENUM::Stage::LOBBY &&
         (!IsHomeInReach(*this) || !Warp_IsAvailable(ENUM::Stage::LOBBY));
}

bool PlayerModel::SetInventory_ItemBox_EatFood(int index) {
  if (!IsAvailable_InventoryAction() || IsInVain(Inventory.ItemBox[static_cast<std::size_t>(index)].ItemData))
    return false;
  Inventory.SetItemBox_EatFood(index);
  return true;
}

bool PlayerModel::SetInventory_ItemBox_ThrowToGround(int index, Throw direction) {
  if (!IsAvailable_InventoryAction() || !Inventory.ItemBox_IsAvailable_ThrowItem(index)) return false;
  const bool down = direction == Throw::DOWN;
  const int side = direction == Throw::LEFT ? -1 : direction == Throw::RIGHT ? 1 : 0;
  const auto* const beside = side == 0 ? nullptr : FindBeside(Stage.Field, Grid.X() + side, Grid.Y());
  const int y = beside ? beside->Y : Grid.Y();
  const float time = side == 0 ? 0.36f : 0.48f + 0.11f * static_cast<float>(std::abs(y - Grid.Y()));
  return Stage.SetDropItem({.X = beside ? beside->X : Grid.X(),
                            .Y = y,
                            .StartX = Grid.X(),
                            .StartY = Grid.Y(),
                            .FlyTimeLength = down ? 0.12f : time,
                            .EndShiftViewX = Jitter(),
                            .PlacedTimePercent = down ? 0.5f : 1.f,
                            .PermitCatch = {.Skillet = true, .ItemBank = true},
                            .IsThrownOut = true,
                            .ItemData = Inventory.ItemBox[static_cast<std::size_t>(index)].ItemData},
                           beside ? beside->FieldIndex : Grid.FieldIndex()) &&
         Inventory.SetItemBox_ThrowItem(index);
}

int PlayerModel::CountRoom() const {
  const auto comes = std::ranges::count_if(Stage.DropItem, [this](const auto& drop) { return ComesTo(*this, drop); });
  return Inventory.ItemBox_HasBox() - Inventory.ItemBox_HasItem() - static_cast<int>(comes);
}

/// What has no room stays in the pan, and then the pan stays, too.
bool PlayerModel::SetInventory_PutAwaySkillet() {
  auto& skillet = Stage.StageObject.Skillet;
  int room = std::min(CountRoom(), Stage.DropItem.CountFree());
  if (!IsAvailable_InventoryAction() || room <= 0) return false;
  const auto toHim = [&](const ItemData& thing, float flyTime, float startShiftViewX) {
    Stage.LeaveDropItem({.X = Grid.X(),
                         .Y = Grid.Y(),
                         .StartX = skillet.Location.X,
                         .StartY = skillet.Location.Y,
                         .FlyTimeLength = flyTime,
                         .StartShiftViewX = startShiftViewX,
                         .PermitCatch = {.Player = true},
                         .ItemData = thing},
                        Grid.FieldIndex());
    --room;
  };
  const auto contents = skillet.ContentData;
  skillet.RemoveContent();
  float flyTime = 0.41f;
  for (const ItemData& content : contents) {
    if (content.Exist() && room > 0) {
      toHim(content, flyTime, 0);
    } else if (content.Exist()) {
      skillet.InsertItem(content);
    }
    flyTime += 0.08f;
  }
  if (room <= 0) return true;
  toHim(skillet.SkilletData, 0.36f, 12);
  skillet.RemoveSkillet();
  return true;
}

TakeResult PlayerModel::SetInventory_TakeDropItem_OnPlaced(int dropItemIndex) {
  if (dropItemIndex < 0) return TakeResult::NOTHING;
  const ItemData item = Stage.GetDropItem_Index(dropItemIndex).ItemData;
  const TakeResult result = SetInventory_TakeDropItem_OnFlyingCatch(item);
  if (result != TakeResult::NOTHING) Stage.DropItem_Remove(dropItemIndex);
  return result;
}

TakeResult PlayerModel::SetInventory_TakeDropItem_OnFlyingCatch(const ItemData& item) {
  if (!IsAvailable_InventoryAction()) return TakeResult::NOTHING;
  if (item.ItemName() == ENUM::ItemName::INVENTORY_SLOT) {
    if (Inventory.SetItemBox_Unlock()) SE::Get().ToPlay(EnumSE::SE121_ITEM_GET_SOUND);
    return TakeResult::BAG;
  }
  const Inventory::Taken taken = Inventory.SetItemBox_TakeItem(item, BunNageCatchTimer);
  if (taken == Inventory::Taken::NOTHING) return TakeResult::NOTHING;
  ItemCollection.SetSync_GainItem(item);
  if (taken == Inventory::Taken::ITEM) SE::Get().ToPlay(EnumSE::SE121_ITEM_GET_SOUND);
  if (taken == Inventory::Taken::SLIME_REPLACED) RiseFromSlime();
  return TakeResult::ITEM;
}

/// With a weapon in his hand he is himself again.
void PlayerModel::RiseFromSlime() {
  engine::LogInformation("UsagiSlime => ", Parameter.ItemName());
  Inventory.SetRemove_UsagiPunch();
  SE::Get().ToPlay(EnumSE::SE133_ROLL_RISE_TRAIL);
  OnRollRise();
  HP.SetRebirth();
}

void PlayerModel::SetInventory_ItemBox_ReplaceMainEquipToUsagiSword() {
  if (!Inventory.SetItemBox_ReplaceMainEquipToUsagiSword()) return;
  ItemCollection.SetSync_GainItem(ENUM::ItemName::USAGI_SWORD_BUNNY, ENUM::Enchant::USAGI_LINK);
}

/// It does not fight any more, and nothing shuts him in.
void PlayerModel::SetInventory_TakeVoidSword() {
  Inventory.SetItemBox_ReplaceMainEquipToCarrySword();
  for (auto& slot : Enemy.EnemyList) {
    auto& hp = slot.Logic.HP;
    if (slot.Logic.ID() == ENUM::Enemy::BOSS_VOID_SWORD)
      hp.SetDamage(hp.Current(), ENUM::HP_UpdateFactor::SELF_KILL, 1);
  }
  Stage.Field.SetKeepOutAllRelease();
}

bool PlayerModel::SetInventory_TakeInventoryBag() {
  if (!Inventory.SetItemBox_Unlock()) return false;
  SE::Get().ToPlay(EnumSE::SE121_ITEM_GET_SOUND);
  OnAutoSave();
  return true;
}

void PlayerModel::SetCountSoot(int value) {
  ItemData& item = Inventory.ItemBox_MAIN().ItemData;
  const int before = item.CountSoot();
  if (!item.SetCountSoot(value)) return;
  EnchantVariantStates.SetSync_UpdateCountSoot(before, item.CountSoot());
  OnUpdateCountSoot();
}

/// The soot of a slain enemy, and what it had taken from him before. Soot breaks the gifts that keep things off him.
void PlayerModel::SetGain_CountSoot(int soot, int paidBack) {
  ItemData& item = Inventory.ItemBox_MAIN().ItemData;
  if (item.ItemName() == ENUM::ItemName::USAGI_SWORD_ALIVE) return;
  const bool isNinja = GenericUtility::ToCostume(item) == ENUM::Costume::NINJA;
  const int gain = soot * (1 + EnchantVariantStates.SootyMan.Value()) + (isNinja ? 1 : 0) + paidBack;
  const int sum = item.CountSoot() + gain;
  OnGainCountSoot(gain, sum > 0 ? item.EraseBarrierEnchant(Data) : ENUM::Enchant::NONE);
  SetCountSoot(sum);
}

/// It lies at his feet, and he has not just thrown it out.
void PlayerModel::TakeWhatHeMadeRoomFor() {
  constexpr int kReach = 1;
  const int item = Stage.FindDropItemIndex_WidthinRange(Grid.X(), Grid.Y(), kReach, kReach, 0, 0);
  if (item < 0 || Stage.GetDropItem_Index(item).IsThrownOut) return;
  SetInventory_TakeDropItem_OnPlaced(item);
}

void PlayerModel::ToMeetCell() {
  const int item = Stage.FindDropItemIndex_WidthinRange(Grid.X(), Grid.Y(), 0, 0, 0, 0);
  if (SetInventory_TakeDropItem_OnPlaced(item) == TakeResult::BAG) SE::Get().ToPlay(EnumSE::SE103_RECASTY_CATCH);
  Stage.StageObject.Trap.OnStand(Grid.X(), Grid.Y(), EnchantVariantStates.HidesFrom(Enchant::Watcher::TRAPS));
  auto& retry = Stage.Primary.RetryPoint;
  if (retry.Passed() || !retry.Location.OnStand(*this)) return;
  retry.Passed(true);
  Effect::Effect::Get().Flag.Animation(0.21f, retry.Location.ViewX() + 1, retry.Location.ViewY() + 32);
  SE::Get().ToPlay(EnumSE::SE048_INJECTION_POPUP_EAR);
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
