#include <algorithm>
#include <cstdio>

#include "engine/random.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/names/flow_state.h"
#include "game/names/item_name.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/stage_settings.h"
#include "place.h"
#include "tests/play/left_game.h"
#include "tests/play/thumbs.h"

using namespace game;

namespace {

std::string Name(auto value) { return std::string(engine::NameOf(value)); }

void Tell(int second, const GameRoot& root, const Thumbs& thumbs) {
  const auto& player = root.World.Actors.Player;
  std::printf("%4d %s %s x=%d field=%d hp=%d deaths=%d %s", second, Name(root.Flow.State()).c_str(),
              Name(player.Stage.Settings.Loaded.Now).c_str(), player.Grid.X(), player.Grid.FieldIndex(),
              player.HP.Current(), thumbs.Deaths(), Name(player.Parameter.ItemName()).c_str());
  if (const auto* foe = thumbs.Foe()) {
    std::printf("  | %s x=%d hp=%d", Name(foe->ID()).c_str(), foe->Grid.X(), foe->HP.Current());
  }
  std::printf("\n");
}

/// The game from the beginning of a stage on, played by a program that has two thumbs like a player.
void Draw(Album& album, const Words& words) {
  engine::SeedRandom(static_cast<unsigned>(words(4, 1)));
  LeaveGame({.NowStageNumber = engine::MemberOf<Stage>(words(0, "INTRODUCTION")).value()});
  const DataRoot data = ReadData();
  GameRoot root(data);
  Thumbs thumbs(album.Session, root, static_cast<Skill>(words(3, 0)));
  const int between = std::max(1, static_cast<int>(words(2, 10.f) * 60));
  const int first = words(5, 0) * 60;
  for (int step = 0; step < words(1, 60) * 60; ++step) {
    thumbs.Step();
    if (step % 60 == 59) Tell(step / 60, root, thumbs);
    if (step >= first && (step - first) % between == 0) album.Take();
  }
}

}  // namespace

static const Subject kEvening(
    "evening",
    "STAGE [seconds] [between pictures] [0 beginner, 1 hurried, 2 good, 3 person] [seed] [first "
    "picture]: the game, played with thumbs",
    Draw);
