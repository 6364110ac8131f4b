#include "game/player/view/flight.h"

#include "album.h"

using namespace game;

namespace {

using player::view::Flight;
using player::view::Target;

void Draw(Album& album, const Words& words) {
  const std::string kind = words(0, "ArcArrow");
  const int pictures = words(1, 6);
  album.Kit.Enter(words(2, "ash"));
  album.Session.Screen.World.Camera({95, 35});
  album.Session.Screen.World.HalfHeight(200);
  album.Background(album.Kit.Here()[paper::Hue::far]);

  std::vector<Target> shots;
  for (int i = 0; i < 3; ++i) shots.push_back({.RangeX = 3 + i, .TriggerFrame = 4, .LandingFrame = 30 + 4 * i});
  const player::view::Shooter from{};
  const Flight way(kind);
  const Flight::Legs legs = kind == "StraightArrow"  ? way.Straight(from, shots)
                            : kind == "FallArrow"    ? way.Fall(from, shots)
                            : kind == "StormArrow"   ? way.Storm(from, shots)
                            : kind == "FishingFloat" ? way.Float(from, shots)
                                                     : way.Arc(from, shots, 4, 18, -270);  // as in play
  float length = 0;
  for (const auto& leg : legs) length += leg.Seconds;

  effect::Projectile projectile(kind);
  projectile.Fly(legs);
  const int steps = static_cast<int>(length * 60) / pictures;
  album.Session.Steps(steps / 2);
  for (int i = 0; i < pictures; ++i) {
    album.Take({-10, -20, 210, 100});
    album.Session.Steps(steps);
  }
}

}  // namespace

static const Subject kFlight("flight", "KIND [pictures] [area]: an arrow of the player on its way over the cells",
                             Draw);
