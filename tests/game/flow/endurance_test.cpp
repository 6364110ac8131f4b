#include <array>
#include <cstdlib>
#include <map>
#include <set>
#include <sstream>

#include "engine/random.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/respawn_table.h"
#include "game/ui/windows/item_detail_window.h"
#include "next_day.h"
#include "tests/game/game_test.h"
#include "tests/ledger.h"
#include "tests/play/sight.h"
#include "tests/play/thumbs.h"

using namespace game;

namespace {

using engine::Random;
using enum FlowState;
using stage::ObjectLocation;

constexpr int kMinute = 60 * 60;  // steps
constexpr int kNight = 499;       // so often a second program starts as if it were the next day, and must find the same

std::string FirstError() {
  std::istringstream log(engine::TakeLog());
  for (std::string line; std::getline(log, line);) {
    if (line.starts_with("error: ")) return line;
  }
  return {};
}

/// Somebody who does everything with his things, in no order, and goes out between.
class Restless : public GameTest {
 public:
  void TestBody() override {}

  /// How it ended, as a text.
  std::string Play(unsigned seed, int steps) {
    engine::SeedRandom(seed);
    Start(Stage::LOBBY);
    engine::TakeLog();
    for (int i = 0; i < 10; ++i) Player().Inventory.UnlockBox();
    while (step_ < steps && !HasFailure()) {
      if (!GoHome()) break;
      Refill();
      const int turn = Random(100);
      Turn(turn);
      EXPECT_EQ(FirstError(), "");
      if (HasFailure()) ADD_FAILURE() << "seed " << seed << ", step " << step_ << ", turn " << turn;
    }
    return End();
  }

  enum Deed { THROWN, TAKEN, EATEN, BANKED, PULLED, SOOT_WASHED, GIFT_WASHED, COOKED, DIED, LOST, TRAVELLED, LENGTH };
  std::set<Gift> Worn;
  std::array<int, LENGTH> Done{};  ///< how often

 private:
  void Turn(int turn) {
    const int box = Random(kBagSlots);
    if (turn < 15) return Use(box, ActionKey::KEY_ITEMBOX_TO_EQUIP);
    if (turn < 35) return Throw(box);
    if (turn < 50) return TakeUp();
    if (turn < 58) return Eat(box);
    if (turn < 70) return Bank(box);
    if (turn < 80) return Wash(box);
    if (turn < 89) return Cook();
    if (turn < 92) return Die();
    if (turn < 94) return Travel();
    if (turn < 97) return Player().SortBag();
    Player().StartExchange();
    Steps(60);
  }

  auto& Boxes() { return Player().Inventory.ItemBox; }
  ItemData& Item(int box) { return Boxes()[static_cast<std::size_t>(box)].ItemData; }
  auto& Hands() { return root->World.Actors.Input; }

