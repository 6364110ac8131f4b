#include "terrain.h"

#include <algorithm>

namespace paper {

namespace {
constexpr int kNone = -1000000;  // higher than any row: rows count downwards
}

Terrain::Terrain(std::span<const Cell> cells) {
  const auto [left, right] = std::ranges::minmax(cells, {}, &Cell::X);
  first_ = left.X;
  lowest_.assign(static_cast<std::size_t>(right.X - left.X + 1), kNone);
  for (const Cell& cell : cells) {
    int& lowest = lowest_[static_cast<std::size_t>(cell.X - first_)];
    lowest = std::max(lowest, cell.Y);
  }
  FindHanging(cells);
  FindEarth();
}

/// A floor hangs where its column or one beside it has ground below, so it reaches over the edge of what carries it.
void Terrain::FindHanging(std::span<const Cell> all) {
  std::vector<Cell> cells(all.begin(), all.end());
  std::ranges::sort(cells, [](const Cell& a, const Cell& b) { return a.Y != b.Y ? a.Y < b.Y : a.X < b.X; });
  const auto above = [&](const Cell& cell) {
    return std::ranges::any_of(cells, [&](const Cell& other) {
      return other.Y == cell.Y && std::abs(other.X - cell.X) <= 1 &&
             lowest_[static_cast<std::size_t>(other.X - first_)] > cell.Y;
    });
  };
  for (const Cell& cell : cells) {
    if (!above(cell)) continue;
    const bool goesOn = !floors_.empty() && floors_.back().Last() == cell.X - 1 && floors_.back().Rows.back() == cell.Y;
    if (!goesOn) floors_.push_back({cell.X, {}, true});
    floors_.back().Rows.push_back(cell.Y);
  }
}

void Terrain::FindEarth() {
  bool open = false;
  for (int column = First(); column <= Last(); ++column) {
    const int row = lowest_[static_cast<std::size_t>(column - first_)];
    if (row != kNone && !open) floors_.push_back({column, {}, false});
    open = row != kNone;
    if (open) floors_.back().Rows.push_back(row);
  }
}

int Terrain::LowestRow(int column) const {
  const int inside = std::clamp(column, First(), Last());
  for (int away = 0;; ++away) {  // it ends: a terrain has at least one cell
    for (const int at : {inside - away, inside + away}) {
      if (at < First() || at > Last()) continue;
      const int row = lowest_[static_cast<std::size_t>(at - first_)];
      if (row != kNone) return row;
    }
  }
}

int Terrain::LowestRowAround(int column) const {
  return std::max({LowestRow(column - 1), LowestRow(column), LowestRow(column + 1)});
}

float Terrain::Mean(int column) const {
  constexpr int kAround = 5;
  int sum = 0;
  for (int at = column - kAround; at <= column + kAround; ++at) sum += LowestRow(at);
  return static_cast<float>(sum) / (2 * kAround + 1);
}

}  // namespace paper
