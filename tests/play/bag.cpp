#include "bag.h"

#include <algorithm>
#include <set>

#include "game/core/classify.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/over_heal.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/skillet.h"
#include "sight.h"

using namespace game;

using engine::Script;

namespace {

constexpr int kRoom = 2;  // boxes that he keeps free

bool IsWanted(Gift gift) {
  using enum Gift;
  return gift == HP_S1 || gift == ATK_S1 || gift == USAGI_LINK || gift == VOID_MASK;
}

/// It would stay on the sword, and take a better one's place until he washes it off.
bool IsUnwanted(Gift gift) { return gift != Gift::NONE && !IsWanted(gift) && !IsLostByEating(gift); }

bool IsOfTheStory(const ItemData& item) {
  return item.Has(Gift::ASH) || item.Has(Gift::SKILLET) || item.Has(Gift::USAGI_LINK) ||
         item.ItemName() == ItemName::CARRY_SWORD || item.ItemName() == ItemName::FISHING_ROD;
}

}  // namespace

template <class Test>
int Bag::Find(Test test) const {
  const auto& boxes = player_.Inventory.ItemBox;
  const auto found = std::ranges::find_if(boxes, [&](const auto& box) { return box.HasItem() && test(box.ItemData); });
  return found == boxes.end() ? -1 : static_cast<int>(found - boxes.begin());
}

int Bag::Find(Gift gift) const {
  return Find([gift](const Item& item) { return item.Has(gift); });
}

const Bag::Item& Bag::Sword() const { return player_.Inventory.InHand().ItemData; }

/// It gives the rabbit's sword what he wants, and there is room for that.
bool Bag::Betters(const Item& item) const {
  const bool isHeart = item.Has(Gift::HP_S1) && Sword().LevelOf(Gift::HP_S1) < mostHearts_;
  return Sword().Has(Gift::USAGI_LINK) && Sword().Cost() < kGiftSlots && (isHeart || item.Has(Gift::ATK_S1));
}

bool Bag::IsMeal(const Item& item) const {
  return item.IsFood() && !IsOfTheStory(item) && !item.Has(Gift::WARP_MAKI) &&
         (Betters(item) || std::ranges::none_of(item.Gifts(), IsUnwanted));
}

bool Bag::IsOre(const Item& item) const { return item.IsEquipment() && IsJunk(item) && Betters(item); }

bool Bag::IsJunk(const Item& item) const { return &item != &Sword() && !IsOfTheStory(item); }

const Bag::Drop* Bag::FallenSword() const {
  const auto& drops = player_.Stage.DropItems;
  const auto found = std::ranges::find_if(drops, [](const Drop& drop) { return drop.ItemData.Has(Gift::USAGI_LINK); });
  return found == drops.end() ? nullptr : &*found;
}

bool Bag::IsSwordInPan() const {
  return std::ranges::any_of(player_.Stage.Things.Skillet.ContentData,
                             [](const Item& item) { return item.Has(Gift::USAGI_LINK); });
}

/// The last sword waits, and nothing in his bag matters any more.
bool Bag::IsAtTheEnd() const { return player_.Stage.Things.LastPullSword.IsActive(); }

/// It holds more than he could ever carry beside his sword.
bool Bag::IsPanHeavy() const {
  const auto inside = std::ranges::count_if(player_.Stage.Things.Skillet.ContentData, &Item::Exists);
  return inside + 2 > player_.Inventory.CountBoxes();
}

/// At a death the sword and the pan may have fallen, and the sword into the pan.
std::optional<Guide::Spot> Bag::Missed(bool isCalm) const {
  if (const Drop* sword = FallenSword()) return Guide::Spot{sword->Location.X, sword->Location.Y};
  const bool wantsPan = IsSwordInPan() || (isCalm && Find(Gift::SKILLET) < 0);
  if (IsAtTheEnd() || IsPanHeavy() || !wantsPan) return {};
  const auto& pan = player_.Stage.Things.Skillet.Location;
  const auto* const cell = pan.Exists() ? player_.Stage.Ground.CellAt(pan.X, pan.Y) : nullptr;
  if (cell && !cell->KeepOut) return Guide::Spot{pan.X, pan.Y};  // not if a keeper sits on it
  return {};
}

Script Bag::TakeBackSword(int way) const {
  const int rabbit = Find(Gift::USAGI_LINK);
  if (rabbit >= 0 && rabbit != player_.Inventory.InHandIndex()) return hands_.Wield(rabbit);
  if (IsSwordInPan() && player_.Stage.Things.Skillet.Location.IsAt(player_)) return TakePan(way);
  const Drop* const sword = FallenSword();
  return sword ? Take(*sword, way) : Script();
}

