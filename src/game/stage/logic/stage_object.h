#pragma once

#include "fish_point.h"
#include "game/forward.h"
#include "item_bank.h"
#include "kumono_ito.h"
#include "last_pull_sword.h"
#include "msg_board.h"
#include "object_location.h"
#include "skillet.h"
#include "trap/trap.h"
#include "warp_memory.h"

namespace game::stage {

/// A thing of which the rules know no more than where it stands.
struct Landmark {
  ObjectLocation Location;
};

/// What stands on a stage besides the ground, the enemies and the items that lie there.
class StageObject {
 public:
  explicit StageObject(LogicRoot& logic);

  void Initialize(const DataAsset_Field& field);

  Landmark Monument;
  Landmark RecallPoint;
  Landmark Fountain;
  Landmark InjectionGate;
  MsgBoardList MsgBoard;
  stage::Skillet Skillet;
  stage::ItemBank ItemBank;
  stage::FishPoint FishPoint;
  stage::LastPullSword LastPullSword;
  stage::WarpMemory WarpMemory;
  stage::KumonoIto KumonoIto;
  Traps Trap;

 private:
  Board MsgBoardOf(const DataAsset_MsgBoard& board) const;

  LogicRoot& logic_;
};

}  // namespace game::stage
