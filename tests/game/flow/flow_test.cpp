#include "engine/learnt_names.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/flow/stage_change.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/paper/effect_book.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hit.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/travel.h"
#include "game/player/logic/weapon_modes.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/windows/fountain_window.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/option_window.h"
#include "tests/game/game_test.h"
#include "tests/play/fingers.h"
#include "tests/play/sight.h"

using namespace game;

namespace {

using enum FlowState;

using FlowTest = GameTest;

TEST_F(FlowTest, ASavedGameGoesOnWhereItWas) {
  Start(Stage::FOREST_02);
  EXPECT_EQ(StageNow(), Stage::FOREST_02);
  EXPECT_TRUE(Logic().Settings.StartPoint.Location.IsAt(Player()));
  EXPECT_FALSE(Player().Grid.Freeze.IsFrozen());
}

TEST_F(FlowTest, TheStateChangesOnceAFrame) {
  Start(Stage::FOREST_02);
  engine::TakeLog();
  root->Flow.GoTo(WAIT_FIELD);
  root->Flow.GoTo(PLAYER_DEAD);
  root->Flow.GoTo(WARP);
  EXPECT_EQ(root->Flow.State(), PLAYER_DEAD);
  EXPECT_EQ(engine::TakeLog(), "warning: EqualEnum : WAIT_FIELD\nwarning: DoneUpdate!\n");
}

TEST_F(FlowTest, ADoorLeadsToTheNextStageWhichIsSaved) {
  Start(Stage::FOREST_02);
  const auto& door = Logic().Settings.EndPointA;
  const Stage next = door.NextStage;
  const int x = door.TargetX;
  Player().FlowRequests.Stage.Set(next, x, door.TargetY);
  EXPECT_GT(StepsThrough(TRANS_AREA), 30) << "he is seen to leap";
  EXPECT_EQ(StageNow(), next);
  EXPECT_EQ(StageSaved(), next);
  EXPECT_EQ(Player().Grid.X(), x);
  EXPECT_FALSE(Player().HP.IsInvincible());
  EXPECT_FALSE(Player().FlowRequests.IsTransporting());
}

/// Each weapon keeps a life of its own: what he loses with a stick in his hand harms neither.
TEST_F(FlowTest, TheRabbitIsAsWellAsTheSwordThatWasPulled) {
  Start(Stage::INTRODUCTION);
  SkipOpening();
  const float health = Player().HP.Share();
  auto& bag = Player().Inventory;
  constexpr int kToSpare = 5;
  bag.InHand().ItemData.HP(Player().HP.Current(), kToSpare);
  bag.ItemBox[1].ItemData = Logic().NewItem(ItemName::TREE_STICK);
  Player().Equip(1);
  ASSERT_EQ(bag.InHandIndex(), 1);
  Player().HP.Hurt(Player().HP.Current() - 1, HPCause::DAMAGE_DIRECT);
  Player().FlowRequests.Stage.Set(Stage::ASH_DRIFT_01);
  ASSERT_GE(StepsThrough(TRANS_INTRO), 0);
  EXPECT_EQ(Player().Parameter.ItemName(), ItemName::USAGI_SWORD_BUNNY) << "nobody plays in the drift without it";
  EXPECT_NEAR(Player().HP.Share(), health, 0.01f);
  EXPECT_EQ(bag.InHand().ItemData.OverHeal(), kToSpare);
  EXPECT_EQ(bag.ItemBox[1].ItemData.HP(), 1);
}

TEST_F(FlowTest, WhoArrivesBesideAPitSeesItsArrowBeforeHeSteps) {
  Start(Stage::LOBBY);
  const paper::EffectPlan& arrow = paper::Kit::Get().Effects()["WayDown"];
  const auto isSeen = [&] {
    for (const engine::Node* node = session.Screen.World.First(); node; node = node->Next()) {
      const auto* const effect = dynamic_cast<const paper::Effect*>(node);
      if (effect && &effect->Plan() == &arrow && effect->IsPlaying() && effect->Alpha() > 0) return true;
    }
    return false;
  };
  EXPECT_TRUE(isSeen());
  Player().FlowRequests.Stage.Set(Stage::ASH_DRIFT_05);
  ASSERT_GE(StepsThrough(TRANS_AREA), 0);
  EXPECT_FALSE(isSeen());
}

TEST_F(FlowTest, ANoticeWaitsUntilWhatItExplainsIsSeen) {
  Start(Stage::ASH_DRIFT_04);
  root->World.Actors.Enemies.RemoveAll();
  const auto isTold = [&] {
    bool told = false;
    for (int step = 0; step < 20 * 60; ++step) {
      session.Steps(1);
      told |= root->UI.MessageBox.Tells(engine::Named<game::TextID>("MSG_STEP_TOLD"));
    }
    return told;
  };
  EXPECT_FALSE(isTold());
  const auto& ledge = *Logic().Ground.CellAt(21, 0);
  Player().Grid.Enter(ledge.X, ledge.Y, ledge.FieldIndex, true);
  EXPECT_TRUE(isTold());
}

TEST_F(FlowTest, WhateverBeginsOnTheWayHeIsDrawnWhereHeArrives) {
  Start(Stage::FOREST_02);
  auto& drawn = root->World.Actors.View.DrawnPlace;
  Player().FlowRequests.Stage.Set(Stage::FOREST_03);
  for (int step = 0; step < 600 && StageNow() == Stage::FOREST_02; ++step) {
    drawn.SlideX(drawn.CENTER, 1, drawn.ViewX(), drawn.ViewX() + 1);
    session.Steps(1);
  }
  ASSERT_EQ(StageNow(), Stage::FOREST_03);
  session.Steps(180);
  EXPECT_EQ(drawn.ViewX(), Player().Grid.ViewX());
}

TEST_F(FlowTest, TheNestHasItsOwnBackdropWhichComesToRest) {
  Start(Stage::LOBBY);
  const engine::Node* const nest = session.Screen.Backdrop.First();
  Player().FlowRequests.Stage.Set(Stage::ASH_DRIFT_05);
  ASSERT_GE(StepsThrough(TRANS_AREA), 0);
  session.Steps(120);
  EXPECT_NE(session.Screen.Backdrop.First(), nest);
  EXPECT_EQ(session.Screen.Backdrop.First()->Y(), 0);
}

/// Before the next stage is loaded, an advert may run for long: until then nobody grows back.
TEST_F(FlowTest, NothingOfAStageComesAlong) {
  Start(Stage::FOREST_02);
  auto& rows = Logic().RespawnTable.Rows;
  const auto row = std::ranges::find_if(rows, [](const auto& one) { return one.StageName() == Stage::FOREST_02; });
  ASSERT_NE(row, rows.end());
  row->Slay(true, false);
  row->Respawn(Stage::FOREST_02, row->OriginalX, row->OriginalY, 0.2f);
  ASSERT_EQ(row->State(), stage::KillState::RESPAWN);
  auto& foes = root->World.Actors.Enemies.All;
  flow::Sequence flow(*root, WAIT_FIELD, nullptr);
  flow::LeaveStage(flow, {});
  session.Steps(30);
  for (const auto& slot : foes) EXPECT_EQ(slot.Logic.HP.Current(), 0);
}

TEST_F(FlowTest, AShotThatHeStruckBackHitsNobodyOfTheNextStage) {
  Start(Stage::FOREST_02);
  auto& enemies = root->World.Actors.Enemies;
  const auto& archer = std::ranges::find_if(enemies.All, [](const auto& slot) {
                         return engine::NameOf(slot.Logic.ID()).starts_with("HUNTER_BOW");
                       })->Logic;
  const int x = archer.Grid.X(), y = archer.Grid.Y();
  Player().SwingReflection.Set(0, 1);
  Player().TakeHit({.Target = {.TriggerX = x, .TriggerY = y},
                    .Damage = {.DamageValue = 9},
                    .Effect = {.ShootEffect = ShootEffect::ARC_ARROW}});
  flow::Sequence flow(*root, WAIT_FIELD, nullptr);
  flow::LeaveStage(flow, {});
  ASSERT_TRUE(enemies.Summon(Enemy::SLIME_BLACK_NORMAL, x, y, 1, 9999));
  const auto& next = enemies.All[enemies.IndexAt(x, y)].Logic;
  const int before = next.HP.Current();
  session.Steps(10 * 60);
  EXPECT_EQ(next.HP.Current(), before);
}

TEST_F(FlowTest, AThumbLeadsHimOn) {
  Start(Stage::ASH_DRIFT_02);
  const int x = Player().Grid.X();
  session.Tap({39, -70});
  session.Steps(60);
  EXPECT_EQ(Player().Grid.X(), x + 1);
  EXPECT_NEAR(root->World.Actors.View.DrawnPlace.ViewX(), Player().Grid.ViewX(), 8);
}

TEST_F(FlowTest, ADoorToTheLoadedStageOrToNoneBlocksNobody) {
  Start(Stage::FOREST_02);
  for (const auto& [target, fault] : {std::pair{Stage::FOREST_02, "error: <!>TransitionError!! FOREST_02=>FOREST_02\n"},
                                      std::pair{Stage::NONE, "error: <!>NotFound NextStageID\n"}}) {
    engine::TakeLog();
    Player().FlowRequests.Stage.Set(target);
    session.Steps(10);
    EXPECT_EQ(root->Flow.State(), WAIT_FIELD);
    EXPECT_FALSE(Player().FlowRequests.IsTransporting());
    EXPECT_TRUE(engine::TakeLog().ends_with(fault)) << fault;
  }
}

TEST_F(FlowTest, AJointTakesItsTimeByKindAndHeight) {
  enum Kind { FORWARD, BACKWARD, PASSIVE };
  constexpr struct {
    Kind Way;
    int RowsUp;
    float Leap;  ///< the whole, or the share after which he is on the new cell
    float Hook = 0;
  } kJoints[] = {{FORWARD, 3, 0.44f, 0.36f},   {FORWARD, 1, 0.44f * 0.7f},   {FORWARD, 0, 0.44f},
                 {FORWARD, -1, 0.44f * 0.62f}, {FORWARD, -2, 0.52f * 0.85f}, {FORWARD, -6, 0.84f},
                 {FORWARD, -9, 0.96f},         {BACKWARD, 2, 0.72f},         {BACKWARD, 1, 0.48f},
                 {BACKWARD, -4, 0.72f},        {PASSIVE, -1, 0.44f},         {PASSIVE, -5, 0.76f}};
  constexpr int kPauses = 7;  // steps before the leap and after it
  Start(Stage::LOBBY);
  const auto to = Logic().Settings.StartPoint.Location;
  const float slowness = std::clamp(Player().Parameter.StepForwardTime(false) / 0.4f, 0.25f, 1.15f);
  for (const auto& [way, rowsUp, leap, hook] : kJoints) {
    Player().Grid.Enter(to.X - 1, to.Y + rowsUp, 0, false);
    Player().FlowRequests.Field = {to.X, to.Y, way == FORWARD, way == BACKWARD, way == PASSIVE};
    const float waits = std::ceil((leap * slowness + 0.01f) * 60) + (hook > 0 ? std::ceil(hook * 60) + 1 : 0);
    EXPECT_EQ(StepsThrough(FIELD_JOINT), kPauses + static_cast<int>(waits)) << way << " " << rowsUp;
    EXPECT_TRUE(to.IsAt(Player()));
  }
}

/// Else he would strain against a post in the stage that he has left.
TEST_F(FlowTest, WhoIsChainedStandsByHisPostInTheNestToo) {
  Start(Stage::ASH_DRIFT_05);
  auto& weapon = Player().Inventory.InHand().ItemData;
  weapon.Load(ItemName::CLAYMORE, 100, 0, 0, 0, {}, {Gift::ENCHANT_BIND}, Player().Data);
  Player().FollowWeapon();
  Player().FlowRequests.Stage.Set(Stage::LOBBY);
  ASSERT_GE(StepsThrough(FIRST_TIME_LOBBY_IN), 0);
  const auto& bind = Player().Gifts.ChainGift;
  EXPECT_TRUE(bind.IsShown());
  EXPECT_EQ(bind.X(), Player().Grid.X());
}

/// A cell over whose right end a way leads into the next field.
const auto* FindEdge(const stage::StageLogic& stage) {
  return &*std::ranges::find_if(stage.Ground, [&](const auto& cell) {
    return cell.HasJointRight() && !cell.IsRightLocked && !stage.Ground.Exists(cell.X + 1, cell.Y);
  });
}

TEST_F(FlowTest, NothingHarmsWhoTravels) {
  for (const FlowState way : {FIELD_JOINT, TRANS_AREA, WARP}) {
    SCOPED_TRACE(std::string(engine::NameOf(way)));
    Start(Stage::FOREST_02);
    const auto& edge = *FindEdge(Logic());
    Player().Grid.Enter(edge.X, edge.Y, edge.FieldIndex, true);
    Player().Debuff.Gather(999, 0, 0, 0);
    Logic().Things.Trap.Create(Trap::MAGMA_FEVER, edge.X, edge.Y);
    const int hp = Player().HP.Current();
    if (way == FIELD_JOINT) session.Tap(Fingers::kRightPad);
    if (way == TRANS_AREA) Player().FlowRequests.Stage.Set(Logic().Settings.EndPointA.NextStage);
    if (way == WARP) Player().Warp.Start(Stage::LOBBY);
    ASSERT_GE(StepsTo(way), 0);
    for (; root->Flow.State() == way; session.Steps(1)) {
      Player().TakeHit({.Damage = {.DamageValue = 5}, .OnHit = {.TargetPush = true}});
    }
    EXPECT_EQ(Player().HP.Current(), hp);
    EXPECT_FALSE(player::IsTravelling(Player()));
  }
}

TEST_F(FlowTest, WhoCannotWalkCannotTravelEither) {
  Start(Stage::FOREST_02);
  const auto& edge = *FindEdge(Logic());
  Player().Grid.Enter(edge.X, edge.Y, edge.FieldIndex, true);
  auto& debuff = Player().Debuff;
  const struct {
    const char* What;
    std::function<void()> Begin, End;
  } kStates[] = {{"asleep", [&] { debuff.Gather(0, 999, 0, 0); }, [&] { debuff.Sleep.Cancel(); }},
                 {"in a trap", [&] { debuff.Gather(0, 0, 999, 0); }, [&] { debuff.BearTrap.Cancel(); }},
                 {"in chains", [&] { debuff.Gather(0, 0, 0, 999); }, [&] { debuff.ChainBind.Cancel(); }},
                 {"frozen", [&] { Player().Grid.Freeze.Start(); }, [&] { Player().Grid.Freeze.Stop(); }}};
  for (const auto& [what, begin, end] : kStates) {
    begin();
    session.Tap(Fingers::kRightPad);
    EXPECT_FALSE(player::IsTravelling(Player())) << what;
    EXPECT_FALSE(Player().CanSetOut()) << what;
    EXPECT_FALSE(Player().CanWarp(Stage::LOBBY)) << what;
    end();
  }
  ASSERT_TRUE(Player().CanWarp(Stage::LOBBY));
  Player().Warp.Start(Stage::LOBBY);
  ASSERT_GE(StepsTo(WARP), 0);
  for (; root->Flow.State() == WARP; session.Steps(10)) session.Tap(Fingers::kRightPad);
  session.Steps(60);
  EXPECT_TRUE(Logic().Things.Monument.Location.IsAt(Player())) << "impatient taps carry him off";
}

TEST_F(FlowTest, TheLinkedSwordInThePanStaysWhatItWas) {
  Start(Stage::FOREST_02);
  const auto& grid = Player().Grid;
  ItemData pan, sword;
  pan.Load(ItemName::SKILLET, 60, 0, 0, 0, {}, {Gift::SKILLET}, RealData());
  sword.Load(ItemName::USAGI_SWORD_BUNNY, 30, 0, 7, 0, {}, {Gift::USAGI_LINK, Gift::ATK_S1}, RealData());
  ASSERT_TRUE(Logic().Things.Skillet.Create(grid.X() + 1, grid.Y(), pan));
  Logic().Things.Skillet.InsertItem(sword);
  Player().FlowRequests.Stage.Set(Logic().Settings.EndPointA.NextStage);
  ASSERT_GE(StepsThrough(TRANS_AREA), 0);
  EXPECT_TRUE(Logic().Things.Skillet.ContentData[0].Has(Gift::ATK_S1)) << "it came along with the pan";
  EXPECT_EQ(Player().RabbitLinkTrack.Find().CountSoot, 7);
}

TEST_F(FlowTest, TheLinkedSwordStaysWhereItLay) {
  Start(Stage::FOREST_02);
  const int x = Player().Grid.X() + 1;
  Logic().LeaveDropItem({.X = x,
                         .Y = Player().Grid.Y(),
                         .ItemData = Logic().NewItem(ItemName::USAGI_SWORD_BUNNY, 7, 0, {Gift::USAGI_LINK})},
                        Player().Grid.FieldIndex());
  Player().Warp.Start(Stage::LOBBY);
  ASSERT_GE(StepsThrough(WARP), 0);
  EXPECT_EQ(StageSaved(), Stage::LOBBY);
  Restart();
  const auto link = Player().RabbitLinkTrack.Find();
  EXPECT_EQ(link.FindStageName, Stage::FOREST_02);
  EXPECT_EQ(link.FindX, x);
  EXPECT_EQ(link.CountSoot, 7);
}

TEST_F(FlowTest, NoNameOfAThingComesAlongWithAWarp) {
  Start(Stage::FOREST_02);
  const auto& grid = Player().Grid;
  const auto drop = [&](float flyTime) {
    Logic().LeaveDropItem(
        {.X = grid.X() + 1, .Y = grid.Y(), .FlyTime = flyTime, .ItemData = Logic().NewItem(ItemName::APPLE)},
        grid.FieldIndex());
  };
  drop(0);
  session.Steps(120);
  ASSERT_TRUE(See("Button_TakeDropItem", engine::Point{}));
  drop(0.5f);
  Player().Warp.Start(Stage::LOBBY);
  session.Steps(50);
  if (const auto name = See("Button_TakeDropItem", "StringLine")) session.Tap(*name);
  EXPECT_TRUE(std::ranges::none_of(Logic().DropItems, &stage::DropItem::IsFlying)) << "he is on his way";
  ASSERT_GE(StepsThrough(WARP), 0);
  EXPECT_FALSE(See("Button_TakeDropItem", engine::Point{}));
}

TEST_F(FlowTest, OneStageGivesWayToAFarOneInTheDark) {
  Start(Stage::ASH_DRIFT_01);
  const auto light = [&] {
    const engine::Image& picture = session.Picture();
    return picture.At(picture.width / 2, picture.height / 4).g;
  };
  const std::function<void()> kWays[] = {
      [&] { Player().FlowRequests.Stage.Set(Stage::ASH_DRIFT_02); }, [&] { Player().Warp.Start(Stage::FOREST_06); },
      [&] { Player().FlowRequests.Stage.Set(Stage::ASH_DRIFT_01); },
      [&] {  // the end of this gift takes away only its own darkness
        Player().Inventory.InHand().ItemData = Logic().NewItem(ItemName::CLAYMORE, 0, 0, {Gift::DANGER_SPEED});
        Die();
        Player().FlowRequests.Retry.ChooseLobby();
      }};
  for (const auto& leave : kWays) {
    const Stage from = StageNow();
    leave();
    for (int step = 0; step < 600 && StageNow() == from; ++step) session.Steps(1);
    EXPECT_LT(light(), 24) << engine::NameOf(from);
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    EXPECT_GT(light(), 60) << engine::NameOf(StageNow());
  }
}

TEST_F(FlowTest, WhoDiesChoosesAndComesBackWithAllHisStrength) {
  Start(Stage::FOREST_12);
  for (const bool recall : {false, true}) {
    const auto fountain = Logic().Things.Fountain.Location;
    Player().Grid.Enter(fountain.X, fountain.Y, fountain.FieldIndex, true);
    ASSERT_TRUE(root->UI.FountainWindow.IsShown());
    Die();
    session.Steps(60);
    ASSERT_EQ(root->Flow.State(), RESPAWN_SELECT) << "he has time to choose";
    root->UI.OptionWindow.Show();
    recall ? Player().FlowRequests.Retry.ChooseLobby() : Player().FlowRequests.Retry.ChooseHere();
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    EXPECT_EQ(Player().HP.Current(), Player().HP.Max());
    EXPECT_EQ(StageNow(), recall ? Stage::LOBBY : Stage::FOREST_12);
    EXPECT_FALSE(root->UI.FountainWindow.IsShown()) << "it would hold each notice, far from him";
    EXPECT_FALSE(root->UI.OptionWindow.IsOpen()) << "else his taps would do nothing";
    EXPECT_EQ(StageSaved(), StageNow()) << "where the next day finds him";
    save::SaveData files;
    EXPECT_EQ(files.Inventory.CacheData(Player().Inventory.InHandIndex()).HP, Player().HP.Max());
  }
}

TEST_F(FlowTest, WhoHasComePastALampGetsUpBesideIt) {
  Start(Stage::FOREST_02);
  const auto& places = Logic().Settings;
  const int start = places.StartPoint.Location.X, lamp = places.Lamp.Location.X;
  ASSERT_NE(start, lamp);
  Logic().Things.Fountain.Location = places.StartPoint.Location;
  root->UI.FountainWindow.OnStep();
  for (const int expected : {start, lamp}) {
    Logic().Settings.Lamp.IsPassed = expected == lamp;
    Die();
    Player().FlowRequests.Retry.ChooseHere();
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    EXPECT_EQ(Player().Grid.X(), expected);
    EXPECT_EQ(root->UI.FountainWindow.IsShown(), expected == start) << "it would take the notices";
  }
}

TEST_F(FlowTest, WhoGetsUpAtADoorAndGoesAtOnceIsOnHisWay) {
  Start(Stage::FOREST_02);
  Die();
  Player().FlowRequests.Retry.ChooseHere();
  ASSERT_GE(StepsTo(DEAD_RECALL_FIELD_IN), 0);
  session.Steps(6);
  session.Tap(Fingers::kLeftPad);
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  session.Steps(3);
  EXPECT_EQ(root->Flow.State(), TRANS_AREA);
}

TEST_F(FlowTest, WhatIsLostIsMendedAndItsSootHealsTheKiller) {
  Start(Stage::FOREST_02);
  auto& foes = root->World.Actors.Enemies.All;
  const auto slot =
      std::ranges::find_if(foes, [](auto& foe) { return foe.Logic.HP.Max() > 40 && !foe.Logic.IsThing(); });
  ASSERT_NE(slot, foes.end());
  auto& killer = slot->Logic;
  killer.HP.Hurt(killer.HP.Current() - 1, HPCause::DAMAGE_DIRECT);
  Player().Inventory.ItemBox[1].ItemData.Load(ItemName::CLAYMORE, 1, 0, 2, 0, {}, {}, RealData());
  Player().HP.Hurt(9999, HPCause::DAMAGE_DIRECT, 1, killer.Index(), true);
  ASSERT_GE(StepsTo(RESPAWN_SELECT), 0);
  EXPECT_EQ(killer.HP.Current(), 1 + 2 * 10);
  const auto& lost =
      std::ranges::find_if(Logic().DropItems, [](auto& drop) { return drop.ItemData.Exists(); })->ItemData;
  EXPECT_EQ(lost.HP(), engine::Percent(70, lost.HPMax()));
}

TEST_F(FlowTest, WhoDiesAndEndsTheProgramBeginsUnhurt) {
  for (const Stage stage : {Stage::INTRODUCTION, Stage::FOREST_02}) {
    const auto play = [&] {
      if (StageSaved() == Stage::INTRODUCTION) return SkipOpening();
      ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    };
    for (int steps = 0; steps < 400; steps += 60) {  // since he chose to go home
      Start(stage);
      play();
      Die();
      if (steps > 0) Player().FlowRequests.Retry.ChooseLobby();
      session.Steps(steps);
      EXPECT_TRUE(root->Shared.SaveData.Save());
      Restart();
      play();
      EXPECT_EQ(Player().HP.Current(), Player().HP.Max()) << engine::NameOf(stage) << ", " << steps;
    }
  }
}

TEST_F(FlowTest, AStoredScaleIsKeptInBoundsAndTheOptionsLeaveItAlone) {
  for (const auto& [stored, scale] : {std::pair{0, 0.25f}, std::pair{60, 0.6f}, std::pair{9000, 2.f}}) {
    LeaveGame({.NowStageNumber = Stage::LOBBY, .DPIFactorVolume = stored});
    Restart();
    ASSERT_GE(StepsTo(FIELD_IN), 0);
    root->UI.OptionWindow.Show();
    session.Steps(2);
    EXPECT_EQ(session.Screen.RenderingScale(), scale);
  }
}

TEST_F(FlowTest, TheFirstFallTurnsTheSwordIntoARabbit) {
  Start(Stage::INTRODUCTION);
  SkipOpening();
  Player().FlowRequests.Stage.Set(Stage::ASH_DRIFT_01);
  ASSERT_GE(StepsThrough(TRANS_INTRO), 0);
  EXPECT_EQ(StageSaved(), Stage::ASH_DRIFT_01);
  EXPECT_EQ(Player().Inventory.InHand().ItemData.ItemName(), ItemName::USAGI_SWORD_BUNNY);
}

}  // namespace
