#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "engine/log.h"
#include "tests/assets.h"

namespace {

TEST(DataTest, ARecordHoldsWhatItSaysAndWhatItIsLike) {
  const DataAsset_Player& stick = RealData().GetPlayer(ENUM::ItemName::TREE_STICK);
  EXPECT_EQ(stick.HP_MAX, 110);
  EXPECT_EQ(stick.ITEM_CATEGORY, ENUM::ItemCategory::SWORD);
  EXPECT_EQ(stick.INPUT_OFF_CLICK_DEFAULT, ENUM::PlayersAbility::WoodSword_Slash1);
  EXPECT_EQ(std::ranges::count(stick.HAS_ABILITY_ID, ENUM::PlayersAbility::WoodSword_Slash5), 1) << "at a combo's end";
}

/// A fault in a designer's file is told with file and line, and only that one.
TEST(DataTest, EachFaultIsOneLineWithFileAndLine) {
  const std::filesystem::path real = std::filesystem::absolute(engine::AssetFolder());
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("ashdrift_data_" + std::to_string(getpid()));
  for (const char* const part : {"texts", "data", "data/families", "stages"}) {
    std::filesystem::create_directories(folder / part);
    for (const auto& file : std::filesystem::directory_iterator(real / part)) {
      if (file.path().extension() == ".toml") {
        std::filesystem::create_symlink(file, folder / part / file.path().filename());
      }
    }
  }

  const struct {
    const char* file;
    const char* text;
    const char* fault;
  } kCases[] = {
      {"data/families/stick.toml", "[item.TREE_STICK]\nhp = 'much'\n", "stick.toml:2: TREE_STICK: this is no HP_MAX"},
      {"data/families/stick.toml", "[item.TREE_STICK]\nhops = 1\n", "stick.toml:2: TREE_STICK: unknown word \"hops\""},
      {"data/families/stick.toml", "[item.TREE_STIC]\n", "stick.toml:1: there is no item TREE_STIC"},
      {"data/families/stick.toml", "[item.TREE_STICK]\nname = 'LENGTH'\n",
       "stick.toml:2: TREE_STICK: this is no ITEM_NAME_TEXT_ID"},
      {"data/families/gifts.toml", "[gift.HP_S1\n", "gifts.toml:1: "},
      {"stages/void_01.toml", "map = '''\n--m\n'''\n[cells]\nm = 'TREE'\n", "void_01.toml:5: there is no TREE"},
      {"stages/void_01.toml", "map = '''\n--m\n'''\n[cells]\nm = { enemy = 'BARRICADE_TREE', id = 256 }\n",
       "void_01.toml:5: ids go from 1 to 255, not to 256"},
      {"stages/void_01.toml", "map = '''\n--\n",
       "void_01.toml:2: Error while parsing literal string: encountered end-of-file"},
  };
  for (const auto& [file, text, fault] : kCases) {
    SCOPED_TRACE(fault);
    std::filesystem::remove(folder / file);
    engine::WriteFile(folder / file, text);
    engine::TakeLog();
    DataAsset::Root root;
    EXPECT_FALSE(DataAsset::Load(root, folder));
    EXPECT_NE(engine::TakeLog().find(fault), std::string::npos);
    std::filesystem::remove(folder / file);
    std::filesystem::create_symlink(real / file, folder / file);
  }
  std::filesystem::remove_all(folder);
}

}  // namespace
