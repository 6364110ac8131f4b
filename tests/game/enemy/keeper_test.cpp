#include <algorithm>
#include <sstream>

#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/parry.h"
#include "game/enemy/logic/stagger.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enum_se.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/paper/figure.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

/// A keeper on his field, as the records have him, and a player who does not die. The tests name each by his land.
class KeeperTest : public WorldTest {
 protected:
  void Meet(Enemy name, int distance, const std::vector<Foe>& others = {}) {
    TakeRealData();
    engine::SeedRandom(1);
    std::vector<Foe> enemies{{name, distance, 0, 0, kRow}};
    enemies.insert(enemies.end(), others.begin(), others.end());
    Load("00000000", enemies);
    name_ = CommonName();
    keeper.AI->NoticeAlarm();
    Act(5);
  }

  void Strike(int damage) { keeper.TakeHit({.Damage = {.DamageValue = damage}}); }
  void Leave(float share) {
    const int hp = static_cast<int>(share * static_cast<float>(keeper.HP.Max()));
    keeper.HP.Hurt(keeper.HP.Current() - hp, HPCause::DAMAGE_DIRECT);
  }

  /// What he does in so many seconds: each action once, in order, without steps, his shadows' shots and his name. With
  /// a `distance`, the player keeps so close to him.
  std::string Act(int seconds, int distance = 0) {
    engine::TakeLog();
    std::string done;
    for (int i = 0; i < seconds * 10; ++i) {
      playerHP.Initialize(9999, 9999);
      if (distance > 0) playerGrid.Enter(std::max(0, keeper.Grid.X() - distance), 0, 0, false);
      Frames(6);
      std::istringstream log(engine::TakeLog());
      for (std::string line; std::getline(log, line);) {
        const std::size_t sign = line.find("EnemyAction = ");
        if (sign == line.npos || line.find("Move") != line.npos || line.find("SHADOW_SHOOT") != line.npos) continue;
        std::string action = line.substr(sign + 14) + ' ';
        if (action.starts_with(name_)) action.erase(0, name_.size());
        if ((' ' + done).find(' ' + action) == done.npos) done += action;
      }
    }
    return done;
  }

  /// A blow a second until he falls.
  void Beat(int damage) {
    for (int blow = 0; blow < 200 && keeper.HP.Current() > 0; ++blow) {
      Strike(damage);
      Act(1);
    }
    EXPECT_EQ(keeper.HP.Current(), 0);
    Frames(60 * 3);
  }

  /// Tip and grip of what he holds, as they are seen.
  std::pair<engine::Point, engine::Point> Weapon() {
    const engine::Node* const body = world.Enemies.All[0].View.DrawnPlace.Place().First();
    return dynamic_cast<const paper::Figure&>(*body).Blade(paper::Slot::weapon);
  }

  static constexpr int kRow = 1;  // of the table that tells who has been slain
  enemy::EnemyLogic& keeper = world.Enemies.All[0].Logic;

 private:
  /// How all of his abilities begin.
  std::string CommonName() const {
    std::string name(engine::NameOf(keeper.Parameter.HAS_ABILITY_ID.front()));
    for (const EnemysAbility ability : keeper.Parameter.HAS_ABILITY_ID) {
      while (!engine::NameOf(ability).starts_with(name)) name.pop_back();
    }
    return name.substr(0, name.rfind('_') + 1);
  }

  std::string name_;
};

TEST_F(KeeperTest, TheForestsChangesHisWeapons) {
  Meet(Enemy::BOSS_DARKFOREST_ARCHER, 4);
  EXPECT_EQ(Act(5), "");
  keeper.TakeHit({.Damage = {.DamageValue = 1}, .OnHit = {.WrestleFrame = 1}});  // a throw wakes him, too
  EXPECT_EQ(Act(30), "HI_ANGLE_SHOT_R4 SINGLE_SHOT DOUBLE_SHOT HI_ANGLE_SHOT_R2 ");
  Leave(0.65f);
  EXPECT_NE(Act(20).find("SHADOW_STITCH QUICK_SLASH_1 QUICK_SLASH_2 QUICK_SLASH_3 QUICK_SLASH_4 QUICK_SLASH_5 "
                         "QUICK_SLASH_6 BLADE_SLASH_7 "),
            std::string::npos);
  Leave(0.35f);
  EXPECT_NE(Act(30).find("SHADOW_STITCH HI_ANGLE_SHOT_R4 HI_ANGLE_SHOT_R3 "), std::string::npos);

  keeper.Debuff.BearTrap.Gather(9999);
  auto& tween = world.Enemies.All[0].View.DrawnPlace;
  tween.SlideX(1, keeper.Grid.ViewX() + kColumnWidth, keeper.Grid.ViewX());
  keeper.AI->NoticeStun();
  Frames(6);
  EXPECT_NEAR(tween.ViewX(), keeper.Grid.ViewX(), 3) << "the trap ends his step";
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE.SLASH, 150);
  Act(14);
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE.SLASH, 100);
  Beat(20);
}

