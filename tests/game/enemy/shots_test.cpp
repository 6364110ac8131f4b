#include "game/core/data_asset_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/hit_effect.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

class EnemyShotsTest : public WorldTest {};

TEST_F(EnemyShotsTest, AnArrowPassesItsCellWhenItLandsAndFliesOn) {
  Load("000000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 8, 0, 9999}});
  constexpr ShootEffect kArrow = ShootEffect::ARC_ARROW;
  auto& arrows = world.Enemies.All[0].View.ShootArrow;
  arrows.Play({.Target = {.RangeX = 4, .TriggerFrame = 10, .LandingFrame = 40}, .Effect = {.ShootEffect = kArrow}});
  Frames(59);
  EXPECT_EQ(arrows.FindIndex(kArrow, 0, 0), 0);
  Frames(1);
  EXPECT_EQ(arrows.FindIndex(kArrow, 0, 0), -1);
}

class RealShotsTest : public WorldTest {
 protected:
  RealShotsTest() { TakeRealData(); }
};

/// What is seen of a shot is on its cell when it lands there.
TEST_F(RealShotsTest, EachShotIsSeenToLand) {
  using enum EnemysAbility;
  const auto isSeen = [this](std::string_view name, float x) {
    for (const engine::Node* node = screen.World.First(); node; node = node->Next()) {
      const auto* const effect = dynamic_cast<const paper::Effect*>(node);
      if (effect && effect->IsPlaying() && &effect->Plan() == &kit.Effects()[name] && std::abs(node->X() - x) < 12)
        return true;
    }
    return false;
  };
  for (const auto& [foe, ability, name] :
       {std::tuple{Enemy::BOSS_DARKFOREST_ARCHER, BOSS_DARKFOREST_ARCHER_DOUBLE_SHOT, "EnemyStraightArrow"},
        {Enemy::BOSS_SHARKBEACH_TWINLANCE, BOSS_SHARKBEACH_TWINLANCE_MAGRO_SHOOT_R1, "MagroMeteo"},
        {Enemy::BOSS_SHARKBEACH_TWINLANCE, BOSS_SHARKBEACH_TWINLANCE_MAGRO_SHOOT_R2, "MagroMeteo"}}) {
    SCOPED_TRACE(engine::NameOf(ability));
    Load("0000000000", {{foe, 9, 0, 60000}});
    auto& enemy = world.Enemies.All[0].Logic;
    enemy.AI.Make(enemy);
    enemy.Debuff.Sleep.Load(1, 1);  // the archer would sleep until he is struck
    enemy.StartAction(ability);
    ASSERT_TRUE(enemy.Action.IsCharging());
    for (int i = 0; i < 600 && !enemy.Action.IsAttacking(); ++i) Frames(1);
    const auto& shots = data.AbilityOf(ability).SHOT;
    for (int frame = 1; frame <= shots.back().LANDING_FRAME; ++frame) {
      Frames(1);
      for (const DataAsset_Shot& shot : shots) {
        if (shot.LANDING_FRAME != frame) continue;
        EXPECT_TRUE(isSeen(name, ToViewX(enemy.Grid.X() - shot.RANGE_X))) << frame;
      }
    }
  }
}
