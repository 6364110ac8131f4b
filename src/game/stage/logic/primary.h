#pragma once

#include <array>
#include <string>

#include "game/forward.h"
#include "object_location.h"

namespace GameSystem::World2D::Stage::Logic::Primary {

/// Which stage is loaded, which was before it, and how it is called.
class Information {
 public:
  explicit Information(const DataAsset::Root& data) : data_(data) {}

  void Load(const DataAsset_Stage& stage);
  std::string ToText(ENUM::Stage stage) const;  ///< the name of a stage, which is that of its area
  void AddCompletedGame();

  ENUM::Stage Now{};
  ENUM::Stage Previous{};
  ENUM::StageCategory NowCategory{};
  ENUM::StageCategory PreviousCategory{};
  std::string Text;
  std::string MapViewNumber;
  std::string MapViewLength;
  std::string Land;             ///< whose scenery it has; empty: that of its area
  int CompletedGameCount = -1;  ///< until the first load

 private:
  const DataAsset::Root& data_;
};

struct StartPoint {
  ObjectLocation Location;
  bool InvisibleStartPoint = false;
};

/// Where a fallen player may get up again, once he has come past.
class RetryPoint {
 public:
  ObjectLocation Location;
  bool InvisibleRetryPoint = false;

  bool Passed() const { return passed_; }
  void Passed(bool passed) { passed_ = passed && Location.Exist(); }

 private:
  bool passed_ = false;
};

/// A door to another stage.
struct EndPoint {
  ObjectLocation Location;
  ENUM::Stage NextStage{};
  int NextTargetX = -1;
  int NextTargetY = -1;
  int NextJointHeight = 0;
  int NextJointCameraShiftX = 0;
  int NextJointCameraShiftY = 0;
};

/// Where the name of the stage appears.
struct StageNameCutIn {
  int FieldIndex = -1;
  bool Viewed = false;  ///< on this visit
};

struct UIMapView {
  bool OptionMapDisplay = false;  ///< what the player chose
  bool Invisible = false;         ///< this stage has no map
};

/// How far the camera may go to the sides.
struct CameraArea {
  bool ExistX = false;
  float MinViewX = -1;
  float MaxViewX = -1;
};

struct BGMPoint {
  ObjectLocation Location;
  SoundSystem::EnumBGM BGM{};
  float FeedTimeLength = 0;
};

/// The cells on which music begins.
class BGM {
 public:
  SoundSystem::EnumBGM TrackAt(const PhantomObject::Player::Model::PlayerParts& player) const;
  float FeedTimeLengthAt(const PhantomObject::Player::Model::PlayerParts& player) const;

  std::array<BGMPoint, 5> Points;

 private:
  const BGMPoint* Find(const PhantomObject::Player::Model::PlayerParts& player) const;
};

/// The fixed points and settings of the loaded stage.
class Primary {
 public:
  explicit Primary(const DataAsset::Root& data) : Information(data) {}

  void Initialize(const DataAsset_Stage& stage, const DataAsset_Field& field);

  Logic::Primary::Information Information;
  Logic::Primary::StartPoint StartPoint;
  Logic::Primary::RetryPoint RetryPoint;
  EndPoint EndPointA;
  EndPoint EndPointB;
  Logic::Primary::StageNameCutIn StageNameCutIn;
  Logic::Primary::UIMapView UIMapView;
  Logic::Primary::CameraArea CameraArea;
  Logic::Primary::BGM BGM;
};

}  // namespace GameSystem::World2D::Stage::Logic::Primary