Script Bag::Take(const Drop& drop, int way) const {
  if (!drop.CanBeTaken()) return {};
  if (!player_.Inventory.HasRoom()) return MakeRoom(way);
  const engine::Point lies = WorldToInterface({drop.Location.ViewX(), drop.Location.ViewY()});
  const auto name = SeeName("Button_TakeDropItem", drop.ItemData.Text(), lies);
  return name ? hands_.Take(*name) : Script();
}

/// What would better his sword, but found his bag full.
Script Bag::Gather(int way) const {
  const auto& drops = player_.Stage.DropItems;
  const auto ore = std::ranges::find_if(drops, [this](const Drop& drop) {
    const auto& place = drop.Location;
    return IsOre(drop.ItemData) && place.Y == player_.Grid.Y() && std::abs(place.X - player_.Grid.X()) <= 1;
  });
  const auto isLess = [this](const Item& item) { return IsJunk(item) && !IsOre(item); };
  if (ore == drops.end() || (!player_.Inventory.HasRoom() && Find(isLess) < 0)) return {};
  return ore->CanBeTaken() ? Take(*ore, way) : hands_.Wait(0.1f);
}

Script Bag::Chore(int way) const {
  const auto& inventory = player_.Inventory;
  if (IsAtTheEnd()) return {};
  if (Script forge = Forge(way)) return forge;
  if (Script gather = Gather(way)) return gather;
  if (Script wash = Wash()) return wash;

  // What he eats beyond his hunger heals him later.
  const int hunger = 2 * player_.HP.Max() - player_.HP.Current() - player_.OverHeal.Now();
  const int meal = Find([&](const Item& item) { return IsMeal(item) && (item.HP() <= hunger || Betters(item)); });
  if (Script eat = Eat(meal)) return eat;

  return inventory.CountBoxes() - inventory.CountItems() < kRoom ? MakeRoom(way) : Script();
}

Script Bag::FirstAid() const {
  return player_.HP.Share() < 0.6f ? Eat(Find([&](const Item& item) { return IsMeal(item); })) : Script();
}

Script Bag::Eat(int box) const {
  return box >= 0 && Sword().ItemName() != ItemName::USAGI_SLIME ? hands_.Eat(box) : Script();
}

Script Bag::MakeRoom(int way) const {
  int junk = Find([&](const Item& item) { return IsJunk(item) && !IsMeal(item) && !IsOre(item); });
  if (junk < 0) junk = Find([&](const Item& item) { return IsJunk(item) && !IsOre(item); });
  if (junk < 0) junk = Find([&](const Item& item) { return IsJunk(item); });
  return junk < 0 ? Script() : hands_.Throw(junk, -way);
}

/// With all that is in it.
Script Bag::TakePan(int way) const {
  const auto inside = std::ranges::count_if(player_.Stage.Things.Skillet.ContentData, &Item::Exists);
  if (player_.Inventory.CountBoxes() - player_.Inventory.CountItems() > inside) return hands_.KickUp();
  if (IsPanHeavy()) return {};
  Script eat = Eat(Find([&](const Item& item) { return IsMeal(item); }));  // what he threw might land in the pan
  return eat ? std::move(eat) : MakeRoom(way);
}

/// He sets the pan down, fries one weapon, and takes the pan along.
Script Bag::Forge(int way) const {
  const auto& things = player_.Stage.Things;
  const int ore = Find([&](const Item& item) { return IsOre(item); });
  if (things.Skillet.Location.IsAt(player_)) {
    const auto& content = things.Skillet.ContentData;
    const int room = player_.Inventory.CountBoxes() - player_.Inventory.CountItems();
    if (room > 0 && IsOre(content.front()) && !content[1].Exists()) return hands_.Cook();
    if (ore >= 0 && !things.Skillet.IsFilled()) return hands_.Throw(ore, 0);
    return TakePan(way);
  }
  const int pan = Find(Gift::SKILLET);
  const bool hasPlace = !things.Monument.Location.IsAt(player_) && !things.RecallPoint.Location.IsAt(player_) &&
                        !things.Fountain.Location.IsAt(player_) && !things.Chest.Location.IsAt(player_);
  return ore >= 0 && pan >= 0 && hasPlace && !things.Skillet.Location.Exists() ? hands_.Throw(pan, 0) : Script();
}

/// A clean sword is not lost at a death.
Script Bag::Wash() const {
  if (!player_.Stage.Things.Fountain.Location.IsAt(player_)) return {};
  const int box = player_.Inventory.InHandIndex();
  if (Sword().Soot() > 0) return hands_.Wash(box, "CountSootButton");
  const auto& gifts = Sword().Gifts();
  const auto unwanted = std::ranges::find_if(gifts, IsUnwanted);
  if (unwanted == gifts.end() || !Sword().Has(Gift::USAGI_LINK)) return {};
  const std::set above(gifts.begin(), unwanted);  // the card has a row for each kind
  return hands_.Wash(box, "WashButton", static_cast<int>(above.size()));
}
