#pragma once

#include "engine/count_timer.h"
#include "engine/script.h"
#include "game/forward.h"

namespace game::flow {

constexpr int kFlowPriority = 99;  // of movements and fades that nothing else may end

/// The script of one state of the game's flow. At its end it goes to another state.
class Sequence {
 public:
  using Steps = engine::Script (*)(Sequence& flow);

  Sequence(GameRoot& root, FlowState state, Steps steps);

  /// Continues the script in each frame, as long as its state is the current one.
  void Run(float seconds);

  // For the script, which waits by `co_await`. Where it does not tell why, that is only a pause.
  engine::NextTurn NextStep() { return {}; }  ///< until the next frame
  engine::NextTurn Wait(float seconds);       ///< so much game time
  engine::NextTurn Pause(int frames);         ///< in which nothing has to happen
  void GoTo(FlowState next);
  float Seconds() const { return seconds_; }  ///< the length of this frame
  game::Stage StageNow() const;

  GameRoot& Root;
  ui::UIRoot& UI;
  world::WorldRoot& World;
  stage::StageLogic& Stage;
  stage::view::ViewRoot& StageView;
  player::PlayerParts& Player;
  player::view::PlayerView& View;  ///< what is seen of the player
  player::view::PlayerAnimation& Body;
  save::SaveData& Save;

 private:
  FlowState state_;
  Steps steps_;
  engine::Script running_;
  engine::CountTimer wait_;
  int idleFrames_ = 0;  // until the script continues
  float seconds_ = 0;
};

}  // namespace game::flow
