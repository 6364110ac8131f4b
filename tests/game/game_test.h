#pragma once

#include <gtest/gtest.h>

#include "engine/random.h"
#include "engine/session.h"
#include "game/core/game_root.h"
#include "game/core/language.h"
#include "game/names/flow_state.h"
#include "game/paper/kit.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/windows/fade.h"
#include "tests/assets.h"
#include "tests/play/left_game.h"

/// The whole game, without a window, as it goes on where a player left it.
class GameTest : public testing::Test {
 protected:
  /// In German, so that a test can choose English.
  void Start(game::Stage saved) {
    using enum game::FlowState;
    LeaveGame({.NowStageNumber = saved, .UseLanguage = static_cast<int>(game::SystemLanguage::German)});
    Restart();
    ASSERT_GE(StepsTo(saved == game::Stage::INTRODUCTION ? FIRST_TIME_OPENING_WAIT : WAIT_FIELD), 0);
  }

  void SkipOpening() {
    ASSERT_GE(StepsTo(game::FlowState::FIRST_TIME_OPENING_WAIT), 0);
    root->UI.Fade.Hide();
    root->Flow.GoTo(game::FlowState::FIRST_TIME_INTRO_IN);
    ASSERT_GE(StepsTo(game::FlowState::WAIT_FIELD), 0);
  }

  /// The program ends as it is, and is started again.
  void Restart() {
    root.reset();
    root = std::make_unique<game::GameRoot>(RealData());
  }

  /// Nothing is left of any game before.
  void BeginAnew(unsigned seed) {
    root.reset();
    for (const auto& file : std::filesystem::directory_iterator(session.Files())) std::filesystem::remove_all(file);
    engine::SeedRandom(seed);
    Restart();
  }

  void Fall(bool bySooty = false);
  /// Until he may choose how to go on.
  void Die(bool bySooty = false) {
    Fall(bySooty);
    ASSERT_GE(StepsTo(game::FlowState::RESPAWN_SELECT), 0);
  }

  /// Plays until that state; how many steps it took, or -1.
  int StepsTo(game::FlowState state) {
    for (int step = 0; step < 60 * 60; ++step) {
      if (root->Flow.State() == state) return step;
      session.Steps(1);
    }
    return -1;
  }

  /// A state begins some steps after it is asked for; how many steps it then lasted, or -1.
  int StepsThrough(game::FlowState state) { return StepsTo(state) < 0 ? -1 : StepsTo(game::FlowState::WAIT_FIELD); }

  game::player::PlayerLogic& Player();
  // For tests that need only this part of him, and include no other.
  game::player::HP& Life();
  game::player::Inventory& Bag();
  game::player::FlowRequests& Requests();
  auto& Logic() { return root->World.Stage.Logic; }
  game::Stage StageNow() { return Logic().Settings.Loaded.Now; }
  /// What the files say.
  auto Saved() { return game::save::SaveData().Property.CacheData(); }
  game::Stage StageSaved() { return Saved().NowStageNumber; }

  engine::Session session;
  paper::Kit& kit = RealKit();
  std::unique_ptr<game::GameRoot> root;
};
