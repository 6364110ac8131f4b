#pragma once

#include <filesystem>
#include <regex>
#include <sstream>

#include "engine/file.h"

/// The designers' folders, as links to the real files. What a test writes there takes the place of one.
struct Draft {
  Draft() {
    std::filesystem::create_directories(Folder);
    std::filesystem::create_directory_symlink(Real / "art", Folder / "art");
    for (const char* const part : {"texts", "data", "data/families", "stages"}) {
      std::filesystem::create_directories(Folder / part);
      for (const auto& file : std::filesystem::directory_iterator(Real / part)) {
        if (file.path().extension() == ".toml") {
          std::filesystem::create_symlink(file, Folder / part / file.path().filename());
        }
      }
    }
    LeaveOutOwnLanguages();
  }
  ~Draft() { std::filesystem::remove_all(Folder); }

  void Write(const char* file, const char* text) const {
    std::filesystem::remove(Folder / file);
    engine::WriteFile(Folder / file, text);
  }
  void Restore(const char* file) const {
    std::filesystem::remove(Folder / file);
    std::filesystem::create_symlink(Real / file, Folder / file);
  }

  /// A language with a file of its own would lack the new words that a test writes into a table.
  void LeaveOutOwnLanguages() const {
    std::istringstream languages(engine::ReadFile(Real / "texts/languages.toml").value_or(""));
    std::string left;
    const std::regex words(R"x(.* texts = "(\w+)".*)x");
    for (std::string line; std::getline(languages, line);) {
      std::smatch found;
      const bool hasFile = std::regex_match(line, found, words) &&
                           std::filesystem::remove(Folder / "texts" / (found[1].str() + ".toml"));
      if (!hasFile) left += line + '\n';
    }
    Write("texts/languages.toml", left.c_str());
  }

  const std::filesystem::path Real = std::filesystem::absolute(engine::AssetFolder());
  const std::filesystem::path Folder = engine::PrivateFolder() / "draft";
};
