#include <algorithm>
#include <vector>

#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/input/command_list.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/respawn_table.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

using enemy::EnemyLogic;

/// Each foe at home, and somebody who strikes from afar with a long weapon, and steps back again.
class LongReachTest : public WorldTest {
 protected:
  static constexpr int kLife = 999;
  static constexpr int kBlows = 4;          ///< who falls sooner has had no time
  static constexpr int kLongest = 60 * 10;  ///< nobody has the patience for more

  struct Blow {
    ItemName Weapon{};
    PlayersAbility Ability{};
    int Reach = 0;
  };

  LongReachTest() {
    TakeRealData();
    for (auto& home : data.Stages) {
      for (auto& foe : home.FIELD.ENEMY) foe.AWAKE_WAIT = 0;
    }
    stage.RespawnTable.LoadAll();
  }

  /// What a weapon begins with that costs neither an arrow nor the weapon itself, from each distance. A hold that
  /// wounds has two stages at most, in places 1 and 2.
  std::vector<Blow> LongBlows() const {
    std::vector<Blow> blows;
    for (const DataAsset_Player& weapon : data.Player) {
      const auto keys = player::CommandsOf(weapon, false);
      for (const PlayersAbility name :
           {keys.FirstHold(), keys.HoldStages.Ability[2], keys.Click, keys.FlickL, keys.FlickR}) {
        const auto ability = std::ranges::find(data.PlayersAbility, name, &DataAsset_PlayersAbility::ABILITY_ID);
        if (ability == data.PlayersAbility.end() || ability->CATEGORIZE_QUICK_SHOT || ability->REQUEST_HAS_BUNNAGE ||
            std::ranges::find(blows, name, &Blow::Ability) != blows.end())
          continue;
        for (const DataAsset_Shot& shot : ability->SHOT) {
          if (shot.RANGE_X > 1 && shot.VALUE > 1) blows.push_back({weapon.ITEM_ID, name, shot.RANGE_X});
        }
      }
    }
    return blows;
  }

  struct Home {
    game::Stage Stage{};
    int Slot = 0;
    Enemy Foe{};
  };

  /// Of all who drop something: nobody gains by cutting down the others.
  std::vector<Home> Homes() {
    std::vector<Home> homes;
    for (const auto& record : data.Stages) {
      Enter({record.STAGE_ID});
      for (int slot = 0; slot < kMostEnemies; ++slot) {
        const Enemy foe = world.Enemies.All[slot].Logic.ID();
        if (foe != Enemy::NONE && data.EnemyOf(foe).DROP_ITEM_ID != ItemName::NONE)
          homes.push_back({record.STAGE_ID, slot, foe});
      }
    }
    return homes;
  }

  EnemyLogic& Enter(const Home& home) {
    world.Enemies.RemoveAll();
    stage.RespawnTable.ResetAll();
    stage.Load(home.Stage);
    world.Enemies.LoadStage();
    for (auto& place : world.Enemies.All) {
      if (place.Logic.IsThing()) place.Remove();
    }
    return world.Enemies.All[home.Slot].Logic;
  }

  bool Stand(int x, const EnemyLogic& foe) {
    const auto* const cell = stage.Ground.CellAt(x, foe.Grid.Y());
    if (!cell || cell->FieldIndex != foe.Grid.FieldIndex()) return false;
    world.Player.Grid.Enter(x, foe.Grid.Y(), foe.Grid.FieldIndex(), true);
    return true;
  }

  /// Whether he comes, strikes, guards or drives the hero to the edge before he falls.
  bool Answers(EnemyLogic& foe, const Blow& blow) {
    auto& player = world.Player;
    player.HP.Initialize(kLife, kLife);
    for (auto& place : world.Enemies.All) {
      if (place.Logic.AI) place.Logic.AI->NoticeAlarm();
    }
    const int home = foe.Grid.X();
    int blows = 0;
    for (int frame = 0; frame < kLongest && foe.HP.Current() > 0; ++frame) {
      Frames(1);
      if (player.HP.Current() < kLife || foe.Guard.IsGuarding() || foe.Action.IsCharging() || foe.Grid.X() < home)
        return true;
      if (!player.IsAtRest()) continue;
      const int distance = foe.Grid.X() - player.Grid.X();
      if (distance < blow.Reach && !player.Grid.CanStepBackward()) return true;
      if (distance != blow.Reach) {
        player.StartAction(distance < blow.Reach ? PlayersAbility::MoveBack : PlayersAbility::MoveForward);
      } else if (player.StartAction(blow.Ability)) {
        ++blows;
      }
    }
    return foe.HP.Current() > 0 || blows < kBlows;
  }

  /// Chance decides what he does, so he has three tries.
  bool EverAnswers(const Home& home, const Blow& blow) {
    for (int tries = 0; tries < 3; ++tries) {
      while (!world.Player.IsAtRest()) Frames(1);  // or he would begin with a blow that nobody counts
      EnemyLogic& foe = Enter(home);
      if (!Stand(foe.Grid.X() - blow.Reach, foe) || Answers(foe, blow)) return true;
    }
    return false;
  }
};

TEST_F(LongReachTest, NobodyIsCutDownFromAfarWithoutAnAnswer) {
  engine::SeedRandom(1);
  const std::vector<Home> homes = Homes();
  const std::vector<Blow> blows = LongBlows();
  EXPECT_GT(blows.size(), 3u);
  for (const Blow& blow : blows) {
    Wield(blow.Weapon);
    for (const Home& home : homes) {
      EXPECT_TRUE(EverAnswers(home, blow))
          << engine::NameOf(home.Stage) << ": " << engine::NameOf(home.Foe) << " dies of "
          << engine::NameOf(blow.Ability) << " from " << blow.Reach << " cells away";
    }
  }
}

}  // namespace
