#include "guide.h"

#include <algorithm>
#include <vector>

#include "engine/enum.h"
#include "game/actor_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/enemy.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_settings.h"

using namespace game;

int Guide::Next(Spot from, Spot goal) {
  if (stage_.Settings.Loaded.Now != known_ || goal != goal_) Learn(goal);
  const auto found = next_.find(from);
  return found == next_.end() ? 1 : found->second;
}

Guide::Spot Guide::Step(const Cell& from, int side) const {
  if (stage_.Ground.Exists(from.X + side, from.Y)) return {from.X + side, from.Y};
  return side > 0 ? Spot{from.JointRightX, from.JointRightY} : Spot{from.JointLeftX, from.JointLeftY};
}

/// Whether somebody stands there whom he can't fell by the way, or spares, like white slimes. They bar no step back.
bool Guide::IsBarred(const Spot& spot) const {
  const int who = stage_.Actors.Enemies.IndexAt(spot.first, spot.second);
  if (who < 0) return false;
  const std::string_view name = engine::NameOf(stage_.Actors.Enemies.All[who].Logic.ID());
  constexpr std::string_view kNever[] = {"MONUMENT", "SANDBUCK", "ENCOUNT", "STONE_DOOR", "HOLE_TRAP", "WHITE"};
  return std::ranges::any_of(kNever, [&](std::string_view kind) { return name.find(kind) != name.npos; });
}

/// From the goal backwards, so that the first way found is the shortest.
void Guide::Learn(Spot goal) {
  known_ = stage_.Settings.Loaded.Now;
  next_.clear();
  goal_ = goal;
  if (!stage_.Ground.Exists(goal.first, goal.second)) return;
  std::map<Spot, std::vector<std::pair<Spot, int>>> before;
  for (const Cell& cell : stage_.Ground) {
    for (const int side : {1, -1}) {
      const Spot to = Step(cell, side);
      if (side < 0 || !IsBarred(to)) before[to].push_back({{cell.X, cell.Y}, side});
    }
  }
  std::vector<Spot> open{goal};
  next_[goal] = stage_.Ground.Exists(goal.first + 1, goal.second) ? -1 : 1;
  for (std::size_t i = 0; i < open.size(); ++i) {
    for (const auto& [from, side] : before[open[i]]) {
      if (next_.try_emplace(from, side).second) open.push_back(from);
    }
  }
}
