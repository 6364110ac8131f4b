#include <gtest/gtest.h>

#include <fstream>

#include "engine/file.h"
#include "engine/learnt_names.h"
#include "game/core/names.h"

namespace {

/// Windows call texts by names that only data bears, also where they are tried without it.
class TextNames : public testing::Environment {
 public:
  void SetUp() override {
    std::vector<std::string> names{"NONE"};
    std::ifstream texts(engine::AssetFolder() / "texts/texts.toml");
    for (std::string line; std::getline(texts, line);) {
      if (line.starts_with('[')) names.push_back(line.substr(1, line.find(']') - 1));
    }
    engine::Learn(engine::NamesOf<ENUM::TextID>(), names);
  }
};

[[maybe_unused]] const auto* const kTextNames = testing::AddGlobalTestEnvironment(new TextNames);

}  // namespace
