#include <algorithm>

#include "engine/random.h"
#include "game/enemy/enemy_list.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/sound_root.h"
#include "tests/game/game_test.h"
#include "tests/play/fingers.h"

using namespace game;

namespace {

constexpr engine::Point kLeft = Fingers::kLeftPad, kRight = Fingers::kRightPad;

/// The hero with the rabbit's sword, on level ground in the drift.
class FeelTest : public GameTest {
 public:
  FeelTest() {
    engine::SeedRandom(1);
    Start(Stage::ASH_DRIFT_03);
    auto& sword = Player().Inventory.ItemBox[0].ItemData;
    sword.Load(ItemName::USAGI_SWORD_BUNNY, 170, 0, 0, 0, {}, {}, RealData());
    Player().FollowWeapon();
    root->World.Actors.Enemies.RemoveAll();
    Tap(kRight, 240);  // from there he can also step back
  }
  void TestBody() override {}

  using GameTest::root;
  using GameTest::session;

  /// Right before him, and asleep.
  void Meet() {
    const auto& grid = Player().Grid;
    root->World.Actors.Enemies.Summon(Enemy::LONG_SWORD_LV3_TYPE_WAIT, grid.X() + 1, grid.Y(), 1, 9999);
    session.Steps(180);
  }

 protected:
  void Tap(engine::Point pad, int rest) {
    session.Tap(pad);
    session.Steps(rest);
  }
  /// The third cut of a combo brings slow motion.
  void CutThrice() {
    Meet();
    Tap(kRight, 22);
    Tap(kRight, 22);
    Tap(kRight, 0);
    for (int i = 0; i < 30 && !IsSlow(); ++i) session.Steps(1);
    ASSERT_TRUE(IsSlow());
  }
  bool IsSlow() { return session.Loop.TimeScale < 1; }
  PlayersAbility Blow() { return Player().Action.ChargedAbility(); }
};

/// A finger lies on the glass, and then it does something.
struct Deed {
  const char* Name;
  engine::Point Place;
  engine::Point Flick;
  bool HasFoe = false;

  void Prepare(FeelTest& game) const {
    if (HasFoe) game.Meet();
    game.session.Press(Place);
    game.session.Steps(2);
    if (Flick == engine::Point{}) return;
    game.session.Move(Place + Flick);
    game.session.Steps(2);  // a flick is known by the way that the finger has come
  }
  void Do(FeelTest& game) const {
    if (Flick == engine::Point{}) return game.session.Release(Place);
    game.session.Move(Place + Flick * 2);
  }
};

const Deed kStep{"step", kRight}, kBack{"step back", kLeft}, kParry{"parry", kRight, {20, 0}};
const Deed kCut{"cut", kRight, {}, true};

TEST(AnswerTest, TheHeroMovesInTheStepAfterTheTouch) {
  for (const Deed& deed : {kStep, kBack, kParry, kCut}) {
    const auto abovePads = [&](bool done) {
      FeelTest game;
      deed.Prepare(game);
      game.session.Draw();
      if (done) deed.Do(game);
      game.session.Steps(1);
      const auto& pixels = game.session.Picture().pixels;
      return std::vector(pixels.begin(), pixels.begin() + std::ssize(pixels) * 2 / 5);
    };
    const auto still = abovePads(false);
    ASSERT_TRUE(still == abovePads(false)) << "nothing else differs";
    EXPECT_FALSE(still == abovePads(true)) << deed.Name;
  }
}

TEST(AnswerTest, WhatHeDoesIsHeardWithinTwentyMilliseconds) {
  constexpr int kInTime = engine::Sound::kRate / 50 - 2 * 256;  // the speaker plays one piece while it takes the next
  for (const Deed& deed : {kStep, kParry, kCut}) {              // a step back is heard as he lands
    FeelTest game;
    auto& sound = game.root->Shared.Sound;
    const auto loudest = [&] {
      std::array<engine::Sample, kInTime> mix;
      sound.Output.Mix(mix);
      return std::abs(std::ranges::max(mix, {}, [](engine::Sample s) { return std::abs(s.left); }).left);
    };
    sound.BGM.Stop(0.1f);
    game.session.Steps(60);
    deed.Prepare(game);
    ASSERT_EQ(loudest(), 0);
    deed.Do(game);
    game.session.Steps(1);
    EXPECT_GT(loudest(), 0.002f) << deed.Name;
  }
}

TEST_F(FeelTest, AfterTheThirdCutThereIsTimeForAFlick) {
  CutThrice();
  session.Steps(24);  // he sees it, and moves his thumb
  Fingers thumb(session);
  for (thumb.Flick(kRight, {30, 0}); !thumb.IsLifted(); thumb.Step()) session.Steps(1);
  EXPECT_EQ(Blow(), PlayersAbility::YorisiroBlade_QuickThrust1);
  EXPECT_FALSE(IsSlow());
}

TEST_F(FeelTest, TheLastCutStopsTheWorldForAMoment) {
  CutThrice();
  session.Steps(44);
  Tap(kRight, 22);
  Tap(kRight, 0);
  int stopped = 0;
  for (int step = 0; step < 60; ++step) {
    session.Steps(1);
    stopped += session.Loop.TimeScale < 0.01f;
  }
  EXPECT_EQ(Blow(), PlayersAbility::YorisiroBlade_Slush5);
  EXPECT_EQ(stopped, 8);
}

}  // namespace
