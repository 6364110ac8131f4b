#include "logic_root.h"

#include "game/core/data_asset_root.h"

namespace game::stage {

LogicRoot::LogicRoot(const DataRoot& data, PhantomObjectRoot& phantom) : Data(data), Phantom(phantom), Primary(data) {}

void LogicRoot::Load(Stage stageName) {
  static const DataAsset_Field kEmpty;
  RespawnTable.OneTimeInitialize();
  const DataAsset_Stage& stage = Data.StageOf(stageName == Stage::NONE ? Stage::LOBBY : stageName);
  const DataAsset_Field& field = stage.FIELD.empty() ? kEmpty : stage.FIELD[0];
  Primary.Initialize(stage, field);
  Field.Load(field);
  StageObject.Initialize(field);
  RespawnTable.StopAllGrowth();
  ExtraRespawnTable.StopAllGrowth();
  EnemyList.Load(stage.STAGE_ID, field);
  OnLoad();
}

}  // namespace game::stage
