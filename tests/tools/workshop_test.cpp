#include "tools/workshop/workshop.h"

#include <gtest/gtest.h>

#include "engine/session.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"

using namespace game;

namespace {

namespace fs = std::filesystem;

/// The workshop on a copy of the real texts.
struct WorkshopTest : testing::Test {
  void SetUp() override {
    fs::create_directory(Assets);
    for (const char* const part : {"art", "data", "stages", "texts"}) {
      fs::copy(engine::AssetFolder() / part, Assets / part, fs::copy_options::recursive);
    }
    save::SaveData kept;
    kept.Property.FillIn = [](auto& record) { record.NowStageNumber = Stage::ASH_DRIFT_03; };
    kept.Property.Save();
    Desk = std::make_unique<Workshop>(Session, Assets);
  }

  /// As an editor does it. The workshop looks several times before it believes that the writing is done.
  void Save(const char* file, const std::string& old, const std::string& text) {
    std::string content = engine::ReadFile(Assets / file).value();
    const std::size_t at = content.find(old);
    ASSERT_NE(at, content.npos) << old;
    ASSERT_TRUE(engine::WriteFile(Assets / file, content.replace(at, old.size(), text)));
    for (int i = 0; i < 60; ++i) Desk->Update();
  }

  /// A tap, or a flick, on the middle of a cell.
  void Touch(int x, int y, engine::Point way = {}) {
    const engine::Point pixel = Session.Screen.World.ToScreen({ToViewX(x), ToViewY(y)});
    const engine::Point place = Session.Screen.Interface.FromScreen(pixel);
    Session.Press(place);
    Session.Steps(2);
    Session.Move(place + way);
    Session.Release(place + way);
    Session.Steps(1);
    Desk->Update();
  }

  const auto& Ground() { return Desk->Game().World.Stage.Logic.Ground; }
  /// Who stands on a cell, and how strong.
  std::string FoeAt(int x, int y) {
    auto& foes = Desk->World().Enemies;
    const int index = foes.IndexAt(x, y);
    if (index < 0) return "";
    const auto& foe = foes.All[index].Logic;
    return std::string(engine::NameOf(foe.ID())) + " " + std::to_string(foe.HP.Current());
  }

