#include "stage_object.h"

#include "chest.h"
#include "fish_point.h"
#include "game/core/data_asset_stage.h"
#include "last_pull_sword.h"
#include "msg_board.h"
#include "skillet.h"
#include "spider_thread.h"
#include "trap/trap.h"
#include "warp_memory.h"

namespace game::stage {

template <class Part, class... With>
Part& StageObject::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

StageObject::StageObject(StageLogic& logic) : logic_(logic) {}

void StageObject::Initialize(const DataAsset_Field& field) {
  const auto place = [this](const DataAsset_Cell& cell) { return ObjectLocation::Find(logic_.Ground, cell.X, cell.Y); };
  FishPoint.Load(field);
  Fountain.Location = place(field.FOUNTAIN);
  AshSwordGate.Location = place(field.INJECTION);
  const auto& [boardA, boardB] = field.MSG_BOARD;
  MsgBoard = {{place(boardA), boardA.ID}, {place(boardB), boardB.ID}};
  Chest.Location = place(field.ITEM_BANK);
  Monument.Location = place(field.MONUMENT);
  RecallPoint.Location = place(field.RECALL_POINT);
  Skillet.Initialize();
  Trap.FollowStage(field);
  SpiderThread.FollowStage();
  LastPullSword.FollowStage(logic_);
}

}  // namespace game::stage
