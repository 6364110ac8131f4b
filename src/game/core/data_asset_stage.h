#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "game/forward.h"

namespace game {

/// A cell of a stage: its column, and its row from above. -1, -1: the stage does not have what would stand there.
struct DataAsset_Cell {
  int X = -1;
  int Y = -1;

  bool Exists() const { return X >= 0; }
  bool operator==(const DataAsset_Cell&) const = default;
};

struct GroundKind {
  char Sign;  ///< on the map of a stage
  std::string_view Name;
  bool IsBarren = false;  ///< nothing grows on it
  TextID Tells{};         ///< what it says when it is tapped
};
std::span<const GroundKind> Grounds();  ///< the first is the most frequent one

struct DataAsset_Ground : DataAsset_Cell {
  DataAsset_Cell JOINT_RIGHT;  ///< the cell to which a step to the right leads, where the ground ends
  DataAsset_Cell JOINT_LEFT;
  int FIELD_INDEX = 0;     ///< the number of the unbroken piece of ground to which the cell belongs
  int CAMERA_SHIFT_X = 0;  ///< units by which the picture is shifted while the player stands there
  int CAMERA_SHIFT_Y = 0;
  bool CLEAR_COLOR_ON_MAP = false;  ///< the little map does not show it
  std::string_view KIND = "earth";
  bool NO_ABSORB = false;  ///< nothing grows on it: its kind is barren, or something stands there that must stay free
};

struct DataAsset_FieldEnemy : DataAsset_Cell {
  Enemy ID{};
  int AWAKE_WAIT = 0;  ///< frames before it first acts, if it has no `RESPAWN_ID`
  int RESPAWN_ID = 0;  ///< its row of the respawn table; 0: it has none, and lives again at each visit
};

/// A door to another stage.
struct DataAsset_EndPoint : DataAsset_Cell {
  Stage ID{};
  DataAsset_Cell TARGET;         ///< the cell in the other stage
  int JOINT_HEIGHT = 0;          ///< rows that the player leaps down; below 2 it counts as 2
  int JOINT_CAMERA_SHIFT_X = 0;  ///< units from the player to where the camera is when he arrives
  int JOINT_CAMERA_SHIFT_Y = 0;
};

struct DataAsset_BgmPoint : DataAsset_Cell {
  EnumBGM ID{};
  int FEED_FRAME = 0;  ///< frames in which the music fades in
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
  DataAsset_Cell START_POINT;
  DataAsset_Cell RETRY_POINT;                   ///< the lamp, where the player gets up after his death
  int STAGE_NAME_CUT_IN_FIELD_INDEX = -1;       ///< the `FIELD_INDEX` where the stage's name appears; -1: nowhere
  std::array<DataAsset_EndPoint, 2> END_POINT;  ///< the doors A and B
  bool UI_MAP_INVISIBLE = false;
  bool START_POINT_INVISIBLE = false;
  bool RETRY_POINT_INVISIBLE = false;
  int CAMERA_MIN_X = -1;  ///< units, between which the camera stays; -1: it is free
  int CAMERA_MAX_X = -1;
  std::array<DataAsset_BgmPoint, 5> BGM_POINT;
  DataAsset_Cell RECALL_POINT;  ///< a stone to which the player can warp, like a monument
  DataAsset_Cell FOUNTAIN;
  DataAsset_Cell ITEM_BANK;  ///< the chest
  std::array<DataAsset_MsgBoard, 2> MSG_BOARD;
  DataAsset_Cell MONUMENT;
  DataAsset_Cell INJECTION;  ///< the gate: a sword; whoever pulls it out falls into the ash drift
  std::array<DataAsset_Trap, 8> TRAP;
};

struct DataAsset_Stage {
  Stage STAGE_ID{};
  StageCategory AREA{};
  std::string MAP_VIEW_NUMBER;  ///< "3" for the third on the way through its area; empty when there is only one
  std::string MAP_VIEW_LENGTH;  ///< how many stages the area has
  std::string LAND;             ///< its scenery; empty: that of its area
  DataAsset_Field FIELD;
  bool IGNORE_AD_FIELD = false;  ///< no advert comes before it
};

}  // namespace game
