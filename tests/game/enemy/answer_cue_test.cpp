#include "game/enemy/view/answer_cue.h"

#include <algorithm>
#include <set>

#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/item_name.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

using enemy::view::AnswerCue;
using player::Answer;

/// A hero where a foe's blow will fall.
class AnswerCueTest : public WorldTest {
 protected:
  struct Fight {
    int ShinesAt = -1;  // steps after he began to wind up; -1: never
    int HitAt = -1;
    bool ShineEndsWithBlow = false;
  };

  AnswerCueTest() { TakeRealData(); }

  /// He answers in that step; -1: never.
  Fight Strike(Enemy name, const DataAsset_EnemysAbility& ability, int range, int answerAt) {
    constexpr int kHero = 4, kLongest = 400;
    stage.ExtraRespawnTable.Wither();  // nothing grows out of what the last one has left
    Load("000000000000000000000000", {{name, kHero + range + std::max(0, ability.ATTACK_MOVE_AMOUNT), 0, 9999}});
    Wield(weapon_);
    auto& enemy = world.Enemies.All[0].Logic;
    enemy.AI.Make(enemy);
    enemy.Debuff.Sleep.Wake();
    world.Player.Grid.Initialize(kHero, 0, 0);
    // The last parry is over, and the last step back no longer tires him.
    Frames(answer_ == PlayersAbility::MoveBack ? 7 * 60 : 60);
    world.Player.Grid.Freeze.Stop();  // the beach's keeper holds him while he shows himself
    const int unhurt = world.Player.HP.Current();
    enemy.StartAction(ability.ABILITY_ID);
    AnswerCue moment(enemy, screen.World);
    if (enemy.Action.IsCharging()) moment.OnCharge();
    Fight fight;
    for (int step = 0; step < kLongest && fight.HitAt < 0; ++step) {
      if (step == answerAt) world.Player.StartAction(answer_);
      const bool shone = moment.IsNow();
      Frames(1);
      if (world.Player.HP.Current() < unhurt) {
        fight.HitAt = step;
        fight.ShineEndsWithBlow = shone;
      } else if (moment.IsNow() && fight.ShinesAt < 0) {
        fight.ShinesAt = step + 1;
      }
    }
    return fight;
  }

  /// All blows that he meets so with that weapon: whoever answers when the sign comes, or a little later, is not hit.
  std::size_t MeetAll(Answer::By with, ItemName weapon, PlayersAbility answer) {
    const bool taps = with == Answer::By::DODGE;
    const int touch = taps ? 4 : 0;  // steps; it counts when the finger leaves
    const int late = taps ? 3 : 10;  // steps after the sign
    weapon_ = weapon;
    answer_ = answer;
    std::set<EnemysAbility> met;
    for (const DataAsset_Enemy& foe : RealData().Enemy) {
      if (IsBarricade(foe.ENEMY_ID)) continue;
      for (const EnemysAbility name : foe.HAS_ABILITY_ID) {
        const auto ability = std::ranges::find(RealData().EnemysAbility, name, &DataAsset_EnemysAbility::ABILITY_ID);
        if (ability == RealData().EnemysAbility.end() || met.contains(name)) continue;
        const auto shot = std::ranges::find_if(ability->SHOT, [](const DataAsset_Shot& one) {
          return one.VALUE > 0 && one.RANGE_X > 0 && one.RANGE_Y == 0;
        });
        if (shot == ability->SHOT.end()) continue;
        const auto hitAt = [&](int answerAt) { return Strike(foe.ENEMY_ID, *ability, shot->RANGE_X, answerAt).HitAt; };
        const Fight fight = Strike(foe.ENEMY_ID, *ability, shot->RANGE_X, -1);
        if (fight.HitAt < 0 || player::AnswerTo(world.Player, *ability).With != with) continue;
        met.insert(name);
        if (with == Answer::By::DODGE && fight.ShinesAt <= 1) continue;  // a sudden blow needs luck
        EXPECT_TRUE(fight.ShineEndsWithBlow) << engine::NameOf(name);
        for (const int later : {0, late}) {
          EXPECT_NE(hitAt(std::min(fight.ShinesAt + later, fight.HitAt - 1) + touch), fight.HitAt)
              << engine::NameOf(name) << " after " << later;
        }
        if (with == Answer::By::PARRY && fight.ShinesAt > 3) {
          EXPECT_EQ(hitAt(fight.ShinesAt - 3), fight.HitAt) << engine::NameOf(name) << ": too early";
        }
      }
    }
    return met.size();
  }

  ItemName weapon_ = ItemName::CLAYMORE;
  PlayersAbility answer_ = PlayersAbility::MoveBack;
};

TEST_F(AnswerCueTest, WhoeverSeesItShineAndFlicksParriesAndNobodyBefore) {
  EXPECT_GT(MeetAll(Answer::By::PARRY, ItemName::TREE_STICK, PlayersAbility::FlickParry), 180u);
}

TEST_F(AnswerCueTest, WhoeverSeesItShineAndStepsBackIsNotHit) {
  EXPECT_GT(MeetAll(Answer::By::DODGE, ItemName::CLAYMORE, PlayersAbility::MoveBack), 180u);
}

TEST_F(AnswerCueTest, ItShinesEarlierWhereAStepBackLeadsOutOfReachOfAShotThatFindsHim) {
  const auto& rock = RealData().AbilityOf(EnemysAbility::BOSS_MAGMAMINE_GIGANTHAMMER_FALL_ROCK_R4);
  const auto shinesAt = [&](int range) { return Strike(Enemy::BOSS_MAGMAMINE_GIGANTHAMMER, rock, range, -1).ShinesAt; };
  EXPECT_LT(shinesAt(4), shinesAt(3));
}

}  // namespace
