#include <gtest/gtest.h>

#include <algorithm>

#include "tests/assets.h"
#include "tests/play/duel.h"
#include "tests/play/stagehand.h"
#include "tests/world.h"

using namespace game;

namespace {

using enum Enemy;

/// Somebody comes onto a keeper's field by a step. The keeper is shown to him, and from then on the picture is his.
class MeetingTest : public testing::TestWithParam<Enemy> {
 protected:
  MeetingTest() {
    const auto& field = hand_.Stage.Field;
    if (GetParam() == BOSS_SHARKBEACH_TWINLANCE) {
      constexpr int kShoreX = 14, kShoreY = 11;
      hand_.Stand(kShoreX, kShoreY);
      hand_.World.Enemy.Summon(GetParam(), kShoreX, kShoreY, 1, 0);  // out of the sea
      return;
    }
    const int his = Keeper().Grid.FieldIndex();
    for (const auto& cell : field) {
      const auto* const next = cell.HasJointRight() ? field.FindGround(cell.JointRightX, cell.JointRightY) : nullptr;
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
    hand_.PassTo(Schedule::WAIT_FIELD);
  }

  /// For so long, without a break.
  void ExpectSeen(int seconds, const char* when) {
    for (int step = 0; step < seconds * 60; ++step) {
      session_.Steps(1);
      ASSERT_TRUE(IsSeen(hand_.World.View.Tween.ViewX()))
          << when << ", after " << static_cast<float>(step) / 60 << " s";
    }
  }
  bool IsSeen(float x) const {
    constexpr float kHalfWidth = 80;
    const auto& screen = session_.Screen;
    const float zoom = screen.World.HalfHeight() / screen.Interface.HalfHeight();
    return std::abs(x - screen.World.Camera().x) < kHalfWidth * zoom;
  }
  enemy::LogicRoot& Keeper() {
    return std::ranges::find(hand_.World.Enemy.EnemyList, GetParam(), [](const auto& slot) { return slot.Logic.ID(); })
        ->Logic;
  }
  void ExpectNoFight() {
    EXPECT_FALSE(hand_.UI.EnemyHP.IsBossBarShown());
    EXPECT_TRUE(hand_.UI.Map.IsShown());
    session_.Steps(60);
    EXPECT_FALSE(hand_.UI.BossShellFlameEquip.IsShown() || hand_.UI.BossTowerEatBar.IsShown());
  }
  int FieldNow() const { return hand_.Player.Grid.FieldIndex(); }

  static constexpr engine::Point kAhead{39, -70}, kBack{-39, -70};
  static constexpr float kShow = 6.5f;  // the longest of them, and the way back

  const stage::Ground* door_ = nullptr;  // before his field
  paper::Kit& kit_ = TrialKit();
  engine::Session session_;
  Stagehand hand_{session_, RealData(), HomeOf(RealData(), GetParam()), SystemLanguage::English};
};

TEST_P(MeetingTest, WhoStandsStillIsSeen) {
  if (GetParam() == BOSS_SHARKBEACH_TWINLANCE) hand_.Pass(3.5f);  // he comes out of the sea
  ExpectSeen(16, "he stands");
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
    ExpectNoFight();
    StepTo(kAhead, field, true);
    hand_.Pass(waits);
  }
}

TEST_P(MeetingTest, WhoHasTurnedBackAtOnceIsShownTheKeeperTheNextTime) {
  if (GetParam() == BOSS_SHARKBEACH_TWINLANCE || GetParam() == BOSS_SHELL_FLAME) return;  // seen, and unseen, by all
  const int field = FieldNow();
  StepTo(kBack, field, false);
  hand_.Stand(*door_);
  StepTo(kAhead, field, true);
  hand_.Pass(2.2f);
  EXPECT_TRUE(IsSeen(Keeper().Grid.ViewX()));
}

TEST_P(MeetingTest, WhoGetsUpIsSeenAndNothingOfTheFightIsLeft) {
  if (GetParam() == BOSS_VOID_SWORD) return;  // nobody gets up there
  hand_.Pass(4);
  Keeper().TakeHit({.Damage = {.DamageValue = 1}});  // that heals while he is away
  auto& hero = hand_.Player;
  hero.HP.EndInvincible();
  hero.HP.Hurt(99999, HP_UpdateFactor::DAMAGE_DIRECT, 1, -1, false);
  hand_.PassTo(Schedule::RESPAWN_SELECT);
  ExpectSeen(1, "he lies there");
  hero.Transport.Retry.ChooseHere();
  hand_.PassTo(Schedule::DEAD_RECALL_FIELD_IN);
  hand_.PassTo(Schedule::WAIT_FIELD);
  hero.HP.HoldInvincible();
  ExpectSeen(6, "he is up");
  EXPECT_FALSE(hand_.UI.EnemyHP.IsShown());
  ExpectNoFight();
}

INSTANTIATE_TEST_SUITE_P(Keepers, MeetingTest,
                         testing::Values(BOSS_ASHDRIFT_CLAYMORE, BOSS_DARKFOREST_ARCHER, BOSS_RUINCASTLE_GREATSHIELD,
                                         BOSS_SHARKBEACH_TWINLANCE, BOSS_MAGMAMINE_GIGANTHAMMER,
                                         BOSS_VALLEY_MIMIKIRIMARU, BOSS_AUTUMNFIELD_VARAZAREER, BOSS_SHELL_FLAME,
                                         BOSS_VOID_SWORD),
                         [](const auto& keeper) { return std::string(engine::NameOf(keeper.param)); });

}  // namespace
