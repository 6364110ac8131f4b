#include "engine/file.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/log.h"

namespace engine {
namespace {

class FileTest : public testing::Test {
 protected:
  FileTest() {
    std::string pattern = (std::filesystem::temp_directory_path() / "fileXXXXXX").string();
    folder = mkdtemp(pattern.data());
  }
  ~FileTest() override { std::filesystem::remove_all(folder); }

  std::filesystem::path folder;
};

TEST_F(FileTest, WritesAndReadsWholeFiles) {
  const std::string content("\0one\r\n\xff", 7);
  EXPECT_FALSE(ReadFile(folder / "save"));
  EXPECT_EQ(TakeLog(), "") << "a file that is not there yet is no fault";
  EXPECT_TRUE(WriteFile(folder / "save", "a longer one before"));
  EXPECT_TRUE(WriteFile(folder / "save", content));
  EXPECT_EQ(ReadFile(folder / "save"), content);
}

TEST_F(FileTest, AFailedWriteLeavesTheOldFile) {
  WriteFile(folder / "save", "old");
  rlimit before;
  getrlimit(RLIMIT_FSIZE, &before);
  const rlimit small{1000, before.rlim_max};
  const auto ignore = signal(SIGXFSZ, SIG_IGN);
  setrlimit(RLIMIT_FSIZE, &small);
  const bool written = WriteFile(folder / "save", std::string(5000, 'x'));
  setrlimit(RLIMIT_FSIZE, &before);
  signal(SIGXFSZ, ignore);

  EXPECT_FALSE(written);
  EXPECT_EQ(ReadFile(folder / "save"), "old");
  EXPECT_NE(TakeLog().find("error: Cannot write"), std::string::npos);
}

TEST_F(FileTest, AKilledWriteLeavesAWholeFile) {
  const std::string versions[] = {std::string(300'000, 'a'), std::string(200'000, 'b')};
  WriteFile(folder / "save", versions[0]);
  for (int i = 0; i < 10; ++i) {
    const pid_t writer = fork();
    if (writer == 0) {
      for (int turn = 0;; ++turn) WriteFile(folder / "save", versions[turn % 2]);
    }
    usleep(static_cast<useconds_t>(1000 + 700 * i));
    kill(writer, SIGKILL);
    waitpid(writer, nullptr, 0);
    const auto content = ReadFile(folder / "save");
    ASSERT_TRUE(content == versions[0] || content == versions[1]);
  }
}

}  // namespace
}  // namespace engine
