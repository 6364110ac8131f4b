#include "game/core/component_root.h"
#include "game/core/data_asset_root.h"
#include "game/names/stage.h"
#include "game/player/view/player_view.h"
#include "game/ui/windows/fade.h"
#include "place.h"

using namespace game;

namespace {

/// A movement that leads from one place of the story to the next.
struct Passage {
  const char* Name;
  void (*Play)(ComponentRoot& game, float seconds);
};

auto& Hero(ComponentRoot& game) {
  game.World2D.PhantomObject.View.PlayerAnimation.SpriteHide();  // another body plays him
  return game.World2D.PhantomObject.View;
}

constexpr Passage kPassages[] = {
    {"in", [](ComponentRoot& game, float seconds) { game.World2D.BackPict.ScrollFieldIn(seconds); }},
    {"out", [](ComponentRoot& game, float seconds) { game.World2D.BackPict.ScrollFieldOut(seconds); }},
    {"warp", [](ComponentRoot& game, float seconds) { game.World2D.BackPict.ScrollWarpStart(seconds); }},
    {"forward", [](ComponentRoot& game, float seconds) { game.World2D.BackPict.ScrollForward(seconds); }},
    {"back", [](ComponentRoot& game, float seconds) { game.World2D.BackPict.ScrollBackward(seconds); }},
    {"chains", [](ComponentRoot& game, float) { Hero(game).WarpChainRoll.Play(); }},
    {"pull", [](ComponentRoot& game, float) { Hero(game).PullSword.Pull(); }},
    {"absorb", [](ComponentRoot& game, float) { Hero(game).PullSword.PullAndAbsorb(); }},
    {"close", [](ComponentRoot& game, float seconds) { game.UI.KirieFade.Close1ST(seconds); }},
    {"shut", [](ComponentRoot& game, float seconds) { game.UI.KirieFade.Close2ND(seconds); }},
    {"open", [](ComponentRoot& game, float seconds) { game.UI.KirieFade.Open(seconds); }},
};

void Draw(Album& album, const Words& words) {
  const auto passage = std::ranges::find(kPassages, words(0, "chains"), &Passage::Name);
  if (passage == std::end(kPassages)) throw std::runtime_error("there is no such passage");
  save::BinarySaveData kept;
  kept.Property.Live = [&](auto& record) {
    record.NowStageNumber = engine::MemberOf<Stage>(words(3, "FOREST_06")).value();
  };
  kept.Property.Save();
  const DataRoot data = ReadData();
  ComponentRoot game(data);
  album.Session.Steps(6 * 60);  // he lands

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
                              "in|out|warp|forward|back|chains|pull|absorb|close|shut|open [seconds] [pictures] "
                              "[stage]: a move of the backdrop, of the hero, of the curtain",
                              Draw);
