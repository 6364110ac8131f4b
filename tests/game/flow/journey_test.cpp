// One long sitting, by touches alone, through all of the flow but its endings; and the same, cut off at every moment.

#include <fstream>
#include <map>
#include <set>

#include "engine/application.h"
#include "engine/random.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/text_id.h"
#include "game/player/items/item_box.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/windows/drag_frame.h"
#include "tests/disk.h"
#include "tests/game/game_test.h"
#include "tests/play/sight.h"
#include "tests/play/thumbs.h"

using namespace game;

namespace {

using enum FlowState;
using Folder = std::map<std::string, std::string>;  // bytes by name

constexpr int kPatience = 10 * 60 * 60;   // steps
constexpr engine::Point kMoved{20, -12};  // so far he moves the gauges

/// Somebody at the game.
class Sitting : public GameTest {
 public:
  void TestBody() override {}

  /// From the title to a game that he has ended himself.
  void PlayAndQuit() {
    engine::SeedRandom(1);
    Restart();
    TravelTo(Stage::ASH_DRIFT_03);
    LoseAndChoose("Button_GameOver_Retry");
    ASSERT_EQ(StageNow(), Stage::ASH_DRIFT_03);
    TravelTo(Stage::FOREST_01);
    LoseAndChoose("Button_GameOver_Recall");
    ASSERT_EQ(StageNow(), Stage::LOBBY);
    UseChest();
    WalkTo(Logic().Things.Monument.Location.X);
    Do(hands_->Warp(Stage::ASH_DRIFT_02));
    Await([&] { return Plays(Stage::ASH_DRIFT_02); });
    ChangeOptions();
    session.Screen.PressBack();
    Do(hands_->Wait(0.5f));
    Do(hands_->Tap("AndroidBackButtonQuit", "YES"));
    EXPECT_TRUE(engine::QuitAsked());
  }

  /// Until he may play, or sees the title.
  void GoOn() {
    Restart();
    Await([&] { return Is(WAIT_FIELD) || Is(FIRST_TIME_OPENING_WAIT); });
  }

  void LeaveThisStage() {
    const Stage first = StageNow();
    Travel([&] { return StageNow() != first; });
  }

  /// Where he is and what he has.
  std::string Belongings() {
    std::string text(engine::NameOf(StageNow()));
    EachItem([&](const ItemData& item) {
      text += item.Exists() ? " " + std::string(engine::NameOf(item.ItemName())) + std::to_string(item.Soot()) : " -";
    });
    for (const auto& box : Player().Inventory.ItemBox) text += box.IsUnlocked ? 'o' : 'x';
    for (const auto& point : Logic().Things.WarpMemory.Data) text += point.Remembered ? 'o' : 'x';
    return text;
  }

  void ExpectNothingHalfMadeOrDoubled() {
    const auto& boxes = Player().Inventory.ItemBox;
    EXPECT_EQ(std::ranges::count_if(boxes, [](const auto& box) { return box.EquipState == EquipState::MAIN; }), 1);
    std::set<int> owners;
    int rabbits = 0;
    EachItem([&](const ItemData& item) {
      if (!item.Exists()) return;
      rabbits += item.Has(Gift::USAGI_LINK);
      EXPECT_TRUE(item.ItemName() != ItemName::USAGI_SWORD_ALIVE || StageNow() == Stage::INTRODUCTION);
      const auto* const owner = Logic().RespawnTable.FindRow(item.RespawnID());
      if (!owner) return;
      EXPECT_TRUE(owners.insert(owner->RespawnID()).second);
      EXPECT_EQ(owner->EnemyName(), Enemy::NONE) << "he would drop it again";
    });
    EXPECT_EQ(rabbits + (Player().RabbitLinkTrack.Find().FindStageName != Stage::NONE), 1);
  }

  Folder Files() const {
    Folder folder;
    for (const auto& file : std::filesystem::directory_iterator(session.Files())) {
      folder[file.path().filename()] = engine::ReadFile(file.path()).value();
    }
    return folder;
  }
  void Files(const Folder& folder) const {
    for (const auto& file : Files()) std::filesystem::remove(session.Files() / file.first);
    for (const auto& [name, bytes] : folder) std::ofstream(session.Files() / name, std::ios::binary) << bytes;
  }

