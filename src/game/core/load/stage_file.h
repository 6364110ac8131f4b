#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data_file.h"

namespace game::load {

struct Point {
  int X;
  int Y;
};

/// Reads `[x, y]`.
Point ToPoint(const engine::Toml* value, Point unless);

/// One cell on the map of a stage, and what the file says about it.
struct MapCell {
  int X;
  int Y;
  char Sign;
  int Line;           ///< in the file
  char Ground = '-';  ///< the sign of its `GroundKind`
  int Piece = 0;      ///< the unbroken piece of ground to which it belongs
  int Field = 0;      ///< the number that this piece has in the game
  int RespawnID = 0;
  /// What the file says about it, by words. Of two with the same word, the last counts.
  std::vector<std::pair<std::string_view, const engine::Toml*>> Things;

  const engine::Toml* Find(std::string_view word) const;
  template <class T>
  T Get(std::string_view word, T unless) const {
    const engine::Toml* const value = Find(word);
    const T* const held = value ? value->As<T>() : nullptr;
    return held ? *held : unless;
  }
};

/// The file of a stage: a map with a sign for each cell, and further words about the cells.
class StageFile {
 public:
  StageFile(const std::filesystem::path& path, Faults& faults);

  const DataFile File;
  const std::string Name;  ///< "FOREST_01"

  const std::vector<MapCell>& Cells() const { return cells_; }  ///< column by column

  const MapCell* At(int x, int y) const;
  const MapCell* Find(char sign) const;
  const MapCell* Find(const engine::Toml& place) const;  ///< a letter, "x,y" or [x, y]
  const MapCell* Start() const;                          ///< S, else the door B, else A, else any
  /// The cell to which a step to that side leads, where the ground ends: the nearest one of the next column, unless
  /// another is written.
  const MapCell* Joint(const MapCell& cell, int side) const;

 private:
  void CheckWords() const;
  void ReadMap();
  void ReadPieces();
  void ReadThings();
  void CheckSigns() const;
  void ReadGround();
  void NumberFields();

  std::vector<MapCell> cells_;
  std::vector<std::vector<MapCell*>> pieces_;  // of ground, with their cells from the left
};

}  // namespace game::load
