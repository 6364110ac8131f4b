#include "story.h"

#include <algorithm>

#include "engine/learnt_names.h"
#include "game/core/game_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/names/flow_state.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/fish_point.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/spider_thread.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/windows/carry_void_button.h"

using namespace game;

using stage::ObjectLocation;
using enum Stage;

namespace {

std::string Name(auto value) { return std::string(engine::NameOf(value)); }

/// What tasks ask of the running game.
class Look {
 public:
  Look(const GameRoot& root, const player::Inventory& bag, const player::RabbitLinkTrack& link)
      : Bag(bag), Link(link), root_(&root) {}

  const player::Inventory& Bag;
  const player::RabbitLinkTrack& Link;

  const auto& Things() const { return root_->World.Stage.Logic.Things; }
  const auto& UI() const { return root_->UI; }
  bool Is(FlowState state) const { return root_->Flow.State() == state; }
  bool IsAt(Stage stage) const { return root_->World.Stage.Logic.Settings.Loaded.Now == stage; }

  int Box(auto what) const { return IndexOf(Bag.ItemBox, what); }
  int InChest(Gift gift) const { return IndexOf(Things().Chest.ItemData, gift); }

  std::optional<Guide::Spot> Fallen(auto what) const {
    const auto& drops = root_->World.Stage.Logic.DropItems;
    const int index = IndexOf(drops, what);
    if (index < 0) return {};
    const auto& place = std::next(drops.begin(), index)->Location;
    return Guide::Spot{place.X, place.Y};
  }

  /// He will not come again in this round.
  bool HasFallen(Enemy who) const {
    const auto& rows = root_->World.Stage.Logic.RespawnTable.Rows;
    const auto row = std::ranges::find(rows, who, [](const auto& one) { return one.OriginalEnemyName; });
    return row != rows.end() && row->EnemyName() == Enemy::NONE;
  }

  /// The cell before him, alive or fallen.
  Guide::Spot Before(Enemy who) const {
    for (const auto& slot : root_->World.Actors.Enemies.All) {
      if (slot.Logic.ID() == who) return {slot.Logic.Grid.X() - 1, slot.Logic.Grid.Y()};
    }
    return {-1, -1};
  }

 private:
  using Item = ItemData;
  static bool IsIt(const Item& item, Gift gift) { return item.Has(gift); }
  static bool IsIt(const Item& item, ItemName name) { return item.ItemName() == name; }

  static int IndexOf(const auto& things, auto what) {
    const auto found = std::ranges::find_if(things, [what](const auto& thing) {
      if constexpr (requires { thing.ItemData; }) {
        return IsIt(thing.ItemData, what);
      } else {
        return IsIt(thing, what);
      }
    });
    return found == things.end() ? -1 : static_cast<int>(found - things.begin());
  }

  const GameRoot* root_;
};

std::function<Guide::Spot()> On(const ObjectLocation& place) {
  return [&place] { return Guide::Spot{place.X, place.Y}; };
}

/// The tasks of which stories are made.
struct Plans {
  Look look;
  Hands& hands;

  Task Visit(Stage stage) const {
    return {"going to " + Name(stage), stage, [*this, stage] { return look.IsAt(stage); }};
  }

  /// Some give themselves up to whoever sits there and harms nobody: they leave him their ash.
  Task SitWith(Enemy who, Stage stage) const {
    return {.What = "sitting with " + Name(who),
            .Stage = stage,
            .IsDone = [*this] { return look.Box(Gift::ASH) >= 0; },
            .Place = [*this, who] { return look.Before(who); },
            .Deed = [*this] { return look.Fallen(Gift::ASH) ? hands.KickUp() : hands.Wait(1); },
            .IsGentle = true};
  }

  /// However well he plays, one story needs a death, after which he gets up and wins his sword back.
  Task DozeBefore(Enemy who, Stage stage) const {
    return {.What = "dozing before " + Name(who),
            .Stage = stage,
            .IsDone = [*this] { return look.Is(FlowState::PLAYER_DEAD); },
            .Place = [*this, who] { return look.Before(who); },
            .Deed = [*this] { return hands.Wait(1); },
            .IsGentle = true};
  }

  /// The eater of the tower would steal it.
  Task StoreAsh() const {
    return {"storing the ash", LOBBY, [*this] { return look.InChest(Gift::ASH) >= 0; },
            On(look.Things().Chest.Location), [*this] { return hands.Throw(look.Box(Gift::ASH), 0); }};
  }

  Task FetchAsh() const {
    return {"fetching the ash", TOWER_18, [*this] { return look.Box(Gift::ASH) >= 0; },
            On(look.Things().Chest.Location), [*this] { return hands.Fetch(look.InChest(Gift::ASH)); }};
  }

  Task Warp(Stage from, Stage to) const {
    return {"warping to " + Name(to), from, [*this, to] { return look.IsAt(to); }, On(look.Things().Monument.Location),
            [*this, to] { return hands.Warp(to); }};
  }

  Task EatAsh(Stage stage) const {
    return {"eating the ash", stage, [*this] { return look.Link.IsBurnt(); }, On(look.Things().Monument.Location),
            [*this] { return hands.Eat(look.Box(Gift::ASH)); }};
  }

  Task Leap(Stage from) const {
    return {"leaping into the void", from, [*this] { return look.IsAt(VOID_01); }, On(look.Things().Monument.Location),
            [*this] { return hands.Hold(2, "Button_VoidJump"); }};
  }

