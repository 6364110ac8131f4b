#include <set>

#include "game/core/bullet.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_root.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

class CatalogueTest : public WorldTest {};

TEST_F(CatalogueTest, EveryBehaviourLivesSomeSeconds) {
  TakeRealData();
  std::set<std::string> tried;
  for (const DataAsset_Enemy& kind : RealData().Enemy) {
    if (kind.AI_OBJECT.empty() || !tried.insert(kind.AI_OBJECT).second) continue;
    SCOPED_TRACE(kind.AI_OBJECT);
    Load("00000000");
    ASSERT_TRUE(world.Enemies.Summon(kind.ENEMY_ID, 2, 0, 1, 0));
    engine::TakeLog();
    Frames(600);
    world.Enemies.All[0].Logic.TakeHit({.Damage = {.DamageValue = 10}});
    Frames(60);
    world.Enemies.All[0].Logic.TakeHit({.Damage = {.DamageValue = 9999}});
    Frames(120);
    const std::string log = engine::TakeLog();
    EXPECT_EQ(log.find("error"), std::string::npos) << log;
  }
}

}  // namespace
