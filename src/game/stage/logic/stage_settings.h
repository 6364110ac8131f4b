#pragma once

#include <array>
#include <string>

#include "game/stage/logic/stage_logic.h"
#include "object_location.h"

namespace game::stage {

/// The stage that is loaded, and how often the player has finished the game.
class LoadedStage {
 public:
  explicit LoadedStage(const DataRoot& data) : data_(data) {}

  void Load(const DataAsset_Stage& stage);
  std::string ToText(Stage stage) const;  ///< the name of a stage, which is that of its area
  void AddCompletedGame();

  Stage Now{};
  StageCategory NowCategory{};  ///< its area
  std::string Text;             ///< its name in the player's language
  std::string MapViewNumber;    ///< "3" for the third stage of its area; empty when there is only one
  std::string MapViewLength;    ///< how many stages the area has
  std::string Land;             ///< the scenery; empty: that of the area
  int CompletedGameCount = 0;

 private:
  const DataRoot& data_;
};

/// Where the player stands when no door has led him here.
struct StartPoint {
  ObjectLocation Location;
  bool IsHidden = false;  ///< nothing marks it
};

/// Where the player gets up again after his death, once he has passed it.
struct Lamp {
  ObjectLocation Location;
  bool IsHidden = false;
  bool IsPassed = false;  ///< on this visit
};

/// A door to another stage.
struct EndPoint {
  ObjectLocation Location;
  Stage NextStage{};
  int TargetX = -1;  ///< the cell in the next stage
  int TargetY = -1;
  int JointHeight = 0;        ///< rows that the player leaps down
  int JointCameraShiftX = 0;  ///< how far the camera is off when he has leapt there
  int JointCameraShiftY = 0;
};

/// The field in which the name of the stage appears.
struct LandTitlePoint {
  int FieldIndex = -1;
  bool Viewed = false;  ///< on this visit
};

/// How far the camera may go to the sides.
struct CameraArea {
  bool IsLimited = false;
  float MinViewX = -1;
  float MaxViewX = -1;
};

/// A cell on which music begins.
struct BGMPoint {
  ObjectLocation Location;
  EnumBGM BGM{};
  float FadeTime = 0;  ///< seconds
};

/// The fixed points and settings of the loaded stage. Their locations tell no `FieldIndex`.
class StageSettings {
 public:
  explicit StageSettings(const DataRoot& data) : Loaded(data) {}

  void Initialize(const DataAsset_Stage& stage);
  /// The music that begins where the player stands; `NONE` on most cells.
  BGMPoint MusicAt(const player::PlayerParts& player) const;

  stage::LoadedStage Loaded;
  stage::StartPoint StartPoint;
  stage::Lamp Lamp;
  EndPoint EndPointA;
  EndPoint EndPointB;
  stage::LandTitlePoint LandTitlePoint;
  bool HasMap = true;
  stage::CameraArea CameraArea;

 private:
  std::array<BGMPoint, 5> music_;
};

}  // namespace game::stage
