#include <gtest/gtest.h>

#include <fstream>

#include "engine/file.h"
#include "game/core/load/data_file.h"
#include "game/names/text_id.h"

using namespace game;

namespace {

/// Windows call texts by names that only data bears. This makes them known to tests that read no data.
class TextNames : public testing::Environment {
 public:
  void SetUp() override {
    std::vector<std::string> names{"NONE"};
    const auto take = [&names](const std::filesystem::path& file, const std::string& head) {
      std::ifstream texts(file);
      for (std::string line; std::getline(texts, line);) {
        if (line.starts_with(head)) names.push_back(line.substr(head.size(), line.find(']') - head.size()));
      }
    };
    take(engine::AssetFolder() / "texts/texts.toml", "[");
    for (const auto& family : load::FilesOf(engine::AssetFolder() / "data/families")) take(family, "[text.");
    engine::Learn(engine::NamesOf<TextID>(), names);
  }
};

[[maybe_unused]] const auto* const kTextNames = testing::AddGlobalTestEnvironment(new TextNames);

}  // namespace
