#include "game/core/data_asset_root.h"
#include "game/core/game_root.h"
#include "game/player/view/player_view.h"
#include "game/ui/windows/fade.h"
#include "place.h"
#include "tests/play/left_game.h"

using namespace game;

namespace {

/// A movement of the picture between two places or two scenes.
struct Passage {
  const char* Name;
  void (*Play)(GameRoot& game, float seconds);
};

auto& Hero(GameRoot& game) {
  game.World.Actors.View.PlayerAnimation.Hide();  // these movements draw a hero of their own
  return game.World.Actors.View;
}

constexpr Passage kPassages[] = {
    {"in", [](GameRoot& game, float seconds) { game.World.Background.ScrollFieldIn(seconds); }},
    {"out", [](GameRoot& game, float seconds) { game.World.Background.ScrollFieldOut(seconds); }},
    {"forward", [](GameRoot& game, float seconds) { game.World.Background.ScrollForward(seconds); }},
    {"back", [](GameRoot& game, float seconds) { game.World.Background.ScrollBackward(seconds); }},
    {"chains", [](GameRoot& game, float) { Hero(game).WarpChainRoll.Play(); }},
    {"pull", [](GameRoot& game, float) { Hero(game).PullSword.Pull(); }},
    {"absorb", [](GameRoot& game, float) { Hero(game).PullSword.PullAndAbsorb(); }},
    {"close", [](GameRoot& game, float seconds) { game.UI.SwordCurtain.CloseAroundSword(seconds); }},
    {"shut", [](GameRoot& game, float seconds) { game.UI.SwordCurtain.CloseWhole(seconds); }},
    {"open", [](GameRoot& game, float seconds) { game.UI.SwordCurtain.Open(seconds); }},
};

void Draw(Album& album, const Words& words) {
  const auto passage = std::ranges::find(kPassages, words(0, "chains"), &Passage::Name);
  if (passage == std::end(kPassages)) throw std::runtime_error("there is no such passage");
  LeaveGame({.NowStageNumber = engine::MemberOf<Stage>(words(3, "FOREST_06")).value()});
  const DataRoot data = ReadData();
  GameRoot game(data);
  album.Session.Steps(6 * 60);  // until the hero has landed

  const float seconds = words(1, 2.f);
  const int pictures = words(2, 6);
  passage->Play(game, seconds);
  for (int i = 0; i < pictures; ++i) {
    album.Session.Steps(static_cast<int>(60 * seconds) / pictures);
    album.Take();
  }
}

}  // namespace

static const Subject kPassage("passage",
                              "in|out|forward|back|chains|pull|absorb|close|shut|open [seconds] [pictures] "
                              "[stage]: a move of the backdrop, of the hero, of the curtain",
                              Draw);
