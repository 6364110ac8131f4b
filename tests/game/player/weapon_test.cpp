#include <algorithm>

#include "../../assets.h"
#include "../../world.h"
#include "engine/learnt_names.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/stagger.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/player/input/input.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/recast.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/stage/logic/stage_settings.h"

using namespace game;

namespace {

using player::HoldList;

/// A player with the real weapons, and a dummy that puts itself in the way of each shot.
class WeaponTest : public WorldTest {
 protected:
  WeaponTest() {
    data.Player = RealData().Player;
    data.PlayersAbility = RealData().PlayersAbility;
  }

  void Begin(const DataAsset_Player& weapon, const DataAsset_PlayersAbility& ability) {
    do Frames(200);  // what still flies lands or comes back
    while (!player.Action.IsReady());
    // Some blows land in the row above.
    Load("                    \n0000000000000000000000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 24, 1, 99999}});
    Wield(weapon.ITEM_ID);
    player.Inventory.ItemBox[1].ItemData.Load(ItemName::TREE_STICK, 100, 0, 0, 0, {}, {}, data);
    for (std::size_t i = 2; i < 5; ++i)
      player.Inventory.ItemBox[i].ItemData.Load(ItemName::ARROW, 1, 0, 0, 0, {}, {}, data);
    player.Inventory.ItemBox[1].EquipState = EquipState::SUB;
    player.WeaponDrawn.Load(ability.REQUEST_ATTACK_TOGGLE_ON);
    player.Grid.Enter(10, 1, 0, false);
  }

  /// The step in which the dummy is hurt, and the one in which the player is free again.
  struct Course {
    int Hit = -1;
    int Ready = -1;
  };
  Course Follow() {
    Course course;
    const int hp = dummy.HP.Current();
    for (int step = 1; course.Ready < 0 || NextShot(); ++step) {
      if (const auto* shot = NextShot(); shot && course.Hit < 0) {
        dummy.Grid.Enter(shot->Target.LandingX, shot->Target.LandingY, 0);
      }
      Frames(1);
      timeSpeed.EndAll();  // a hit slows time down, which would add steps
      if (course.Hit < 0 && dummy.HP.Current() < hp) course.Hit = step;
      if (course.Ready < 0 && player.Action.IsReady()) course.Ready = step;
    }
    return course;
  }

  const Bullet* NextShot() {
    const Bullet* next = nullptr;
    for (int i = 0; i < 10; ++i) {
      const auto& gun = player.Action.Guns[i];
      if (!gun.IsActive() || gun.IsWaitingTrigger() || gun.Bullet.Damage.DamageValue <= 0) continue;
      if (!next || gun.Bullet.Target.LandingFrame < next->Target.LandingFrame) next = &gun.Bullet;
    }
    return next;
  }

  player::PlayerLogic& player = world.Player;
  enemy::EnemyLogic& dummy = world.Enemies.All[0].Logic;
};

int FirstLanding(const DataAsset_PlayersAbility& ability) {
  int first = -1;
  for (const DataAsset_Shot& shot : ability.SHOT) {
    const int landing = std::max(shot.LANDING_FRAME, shot.TRIGGER_FRAME + 1);
    if (shot.VALUE > 0 && (first < 0 || landing < first)) first = landing;
  }
  return first;
}

TEST_F(WeaponTest, EachAbilityOfEachWeaponStartsLandsAndEndsAsItsDataSays) {
  int tried = 0;
  for (const DataAsset_Player& weapon : data.Player) {
    if (!IsEquipment(weapon.ITEM_CATEGORY)) continue;
    for (const PlayersAbility name : weapon.HAS_ABILITY_ID) {
      SCOPED_TRACE(std::string(engine::NameOf(weapon.ITEM_ID)) + " " + std::string(engine::NameOf(name)));
      const DataAsset_PlayersAbility& ability = data.AbilityOf(name);
      Begin(weapon, ability);
      player.Recast.Shorten(name, 99);
      ASSERT_TRUE(player.StartAction(name));
      const Course course = Follow();
      const int charge = std::max(ability.CHARGE_FRAME, 1);
      const int delay = std::max(ability.DELAY_FRAME, 2);  // the shortest lasts 0.0167 s, a little more than a step
      EXPECT_EQ(course.Ready, charge + ability.SHOT.back().TRIGGER_FRAME + delay);
      const int landing = FirstLanding(ability);
      const bool isThrown = ability.ONHIT_WRESTLE_FRAME > 0;  // the dummy is hurt when it comes down
      if (!isThrown) {
        EXPECT_EQ(course.Hit, landing < 0 ? -1 : charge + landing);
      }
      ++tried;
    }
  }
  EXPECT_GT(tried, 200);
}

TEST_F(WeaponTest, AHoldReleasesWhatItHasReached) {
  for (const DataAsset_Player& weapon : data.Player) {
    if (!IsEquipment(weapon.ITEM_CATEGORY)) continue;
    HoldList list;
    std::ranges::copy(weapon.INPUT_OFF_HOLD_PER_ACTION, list.Ability.begin());
    std::ranges::copy(weapon.INPUT_OFF_HOLD_PER_VALUES, list.Percent.begin());
    if (list.Ability[1] <= PlayersAbility::PRIMARY_INDEX_END) continue;  // it has no blow to hold
    const DataAsset_PlayersAbility& first = data.AbilityOf(list.Ability[1]);
    for (std::size_t level = 0; level < 6 && (level == 0 || list.Ability[level] != PlayersAbility::NONE); ++level) {
      SCOPED_TRACE(std::string(engine::NameOf(weapon.ITEM_ID)) + " " + std::to_string(level));
      Begin(weapon, first);
      player.StartHold(list);
      ASSERT_TRUE(player.Action.IsCharging());
      Frames(first.CHARGE_FRAME * list.Percent[level] / 100 + (level > 0));
      player.Action.ReleaseHold();
      EXPECT_EQ(player.Action.ChargedAbility(), list.Ability[level]);
      EXPECT_EQ(player.Action.IsDelaying(), level > 0);
    }
  }
}

TEST_F(WeaponTest, AShellWeaponBreaksWithItsOneGreatBlow) {
  for (const auto& [shell, blow] : {std::pair{ItemName::SHELL_SWORD, PlayersAbility::GreatSword_BigSwordSlash},
                                    {ItemName::SHELL_BLADE, PlayersAbility::Catana_ShellBladeSlash},
                                    {ItemName::SHELL_LANCE, PlayersAbility::ShellLance_Jump},
                                    {ItemName::SHELL_MAGRO, PlayersAbility::GreatSword_BigMagroSlash}}) {
    SCOPED_TRACE(std::string(engine::NameOf(shell)));
    Begin(data.ItemOf(shell), data.AbilityOf(blow));
    ASSERT_TRUE(player.StartAction(blow));
    EXPECT_GT(Follow().Hit, 0);
    EXPECT_EQ(player.Inventory.InHand().ItemData.ItemName(), ItemName::BROKEN_SWORD);
    EXPECT_NE(world.Input.Command.Hold(), blow);
    EXPECT_EQ(player.HP.Max(), player.Parameter.MaxHP());
    EXPECT_EQ(player.Guard.MaxAmount(), player.Parameter.GuardValue());
  }
}

/// The long bow's arrow is still on its way when he kicks.
TEST_F(WeaponTest, AnArrowThatComesDownEndsNoLaterBlow) {
  const auto shot = engine::Named<PlayersAbility>("LongBow_MeteoShoot_R1");
  Begin(data.ItemOf(ItemName::LONG_BOW), data.AbilityOf(shot));
  dummy.Grid.Enter(11, 1, 0);
  ASSERT_TRUE(player.StartAction(shot));
  while (!player.StartAction(engine::Named<PlayersAbility>("LongBow_Kick"))) Frames(1);
  int hits = 0;
  for (int step = 0, hp = dummy.HP.Current(); step < 30; ++step) {
    Frames(1);
    timeSpeed.EndAll();
    hits += std::exchange(hp, dummy.HP.Current()) > dummy.HP.Current();
  }
  EXPECT_EQ(hits, 2);
}

/// The dash on which he fetches it draws the blade that he had until then.
TEST_F(WeaponTest, AThrownJavelinComesBackReadyToStrike) {
  Load("0000000");
  Wield(ItemName::JAVELIN);
  player.Inventory.ItemBox[1].ItemData = stage.NewItem(ItemName::CATANA);
  player.Inventory.ItemBox[1].EquipState = EquipState::SUB;
  ASSERT_TRUE(player.StartAction(engine::Named<PlayersAbility>("Javelin_BunNageR2")));
  for (const ItemName weapon : {ItemName::CATANA, ItemName::JAVELIN}) {
    do Frames(1);
    while (!player.Action.IsReady());
    ASSERT_EQ(player.Parameter.ItemName(), weapon);
    EXPECT_TRUE(player.StartAction(world.Input.Command.FlickR())) << engine::NameOf(weapon);
  }
}

TEST_F(WeaponTest, WhatIsSaidToHitHardDoes) {
  for (const DataAsset_PlayersAbility& ability : data.PlayersAbility) {
    if (ability.TELLS != engine::Named<TextID>("MSG_CHARGE_TOLD")) continue;
    EXPECT_GT(std::ranges::max(ability.SHOT, {}, &DataAsset_Shot::VALUE).VALUE, 40)
        << engine::NameOf(ability.ABILITY_ID);
  }
}

TEST_F(WeaponTest, ATuneThatHeNoLongerKnowsIsNotChosen) {
  Load("0");
  for (const int completed : {1, 0}) {
    stage.Settings.Loaded.CompletedGameCount = completed;
    player.GuitarMode.Activate();
    EXPECT_LT(player.GuitarMode.Choice(), player.GuitarMode.CountTunes());
    player.GuitarMode.Previous();  // the last one
    player.GuitarMode.Deactivate();
  }
}

TEST_F(WeaponTest, AParriedSwordsmanStandsOpenToTheCounter) {
  int parries = 0;
  for (const DataAsset_Player& weapon : data.Player) {
    const bool parry = weapon.INPUT_OFF_LFLICK_DEFAULT == PlayersAbility::FlickParry ||
                       weapon.INPUT_OFF_RFLICK_DEFAULT == PlayersAbility::FlickParry;
    if (!parry || weapon.INPUT_OFF_PARRY_COUNTER == PlayersAbility::NONE) continue;
    SCOPED_TRACE(std::string(engine::NameOf(weapon.ITEM_ID)));
    Begin(weapon, data.AbilityOf(weapon.INPUT_OFF_PARRY_COUNTER));
    const int hp = player.HP.Current();
    player.StartAction(PlayersAbility::FlickParry);
    Frames(3);
    player.TakeHit({.Owner = {.EnemyIndex = 0},
                    .Damage = {.DamageValue = 20},
                    .OnHit = {.AttackElement = AttackElement::SLASH, .StaggersParried = true}});
    EXPECT_EQ(player.HP.Current(), hp);
    EXPECT_TRUE(dummy.Stagger.IsStaggering());
    ASSERT_TRUE(player.StartAction(weapon.INPUT_OFF_PARRY_COUNTER));
    EXPECT_EQ(Follow().Hit > 0, FirstLanding(data.AbilityOf(weapon.INPUT_OFF_PARRY_COUNTER)) > 0);
    ++parries;
  }
  EXPECT_GT(parries, 5);
}

}  // namespace
