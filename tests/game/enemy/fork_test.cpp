#include <set>

#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_root.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

using Actions = std::set<std::string>;

class ForkTest : public WorldTest {
 protected:
  /// What an enemy of this mind does first when the player stands so many columns away.
  std::string FirstAction(std::string_view mind, int distance) {
    const auto kind = std::ranges::find(data.Enemy, mind, &DataAsset_Enemy::AI_OBJECT);
    Load("00000000", {{kind->ENEMY_ID, distance, 0}});
    constexpr std::string_view kSign = "EnemyAction = ";
    engine::TakeLog();
    for (int i = 0; i < 120; ++i) {
      Frames(4);
      const std::string log = engine::TakeLog();
      const std::size_t found = log.find(kSign);
      if (found == log.npos) continue;
      const std::size_t start = found + kSign.size();
      return log.substr(start, log.find('\n', start) - start);
    }
    return "";
  }
};

TEST_F(ForkTest, EachFamilyChoosesByTheDistance) {
  engine::SeedRandom(1);
  TakeRealData();
  const struct {
    const char* mind;
    int distance;
    Actions actions;
  } cases[] = {
      {"LongSword.AI_WalkSword", 1, {"LONG_SWORD_FALL_SLASH"}},
      {"Dagger.AI_Catana", 1, {"DAGGER_SLASH_A", "MoveBack"}},
      {"Dagger.AI_Catana", 2, {"DAGGER_SLASH_A", "MoveForward"}},
      {"GreatSword.AI_DontMoveSword", 2, {""}},
      {"GreatSword.AI_WalkSword", 2, {"MoveForward"}},
      {"AI_FourKnightSword", 2, {"GREAT_SWORD_DASH_FALL_SLASH"}},
      {"AI_ChainClaymore", 1, {"CLAYMORE_DOUBLE_ROLL_SLASH", "CLAYMORE_UPPER_SLASH"}},
      {"AI_ChainClaymore", 2, {"CLAYMORE_DASH_UPPER_SLASH"}},
      {"AI_FourKnightClaymore", 2, {"CLAYMORE_JUMP_SLASH", "CLAYMORE_DASH_QUICK_UPPER_SLASH", "MoveBack"}},
      {"AI_WalkLance", 1, {"MoveBack"}},
      {"AI_WalkLance", 2, {"LONG_LANCE_THRUST", "LONG_LANCE_DOUBLE_THRUST"}},
      {"AI_ShellFourHalbert", 1, {"HALBERD_THRUST_A", "HALBERD_FALL_SLASH", "MoveBack"}},
      {"AI_SharkJabelin", 1, {"JABELIN_FALL_SLASH", "JABELIN_DASH_BLOW"}},
      {"AI_WalkHammer", 1, {"HAMMER_STAMP"}},
      {"AI_BigHammer", 1, {"HAMMER_DASH_SWING", "MoveBack"}},
      {"AI_BigLog", 1, {"LOG_BIG_STAMP"}},
      {"AI_WalkShield", 1, {"LARGE_SHIELD_SWING_A", "Guard_Hold"}},
      {"AI_GuardOnlyGreat", 1, {"Guard_Passive"}},
      {"AI_LargeShield_C", 2, {"LARGE_SHIELD_SHIELD_BASH"}},
      {"HunterBow.AI_WalkBow", 1, {"MoveBack"}},
      {"HunterBow.AI_WalkBow", 2, {"HUNTER_BOW_SHOOT_R3", "HUNTER_BOW_DOUBLE_SHOOT"}},
      {"CrossBow.AI_WalkBow", 2, {"CROSS_BOW_SHOOT"}},
      {"AI_LongBow_FallShoot", 3, {"LONGBOW_SHOOT_X4"}},
  };
  for (const auto& [mind, distance, actions] : cases) {
    SCOPED_TRACE(std::string(mind) + " at " + std::to_string(distance));
    Actions seen;
    for (int i = 0; i < 24; ++i) seen.insert(FirstAction(mind, distance));
    EXPECT_EQ(seen, actions);
  }
}

}  // namespace