/// He is shaken while he draws his blades, then shoots with the bow, and needs the blades again.
TEST_F(KeeperTest, TheForestsStitchesWithNoBowInHisHand) {
  Meet(Enemy::BOSS_DARKFOREST_ARCHER, 4);
  Strike(1);
  Act(5);
  Leave(0.35f);
  const auto drawn = [this] { return std::ranges::count(se.Played, EnumSE::SE064_WIND_SLASH_B); };
  for (int i = 0; i < 600 && drawn() == 0; ++i) Frames(1);
  keeper.AI->NoticeStun();
  const auto comesTo = [this](std::string_view action) {
    for (int i = 0; i < 120; ++i) {
      if (Act(1).find(action) != std::string::npos) return true;
    }
    return false;
  };
  ASSERT_TRUE(comesTo("HI_ANGLE"));
  ASSERT_EQ(drawn(), 1);
  ASSERT_TRUE(comesTo("SHADOW_STITCH"));
  EXPECT_EQ(drawn(), 2);
}

TEST_F(KeeperTest, TheCastlesLosesHisShieldAndThenHisFooting) {
  Meet(Enemy::BOSS_RUINCASTLE_GREATSHIELD, 5, {{Enemy::BOSS_WHITE_SLIME_PRINCESS, 7, 0}});
  EXPECT_EQ(Act(5), "");
  Strike(1);
  EXPECT_EQ(Act(30, 1),
            "Guard_Passive GUARD_THRUST GUARD_DOUBLE_THRUST SHIELD_BASH_START SHIELD_BASH_CHAIN SHIELD_BASH_FINISH ");

  keeper.BeginStagger(StaggerKind::GUARD_BREAK, 2);
  EXPECT_EQ(Act(8), "");
  EXPECT_EQ(Act(24, 1), "FALL_SLASH HORIZON_SLASH DASH_THRUST DASH_SLASH THRUST_RUSH ");
  keeper.BeginStagger(StaggerKind::GUARD_BREAK, 2);
  se.Played.clear();
  Strike(1);
  EXPECT_EQ(std::ranges::count(se.Played, EnumSE::SE068_ASHRABBIT_DOWN), 2);
  EXPECT_EQ(Act(9), "");
  Beat(20);
}

TEST_F(KeeperTest, TheCastlesEndsHimselfWhenSheIsDead) {
  Meet(Enemy::BOSS_RUINCASTLE_GREATSHIELD, 1);
  Strike(1);
  EXPECT_EQ(Act(12), "");
  EXPECT_EQ(keeper.HP.Current(), 0);
}

TEST_F(KeeperTest, TheMinesBurnsHisFloorAndFallsIntoIt) {
  const auto burns = [&](int x) { return stage.Things.Trap.Find(x, 0) == Trap::MAGMA_INFINITE; };
  Meet(Enemy::BOSS_MAGMAMINE_GIGANTHAMMER, 3);
  EXPECT_EQ(Act(5), "");
  Strike(1);
  EXPECT_EQ(Act(40, 3), "VOLCANIC DASH_SWING_A DASH_SWING_B FALL_STAMP FALL_ROCK_R4 SWING ");
  EXPECT_TRUE(burns(0) && !burns(1) && !burns(6) && burns(7));
  Leave(0.5f);
  EXPECT_NE(Act(40).find("VOLCANIC QFULL_SWING QUICK_STAMP CHOP "), std::string::npos);
  EXPECT_TRUE(burns(0) && burns(1) && !burns(2) && !burns(5) && burns(6) && burns(7));

  keeper.BeginStagger(StaggerKind::GUARD_BREAK, 3);
  Strike(1);
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE_TRAP_MAGMA, 100);
  EXPECT_EQ(Act(9), "");
  EXPECT_TRUE(keeper.Stagger.IsStaggering()) << "the short stagger has given way to the long one";
  Act(2);
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE_TRAP_MAGMA, 10);
  Beat(20);
}

