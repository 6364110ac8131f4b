#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/stage/logic/stage_settings.h"
#include "place.h"

using namespace game;

static const Subject kFoe(
    "foe", "ENEMY [distance] [pictures] [seconds between] [seconds before] [stage]: a strip of how it meets the hero",
    [](Album& album, const Words& words) {
      Place place(album, words(5, "ASH_DRIFT_02"));
      auto& world = place.Root.Actors;
      const auto& start = place.Stage.Settings.StartPoint.Location;
      place.Arm();
      world.Enemies.Summon(engine::MemberOf<Enemy>(words(0, "CLAYMORE_LV1_TYPE_WALK")).value(), start.X + words(1, 1),
                           start.Y, 1, 0);
      album.Session.Steps(static_cast<int>(60 * words(4, 0.5f)));
      for (int i = 0; i < words(2, 8); ++i) {
        album.Session.Steps(static_cast<int>(60 * words(3, 0.2f)));
        place.World.Camera({start.ViewX() + 22, start.ViewY() + 30});
        album.Take({start.ViewX() - 30, start.ViewY() - 20, start.ViewX() + 75, start.ViewY() + 80});
      }
    });

static const Subject kBreak(
    "break", "STAGE ENEMY [harm] [pictures] [seconds between]: what stands there is struck, and perhaps falls",
    [](Album& album, const Words& words) {
      Place place(album, words(0, "FOREST_07"));
      place.Arm();
      album.Session.Steps(60);
      const auto name = engine::MemberOf<Enemy>(words(1, "BARRICADE_BIG_TREE_BRIDGE")).value();
      auto& all = place.Root.Actors.Enemies.All;
      const auto thing = std::ranges::find_if(all, [name](const auto& slot) { return slot.Logic.ID() == name; });
      if (thing == std::end(all)) throw std::runtime_error("it does not stand there");
      const engine::Point at{thing->Logic.Grid.ViewX(), thing->Logic.Grid.ViewY()};
      for (int i = 0; i < words(3, 8); ++i) {
        place.World.Camera(at + engine::Point{20, 20});
        album.Take({at.x - 60, at.y - 30, at.x + 100, at.y + 110});
        if (i == 0) {
          thing->Logic.HP.Hurt(words(2, 999), HPCause::SELF_KILL);  // no number lies over the picture
          thing->Logic.AI->NoticeDamage();
        }
        album.Session.Steps(static_cast<int>(60 * words(4, 0.1f)));
      }
    });
