#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/data_asset_root.h"
#include "game/names/stage.h"

namespace game {

/// A cell of a stage. What a stage does not have is at -1, -1.
struct DataAsset_Cell {
  int X = -1;
  int Y = -1;

  bool Exists() const { return X != -1 || Y != -1; }
  bool operator==(const DataAsset_Cell&) const = default;
};

/// What a cell of the ground is of.
struct GroundKind {
  char Sign;  ///< on the map of a stage
  std::string_view Name;
  bool IsBarren = false;  ///< nothing grows on it
};
std::span<const GroundKind> Grounds();  ///< the usual one first

struct DataAsset_Ground : DataAsset_Cell {
  DataAsset_Cell JOINT_RIGHT;  ///< where a step over this edge leads
  DataAsset_Cell JOINT_LEFT;
  int FIELD_INDEX = 0;
  int CAMERA_SHIFT_X = 0;
  int CAMERA_SHIFT_Y = 0;
  bool CLEAR_COLOR_ON_MAP = false;
  std::string_view KIND = "earth";
  bool NO_ABSORB = false;  ///< nothing grows on it
};

struct DataAsset_FieldEnemy : DataAsset_Cell {
  Enemy ID{};
  int AWAKE_WAIT = 0;  ///< frames before it first acts
  int RESPAWN_ID = 0;  ///< its row of the respawn table; 0: it is back at each visit
};

/// A door to another stage.
struct DataAsset_EndPoint : DataAsset_Cell {
  Stage ID{};
  DataAsset_Cell TARGET;  ///< the cell reached there
  int JOINT_HEIGHT = 0;
  int JOINT_CAMERA_SHIFT_X = 0;
  int JOINT_CAMERA_SHIFT_Y = 0;
};

struct DataAsset_BgmPoint : DataAsset_Cell {
  EnumBGM ID{};
  int FEED_FRAME = 0;
};

struct DataAsset_Trap : DataAsset_Cell {
  Trap ID{};
};

struct DataAsset_MsgBoard : DataAsset_Cell {
  MsgBoard ID{};
};

/// The ground of a stage and what stands on it.
struct DataAsset_Field {
  std::vector<DataAsset_Ground> GROUND;
  std::vector<DataAsset_FieldEnemy> ENEMY;
  DataAsset_Cell START_POINT{0, 0};
  DataAsset_Cell RETRY_POINT;
  int STAGE_NAME_CUT_IN_FIELD_INDEX = -1;
  std::array<DataAsset_EndPoint, 2> END_POINT;  ///< A and B
  bool UI_MAP_INVISIBLE = false;
  bool START_POINT_INVISIBLE = false;
  bool RETRY_POINT_INVISIBLE = false;
  int CAMERA_MIN_X = -1;
  int CAMERA_MAX_X = -1;
  std::array<DataAsset_BgmPoint, 5> BGM_POINT;
  DataAsset_Cell RECALL_POINT;
  DataAsset_Cell FOUNTAIN;
  DataAsset_Cell ITEM_BANK;
  std::array<DataAsset_MsgBoard, 2> MSG_BOARD;
  DataAsset_Cell MONUMENT;
  DataAsset_Cell INJECTION;
  std::array<DataAsset_Trap, 8> TRAP;
};

struct DataAsset_Stage {
  Stage STAGE_ID{};
  StageCategory AREA{};
  std::string MAP_VIEW_NUMBER;  ///< on the little map: this one ...
  std::string MAP_VIEW_LENGTH;  ///< ... of so many
  std::string LAND;             ///< as the art names it; empty: that of its area
  std::vector<DataAsset_Field> FIELD;
  bool IGNORE_AD_FIELD = false;
};

}  // namespace game
