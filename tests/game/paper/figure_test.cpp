#include "game/paper/figure.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "engine/file.h"
#include "engine/log.h"
#include "engine/number.h"
#include "engine/program.h"
#include "game/core/measures.h"
#include "game/paper/cloth.h"
#include "game/paper/kit.h"
#include "game/paper/wardrobe.h"

namespace paper {

class FigureTest : public testing::Test {
 protected:
  void Steps(int count) {
    for (int i = 0; i < count; ++i) program.Step();
  }
  engine::Point Tip() const { return hero.Blade(Slot::weapon).first; }

  engine::Program program{{540, 960}};
  Kit kit{engine::AssetFolder() / "art"};
  Figure hero{program.Screen.World};
};

TEST_F(FigureTest, AllSourcesAreSound) {
  engine::TakeLog();
  const Kit fresh(engine::AssetFolder() / "art");
  fresh.Check();
  EXPECT_EQ(engine::TakeLog(), "");
  EXPECT_GT(fresh.Clothes().Written().size(), 300u);
}

TEST_F(FigureTest, PlaysFromTheStartAndFromAPoint) {
  ASSERT_TRUE(hero.Wear("USAGI_SWORD_ALIVE"));
  ASSERT_TRUE(hero.Play("SLASH_DOWN_ATTACK"));
  Steps(60);
  const engine::Point struck = Tip();

  ASSERT_TRUE(hero.Play("SLASH_DOWN_CHARGE"));
  Steps(60);
  const engine::Point woundUp = Tip();
  EXPECT_LT(woundUp.x, struck.x - 20);

  ASSERT_TRUE(hero.Play("SLASH_DOWN_ATTACK", 1));
  Steps(6);
  EXPECT_NEAR(Tip().x, struck.x, 0.01f);
  EXPECT_NEAR(Tip().y, struck.y, 0.01f);

  EXPECT_FALSE(hero.Play("NO_SUCH_CLIP"));  // and nothing changes
  Steps(6);
  EXPECT_NEAR(Tip().x, struck.x, 0.01f);
}

TEST_F(FigureTest, WhoIsReadyBreathesAgainButALoadedCrossbowStaysLoaded) {
  const Moves& moves = kit.Motions();
  EXPECT_FALSE(moves.Find(moves.Set("crossbow"), "SHOT_DELAY")->Rests);
  EXPECT_FALSE(moves.Find(moves.Set("body"), "GUARD_START")->Rests);
  hero.Wear("USAGI_SWORD_ALIVE");
  hero.Play("GUARD_SUSPEND");
  hero.Speed(8);
  Steps(20);
  const engine::Point ready = Tip();
  Steps(50);
  EXPECT_GT(std::abs(Tip().y - ready.y), 0.5f);
  hero.Play("DEAD");
  Steps(8);
  const engine::Point fallen = Tip();
  Steps(60);
  EXPECT_NEAR(Tip().y, fallen.y, 0.01f) << "he still moves eight times as fast";
}

TEST_F(FigureTest, EachBlowLandsAtItsTime) {
  const std::vector<int> cases[] = {{3}, {7}, {26}, {7, 19}, {12, 20, 28, 36}};
  for (const std::vector<int>& frames : cases) {
    for (const int speed : {1, 2}) {
      hero.Wear("USAGI_SWORD_ALIVE");
      hero.Play("THRUST_CHARGE");
      Steps(30);
      std::vector<float> times;
      for (const int frame : frames) times.push_back(engine::Seconds(frame * speed));
      ASSERT_TRUE(hero.Strike("THRUST", times));
      hero.Speed(static_cast<float>(speed));
      int now = 0;
      for (const int frame : frames) {
        const int half = (frame - now) / 2;
        Steps(half);
        EXPECT_LT(Tip().x, 40) << "before " << frame;
        Steps(frame - now - half);
        EXPECT_GT(Tip().x, 45) << "at " << frame;
        now = frame;
      }
    }
  }
}

TEST_F(FigureTest, ARedEyeSwallowsNoTrailOfABlow) {
  constexpr float kTimes[] = {0.1f, 0.2f};
  const auto corners = [&](bool redEye) {
    hero.Wear("LONG_SWORD_LV1_TYPE_WAIT");
    hero.RedEye(redEye);
    std::vector<std::size_t> seen;
    for (int step = 0; step < 24; ++step) {
      if (step == 6) {
        EXPECT_TRUE(hero.Strike("SLASH_DOWN", kTimes));
      }
      program.Step();
      program.Draw();
      seen.push_back(program.Canvas.Vertices().size());
    }
    return seen;
  };
  const auto plain = corners(false), red = corners(true);
  for (std::size_t i = 0; i < plain.size(); ++i) EXPECT_GE(red[i], plain[i]) << i;
}

TEST_F(FigureTest, AHammerLandsOnTheGroundAtItsFullLength) {
  hero.Wear("IRON_HAMMER");
  Steps(30);
  const auto length = [this] { return Length(Tip() - hero.Blade(Slot::weapon).second); };
  const float carried = length();
  hero.Play("SMASH_ATTACK");
  Steps(60);
  EXPECT_GT(Tip().y, 0);
  EXPECT_NEAR(length(), carried, 1);
}

TEST_F(FigureTest, TheChainEndsAtTheCellThatItIsThrownAt) {
  hero.Wear("NINJA_SICKLE");
  for (const int cells : {1, 3, 2}) {
    hero.Form("REACH" + std::to_string(cells));
    hero.Play("THROW_ATTACK");
    Steps(14);
    EXPECT_NEAR(hero.Blade(Slot::off).first.x, game::ToViewX(cells), 5);
  }
}

TEST_F(FigureTest, NoCostumeFitsABeast) {
  EXPECT_TRUE(kit.Clothes().Find("CATANA", "", "costume-IRON_PLATE") != kit.Clothes().Find("CATANA"));
  EXPECT_FALSE(kit.Clothes().Find("USAGI_SLIME", "", "costume-USAGI")->Has(Slot::legF));
}

TEST_F(FigureTest, KeepsItsSpeedAndBearsAnyNumber) {
  hero.Wear("USAGI_SWORD_ALIVE");
  hero.Speed(0);
  hero.Play("DEAD");
  const engine::Point before = Tip();
  Steps(60);
  EXPECT_NEAR(Tip().x, before.x, 0.01f);
  for (const float odd : {std::numeric_limits<float>::infinity(), std::numeric_limits<float>::quiet_NaN(), -3.f}) {
    hero.Speed(odd);
    Steps(2);
    EXPECT_TRUE(std::isfinite(Tip().x));
  }
}

TEST_F(FigureTest, ChangesItsFormWithAHeader) {
  ASSERT_TRUE(hero.Wear("CATANA"));
  Steps(10);
  const engine::Point sheathed = Tip();
  ASSERT_TRUE(hero.Play("BATTO_WAIT"));
  Steps(10);
  EXPECT_GT(Length(Tip() - sheathed), 10);
  EXPECT_FALSE(hero.Has("PB_WAIT")) << "only keepers have that form";

  hero.Form("");
  hero.Play("WAIT");
  Steps(10);
  EXPECT_LT(Length(Tip() - sheathed), 3);
}

TEST_F(FigureTest, AnAbilityMayBeginLikeAHeader) {
  ASSERT_TRUE(hero.Wear("BARRICADE_BIG_TREE_COLLAPSE_L"));
  EXPECT_TRUE(hero.Has("COLLAPSE_WAIT"));    // in the form COLLAPSE_
  EXPECT_TRUE(hero.Has("COLLAPSE_CHARGE"));  // the ability COLLAPSE
}

TEST_F(FigureTest, WhatCodePutsInAPlaceStaysWhateverIsPlayed) {
  hero.Wear("USAGI_SWORD_ALIVE");
  const auto corners = [this] {
    program.Step();
    program.Draw();
    return program.Canvas.Vertices().size();
  };
  const std::size_t armed = corners();
  hero.Replace(Slot::weapon, "");
  const std::size_t bare = corners();
  EXPECT_LT(bare, armed);
  hero.Speed(0);
  hero.Play("SLASH_DOWN_ATTACK");
  EXPECT_LT(corners(), armed);
  hero.Restore(Slot::weapon);
  EXPECT_GE(corners(), armed);
}

TEST(ClothTest, ACapeThatLiesOnTheGroundLiesStill) {
  for (const float neck : {1.f, 10.f, 17.f, 19.3f, 25.f}) {
    Cloth cloth;
    cloth.Settle({0, neck});
    const auto angle = [&] {
      Pose pose;
      cloth.Hang(pose);
      return pose[Joint::back].x;
    };
    for (int i = 0; i < 200; ++i) cloth.Swing({0, neck}, {});
    const float before = angle();
    for (int i = 0; i < 20; ++i) {
      cloth.Swing({0, neck}, {});
      EXPECT_NEAR(angle(), before, 0.1f) << neck;
    }
  }
}

}  // namespace paper
