/*
 * Holds a stage's file as lines and changes single signs or the camera's shift of one cell among
 * them. The map's lines run from `map_` up to, but not including, `end_`, and their first sign is
 * the cell `left_`, `top_`; whoever adds or removes lines there must move `end_` too. Nothing is
 * written to the disk here: the caller fetches the result with `Text`.
 */
#include "stage_text.h"

#include <algorithm>
#include <sstream>

#include "engine/file.h"
#include "game/core/load/stage_file.h"

using namespace game;

StageText::StageText(std::filesystem::path file) : file_(std::move(file)) {
  std::istringstream text(engine::ReadFile(file_).value_or(""));
  for (std::string line; std::getline(text, line);) lines_.push_back(line);
  // Without a map `FindLine` gives the number of lines; `min` keeps the step behind it within
  // bounds, and the map is then empty.
  map_ = std::min(FindLine("map = '''") + 1, lines_.size());
  end_ = FindLine("'''", map_);
  if (const std::optional<engine::Toml> data = engine::ReadToml(file_)) {
    const load::Point origin = load::ToPoint(data->Find("origin"), {0, 0});
    left_ = origin.X;
    top_ = origin.Y;
  }
}

std::string StageText::Text() const {
  std::string text;
  for (const std::string& line : lines_) text.append(line).append("\n");
  return text;
}

std::size_t StageText::FindLine(std::string_view beginning, std::size_t from) const {
  while (from < lines_.size() && !lines_[from].starts_with(beginning)) ++from;
  return from;
}

char StageText::At(int x, int y) const {
  if (x < left_ || y < top_) return ' ';
  const std::size_t row = map_ + static_cast<std::size_t>(y - top_), column = static_cast<std::size_t>(x - left_);
  // Lines may be shorter than the map is wide: what lies behind their end is air.
  return row < end_ && column < lines_[row].size() ? lines_[row][column] : ' ';
}

bool StageText::Put(int x, int y, char sign) {
  if (x < left_ || y < top_) return false;
  const std::size_t row = map_ + static_cast<std::size_t>(y - top_), column = static_cast<std::size_t>(x - left_);
  // Adds empty lines down to the row: with `end_` at 8 and row 9, two are added and `end_` becomes
  // 10.
  for (; end_ <= row; ++end_) lines_.insert(lines_.begin() + static_cast<std::ptrdiff_t>(end_), "");
  std::string& line = lines_[row];
  line.resize(std::max(line.size(), column + 1), ' ');
  line[column] = sign;
  // For a line of spaces alone, `npos` + 1 is 0, so it becomes empty. Empty lines are then removed
  // at the map's end only, as one further up keeps the rows below in place.
  line.erase(line.find_last_not_of(' ') + 1);
  while (end_ > map_ && lines_[end_ - 1].empty()) lines_.erase(lines_.begin() + static_cast<std::ptrdiff_t>(--end_));
  return true;
}

bool StageText::ShiftCamera(int x, int y, int wayX, int wayY) {
  load::Faults faults = 0;
  const load::StageFile stage(file_, faults);
  const load::MapCell* const cell = stage.At(x, y);
  if (!cell) return false;
  // A cell without a shift counts as 0, 0. With [2, 0] before and a way of 0, -1 the result is [2,
  // -1].
  const load::Point before = load::ToPoint(cell->Find("camera"), {0, 0});
  const std::string camera =
      "camera = [" + std::to_string(before.X + wayX) + ", " + std::to_string(before.Y + wayY) + "]";

  const std::string key = "\"" + std::to_string(x) + "," + std::to_string(y) + "\" = ";
  const std::size_t cells = FindLine("[cells]");
  if (cells == lines_.size()) lines_.insert(lines_.end(), {"", "[cells]"});
  if (const std::size_t said = FindLine(key, cells); said < lines_.size()) {
    std::string& line = lines_[said];
    const std::size_t words = line.find('{'), old = line.find("camera = [");
    if (words == line.npos) return false;  // the cell has only a text, not a list of words in braces
    if (old != line.npos) {
      line.replace(old, line.find(']', old) + 1 - old, camera);
    } else {
      // "{}" becomes "{ camera = [1, 0] }", while "{ a = 1 }" needs the comma: "{ camera = [1, 0],
      // a = 1 }".
      const bool isAlone = line[line.find_first_not_of(' ', words + 1)] == '}';
      line.insert(words + 1, " " + camera + (isAlone ? " " : ","));
    }
    return true;
  }
  // The new line comes last: of two lines about one cell the last one counts.
  std::size_t last = FindLine("[", FindLine("[cells]") + 1);
  while (lines_[last - 1].empty()) --last;
  // Goes behind the section's last filled line, so the gap before the next section stays.
  lines_.insert(lines_.begin() + static_cast<std::ptrdiff_t>(last), key + "{ " + camera + " }");
  return true;
}