TEST_F(KeeperTest, TheMinesMusicOutlivesAnEruptionThatIsBrokenOff) {
  Meet(Enemy::BOSS_MAGMAMINE_GIGANTHAMMER, 3);
  Strike(1);
  Act(20);
  Leave(0.5f);
  while (Act(1).find("VOLCANIC") == std::string::npos) ASSERT_GT(keeper.HP.Current(), 0);
  Act(1);  // the old music has ended
  keeper.BeginStagger(StaggerKind::GUARD_BREAK, 1);
  Act(3);
  EXPECT_EQ(sound::BGM::Get().Track(), EnumBGM::BGM_18_BOSS_MAGMINE_B);
}

TEST_F(KeeperTest, TheBamboosBladeIsDrawnAndSheathedByTurnsAndCanBeBroken) {
  Meet(Enemy::BOSS_VALLEY_MIMIKIRIMARU, 2);
  EXPECT_TRUE(Act(6).starts_with("ISSEN_SLASH_A ISSEN_SLASH_B "));
  EXPECT_EQ(Act(150, 1),
            "FALL_SLASH HORIZON_SLASH THRUST_A THRUST_B ROLL_SLASH Parry_Hold_OnRecoil Parry_Release ISSEN_SLASH_A "
            "ISSEN_SLASH_B ");

  for (int i = 0; i < 60 && keeper.Parry.IsActive(); ++i) Frames(6);
  keeper.BeginStagger(StaggerKind::BLADE_CATCH, 2);
  Strike(1);
  EXPECT_EQ(Act(11), "");
  EXPECT_NE(Act(10), "");
  Beat(20);
}

TEST_F(KeeperTest, TheBeachsFollowsHisSong) {
  using enum EnumBGM;
  Meet(Enemy::BOSS_SHARKBEACH_TWINLANCE, 5);
  EXPECT_EQ(Act(15), "TRI_A_COMBO_A TRI_A_COMBO_B TRI_A_COMBO_C JUMPSLASH ");
  EXPECT_EQ(sound::BGM::Get().Track(), BGM_16_BOSS_BEACH);
  const struct {
    float time;
    const char* actions;
  } parts[] = {
      {93, "BLOW QUAD_THRUST_C QUAD_THRUST_D VIEW_NAME_QUADTHRUST QUAD_THRUST_A QUAD_THRUST_B "},
      {133, "VIEW_NAME_MAGRO MAGRO_SHOOT_R1 MAGRO_SHOOT_R2 "},
      {182, "VIEW_NAME_ROLLING ROLLSLASH "},
  };
  for (const auto& [time, actions] : parts) {
    sound::BGM::Get().Stop(0);
    sound::BGM::Get().Play(BGM_16_BOSS_BEACH, time, 0, 0);
    EXPECT_TRUE(Act(20).starts_with(actions)) << time;
  }

  sound::BGM::Get().Play(BGM_03_FIELD_ASH);
  Act(6);
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE.SLASH, 800);
  keeper.AI->NoticeStun();  // he is so vulnerable only for a while, even if a stun breaks off his anger
  Act(24);
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE.SLASH, 100);
  EXPECT_EQ(sound::BGM::Get().Track(), BGM_16_BOSS_BEACH);
  Beat(40);
}

/// At the mark itself, 176.6 seconds into his song, he still fights with them.
TEST_F(KeeperTest, TheBeachsTwinLancesLastUntilTheirMark) {
  Meet(Enemy::BOSS_SHARKBEACH_TWINLANCE, 5);
  for (const auto& [time, action] : {std::pair{176.6f, "_TRI_A_COMBO_A"}, {176.7f, "_QUAD_THRUST_C"}}) {
    engine::TakeLog();
    std::string log;
    for (int i = 0; i < 900 && log.find(action) == log.npos; ++i) {
      sound::BGM::Get().Stop(0);
      sound::BGM::Get().Play(EnumBGM::BGM_16_BOSS_BEACH, time - kFrame, 0, 0);
      Frames(1);
      ASSERT_EQ(sound::BGM::Get().Time(), time);
      log += engine::TakeLog();
    }
    EXPECT_NE(log.find(action), log.npos) << time;
  }
}

