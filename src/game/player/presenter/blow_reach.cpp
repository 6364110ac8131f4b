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

/// The name of a blow is faint while a foe is near, but out of its reach, and that of a shot without an arrow; that of
/// a flick also while he recovers from a heavy blow. While he holds one, in a combo and after a dodge, the cells that
/// it would strike are marked, too: they light up when it would hit. This looks all the time: not only the hero changes
/// them, but any foe who comes, goes or dies.
class BlowReach : public engine::Component {
 public:
  explicit BlowReach(const PlayerPresenter& player) : player_(player) { Enable(); }

 private:
  struct Reach {
    bool IsFlickFaint = false;
    bool IsHoldFaint = false;
    PlayersAbility Marked{};
    bool IsShort = false;  // now it would strike nobody there
    int X = 0, Y = 0;      // of the player
    bool operator==(const Reach&) const = default;
  };

  void OnFrame(float) override {
    const Reach now = Find();
    if (now == std::exchange(shown_, now)) return;
    ui::UIRoot::Get().Command.Dim(now.IsFlickFaint, now.IsHoldFaint);
    const bool isMarked = HasRecord(now.Marked);
    if (!isMarked && player_.Logic.Action.IsCharging()) return;  // what he does now may have marks of its own
    player_.View.TargetMark.ShowReach(isMarked ? ReachOf(player_.Logic.Data.AbilityOf(now.Marked)) : 0, now.IsShort);
  }

  Reach Find() const {
    constexpr int kNear = 5;         // columns: so far away the player thinks of striking a foe
    constexpr float kHeavy = 0.55f;  // seconds
    const PlayerParts& player = player_.Logic;
    const CommandState& command = player_.Input.Command;
    if (player.HP.Current() <= 0) return {};
    const bool isNear = enemy::IsFoeWithin(player.Enemies, kNear);
    const PlayersAbility next = NextBlow();
    const bool isTooEarly = player.Action.IsCharging() && player.Action.Hold().ReachCount() == 0;  // to let go
    const bool recovers =  // from a heavy blow; after a light one it is over before anybody reads it
        player.Action.IsDelaying() && player.Action.DelayTime() > kHeavy && !command.FlickFollowsBlow();
    return {.IsFlickFaint = recovers || ((isNear || command.FlickFollowsBlow()) && IsFaint(command.FlickR())),
            .IsHoldFaint = (isNear && IsFaint(command.Hold())) || LacksArrow(command.Hold()),
            .Marked = next,
            .IsShort = isTooEarly || IsShort(next),
            .X = player.Grid.TargetX(),
            .Y = player.Grid.Y()};
  }

  bool IsShort(PlayersAbility name) const {
    return HasRecord(name) && FallsShort(player_.Logic, player_.Logic.Data.AbilityOf(name));
  }

  bool LacksArrow(PlayersAbility name) const {
    return HasRecord(name) && player::LacksArrow(player_.Logic, player_.Logic.Data.AbilityOf(name));
  }

  /// A swing may still meet an arrow.
  bool IsFaint(PlayersAbility name) const {
    return IsShort(name) && player_.Logic.Data.AbilityOf(name).SWING_REFRECTION_EFFECT_FRAME == 0;
  }

  /// The one that he holds, or that a flick would add to his last.
  PlayersAbility NextBlow() const {
    const Action& action = player_.Logic.Action;
    const CommandState& command = player_.Input.Command;
    if (!action.IsCharging()) return command.FlickFollowsBlow() ? command.FlickR() : PlayersAbility::NONE;
    const PlayersAbility held = action.IsHoldCharge() ? command.Hold() : PlayersAbility::NONE;
    return HasRecord(held) && IsBlow(player_.Logic.Data.AbilityOf(held)) ? held : PlayersAbility::NONE;
  }

  const PlayerPresenter& player_;
  Reach shown_;
};

}  // namespace

engine::Listener MakeBlowReach(const PlayerPresenter& player) { return std::make_shared<BlowReach>(player); }

}  // namespace game::player
