#include "game/world/background.h"

#include <gtest/gtest.h>

#include "engine/session.h"
#include "game/names/stage.h"
#include "game/paper/kit.h"
#include "tests/assets.h"

namespace game::world {

using enum StageCategory;

TEST(BackgroundTest, AStageMayLieInAPlaceOfItsOwnWithinTheArea) {
  engine::Session session({160, 240});
  const paper::Kit kit(engine::AssetFolder() / "art");
  const engine::Node& pictures = session.Screen.Backdrop;
  world::Background background;
  background.Load(FOREST, "");
  background.Center();
  background.ScrollForward(0);
  const paper::Area* const wood = &kit.Here();

  background.Load(FOREST, "forest-roots");
  EXPECT_NE(&kit.Here(), wood) << "its light falls on all that stands there";
  const engine::Node *const place = pictures.First(), *const before = place->Next();
  ASSERT_TRUE(before) << "the wood is still in front";
  EXPECT_EQ(place->Place(), engine::Point(-1, 0)) << "the new picture stands where the old one stood";
  session.Steps(40);
  EXPECT_EQ(place->Alpha(), 1);
  EXPECT_EQ(before->Alpha(), 0);

  background.Load(FOREST, "forest-roots");
  EXPECT_EQ(pictures.First(), place) << "it is there already";
  background.Load(CASTLE, "");
  session.Steps(1);
  EXPECT_EQ(pictures.First()->Y(), -480) << "out of sight, until it slides in";
  EXPECT_FALSE(pictures.First()->Next()) << "another area takes the whole screen";
}

}  // namespace game::world
