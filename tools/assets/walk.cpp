/*
 * Finds, for the cells of a stage, where one touch takes the hero, by letting the game's own logic
 * answer. Walk loads the stage through Enter and hands each ground cell to From, which puts the
 * hero there with StandOn, gives one input at a time and lets Note read where he was sent. Turned
 * and Reached work on the finished graph alone, without the game. The loaded stage is shared by
 * all cells, so From has to undo what a touch did to the ground before it returns.
 */
#include "walk.h"

#include <algorithm>

#include "game/core/bullet.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/enemy/enemy_list.h"
#include "game/names/enemy.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/travel.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/waiting_enemies.h"

using namespace game;
using stage::Cell;

// Turns the arrows round, so that a search from a target finds what leads to it: {a: [b, c]}
// becomes {b: [a], c: [a]}. A cell to which nothing leads gets no entry, which Reached takes as a
// dead end.
Ways Turned(const Ways& ways) {
  Ways turned;
  for (const auto& [from, next] : ways) {
    for (const Spot& to : next) turned[to].push_back(from);
  }
  return turned;
}

std::set<Spot> Reached(const Ways& ways, const std::vector<Spot>& from) {
  std::set<Spot> reached(from.begin(), from.end());
  for (std::vector<Spot> open = from; !open.empty();) {
    const auto next = ways.find(open.back());
    open.pop_back();
    if (next == ways.end()) continue;
    for (const Spot& to : next->second) {
      // Only a cell that is new to the set is opened, so circles in the ways come to an end.
      if (reached.insert(to).second) open.push_back(to);
    }
  }
  return reached;
}

namespace {

constexpr auto kTree = Enemy::BARRICADE_BIG_TREE_BRIDGE;

/// What bars the way for good: what can't be broken, or need not be, and without tools what needs a hammer or a lance.
bool Stays(Enemy foe, bool hasTools) {
  const std::string_view name = engine::NameOf(foe);
  const auto is = [name](std::string_view part) { return name.find(part) != name.npos; };
  return is("MONUMENT") || is("SANDBUCK") || is("SLIME_WHITE") || is("ENCOUNT") ||
         (!hasTools && (foe == Enemy::BARRICADE_STONE_DOOR || foe == Enemy::COFFER_HOLE_TRAP));
}

}  // namespace

Spot Walker::StartOf(Stage stage) const {
  const DataAsset_Cell& start = data_.StageOf(stage).FIELD.START_POINT;
  return {stage, start.X, start.Y};
}

void Walker::Enter(Stage stage, bool hasTools) {
  auto& enemies = game_.World.Actors.Enemies;
  auto& logic = game_.World.Stage.Logic;
  enemies.RemoveAll();
  logic.Load(stage);
  for (const auto& foe : logic.WaitingEnemies) {
    // Foes that are not summoned count as beaten. The tree is summoned only for the cells it bars,
    // and is taken away again below.
    if (Stays(foe.EnemyName, hasTools) || foe.EnemyName == kTree) enemies.Summon(foe.EnemyName, foe.X, foe.Y, 1, 0);
  }
  for (auto& slot : enemies.All) {
    if (slot.Logic.ID() == kTree) slot.Remove();  // the cells that it bars stay barred
  }
  barred_.clear();
  // Read after the summons, so that the list holds what the foes bar as well. From restores the
  // ground from it.
  for (const Cell& cell : logic.Ground) {
    if (cell.KeepOut) barred_.push_back({stage, cell.X, cell.Y});
  }
}

Ways Walker::Walk(Stage stage, bool hasTools) {
  Enter(stage, hasTools);
  Ways ways;
  for (const Cell& cell : game_.World.Stage.Logic.Ground) ways[{stage, cell.X, cell.Y}] = From(cell);
  return ways;
}

void Walker::StandOn(const Cell& here) {
  auto& player = game_.World.Actors.Player;
  // Without this, Note could read a request that the touch before has left.
  player.FlowRequests.Reset();
  player::BreakOff(player);
  player.Whole.Initialize();
  player.Grid.Initialize(here.X, here.Y, here.FieldIndex);
}

std::vector<Spot> Walker::From(const Cell& here) {
  auto& world = game_.World.Actors;
  auto& ground = game_.World.Stage.Logic.Ground;
  auto& player = world.Player;
  const auto& foes = player.Stage.WaitingEnemies;
  const bool isAtTree = std::ranges::any_of(
      foes, [&](const auto& foe) { return foe.EnemyName == kTree && foe.X == here.X && foe.Y == here.Y; });
  if (isAtTree) ground.ReleaseAllKeepOut();  // the hero can only stand there after he has felled the tree

  std::vector<Spot> ways;
  using enum ActionKey;
  for (const ActionKey key : {KEY_L_CLICK, KEY_R_CLICK, KEY_TRANSITION_CLICK, KEY_INJECTION_COMPLATE}) {
    StandOn(here);
    const bool isGate = player.Stage.Things.AshSwordGate.Location.IsAt(player);
    // This key is only tried where the hero stands at the gate.
    if (key == KEY_INJECTION_COMPLATE && !isGate) continue;
    const int foe = world.Enemies.IndexAt(here.X + 1, here.Y);
    // With a foe one column to the right, the right touch becomes a hit of 1 damage instead of an
    // input.
    if (key != KEY_R_CLICK || foe < 0) {
      world.Input.Take(key);
    } else {
      world.Enemies.All[foe].Logic.TakeHit({.Damage = {.DamageValue = 1}});  // the floor may open below him
    }
    Note(ways);
  }
  // The last touch may have moved him, so he is put back before the void is tried.
  StandOn(here);
  player.RabbitLinkTrack.Burn();  // the void is open to a hero who has lost the rabbit's sword
  if (player::IsOverVoid(player)) player::LeapIntoVoid(player);
  // The sword has to be back before the next cell is tried.
  player.RabbitLinkTrack.Revert();
  Note(ways);
  // Releasing first and then barring the stored cells undoes both changes: what a felled tree has
  // opened, and what a touch has barred anew.
  ground.ReleaseAllKeepOut();  // an opened floor has barred cells, too
  for (const Spot& cell : barred_) ground.KeepOut(cell.X, cell.Y, true);
  return ways;
}

void Walker::Note(std::vector<Spot>& ways) const {
  const auto& player = game_.World.Actors.Player;
  const Stage here = player.Stage.Settings.Loaded.Now;
  const auto& [field, stage] = std::pair(player.FlowRequests.Field, player.FlowRequests.Stage);
  // The order matters: a change of stage wins over a jump within the stage, and that over a plain
  // step. If none is under way, nothing is noted.
  if (stage.IsActive) {
    // A target column below 0 stands for the start of that stage.
    ways.push_back(stage.TargetX < 0 ? StartOf(stage.StageName) : Spot{stage.StageName, stage.TargetX, stage.TargetY});
  } else if (field.IsActive()) {
    ways.push_back({here, field.JointX, field.JointY});
  } else if (player.Grid.IsMoving()) {
    ways.push_back({here, player.Grid.TargetX(), player.Grid.Y()});
  }
}