TEST_F(KeeperTest, TheBeachsFlopLastsHoweverHeIsStruck) {
  Meet(Enemy::BOSS_SHARKBEACH_TWINLANCE, 5);
  for (int i = 0; i < 30 && Act(1) != "JUMPSLASH "; ++i) {
  }
  keeper.BeginStagger(StaggerKind::RECOIL_PARRY, 3);
  keeper.TakeHit({.Damage = {.DamageValue = 1}, .OnHit = {.StunFrames = 30}});
  EXPECT_EQ(Act(6), "");
  EXPECT_NE(Act(15), "") << "he claps first";
}

/// The player has died of something else while the keeper waited for his song to come so far.
TEST_F(KeeperTest, TheBeachsPutsOnHisSongForEachFight) {
  Meet(Enemy::BOSS_SHARKBEACH_TWINLANCE, 5);
  for (int i = 0; i < 20 && sound::BGM::Get().Track() != EnumBGM::BGM_16_BOSS_BEACH; ++i) Act(1);
  Act(4);
  world.Enemies.EndFights();
  sound::BGM::Get().Stop(0);
  world.Enemies.RetryAll();
  keeper.AI->NoticeAlarm();
  Act(10);
  EXPECT_EQ(sound::BGM::Get().Track(), EnumBGM::BGM_16_BOSS_BEACH);
}

TEST_F(KeeperTest, TheBeachsHealsWhileThePlayerIsAwayAlsoWhenHeIsPoisoned) {
  Meet(Enemy::BOSS_SHARKBEACH_TWINLANCE, 5);
  Leave(0.5f);
  keeper.Debuff.Poison.Gather(9999, 1, 100, 100);
  ASSERT_TRUE(keeper.Debuff.Poison.IsActive());
  const int hp = keeper.HP.Current();
  playerGrid.Enter(0, 0, 1, false);
  Frames(70);
  EXPECT_GT(keeper.HP.Current(), hp);
}

TEST_F(KeeperTest, TheBeachsIsGoneForGoodOnceHisFireIsThereAndItIsHeardWhenItIsSeen) {
  Meet(Enemy::BOSS_SHARKBEACH_TWINLANCE, 5);
  playerBag.InHand().ItemData.Soot(99);
  se.Played.clear();
  keeper.HP.Hurt(keeper.HP.Current(), HPCause::DAMAGE_DIRECT);
  const auto fire = [this] {
    return std::ranges::find(stage.DropItems, ItemName::BOSS_FIRE,
                             [](const auto& drop) { return drop.ItemData.ItemName(); });
  };
  const auto* const row = stage.RespawnTable.FindRow(kRow);
  for (int step = 0; step < 60 && fire() == stage.DropItems.end(); ++step) {
    EXPECT_EQ(row->State(), stage::KillState::INITIAL);
    Frames(1);
  }
  ASSERT_NE(fire(), stage.DropItems.end());
  EXPECT_EQ(row->State(), stage::KillState::LOCKED);
  const auto isHeard = [this] { return std::ranges::count(se.Played, EnumSE::SE043_INJECTION_PULL_SWORD) > 0; };
  for (Frames(1); !fire()->IsFlying(); Frames(1)) EXPECT_FALSE(isHeard());
  Frames(1);
  EXPECT_TRUE(isHeard());
}

TEST_F(KeeperTest, TheBeachsFightsTheSameOnAMutedPhone) {
  sound::BGM::Get().Volume(0);
  Meet(Enemy::BOSS_SHARKBEACH_TWINLANCE, 5);
  EXPECT_EQ(Act(15), "TRI_A_COMBO_A TRI_A_COMBO_B TRI_A_COMBO_C JUMPSLASH ");
  EXPECT_FLOAT_EQ(sound::BGM::Get().Volume(), 0.05f) << "the song that he follows runs on";
}

