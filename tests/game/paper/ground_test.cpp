#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/log.h"
#include "engine/session.h"
#include "game/paper/air.h"
#include "game/paper/kit.h"
#include "game/paper/land.h"
#include "game/paper/terrain.h"

namespace paper {

TEST(Terrain, LowestCellsAreEarthAndOthersHangAboveThem) {
  // 012345
  // ##
  //   ##.#
  //  ##
  const Cell cells[]{{0, 0}, {1, 0}, {2, 1}, {3, 1}, {5, 1}, {1, 2}, {2, 2}};
  const Terrain terrain(cells);
  std::string floors;
  for (const Floor& floor : terrain.Floors()) {
    floors += floor.Hangs ? "hangs " : "earth ";
    floors += std::to_string(floor.First) + ":";
    for (const int row : floor.Rows) floors += std::to_string(row);
    floors += " ";
  }
  EXPECT_EQ(floors, "hangs 0:00 hangs 2:11 earth 0:0221 earth 5:1 ");
  EXPECT_EQ(terrain.LowestRowAround(4), 1);  // over the gap
}

TEST(Ground, FillsItsCellsUpToTheWalkingLine) {
  engine::Session session({160, 240});
  const Kit kit(engine::AssetFolder() / "art");
  Ground ground(session.Screen.World);
  const Cell cells[]{{0, 0}, {1, 0}, {2, 0}, {4, 0}};
  ground.Build("ash", cells);
  const auto painted = [&](float x, float y) {
    const engine::Image& image = session.Picture();
    return image.At(static_cast<int>(80 + x), static_cast<int>(120 - y)).g > 60;
  };
  EXPECT_TRUE(painted(0, -10));
  EXPECT_FALSE(painted(0, 10));
  session.Screen.World.Camera({111, 0});
  EXPECT_FALSE(painted(0, -10));  // the gap
  EXPECT_TRUE(painted(37, -10));
}

TEST(Rain, FallsOnAndFillsThePictureWhileTheCameraZooms) {
  engine::Session session({160, 240});
  const Kit kit(engine::AssetFolder() / "art");
  Rain rain(session.Screen.World);
  rain.Enter("castle-roof");
  session.Loop.Frame(600);
  const auto drawn = [&session](float halfHeight) {
    session.Screen.World.HalfHeight(halfHeight);
    session.Draw();
    return session.Canvas.Vertices();
  };
  const auto usual = drawn(120), nearer = drawn(119.99f);
  ASSERT_EQ(usual.size(), nearer.size());
  float farthest = 0;
  for (std::size_t i = 0; i < usual.size(); ++i) {
    farthest = std::max(farthest, Length(usual[i].place - nearer[i].place));
  }
  EXPECT_LT(farthest, 1);
  EXPECT_GT(drawn(240).size(), 3 * usual.size());
}

TEST(Kit, ADrawingWithCurvesIsToldInTheLog) {
  const engine::Session session;
  engine::WriteFile(session.Files() / "figures.txt", "tones cloth=#ffffff");
  engine::WriteFile(session.Files() / "parts.svg",
                    "<svg><g id=\"hat\"><path class=\"cloth\" d=\"M0,0 L9,0 Q9,9 0,9 Z\"/></g></svg>");
  const Kit kit(session.Files());
  engine::TakeLog();
  kit.Check();
  EXPECT_EQ(engine::TakeLog(), "error: parts.svg:1: hat: \"Q9\" is no number\n");
}

TEST(Land, LeavesOutALineWithAFault) {
  const Kit kit(engine::AssetFolder() / "art");
  engine::TakeLog();
  const Lands lands(
      "land x ash\nair 9 purple\nair 9\nrain 9 purple\nunder torch purple 1\nunder torch torch\n"
      "land y purple\nair 9 light\n",
      kit);
  const Land& land = *lands.Find("x");
  EXPECT_EQ(land.Flakes, 0) << "each would look for its tone";
  EXPECT_EQ(land.Drops, 0);
  EXPECT_TRUE(land.Buried.empty()) << "a lamp would be chosen from none";
  const std::string log = engine::TakeLog();
  EXPECT_EQ(std::ranges::count(log, '\n'), 7) << log;
}

}  // namespace paper
