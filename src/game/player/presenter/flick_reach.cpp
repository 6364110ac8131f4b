#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/shot.h"
#include "game/ui/status/command_signs.h"
#include "game/ui/ui_root.h"
#include "player_presenter.h"

namespace game::player {

namespace {

/// Marks the cells that a flick would strike now, in a combo or after a dodge. It looks all the time: not only the hero
/// changes them, but any foe who comes, goes or dies.
class FlickReach : public engine::Component {
 public:
  explicit FlickReach(const PlayerPresenter& player) : player_(player) { Enable(); }

 private:
  struct Reach {
    int Columns = 0;
    bool IsShort = false;  // nobody stands there
    int X = 0, Y = 0;      // of the player
    bool operator==(const Reach&) const = default;
  };

  void OnFrame(float) override {
    const Reach now = Find();
    if (now == std::exchange(shown_, now)) return;
    ui::UIRoot::Get().Command.DimFlick(now.IsShort);
    if (!player_.Logic.Action.IsCharging()) player_.View.TargetMark.ShowReach(now.Columns, now.IsShort);
  }

  Reach Find() const {
    const PlayerParts& player = player_.Logic;
    const CommandState& command = player_.Input.Command;
    const bool isBlow = command.FlickFollowsBlow() && !IsPrimary(command.FlickR()) && player.HP.Current() > 0;
    if (!isBlow || player.Action.IsCharging()) return {};  // the marks show what he is about to strike
    const DataAsset_PlayersAbility& blow = player.Data.AbilityOf(command.FlickR());
    return {ReachOf(blow), FallsShort(player, blow), player.Grid.TargetX(), player.Grid.Y()};
  }

  const PlayerPresenter& player_;
  Reach shown_;
};

}  // namespace

engine::Listener MakeFlickReach(const PlayerPresenter& player) { return std::make_shared<FlickReach>(player); }

}  // namespace game::player
