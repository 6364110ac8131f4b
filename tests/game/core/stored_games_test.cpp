#include <fstream>
#include <set>
#include <sstream>

#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/items/item_collection.h"
#include "game/player/logic/hp.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/warp_memory.h"
#include "tests/game/game_test.h"

using namespace game;

namespace {

const std::filesystem::path kGames = "tests/games";

std::string Read(const std::filesystem::path& path) {
  std::ostringstream text;
  text << std::ifstream(path).rdbuf();
  return text.str();
}

template <class E>
std::string_view NameOf(int number) {
  return engine::NameOf(static_cast<E>(number));
}

/// What players have stored names items, gifts and stages by these numbers, and those in the book by their places.
TEST(StoredNumbersTest, EachNameKeepsItsNumber) {
  const player::ItemCollection book;
  const std::map<std::string, std::function<std::string_view(int)>> kinds{
      {"ItemName", NameOf<ItemName>},
      {"Enchant", NameOf<Gift>},
      {"Stage", NameOf<Stage>},
      {"ItemsOfBook", [&](int place) { return engine::NameOf(book.Items.at(static_cast<std::size_t>(place))); }},
      {"GiftsOfBook", [&](int place) { return engine::NameOf(book.Gifts.at(static_cast<std::size_t>(place))); }}};
  std::istringstream words(Read(kGames / "numbers.txt"));
  const std::function<std::string_view(int)>* name = nullptr;
  int number = 0, count = 0;
  for (std::string word; words >> word; ++number) {
    if (const auto kind = kinds.find(word); kind != kinds.end()) {
      name = &kind->second;
      number = -1;
    } else if (word != "-") {
      EXPECT_EQ((*name)(number), word);
      ++count;
    }
  }
  EXPECT_EQ(count, 101 + 71 + 90 + 32 + 65) << "so many of each kind";
}

/// Games that were played and stored with an earlier version: each goes on as its player left it.
class StoredGamesTest : public GameTest {
 protected:
  std::string Told() {
    std::ostringstream told;
    told << "stage " << engine::NameOf(StageNow()) << "\nHP " << Life().Current() << "\nbag";
    for (const auto& box : Bag().ItemBox) {
      if (box.IsUnlocked) told << ' ' << engine::NameOf(box.ItemData.ItemName());
    }
    told << '\n';
    return told.str();
  }
};

TEST_F(StoredGamesTest, GoOn) {
  int games = 0;
  for (const auto& game : std::filesystem::directory_iterator(kGames)) {
    if (!game.is_directory()) continue;
    std::filesystem::remove_all(session.Files());
    std::filesystem::copy(game, session.Files());
    Restart();
    ASSERT_GE(StepsTo(FlowState::WAIT_FIELD), 0);
    EXPECT_EQ(Told(), Read(game.path() / "told.txt"));
    root.reset();
    ++games;
  }
  EXPECT_GE(games, 2);
}

/// Later versions set up more stones between the old ones: each player knows those that he knew, and no others.
TEST_F(StoredGamesTest, KnowTheSameStonesWhenThereAreMore) {
  const auto known = [this] {
    std::set<Stage> stages;
    for (const auto& stone : Logic().Things.WarpMemory.Data) {
      if (stone.Remembered) stages.insert(stone.StageName);
    }
    return stages;
  };
  std::filesystem::copy(kGames / "TOWER_10", session.Files());
  Restart();
  auto before = known();
  ASSERT_GT(before.size(), 3u);

  DataRoot data = RealData();
  for (const Stage stage : {Stage::FOREST_09, Stage::FOREST_03}) {
    auto& field = std::ranges::find(data.Stages, stage, &DataAsset_Stage::STAGE_ID)->FIELD;
    static_cast<DataAsset_Cell&>(field.MONUMENT) = field.GROUND.front();
    root.reset();
    root = std::make_unique<GameRoot>(data);
    EXPECT_EQ(known(), before) << "before there was one in " << engine::NameOf(stage);
    ASSERT_GE(StepsTo(FlowState::WAIT_FIELD), 0);
    Logic().Things.WarpMemory.Find(stage)->Remembered = true;
    before.insert(stage);
    ASSERT_TRUE(root->Shared.SaveData.Save());
  }
  root.reset();  // before its data
}

}  // namespace
