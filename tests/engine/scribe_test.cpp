#include "engine/scribe.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/file.h"
#include "engine/log.h"
#include "engine/session.h"

namespace engine {
namespace {

using enum Scribe::State;

class ScribeTest : public testing::Test {
 protected:
  ScribeTest() { TakeLog(); }

  /// Until it is removed, no file of this name can be written.
  std::filesystem::path Block(const std::string& name) const {
    std::filesystem::create_directory(folder / (name + ".new"));
    return folder / (name + ".new");
  }
  static Scribe::State Outcome(Scribe& scribe) {
    while (scribe.Now() == Writing) std::this_thread::yield();
    return scribe.Now();
  }
  Scribe::Files OnDisk() const {
    Scribe::Files files;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
      if (!file.is_directory()) files[file.path().filename()] = ReadFile(file.path()).value();
    }
    return files;
  }

  Session session;
  const std::filesystem::path folder = session.Files();
  Scribe::Haste haste;
};

TEST_F(ScribeTest, NobodyWaitsForADiskThatHangs) {
  {
    Scribe scribe;
    const std::filesystem::path pipe = folder / "Journal.new";  // who writes into it waits for a reader
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    for (int i = 0; i <= 10; ++i) EXPECT_EQ(scribe.Write({{"a", std::to_string(i)}, {"b", ""}}), Writing);
    EXPECT_EQ(scribe.Read("a"), "10");
    const int reader = open(pipe.c_str(), O_RDONLY);
    while (std::filesystem::is_fifo(pipe)) std::this_thread::yield();
    close(reader);
  }
  EXPECT_EQ(OnDisk(), (Scribe::Files{{"a", "10"}, {"b", ""}})) << "his end waits, and leaves no draft";
}

TEST_F(ScribeTest, WhatFailedIsToldAndGoesAlongWithTheNext) {
  Scribe scribe;
  const auto block = Block("Journal");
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
  Scribe().Write({{"c", "3"}});
  std::filesystem::remove(block);
  EXPECT_TRUE(Scribe().Finish());
  EXPECT_EQ(OnDisk(), (Scribe::Files{{"a", "2"}, {"b", bytes}, {"c", "3"}}));
}

TEST_F(ScribeTest, ADamagedJournalIsToldAndHarmsNothing) {
  Scribe().Write({{"a", "1"}});
  for (const char* journal :
       {"1 a\n2?", "2 a\n2", "1 a", "a\n2", "-1 a\n2", "1 ../a\n2", "99999999999999999999999 a\n"}) {
    WriteFile(folder / "Journal", journal);
    EXPECT_TRUE(Scribe().Finish());
    EXPECT_EQ(OnDisk(), (Scribe::Files{{"a", "1"}})) << journal;
    EXPECT_NE(TakeLog().find("error: Damaged"), std::string::npos) << journal;
  }
}

}  // namespace
}  // namespace engine
