#include <deque>
#include <map>
#include <set>

#include "game/player/model/player_model.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

using stage::Ground;
using stage::ObjectLocation;

using Cell = std::pair<int, int>;
using Place = std::pair<Stage, Cell>;

/// Walks through the real stages by the steps that the rules allow. What he can break he has broken.
class WorldWalkTest : public WorldTest {
 protected:
  WorldWalkTest() { data = RealData(); }

  void Enter(Stage name) {
    world.Enemy.RemoveAll();
    stage.Load(name);
    for (const auto& entry : stage.EnemyList) {
      if (IsUnbreakable(entry.EnemyName)) {
        world.Enemy.Summon(entry.EnemyName, entry.X, entry.Y, 1, 6000);
      }
    }
  }

  static bool IsUnbreakable(Enemy name) {
    const std::string_view text = engine::NameOf(name);
    for (const char* word : {"MONUMENT", "SANDBUCK", "SLIME_WHITE", "ENCOUNT"}) {
      if (text.find(word) != text.npos) return true;
    }
    return false;
  }

  /// A great tree bars its cell until it is felled from below; then it is the bridge.
  bool IsBarredByTree(Cell from, const Ground& to) const {
    for (const auto& entry : stage.EnemyList) {
      if (entry.EnemyName == Enemy::BARRICADE_BIG_TREE_BRIDGE && entry.X == to.X - 1 && entry.Y == to.Y + 1) {
        return from != Cell{entry.X, entry.Y};
      }
    }
    return false;
  }

  /// The cells that he gets to by one step, over the end of a field, or through a floor that opens.
  std::vector<Cell> StepsFrom(Cell at) {
    const Ground& ground = *stage.Field.FindGround(at.first, at.second);
    auto& grid = world.Player.Grid;
    grid.Initialize(ground.X, ground.Y, ground.FieldIndex);
    const Ground* right = grid.CanStepForward() ? stage.Field.FindGround(ground.X + 1, ground.Y) : nullptr;
    const Ground* left = grid.CanStepBackward() ? stage.Field.FindGround(ground.X - 1, ground.Y) : nullptr;
    if (!stage.Field.FindExist(ground.X + 1, ground.Y) && grid.IsBlank(ground.JointRightX, ground.JointRightY)) {
      right = stage.Field.FindGround(ground.JointRightX, ground.JointRightY);
    }
    if (!stage.Field.FindExist(ground.X - 1, ground.Y) && ground.HasJointLeft()) {
      left = stage.Field.FindGround(ground.JointLeftX, ground.JointLeftY);
    }
    const bool opens = std::ranges::any_of(stage.EnemyList, [&](const auto& entry) {
      return entry.EnemyName == Enemy::COFFER_HOLE_TRAP && entry.X == ground.X + 1 && entry.Y == ground.Y;
    });
    std::vector<Cell> steps;
    for (const Ground* to : {right, left, opens ? stage.Field.FindGround(ground.X, ground.Y + 4) : nullptr}) {
      if (to && !IsBarredByTree(at, *to)) steps.emplace_back(to->X, to->Y);
    }
    return steps;
  }

  std::set<Cell> ReachedFrom(Cell start) {
    std::set<Cell> reached{start};
    for (std::deque<Cell> queue{start}; !queue.empty(); queue.pop_front()) {
      for (const Cell& cell : StepsFrom(queue.front())) {
        if (reached.insert(cell).second) queue.push_back(cell);
      }
    }
    return reached;
  }

  /// The ways out of the stage, and the cells behind them.
  std::vector<std::pair<Cell, Place>> Doors() const {
    std::vector<std::pair<Cell, Place>> doors;
    for (const auto* door : {&stage.Primary.EndPointA, &stage.Primary.EndPointB}) {
      if (!door->Location.Exist()) continue;
      doors.push_back(
          {{door->Location.X, door->Location.Y}, {door->NextStage, {door->NextTargetX, door->NextTargetY}}});
    }
    const ObjectLocation& gate = stage.StageObject.InjectionGate.Location;
    if (gate.Exist()) doors.push_back({{gate.X, gate.Y}, StartOf(Stage::ASH_DRIFT_01)});
    const Stage name = stage.Primary.Information.Now;
    const ObjectLocation& monument = stage.StageObject.Monument.Location;
    if (name == Stage::ASH_DRIFT_02 || name == Stage::BOTTOM_02) {
      doors.push_back({{monument.X, monument.Y}, StartOf(Stage::VOID_01)});
    }
    return doors;
  }

  Place StartOf(Stage name) const {
    const DataAsset_Cell& start = data.StageOf(name).FIELD[0].START_POINT;
    return {name, {start.X, start.Y}};
  }

  std::vector<ObjectLocation> Things() const {
    const auto& object = stage.StageObject;
    return {object.Monument.Location,      object.RecallPoint.Location,      object.Fountain.Location,
            object.ItemBank.Location,      object.MsgBoard.A.Location,       object.MsgBoard.B.Location,
            object.LastPullSword.Location, stage.Primary.RetryPoint.Location};
  }
};

TEST_F(WorldWalkTest, EveryStageIsReachedAndLeftAgain) {
  std::map<Stage, std::set<Cell>> arrivals;
  std::deque<Place> queue{StartOf(Stage::INTRODUCTION)};
  const auto arrive = [&](const Place& place) {
    if (arrivals[place.first].insert(place.second).second) queue.push_back(place);
  };
  arrivals[Stage::INTRODUCTION].insert(queue.front().second);
  for (; !queue.empty(); queue.pop_front()) {
    const auto [name, cell] = queue.front();
    Enter(name);
    ASSERT_TRUE(stage.Field.FindExist(cell.first, cell.second)) << engine::NameOf(name);
    const std::set<Cell> reached = ReachedFrom(cell);
    const std::string from =
        std::string(engine::NameOf(name)) + " from " + std::to_string(cell.first) + ", " + std::to_string(cell.second);
    for (const auto& [door, behind] : Doors()) {
      if (reached.contains(door)) {
        arrive(behind);
      } else {
        EXPECT_EQ(name, Stage::TOWER_15) << from << ": a door is out of reach";  // its well is climbed one way
      }
    }
    for (const ObjectLocation& thing : Things()) {
      if (thing.Exist() && name != Stage::TOWER_15) {
        EXPECT_TRUE(reached.contains({thing.X, thing.Y})) << from << ": nobody gets to " << thing.X << ", " << thing.Y;
      }
    }
  }
  EXPECT_EQ(arrivals.size(), data.StageObjectList.size());
  EXPECT_EQ(arrivals.size(), 89u);
}

}  // namespace
