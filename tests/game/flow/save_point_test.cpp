// What a game finds that was ended without warning.

#include "engine/learnt_names.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/windows/option_window.h"
#include "tests/game/game_test.h"
#include "tests/play/sight.h"

using namespace game;

namespace {

using enum FlowState;
using stage::KillState;

constexpr int kOwner = 3;  // somebody who carries a claymore

class SavePointTest : public GameTest {
 protected:
  ItemData& Item(int box) { return Player().Inventory.ItemBox[static_cast<std::size_t>(box)].ItemData; }
  void Give(int box, ItemName name, int soot = 0, int owner = 0, Gift gift = Gift::NONE) {
    Item(box).Load(name, 10, 0, soot, owner, {}, {gift}, Player().Data);
  }

  void Leap() {
    Player().FlowRequests.Field = {.JointX = Player().Grid.X(), .JointY = Player().Grid.Y(), .IsForward = true};
    ASSERT_GE(StepsThrough(FIELD_JOINT), 0);
  }
  void CloseOptions() {
    root->UI.OptionWindow.Show();
    root->UI.OptionWindow.Close();
  }
  void GoOn() {
    session.Steps(1);  // what he has asked for is saved
    Restart();
    ASSERT_GE(StepsTo(FIELD_IN), 0);
  }

