#include "stage_settings.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/number.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"

namespace game::stage {

namespace {

constexpr int kMostCompleted = 99;

ObjectLocation At(const DataAsset_Cell& cell) { return {.X = cell.X, .Y = cell.Y}; }

EndPoint EndPointOf(const DataAsset_EndPoint& point) {
  return {.Location = At(point),
          .NextStage = point.ID,
          .TargetX = point.TARGET.X,
          .TargetY = point.TARGET.Y,
          .JointHeight = point.JOINT_HEIGHT,
          .JointCameraShiftX = point.JOINT_CAMERA_SHIFT_X,
          .JointCameraShiftY = point.JOINT_CAMERA_SHIFT_Y};
}

TextID TextIDOf(StageCategory area) {
  switch (area) {
    case StageCategory::ASH_DRIFT:
    case StageCategory::BOTTOM: return TextID::STAGE_NAME_ASH_DRIFT;  // the bottom looks like it
    case StageCategory::ASH_NEST: return TextID::STAGE_NAME_ASH_NEST;
    case StageCategory::FOREST: return TextID::STAGE_NAME_DARK_FOREST;
    case StageCategory::CASTLE: return TextID::STAGE_NAME_RUINS_CASTLE;
    case StageCategory::BEACH: return TextID::STAGE_NAME_PEACH_BEACH;
    case StageCategory::MAGMINE: return TextID::STAGE_NAME_MAGMINE;
    case StageCategory::BAMBOO: return TextID::STAGE_NAME_BAMBOO_VALLEY;
    case StageCategory::TOWER: return TextID::STAGE_NAME_LAST_TOWER;
    case StageCategory::VOID: return TextID::STAGE_NAME_VOID;
    case StageCategory::RABBIT_FOREST: return TextID::STAGE_NAME_RABBIT_FOREST;
    default: engine::LogError("NotFound Category = ", area); return TextID::NONE;
  }
}

}  // namespace

void LoadedStage::Load(const DataAsset_Stage& stage) {
  Now = stage.STAGE_ID;
  NowCategory = stage.AREA;
  Text = ToText(Now);
  MapViewNumber = stage.MAP_VIEW_NUMBER;
  MapViewLength = stage.MAP_VIEW_LENGTH;
  Land = stage.LAND;
}

std::string LoadedStage::ToText(Stage stage) const { return data_.TextOf(TextIDOf(data_.StageOf(stage).AREA)); }

void LoadedStage::AddCompletedGame() { CompletedGameCount = std::min(CompletedGameCount + 1, kMostCompleted); }

BGMPoint StageSettings::MusicAt(const player::PlayerParts& player) const {
  const auto found = std::ranges::find_if(music_, [&](const BGMPoint& point) { return point.Location.IsAt(player); });
  return found == music_.end() ? BGMPoint{} : *found;
}

void StageSettings::Initialize(const DataAsset_Stage& stage) {
  const DataAsset_Field& field = stage.FIELD;
  Loaded.Load(stage);
  StartPoint = {At(field.START_POINT), field.START_POINT_INVISIBLE};
  EndPointA = EndPointOf(field.END_POINT[0]);
  EndPointB = EndPointOf(field.END_POINT[1]);
  Lamp = {At(field.RETRY_POINT), field.RETRY_POINT_INVISIBLE};
  LandTitlePoint = {.FieldIndex = field.STAGE_NAME_CUT_IN_FIELD_INDEX};
  HasMap = !field.UI_MAP_INVISIBLE;
  CameraArea = {};
  if (field.CAMERA_MIN_X != -1 && field.CAMERA_MAX_X != -1) {
    CameraArea = {true, static_cast<float>(field.CAMERA_MIN_X), static_cast<float>(field.CAMERA_MAX_X)};
  }
  std::ranges::transform(field.BGM_POINT, music_.begin(), [](const DataAsset_BgmPoint& point) {
    return BGMPoint{At(point), point.ID, engine::Seconds(point.FEED_FRAME)};
  });
}

}  // namespace game::stage
