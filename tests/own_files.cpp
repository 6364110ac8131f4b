#include <cstdlib>

#include "engine/file.h"

namespace {

/// What tests save lies in a folder of this run, never among the player's files.
class OwnFiles : public testing::Environment {
 public:
  void SetUp() override {
    std::string folder = (std::filesystem::temp_directory_path() / "ashdrift_testXXXXXX").string();
    ASSERT_NE(mkdtemp(folder.data()), nullptr);
    folder_ = folder;
    engine::PrivateFolder(folder_);
  }
  void TearDown() override { std::filesystem::remove_all(folder_); }

 private:
  std::filesystem::path folder_;
};

[[maybe_unused]] const auto* const kOwnFiles = testing::AddGlobalTestEnvironment(new OwnFiles);

}  // namespace