  /// Whether the notice is seen at any time of it, or just after.
  bool IsToldSaved(const std::function<void()>& begin) {
    session.Steps(70);  // until the last one has gone
    begin();
    bool isTold = false;
    for (int step = 0; step < 5 || root->Flow.State() != WAIT_FIELD; ++step, session.Steps(1)) {
      isTold |= See("OptionToggle", "TextSave").has_value();
    }
    return isTold;
  }
};

TEST_F(SavePointTest, OnlyASaveThatWasWrittenIsTold) {
  Start(Stage::LOBBY);
  const auto other = [&] { return StageNow() == Stage::LOBBY ? Stage::ASH_DRIFT_02 : Stage::LOBBY; };
  const std::function<void()> kSavePoints[] = {[&] { Leap(); }, [&] { CloseOptions(); },
                                               [&] { Player().Warp.Start(other()); },
                                               [&] { Player().FlowRequests.Stage.Set(other()); }};
  for (const auto& savePoint : kSavePoints) {
    engine::PrivateFolder(session.Files() / "missing");
    EXPECT_FALSE(IsToldSaved(savePoint));
    engine::PrivateFolder(session.Files());
    EXPECT_TRUE(IsToldSaved(savePoint));
  }
  EXPECT_FALSE(IsToldSaved(kSavePoints[0])) << "at a joint only what is new is saved";
}

TEST_F(SavePointTest, InHasteItIsToldOnlyWhenTheDiskHasIt) {
  Start(Stage::LOBBY);
  const engine::Scribe::Haste haste;
  const auto saveAndWait = [&] {
    CloseOptions();
    session.Steps(1);
    while (root->Shared.SaveData.Scribe.Now() == engine::Scribe::State::Writing) std::this_thread::yield();
  };
  engine::PrivateFolder(session.Files() / "missing");
  EXPECT_FALSE(IsToldSaved(saveAndWait));
  engine::PrivateFolder(session.Files());
  EXPECT_TRUE(IsToldSaved(saveAndWait));
}

TEST_F(SavePointTest, AKillIsKeptWithItsSoot) {
  Start(Stage::LOBBY);
  Leap();
  Logic().RespawnTable.Slay(kOwner, true, false);
  Item(0).Soot(9);
  Leap();
  GoOn();
  EXPECT_EQ(Logic().RespawnTable.FindRow(kOwner)->State(), KillState::KILL);
  EXPECT_EQ(Item(0).Soot(), 9);
}

TEST_F(SavePointTest, AMealKeepsNoSwordWhoseOwnerWouldLiveToDropItAgain) {
  Start(Stage::LOBBY);
  Logic().RespawnTable.Slay(kOwner, true, false);
  Give(1, ItemName::CLAYMORE, 0, kOwner);
  Give(2, ItemName::APPLE);
  ASSERT_TRUE(Player().Eat(2));
  GoOn();
  EXPECT_EQ(Item(1).ItemName(), ItemName::CLAYMORE);
  EXPECT_EQ(Logic().RespawnTable.FindRow(kOwner)->State(), KillState::KILL);
}

TEST_F(SavePointTest, WhatHeTakesFromTheChestIsInOnePlaceAtAnyTime) {
  Start(Stage::LOBBY);
  for (const bool isSaved : {false, true}) {
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    const auto& grid = Player().Grid;
    ASSERT_TRUE(Logic().TakeFromChest(0, grid.X(), grid.Y(), grid.FieldIndex()));
    session.Steps(60);
    ASSERT_EQ(Item(1).ItemName(), ItemName::MEAT_GRILL);
    if (isSaved) CloseOptions();
    GoOn();
    EXPECT_EQ(Item(1).Exists(), isSaved);
    EXPECT_EQ(Logic().Things.Chest.ItemData[0].Exists(), !isSaved);
  }
}

TEST_F(SavePointTest, TheLinkedSwordThatWasLaidDownLiesThereWithAllItsSoot) {
  Start(Stage::LOBBY);
  Give(1, ItemName::USAGI_SWORD_BUNNY, 7, 0, Gift::USAGI_LINK);
  ASSERT_TRUE(Player().ThrowItem(1, player::Throw::RIGHT));
  session.Steps(60);
  Leap();
  GoOn();
  EXPECT_EQ(Player().RabbitLinkTrack.Find().FindStageName, Stage::LOBBY);
  EXPECT_EQ(Player().RabbitLinkTrack.Find().CountSoot, 7);
}

TEST_F(SavePointTest, NorIsItLostBetweenHisDeathAndItsFall) {
  Start(Stage::LOBBY);
  Give(1, ItemName::USAGI_SWORD_BUNNY, 7, 0, Gift::USAGI_LINK);
  CloseOptions();
  Fall(true);
  ASSERT_GE(StepsTo(PLAYER_DEAD), 0);
  session.Steps(1);
  ASSERT_FALSE(Item(1).Exists());
  CloseOptions();
  GoOn();
  EXPECT_FALSE(Item(1).Exists());
  EXPECT_EQ(Player().RabbitLinkTrack.Find().FindStageName, Stage::LOBBY) << "the program has ended while it fell";
}

TEST_F(SavePointTest, WhatOnlyALaterVersionKnowsIsWholeWhenThatComesBack) {
  constexpr auto kThing = engine::Named<ItemName>("LATER_THING");
  constexpr auto kGift = engine::Named<Gift>("LATER_GIFT");
  constexpr auto kStone = engine::Named<Stage>("LATER_STAGE");
  Start(Stage::LOBBY);
  save::Inventory_BinaryData thing;
  thing.ItemName = kThing, thing.HP = 250, thing.OverHeal = 3, thing.IntEnchants = {kGift, Gift::ATK_S1, kGift};
  thing.Unlock = true;
  {
    save::SaveData& save = root->Shared.SaveData;
    save::WarpPoint_BinaryData stones = save.WarpPoint.CacheData();
    stones.UnlockedStage[0] = kStone;
    save::SavePoint point;
    save.Inventory.Files[1].Put(point, thing);
    save.WarpPoint.Put(point, stones);
    save.Scribe.Write(point);
  }
  GoOn();
  EXPECT_EQ(Item(1).Text(), "???");
  EXPECT_TRUE(Item(1).IsEquipment());
  Item(1).Soot(thing.CountSoot = 7);
  Logic().Things.WarpMemory.Find(Stage::LOBBY)->Remembered ^= true;
  CloseOptions();
  GoOn();
  EXPECT_EQ(root->Shared.SaveData.Inventory.CacheData(1), thing);
  EXPECT_EQ(root->Shared.SaveData.WarpPoint.CacheData().UnlockedStage[0], kStone);
}

TEST_F(SavePointTest, NobodyGoesOnInTheDriftWithoutTheRabbit) {
  Start(Stage::INTRODUCTION);
  SkipOpening();
  Player().FlowRequests.Stage.Set(Stage::ASH_DRIFT_01);
  ASSERT_GE(StepsTo(TRANS_INTRO), 0);
  for (; root->Flow.State() == TRANS_INTRO; session.Steps(30)) {
    CloseOptions();
    save::SaveData kept;
    ASSERT_EQ(kept.Property.CacheData().NowStageNumber == Stage::ASH_DRIFT_01,
              kept.Inventory.CacheData(0).ItemName == ItemName::USAGI_SWORD_BUNNY);
  }
}

}  // namespace
