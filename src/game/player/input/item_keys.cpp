// What the player does with the things in his bag and around him.

#include "engine/log.h"
#include "engine/random.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/player/items/cooking_converter.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/travel.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/skillet.h"
#include "game/ui/status/ability_name.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/chest_window.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/message_box.h"
#include "input.h"

namespace game::player {

using sound::SE;

namespace {

Throw DirectionOf(ActionKey key) {
  switch (key) {
    case ActionKey::KEY_ITEMBOX_THROW_LEFT: return Throw::LEFT;
    case ActionKey::KEY_ITEMBOX_THROW_RIGHT: return Throw::RIGHT;
    case ActionKey::KEY_ITEMBOX_THROW_DOWN: return Throw::DOWN;
    default: return Throw::UP;
  }
}

}  // namespace

bool Input::TryItem(ActionKey key, int itemBoxIndex) {
  switch (key) {
    using enum ActionKey;
    case KEY_ITEMBOX_OPEN_DETAIL: ui::UIRoot::Get().ItemDetailWindow.Show(itemBoxIndex); return true;
    case KEY_ITEMBOX_TO_EQUIP: return EquipFrom(itemBoxIndex);

    case KEY_ITEMBOX_THROW_UP:
    case KEY_ITEMBOX_THROW_LEFT:
    case KEY_ITEMBOX_THROW_DOWN:
    case KEY_ITEMBOX_THROW_RIGHT: ThrowFrom(key, itemBoxIndex); return true;

    case KEY_ITEMBOX_EAT_START: StartMeal(itemBoxIndex); return true;
    case KEY_ITEMBOX_EAT_CANCEL: OnMotion(Motion::EAT_STOP, itemBoxIndex); return true;
    case KEY_ITEMBOX_EAT_COMPLATE: EndMeal(itemBoxIndex); return true;

    case KEY_TAKE_ITEM_FROM_FLICK:
      if (const int item = FindItemBeside(); item >= 0) {
        KickUpItem(item);
      } else {
        PutAwaySkillet();
      }
      return true;
    case KEY_SKILLET_COOK_HOLD: return HasRoom();
    case KEY_SKILLET_COOK_INCOMP: return true;
    case KEY_SKILLET_COOK_COMPLATE: Cook(); return true;
    case KEY_ITEM_BANK_CLICK: TakeFromChest(); return true;
    case KEY_WASH_HOLD_START:
      wash_.Start(kWashTime);
      OnMotion(Motion::WASH_START, ui::UIRoot::Get().ItemDetailWindow.ShownIndex());
      return true;
    case KEY_WASH_HOLD_RELEASE: {
      const bool complete = !wash_.Enabled();
      wash_.Stop();
      OnMotion(Motion::WASH_STOP, -1);
      if (complete) Wash();
      return true;
    }
    default: return false;
  }
}

/// A box of the open bag that holds something, or null.
const ItemData* Input::FindOpenBox(int itemBoxIndex) const {
  if (!player_.Inventory.IsOpen() || itemBoxIndex < 0) return nullptr;
  const ItemData& item = player_.Inventory.ItemBox[static_cast<std::size_t>(itemBoxIndex)].ItemData;
  return item.Exists() ? &item : nullptr;
}

bool Input::EquipFrom(int itemBoxIndex) {
  const ItemData* item = FindOpenBox(itemBoxIndex);
  if (!item || !item->IsEquipment()) return false;
  const Equipped result = player_.Equip(itemBoxIndex);
  if (result == Equipped::IN_HAND) SE::Get().Play(EnumSE::SE036_EQUIPMENT_ATTACH);
  if (result == Equipped::PUT_AWAY) SE::Get().Play(EnumSE::SE037_EQUIPMENT_DETACH);
  ui::UIRoot::Get().ItemDetailWindow.Show(result == Equipped::PUT_AWAY ? -1 : itemBoxIndex);
  OnMotion(Motion::HIDE_ITEM, -1);
  return true;
}

void Input::ThrowFrom(ActionKey key, int itemBoxIndex) {
  ui::UIRoot::Get().ItemDetailWindow.Hide();
  if (!FindOpenBox(itemBoxIndex)) return;
  OnMotion(Motion::EAT_STOP, itemBoxIndex);
  if (!player_.ThrowItem(itemBoxIndex, DirectionOf(key)) && itemBoxIndex == player_.Inventory.InHandIndex()) {
    OnRefusal(Refusal::THROW_FROM_HAND);
  }
  // Heard in any case: the player swings his arm even if he keeps the thing.
  SE::Get().Play(engine::Random(3) == 0 ? EnumSE::SE065_WIND_SLASH_C : EnumSE::SE063_WIND_SLASH_A);
}

void Input::RefuseHome() {
  OnRefusal(IsHomeInReach(player_) ? Refusal::GO_HOME_BOUND : Refusal::GO_HOME);
  SE::Get().Play(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
}

void Input::StartMeal(int itemBoxIndex) {
  const ItemData* food = FindOpenBox(itemBoxIndex);
  if (!food || !food->IsFood()) return;
  if (player_.Parameter.ItemName() == ItemName::USAGI_SLIME) return OnRefusal(Refusal::EAT_AS_SLIME);
  if (player_.IsInVain(*food)) return RefuseHome();
  ui::UIRoot::Get().AbilityName.ShowOfPlayer(player_.Data.TextOf(TextID::ABILITY_NAME_EAT));
  OnMotion(Motion::EAT_START, itemBoxIndex);
}

/// Its key comes also when the meal was refused at its start.
void Input::EndMeal(int itemBoxIndex) {
  const ItemData* food = FindOpenBox(itemBoxIndex);
  if (!food || !food->IsFood() || player_.Parameter.ItemName() == ItemName::USAGI_SLIME) return;
  OnMotion(Motion::EAT_STOP, itemBoxIndex);
  if (!player_.Eat(itemBoxIndex)) return;
  OnMotion(Motion::EAT_END, itemBoxIndex);
  SE::Get().Play(EnumSE::SE097_EAT_END);
  ui::UIRoot& ui = ui::UIRoot::Get();
  ui.ItemDetailWindow.Hide();
  ui.BagButton.FollowContent();
}

/// With a full bag the player lets it lie, unless he stands at the pan, where it may fall in, or it has a use when it
/// falls.
void Input::KickUpItem(int dropItemIndex) {
  constexpr float kFlyTime = 0.66f;
  const auto& grid = player_.Grid;
  if (player_.CountRoom() <= 0 && !player_.Stage.Things.Skillet.Location.IsAt(player_) &&
      !stage::HasFallingUse(player_.Stage.DropItems[dropItemIndex].ItemData)) {
    return RefuseRoom();
  }
  player_.Stage.KickUpDropItem(dropItemIndex, grid.X(), grid.Y(), grid.FieldIndex(), kFlyTime);
  SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
}

bool Input::HasRoom() {
  if (IsTravelling(player_)) return false;  // what flies to him now would be left behind
  if (player_.CountRoom() > 0) return true;
  RefuseRoom();
  return false;
}

void Input::RefuseRoom() {
  ui::UIRoot::Get().BagButton.ShowOpening();
  OnRefusal(Refusal::ROOM);
  SE::Get().Play(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
}

void Input::PutAwaySkillet() {
  if (!IsBesideSkillet() || !HasRoom() || !player_.PutAwaySkillet()) return;
  SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
}

void Input::Cook() {
  auto& skillet = player_.Stage.Things.Skillet;
  if (!skillet.IsFilled() || !HasRoom()) return;
  const auto& grid = player_.Grid;
  const ItemData food = CookContent(skillet.ContentData, player_.Data);
  std::string eaten;
  for (const int id : food.EatenRespawnIDs()) {
    if (id > 0) eaten += std::to_string(id) + ",";
  }
  engine::LogInformation("CreateFood = ", food.ItemName(), "\nThisRespawnID = ", food.RespawnID(),
                         "\nEatedRespawnID = [", eaten);  // no "]": log lines stay as they are
  const bool served = player_.Stage.PutDropItem({.X = grid.X(),
                                                 .Y = grid.Y(),
                                                 .FlyTime = 0.72f,
                                                 .StartShiftViewX = 16,
                                                 .EndShiftViewX = stage::Jitter(),
                                                 .PermitCatch = {.Player = true},
                                                 .IsHis = true,
                                                 .ItemData = food},
                                                grid.FieldIndex());
  if (served) skillet.RemoveContent();
}

void Input::TakeFromChest() {
  const auto& grid = player_.Grid;
  const int index = ui::UIRoot::Get().ChestWindow.ChosenIndex();
  if (HasRoom() && player_.Stage.TakeFromChest(index, grid.X(), grid.Y(), grid.FieldIndex())) {
    SE::Get().Play(EnumSE::SE033_TAP);
  }
}

void Input::Wash() {
  ui::UIRoot& ui = ui::UIRoot::Get();
  const auto& window = ui.ItemDetailWindow;
  const int index = window.ShownIndex();
  if (!player_.Stage.Things.Fountain.Location.IsAt(player_) || !FindOpenBox(index)) return;
  const Gift gift = window.ChosenGift();
  ItemData& item = player_.Inventory.ItemBox[static_cast<std::size_t>(index)].ItemData;
  switch (item.Wash(window.IsSootChosen(), gift, player_.Data)) {
    case ItemData::Washed::NOTHING: break;
    case ItemData::Washed::SOOT:
    case ItemData::Washed::ENCHANT:
      SE::Get().Play(EnumSE::SE091_CURSOL_SOOT_WASH);
      ui.ItemDetailWindow.Show(index);
      ui.BagWindow.FollowContent();
      player_.Inventory.ReloadInHand();  // it may be the weapon in the player's hand
      break;
    case ItemData::Washed::INDELIBLE:
      ui.MessageBox.Show(player_.Data.TextOf(player_.Data.GiftOf(gift).ENCHANT_NAME_TEXT_ID) +
                         player_.Data.TextOf(TextID::MSG_CANT_WASH_FOOTER));
      SE::Get().Play(EnumSE::SE119_STAGE_OBJECT_PLACED_FAILED);
      break;
  }
}

}  // namespace game::player
