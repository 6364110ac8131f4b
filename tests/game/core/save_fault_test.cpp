// Whatever becomes of the files, the next start finds one whole save point, and the newest that there can be.

#include <gtest/gtest.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <fstream>
#include <random>

#include "game/core/save/save_data.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "tests/disk.h"

using namespace game;

namespace {

using disk::Call;
using disk::Fate;
using Folder = std::map<std::string, std::string>;  // bytes by name

constexpr int kHalf = -1, kIntroduction = 0;
constexpr int kLast = 3, kOther = 50;  // save points of this game, and of another one

class SaveFaultTest : public testing::Test {
 protected:
  SaveFaultTest() {
    std::filesystem::create_directories(path);
    engine::PrivateFolder(path);
    disk::OnCall = [](Call) { return Fate(); };  // so no disk is waited for
    Play(1, kLast + 1);
    Play(kOther + 1, kOther + kLast + 1);
  }
  ~SaveFaultTest() override {
    disk::OnCall = nullptr;
    engine::PrivateFolder(before);
    std::filesystem::remove_all(path);
  }

  void Put(const Folder& folder) {
    for (const auto& file : std::filesystem::directory_iterator(path)) std::filesystem::remove_all(file);
    for (const auto& [name, bytes] : folder) std::ofstream(path / name, std::ios::binary) << bytes;
  }
  Folder Files() const {
    Folder folder;
    for (const auto& file : std::filesystem::directory_iterator(path)) {
      if (file.is_regular_file()) folder[file.path().filename()] = engine::ReadFile(file.path()).value();
    }
    return folder;
  }

  /// Each save point has its number in all of its records.
  void Play(int first, int last) {
    Put({});
    save::SaveData save;
    int now = 0;
    save.Property.FillIn = [&](save::Property_BinaryData& record) {
      record.CompletedGameCount = now;
      record.NowStageNumber = Stage::FOREST_02;
    };
    save.RespawnTable.FillIn = [&](save::RespawnTable_BinaryData& record) { record.X[1] = now; };
    save.TrackUsagiLink.FillIn = [&](save::TrackUsagiLink_BinaryData& record) { record.FindX = now; };
    save.Inventory.FillIn([&](int, save::Inventory_BinaryData& record) { record.OverHeal = now; });
    save.Chest.FillIn([&](int, save::ItemBank_BinaryData& record) { record.OverHeal = now; });
    for (now = first; now <= last; ++now) {
      save.Save();
      saved[now] = Files();
    }
  }
  /// The number of the save point that a start finds.
  static int Found() {
    save::SaveData kept;
    const save::Property_BinaryData& property = kept.Property.CacheData();
    if (property.NowStageNumber == Stage::INTRODUCTION) return kIntroduction;
    const int number = property.CompletedGameCount;
    bool isWhole = kept.RespawnTable.CacheData().X[1] == number && kept.TrackUsagiLink.CacheData().FindX == number;
    for (int i = 0; i < kBagSlots; ++i) isWhole &= kept.Inventory.CacheData(i).OverHeal == number;
    for (int i = 0; i < kChestSlots; ++i) isWhole &= kept.Chest.CacheData(i).OverHeal == number;
    return isWhole ? number : kHalf;
  }

  std::string Harmed(std::string bytes, bool isCut) {
    if (isCut) return bytes.substr(0, random() % bytes.size());
    char& byte = bytes[random() % bytes.size()];
    byte = static_cast<char>(byte ^ (1 << random() % 8));
    return bytes;
  }