  void Use(int box, ActionKey key) {
    Player().OpenBag();
    Hands().TakeFromBag(key, box);
    Steps(1 + Random(40));
    for (const Gift gift : Player().Inventory.InHand().ItemData.Gifts()) Worn.insert(gift);
  }
  void Throw(int box) {
    constexpr ActionKey kKeys[] = {ActionKey::KEY_ITEMBOX_THROW_UP, ActionKey::KEY_ITEMBOX_THROW_LEFT,
                                   ActionKey::KEY_ITEMBOX_THROW_DOWN, ActionKey::KEY_ITEMBOX_THROW_RIGHT};
    const bool had = Item(box).Exists();
    Use(box, kKeys[Random(4)]);
    Done[THROWN] += had && !Item(box).Exists();
  }
  void TakeUp() {
    for (int i = 0; i < Logic().DropItems.Length(); ++i) {
      if (!Logic().DropItems[i].CanBeTaken()) continue;
      Player().TakeLyingItem(i);
      Done[TAKEN] += !Logic().DropItems[i].Exists();
    }
    Steps(10);
  }
  void Eat(int box) {
    if (!Item(box).IsFood()) return;
    Use(box, ActionKey::KEY_ITEMBOX_EAT_COMPLATE);
    Done[EATEN] += !Item(box).Exists();
  }
  void Bank(int box) {
    auto& bank = Logic().Things.Chest;
    StandOn(bank.Location);
    const int slot = Random(kChestSlots);
    if (bank.ItemData[static_cast<std::size_t>(slot)].Exists()) {
      Done[PULLED] += Logic().TakeFromChest(slot, bank.Location.X, bank.Location.Y, bank.Location.FieldIndex);
    } else {
      Use(box, ActionKey::KEY_ITEMBOX_THROW_UP);
    }
    Steps(60);
  }
  void Wash(int box) {
    StandOn(Logic().Things.Fountain.Location);
    Player().OpenBag();
    root->UI.ItemDetailWindow.Show(box);
    const int soot = Item(box).Soot();
    const int gifts = Item(box).CountGifts();
    const auto slip =
        Random(2) ? See("ItemDetailWindow", "CountSootButton") : See("ItemDetailWindow", "WashButton", Random(3));
    if (slip) session.Press(*slip);
    Steps(120);
    if (slip) session.Release(*slip);
    Steps(5);
    Done[SOOT_WASHED] += Item(box).Soot() < soot;
    Done[GIFT_WASHED] += Item(box).CountGifts() < gifts;
    Player().Inventory.Close();
  }
  void Cook() {
    auto& pan = Logic().Things.Skillet;
    if (!pan.Location.Exists()) {
      ObjectLocation free = Logic().Things.Fountain.Location;
      ++free.X;
      StandOn(free);
      for (int box = 0; box < kBagSlots; ++box) {
        if (Item(box).Has(Gift::SKILLET)) return Use(box, ActionKey::KEY_ITEMBOX_THROW_DOWN);
      }
      return;
    }
    StandOn(pan.Location);
    for (int box = 0; box < kBagSlots; ++box) {
      if (Item(box).IsFood() && Random(2)) Use(box, ActionKey::KEY_ITEMBOX_THROW_UP);
    }
    Steps(60);
    if (Random(4) == 0) {
      Hands().Take(ActionKey::KEY_TAKE_ITEM_FROM_FLICK);
      return Steps(120);
    }
    for (const ItemData& item : pan.ContentData) ledger_[item.RespawnID()].Passing = true;
    const bool full = pan.IsFilled();
    Hands().Take(ActionKey::KEY_SKILLET_COOK_COMPLATE);
    Steps(60);
    Done[COOKED] += full && !pan.IsFilled();
  }
  void Die() {
    Fall(Random(2) == 0);
    Steps(2);
  }
  /// Into any land but the first and the last ones, where the story changes his things.
  void Travel() {
    const auto& stages = Player().Data.Stages;
    const DataAsset_Stage& stage = stages[static_cast<std::size_t>(Random(static_cast<int>(stages.size())))];
    if (stage.AREA < StageCategory::FOREST || stage.AREA > StageCategory::TOWER) return;
    Player().FlowRequests.Stage.Set(stage.STAGE_ID);
    Thumbs thumbs(session, *root, static_cast<Skill>(Random(3)));
    for (int i = Random(kMinute); i > 0 && !HasFailure(); --i) {
      thumbs.Step();
      Watch();
    }
    session.Release({});
    Done[TRAVELLED] += StageNow() != Stage::LOBBY;
  }

  void StandOn(const ObjectLocation& place) {
    Player().Grid.Enter(place.X, place.Y, place.FieldIndex, true);
    Steps(10);
  }

  /// Wherever he is, and also when he is dead. False when nothing leads on.
  bool GoHome() {
    for (int wait = 0; wait < kMinute; ++wait) {
      const FlowState now = root->Flow.State();
      if (now == WAIT_FIELD && StageNow() == Stage::LOBBY && Player().HP.Current() > 0) return true;
      auto& retry = Player().FlowRequests.Retry;
      if (now == RESPAWN_SELECT && wait % 60 == 59) Random(2) ? retry.ChooseLobby() : retry.ChooseHere();
      if (now == WAIT_FIELD && wait % 60 == 59) Player().Warp.Start(Stage::LOBBY);
      Steps(1);
      if (HasFailure()) return false;
    }
    ADD_FAILURE() << "stuck in " << engine::NameOf(root->Flow.State()) << ", " << engine::NameOf(StageNow());
    return false;
  }

  /// There is always something in his bag; weapons bring one gift after another.
  void Refill() {
    for (int box = 0; box < 8; ++box) {
      if (Item(box).Exists() || !Boxes()[static_cast<std::size_t>(box)].IsUnlocked) continue;
      const bool pan = Random(8) == 0;
      const auto name =
          pan ? ItemName::SKILLET : static_cast<ItemName>(1 + Random(static_cast<int>(ItemName::BAMBOO)));  // no trap
      const int mark = FindMark();
      if (IsStory(name)) continue;
      GiftList gifts{};
      for (int i = Random(3); i >= 0; --i) gifts[static_cast<std::size_t>(i)] = NextGift();
      if (pan) gifts[0] = Gift::SKILLET;
      Item(box).Load(name, Player().Data.ItemOf(name).HP_MAX, 0, Random(100), mark, {}, gifts, Player().Data);
      if (mark > 0) marked_[mark] = name;
      if (Item(box).IsEquipment()) Use(box, ActionKey::KEY_ITEMBOX_TO_EQUIP);
    }
    Player().FollowWeapon();
    ledger_.Read(*root);
  }
  /// Nobody finds these.
  static bool IsStory(ItemName item) {
    using enum ItemName;
    return item == USAGI_SWORD_ALIVE || item == PONPON_LANCE || item == CARRY_SWORD;
  }
  int FindMark() {
    for (int mark = 1; mark < kRespawnRows; ++mark) {
      if (!marked_.contains(mark) && !Logic().RespawnTable.FindRow(mark)) return mark;
    }
    return 0;  // like a thing that nobody has placed
  }
  /// The next that he has not worn yet, while there is one. Not the rabbit's: there is only one.
  Gift NextGift() {
    constexpr int kFirst = static_cast<int>(Gift::ASH), kEnd = static_cast<int>(Gift::LENGTH);
    for (int tried = 0; tried <= kEnd - kFirst; ++tried) {
      gift_ = gift_ + 1 < kEnd ? gift_ + 1 : kFirst;
      if (!Worn.contains(static_cast<Gift>(gift_))) break;
    }
    return static_cast<Gift>(gift_);
  }

