#pragma once

#include <span>
#include <vector>

#include "ground.h"

namespace paper {

constexpr float kColumn = 37, kRow = 15;  ///< their width and height, as game/core/measures.h has them
constexpr int kBeside = 4;                ///< columns of earth beside a stage

constexpr float MiddleOf(int column) { return static_cast<float>(column) * kColumn; }
constexpr float LineOf(float row) { return -row * kRow; }

/// Cells side by side, in one row or in steps, that are cut from one paper.
struct Floor {
  int First = 0;
  std::vector<int> Rows;  ///< of each column
  bool Hangs = false;     ///< there is other ground below

  int Last() const { return First + static_cast<int>(Rows.size()) - 1; }
  bool Has(int column) const { return column >= First && column <= Last(); }
  int RowAt(int column) const { return Rows[static_cast<std::size_t>(column - First)]; }
  float LineAt(int column) const { return LineOf(static_cast<float>(RowAt(column))); }
};

/// What ground a stage has: earth in the lowest cells of its columns, and floors that hang above it.
class Terrain {
 public:
  explicit Terrain(std::span<const Cell> cells);  ///< at least one

  const std::vector<Floor>& Floors() const { return floors_; }  ///< from back to front
  int First() const { return first_; }
  int Last() const { return first_ + static_cast<int>(lowest_.size()) - 1; }

  int LowestRow(int column) const;  ///< the lowest row of a column, or of the nearest one that has ground
  /// The lowest row of a column and both its neighbours; beside the stage and over gaps that of the nearest ground.
  int LowestRowAround(int column) const;
  /// The mean of the rows around: what lies deep follows the ground only from afar.
  float Mean(int column) const;

 private:
  void FindHanging(std::span<const Cell> cells);
  void FindEarth();

  int first_ = 0;
  std::vector<int> lowest_;  // of each column; kNone where there is nothing
  std::vector<Floor> floors_;
};

}  // namespace paper
