#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

/// The text of a stage's file. Changes leave all else as its author wrote it.
class StageText {
 public:
  explicit StageText(std::filesystem::path file);

  char At(int x, int y) const;                         ///< the sign on the map; a space where there is air
  bool Put(int x, int y, char sign);                   ///< false above or to the left of the map
  bool ShiftCamera(int x, int y, int wayX, int wayY);  ///< of that cell; false when its line has no room for that

  const std::filesystem::path& File() const { return file_; }
  std::string Text() const;

 private:
  std::size_t FindLine(std::string_view beginning, std::size_t from = 0) const;  ///< without one, the number of lines

  std::filesystem::path file_;
  std::vector<std::string> lines_;
  std::size_t map_;         // the first line of the map
  std::size_t end_;         // the line after the map
  int left_ = 0, top_ = 0;  // the cell of the map's first sign
};
