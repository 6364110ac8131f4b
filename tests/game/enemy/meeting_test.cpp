#include <gtest/gtest.h>

#include <algorithm>

#include "game/core/bullet.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/text_id.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/travel.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/hp.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/end_roll.h"
#include "tests/assets.h"
#include "tests/play/duel.h"
#include "tests/play/stagehand.h"

using namespace game;

namespace {

using enum Enemy;

/// Somebody comes onto a keeper's field by a step. The keeper is shown to him, and from then on the camera shows the
/// player.
class Meeting {
 protected:
  explicit Meeting(Enemy keeper) : Meeting(keeper, HomeOf(RealData(), keeper)) {}
  Meeting(Enemy keeper, Stage stage) : id_(keeper), stage_(stage) {
    const auto& ground = hand_.Stage.Ground;
    if (id_ == BOSS_SHARKBEACH_TWINLANCE && stage != Stage::VOID_01) {
      constexpr int kShoreX = 14, kShoreY = 11;
      hand_.Stand(kShoreX, kShoreY);
      hand_.World.Enemies.Summon(id_, kShoreX, kShoreY, 1, 0);  // out of the sea
      return;
    }
    const int his = Keeper().Grid.FieldIndex();
    for (const auto& cell : ground) {
      const auto* const next = cell.HasJointRight() ? ground.CellAt(cell.JointRightX, cell.JointRightY) : nullptr;
      if (!next || next->FieldIndex != his) continue;
      door_ = &cell;
      hand_.Stand(cell);
      StepTo(kAhead, his, true);
      return;
    }
    ADD_FAILURE() << "no way leads to him";
  }

  /// Until he stands on that field, or no longer does.
  void StepTo(engine::Point tapped, int field, bool isThere) {
    for (int tap = 0; tap < 40 && (FieldNow() == field) != isThere; ++tap) {
      session_.Tap(tapped);
      hand_.Pass(1 / 3.f);
    }
    hand_.PassTo(FlowState::WAIT_FIELD);
  }

  /// For so long, without a break.
  void ExpectSeen(int seconds, const char* when) {
    for (int step = 0; step < seconds * 60; ++step) {
      session_.Steps(1);
      ASSERT_TRUE(IsSeen(hand_.World.View.DrawnPlace.ViewX()))
          << when << ", after " << static_cast<float>(step) / 60 << " s";
    }
  }
  bool IsSeen(float x) const {
    constexpr float kHalfWidth = 80;
    const auto& screen = session_.Screen;
    const float zoom = screen.World.HalfHeight() / screen.Interface.HalfHeight();
    return std::abs(x - screen.World.Camera().x) < kHalfWidth * zoom;
  }
  enemy::EnemyLogic& Keeper() {
    return std::ranges::find(hand_.World.Enemies.All, id_, [](const auto& slot) { return slot.Logic.ID(); })->Logic;
  }

  /// What a fight shows, hides and holds, and is still so a second later.
  std::string LeftOver() {
    session_.Steps(60);
    const auto& ui = hand_.UI;
    const std::pair<const char*, bool> traces[] = {
        {"slow time", session_.Loop.TimeScale != 1},
        {"his bar", ui.EnemyHP.IsKeeperBarShown()},
        {"his gauges", ui.KeepersGauges.IsOpen()},
        {"his end roll", ui.EndRoll.IsOpen()},
        {"no map", ui.Map.IsShown() != hand_.Stage.Settings.HasMap},
        {"no heart", !ui.HP.Sign().Shown()},
        {"the hero out of the picture", !IsSeen(hand_.World.View.DrawnPlace.ViewX())},
        {"the hero held", !player::CanTravel(hand_.Player)},
        {"the bag chained", !OpensBag()}};
    std::string left;
    for (const auto& [what, isThere] : traces) left += isThere ? std::string(what) + "; " : "";
    return left;
  }
  bool OpensBag() {
    hand_.OpenBag();
    const bool opens = hand_.Player.Inventory.IsOpen();
    if (opens) session_.Tap(hand_.UI.BagButton.Place());
    return opens;
  }
  int FieldNow() const { return hand_.Player.Grid.FieldIndex(); }

  static constexpr engine::Point kAhead{39, -70}, kBack{-39, -70};
  static constexpr float kShow = 6.5f;  // the longest look at a keeper, and the way back

