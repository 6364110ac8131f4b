#pragma once

#include "engine/count_timer.h"
#include "engine/script.h"
#include "game/forward.h"

namespace game::flow {

/// A state of the game's flow at work: a script that does one step a frame or waits, and hands over at its end.
class Sequence {
 public:
  using Steps = engine::Script (*)(Sequence& flow);

  Sequence(GameRoot& root, FlowState schedule, Steps steps);

  /// Goes on while its state is the current one.
  void Run(float seconds);

  // For the script.
  engine::NextTurn NextStep(int count = 1);  ///< a step is a frame
  engine::NextTurn Wait(float seconds);      ///< the next step comes after that much game time
  void GoTo(FlowState next);
  float Seconds() const { return seconds_; }  ///< of this frame
  game::Stage StageNow() const;

  GameRoot& Root;
  ui::UIRoot& UI;
  world::WorldRoot& World;
  stage::StageLogic& Stage;
  stage::view::ViewRoot& StageView;
  player::PlayerParts& Player;
  player::view::PlayerView& View;  ///< of the player
  player::view::PlayerAnimation& Body;
  save::SaveData& Save;

 private:
  FlowState schedule_;
  Steps steps_;
  engine::Script running_;
  engine::CountTimer wait_;
  int idle_ = 0;  // steps
  float seconds_ = 0;
};

}  // namespace game::flow