  /// The masked rabbit's sword lies there, and `Bag` takes it up as if he had lost it.
  Task FindRabbit() const {
    return {"finding the rabbit", VOID_02, [*this] { return look.Bag.InHand().ItemData.Has(Gift::VOID_MASK); },
            On(look.Things().Monument.Location), [*this] { return hands.Wait(1); }};
  }

  Task TakeHook() const {
    return {"taking the hook", BEACH_06, [*this] { return look.Box(ItemName::FISHING_ROD) >= 0; },
            [*this] {
              const auto rod = look.Fallen(ItemName::FISHING_ROD);
              return rod ? *rod : look.Before(engine::Named<Enemy>("COFFER_FISH_ROD"));
            },
            [*this] { return look.Fallen(ItemName::FISHING_ROD) ? hands.KickUp() : hands.Tap(Fingers::kRightPad); }};
  }

  /// The keeper of the beach is a fin in the water, IMITATION_SHARK, until he is hooked; who loses finds it again.
  Task HookTwinLance() const {
    static constexpr Guide::Spot kShore{11, 11};
    const auto swims = [*this] { return look.Things().FishPoint.FindFish(kShore.first + 3, kShore.second) >= 0; };
    return {"hooking the twin lance", BEACH_01, [*this] { return look.HasFallen(Enemy::IMITATION_SHARK); },
            [*this, swims] { return swims() ? kShore : look.Before(Enemy::BOSS_SHARKBEACH_TWINLANCE); },
            [*this, swims] { return swims() ? hands.Fish(look.Box(ItemName::FISHING_ROD)) : engine::Script(); }};
  }

  Task FellShellFlame() const {
    return {"felling the Shell Flame", BOTTOM_02, [*this] { return look.Things().LastPullSword.IsActive(); },
            [*this] { return look.Before(Enemy::BOSS_SHELL_FLAME); }};
  }

  Task PullLastSword() const {
    return {"pulling the last sword", BOTTOM_02, [*this] { return look.Is(FlowState::ENDING_LAST_PULL_SWORD); },
            On(look.Things().LastPullSword.Location), [*this] { return hands.Hold(16.1f, "Button_LastPullSword"); }};
  }

  Task FellVoidSword() const {
    return {"felling the void sword", VOID_02, [*this] { return look.UI().CarryVoidButton.IsOpen(); },
            [*this] { return look.Before(Enemy::BOSS_VOID_SWORD); }};
  }

  Task StrikeOn() const {
    return {"striking on", VOID_02, [*this] { return look.Is(FlowState::ENDING_KILL_VOID_SWORD); },
            [*this] { return look.Before(Enemy::BOSS_VOID_SWORD); }, [*this] { return hands.Tap(Fingers::kRightPad); }};
  }

  Task LiftVoidSword() const {
    return {.What = "lifting the void sword",
            .Stage = VOID_02,
            .IsDone = [*this] { return look.Bag.Has(ItemName::CARRY_SWORD); },
            .Place = [*this] { return look.Before(Enemy::BOSS_VOID_SWORD); },
            .Deed = [*this] { return hands.Hold(2, "Button_CarryVoid"); },
            .IsGentle = true};
  }

  Task Climb() const {
    return {"climbing the thread", VOID_02, [*this] { return look.Is(FlowState::ENDING_BREAK_VOID_SWORD); },
            [] { return Guide::Spot{stage::SpiderThread::kX, stage::SpiderThread::kY}; },
            [*this] {
              return look.Things().SpiderThread.OnRope() ? hands.Tap(Fingers::kRightPad)
                                                         : hands.Hold(1.2f, "Button_KumonoIto");
            }};
  }
};

}  // namespace

std::vector<Task> TasksOf(Story story, const GameRoot& root, Hands& hands, const player::Inventory& bag,
                          const player::RabbitLinkTrack& link) {
  const Plans to{Look(root, bag, link), hands};
  switch (story) {
    case Story::SWORD:
      return {to.DozeBefore(Enemy::CLAYMORE_LV1_TYPE_CHAIN, ASH_DRIFT_03), to.FellShellFlame(), to.PullLastSword()};
    case Story::MASK:
      return {to.SitWith(Enemy::SLIME_WHITE_LINK, FOREST_11),
              to.Warp(FOREST_12, LOBBY),
              to.StoreAsh(),
              to.Warp(LOBBY, FOREST_12),
              to.Visit(BEACH_01),
              to.TakeHook(),
              to.HookTwinLance(),
              to.Visit(BAMBOO_07),
              to.FetchAsh(),
              to.EatAsh(BOTTOM_02),
              to.Leap(BOTTOM_02),
              to.FindRabbit(),
              to.FellVoidSword(),
              to.StrikeOn()};
    case Story::THREAD:
      return {to.SitWith(Enemy::BOSS_ASHDRIFT_CLAYMORE, ASH_DRIFT_05),
              to.StoreAsh(),
              to.Visit(FOREST_14),
              to.Visit(CASTLE_13),
              to.Visit(MAGMINE_12),
              to.Visit(TOWER_15),
              to.FetchAsh(),
              to.Warp(BOTTOM_02, ASH_DRIFT_02),
              to.EatAsh(ASH_DRIFT_02),
              to.Leap(ASH_DRIFT_02),
              to.FindRabbit(),
              to.FellVoidSword(),
              to.LiftVoidSword(),
              to.Climb()};
    default: return {};
  }
}
