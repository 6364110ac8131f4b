#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

/// The file of a stage, to change single words and signs of it. All else stays as it was written.
class StageText {
 public:
  explicit StageText(std::filesystem::path file);

  char At(int x, int y) const;                         ///< the sign on the map; a space where there is air
  bool Put(int x, int y, char sign);                   ///< false above and to the left of the map's first sign
  bool ShiftCamera(int x, int y, int wayX, int wayY);  ///< adds to what is said of that cell; false if it can't be said

  const std::filesystem::path& File() const { return file_; }
  std::string Text() const;

 private:
  std::size_t FindLine(std::string_view beginning, std::size_t from = 0) const;  ///< behind the last one if none does

  std::filesystem::path file_;
  std::vector<std::string> lines_;
  std::size_t map_;  // its first line
  std::size_t end_;  // and the line behind it
  int left_ = 0, top_ = 0;
};
