#pragma once

#include <map>
#include <set>
#include <vector>

#include "game/core/game_root.h"

/// A cell of the world.
struct Spot {
  game::Stage In;
  int X, Y;

  auto operator<=>(const Spot&) const = default;
};

/// From each cell, those to which one touch leads.
using Ways = std::map<Spot, std::vector<Spot>>;

Ways Turned(const Ways& ways);
std::set<Spot> Reached(const Ways& ways, const std::vector<Spot>& from);

/// Puts the hero on each cell of a stage, touches the pads, and notes where the game leads him.
class Walker {
 public:
  explicit Walker(const game::DataRoot& data) : data_(data), game_(data) {}

  Spot StartOf(game::Stage stage) const;
  /// The hero has broken all that bars a way; what needs a tool, like stone doors, only if he has tools.
  Ways Walk(game::Stage stage, bool hasTools);

 private:
  void Enter(game::Stage stage, bool hasTools);
  std::vector<Spot> From(const game::stage::Cell& here);
  void StandOn(const game::stage::Cell& here);
  void Note(std::vector<Spot>& ways) const;  ///< where the hero is on his way to

  const game::DataRoot& data_;
  game::GameRoot game_;
  std::vector<Spot> barred_;  // cells that a great tree bars until it is felled
};
