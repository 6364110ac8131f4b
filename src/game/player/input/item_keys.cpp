// What the player does with the things in his bag and around him.

#include "engine/log.h"
#include "engine/random.h"
#include "game/core/data_asset_root.h"
#include "game/player/items/cooking_converter.h"
#include "game/player/model/player_model.h"
#include "game/player/model/travel.h"
#include "game/sound/se.h"
#include "game/stage/logic/falling_use.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"
#include "input_convert_manager.h"

namespace GameSystem::World2D::PhantomObject::Player::Input {

using ENUM::ActionKey;
using ENUM::TextID;
using GenericUtility::ItemData;
using Model::Inventory::Equipped;
using SoundSystem::EnumSE;
using SoundSystem::SE;

namespace {

constexpr float kKickUpTime = 0.66f;
constexpr float kWashTime = 1.88f;

Model::Throw ToDirection(ActionKey key) {
  switch (key) {
    case ActionKey::KEY_ITEMBOX_THROW_LEFT:
    case ActionKey::KEY_ITEMBOX_FLICK_LEFT: return Model::Throw::LEFT;
    case ActionKey::KEY_ITEMBOX_THROW_RIGHT:
    case ActionKey::KEY_ITEMBOX_FLICK_RIGHT: return Model::Throw::RIGHT;
    case ActionKey::KEY_ITEMBOX_THROW_DOWN:
    case ActionKey::KEY_ITEMBOX_FLICK_DOWN: return Model::Throw::DOWN;
    default: return Model::Throw::UP;
  }
}

}  // namespace

bool InputConvertManager::ToItemAction(ActionKey key, int itemBoxIndex) {
  switch (key) {
    using enum ActionKey;
    case KEY_ITEMBOX_OPEN_DETAIL: UIRoot::Get().ItemDetailWindow.SetVisualize(itemBoxIndex); return true;
    case KEY_ITEMBOX_TO_EQUIP: return ToEquip(itemBoxIndex);

    case KEY_ITEMBOX_FLICK_LEFT:
    case KEY_ITEMBOX_FLICK_RIGHT:
    case KEY_ITEMBOX_FLICK_UP:
    case KEY_ITEMBOX_FLICK_DOWN:
    case KEY_ITEMBOX_THROW_UP:
    case KEY_ITEMBOX_THROW_LEFT:
    case KEY_ITEMBOX_THROW_DOWN:
    case KEY_ITEMBOX_THROW_RIGHT: ToItemBoxThrow(key, itemBoxIndex); return true;

    case KEY_ITEMBOX_HOLD:
      if (FindOpenBox(itemBoxIndex)) UIRoot::Get().ItemDetailWindow.SetVisualize(itemBoxIndex);
      [[fallthrough]];
    case KEY_ITEMBOX_EAT_START: ToEatStart(itemBoxIndex); return true;
    case KEY_ITEMBOX_HOLD_INCOMP:
    case KEY_ITEMBOX_EAT_CANCEL:
      if (IsEatable(itemBoxIndex)) OnMotion(Motion::EAT_STOP, itemBoxIndex);
      return true;
    case KEY_ITEMBOX_HOLD_COMP:
    case KEY_ITEMBOX_EAT_COMPLATE: ToEatComplate(itemBoxIndex); return true;

    case KEY_TAKE_ITEM_FROM_FLICK:
      if (const int item = FindItemBeside(); item >= 0) {
        ToKickUpItem(item);
      } else {
        ToPutAwaySkillet();
      }
      return true;
    case KEY_TAKE_SKILLET: return ToPutAwaySkillet();
    case KEY_SKILLET_COOK_HOLD: return HasRoom(1);
    case KEY_SKILLET_COOK_INCOMP: return true;
    case KEY_SKILLET_COOK_COMPLATE: ToCook(); return true;
    case KEY_ITEM_BANK_CLICK: ToPullFromBank(); return true;
    case KEY_WASH_HOLD_START:
      wash_.Start(kWashTime);
      OnMotion(Motion::WASH_START, UIRoot::Get().ItemDetailWindow.VisualizeItemBoxIndex());
      return true;
    case KEY_WASH_HOLD_RELEASE: {
      const bool complete = !wash_.Enabled();
      wash_.Stop();
      OnMotion(Motion::WASH_STOP, -1);
      if (complete) ToWash();
      return true;
    }
    default: return false;
  }
}

/// A box of the open bag that holds something, or null.
const ItemData* InputConvertManager::FindOpenBox(int itemBoxIndex) const {
  if (!player_.Inventory.States_IsOpen() || itemBoxIndex < 0 || itemBoxIndex >= STATIC::ITEM_BOX_LENGTH) return nullptr;
  const ItemData& item = player_.Inventory.ItemBox[static_cast<std::size_t>(itemBoxIndex)].ItemData;
  return item.Exist() ? &item : nullptr;
}

bool InputConvertManager::IsEatable(int itemBoxIndex) const {
  const ItemData* item = FindOpenBox(itemBoxIndex);
  return item && item->IsFood() && player_.Parameter.ItemName() != ENUM::ItemName::USAGI_SLIME;
}

bool InputConvertManager::ToEquip(int itemBoxIndex) {
  const ItemData* item = FindOpenBox(itemBoxIndex);
  if (!item || !item->IsEquipment()) return false;
  const Equipped result = player_.SetInventory_ItemBox_ToEquip(itemBoxIndex);
  if (result == Equipped::MAIN) SE::Get().ToPlay(EnumSE::SE036_EQUIPMENT_ATTACH);
  if (result == Equipped::CHANGED) SE::Get().ToPlay(EnumSE::SE037_EQUIPMENT_DETACH);
  UIRoot::Get().ItemDetailWindow.SetVisualize(result == Equipped::CHANGED ? -1 : itemBoxIndex);
  OnMotion(Motion::HIDE_ITEM, -1);
  return true;
}

void InputConvertManager::ToItemBoxThrow(ActionKey key, int itemBoxIndex) {
  UIRoot& ui = UIRoot::Get();
  ui.ItemDetailWindow.SetVisualize(-1);
  if (!FindOpenBox(itemBoxIndex)) return;
  if (player_.SetInventory_ItemBox_ThrowToGround(itemBoxIndex, ToDirection(key))) {
    OnMotion(Motion::EAT_STOP, itemBoxIndex);
    ui.Button_Inventory.SetSync_Player_Inventory_UpdateContent();
  } else if (itemBoxIndex == player_.Inventory.ItemBox_Index_MAIN()) {
    OnRefusal(Refusal::THROW_FROM_HAND);
  }
  SE::Get().ToPlay(engine::Random(100) % 3 == 1 ? EnumSE::SE065_WIND_SLASH_C : EnumSE::SE063_WIND_SLASH_A);
}

void InputConvertManager::ToEatStart(int itemBoxIndex) {
  const ItemData* food = FindOpenBox(itemBoxIndex);
  if (!food || !food->IsFood()) return;
  if (!IsEatable(itemBoxIndex)) return OnRefusal(Refusal::EAT_AS_SLIME);
  if (player_.IsInVain(*food)) {
    OnRefusal(Model::IsHomeInReach(player_) ? Refusal::GO_HOME_BOUND : Refusal::GO_HOME);
    return SE::Get().ToPlay(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
  }
  UIRoot::Get().AbilityName.DisplayPlayerAbilityName(player_.Data.GetTextTag(TextID::ABILITY_NAME_EAT));
  OnMotion(Motion::EAT_START, itemBoxIndex);
}

void InputConvertManager::ToEatComplate(int itemBoxIndex) {
  if (!IsEatable(itemBoxIndex)) return;
  OnMotion(Motion::EAT_STOP, itemBoxIndex);
  if (!player_.SetInventory_ItemBox_EatFood(itemBoxIndex)) return;
  OnMotion(Motion::EAT_END, itemBoxIndex);
  SE::Get().ToPlay(EnumSE::SE097_EAT_END);
  UIRoot& ui = UIRoot::Get();
  ui.ItemDetailWindow.SetVisualize(-1);
  ui.Button_Bag.SetSync_Inventory_UpdateContent();
}

/// With a full bag he lets it lie, unless it may fall into the pan or become something else in the air.
void InputConvertManager::ToKickUpItem(int dropItemIndex) {
  const auto& grid = player_.Grid;
  if (player_.CountRoom() <= 0 && !player_.Stage.StageObject.Skillet.Location.OnStand(player_) &&
      !World2D::Stage::Logic::DropItem::HasFallingUse(player_.Stage.GetDropItem_Index(dropItemIndex).ItemData)) {
    UIRoot::Get().Button_Bag.ShowOpening();
    return SE::Get().ToPlay(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
  }
  player_.Stage.SetDropItem_KickUpItem(dropItemIndex, grid.X(), grid.Y(), grid.FieldIndex(), kKickUpTime);
  SE::Get().ToPlay(EnumSE::SE043_INJECTION_PULL_SWORD);
}

/// Whatever does not fit stays where it is, and so does all when he is on his way out.
bool InputConvertManager::HasRoom(int things) {
  if (IsTravelling(player_)) return false;
  if (player_.CountRoom() >= things) return true;
  UIRoot::Get().Button_Bag.ShowOpening();
  OnRefusal(Refusal::ROOM);
  SE::Get().ToPlay(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
  return false;
}

bool InputConvertManager::ToPutAwaySkillet() {
  if (!IsBesideSkillet() || !HasRoom(1) || !player_.SetInventory_PutAwaySkillet()) return false;
  SE::Get().ToPlay(EnumSE::SE043_INJECTION_PULL_SWORD);
  return true;
}

void InputConvertManager::ToCook() {
  auto& skillet = player_.Stage.StageObject.Skillet;
  if (!skillet.FindContent() || !HasRoom(1)) return;
  const auto& grid = player_.Grid;
  const ItemData food = Model::CookingConverter::ToConvert(skillet.ContentData, player_.Data);
  std::string eaten;
  for (const int id : food.EatedRespawnID()) {
    if (id > 0) eaten += std::to_string(id) + ",";
  }
  engine::LogInformation("CreateFood = ", food.ItemName(), "\nThisRespawnID = ", food.ThisRespawnID(),
                         "\nEatedRespawnID = [", eaten);
  const bool served = player_.Stage.SetDropItem({.X = grid.X(),
                                                 .Y = grid.Y(),
                                                 .FlyTimeLength = 0.72f,
                                                 .StartShiftViewX = 16,
                                                 .EndShiftViewX = Stage::Logic::DropItem::Jitter(),
                                                 .PermitCatch = {.Player = true},
                                                 .ItemData = food},
                                                grid.FieldIndex());
  if (served) skillet.RemoveContent();
}

void InputConvertManager::ToPullFromBank() {
  const auto& grid = player_.Grid;
  const int index = UIRoot::Get().Button_ItemBank.SelectItemBankIndex();
  if (index < 0 || index >= STATIC::ITEM_BANK_LENGTH || !HasRoom(1)) return;
  if (player_.Stage.SetDropItem_ItemBank_Pull(index, grid.X(), grid.Y(), grid.FieldIndex())) {
    SE::Get().ToPlay(EnumSE::SE033_TAP);
  }
}

void InputConvertManager::ToWash() {
  UIRoot& ui = UIRoot::Get();
  const auto& window = ui.ItemDetailWindow;
  const int index = window.VisualizeItemBoxIndex();
  if (!player_.Stage.StageObject.Fountain.Location.OnStand(player_) || !window.IsVisualized() || !FindOpenBox(index))
    return;
  const ENUM::Enchant enchant = window.SelectWashEnchant();
  ItemData& item = player_.Inventory.ItemBox[static_cast<std::size_t>(index)].ItemData;
  switch (item.ToWash(window.SelectWashCountSoot(), enchant, player_.Data)) {
    case ItemData::Washed::NOTHING: break;
    case ItemData::Washed::SOOT:
    case ItemData::Washed::ENCHANT:
      SE::Get().ToPlay(EnumSE::SE091_CURSOL_SOOT_WASH);
      ui.ItemDetailWindow.SetVisualize(index);
      ui.Button_Inventory.SetSync_Player_Inventory_UpdateContent();
      player_.Inventory.SetItemBox_ToEat_ReSyncThisEquipment();
      break;
    case ItemData::Washed::CANT_WASH:
      ui.MessageBox.Display(player_.Data.GetTextTag(player_.Data.GetEnchant(enchant).ENCHANT_NAME_TEXT_ID) +
                            player_.Data.GetTextTag(TextID::MSG_CANT_WASH_FOOTER));
      SE::Get().ToPlay(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
      break;
  }
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Input