  const Enemy id_;
  const Stage stage_;
  const stage::Cell* door_ = nullptr;  // before his field
  paper::Kit& kit_ = RealKit();
  engine::Session session_;
  Stagehand hand_{session_, RealData(), stage_, SystemLanguage::English};
};

class MeetingTest : public testing::TestWithParam<Enemy>, protected Meeting {
 protected:
  MeetingTest() : Meeting(GetParam()) {}
};

TEST_P(MeetingTest, WhoStandsStillIsSeen) {
  hand_.Pass(kShow);
  ExpectSeen(10, "he stands");
}

TEST_P(MeetingTest, WhoRunsOnIsSeen) {
  for (float time = 0; time < kShow; time += 0.5f) {
    session_.Tap(kAhead);
    hand_.Pass(0.5f);
  }
  ExpectSeen(4, "he has run");
}

TEST_P(MeetingTest, WhoTurnsBackIsSeenAndLeavesTheFightBehind) {
  const int field = FieldNow();
  for (const float waits : {0.f, 0.4f, 1.5f, 5.f}) {
    StepTo(kBack, field, false);
    if (FieldNow() == field) return;  // the ways are barred
    hand_.Pass(0.5f);
    ExpectSeen(5, "he has turned back");
    EXPECT_EQ(LeftOver(), "");
    hand_.Arm(ItemName::USAGI_SWORD_BUNNY);  // with whoever bears this, the void sword fights a duel
    StepTo(kAhead, field, true);
    hand_.Pass(waits);
  }
}

TEST_P(MeetingTest, WhoHasTurnedBackAtOnceIsShownTheKeeperTheNextTime) {
  if (GetParam() == BOSS_SHARKBEACH_TWINLANCE || GetParam() == BOSS_SHELL_FLAME) return;  // the camera shows neither
  const int field = FieldNow();
  StepTo(kBack, field, false);
  hand_.Stand(*door_);
  StepTo(kAhead, field, true);
  hand_.Pass(2.2f);
  EXPECT_TRUE(IsSeen(Keeper().Grid.ViewX()));
}

/// In the void the beach's keeper stands among others, and bars no way.
class SharkInVoidTest : public testing::Test, protected Meeting {
 protected:
  SharkInVoidTest() : Meeting(BOSS_SHARKBEACH_TWINLANCE, Stage::VOID_01) {}
};

TEST_F(SharkInVoidTest, HisSongIsNotShownToWhoHasTurnedBack) {
  const int field = FieldNow();
  hand_.Pass(20);
  ASSERT_TRUE(hand_.UI.KeeperSharkBar.IsShown());
  StepTo(kBack, field, false);
  hand_.Pass(1);
  EXPECT_FALSE(hand_.UI.KeeperSharkBar.IsShown());
}

constexpr Enemy kKeepers[] = {BOSS_ASHDRIFT_CLAYMORE,
                              BOSS_DARKFOREST_ARCHER,
                              BOSS_RUINCASTLE_GREATSHIELD,
                              BOSS_SHARKBEACH_TWINLANCE,
                              BOSS_MAGMAMINE_GIGANTHAMMER,
                              BOSS_VALLEY_MIMIKIRIMARU,
                              BOSS_AUTUMNFIELD_VARAZAREER,
                              BOSS_SHELL_FLAME,
                              BOSS_VOID_SWORD};

INSTANTIATE_TEST_SUITE_P(Keepers, MeetingTest, testing::ValuesIn(kKeepers),
                         [](const auto& keeper) { return std::string(engine::NameOf(keeper.param)); });

class MineMeetingTest : public testing::Test, protected Meeting {
 protected:
  MineMeetingTest() : Meeting(BOSS_MAGMAMINE_GIGANTHAMMER) {}
};

TEST_F(MineMeetingTest, WhoFleesBeforeTheFloorEruptsIsSeenWhereHeComesDown) {
  hand_.Pass(4);
  Keeper().TakeHit({.Damage = {.DamageValue = 1}});  // it wakes him
  hand_.Pass(1.5f);
  hand_.Player.Warp.Start(Stage::LOBBY);
  hand_.PassTo(FlowState::WARP);
  hand_.PassTo(FlowState::WAIT_FIELD);
  ExpectSeen(1, "he is at home");
}

/// A keeper is poisoned and lies open to blows, time is slow, a tune plays: and just then it ends.
class FightTest : public testing::TestWithParam<std::tuple<Enemy, int>>, protected Meeting {
 public:
  struct End {
    const char* How;
    void (FightTest::*Do)();
    bool NeedsHisFall = false;
  };
  static const End kEnds[8];