TEST_F(KeeperTest, TheTowersIsAsStrongAsHisMeals) {
  const auto steal = [this](const GiftList& gifts) {
    keeper.StolenItem.Load(ItemName::NINJIN_GRILL, 1, 0, 0, 0, {}, gifts, data);
  };
  Meet(Enemy::BOSS_AUTUMNFIELD_VARAZAREER, 2);
  EXPECT_EQ(Act(5), "");
  Strike(1);
  EXPECT_EQ(Act(10, 1), "KICK_A KICK_B KICK_C LONG_JUMP_SLASH ");
  for (const int power : {200, 300, 1800}) {  // the last form's blows do little by themselves
    steal({});
    Act(20);
    EXPECT_EQ(keeper.Parameter.Power, power);
  }
  EXPECT_EQ(Act(10),
            "BIG_KICK_A BIG_KICK_B BIG_KICK_C BIG_FIRST_JUMP_SLASH BIG_SHORT_JUMP_SLASH BIG_MIDDLE_JUMP_SLASH ");
  Beat(40);
}

TEST_F(KeeperTest, TheTowersSpitsOutWhatHeIsStruckOver) {
  Meet(Enemy::BOSS_AUTUMNFIELD_VARAZAREER, 2);
  Strike(1);
  keeper.StolenItem.Load(ItemName::NINJIN_GRILL, 1, 0, 0, 0, {}, {}, data);
  for (int i = 0; i < 20 && Act(1) != "EAT "; ++i) {
  }
  Strike(1);
  EXPECT_FALSE(keeper.StolenItem.Exists());
  EXPECT_TRUE(stage.DropItems[0].IsHis) << "it waits for a player who leaves now";
  Act(5);
  EXPECT_EQ(keeper.Parameter.Power, 100);
}

TEST_F(KeeperTest, TheTowersChewsEachMealAlsoAfterThePlayersDeath) {
  Meet(Enemy::BOSS_AUTUMNFIELD_VARAZAREER, 2);
  Strike(1);
  for (int meal = 0; meal < 2; ++meal) {
    keeper.StolenItem.Load(ItemName::NINJIN_GRILL, 1, 0, 0, 0, {}, {}, data);
    std::string done;
    for (int i = 0; i < 20 && done != "EAT "; ++i) done = Act(1);
    EXPECT_EQ(done, "EAT ");
    EXPECT_EQ(keeper.Parameter.Power, 100);
    world.Enemies.EndFights();
    EXPECT_FALSE(keeper.StolenItem.Exists());
    world.Enemies.RetryAll();
  }
}

/// Slimes come out of him while he lies there.
TEST_F(KeeperTest, TheTowersFallsDownAlsoWhenAMealHasPoisonedHim) {
  Meet(Enemy::BOSS_AUTUMNFIELD_VARAZAREER, 2);
  Strike(1);
  for (int i = 0; i < 20 && Act(1) != "KICK_A "; ++i) {
  }
  const float height = Weapon().first.y;
  keeper.HP.Hurt(keeper.HP.Current(), HPCause::DAMAGE_DOT_POISON);
  Frames(120);
  EXPECT_LT(Weapon().first.y, height - 20);
}

TEST_F(KeeperTest, TheTowersLeavesNoLootToTheNextInHisPlace) {
  Meet(Enemy::BOSS_AUTUMNFIELD_VARAZAREER, 2);
  keeper.StolenItem.Load(ItemName::NINJIN_GRILL, 1, 0, 0, 0, {}, {}, data);
  world.Enemies.RemoveAll();
  EXPECT_FALSE(keeper.StolenItem.Exists());
}

TEST_F(KeeperTest, TheLastOnesBarrierBreaksUnderHisOwnWeapons) {
  Meet(Enemy::BOSS_SHELL_FLAME, 7);
  EXPECT_EQ(Act(5), "");
  Strike(1);
  EXPECT_EQ(Act(20), "HAND_STAMP_CHARGE HAND_STAMP_R2 QUICK_STAMP_CHARGE QUICK_STAMP_R2 ");
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE.SLASH, 25);
  Act(30);
  Strike(1);
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE.SLASH, 25);
  keeper.TakeHit({.Damage = {.DamageValue = 1}, .OnHit = {.AttackWeapon = ItemName::SHELL_SWORD}});
  EXPECT_EQ(Act(20), "");
  EXPECT_EQ(keeper.Parameter.DAMAGE_RATE.SLASH, 200);

  world.Enemies.Summon(Enemy::BARRICADE_SHELL_STONE_WALL, 5, 0, 1, 0);
  Beat(40);
  for (const auto& slot : world.Enemies.All) EXPECT_LE(slot.Logic.HP.Current(), 0);
  Act(8);
  EXPECT_TRUE(stage.Things.LastPullSword.IsActive());
}

