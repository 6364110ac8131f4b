#include "game/effect/effects.h"

#include "engine/canvas.h"
#include "engine/log.h"
#include "game/paper/effect_book.h"
#include "game/paper/effect_painter.h"
#include "game/paper/kit.h"
#include "game/player/view/player_view.h"
#include "tests/world.h"

namespace game::effect {

class EffectTest : public WorldTest {};

TEST_F(EffectTest, AllEffectsAreWrittenWithoutAFault) {
  engine::TakeLog();
  const paper::Kit fresh(engine::AssetFolder() / "art");
  EXPECT_EQ(engine::TakeLog(), "");
}

TEST_F(EffectTest, FaultsOfAnEffectAreToldAndLeftOut) {
  const paper::EffectBook book(
      "== Loop\nA\n- B\nB\n- A\n== Slip\nMOTION\n- ring 8 7 edge\n- nowhere\n- gon 4 2 purple\n- gon 4 2 edge 0 .5\n"
      "curve odd soft .5\n== Heir Nobody\nMOTION\n- gon 4 2 edge y-6 0\n"
      "== Round\nA\n- A\n- trail .1 2 edge\n- B\nB\n- A\n",
      kit);
  const std::string log = engine::TakeLog();
  for (const char* fault :
       {"effects.txt:3: Loop A: it shows itself", "effects.txt:8: ring lacks a number",
        "effects.txt:9: Slip MOTION: there is no nowhere", "effects.txt:10: \"purple\" is no colour",
        "effects.txt:12: \".5\" is no way and no time:value", "effects.txt:13: there is no effect Nobody above",
        "effects.txt:15: \"y-6\" needs a time before it", "effects.txt:18: Round A: it shows itself"}) {
    EXPECT_NE(log.find(fault), log.npos) << log;
  }
  EXPECT_EQ(book["Slip"].Find("MOTION")->Pieces.size(), 1u);
}

TEST_F(EffectTest, TheOldestOfASetBeginsAnew) {
  effect::EffectSet set("Flag", 3);
  paper::Effect& first = set.Next(1, 0);
  EXPECT_NE(&set.Next(2, 0), &first);
  set.Next(3, 0);
  EXPECT_EQ(&set.Next(4, 0), &first);
  EXPECT_EQ(first.X(), 4);
}

TEST_F(EffectTest, ASetRefusesWhenAllAreBusy) {
  EffectSet set("SleepBubble", 2);
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(set.Free(0, 0, 2.44f));
  EXPECT_FALSE(set.Free(0, 0));
  Frames(147);  // 2.44 s
  EXPECT_TRUE(set.Free(0, 0));
}

TEST_F(EffectTest, PlaysItsStateAndHides) {
  paper::Effect slash(screen.World, "Slash");
  slash.Play("MOTION", 1, 0.1f);
  EXPECT_TRUE(slash.IsPlaying());
  const float length = slash.Plan().Find("MOTION")->Life.Ends + 0.1f;
  Frames(static_cast<int>(length * 60) - 1);
  EXPECT_TRUE(slash.IsPlaying());
  Frames(2);
  EXPECT_FALSE(slash.IsPlaying());

  slash.Play("DEFAULT");
  EXPECT_FALSE(slash.IsPlaying());
}

TEST_F(EffectTest, ATrailIsAsWideAsItsEffectIsLarge) {
  const paper::EffectBook book("== Ball\nSMALL\n- trail .5 8 edge 0 x=0 1 line x=80\nLARGE\n- SMALL size=2\n", kit);
  const auto height = [&](std::string_view state) {
    engine::Canvas canvas;
    canvas.Begin({1000, 1000});
    const paper::Trace still;
    paper::EffectPainter(canvas, kit.Here(), {"", nullptr, still, engine::kWhite})
        .Draw(*book["Ball"].Find(state), 0.5f, engine::Matrix::At({100, 100}), engine::kWhite, 0);
    const auto [low, high] = std::ranges::minmax(canvas.Vertices(), {}, [](const auto& one) { return one.place.y; });
    return high.place.y - low.place.y;
  };
  EXPECT_NEAR(height("LARGE"), 2 * height("SMALL"), 2);
}

TEST_F(EffectTest, AWeakerMomentDoesNotEndAStrongerOne) {
  loop.TimeScale = 0.1f;
  effect::BlackSheet& sheet = world.Effect.BlackSheet;
  engine::Canvas canvas;
  const auto dark = [&] {
    screen.Draw(canvas);
    return !canvas.Vertices().empty();
  };
  sheet.Play(1, 1, 0, 0.5f, 0);
  Frames(30);
  sheet.Play(1, 0, 0, 0.5f, 0.5f);
  sheet.Hide(0);
  Frames(10);
  EXPECT_TRUE(dark());
  Frames(20);
  EXPECT_FALSE(dark());
}

TEST_F(EffectTest, ANumberThatRisesLeavesRoomForWhatIsToBeLearnt) {
  engine::Canvas canvas;
  const auto drawn = [&](float lessonX) {
    world.Effect.Number.ShowHeal(0, 0, 5);
    Frames(6);
    world.Effect.Number.ShowHeal(0, 0, 5);
    world.Effect.PopUpTag.Early(lessonX, 0);
    Frames(12);
    screen.Draw(canvas);
    return canvas.Vertices().size();
  };
  EXPECT_LT(drawn(0), drawn(60));
}

TEST_F(EffectTest, SootFliesToItsPlaceOrAfterThePlayerAndRestsThere) {
  for (const bool toPlayer : {false, true}) {
    world.View.DrawnPlace.ViewXY(0, 0);
    world.Effect.SootTrails.Play(0, 0, 100, 0, toPlayer);
    Frames(60);
    world.View.DrawnPlace.ViewXY(37, 0);
    Frames(80);  // it flies 2.24 s
    world.View.DrawnPlace.ViewXY(74, 0);
    Frames(20);
    int heads = 0;
    for (const engine::Node* node = screen.World.First(); node; node = node->Next()) {
      heads += node->Visible() && Length(node->Place() - engine::Point{toPlayer ? 37.f : 100.f, 0}) < 0.01f;
    }
    EXPECT_EQ(heads, 5) << toPlayer;
    Frames(70);
  }
}

TEST_F(EffectTest, ARopeIsAddressedByItsIndexAndHasTheJointsOfItsLatestUse) {
  effect::Rope rope;
  const auto create = [&rope](int joints) {
    return rope.Create(effect::RopeKind::Chain, joints, {{0, 40}}, {{40, 40}}, 0);
  };
  rope.Pull(0, 0, 100);
  EXPECT_EQ(create(0), -1);
  for (int i = 0; i < 8; ++i) EXPECT_EQ(create(6), i);
  EXPECT_EQ(create(6), -1);
  rope.Hide(3);
  EXPECT_EQ(create(8), 3);
  rope.Cut(3, 7);
  rope.Clear();
  EXPECT_EQ(create(8), 0);
}

}  // namespace game::effect
