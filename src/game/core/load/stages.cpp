#include <algorithm>
#include <deque>
#include <set>

#include "engine/file.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/measures.h"
#include "game/names/enemy.h"
#include "game/names/enum_bgm.h"
#include "game/names/msg_board.h"
#include "game/names/stage.h"
#include "game/names/trap.h"
#include "game/paper/lines.h"
#include "stage_file.h"

namespace game::load {

using engine::Toml;

namespace {

using Lands = std::set<std::string, std::less<>>;

/// The lands for which there is scenery. Without that file there are none, and no land of a stage counts as a fault.
Lands LandsIn(const std::filesystem::path& scenery) {
  Lands lands;
  const std::string text = engine::ReadFile(scenery).value_or("");
  paper::ReadLines(text, scenery.filename().string(), [&lands](const paper::Line& line) {
    if (line[0] == "land") lands.emplace(line[1]);
  });
  return lands;
}

/// Makes the record of a stage from its file.
class StageReader {
 public:
  StageReader(const StageFile& stage, const std::deque<StageFile>& world, const Lands& lands)
      : stage_(stage), world_(world), lands_(lands) {}

  DataAsset_Stage Read() {
    DataAsset_Stage record;
    record.STAGE_ID = Member<Stage>(stage_.Name, 1);
    record.AREA = Member<StageCategory>(Word("area", stage_.Name.substr(0, stage_.Name.rfind('_'))), 1);
    ReadNumber(record);
    record.LAND = Word("land", std::string());
    if (!record.LAND.empty() && !lands_.empty() && !lands_.contains(record.LAND)) {
      stage_.File.Fault(stage_.File.Data.Find("land")->Line, "there is no land ", record.LAND);
    }
    record.IGNORE_AD_FIELD = !Word("advert", true);
    record.FIELD = ReadField();
    return record;
  }

 private:
  template <class T>
  T Word(std::string_view word, T unless) const {
    const Toml* const value = stage_.File.Data.Find(word);
    const T* const held = value ? value->As<T>() : nullptr;
    return held ? *held : unless;
  }

  template <class E>
  E Member(const std::string& name, int line) const {
    const std::optional<E> member = MemberOf<E>(name);
    if (!member) stage_.File.Fault(line, "there is no ", name);
    return member.value_or(E());
  }
  template <class E>
  E Member(const MapCell& cell, std::string_view word) const {
    return Member<E>(cell.Get(word, std::string("NONE")), cell.Line);
  }

  static void Place(DataAsset_Cell& to, const MapCell* cell) {
    if (cell) to = {cell->X, cell->Y};
  }

  /// The stages of an area are counted in the order of their names. A single one has no number.
  void ReadNumber(DataAsset_Stage& record) const {
    const std::string area = stage_.Name.substr(0, stage_.Name.rfind('_'));
    int count = 0, number = 0;
    for (const StageFile& other : world_) {
      if (other.Name.substr(0, other.Name.rfind('_')) != area) continue;
      ++count;
      if (other.Name <= stage_.Name) ++number;
    }
    record.MAP_VIEW_NUMBER = Word("number", count > 1 ? std::to_string(number) : std::string());
    record.MAP_VIEW_LENGTH = Word("length", count > 1 ? std::to_string(count) : std::string());
  }

  DataAsset_Field ReadField() {
    DataAsset_Field field;
    ReadGround(field);
    ReadEnemies(field);
    ReadPlaces(field);
    for (std::size_t i = 0; i < field.END_POINT.size(); ++i) {
      if (const MapCell* const door = stage_.Find(i == 0 ? 'A' : 'B')) ReadDoor(*door, field.END_POINT[i]);
    }
    ReadMusic(field);
    ReadTraps(field);
    field.UI_MAP_INVISIBLE = !Word("show_map", true);
    const Point camera = ToPoint(stage_.File.Data.Find("camera"), {-1, -1});
    field.CAMERA_MIN_X = camera.X;
    field.CAMERA_MAX_X = camera.Y;
    if (const Toml* const title = stage_.File.Data.Find("title")) {
      if (const MapCell* const cell = stage_.Find(*title)) field.STAGE_NAME_CUT_IN_FIELD_INDEX = cell->Field;
    }
    return field;
  }

