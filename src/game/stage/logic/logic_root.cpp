#include "logic_root.h"

#include "game/core/data_asset_root.h"

namespace GameSystem::World2D::Stage::Logic {

LogicRoot::LogicRoot(const DataAsset::Root& data, PhantomObject::PhantomObjectRoot& phantom)
    : Data(data), Phantom(phantom), Primary(data) {}

void LogicRoot::Load(ENUM::Stage stageName) {
  static const DataAsset_Field kEmpty;
  RespawnTable.OneTimeInitialize();
  const DataAsset_Stage& stage = Data.StageOf(stageName == ENUM::Stage::NONE ? ENUM::Stage::LOBBY : stageName);
  const DataAsset_Field& field = stage.FIELD.empty() ? kEmpty : stage.FIELD[0];
  Primary.Initialize(stage, field);
  Field.Load(field);
  StageObject.Initialize(field);
  RespawnTable.StopAllGrowth();
  ExtraRespawnTable.StopAllGrowth();
  EnemyList.Load(stage.STAGE_ID, field);
  OnLoad();
}

}  // namespace GameSystem::World2D::Stage::Logic