  engine::Session Session;
  const fs::path Assets = Session.Files() / "assets";
  std::unique_ptr<Workshop> Desk;
};

TEST_F(WorkshopTest, WhatIsSavedIsPlayedWhereTheHeroStands) {
  const char* const kStage = "stages/ash_drift_03.toml";
  Desk->Do("go ash_drift_03 P");
  EXPECT_EQ(Desk->Here().X, 3);

  Save(kStage, "B--P---k", "B--P-s-k");
  EXPECT_TRUE(Desk->Said().starts_with("stages/ash_drift_03.toml:9: \"s\" is not explained")) << Desk->Said();
  Save(kStage, "[cells]", "[cells]\ns = \"LONG_SWORD");
  EXPECT_TRUE(Desk->Said().starts_with("stages/ash_drift_03.toml:13: the text has no end")) << Desk->Said();
  EXPECT_EQ(FoeAt(7, 4), "CLAYMORE_LV1_TYPE_CHAIN 80") << "the old data stays";

  Save(kStage, "\"LONG_SWORD", "\"LONG_SWORD_LV1_TYPE_WAIT\"");
  EXPECT_EQ(Desk->Said(), "");
  EXPECT_EQ(FoeAt(5, 4), "LONG_SWORD_LV1_TYPE_WAIT 76");
  EXPECT_EQ(Desk->Here().X, 3) << "he stands where he stood";

  Save("data/families/rabbit_sword.toml", "hp = 76", "hp = 7");
  EXPECT_EQ(FoeAt(5, 4), "LONG_SWORD_LV1_TYPE_WAIT 7");
}

TEST_F(WorkshopTest, EachKindOfFileNamesTheLineOfItsFault) {
  const std::pair<const char*, const char*> kSlips[] = {{"art/areas.txt", "moon 12"},
                                                        {"art/clips.txt", "NOD .1 nose=3"},
                                                        {"art/effects.txt", "- 1 nothing"},
                                                        {"art/figures.txt", "NEW nobody"},
                                                        {"art/scenery.txt", "disc x"},
                                                        {"art/parts_icons.svg", "<g></h>"},
                                                        {"art/figures.txt", "NEW head=nothing"},
                                                        {"data/families/hammer.toml", "hp ="},
                                                        {"data/fields.toml", "[item"},
                                                        {"data/kinds.toml", "= 3"},
                                                        {"stages/forest_02.toml", "z = 'LOG'"},
                                                        {"texts/texts.toml", "EN = word"}};
  for (const auto& [file, slip] : kSlips) {
    const std::string sound = engine::ReadFile(Assets / file).value();
    engine::WriteFile(Assets / file, sound + slip);
    EXPECT_FALSE(Desk->Begin(Desk->Here())) << file;
    const std::string place =
        fs::path(file).filename().string() + ":" + std::to_string(std::ranges::count(sound, '\n') + 1) + ": ";
    EXPECT_EQ(std::ranges::count(Desk->Said(), '\n'), 1) << "one slip is one line:\n" << Desk->Said();
    EXPECT_NE(Desk->Said().find(place), std::string::npos) << place << "\n" << Desk->Said();
    engine::WriteFile(Assets / file, sound);
  }
  Save("texts/texts.toml", "EN = ", "EN ");
  Desk->Do("forget");
  EXPECT_EQ(FoeAt(7, 4), "CLAYMORE_LV1_TYPE_CHAIN 80") << "the game that was there plays on";
}

TEST_F(WorkshopTest, TheHeroBeginsWhereHeIsWanted) {
  Desk->Do("end");
  Desk->Press("F5");
  const HeroCell door = Desk->Here();
  EXPECT_EQ(StageText(Desk->FileOf(door.Stage)).At(door.X, door.Y), 'A');

  Desk->Do("go introduction");
  const auto bright = [](engine::Colour pixel) { return pixel.r > 99; };
  EXPECT_GT(std::ranges::count_if(Session.Picture().pixels, bright), 9999) << "no opening hides it";

  Desk->Do("go ash_drift_03 5,4");
  Save("stages/ash_drift_03.toml", "B--P---k", "B--P- -k");
  EXPECT_EQ(Desk->Here().X, 4) << "beside the ground that he lost";
  EXPECT_NEAR(Session.Screen.World.Camera().x, ToViewX(4), 60);
}

TEST_F(WorkshopTest, FingersDrawTheGround) {
  constexpr int kX = 11, kY = 4;  // a gap in the ground
  constexpr engine::Point kUp{0, 30}, kAside{30, 0};
  const auto sign = [&] { return StageText(Assets / "stages/ash_drift_03.toml").At(kX, kY); };
  Desk->Do("draw");
  Touch(kX, kY);
  EXPECT_EQ(sign(), '-');
  EXPECT_TRUE(Ground().Exists(kX, kY)) << "the stage goes on with it";
  Touch(kX, kY);
  EXPECT_EQ(sign(), '=');
  Touch(kX, kY, kUp);
  EXPECT_EQ(sign(), ' ');
  EXPECT_TRUE(Ground().Exists(kX, kY - 1));
  Desk->Do("undo");
  EXPECT_EQ(sign(), '=');
  Touch(kX, kY, kAside);
  EXPECT_EQ(sign(), ' ');
  Touch(kX, kY + 20, kAside);
  EXPECT_TRUE(Desk->Said().starts_with("[11][24] is air")) << Desk->Said();
  Touch(7, kY);
  EXPECT_EQ(Desk->Said(), "[7][4] here stands k, as the file says");

  Save("stages/ash_drift_03.toml", "breathe", "rest");
  Desk->Do("undo");
  EXPECT_EQ(sign(), ' ') << "what was written by hand is never lost";
}

TEST_F(WorkshopTest, TheCameraOfACellIsShifted) {
  for (int i = 0; i < 2; ++i) Desk->Do("camera 3 -2");
  EXPECT_EQ(Desk->Said(), "[SUCCESS APPLY]");
  EXPECT_EQ(Ground().CellAt(0, 4)->CameraShift, (engine::Point{6, -4}));
  Save("stages/ash_drift_03.toml", "{ camera = [6, -4] }", "{}");
  Desk->Do("camera 3 -2");
  EXPECT_EQ(Ground().CellAt(0, 4)->CameraShift, (engine::Point{3, -2})) << Desk->Said();
}

TEST_F(WorkshopTest, FoesAndItemsComeWhenTheyAreCalled) {
  Desk->Do("foe hammer 2");
  EXPECT_EQ(FoeAt(2, 4).substr(0, 6), "HAMMER");
  Desk->Do("item catana 3 ash");
  const auto& item = Desk->Game().World.Stage.Logic.DropItems[0].ItemData;
  EXPECT_EQ(item.ItemName(), ItemName::CATANA);
  EXPECT_EQ(item.Soot(), 3);
  EXPECT_TRUE(item.Has(Gift::ASH));
  Desk->Press("F8");
  EXPECT_TRUE(Desk->Game().World.Stage.Logic.DropItems[1].ItemData.Has(Gift::SHELL_FLAME));
  Desk->Do("item catana 0 harapeko");
  Desk->Press("F8");
  EXPECT_EQ(Desk->Said(), "CATANA with UNKNOWN") << "the first gift that only data has";
  Desk->Do("find fall_slash");
  EXPECT_TRUE(Desk->Said().starts_with("data/families/")) << Desk->Said();
  Desk->Do("find damage_rate");
  EXPECT_EQ(Desk->Said(), "nothing is called \"damage_rate\"");
  Desk->Do("item grand piano");
  EXPECT_EQ(Desk->Said(), "nothing is called \"grand\"");
}

}  // namespace