/// Behind him there is ground that the player can never reach.
TEST_F(KeeperTest, TheLastOnesGuardsComeBesideHim) {
  Meet(Enemy::BOSS_SHELL_FLAME, 5);
  Strike(1);
  bool haveCome = false;
  for (int second = 0; second < 180; ++second) {
    playerHP.Initialize(9999, 9999);
    Frames(60);
    for (const auto& slot : world.Enemies.All) {
      if (slot.Logic.HP.Current() <= 0 || &slot.Logic == &keeper) continue;
      haveCome = true;
      EXPECT_LE(slot.Logic.Grid.X(), keeper.Grid.X());
    }
  }
  EXPECT_TRUE(haveCome);
}

/// The blade is to be parried and won, so it comes also for one who stands in the arrows.
TEST_F(KeeperTest, TheLastOnesBladeFollowsArrowsThatHit) {
  Meet(Enemy::BOSS_SHELL_FLAME, 3);
  Strike(1);
  const auto isBlade = [&] {
    const auto* const attack = keeper.Action.Ability();
    return attack && attack->ABILITY_ID == EnemysAbility::BOSS_SHELLFLAME_BLADE_METEO_R4;
  };
  for (int step = 0; step < 60 * 90 && !isBlade(); ++step) {
    playerHP.Initialize(9999, 9999);
    Frames(1);
  }
  ASSERT_TRUE(isBlade());
  Frames(60);  // the last arrow is down
  const int before = playerHP.Current();
  Frames(60);
  EXPECT_LT(playerHP.Current(), before);
}

TEST_F(KeeperTest, TheVoidSwordFallsByCount) {
  Meet(Enemy::BOSS_VOID_SWORD, 2);
  Wield(ItemName::USAGI_SWORD_BUNNY);
  keeper.AI->NoticeAlarm();
  EXPECT_EQ(Act(20, 2), "JUMP_SLASH FALL_SLASH HORIZON_SLASH ROLL_THRUST ");
  Wield(ItemName::CLAYMORE);
  keeper.AI->NoticeAlarm();
  for (int blow = 0; blow < 84; ++blow) Strike(1);
  EXPECT_NE(Act(10, 2), "") << "only the rabbit's sword fells it";
  Wield(ItemName::USAGI_SWORD_BUNNY);
  keeper.AI->NoticeAlarm();
  for (int blow = 0; blow < 84; ++blow) Strike(1);
  EXPECT_EQ(Act(10), "") << "it lies there";
  for (int blow = 84; blow < 107; ++blow) Strike(1);
  EXPECT_FALSE(playerRequests.Ending.KillVoidSword);
  Strike(1);
  EXPECT_TRUE(playerRequests.Ending.KillVoidSword);
}

TEST_F(KeeperTest, NoBlowKillsTheVoidSwordBeforeTheLastOneThatCounts) {
  Meet(Enemy::BOSS_VOID_SWORD, 2);
  Wield(ItemName::USAGI_SWORD_BUNNY, {Gift::USAGI_LINK, Gift::VOID_MASK});
  keeper.AI->NoticeAlarm();
  for (int blow = 0; blow < 108; ++blow) Strike(9999);
  EXPECT_TRUE(playerRequests.Ending.KillVoidSword);
}

TEST_F(KeeperTest, OnlyTheMaskedRabbitWoundsTheVoidSword) {
  using enum Gift;
  const struct {
    ItemName weapon;
    GiftList gifts;
    int lost;
  } cases[] = {{ItemName::USAGI_SWORD_BUNNY, {USAGI_LINK}, 0},
               {ItemName::USAGI_SWORD_BUNNY, {VOID_MASK}, 0},
               {ItemName::CLAYMORE, {USAGI_LINK, VOID_MASK}, 0},
               {ItemName::USAGI_SWORD_BUNNY, {USAGI_LINK, VOID_MASK}, 10}};
  Meet(Enemy::BOSS_VOID_SWORD, 2);
  for (const auto& [weapon, gifts, lost] : cases) {
    Wield(weapon, gifts);
    Strike(10);
    EXPECT_EQ(keeper.HP.Max() - keeper.HP.Current(), lost);
  }
}

