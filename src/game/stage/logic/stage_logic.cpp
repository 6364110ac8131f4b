#include "stage_logic.h"

#include "drop_item.h"
#include "extra_respawn_table.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/fish_point.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/msg_board.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/spider_thread.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/logic/warp_memory.h"
#include "ground.h"
#include "left_things.h"
#include "respawn_table.h"
#include "soil.h"
#include "stage_settings.h"
#include "waiting_enemies.h"

namespace game::stage {

template <class Part, class... With>
Part& StageLogic::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

StageLogic::StageLogic(const DataRoot& data, ActorRoot& actors) : Data(data), Actors(actors) {}

void StageLogic::Load(Stage stageName) {
  const DataAsset_Stage& stage = Data.StageOf(stageName);
  Settings.Initialize(stage);
  Ground.Load(stage.FIELD);
  Things.Initialize(stage.FIELD);
  WaitingEnemies.Load(stage.STAGE_ID, stage.FIELD);
  OnLoad();
}

}  // namespace game::stage