  GameRoot& Game() { return *root; }

  std::function<void()> OnStep;
  std::set<FlowState> Seen;

 private:
  bool Is(FlowState state) const { return root->Flow.State() == state; }
  bool Plays(Stage stage) { return Is(WAIT_FIELD) && StageNow() == stage; }

  void EachItem(const std::function<void(const ItemData&)>& look) {
    for (const auto& box : Player().Inventory.ItemBox) look(box.ItemData);
    for (const auto& item : Logic().Things.Chest.ItemData) look(item);
  }

  void Restart() {
    GameTest::Restart();
    hands_.emplace(fingers_, root->World, Player().Inventory);
  }

  void Until(const std::function<bool()>& isDone, const std::function<void()>& step) {
    for (int steps = 0; !HasFatalFailure() && !isDone(); ++steps) {
      ASSERT_LT(steps, kPatience) << engine::NameOf(root->Flow.State()) << " in " << engine::NameOf(StageNow());
      step();
      Seen.insert(root->Flow.State());
      if (OnStep) OnStep();
    }
  }
  void Await(const std::function<bool()>& isDone) {
    Until(isDone, [&] {
      fingers_.Step();
      session.Steps(1);
    });
  }
  void Do(engine::Script deed) {
    Await([&] { return deed.Continue(); });
  }

  void Travel(const std::function<bool()>& isThere) {
    Thumbs thumbs(session, *root, Skill::GOOD);
    Until(isThere, [&] { thumbs.Step(); });
  }
  void TravelTo(Stage stage) {
    Travel([&] { return StageNow() == stage; });
    Await([&] { return Plays(stage); });
  }

  void WalkTo(int x) {
    Await([&] {
      if (!fingers_.IsRested() || Player().Grid.IsMoving()) return false;
      if (Player().Grid.X() == x) return true;
      fingers_.Tap(Player().Grid.X() < x ? Fingers::kRightPad : Fingers::kLeftPad, 40);
      return false;
    });
  }

  /// He walks up to the first foe and does not lift a finger.
  void LoseAndChoose(std::string_view button) {
    const auto isAtHim = [&](const auto& slot) {
      const auto& foe = slot.Logic;
      return foe.HP.Current() > 0 && !foe.Parameter.IsBarricade && foe.Grid.Y() == Player().Grid.Y() &&
             foe.Grid.X() <= Player().Grid.X() + 1;
    };
    Await([&] {
      if (Is(WAIT_FIELD) && fingers_.IsRested() && std::ranges::none_of(Player().Enemies.All, isAtHim)) {
        fingers_.Tap(Fingers::kRightPad, 40);
      }
      return See(button, "UI_Button").has_value();
    });
    Do(hands_->Tap(button, "UI_Button"));
    Await([&] { return Is(WAIT_FIELD); });
    EXPECT_EQ(Player().HP.Current(), Player().HP.Max());
  }

  /// The meat goes into his bag, and back.
  void UseChest() {
    const auto& chest = Logic().Things.Chest;
    const auto& boxes = Player().Inventory.ItemBox;
    WalkTo(chest.Location.X);
    const auto empty = std::ranges::find_if(boxes, [](const auto& box) { return box.IsEmpty(); });
    Do(hands_->Wait(1));
    Do(hands_->Fetch(0));
    ASSERT_EQ(empty->ItemData.ItemName(), ItemName::MEAT_GRILL);
    Do(hands_->Throw(static_cast<int>(empty - boxes.begin()), 0));
    Do(hands_->CloseBag());
    Do(hands_->Wait(1));
    ASSERT_TRUE(chest.ItemData[0].Exists());
  }

