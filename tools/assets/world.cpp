/*
 * Checks the stage files and adds what is wrong to the faults, with path and line. CheckWorld
 * first takes file by file: ground and foes by what is written there, then the doors by the ways
 * that the Walker finds without tools. It gathers the ways of all stages in two graphs, without
 * and with tools. Only when these are whole can arrivals, reach and the way to the endings be
 * judged, since they cross from stage to stage. The ids of foes share one set, so that a double is
 * found across files, too.
 */
#include <algorithm>
#include <deque>

#include "check.h"
#include "game/core/classify.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_root.h"
#include "game/core/load/stage_file.h"
#include "game/names/enemy.h"
#include "game/stage/logic/spider_thread.h"
#include "walk.h"

using namespace game;
using load::MapCell;
using load::StageFile;

namespace {

// Where the endings begin.
constexpr Spot kLastSword{Stage::BOTTOM_02, 22, 34},
    kThread{Stage::VOID_02, stage::SpiderThread::kX, stage::SpiderThread::kY};

// A place without ground and ground without a foe both give an empty text, so neighbours can be
// asked for without a test.
std::string FoeOn(const MapCell* cell) { return cell ? cell->Get("enemy", std::string()) : ""; }

bool Has(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

bool IsPlace(const MapCell& cell) { return cell.Sign >= 'A' && cell.Sign <= 'Z'; }

/// The file of a stage. `Wrong` adds a fault to one of its lines.
struct Sheet {
  const StageFile& File;
  Stage Name;
  Faults& All;

  void Wrong(bool isSo, int line, std::string_view why) const {
    if (isSo) All.Add(Path(), line, why);
  }
  void Wrong(bool isSo, const MapCell& cell, std::string_view why) const { Wrong(isSo, cell.Line, why); }
  std::filesystem::path Path() const { return All.Assets / "stages" / (File.File.Name() + ".toml"); }
  Spot At(const MapCell& cell) const { return {Name, cell.X, cell.Y}; }
  bool HasFoe(std::string_view part) const {
    return std::ranges::any_of(File.Cells(), [part](const MapCell& cell) { return Has(FoeOn(&cell), part); });
  }
};

/// The cells around a cell. `Ahead` is to the left: foes look at the hero, who comes from there.
struct Around {
  const Sheet& Stage;
  const MapCell& Cell;

  const MapCell* At(int columns, int rows) const { return Stage.File.At(Cell.X + columns, Cell.Y + rows); }
  bool Ahead(int rows) const { return At(-1, rows) || At(-2, rows) || At(-3, rows); }
  // Tells whether there is ground in any row from `from` to `to`, both included. It tries one row
  // and calls itself for the rest; an empty range gives false.
  bool Between(int column, int from, int to) const {
    return from <= to && (At(column, from) || Between(column, from + 1, to));
  }
  // No ground right beside, but some one to seven rows below. Rows count downwards.
  bool Drop(int column) const { return !At(column, 0) && Between(column, 1, 7); }
  // Counts the cells of the whole piece, not just those to one side.
  auto Width() const { return std::ranges::count(Stage.File.Cells(), Cell.Piece, &MapCell::Piece); }
};

/// What some foes need around them.
constexpr struct {
  // `Who` is sought anywhere in the foe's name, so several lines can apply to one foe: an
  // IMITATION_SHARK must meet its own line and that of IMITATION. A line whose test gives false
  // for all, like the last, forbids the foe on any map.
  std::string_view Who, Why;
  bool (*Holds)(const Around& around);
} kCompany[] = {
    {"BIG_TREE_BRIDGE", "falls onto ground one column on and one row up",
     [](auto& its) { return its.At(1, -1) != nullptr; }},
    {"COFFER_HOLE_TRAP", "drops the hero four rows from the cell before it",
     [](auto& its) { return its.At(-1, 4) != nullptr; }},
    {"FALLY2", "aims two rows down, up to three columns ahead", [](auto& his) { return his.Ahead(2); }},
    {"LONG_BOW_LV3_TYPE_FALL", "aims ten rows down, up to three columns ahead",
     [](auto& his) { return his.Ahead(10); }},
    {"ROCK_TRAP", "needs a drop of one to seven rows beside it", [](auto& its) { return its.Drop(-1) || its.Drop(1); }},
    {"HAMMER_LV1_TYPE_TRAP", "strikes the rock before him",
     [](auto& his) { return Has(FoeOn(his.At(-1, 0)), "ROCK_TRAP"); }},
    {"BOSS_ASHDRIFT", "is chained to a pile before him", [](auto& his) { return Has(FoeOn(his.At(-1, 0)), "PILE"); }},
    {"BOSS_ASHDRIFT", "fights on six columns or more", [](auto& his) { return his.Width() >= 6; }},
    {"BOSS_DARKFOREST", "fights on six columns or more", [](auto& his) { return his.Width() >= 6; }},
    {"BOSS_MAGMAMINE", "fights on six columns", [](auto& his) { return his.Width() == 6; }},
    {"BOSS_RUINCASTLE", "gives up without the princess", [](auto& his) { return his.Stage.HasFoe("PRINCESS"); }},
    {"BOSS_SHARKBEACH", "comes by the fishing hook", [](auto& his) { return his.Stage.Name == Stage::VOID_01; }},
    {"IMITATION_SHARK", "lands on cell 14, 11", [](auto& its) { return its.Stage.File.At(14, 11) != nullptr; }},
    {"IMITATION", "lives in water", [](auto& its) { return its.Cell.Ground == '~'; }},
    {"EATEREATER", "is spat out by his master", [](auto&) { return false; }}};

void CheckGround(const Sheet& stage) {
  for (const MapCell& cell : stage.File.Cells()) {
    const Around around{stage, cell};
    const auto isHot = [&](int on) {
      return around.At(on, 0) && around.At(on, 0)->Get("trap", std::string()).starts_with("MAGMA");
    };
    // Looks at the three rows right above; ground in any of them is too low a ceiling.
    stage.Wrong(around.Between(0, -3, -1), cell, "too little air above this ground");
    // Looks from this cell to the right, so a hot run of four cells is told twice, at its first
    // and its second cell.
    stage.Wrong(isHot(0) && isHot(1) && isHot(2), cell, "nobody survives so much hot ground in a row");
    const bool isDoor = cell.Sign == 'A' || cell.Sign == 'B';
    stage.Wrong(isDoor && around.At(-1, 0) && around.At(1, 0), cell, "a door needs an open side");
    // The addresses are compared: a second cell with the same sign is not the one that Find gives.
    stage.Wrong(IsPlace(cell) && (&cell != stage.File.Find(cell.Sign) || !FoeOn(&cell).empty()), cell,
                "this place stands twice or under an enemy");
    stage.Wrong(cell.Sign == 'W' && stage.File.Find('M'), cell, "this stage already has a monument");
    for (const int side : {1, -1}) {
      const engine::Toml* const written = cell.Find(side > 0 ? "right" : "left");
      const MapCell* const to = stage.File.Joint(cell, side);
      // Only the column is compared, so the target may lie in another row: from column 5, right
      // has to end in 6 and left in 4.
      stage.Wrong(written && !written->As<bool>() && (!to || to->X != cell.X + side), cell,
                  "this must lead one column on");
      if (!to) continue;
      const Spot there = stage.At(*to);
      constexpr std::string_view kAnswers = "IGMWF";  // chest, gate, monument, recall stone and fountain
      stage.Wrong(Has(kAnswers, {&to->Sign, 1}) || there == kLastSword || there == kThread, *to,
                  "this does not answer when the hero jumps onto it");
      // Only for jumps to the right, since foes look to the left and the hero comes from there.
      stage.Wrong(side > 0 && !FoeOn(to).empty(), *to, "the hero jumps into this enemy");
    }
  }
}

void CheckFoes(const DataRoot& data, const Sheet& stage, std::set<int>& ids) {
  constexpr int kMost = 24;  // the game has room for 32: some grow there later
  const bool isInVoid = stage.Name == Stage::VOID_01 || stage.Name == Stage::VOID_02;  // the keepers sit there again
  int count = 0;
  for (const MapCell& cell : stage.File.Cells()) {
    const std::string foe = FoeOn(&cell);
    if (foe.empty()) continue;
    for (const auto& [who, why, holds] : kCompany)
      stage.Wrong(Has(foe, who) && !holds({stage, cell}), cell, foe + " " + std::string(why));
    const DataAsset_Enemy& kind = data.EnemyOf(*engine::MemberOf<Enemy>(foe));
    // Foes that must not come back once they are beaten or opened. They need an id, except in the
    // void.
    const bool isOnce = kind.FALLS_ONCE || kind.IS_MID_BOSS || IsCoffer(kind.ENEMY_ID) || Has(foe, "INVENTORY_SLOT") ||
                        Has(foe, "STONE_DOOR");
    const int id = cell.RespawnID;
    // Fish do not count, and because of the short circuit they don't raise the number either. Each
    // foe from the 25th on is told.
    stage.Wrong(!kind.IS_FISH && ++count > kMost, cell, "more than 24 enemies");
    stage.Wrong(id == 0 && isOnce && !isInVoid, cell, foe + " needs an id: it comes once");
    stage.Wrong(id > 0 && cell.Find("wait"), cell, "an enemy with an id never waits");
    // Id 0 means none and never enters the set, so many foes can go without. The set outlives this
    // call and holds the ids of the stages before.
    stage.Wrong(id > 0 && !ids.insert(id).second, cell, "id " + std::to_string(id) + " belongs to another one");
  }
  const bool isRolling = stage.HasFoe("ROCK_TRAP") || stage.HasFoe("BIG_ROCK") || stage.HasFoe("VARAZAREER");
  stage.Wrong(isRolling && stage.HasFoe("TREE_BRIDGE"), 1, "rolling rocks open the way past a bridge tree");
}

/// The hero can get from each cell to each door, unless the stage says "one_way" and why.
void CheckDoors(const Sheet& stage, const Ways& ways) {
  // With the ways turned, one search from a door finds all cells that lead to it, instead of one
  // search for each cell. Only ways that start in this stage are known here, so a detour through
  // another stage does not count.
  const Ways back = Turned(ways);
  std::vector<std::set<Spot>> near;  // to each door, and to the gate
  for (const char sign : {'A', 'B', 'G'}) {
    if (const MapCell* const door = stage.File.Find(sign)) near.push_back(Reached(back, {stage.At(*door)}));
  }
  const engine::Toml* const oneWay = stage.File.File.Data.Find("one_way");
  bool isParted = false, isLost = false;
  for (const MapCell& cell : stage.File.Cells()) {
    const auto isNear = [&](const std::set<Spot>& door) { return door.contains(stage.At(cell)); };
    // With doors A and B, a cell that leads only to A is far but not caught; one that leads to
    // neither is both. In a stage without A, B and G each cell is caught, as none_of holds for an
    // empty list, and none is far.
    const bool isCaught = std::ranges::none_of(near, isNear), isFar = !std::ranges::all_of(near, isNear);
    // Told once for each stage, at the first such cell. "one_way" does not excuse it.
    stage.Wrong(isCaught && !isLost, cell, "whoever gets here never gets out");
    stage.Wrong(isFar && !isCaught && !isParted && !oneWay, cell, "from here a door is out of reach");
    // A caught cell sets this, too, so after it no cell is told for a door out of reach.
    isParted |= isFar;
    isLost |= isCaught;
  }
  // The line is worked out even when nothing is wrong, hence the 1 for a stage without the entry.
  stage.Wrong(oneWay && !isParted, oneWay ? oneWay->Line : 1, "this stage is not one_way");
}

/// The hero can reach each field, and stand before all that he can strike or fish. Loose rocks may be left to a foe.
void CheckReach(const Sheet& stage, const std::set<Spot>& reached) {
  std::set<int> runs;
  for (const MapCell& cell : stage.File.Cells()) {
    // One cell is enough for its whole piece to count as reached.
    if (reached.contains(stage.At(cell))) runs.insert(cell.Piece);
  }
  for (const MapCell& cell : stage.File.Cells()) {
    const auto isReached = [&](int ahead) { return reached.contains({stage.Name, cell.X - ahead, cell.Y}); };
    // The insert fails for a piece that is known, and adds one that is not, so each piece out of
    // reach is told only once, at its first cell.
    stage.Wrong(runs.insert(cell.Piece).second, cell, "this field cannot be reached");
    stage.Wrong(IsPlace(cell) && !isReached(0), cell, "this place cannot be reached");
    const std::string foe = FoeOn(&cell);
    const bool isFish = foe.starts_with("IMITATION");
    const bool isStruck = (foe.starts_with("BARRICADE") && foe != "BARRICADE_ROCK_TRAP") || foe.starts_with("COFFER");
    // What is struck needs the hero right before it, in the next column to the left; a fish can
    // also be caught from two or three columns away.
    const bool hasRoom = isReached(1) || (isFish && (isReached(2) || isReached(3)));
    stage.Wrong((isStruck || isFish) && !hasRoom, cell, "nobody can stand before " + foe);
  }
}

void CheckArrivals(const std::map<Stage, Sheet>& sheets, const Ways& ways) {
  for (const auto& [from, next] : ways) {
    for (const Spot& to : next) {
      // Ways within a stage are left out; only those through a door into another one matter here.
      if (to.In == from.In) continue;
      const Sheet& stage = sheets.at(from.In);
      const MapCell* const door = stage.File.At(from.X, from.Y);
      const MapCell* const cell = sheets.at(to.In).File.At(to.X, to.Y);
      stage.Wrong(!cell || !FoeOn(cell).empty(), *door, "behind this door is no free ground");
    }
  }
}

}  // namespace

void CheckWorld(const DataRoot& data, Faults& faults) {
  Walker walker(data);
  load::Faults none = 0;  // not used: the game has told its faults when it read the files
  // A deque, because each Sheet keeps a reference to its file: adding at the end leaves the
  // earlier ones where they are, while a vector could move them.
  std::deque<StageFile> files;
  std::map<Stage, Sheet> sheets;
  std::set<int> ids;
  Ways foot, tools;                    // without and with tools
  std::vector<Spot> ends{kLastSword};  // and all monuments, from which the hero can travel
  for (const std::filesystem::path& path : load::FilesOf(faults.Assets / "stages")) {
    const StageFile& file = files.emplace_back(path, none);
    const Stage name = *engine::MemberOf<Stage>(file.Name);
    const Sheet& stage = sheets.emplace(name, Sheet{file, name, faults}).first->second;
    CheckGround(stage);
    CheckFoes(data, stage, ids);
    Ways ways = walker.Walk(name, false);
    faults.TakeLog(stage.Path().string() + ":1: ");
    // This has to come before the merge, which moves the entries out of `ways`.
    CheckDoors(stage, ways);
    foot.merge(ways);
    for (auto& [from, next] : walker.Walk(name, true)) {
      // With tools fewer foes are summoned, so a way that opens by striking one may be found only
      // without them. Joining both lists keeps all that works on foot open to a hero with tools.
      std::ranges::copy(foot[from], std::back_inserter(next));
      tools[from] = std::move(next);
    }
    for (const char sign : {'M', 'W'}) {
      if (const MapCell* const stone = file.Find(sign)) ends.push_back(stage.At(*stone));
    }
  }
  CheckArrivals(sheets, foot);

  // Without tools the hero gets to each stage, to each tool, and from everywhere on to an end.
  const Spot begin = walker.StartOf(Stage::INTRODUCTION);
  // The first two searches go forward from the very first start, the third goes back from all ends
  // at once, so that `on` holds each cell from which some end can be reached.
  const std::set<Spot> onFoot = Reached(foot, {begin}), withTools = Reached(tools, {begin}),
                       on = Reached(Turned(foot), ends);
  for (const auto& [name, stage] : sheets) {
    // Judged with tools, as it is enough if a field opens later. The starts and endings below must
    // be reached without.
    CheckReach(stage, withTools);
    const Spot start = walker.StartOf(name);
    stage.Wrong(!onFoot.contains(start), 1, "no way leads here");
    stage.Wrong(!on.contains(start), 1, "the journey ends here");
    // The thread is looked for only here: it is not among `ends`, so a stage that leads to nothing
    // else still counts as a dead end.
    for (const Spot& end : {kLastSword, kThread})
      stage.Wrong(end.In == name && !onFoot.contains(end), 1, "no way leads to its end");
    for (const MapCell& cell : stage.File.Cells()) {
      const bool isTool = Has(FoeOn(&cell), "COFFER_HAMMER") || Has(FoeOn(&cell), "COFFER_LONG_LANCE");
      // The hero opens a coffer from the cell to its left, so that cell must be reached on foot.
      // With tools the search might pass through the very door for which he needs this one.
      stage.Wrong(isTool && !onFoot.contains({name, cell.X - 1, cell.Y}), cell, "this tool lies behind what it opens");
    }
  }
}
