#include "engine/scribe.h"

#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/log.h"
#include "engine/session.h"
#include "tests/disk.h"

namespace engine {
namespace {

using enum Scribe::State;

class ScribeTest : public testing::Test {
 protected:
  /// Until it is removed, no file of this name can be written.
  std::filesystem::path Block(const std::string& name) const {
    std::filesystem::create_directory(folder / (name + ".new"));
    return folder / (name + ".new");
  }
  static Scribe::State Outcome(Scribe& scribe) {
    while (scribe.Now() == Writing) std::this_thread::yield();
    return scribe.Now();
  }
  /// The files one by one, as they lie beside the save points.
  Scribe::Files OnDisk() const {
    Scribe::Files files;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
      const std::string name = file.path().filename();
      if (!file.is_directory() && !name.starts_with("SavePoint")) files[name] = ReadFile(file.path()).value();
    }
    return files;
  }

  Session session;
  const std::filesystem::path folder = session.Files();
  Scribe::Haste haste;
};

TEST_F(ScribeTest, NobodyWaitsForADiskThatHangs) {
  std::atomic<bool> hangs = true;
  disk::OnCall = [&](disk::Call call) {
    if (call == disk::Call::Write) hangs.wait(true);
    return disk::Fate();
  };
  {
    Scribe scribe;
    for (int i = 0; i <= 10; ++i) EXPECT_EQ(scribe.Write({{"a", std::to_string(i)}, {"b", ""}}), Writing);
    EXPECT_EQ(scribe.Read("a"), "10");
    hangs = false;
    hangs.notify_all();
  }
  disk::OnCall = nullptr;
  EXPECT_EQ(OnDisk(), (Scribe::Files{{"a", "10"}, {"b", ""}})) << "his end waits, and leaves no draft";
}

TEST_F(ScribeTest, APipeInTheFolderHangsNobody) {
  WriteFile(folder / "a", "1");
  for (const char* const name : {"SavePoint_0", "SavePoint_1", "SavePoint_0.new", "Journal", "b"}) {
    ASSERT_EQ(mkfifo((folder / name).c_str(), 0600), 0);
  }
  Scribe scribe;
  EXPECT_EQ(scribe.Read("a"), "1");
  EXPECT_FALSE(scribe.Read("b"));
  scribe.Write({{"a", "2"}, {"b", "2"}});
  EXPECT_TRUE(scribe.Finish());
  EXPECT_EQ(Scribe().Read("b"), "2");
}

TEST_F(ScribeTest, WhatFailedIsToldAndGoesAlongWithTheNext) {
  Scribe scribe;
  const auto block = Block("SavePoint_0");
  scribe.Write({{"a", "1"}, {"b", "1"}});
  EXPECT_EQ(Outcome(scribe), Failed);
  EXPECT_FALSE(scribe.Finish());
  EXPECT_TRUE(OnDisk().empty());
  EXPECT_NE(TakeLog().find("error: Cannot write"), std::string::npos);
  std::filesystem::remove(block);
  scribe.Write({{"b", "2"}, {"c", "2"}});
  EXPECT_EQ(Outcome(scribe), Written);
  EXPECT_EQ(OnDisk(), (Scribe::Files{{"a", "1"}, {"b", "2"}, {"c", "2"}}));
}

TEST_F(ScribeTest, AFileThatCannotTakeItsPlaceCountsWithTheOthers) {
  const std::string bytes("2\n\0 2", 5);
  Scribe().Write({{"a", "1"}, {"b", "1"}});
  const auto block = Block("b");
  Scribe().Write({{"a", "2"}, {"b", bytes}});
  EXPECT_EQ(Scribe().Read("b"), bytes);
  std::filesystem::remove(block);
  Scribe().Write({{"c", "3"}});
  EXPECT_EQ(OnDisk(), (Scribe::Files{{"a", "2"}, {"b", bytes}, {"c", "3"}}));
}

TEST_F(ScribeTest, WhatAnEarlierVersionLeftIsTakenAsItIs) {
  WriteFile(folder / "a", "1");
  WriteFile(folder / "b", "1");
  WriteFile(folder / "Journal", "1 b\n21 c\n3");  // of each file its size, its name and its bytes
  EXPECT_EQ(Scribe().Read("a"), "1");
  EXPECT_EQ(Scribe().Read("b"), "2") << "it was about to put it in place";
  for (const char* journal :
       {"1 a\n2?", "2 a\n2", "1 a", "a\n2", "-1 a\n2", "1 ../a\n2", "99999999999999999999999 a\n"}) {
    WriteFile(folder / "Journal", journal);
    EXPECT_EQ(Scribe().Read("a"), "1") << journal;
    EXPECT_NE(TakeLog().find("error: Damaged"), std::string::npos) << journal;
  }
  Scribe().Write({{"c", "3"}});
  EXPECT_EQ(OnDisk(), (Scribe::Files{{"a", "1"}, {"b", "1"}, {"c", "3"}}));
}

TEST_F(ScribeTest, AnotherProgramHasToWait) {
  const auto others = [] {
    const pid_t child = fork();
    if (child == 0) {
      try {
        Scribe();
        _exit(0);
      } catch (const InUse&) {
        _exit(1);
      }
    }
    int status = 0;
    waitpid(child, &status, 0);
    return WEXITSTATUS(status);
  };
  EXPECT_EQ(others(), 0);
  int ready[2], over[2];
  ASSERT_TRUE(pipe(ready) == 0 && pipe(over) == 0);
  const pid_t first = fork();
  char nothing = 0;
  if (first == 0) {
    const Scribe scribe;
    close(over[1]);
    _exit(write(ready[1], &nothing, 1) == 1 && read(over[0], &nothing, 1) == 0 ? 0 : 1);
  }
  ASSERT_EQ(read(ready[0], &nothing, 1), 1);
  EXPECT_EQ(others(), 1);
  EXPECT_THROW(Scribe(), InUse);
  close(over[1]);
  waitpid(first, nullptr, 0);
  EXPECT_EQ(others(), 0);
  for (const int end : {ready[0], ready[1], over[0]}) close(end);
}

TEST_F(ScribeTest, WhatCannotBeReadNowIsNotTouched) {
  Scribe().Write({{"a", "1"}});
  int fails = 0;
  disk::OnCall = [&](disk::Call call) {
    return call == disk::Call::Read && fails-- > 0 ? disk::Fate{false, false, EIO} : disk::Fate();
  };
  fails = 1;
  EXPECT_EQ(Scribe().Read("a"), "1") << "it is tried again";
  fails = 1000;
  EXPECT_THROW(Scribe(), Unreadable);
  disk::OnCall = nullptr;
  EXPECT_EQ(Scribe().Read("a"), "1");
}

/// The other can never be read again: it lies on a bad sector, or belongs to another user.
TEST_F(ScribeTest, OneSavePointThatCanBeReadIsEnough) {
  const auto lock = [&](const std::string& name) {  // nobody can read a folder as a file
    std::filesystem::remove(folder / name);
    std::filesystem::create_directory(folder / name);
  };
  for (const std::string newest : {"3", "4"}) {
    for (const auto& file : std::filesystem::directory_iterator(folder)) std::filesystem::remove_all(file);
    for (int i = 1; i <= std::stoi(newest); ++i) Scribe().Write({{"a", std::to_string(i)}});
    lock("SavePoint_0");
    {
      Scribe scribe;
      EXPECT_EQ(scribe.Read("a"), newest == "3" ? "2" : "4");
      EXPECT_EQ(scribe.IsMended(), newest == "3") << "the older one is no loss";
      scribe.Write({{"a", "5"}});
      EXPECT_TRUE(scribe.Finish());
    }
    EXPECT_TRUE(std::filesystem::exists(folder / "SavePoint_0.unreadable"));
    EXPECT_EQ(Scribe().Read("a"), "5");
    Scribe().Write({{"a", "6"}});

    lock("SavePoint_0");
    lock("SavePoint_1");
    EXPECT_EQ(Scribe().Read("a"), "6") << "it also lies there alone";
    lock("a");
    EXPECT_EQ(Scribe().Read("a"), "6");
    lock("SavePoint_0");
    lock("SavePoint_1");
    EXPECT_THROW(Scribe(), Unreadable);
    EXPECT_TRUE(std::filesystem::exists(folder / "SavePoint_1")) << "where nothing can be read, nothing is touched";
  }
}

}  // namespace
}  // namespace engine
