#pragma once

#include "game/stage/logic/stage_logic.h"
#include "object_location.h"

namespace game::stage {

class FishPoint;
class Chest;
class SpiderThread;
class LastPullSword;
struct MsgBoardList;
class Skillet;
class WarpMemory;

/// A thing of which the rules know no more than where it stands.
struct Landmark {
  ObjectLocation Location;
};

/// What stands on a stage besides the ground, the enemies and the items that lie there.
class StageObject : engine::Owner {
  StageLogic& logic_;

  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  explicit StageObject(StageLogic& logic);

  void Initialize(const DataAsset_Field& field);

  Landmark Monument;
  Landmark RecallPoint;
  Landmark Fountain;
  Landmark AshSwordGate;  ///< a sword in the ground: whoever pulls it out falls into the ash drift
  MsgBoardList& MsgBoard = Make<MsgBoardList>();
  stage::Skillet& Skillet = Make<stage::Skillet>(logic_);
  stage::Chest& Chest = Make<stage::Chest>();
  stage::FishPoint& FishPoint = Make<stage::FishPoint>(logic_);
  stage::LastPullSword& LastPullSword = Make<stage::LastPullSword>();
  stage::WarpMemory& WarpMemory = Make<stage::WarpMemory>(logic_);
  stage::SpiderThread& SpiderThread = Make<stage::SpiderThread>(logic_);
  Traps& Trap = Make<Traps>(logic_);
};

}  // namespace game::stage
