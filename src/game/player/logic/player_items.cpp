// What the player does with his things and with what lies on the stage.

#include <algorithm>
#include <cstdlib>

#include "engine/log.h"
#include "game/core/costume.h"
#include "game/effect/effects.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/costume.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/items/item_collection.h"
#include "game/player/logic/landing.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/trap/trap.h"
#include "grid.h"
#include "hp.h"
#include "parameter.h"
#include "player_logic.h"
#include "travel.h"

namespace game::player {

using sound::SE;
using stage::Jitter;

namespace {

/// The ground on which a thing lands that is thrown into the next column. Null over a chasm: it falls at his feet.
const stage::Cell* FindBeside(const stage::Ground& ground, int x, int y) {
  constexpr int kMostRowsDown = 11;  // it may also land a row higher
  for (int row = y - 1; row <= y + kMostRowsDown; ++row) {
    if (const auto* const cell = ground.CellAt(x, row)) return cell;
  }
  return nullptr;
}

}  // namespace

void PlayerLogic::OpenBag() {
  if (CanOpenBag()) Inventory.Open();
}

void PlayerLogic::StartExchange() {
  if (CanOpenBag()) Inventory.StartExchange();
}

Equipped PlayerLogic::Equip(int index) { return CanUseBag() ? Inventory.Equip(index) : Equipped::REFUSED; }

void PlayerLogic::SortBag() {
  if (CanUseBag()) Inventory.Sort();
}

bool PlayerLogic::IsInVain(const ItemData& food) const {
  return food.Has(Gift::WARP_MAKI) && Stage.Settings.Loaded.Now != Stage::LOBBY &&
         (!IsHomeInReach(*this) || !CanWarp(Stage::LOBBY));
}

bool PlayerLogic::Eat(int index) {
  if (!CanUseBag() || IsInVain(Inventory.ItemBox[static_cast<std::size_t>(index)].ItemData)) return false;
  Inventory.Eat(index);
  return true;
}

bool PlayerLogic::ThrowItem(int index, Throw direction) {
  if (!CanUseBag() || IsTravelling(*this) || !Inventory.CanThrow(index)) return false;
  const bool down = direction == Throw::DOWN;
  const int side = direction == Throw::LEFT ? -1 : direction == Throw::RIGHT ? 1 : 0;
  const auto* const beside = side == 0 ? nullptr : FindBeside(Stage.Ground, Grid.X() + side, Grid.Y());
  const int y = beside ? beside->Y : Grid.Y();
  const float time = side == 0 ? 0.36f : 0.48f + 0.11f * static_cast<float>(std::abs(y - Grid.Y()));  // seconds
  if (!Stage.PutDropItem({.X = beside ? beside->X : Grid.X(),
                          .Y = y,
                          .StartX = Grid.X(),
                          .StartY = Grid.Y(),
                          .FlyTime = down ? 0.12f : time,
                          .EndShiftViewX = Jitter(),
                          .PlacedTimeShare = down ? 0.5f : 1.f,  // thrown down, it sprouts or rots sooner: so he plants
                          .PermitCatch = {.Skillet = true, .Chest = true},
                          .IsThrownOut = true,
                          .ItemData = Inventory.ItemBox[static_cast<std::size_t>(index)].ItemData},
                         beside ? beside->FieldIndex : Grid.FieldIndex()))
    return false;
  Inventory.Lose(index);
  return true;
}

int PlayerLogic::CountRoom() const {
  const auto comes = std::ranges::count_if(Stage.DropItems, [this](const auto& drop) { return ComesTo(*this, drop); });
  return Inventory.CountBoxes() - Inventory.CountItems() - static_cast<int>(comes);
}

/// He takes the pan and what is in it. What has no room in his bag stays in the pan, and then the pan stays, too.
bool PlayerLogic::PutAwaySkillet() {
  auto& skillet = Stage.Things.Skillet;
  int room = std::min(CountRoom(), Stage.DropItems.CountFree());
  if (!CanUseBag() || room <= 0) return false;
  const auto toHim = [&](const ItemData& thing, float flyTime, float startShiftViewX) {
    Stage.LeaveDropItem({.X = Grid.X(),
                         .Y = Grid.Y(),
                         .StartX = skillet.Location.X,
                         .StartY = skillet.Location.Y,
                         .FlyTime = flyTime,
                         .StartShiftViewX = startShiftViewX,
                         .PermitCatch = {.Player = true},
                         .IsHis = true,
                         .ItemData = thing},
                        Grid.FieldIndex());
    --room;
  };
  const auto contents = skillet.ContentData;
  skillet.RemoveContent();
  float flyTime = 0.41f;
  for (const ItemData& content : contents) {
    if (content.Exists() && room > 0) {
      toHim(content, flyTime, 0);
    } else if (content.Exists()) {
      skillet.InsertItem(content);
    }
    flyTime += 0.08f;
  }
  if (room <= 0) return true;
  toHim(skillet.SkilletData, 0.36f, 12);  // it stands beside him
  skillet.RemoveSkillet();
  return true;
}

TakeResult PlayerLogic::TakeLyingItem(int dropItemIndex) {
  if (dropItemIndex < 0) return TakeResult::NOTHING;
  const ItemData item = Stage.DropItems[dropItemIndex].ItemData;
  const TakeResult result = CatchItem(item);
  if (result != TakeResult::NOTHING) Stage.DropItems[dropItemIndex].Remove();
  return result;
}

TakeResult PlayerLogic::CatchItem(const ItemData& item) {
  if (!CanUseBag()) return TakeResult::NOTHING;
  if (item.ItemName() == ItemName::INVENTORY_SLOT) {  // so far none falls; a hanging one calls `TakeBag`
    if (Inventory.UnlockBox()) SE::Get().Play(EnumSE::SE121_ITEM_GET_SOUND);  // if he has them all, it is gone
    return TakeResult::BAG;
  }
  const Taken taken = Inventory.TakeItem(item, CatchTimer);
  if (taken == Taken::NOTHING) return TakeResult::NOTHING;
  ItemCollection.OnGainItem(item);
  if (taken == Taken::ITEM) SE::Get().Play(EnumSE::SE121_ITEM_GET_SOUND);
  if (taken == Taken::SLIME_REPLACED) RiseFromSlime();
  return TakeResult::ITEM;
}

void PlayerLogic::RiseFromSlime() {
  if (HP.Current() <= 0) return;  // the weapon has come as he died
  engine::LogInformation("UsagiSlime => ", Parameter.ItemName());
  SE::Get().Play(EnumSE::SE133_ROLL_RISE_TRAIL);
  OnRollRise();
  Revive();
}

void PlayerLogic::TurnIntoRabbitSword() {
  if (!Inventory.TurnIntoRabbitSword()) return;
  ItemCollection.OnGainItem(ItemName::USAGI_SWORD_BUNNY, Gift::USAGI_LINK);
}

/// The void's sword no longer fights, and nothing shuts the player in with it.
void PlayerLogic::TakeVoidSword() {
  Inventory.TurnIntoCarriedSword();
  for (auto& slot : Enemies.All) {
    auto& hp = slot.Logic.HP;
    if (slot.Logic.ID() == Enemy::BOSS_VOID_SWORD) hp.Hurt(hp.Current(), HPCause::SELF_KILL);
  }
  Stage.Ground.ReleaseAllKeepOut();
}

bool PlayerLogic::TakeBag() {
  if (!Inventory.UnlockBox()) return false;
  SE::Get().Play(EnumSE::SE121_ITEM_GET_SOUND);
  OnAutoSave();
  return true;
}

void PlayerLogic::Soot(int value) {
  if (!Inventory.InHand().ItemData.Soot(value)) return;
  Gifts.FollowSoot();
  OnSootChange();
}

/// The soot of a slain enemy, and what it had taken from him. Any soot, also old, breaks the gifts that protect him.
void PlayerLogic::GainSoot(int soot, int paidBack) {
  ItemData& item = Inventory.InHand().ItemData;
  if (item.ItemName() == ItemName::USAGI_SWORD_ALIVE) return;  // soot does not cling to the living one
  const bool isNinja = CostumeOf(item) == Costume::NINJA;
  const int gain = soot * (1 + Gifts.SootyMan.Value()) + (isNinja ? 1 : 0) + paidBack;  // his clothes take more
  const int sum = item.Soot() + gain;
  if (sum > 0) {
    for (const Gift barrier : item.BreakBarriers(Data)) OnBarrierBreak(barrier);
  }
  OnGainSoot(gain);
  Gifts.ShellFlame.FollowWeapon();
  Soot(sum);
}

void PlayerLogic::MeetCell() {
  const int item = Stage.FindDropItem(Grid.X(), Grid.Y());
  if (TakeLyingItem(item) == TakeResult::BAG) SE::Get().Play(EnumSE::SE103_RECASTY_CATCH);
  Stage.Things.Trap.Trigger(Grid.X(), Grid.Y(), Gifts.HidesFrom(Watcher::TRAPS));
  auto& lamp = Stage.Settings.Lamp;  // where he gets up again after his death
  if (lamp.IsPassed || !lamp.Location.IsAt(*this)) return;
  lamp.IsPassed = true;
  effect::Effects::Get().Flag.Next(lamp.Location.ViewX() + 1, lamp.Location.ViewY() + 32).Play("MOTION", 1, 0.21f);
  SE::Get().Play(EnumSE::SE048_INJECTION_POPUP_EAR);
}

}  // namespace game::player
