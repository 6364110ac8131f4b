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

/// Stands on each cell of a stage and touches the pads: the game tells where that leads.
class Walker {
 public:
  explicit Walker(const game::DataRoot& data) : data_(data), game_(data) {}

  Spot StartOf(game::Stage stage) const;
  /// He has broken whatever he can; stone doors and the like only if he has tools.
  Ways Walk(game::Stage stage, bool hasTools);

 private:
  void Enter(game::Stage stage, bool hasTools);
  std::vector<Spot> From(const game::stage::Ground& here);
  void StandOn(const game::stage::Ground& here);
  void Note(std::vector<Spot>& ways) const;  ///< where he has set out to

  const game::DataRoot& data_;
  game::GameRoot game_;
  std::vector<Spot> barred_;  // until a great tree is felled
};
