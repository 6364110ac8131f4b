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

namespace GameSystem::World2D::Stage::Logic::StageObject {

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
  Logic::StageObject::MsgBoard::MsgBoardList MsgBoard;
  Logic::StageObject::Skillet::Skillet Skillet;
  Logic::StageObject::ItemBank::ItemBank ItemBank;
  Logic::StageObject::FishPoint::FishPoint FishPoint;
  Logic::StageObject::LastPullSword::LastPullSword LastPullSword;
  Logic::StageObject::WarpMemory::WarpMemory WarpMemory;
  Logic::StageObject::KumonoIto KumonoIto;
  Logic::StageObject::Trap::Trap Trap;

 private:
  Logic::StageObject::MsgBoard::MsgBoard MsgBoardOf(const DataAsset_MsgBoard& board) const;

  LogicRoot& logic_;
};

}  // namespace GameSystem::World2D::Stage::Logic::StageObject
