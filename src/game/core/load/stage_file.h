#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "source.h"

namespace game::load {

struct Point {
  int X;
  int Y;
};

/// `[x, y]`, when it is written so.
Point ToPoint(const engine::Toml* value, Point unless);

/// One sign on the map of a stage, and what the file says of it.
struct MapCell {
  int X;
  int Y;
  char Sign;
  int Line;
  char Ground = '-';
  int Run = 0;    ///< its unbroken piece of ground
  int Field = 0;  ///< the number of that piece
  int RespawnID = 0;
  std::vector<std::pair<std::string_view, const engine::Toml*>> Things;  ///< of a word said twice, the last counts

  const engine::Toml* Find(std::string_view word) const;
  /// The text, number or truth behind a word.
  template <class T>
  T Get(std::string_view word, T unless) const {
    const engine::Toml* const value = Find(word);
    const T* const held = value ? value->As<T>() : nullptr;
    return held ? *held : unless;
  }
};

/// A stage as it is drawn: its ground, what stands where, and what the drawing can't say.
class StageFile {
 public:
  StageFile(const std::filesystem::path& path, Faults& faults);

  const Source File;
  const std::string Name;  ///< of the stage

  const std::vector<MapCell>& Cells() const { return cells_; }  ///< from the left, then down

  const MapCell* At(int x, int y) const;
  const MapCell* Find(char sign) const;
  const MapCell* Find(const engine::Toml& place) const;  ///< a letter, "x,y" or [x, y]
  const MapCell* Start() const;
  /// Where a step over the end of a field leads: to the nearest row of the next column, or as written.
  const MapCell* Joint(const MapCell& cell, int side) const;

 private:
  void CheckWords() const;
  void ReadMap();
  void ReadRuns();
  void ReadThings();
  void CheckSigns() const;
  void ReadGround();
  void NumberFields();

  std::vector<MapCell> cells_;
  std::vector<std::vector<MapCell*>> runs_;  // from the left
};

}  // namespace game::load
