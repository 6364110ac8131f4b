#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <random>
#include <regex>

#include "engine/log.h"
#include "engine/session.h"
#include "game/core/data_asset_root.h"
#include "game/core/game_root.h"
#include "game/core/load/load.h"
#include "game/paper/kit.h"

using namespace game;

namespace {

namespace fs = std::filesystem;

/// The texts of the designers, of which one is damaged at a time.
class DamagedTexts {
 public:
  DamagedTexts() {
    const fs::path real = fs::absolute(engine::AssetFolder());
    for (const char* const part : {"art", "data", "stages", "texts"}) {
      for (const auto& file : fs::recursive_directory_iterator(real / part)) {
        const std::string kind = file.path().extension();
        if (kind != ".toml" && kind != ".txt" && kind != ".svg") continue;
        Files.push_back(file.path().lexically_relative(real));
        fs::create_directories((folder_ / Files.back()).parent_path());
        fs::create_symlink(file, folder_ / Files.back());
      }
    }
    for (const char* const part : {"fonts", "sound"}) fs::create_directory_symlink(real / part, folder_ / part);
    std::ranges::sort(Files);
  }
  ~DamagedTexts() { fs::remove_all(folder_); }

  std::vector<fs::path> Files;

  /// What a start complains of when that file holds this.
  std::string Start(const fs::path& file, const std::string& text) {
    const fs::path place = folder_ / file, original = fs::read_symlink(place);
    fs::remove(place);
    engine::WriteFile(place, text);
    const std::string said = Run();
    fs::remove(place);
    fs::create_symlink(original, place);
    return said;
  }

 private:
  /// It runs in a process of its own, which may crash.
  std::string Run() const {
    const fs::path log = folder_ / "log";
    engine::WriteFile(log, "");
    if (const pid_t child = fork(); child > 0) {
      int status = 0;
      waitpid(child, &status, 0);
      return engine::ReadFile(log).value() + (status == 0 ? "" : "it crashed\n");
    }
    engine::TakeLog();
    engine::AssetFolder(folder_);
    try {
      engine::Session session;
      DataRoot data;
      if (load::Load(data, engine::AssetFolder())) {
        paper::Kit kit(engine::AssetFolder() / "art");
        GameRoot root(data);
        session.Steps(2);
      }
    } catch (const std::exception& fault) {
      engine::LogError(fault.what());
    }
    engine::WriteFile(log, std::regex_replace(engine::TakeLog(), std::regex("(information|warning): .*\n"), ""));
    _exit(0);
  }

  const fs::path folder_ = engine::PrivateFolder() / "damaged";
};

/// A slip of the hand: a line is gone, cut, doubled, or lacks a word; a word or a number is another one; the file ends.
std::string Damage(std::string text, std::mt19937& chance) {
  const auto any = [&](std::size_t count) { return chance() % std::max<std::size_t>(count, 1); };
  const std::size_t at = any(text.size()), begin = text.rfind('\n', at) + 1;
  const std::string line = text.substr(begin, text.find('\n', begin) - begin);
  const auto replace = [&](const char* what, const char* with) {
    const std::regex pattern(what);
    std::sregex_iterator found(line.begin(), line.end(), pattern), end;
    for (std::size_t skip = any(static_cast<std::size_t>(std::distance(found, end))); skip > 0; --skip) ++found;
    return found == end ? line + "?" : found->prefix().str() + with + found->suffix().str();
  };
  std::string other;
  switch (any(8)) {
    case 0: break;
    case 1: other = line.substr(0, any(line.size())); break;
    case 2: other = line + "\n" + line; break;
    case 3: other = replace("[^ ]+ ?", ""); break;
    case 4: other = replace("[A-Za-z_][A-Za-z_0-9]*", "Nothing"); break;
    case 5: other = replace("[0-9.]+", "-77777"); break;
    case 6: other = replace("[0-9.]+", "word"); break;
    default: return text.substr(0, at);
  }
  return text.replace(begin, line.size(), other);
}

/// Whoever has lost his picture is named without a place. With `LONG` in the environment, each file is damaged forty
/// times; otherwise one in eight, once.
TEST(DamageTest, WhateverIsWrittenTheGameStartsOrNamesThePlace) {
  DamagedTexts texts;
  const bool isLong = getenv("LONG");
  std::mt19937 chance(getenv("SEED") ? static_cast<unsigned>(std::atoi(getenv("SEED"))) : 1);
  const std::regex place("[a-z_0-9*]+\\.(toml|txt|svg):[0-9]+: |families:1: |NotFoundAnimationEntity:");
  for (int round = 0; round < (isLong ? 40 : 1); ++round) {
    for (const fs::path& file : texts.Files) {
      if (!isLong && chance() % 8 != 0) continue;
      const std::string before = engine::ReadFile(engine::AssetFolder() / file).value();
      const std::string after = Damage(before, chance);
      const std::string said = texts.Start(file, after);
      const auto at = static_cast<std::size_t>(std::ranges::mismatch(before, after).in1 - before.begin());
      const std::size_t begin = before.substr(0, at).rfind('\n') + 1;
      const std::string where =
          file.string() + ":" +
          std::to_string(std::count(before.begin(), before.begin() + static_cast<long>(at), '\n') + 1) + ": " +
          after.substr(std::min(begin, after.size()), 120);
      EXPECT_EQ(said.find("crashed"), said.npos) << where << "\n" << said;
      EXPECT_TRUE(said.empty() || std::regex_search(said, place)) << where << "\n" << said;
    }
  }
}

}  // namespace
