#include "game/enemy/view/view_root.h"
#include "place.h"

static const Subject kFoe(
    "foe", "ENEMY [distance] [pictures] [seconds between] [seconds before] [stage]: a strip of how it meets the hero",
    [](Album& album, const Words& words) {
      Place place(album, words(5, "ASH_DRIFT_02"));
      auto& world = place.Root.PhantomObject;
      const auto& start = place.Stage.Primary.StartPoint.Location;
      place.Arm();
      world.Enemy.SetEncount_SUMMON(engine::MemberOf<ENUM::Enemy>(words(0, "CLAYMORE_LV1_TYPE_WALK")).value(),
                                    start.X + words(1, 1), start.Y, 1, 0);
      album.Session.Steps(static_cast<int>(60 * words(4, 0.5f)));
      for (int i = 0; i < words(2, 8); ++i) {
        album.Session.Steps(static_cast<int>(60 * words(3, 0.2f)));
        place.World.Camera({start.ViewX() + 22, start.ViewY() + 30});
        album.Take({start.ViewX() - 30, start.ViewY() - 20, start.ViewX() + 75, start.ViewY() + 80});
      }
    });