  void ReadGround(DataAsset_Field& field) const {
    for (const MapCell& cell : stage_.Cells()) {
      DataAsset_Ground& ground = field.GROUND.emplace_back();
      Place(ground, &cell);
      Place(ground.JOINT_RIGHT, stage_.Joint(cell, 1));
      Place(ground.JOINT_LEFT, stage_.Joint(cell, -1));
      ground.FIELD_INDEX = cell.Field;
      const Point shift = ToPoint(cell.Find("camera"), {0, 0});
      ground.CAMERA_SHIFT_X = shift.X;
      ground.CAMERA_SHIFT_Y = shift.Y;
      ground.CLEAR_COLOR_ON_MAP = cell.Get("secret", false);
      const auto kind = std::ranges::find(Grounds(), cell.Ground, &GroundKind::Sign);
      if (kind == Grounds().end()) continue;  // `StageFile` has reported it
      ground.KIND = kind->Name;
      constexpr std::string_view kKeptFree = "ABMWFIG";  // what the player uses; a board or a lamp may be overgrown
      ground.NO_ABSORB = kind->IsBarren || kKeptFree.find(cell.Sign) != kKeptFree.npos;
    }
    std::ranges::stable_sort(field.GROUND, {}, &DataAsset_Ground::FIELD_INDEX);
  }

  void ReadEnemies(DataAsset_Field& field) const {
    for (const MapCell& cell : stage_.Cells()) {
      if (!cell.Find("enemy")) continue;
      DataAsset_FieldEnemy& enemy = field.ENEMY.emplace_back();
      Place(enemy, &cell);
      enemy.ID = Member<Enemy>(cell, "enemy");
      enemy.AWAKE_WAIT = cell.Get("wait", 0);
      enemy.RESPAWN_ID = cell.RespawnID;
      if (cell.RespawnID < 0 || cell.RespawnID >= kRespawnRows) {
        stage_.File.Fault(cell.Line, "ids go from 1 to ", kRespawnRows - 1, ", not to ", cell.RespawnID);
        enemy.RESPAWN_ID = 0;
      }
    }
  }

  void ReadPlaces(DataAsset_Field& field) const {
    Place(field.START_POINT, stage_.Start());
    for (const auto& [place, sign] : {std::pair{&field.RETRY_POINT, 'R'},
                                      {&field.RECALL_POINT, 'W'},
                                      {&field.FOUNTAIN, 'F'},
                                      {&field.ITEM_BANK, 'I'},
                                      {&field.MONUMENT, 'M'},
                                      {&field.INJECTION, 'G'}}) {
      Place(*place, stage_.Find(sign));
    }
    const auto isHidden = [&](char sign) {
      const MapCell* const cell = stage_.Find(sign);
      return cell && !cell->Get("drawn", true);
    };
    field.START_POINT_INVISIBLE = isHidden('S');
    field.RETRY_POINT_INVISIBLE = isHidden('R');
    for (std::size_t i = 0; i < field.MSG_BOARD.size(); ++i) {
      const MapCell* const board = stage_.Find(i == 0 ? 'P' : 'Q');
      if (!board) continue;
      Place(field.MSG_BOARD[i], board);
      field.MSG_BOARD[i].ID = Member<MsgBoard>(*board, "board");
      if (!board->Find("board")) stage_.File.Fault(board->Line, "this board says nothing");
    }
  }