  const std::filesystem::path before = engine::PrivateFolder();
  const std::filesystem::path path =
      std::filesystem::temp_directory_path() / ("ashdrift_fault_" + std::to_string(getpid()));
  std::map<int, Folder> saved;
  std::minstd_rand random{1};
  const int times = getenv("LONG") ? 20 : 1;
};

TEST_F(SaveFaultTest, OneFileOfASavePointIsHarmedOrNotFromIt) {
  for (const auto& [name, bytes] : saved[kLast]) {
    const bool isSavePoint = name.starts_with("SavePoint");
    for (int round = 0; round < (isSavePoint ? 200 : 6) * times; ++round) {
      enum { FLIPPED, CUT, MISSING, OLDER, NEWER, FOREIGN, KINDS };
      const int kind = round % KINDS;
      Folder folder = saved[kLast];
      if (kind == FLIPPED || kind == CUT) folder[name] = Harmed(bytes, kind == CUT);
      if (kind == MISSING) folder.erase(name);
      if (kind == OLDER) folder[name] = saved[kLast - 1][name];
      if (kind == NEWER) folder[name] = saved[kLast + 1][name];
      if (kind == FOREIGN) folder[name] = saved[kOther + kLast][name];
      Put(folder);
      const int found = Found();
      const int least = isSavePoint ? kLast - 1 : kLast;
      ASSERT_GE(found, least) << name << ", kind " << kind << ", round " << round;
      ASSERT_EQ(Found(), found) << "what was mended stays so: " << name << ", kind " << kind << ", round " << round;
    }
  }
}

/// The folder after each renaming of a save, and with a harmed save point that has to be mended.
TEST_F(SaveFaultTest, OneCallOfAStartFails) {
  std::vector<Folder> moments{saved[kLast]};
  for (const char* const name : {"SavePoint_0", "SavePoint_1"}) {
    moments.push_back(saved[kLast]);
    moments.back()[name].resize(10);
  }
  Put(saved[kLast]);
  disk::OnRenamed = [&] { moments.push_back(Files()); };
  {
    save::SaveData save;
    save.Property.FillIn = [](save::Property_BinaryData& record) { record.CompletedGameCount = kLast + 1; };
    save.RespawnTable.FillIn = [](save::RespawnTable_BinaryData& record) { record.X[1] = kLast + 1; };
    save.TrackUsagiLink.FillIn = [](save::TrackUsagiLink_BinaryData& record) { record.FindX = kLast + 1; };
    save.Inventory.FillIn([](int, save::Inventory_BinaryData& record) { record.OverHeal = kLast + 1; });
    save.Chest.FillIn([](int, save::ItemBank_BinaryData& record) { record.OverHeal = kLast + 1; });
    save.Save();
  }
  disk::OnRenamed = nullptr;
  ASSERT_GT(moments.size(), 20u);

  constexpr Fate kFates[] = {
      {false, false, EIO}, {false, false, ENOSPC}, {false, false, EACCES}, {true, false, EIO}, {true, true, 0}};
  for (const Folder& moment : moments) {
    Put(moment);
    const int least = Found();
    ASSERT_GE(least, kLast - 1);
    for (const Fate& fate : kFates) {
      // Each call with `LONG` in the environment, otherwise some.
      for (int at = 0, calls = 1; at < calls; at += 1 + static_cast<int>(random() % 8) / times) {
        Put(moment);
        calls = 0;
        disk::OnCall = [&](Call) { return calls++ == at ? fate : Fate(); };
        const int during = Found();
        disk::OnCall = [](Call) { return Fate(); };
        ASSERT_EQ(during, least) << "call " << at << ", error " << fate.Error;
        ASSERT_EQ(Found(), least) << "the start after it; call " << at << ", error " << fate.Error;
      }
    }
  }
}

/// Games of an earlier version have no seal: what is harmed is lost, but nobody begins anew for that.
TEST_F(SaveFaultTest, OneFileOfAnUnsealedGameIsHarmed) {
  for (const auto& game : std::filesystem::directory_iterator("tests/games")) {
    if (!game.is_directory()) continue;
    Folder whole;
    for (const auto& file : std::filesystem::directory_iterator(game)) {
      if (!file.path().has_extension()) whole[file.path().filename()] = engine::ReadFile(file.path()).value();
    }
    for (const auto& [name, bytes] : whole) {
      for (int round = 0; round < 12 * times; ++round) {
        Folder folder = whole;
        if (round == 0) folder.erase(name);
        if (round > 0) folder[name] = Harmed(bytes, round % 2);
        Put(folder);
        save::SaveData kept;
        ASSERT_NE(kept.Property.CacheData().NowStageNumber, Stage::INTRODUCTION) << name << ", round " << round;
        for (int i = 0; i < kBagSlots; ++i) {
          ASSERT_NE(kept.Inventory.CacheData(i).ItemName, ItemName::USAGI_SWORD_ALIVE) << name << ", " << round;
        }
      }
    }
  }
}

}  // namespace
