#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/shot.h"
#include "game/ui/status/command_signs.h"
#include "game/ui/ui_root.h"
#include "player_presenter.h"

namespace game::player {

namespace {

/// The name of a blow by flick is faint while a foe is near, but out of its reach. In a combo or after a dodge, the
/// cells that it would strike are marked, too. This looks all the time: not only the hero changes them, but any foe who
/// comes, goes or dies.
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
    constexpr int kNear = 5;  // columns: so far away the player thinks of striking a foe
    const PlayerParts& player = player_.Logic;
    const CommandState& command = player_.Input.Command;
    if (!HasRecord(command.FlickR()) || player.HP.Current() <= 0 || player.Action.IsCharging()) return {};
    const DataAsset_PlayersAbility& blow = player.Data.AbilityOf(command.FlickR());
    const bool isShort = FallsShort(player, blow);
    if (command.FlickFollowsBlow()) return {ReachOf(blow), isShort, player.Grid.TargetX(), player.Grid.Y()};
    return {.IsShort = isShort && enemy::IsFoeWithin(player.Enemies, kNear)};
  }

  const PlayerPresenter& player_;
  Reach shown_;
};

}  // namespace

engine::Listener MakeFlickReach(const PlayerPresenter& player) { return std::make_shared<FlickReach>(player); }

}  // namespace game::player
