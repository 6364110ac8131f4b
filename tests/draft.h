#pragma once

#include <filesystem>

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

  const std::filesystem::path Real = std::filesystem::absolute(engine::AssetFolder());
  const std::filesystem::path Folder = engine::PrivateFolder() / "draft";
};
