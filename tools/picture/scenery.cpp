#include "album.h"
#include "game/core/measures.h"
#include "game/paper/air.h"
#include "game/paper/backdrop.h"
#include "game/paper/figure.h"
#include "game/paper/ground.h"

namespace {

using engine::Point;

/// A land with ground and the hero, as the game shows it.
struct Scene {
  Scene(Album& album, std::string_view land)
      : World(album.Session.Screen.World), Backdrop(album.Session.Screen.Backdrop, land) {
    album.Kit.Enter(land);
    World.Camera({18, -paper::Backdrop::kLine});
    Air.Enter(land);
    Rain.Enter(land);
  }

  engine::Layer& World;
  paper::Backdrop Backdrop;
  paper::Rain Rain{World, game::kGroundDepth};
  paper::Ground Ground{World};
  paper::Figure Hero{World};
  paper::Air Air{World, -100};
};

}  // namespace

static const Subject kLand("land", "NAME [drift] [sunk]: a backdrop with its ground",
                           [](Album& album, const Words& words) {
                             const std::string land = words(0, "ash");
                             Scene scene(album, land);
                             scene.Backdrop.X(words(1, 0.f));
                             scene.Backdrop.Y(-words(2, 0.f));
                             scene.World.Camera(scene.World.Camera() + Point{0, words(2, 0.f)});
                             const int rows[] = {0, 0, 0, 0, 0, 0, 1, 1, 1, 0, 0, 0};
                             std::vector<paper::Cell> cells;
                             for (int i = 0; i < 12; ++i) cells.push_back({i - 3, rows[i]});
                             scene.Ground.Build(land, cells);
                             scene.Hero.Wear("USAGI_SWORD_ALIVE");
                             album.Session.Steps(30);
                             album.Take();
                           });

/// Each sign of a row is a cell, a dot is none: "0011.22/.....00" has two floors.
static const Subject kGround("ground", "LAND ROWS [half height]: ground from rows like 0011.22/4455",
                             [](Album& album, const Words& words) {
                               const std::string land = words(0, "ash"), rows = words(1, "0011022.11");
                               Scene scene(album, land);
                               std::vector<paper::Cell> cells;
                               int column = 0;
                               for (const char sign : rows) {
                                 if (sign >= '0' && sign <= '9') cells.push_back({column, sign - '0'});
                                 column = sign == '/' ? 0 : column + 1;
                               }
                               scene.Ground.Build(land, cells);
                               scene.World.HalfHeight(words(2, 100.f));
                               scene.World.Camera({170, -50});
                               album.Take();
                             });