  void ChangeOptions() {
    constexpr int kGerman = 3;
    Do(hands_->Tap("OptionToggle", "UI_PushButton"));
    Do(hands_->Wait(0.5f));
    Do(hands_->Tap("OptionWindow", "LanguageButton"));
    Do(hands_->Tap("OptionLanguage", "LanguageButton", kGerman));
    Do(hands_->Tap("OptionLanguage", "Close"));
    const std::optional<engine::Point> handle = See("Button_DragCockpict", "Face");
    ASSERT_TRUE(handle);
    session.Press(*handle);
    session.Move(*handle + kMoved);
    session.Release(*handle + kMoved);
    Do(hands_->Wait(0.5f));
    Do(hands_->Tap("OptionToggle", "UI_PushButton"));
  }

  Fingers fingers_{session};
  std::optional<Hands> hands_;
};

TEST(JourneyTest, HePlaysDiesTravelsQuitsAndGoesOnWhereHeWas) {
  Sitting player;
  ASSERT_NO_FATAL_FAILURE(player.PlayAndQuit());
  const std::string belongings = player.Belongings();
  const std::string english = RealData().TextOf(TextID::BUTTON_TITLE_RETRY);

  player.GoOn();
  EXPECT_EQ(player.Belongings(), belongings);
  EXPECT_TRUE(belongings.starts_with("ASH_DRIFT_02"));
  EXPECT_EQ(ChosenLanguage(), SystemLanguage::German);
  EXPECT_NE(RealData().TextOf(TextID::BUTTON_TITLE_RETRY), english);
  EXPECT_EQ(player.Game().UI.CockpitFrame.Place().x, kMoved.x);
  EXPECT_EQ(player.Game().UI.CockpitFrame.Place().y, kMoved.y);
  for (const auto state :
       {FIRST_TIME_OPENING_WAIT, FIRST_TIME_INTRO_IN, TRANS_INTRO, FIELD_JOINT, TRANS_AREA, PLAYER_DEAD,
        DEAD_RECALL_TO_START_POINT, FIRST_TIME_LOBBY_IN, DEAD_RECALL_TO_LOBBY, WARP, FIELD_IN}) {
    EXPECT_TRUE(player.Seen.contains(state)) << engine::NameOf(state);
  }
}

/// The game that a start finds in the files.
std::string KeptGame() {
  save::SaveData kept;
  std::string bytes = save::ToBytes(kept.Property.CacheData()) + save::ToBytes(kept.RespawnTable.CacheData()) +
                      save::ToBytes(kept.TrackUsagiLink.CacheData()) + save::ToBytes(kept.WarpPoint.CacheData());
  for (int i = 0; i < kBagSlots; ++i) bytes += save::ToBytes(kept.Inventory.CacheData(i));
  for (int i = 0; i < kChestSlots; ++i) bytes += save::ToBytes(kept.Chest.CacheData(i));
  for (auto& thing : kept.LeftThings.Files) bytes += save::ToBytes(thing.CacheData());
  return bytes;
}

TEST(JourneyTest, KilledAtAnyMomentHeGoesOnFromASavePoint) {
  struct Point {
    std::vector<Folder> Moments;  // while it was written
    Folder Whole;
    std::string Belongings;
  };
  std::vector<Point> points(1);
  Sitting player;
  disk::OnRenamed = [&] { points.back().Moments.push_back(player.Files()); };
  player.OnStep = [&] {
    Point& point = points.back();
    if (point.Moments.empty()) return;
    point.Whole = player.Files();
    point.Belongings = player.Belongings();
    points.emplace_back();
  };
  player.PlayAndQuit();
  disk::OnRenamed = player.OnStep = nullptr;
  points.pop_back();
  ASSERT_GT(points.size(), 20u);

  player.Files({});
  std::string before = KeptGame();
  for (const Point& point : points) {
    SCOPED_TRACE(point.Belongings);
    player.Files(point.Whole);
    const std::string after = KeptGame();
    for (const Folder& moment : point.Moments) {
      player.Files(moment);
      const std::string found = KeptGame();
      ASSERT_TRUE(found == before || found == after) << "half of a save point";
    }
    if (std::exchange(before, after) == after) continue;  // only the collection has grown
    player.GoOn();
    EXPECT_EQ(player.Belongings(), point.Belongings);
    player.ExpectNothingHalfMadeOrDoubled();
    ASSERT_NO_FATAL_FAILURE(player.LeaveThisStage());
  }
}

}  // namespace
