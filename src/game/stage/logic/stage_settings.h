#pragma once

#include <array>
#include <string>

#include "game/names/stage.h"
#include "game/stage/logic/stage_logic.h"
#include "object_location.h"

namespace game::stage {

/// Which stage is loaded, which was before it, and how it is called.
class LoadedStage {
 public:
  explicit LoadedStage(const DataRoot& data) : data_(data) {}

  void Load(const DataAsset_Stage& stage);
  std::string ToText(Stage stage) const;  ///< the name of a stage, which is that of its area
  void AddCompletedGame();

  Stage Now{};
  Stage Previous{};
  StageCategory NowCategory{};
  StageCategory PreviousCategory{};
  std::string Text;
  std::string MapViewNumber;
  std::string MapViewLength;
  std::string Land;             ///< whose scenery it has; empty: that of its area
  int CompletedGameCount = -1;  ///< until the first load

 private:
  const DataRoot& data_;
};

struct StartPoint {
  ObjectLocation Location;
  bool InvisibleStartPoint = false;
};

/// Where a fallen player may get up again, once he has come past.
class Lamp {
 public:
  ObjectLocation Location;
  bool HiddenLamp = false;

  bool Passed() const { return passed_; }
  void Passed(bool passed) { passed_ = passed && Location.Exists(); }

 private:
  bool passed_ = false;
};

/// A door to another stage.
struct EndPoint {
  ObjectLocation Location;
  Stage NextStage{};
  int NextTargetX = -1;
  int NextTargetY = -1;
  int NextJointHeight = 0;
  int NextJointCameraShiftX = 0;
  int NextJointCameraShiftY = 0;
};

/// Where the name of the stage appears.
struct LandTitlePoint {
  int FieldIndex = -1;
  bool Viewed = false;  ///< on this visit
};

struct UIMapView {
  bool Invisible = false;  ///< this stage has no map
};

/// How far the camera may go to the sides.
struct CameraArea {
  bool IsLimited = false;
  float MinViewX = -1;
  float MaxViewX = -1;
};

struct BGMPoint {
  ObjectLocation Location;
  EnumBGM BGM{};
  float FadeTime = 0;
};

/// The cells on which music begins.
class StageMusic {
 public:
  EnumBGM TrackAt(const player::PlayerParts& player) const;
  float FadeTimeAt(const player::PlayerParts& player) const;

  std::array<BGMPoint, 5> Points;

 private:
  const BGMPoint* Find(const player::PlayerParts& player) const;
};

/// The fixed points and settings of the loaded stage.
class StageSettings {
 public:
  explicit StageSettings(const DataRoot& data) : Loaded(data) {}

  void Initialize(const DataAsset_Stage& stage, const DataAsset_Field& field);

  stage::LoadedStage Loaded;
  stage::StartPoint StartPoint;
  stage::Lamp Lamp;
  EndPoint EndPointA;
  EndPoint EndPointB;
  stage::LandTitlePoint LandTitlePoint;
  stage::UIMapView UIMapView;
  stage::CameraArea CameraArea;
  StageMusic BGM;
};

}  // namespace game::stage
