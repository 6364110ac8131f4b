#include "sequence.h"

#include "game/core/game_root.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/stage_settings.h"

namespace game::flow {

Sequence::Sequence(GameRoot& root, FlowState state, Steps steps)
    : Root(root),
      UI(root.UI),
      World(root.World),
      Stage(World.Stage.Logic),
      StageView(World.Stage.View),
      Player(World.Actors.Player),
      View(World.Actors.View),
      Body(View.PlayerAnimation),
      Save(root.Shared.SaveData),
      state_(state),
      steps_(steps) {}

void Sequence::Run(float seconds) {
  if (Root.Flow.State() != state_ || wait_.Enabled()) return;
  if (idleFrames_ > 0 && --idleFrames_ > 0) return;
  seconds_ = seconds;
  if (!running_) running_ = steps_(*this);
  if (running_.Continue()) running_ = {};  // with the next visit of its state it begins anew
}

engine::NextTurn Sequence::Pause(int frames) {
  idleFrames_ = frames;
  return {};
}

engine::NextTurn Sequence::Wait(float seconds) {
  wait_.Start(seconds);
  return {};
}

void Sequence::GoTo(FlowState next) { Root.Flow.GoTo(next); }

game::Stage Sequence::StageNow() const { return Stage.Settings.Loaded.Now; }

}  // namespace game::flow