  void Steps(int count) {
    for (int i = 0; i < count && !HasFailure(); ++i) {
      if (step_ % kNight == 0) {
        ExpectTheSameNextDay(session, *root, "step " + std::to_string(step_));
      } else {
        session.Steps(1);
      }
      Watch();
    }
  }

  /// Things go from place to place. They end in a stomach, in a pan, or in the ground; what lies outside may be eaten
  /// by others, and stays behind when he leaves.
  void Watch() {
    using enum Ledger::Place;
    if (++step_ % 60 == 0) {
      EXPECT_EQ(FirstError(), "");  // the log keeps only its end
    }
    Ledger before = ledger_;
    ledger_.Read(*root);
    const bool calm = root->Flow.State() == WAIT_FIELD && StageNow() == Stage::LOBBY;
    const bool dying = root->Flow.State() == PLAYER_DEAD;
    Done[DIED] += !std::exchange(wasDying_, dying) && dying;
    std::erase_if(marked_, [&](const auto& thing) {
      const auto& [mark, name] = thing;
      const Ledger::Entry& was = before[mark];
      Ledger::Entry& is = ledger_[mark];
      EXPECT_FALSE(is.Doubled) << engine::NameOf(name);
      Done[BANKED] += is.Place == CHEST && was.Place != CHEST;
      Done[LOST] += is.Place == GROUND && was.Place == BAG && dying;
      if (is.Place == NOWHERE && was.Place == BAG && dying) is = was;      // it is about to fall out
      if (is.Place == PAN && was.Place == PAN) is.Passing |= was.Passing;  // it cooks
      if (is.Place != NOWHERE) return false;
      const bool kept = was.Place == BAG || was.Place == CHEST;
      // After its one great blow a shell is nobody's any more.
      const bool broken = was.Place == BAG && name >= ItemName::SHELL_SWORD && name <= ItemName::SHELL_MAGRO &&
                          Player().Inventory.Has(ItemName::BROKEN_SWORD);
      const bool eaten = mark == Player().Inventory.EatenFood().RespawnID();
      EXPECT_TRUE(eaten || broken || was.Passing || (!kept && !calm)) << "lost: " << engine::NameOf(name);
      return true;
    });
  }

  /// What a player would find, and his luck from then on.
  std::string End() {
    std::string text = std::string(engine::NameOf(StageNow())) + " " + std::to_string(Player().Grid.X()) + " " +
                       std::to_string(Player().HP.Current()) + " " + std::to_string(Random(1 << 30));
    const auto tell = [&](const ItemData& item) {
      if (!item.Exists()) return;
      text += "\n" + std::string(engine::NameOf(item.ItemName())) + " " + std::to_string(item.HP()) + " " +
              std::to_string(item.Soot());
      for (const Gift gift : item.Gifts()) text += " " + std::to_string(static_cast<int>(gift));
    };
    for (const auto& box : Boxes()) tell(box.ItemData);
    for (const ItemData& item : Logic().Things.Chest.ItemData) tell(item);
    for (const auto& drop : Logic().DropItems) tell(drop.ItemData);
    return text;
  }

  Ledger ledger_;
  std::map<int, ItemName> marked_;  // what must neither double nor vanish
  int step_ = 0;
  int gift_ = static_cast<int>(Gift::USAGI_LINK);  // the last one that he was given
  bool wasDying_ = false;
};

/// With `LONG` in the environment, ten players play for an hour each; otherwise one for a minute.
bool IsLong() { return getenv("LONG"); }

class EnduranceTest : public testing::TestWithParam<unsigned> {};

TEST_P(EnduranceTest, WhateverHeDoesNothingBreaksDoublesOrVanishes) {
  std::string ends[2];
  for (std::string& end : ends) {
    Restless player;
    end = player.Play(GetParam(), IsLong() ? 60 * kMinute : kMinute);
    if (HasFailure()) return;
    if (!IsLong()) continue;
    EXPECT_EQ(std::ranges::count(player.Done, 0), 0) << "left out: " << testing::PrintToString(player.Done);
    for (int gift = static_cast<int>(Gift::ASH); gift < static_cast<int>(Gift::LENGTH); ++gift) {
      EXPECT_TRUE(player.Worn.contains(static_cast<Gift>(gift))) << engine::NameOf(static_cast<Gift>(gift));
    }
  }
  EXPECT_EQ(ends[0], ends[1]) << "the same seed";
}

INSTANTIATE_TEST_SUITE_P(Seeds, EnduranceTest, testing::Range(1u, IsLong() ? 11u : 2u));

}  // namespace
