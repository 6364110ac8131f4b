#include "stage_object.h"

#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "logic_root.h"

namespace game::stage {

StageObject::StageObject(LogicRoot& logic)
    : Skillet(logic), FishPoint(logic), WarpMemory(logic), KumonoIto(logic), Trap(logic), logic_(logic) {}

void StageObject::Initialize(const DataAsset_Field& field) {
  const auto place = [this](const DataAsset_Cell& cell) {
    return ObjectLocation::OnGround(logic_.Field, cell.X, cell.Y);
  };
  FishPoint.Load(field);
  Fountain.Location = place(field.FOUNTAIN);
  InjectionGate.Location = place(field.INJECTION);
  MsgBoard = {MsgBoardOf(field.MSG_BOARD[0]), MsgBoardOf(field.MSG_BOARD[1])};
  ItemBank.Location = place(field.ITEM_BANK);
  Monument.Location = place(field.MONUMENT);
  RecallPoint.Location = place(field.RECALL_POINT);
  Skillet.Initialize();
  Trap.FollowStage(field);
  WarpMemory.Load();
  KumonoIto.FollowStage();
  LastPullSword.FollowStage(logic_.Primary.Information.Now);
}

Board StageObject::MsgBoardOf(const DataAsset_MsgBoard& board) const {
  if (board.ID == MsgBoard::NONE) return {};
  return {.Location = ObjectLocation::OnGround(logic_.Field, board.X, board.Y),
          .EnumMsgBoard = board.ID,
          .Title = logic_.Data.TextOf(TitleOf(board.ID)),
          .Content = logic_.Data.TextOf(ContentOf(board.ID))};
}

}  // namespace game::stage