  void ReadDoor(const MapCell& door, DataAsset_EndPoint& point) const {
    Place(point, &door);
    point.ID = Member<Stage>(StageBehind(stage_, door), door.Line);
    const MapCell* const arrival = Arrival(door);
    if (!arrival) stage_.File.Fault(door.Line, "this door leads nowhere");
    Place(point.TARGET, arrival);
    point.JOINT_HEIGHT = door.Get("height", 0);
    const int side = stage_.At(door.X + 1, door.Y) ? -1 : 1;
    const int rows = std::max(point.JOINT_HEIGHT, 2);  // the player leaps down at least two rows
    const Point shift =
        ToPoint(door.Find("shift"), {-side * static_cast<int>(kColumnWidth), rows * static_cast<int>(kRowHeight)});
    point.JOINT_CAMERA_SHIFT_X = shift.X;
    point.JOINT_CAMERA_SHIFT_Y = shift.Y;
  }

  /// The stage to which a door leads. When the door does not name it, it is the one whose door A leads here.
  std::string StageBehind(const StageFile& stage, const MapCell& door) const {
    if (door.Find("to")) return door.Get("to", std::string());
    for (const StageFile& other : world_) {
      const MapCell* const doorA = other.Find('A');
      if (doorA && doorA->Get("to", std::string()) == stage.Name) return other.Name;
    }
    return {};
  }

  /// The cell on which the player arrives behind a door: the door that leads back, unless another cell is written.
  const MapCell* Arrival(const MapCell& door) const {
    const auto there = std::ranges::find(world_, StageBehind(stage_, door), &StageFile::Name);
    if (there == world_.end()) return nullptr;
    if (const Toml* const at = door.Find("at")) return there->Find(*at);
    for (const char sign : {'A', 'B'}) {
      const MapCell* const back = there->Find(sign);
      if (back && StageBehind(*there, *back) == stage_.Name) return back;
    }
    return there->Start();
  }

  /// The music of the stage begins where the player may arrive, and other music on the cells where it is written.
  void ReadMusic(DataAsset_Field& field) const {
    std::vector<const MapCell*> cells{stage_.Start()};
    for (const char sign : {'R', 'M', 'W', 'A', 'B'}) cells.push_back(stage_.Find(sign));
    for (const MapCell& cell : stage_.Cells()) {
      if (cell.Find("music")) cells.push_back(&cell);
    }
    std::size_t count = 0;
    for (auto cell = cells.begin(); cell != cells.end(); ++cell) {
      if (!*cell || std::find(cells.begin(), cell, *cell) != cell) continue;
      const Toml* const written = (*cell)->Find("music");
      const bool isSilent = written && written->As<bool>();
      const std::string track = isSilent ? "" : (*cell)->Get("music", Word("music", std::string()));
      if (track.empty()) continue;
      if (count == field.BGM_POINT.size()) return stage_.File.Fault((*cell)->Line, "at most five cells start music");
      DataAsset_BgmPoint& point = field.BGM_POINT[count++];
      Place(point, *cell);
      point.ID = Member<EnumBGM>(track, (*cell)->Line);
      point.FEED_FRAME = (*cell)->Get("fade", 48);  // 0.8 seconds
    }
  }

  void ReadTraps(DataAsset_Field& field) const {
    std::size_t count = 0;
    for (const MapCell& cell : stage_.Cells()) {
      if (!cell.Find("trap")) continue;
      if (count == field.TRAP.size()) return stage_.File.Fault(cell.Line, "a stage has at most eight traps");
      Place(field.TRAP[count], &cell);
      field.TRAP[count++].ID = Member<Trap>(cell, "trap");
    }
  }

  const StageFile& stage_;
  const std::deque<StageFile>& world_;
  const Lands& lands_;
};

}  // namespace

MakeRecords ReadStages(DataRoot& root, const std::filesystem::path& folder, Faults& faults) {
  const auto world = std::make_shared<std::deque<StageFile>>();
  std::vector<std::string> names;
  for (const std::filesystem::path& file : FilesOf(folder)) names.push_back(world->emplace_back(file, faults).Name);
  Learn<Stage>(std::move(names));
  return [&root, world, lands = LandsIn(folder.parent_path() / "art/scenery.txt")] {
    for (const StageFile& stage : *world) root.Stages.push_back(StageReader(stage, *world, lands).Read());
    std::ranges::sort(root.Stages, {}, &DataAsset_Stage::STAGE_ID);
  };
}

}  // namespace game::load
