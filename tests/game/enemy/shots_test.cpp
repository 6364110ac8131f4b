#include "engine/learnt_names.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/view/mark_look.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/player_logic.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

class EnemyShotsTest : public WorldTest {};

TEST_F(EnemyShotsTest, AnArrowPassesItsCellWhenItLandsAndFliesOn) {
  Load("000000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 8, 0, 9999}});
  constexpr ShootEffect kArrow = ShootEffect::ARC_ARROW;
  auto& arrows = world.Enemies.All[0].View.ShootArrow;
  arrows.Play({.Target = {.RangeX = 4, .TriggerFrame = 10, .LandingFrame = 40}, .Effect = {.ShootEffect = kArrow}});
  Frames(59);  // it lands 30 frames after it was fired, and flies for as many more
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

/// Wherever the player runs below the archer.
TEST_F(RealShotsTest, AnAimedShotComesDownOnItsMark) {
  const auto markX = [this] {
    for (const engine::Node* node = screen.World.First(); node; node = node->Next()) {
      const auto* const mark = dynamic_cast<const paper::Effect*>(node->First());
      if (mark && mark->IsPlaying() && &mark->Plan() == &kit.Effects()["ShootMarker"]) return node->X();
    }
    throw std::runtime_error("no mark");
  };
  for (const auto& [x, y] : {std::pair{0, 2}, {2, 2}, {4, 2}, {5, 2}, {7, 2}, {4, 4}}) {
    Load("     000\n\n11111111\n\n22222222", {{engine::Named<Enemy>("HUNTER_BOW_LV1_TYPE_FALLY2"), 5, 0, 60000}});
    playerGrid.Initialize(x, y, y / 2);
    auto& action = world.Enemies.All[0].Logic.Action;
    action.StartAction(data.AbilityOf(EnemysAbility::HUNTER_BOW_FALL_SHOOT_R3));
    Frames(40);
    const float mark = markX();
    Frames(10);
    EXPECT_EQ(mark, ToViewX(action.BulletOf(0).Target.LandingX)) << x << "," << y;
  }
}

TEST_F(RealShotsTest, AMarkIsSafeWhereTheGuardHolds) {
  using enum EnemysAbility;
  const engine::Colour safe = kit.Effects()["EnemyTargetMark"].Colour("GUARD_SAFETY");
  for (const EnemysAbility name : {HALBERD_THRUST_A, HALBERD_SHIELD_BREAK}) {
    Load("000", {{Enemy::HALBERT_LV3_TYPE_SHELL_KNIGHT, 1, 0, 60000}});
    Wield(ItemName::GREAT_SHIELD);
    world.Player.StartGuard(GuardCategory::HOLD);
    auto& enemy = world.Enemies.All[0].Logic;
    const DataAsset_EnemysAbility& ability = data.AbilityOf(name);
    const int damage = enemy::BlowDamage(ability.SHOT.front(), enemy.Parameter);
    const bool isSafe = enemy::view::DamageColour(damage, &ability, world.Player) == safe;
    enemy.Action.StartAction(ability);
    Frames(120);
    EXPECT_LT(world.Player.Guard.Amount(), world.Player.Guard.MaxAmount());
    EXPECT_EQ(isSafe, world.Player.Guard.IsGuarding()) << engine::NameOf(name);
  }
}
