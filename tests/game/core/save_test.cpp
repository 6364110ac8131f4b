#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <random>

#include "engine/log.h"
#include "game/core/save/kept.h"
#include "game/core/save/save_data.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"

using namespace game;

namespace {

/// Each test has a private folder of its own.
class SaveTest : public testing::Test {
 protected:
  SaveTest() {
    std::filesystem::create_directories(folder);
    engine::PrivateFolder(folder);
  }
  ~SaveTest() override {
    engine::PrivateFolder(before);
    std::filesystem::remove_all(folder);
  }

  int Files() const { return static_cast<int>(std::distance(std::filesystem::directory_iterator(folder), {})); }

  std::filesystem::path before = engine::PrivateFolder();
  std::filesystem::path folder = std::filesystem::temp_directory_path() / ("ashdrift_save_" + std::to_string(getpid()));
};

/// As text: "[0]*12" is a run of zeros.
std::string Shown(std::string_view bytes) {
  std::string shown;
  for (std::size_t i = 0, run; i < bytes.size(); i += run) {
    run = std::min(bytes.find_first_not_of(bytes[i], i), bytes.size()) - i;
    const int byte = static_cast<unsigned char>(bytes[i]);
    const std::string one = byte > 32 && byte < 127 ? std::string(1, bytes[i]) : "[" + std::to_string(byte) + "]";
    if (run > 3) {
      shown += one + "*" + std::to_string(run);
    } else {
      for (std::size_t n = 0; n < run; ++n) shown += one;
    }
  }
  return shown;
}

TEST_F(SaveTest, TheBytesOfEachRecordStayAsTheyAre) {
  save::SavedItem item;
  item.ItemName = ItemName::CURRY;
  item.HP = 300;
  item.EatedRespawnID[1] = 7;
  item.IntEnchants[0] = Gift::REGEN;
  save::Inventory_BinaryData box;
  static_cast<save::SavedItem&>(box) = item;
  box.Unlock = true;
  box.EquipState = EquipState::SUB;
  save::ItemBank_BinaryData bank;
  static_cast<save::SavedItem&>(bank) = item;
  save::TrackUsagiLink_BinaryData link;
  static_cast<save::SavedItem&>(link) = item;
  save::RespawnTable_BinaryData respawn;
  respawn.IntState[255] = 3;
  respawn.X[1] = -1;
  save::ItemCollection_BinaryData collection;
  collection.Enchant[127] = true;

  EXPECT_EQ(Shown(save::ToBytes(save::Property_BinaryData())),
            "[0][1][0][0][0][255]*4[1][0]*7[12][2][0][0][0][8]Ashdrift[5][1][0][0][0]7GameSystem.Singleton.Binary"
            "SaveData.Property_BinaryData[31][0][0][0][14]NowStageNumber[18]CompletedGameCount[11]UseLanguage[8]N"
            "utrient[15]SoundVolume_BGM[14]SoundVolume_SE[16]FlickRatioVolume[15]DPIFactorVolume[16]OptionMapDisp"
            "lay[17]InventoryWindow_X[17]InventoryWindow_Y[17]BagToggleWindow_X[17]BagToggleWindow_Y[16]ExchangeW"
            "indow_X[16]ExchangeWindow_Y[15]CockpitWindow_X[15]CockpitWindow_Y[11]MapWindow_X[11]MapWindow_Y[18]I"
            "temDetailWindow_X[18]ItemDetailWindow_Y[9]LeftPad_X[9]LeftPad_Y[9]LeftPad_W[9]LeftPad_H[9]LeftPad_L["
            "10]RightPad_X[10]RightPad_Y[10]RightPad_W[10]RightPad_H[10]RightPad_L[0]*31[8]*8[1][11]*16[8][11]*4["
            "8][2][0][0][0][1][0]*7+[0][0][0][32][0][0][0]K[0][0][0]<[0][0][0][15][0][0][0]d[0][0][0][1][0][0][17"
            "6]A[0][0][32][194][0][0][132]B[0][0][152]A[0][0][132][194][0][0][152]A[0]*18P[194][0][0][16][194][0]"
            "[0][28][194][0][0][128][195][0][0][152]B[0][0][128]C[0]*6[28]B[0][0][128][195][0][0][152]B[0][0][128"
            "]C[1][0][0][0][11]");
  EXPECT_EQ(Shown(save::ToBytes(box)),
            "[0][1][0][0][0][255]*4[1][0]*7[12][2][0][0][0][8]Ashdrift[5][1][0][0][0]8GameSystem.Singleton.Binary"
            "SaveData.Inventory_BinaryData[9][0][0][0][6]Unlock[10]EquipState[8]ItemName[2]HP[8]OverHeal[9]CountS"
            "oot[13]ThisRespawnID[14]EatedRespawnID[11]IntEnchants[0]*7[7][7][1][8]*8[2][0][0][0][1][2][0][0][0]@"
            "[0][0][0],[1][0]*14[9][3][0][0][0][9][4][0][0][0][15][3][0][0][0][9][0][0][0][8][0]*4[7][0]*31[15][4"
            "][0][0][0][9][0][0][0][8]#[0]*35[11]");
  EXPECT_EQ(Shown(save::ToBytes(bank)),
            "[0][1][0][0][0][255]*4[1][0]*7[12][2][0][0][0][8]Ashdrift[5][1][0][0][0]7GameSystem.Singleton.Binary"
            "SaveData.ItemBank_BinaryData[7][0][0][0][8]ItemName[2]HP[8]OverHeal[9]CountSoot[13]ThisRespawnID[14]"
            "EatedRespawnID[11]IntEnchants[0]*5[7][7][8]*7[2][0][0][0]@[0][0][0],[1][0]*14[9][3][0][0][0][9][4][0"
            "][0][0][15][3][0][0][0][9][0][0][0][8][0]*4[7][0]*31[15][4][0][0][0][9][0][0][0][8]#[0]*35[11]");
  EXPECT_EQ(Shown(save::ToBytes(link)),
            "[0][1][0][0][0][255]*4[1][0]*7[12][2][0][0][0][8]Ashdrift[5][1][0][0][0]=GameSystem.Singleton.Binary"
            "SaveData.TrackUsagiLink_BinaryData[13][0][0][0][16]RemovedThisWorld[15]FindInInventory[14]FindInItem"
            "Bank[13]FindStageName[5]FindX[5]FindY[8]ItemName[2]HP[8]OverHeal[9]CountSoot[11]IntEnchants[13]ThisR"
            "espawnID[14]EatedRespawnID[0]*10[7][0][7][1][1][1][8]*10[2][0]*4[1][0]*5[255]*8@[0][0][0],[1][0]*10["
            "9][3][0]*7[9][4][0][0][0][15][3][0][0][0][9][0][0][0][8]#[0]*35[15][4][0][0][0][9][0][0][0][8][0]*4["
            "7][0]*31[11]");
  EXPECT_EQ(Shown(save::ToBytes(respawn)),
            "[0][1][0][0][0][255]*4[1][0]*7[12][2][0][0][0][8]Ashdrift[5][1][0][0][0];GameSystem.Singleton.Binary"
            "SaveData.RespawnTable_BinaryData[4][0][0][0][8]IntState[12]IntStageName[1]X[1]Y[7]*4[8]*4[2][0][0][0"
            "][9][3][0][0][0][9][4][0][0][0][9][5][0][0][0][9][6][0][0][0][15][3][0]*4[1][0][0][8][0]*1020[3][0]["
            "0][0][15][4][0]*4[1][0][0][8][0]*1024[15][5][0]*4[1][0][0][8][0]*4[255]*4[0]*1016[15][6][0]*4[1][0]["
            "0][8][0]*1024[11]");
  EXPECT_EQ(Shown(save::ToBytes(collection)),
            "[0][1][0][0][0][255]*4[1][0]*7[12][2][0][0][0][8]Ashdrift[5][1][0][0][0]=GameSystem.Singleton.Binary"
            "SaveData.ItemCollection_BinaryData[2][0][0][0][4]Item[7]Enchant[7][7][1][1][2][0][0][0][9][3][0][0]["
            "0][9][4][0][0][0][15][3][0][0][0]@[0][0][0][1][0]*64[15][4][0][0][0][128][0][0][0][1][0]*127[1][11]");
  EXPECT_EQ(Shown(save::ToBytes(save::WarpPoint_BinaryData())),
            "[0][1][0][0][0][255]*4[1][0]*7[12][2][0][0][0][8]Ashdrift[5][1][0][0][0]8GameSystem.Singleton.Binary"
            "SaveData.WarpPoint_BinaryData[2][0][0][0][17]UnlockedWarpPoint[13]UnlockedStage[7][7][1][8][2][0][0][0]"
            "[9][3][0][0][0][9][4][0][0][0][15][3][0][0][0][16][0][0][0][1][1][0]*15[15][4][0][0][0][16][0][0][0]"
            "[8][0]*64[11]");
}

TEST_F(SaveTest, AFirstGameBeginsWithOneSwordAndFiveEmptyBoxes) {
  save::SaveData save;
  EXPECT_EQ(save.Property.CacheData(), save::Property_BinaryData());
  EXPECT_TRUE(save.WarpPoint.CacheData().UnlockedWarpPoint[0]);
  EXPECT_EQ(Files(), 6) << "five records, and a save point";
  EXPECT_EQ(save.Inventory.CacheData(0).ItemName, ItemName::USAGI_SWORD_ALIVE);
  EXPECT_TRUE(save.Inventory.CacheData(5).Unlock);
  EXPECT_FALSE(save.Inventory.CacheData(6).Unlock);
  EXPECT_EQ(save.Chest.CacheData(0).ItemName, ItemName::MEAT_GRILL);
  EXPECT_EQ(Files(), 6) << "slots have no file before they change";
  EXPECT_NE(engine::TakeLog().find("No Load Data. " + (folder / "PropertySaveData").string()), std::string::npos);
}

TEST_F(SaveTest, OnlyWhatChangedIsWritten) {
  save::SaveData save;
  int soot = 0;
  save.Inventory.FillIn([&](int slot, save::Inventory_BinaryData& box) { box.CountSoot = slot == 2 ? soot : 0; });
  EXPECT_TRUE(save.Save());
  EXPECT_EQ(Files(), 7) << "none of the slots, and a second save point";
  soot = 12;
  EXPECT_TRUE(save.Save());
  EXPECT_EQ(Files(), 8);
  EXPECT_EQ(save::SaveData().Inventory.CacheData(2).CountSoot, 12);
  EXPECT_TRUE(save.Erase());
  EXPECT_EQ(save::SaveData().Inventory.CacheData(2).CountSoot, 0);
}

/// No list names such a record: only its feature does.
TEST_F(SaveTest, ARecordOfAFeatureIsSavedAndErasedWithAllOthers) {
  const auto read = [] {
    save::SaveData save;
    return save::Kept<save::WarpPoint_BinaryData>(save.Scribe, "DrumSaveData").CacheData().UnlockedWarpPoint[4];
  };
  save::SaveData save, other;
  save::Kept<save::WarpPoint_BinaryData> drums(save.Scribe, "DrumSaveData");
  drums.FillIn = [](save::WarpPoint_BinaryData& now) { now.UnlockedWarpPoint[4] = true; };
  EXPECT_TRUE(other.Save());
  EXPECT_FALSE(read());
  EXPECT_TRUE(save.Save());
  EXPECT_TRUE(read());
  EXPECT_TRUE(save.Erase());
  EXPECT_FALSE(read());
}

TEST_F(SaveTest, ASaveThatFailedIsToldAndTriedAgain) {
  save::SaveData save;
  save.WarpPoint.FillIn = [](save::WarpPoint_BinaryData& now) { now.UnlockedWarpPoint[3] = true; };
  engine::PrivateFolder(folder / "missing");
  EXPECT_FALSE(save.WarpPoint.Save());
  EXPECT_FALSE(save.WarpPoint.Save());
  EXPECT_FALSE(save.Erase());
  engine::PrivateFolder(folder);
  EXPECT_TRUE(save.WarpPoint.Save());
  EXPECT_TRUE(save::SaveData().WarpPoint.CacheData().UnlockedWarpPoint[3]);
}

TEST_F(SaveTest, ADeletionThatFailedNeverComesLater) {
  const engine::Scribe::Haste haste;
  {
    save::SaveData save;
    save.Property.FillIn = [](save::Property_BinaryData& now) { now.CompletedGameCount = 3; };
    save.Save();
    ASSERT_TRUE(save.Scribe.Finish());
    engine::PrivateFolder(folder / "missing");
    EXPECT_FALSE(save.Erase());
    engine::PrivateFolder(folder);
    EXPECT_EQ(save.Property.CacheData().CompletedGameCount, 3);
  }
  EXPECT_EQ(save::SaveData().Property.CacheData().CompletedGameCount, 3);
}

TEST_F(SaveTest, ADamagedFileIsSetAsideAndNamed) {
  const std::string sound = save::ToBytes(save::Property_BinaryData());
  engine::WriteFile(folder / "PropertySaveData", sound.substr(0, sound.size() / 2));
  EXPECT_EQ(save::SaveData().Property.CacheData(), save::Property_BinaryData());
  EXPECT_TRUE(std::filesystem::exists(folder / "PropertySaveData.damaged"));
  EXPECT_NE(engine::TakeLog().find("PropertySaveData: the file is cut off"), std::string::npos);
}

/// A later version has one member more and a longer row, an earlier one has fewer of both.
TEST_F(SaveTest, RecordsOfOtherVersionsGoOn) {
  save::TrackUsagiLink_BinaryData link;
  link.FindX = 7;
  link.EatedRespawnID[8] = 9;
  auto members = save::MembersIn(link);
  const auto earlier = std::vector(members.begin(), members.end() - 2);
  int more = 5;
  std::array<int, 11> longer{1, 0, 0, 0, 0, 0, 0, 0, 9, 10, 11};
  members.back() = save::ToMember("EatedRespawnID", longer);
  members.insert(members.begin(), save::ToMember("More", more));
  const std::string later = save::Encode(link.kClass, members);

  std::string fault;
  std::vector<save::UnknownMember> rest;
  auto read = save::ToRecord<save::TrackUsagiLink_BinaryData>(save::Encode(link.kClass, earlier), fault, rest);
  ASSERT_TRUE(read) << fault;
  EXPECT_EQ(read->FindX, 7);
  EXPECT_EQ(read->EatedRespawnID[8], 0) << "its default";

  read = save::ToRecord<save::TrackUsagiLink_BinaryData>(later, fault, rest);
  ASSERT_TRUE(read) << fault;
  EXPECT_EQ(read->FindX, 7);
  EXPECT_EQ(read->EatedRespawnID[8], 9);
  more = longer[0] = longer[10] = 0;
  const std::string again = save::ToBytes(*read, rest);
  std::vector<save::UnknownMember> none;
  EXPECT_EQ(save::Decode(again, link.kClass, members, none), "");
  EXPECT_TRUE(none.empty());
  EXPECT_EQ(more, 5) << "what is unknown is kept";
  EXPECT_EQ(longer[0], 1);
  EXPECT_EQ(longer[10], 11);
}

TEST_F(SaveTest, NoBytesHarmTheReader) {
  std::mt19937 random(1);
  save::Inventory_BinaryData box;
  box.ItemName = ItemName::CURRY;
  const std::string sound = save::ToBytes(box);
  std::string fault;
  std::vector<save::UnknownMember> rest;
  ASSERT_EQ(save::ToRecord<save::Inventory_BinaryData>(sound, fault, rest), box);
  for (int i = 0; i < 20000; ++i) {
    std::string bytes = sound;
    for (unsigned n = 0; n < 1 + random() % 3; ++n) bytes[random() % bytes.size()] = static_cast<char>(random());
    if (random() % 4 == 0) bytes.resize(random() % bytes.size());
    const auto read = save::ToRecord<save::Inventory_BinaryData>(bytes, fault, rest);
    if (!read) continue;
    EXPECT_GE(read->ItemName, ItemName::NONE) << "a number may be that of a later version";
    EXPECT_LE(read->EquipState, EquipState::SUB);
    for (const int id : read->EatedRespawnID) EXPECT_TRUE(id >= 0 && id < 256);
  }
  box.ThisRespawnID = 256;
  box.HP = -1;
  box.CountSoot = 1'000'000;
  const auto bound = save::ToRecord<save::Inventory_BinaryData>(save::ToBytes(box), fault, rest);
  EXPECT_EQ(bound->ThisRespawnID, 0);
  EXPECT_EQ(bound->HP, 0);
  EXPECT_EQ(bound->CountSoot, 100);
  EXPECT_FALSE(save::ToRecord<save::ItemBank_BinaryData>(sound, fault, rest));
}

/// A process saves without end until it is killed; what it leaves must be a whole record, and none older than the last
/// save that it reported.
TEST_F(SaveTest, AKillAtAnyMomentLosesNothing) {
  std::mt19937 random(2);
  const int kills = getenv("LONG") ? 200 : 10;
  constexpr int kRoom = 100;  // numbers that the record can hold there
  for (int kill = 0, last = 0; kill < kills; ++kill) {
    int reports[2];
    ASSERT_EQ(pipe(reports), 0);
    const pid_t child = fork();
    if (child == 0) {
      const engine::Scribe::Haste haste;
      save::SaveData save;
      int count = last;
      save.Property.FillIn = [&](save::Property_BinaryData& now) { now.CompletedGameCount = count % kRoom; };
      for (;;) {
        ++count;
        save.Property.Save();
        while (save.Scribe.Now() == engine::Scribe::State::Writing) usleep(20);
        if (save.Scribe.Now() != engine::Scribe::State::Written ||
            write(reports[1], &count, sizeof count) != sizeof count)
          _exit(1);
      }
    }
    close(reports[1]);
    usleep(static_cast<useconds_t>(random() % 15000));
    ::kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    while (read(reports[0], &last, sizeof last) == sizeof last) continue;
    close(reports[0]);
    const int kept = save::SaveData().Property.CacheData().CompletedGameCount;
    ASSERT_TRUE(kept == last % kRoom || kept == (last + 1) % kRoom) << kept << " after " << last;
    last = kept;
  }
  EXPECT_FALSE(std::filesystem::exists(folder / "PropertySaveData.damaged"));
}

/// As the program does it: the disk is left to a scribe, who may be several save points behind.
TEST_F(SaveTest, AKillLeavesNoHalfOfASavePoint) {
  std::mt19937 random(3);
  for (int kill = 0; kill < (getenv("LONG") ? 200 : 20); ++kill) {
    int begun[2];
    ASSERT_EQ(pipe(begun), 0);
    const pid_t child = fork();
    if (child == 0) {
      const engine::Scribe::Haste haste;
      save::SaveData save;
      int count = 0;
      save.Property.FillIn = [&](save::Property_BinaryData& now) { now.CompletedGameCount = count; };
      save.Inventory.FillIn([&](int slot, save::Inventory_BinaryData& box) { box.OverHeal = slot < 8 ? count : 0; });
      for (count = 1; save.Save(); ++count) {
        if (count % 3 == 0) save.Scribe.Finish();
        if (count == 3) close(begun[1]);
      }
      _exit(1);
    }
    close(begun[1]);
    char nothing;
    EXPECT_EQ(read(begun[0], &nothing, 1), 0);
    close(begun[0]);
    usleep(static_cast<useconds_t>(random() % 20000));
    ::kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    save::SaveData kept;
    const int count = kept.Property.CacheData().CompletedGameCount;
    ASSERT_GE(count, 3);
    for (int slot = 0; slot < 8; ++slot) ASSERT_EQ(kept.Inventory.CacheData(slot).OverHeal, count);
  }
}

}  // namespace