class AshDriftTest : public KeeperTest {
 protected:
  AshDriftTest() { Meet(Enemy::BOSS_ASHDRIFT_CLAYMORE, 2); }

  bool HasGivenCarrot() const {
    return std::ranges::any_of(stage.DropItems,
                               [](const auto& item) { return item.ItemData.ItemName() == ItemName::ASH_NINJIN; });
  }
};

TEST_F(AshDriftTest, HisChainsTakeTheFirstFiveBlows) {
  const int hp = keeper.HP.Max();
  for (int blow = 1; blow <= 5; ++blow) {
    Strike(999);
    EXPECT_EQ(keeper.HP.Current(), hp - blow);
  }
  engine::TakeLog();
  Frames(60 * 10);
  EXPECT_EQ(engine::TakeLog().find("EnemyAction"), std::string::npos);
  Strike(1);
  Frames(60 * 10);
  EXPECT_NE(engine::TakeLog().find("EnemyAction = BOSS_ASHCLAYMORE_PA_"), std::string::npos);
}

TEST_F(AshDriftTest, HeSitsUntilHisChainsLetHimStand) {
  const float height = Weapon().second.y;
  for (int blow = 1; blow <= 6; ++blow) {
    EXPECT_NEAR(Weapon().second.y, height, 1) << blow;
    Strike(1);
    Frames(120);
  }
  EXPECT_GT(Weapon().second.y, height + 5);
}

TEST_F(AshDriftTest, HeCanBeBeaten) { Beat(40); }

TEST_F(AshDriftTest, HeSlipsWithTwoThuds) {
  for (int blow = 0; blow < 6; ++blow) Strike(1);
  Act(8);
  keeper.BeginStagger(StaggerKind::RECOIL_PARRY, 3);
  for (const int thuds : {0, 0, 2}) {
    se.Played.clear();
    Strike(1);
    EXPECT_EQ(std::ranges::count(se.Played, EnumSE::SE068_ASHRABBIT_DOWN), thuds);
  }
}

TEST_F(AshDriftTest, WhoeverWaitsBesideHimIsGivenTheCarrot) {
  playerGrid.Enter(1, 0, 0, false);
  Frames(60 * 15);
  EXPECT_GT(keeper.HP.Current(), 0);
  Frames(60 * 10);
  EXPECT_EQ(keeper.HP.Current(), 0);
  EXPECT_TRUE(HasGivenCarrot());
}

TEST_F(AshDriftTest, WhoeverStrikesHimAtTheLastMomentGetsNoCarrot) {
  playerGrid.Enter(1, 0, 0, false);
  for (int step = 0; step < 60 * 25 && keeper.HP.Current() == keeper.HP.Max(); ++step) Frames(1);
  Strike(1);
  ASSERT_GT(keeper.HP.Current(), 0);
  Beat(40);
  EXPECT_FALSE(HasGivenCarrot());
}

TEST_F(AshDriftTest, TheDeadDoNothingMore) {
  using enum EnumSE;
  const auto hears = [&](EnumSE sound) { return std::ranges::count(se.Played, sound) > 0; };
  for (int blow = 0; blow < 6; ++blow) Strike(1);
  Act(8);
  keeper.BeginStagger(StaggerKind::RECOIL_PARRY, 3);
  for (int blow = 0; blow < 3; ++blow) Strike(1);
  Frames(30);
  for (int blow = 0; blow < 9 && keeper.HP.Current() > 0; ++blow) Strike(9999);
  se.Played.clear();
  Frames(60 * 12);
  EXPECT_FALSE(hears(SE068_ASHRABBIT_DOWN)) << "he had slipped";
}

TEST_F(AshDriftTest, WhoHasGivenHisCarrotOffersNoOther) {
  playerGrid.Enter(1, 0, 0, false);
  Frames(60 * 25);
  ASSERT_EQ(keeper.HP.Current(), 0);
  se.Played.clear();
  Frames(60 * 130);  // even the dead think again after 99 seconds
  EXPECT_EQ(std::ranges::count(se.Played, EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE), 0);
}

}  // namespace
