#include "sequence.h"

#include "game/core/game_root.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/stage_settings.h"

namespace game::flow {

Sequence::Sequence(GameRoot& root, FlowState schedule, Steps steps)
    : Root(root),
      UI(root.UI),
      World(root.World),
      Stage(World.Stage.Logic),
      StageView(World.Stage.View),
      Player(World.Actors.Player),
      View(World.Actors.View),
      Body(View.PlayerAnimation),
      Save(root.Shared.SaveData),
      schedule_(schedule),
      steps_(steps) {}

void Sequence::Run(float seconds) {
  if (Root.Flow.State() != schedule_ || wait_.Enabled()) return;
  if (idle_ > 0 && --idle_ > 0) return;
  seconds_ = seconds;
  if (!running_) running_ = steps_(*this);
  if (running_.Continue()) running_ = {};
}

engine::NextTurn Sequence::NextStep(int count) {
  idle_ = count;
  return {};
}

engine::NextTurn Sequence::Wait(float seconds) {
  wait_.Start(seconds);
  return {};
}

void Sequence::GoTo(FlowState next) { Root.Flow.GoTo(next); }

game::Stage Sequence::StageNow() const { return Stage.Settings.Loaded.Now; }

}  // namespace game::flow
