#include <unistd.h>

#include "game/core/bullet.h"
#include "game/core/save/save_data.h"
#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_collection.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/catch_timer.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/over_heal.h"
#include "game/player/logic/travel.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/left_things.h"
#include "item_test.h"

using namespace game;

namespace {

class BagTest : public ItemTest {
 protected:
  void Eat(const ItemData& food) {
    player.Inventory.ItemBox[5].ItemData = food;
    player.Inventory.Eat(5);
  }
  const ItemData& Main() const { return world.Player.Inventory.InHand().ItemData; }
};

TEST_F(BagTest, WhateverIsDoneWithThemThingsNeitherDoubleNorVanish) {
  auto& bag = player.Inventory;
  const ItemName things[] = {ItemName::CLAYMORE, ItemName::CATANA, ItemName::HALBERD, ItemName::APPLE, ItemName::STONE};
  for (int i = 0; i < 5; ++i) bag.ItemBox[static_cast<std::size_t>(i)].ItemData = Item(things[i]);
  player.FollowWeapon();

  const auto all = [&] {
    std::vector<ItemName> names;
    for (const auto& box : bag.ItemBox) {
      if (box.HasItem()) names.push_back(box.ItemData.ItemName());
    }
    for (const auto& drop : stage.DropItems) {
      if (drop.Exists()) names.push_back(drop.ItemData.ItemName());
    }
    std::ranges::sort(names);
    return names;
  };
  const auto before = all();
  engine::SeedRandom(5);
  int thrown = 0;
  for (int turn = 0; turn < 500; ++turn) {
    const int index = engine::Random(6);
    switch (engine::Random(6)) {
      case 0: player.Equip(index); break;
      case 1: player.SortBag(); break;
      case 2: player.StartExchange(); break;
      case 3: thrown += player.ThrowItem(index, static_cast<player::Throw>(engine::Random(4))); break;
      default:
        for (int i = 0; i < stage.DropItems.Length(); ++i) {
          if (stage.DropItems[i].CanBeTaken()) player.TakeLyingItem(i);
        }
    }
    Frames(engine::Random(50));
    ASSERT_EQ(all(), before) << "turn " << turn;
    ASSERT_EQ(std::ranges::count(bag.ItemBox, EquipState::MAIN, &player::ItemBox::EquipState), 1) << "turn " << turn;
  }
  EXPECT_GT(thrown, 20);
}

TEST_F(BagTest, AMealHealsAndHandsItsGiftsToTheWeapon) {
  Wield(Item(ItemName::CLAYMORE, {Gift::ATK_S1}, 20, 9999));
  player.HP.Hurt(10, HPCause::DAMAGE_DIRECT);
  Eat(Item(ItemName::APPLE, {Gift::HP_S1}, 15, 40));
  EXPECT_TRUE(player.Inventory.ItemBox[5].IsEmpty());
  EXPECT_EQ(player.OverHeal.Now(), 30);
  EXPECT_EQ(Main().LevelOf(Gift::HP_S1), 1);
  EXPECT_EQ(Main().Soot(), 35);
  EXPECT_EQ(player.Gifts.HPPercent(), 40) << "and they count at once";

  Eat(Item(ItemName::MUSHROOM_GRILL, {Gift::QUICK_MUSHROOM, Gift::ARMOR_MUSHROOM}));
  EXPECT_TRUE(player.Gifts.Of(Gift::QUICK_MUSHROOM).IsActive());
  EXPECT_TRUE(player.Gifts.Of(Gift::ARMOR_MUSHROOM).IsActive());
  Eat(Item(ItemName::MUSHROOM_GRILL, {Gift::GIVE_NINJIN}));
  EXPECT_EQ(Main().Soot(), 0);
  Eat(Item(ItemName::MUSHROOM_GRILL, {Gift::WARP_MAKI}));
  EXPECT_EQ(player.Warp.To, Stage::LOBBY);
  Eat(Item(ItemName::MUSHROOM_GRILL, {Gift::POISON_MUSHROOM}));
  EXPECT_TRUE(player.Debuff.Poison.IsActive());
}

TEST_F(BagTest, ALeafHidesWhoeverBearsTheGift) {
  Wield(Item(ItemName::CLAYMORE, {Gift::LEAF_HIDE}));
  Eat(Item(ItemName::LEAF));
  EXPECT_TRUE(player.Gifts.LeafHide.IsActive());
}

TEST_F(BagTest, TheLinkedSwordIsNeverLost) {
  auto& track = player.RabbitLinkTrack;
  for (const int others : {stage.DropItems.Length(), 0}) {
    Wield(Item(ItemName::USAGI_SWORD_BUNNY, {Gift::USAGI_LINK}));
    EXPECT_TRUE(track.Find().FindInInventory);

    stage.DropItems.RemoveAll();
    for (int i = 0; i < others; ++i) stage.LeaveDropItem({.X = 1, .ItemData = Item(ItemName::CLAYMORE)}, 0);
    stage.LeaveDropItem({.X = 3, .ItemData = Main()}, 0);
    Wield(Item(ItemName::CLAYMORE));
    Run(1);
    EXPECT_EQ(track.Find().FindStageName, Stage::FOREST_01) << "beside " << others << " other things";
    EXPECT_EQ(track.Find().FindX, 3);
  }
  stage.LeftThings.Leave(true);
  EXPECT_EQ(track.Find().FindX, 3) << "it lies there until somebody takes it";

  Wield(Item(ItemName::USAGI_SWORD_BUNNY, {Gift::USAGI_LINK}));
  Eat(Item(ItemName::ASH_NINJIN, {Gift::ASH}));
  EXPECT_TRUE(track.Find().RemovedThisWorld);
  stage.LeftThings.Load({});
  track.Revert();
  EXPECT_EQ(track.Find().FindStageName, Stage::ASH_DRIFT_02) << "beside its monument";
  EXPECT_EQ(track.Find().ItemName, ItemName::USAGI_SWORD_BUNNY);
}

/// Who dies by a sooty foe loses what is sooty, from the last thing to the first, as far as it finds room on the
/// ground.
TEST_F(BagTest, ADeathTakesWhatIsSooty) {
  auto& bag = player.Inventory;
  const struct {
    std::array<int, 4> Soot;
    bool BySooty = true;
    StageCategory Land = StageCategory::FOREST;
    int Room = 9;
    ItemName Weapon = ItemName::CLAYMORE;
    std::vector<ItemName> Lost{};
  } kDeaths[] = {{.Soot = {1, 0, 1, 50}, .Lost = {ItemName::HALBERD, ItemName::APPLE, ItemName::CLAYMORE}},
                 {.Soot = {1, 1, 1, 1}, .Room = 2, .Lost = {ItemName::HALBERD, ItemName::APPLE}},
                 {.Soot = {0, 0, 0, 0}},
                 {.Soot = {1, 1, 1, 1}, .BySooty = false},
                 {.Soot = {1, 1, 1, 1}, .Land = StageCategory::VOID},
                 {.Soot = {1, 1, 1, 1}, .Weapon = ItemName::USAGI_SLIME}};
  for (const auto& death : kDeaths) {
    const ItemName things[] = {death.Weapon, ItemName::CATANA, ItemName::APPLE, ItemName::HALBERD};
    for (std::size_t i = 0; i < 4; ++i) bag.ItemBox[i].ItemData = Item(things[i], {}, death.Soot[i]);
    for (auto& box : bag.ItemBox) box.EquipState = EquipState::NONE;
    bag.ItemBox[0].EquipState = EquipState::MAIN;
    bag.LoseItems(death.BySooty, death.Land, death.Room);
    const auto& lost = bag.LostItems();
    ASSERT_EQ(lost.size(), death.Lost.size());
    for (std::size_t i = 0; i < lost.size(); ++i) {
      EXPECT_EQ(lost[i].ItemName(), death.Lost[i]);
      EXPECT_EQ(lost[i].HP(), lost[i].ItemName() == death.Weapon ? 1 : 20) << "what he fought with is worn out";
    }
  }
}

/// What the flight would have brought him, he has: if he leaves or falls under it, too, he is no slime any more.
TEST_F(BagTest, ASlimeWhoLeavesOrFallsUnderAWeaponThatFliesToHimHasIt) {
  for (const bool falls : {false, true}) {
    Wield(Item(ItemName::USAGI_SLIME));
    stage.LeaveDropItem({.FlyTime = 1, .PermitCatch = {.Player = true}, .ItemData = Item(ItemName::CLAYMORE)}, 0);
    Run(0.1f);
    falls ? player.HP.Hurt(9999, HPCause::DAMAGE_DIRECT) : BreakOff(player);
    EXPECT_EQ(Main().ItemName(), ItemName::CLAYMORE);
    EXPECT_FALSE(player.Inventory.Has(ItemName::USAGI_SLIME));
    EXPECT_EQ(player.HP.Current(), falls ? 0 : player.HP.Max());
    EXPECT_EQ(Main().HP(), player.HP.Current()) << "so that the next start knows whether he lives";
  }
}

TEST_F(BagTest, WhenTheRabbitMovesInTheOtherWeaponStaysAtHand) {
  auto& bag = player.Inventory;
  bag.ItemBox[0].ItemData = Item(ItemName::USAGI_SWORD_ALIVE);
  bag.ItemBox[1].ItemData = Item(ItemName::TREE_STICK);
  player.FollowWeapon();
  player.Equip(1);
  ASSERT_EQ(Main().ItemName(), ItemName::TREE_STICK);
  player.TurnIntoRabbitSword();
  EXPECT_EQ(Main().ItemName(), ItemName::USAGI_SWORD_BUNNY);
  EXPECT_EQ(bag.ReadyIndex(), 1);
}

TEST_F(BagTest, WhoFallsBeforeHisHandHasChangedKeepsTheOtherWeaponWhole) {
  auto& boxes = player.Inventory.ItemBox;
  boxes[1].ItemData = Item(ItemName::CLAYMORE, {}, 0, 50);
  boxes[1].EquipState = EquipState::SUB;
  player.StartExchange();
  Run(1);
  ASSERT_EQ(player.Inventory.InHandIndex(), 1);
  const int whole = boxes[0].ItemData.HP();
  player.StartExchange();
  player.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
  Run(1);
  EXPECT_EQ(player.Inventory.InHandIndex(), 1);
  EXPECT_EQ(boxes[0].ItemData.HP(), whole);
}

TEST_F(BagTest, ALogThatHeThrewOutTakesNoHitForHim) {
  Wield(Item(ItemName::CLAYMORE, {Gift::UTUSEMI}));
  player.Inventory.TakeItem(Item(ItemName::TREE_STICK), player.CatchTimer);  // is held ready, and takes none
  player.Inventory.TakeItem(Item(ItemName::LOG), player.CatchTimer);
  player.ThrowItem(player.Inventory.FindIndex(ItemName::LOG), player::Throw::RIGHT);
  const int life = player.HP.Current();
  player.TakeHit({.Damage = {.DamageValue = 5}, .OnHit = {.AttackElement = AttackElement::SLASH}});
  EXPECT_LT(player.HP.Current(), life);
}

TEST_F(BagTest, WhatThePlayerHasIsKept) {
  std::string pattern = (std::filesystem::temp_directory_path() / "bagXXXXXX").string();
  const std::filesystem::path before = engine::PrivateFolder();
  engine::PrivateFolder(mkdtemp(pattern.data()));
  {
    save::SaveData save;
    player.Connect(save);
    player.Initialize();
    EXPECT_EQ(Main().ItemName(), ItemName::USAGI_SWORD_ALIVE) << "with which a new game begins";
    player.Inventory.ItemBox[1].ItemData = Item(ItemName::CATANA, {Gift::HP_S1}, 12);
    player.Inventory.Equip(1);
    save.Save();
    player.ItemCollection.OnGainItem(Main());
  }
  save::SaveData save;
  player.Inventory.ItemBox = {};
  player.Connect(save);
  player.Initialize();
  EXPECT_EQ(Main().ItemName(), ItemName::CATANA);
  EXPECT_EQ(Main().Soot(), 12);
  EXPECT_EQ(player.Inventory.CountBoxes(), 6);
  EXPECT_TRUE(player.ItemCollection.Has(ItemName::CATANA));
  EXPECT_TRUE(player.ItemCollection.Has(Gift::HP_S1));
  EXPECT_FALSE(player.ItemCollection.Has(Gift::ATK_S1));
  std::filesystem::remove_all(engine::PrivateFolder());
  engine::PrivateFolder(before);
}

}  // namespace