  FightTest() : Meeting(std::get<0>(GetParam())) {}

  void Fight() {
    hand_.Pass(4);
    for (int blow = 0; blow < 4; ++blow) {
      Keeper().TakeHit({.Damage = {.DamageValue = 1}, .Debuff = {.PoisonStore = 9, .PoisonTotalDamage = 200}});
      Keeper().BeginStagger(StaggerKind::GUARD_BREAK, 3);
      hand_.Pass(0.3f);
    }
  }

  void Leave(FlowState by) {
    hand_.PassTo(by);
    hand_.PassTo(FlowState::WAIT_FIELD);
    hand_.Player.HP.StartInvincible(60);
    hand_.Pass(1);
  }
  void TurnBack() {
    hand_.Player.FlowRequests.Field = {.JointX = door_->X, .JointY = door_->Y, .IsBackward = true};
    Leave(FlowState::FIELD_JOINT);
  }
  void GoThroughADoor() {
    hand_.Player.FlowRequests.Stage.Set(Stage::FOREST_02);
    Leave(FlowState::TRANS_AREA);
  }
  void GoHomeByChains() {
    hand_.Player.Warp.Start(Stage::LOBBY);
    Leave(FlowState::WARP);
  }
  void Die() {
    hand_.Player.HP.EndInvincible();
    hand_.Player.HP.Hurt(99999, HPCause::DAMAGE_DIRECT);
  }
  void GetUp(bool atHome) {  // in the void nobody can, and he is sent home
    auto& retry = hand_.Player.FlowRequests.Retry;
    hand_.PassTo(FlowState::RESPAWN_SELECT);
    hand_.Pass(1);
    atHome || id_ == BOSS_VOID_SWORD ? retry.ChooseLobby() : retry.ChooseHere();
    Leave(FlowState::DEAD_RECALL_FIELD_IN);
  }
  void FallAndGetUp() {
    Die();
    GetUp(false);
  }
  void FallAndGoHome() {
    Die();
    GetUp(true);
  }
  /// Each of the first five blows costs the drift's keeper only 1 HP.
  void Slay(HPCause by) {
    for (int blow = 0; blow < 6; ++blow) Keeper().HP.Hurt(99999, by);
    EXPECT_LE(Keeper().HP.Current(), 0);
  }
  void Fell() {
    Slay(HPCause::DAMAGE_DIRECT);
    hand_.Pass(6);
  }
  void FallTogether() {
    Die();
    Fell();
    GetUp(false);
  }
  void FellFromTheGrave() {
    Die();
    hand_.PassTo(FlowState::RESPAWN_SELECT);
    Slay(HPCause::DAMAGE_DOT_POISON);
    GetUp(false);
    hand_.Pass(4);
  }
};

const FightTest::End FightTest::kEnds[] = {{"TurnsBack", &FightTest::TurnBack},
                                           {"GoesThroughADoor", &FightTest::GoThroughADoor},
                                           {"GoesHomeByChains", &FightTest::GoHomeByChains},
                                           {"FallsAndGetsUp", &FightTest::FallAndGetUp},
                                           {"FallsAndGoesHome", &FightTest::FallAndGoHome},
                                           {"FellsHim", &FightTest::Fell, true},
                                           {"FallsWithHim", &FightTest::FallTogether, true},
                                           {"FellsHimFromTheGrave", &FightTest::FellFromTheGrave, true}};

TEST_P(FightTest, WhateverEndsItNothingIsLeftOver) {
  const End& end = kEnds[std::get<1>(GetParam())];
  if (end.NeedsHisFall && id_ == BOSS_VOID_SWORD) return;  // no blow kills it
  if (!door_ && end.Do == &FightTest::TurnBack) return;    // the ways are barred
  Fight();
  (this->*end.Do)();
  EXPECT_EQ(LeftOver(), "");
}

std::string NameOf(const testing::TestParamInfo<std::tuple<Enemy, int>>& fight) {
  const auto& [keeper, end] = fight.param;
  return std::string(engine::NameOf(keeper)) + FightTest::kEnds[end].How;
}

INSTANTIATE_TEST_SUITE_P(Keepers, FightTest, testing::Combine(testing::ValuesIn(kKeepers), testing::Range(0, 8)),
                         NameOf);

}  // namespace
