#include <cstdlib>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/combat.h"
#include "game/names/gift.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/recast.h"
#include "game/player/logic/stagger.h"
#include "game/player/logic/stun.h"
#include "game/player/logic/travel.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/logic/warp_memory.h"
#include "tests/game/game_test.h"
#include "tests/play/fingers.h"

using namespace game;

namespace {

using engine::Random;
using enum FlowState;

constexpr engine::Point kPads[] = {Fingers::kLeftPad, Fingers::kRightPad};

/// Somebody who is disturbed in whatever he does: at any moment of a step, a blow or a journey something else happens
/// to him, or he touches the pads again.
class Disturbed : public GameTest {
 public:
  void TestBody() override {}

  void Play(unsigned seed, int rounds) {
    engine::SeedRandom(seed);
    Start(Stage::FOREST_02);
    for (int i = 0; i < 10; ++i) Player().Inventory.UnlockBox();
    for (auto& stone : Logic().Things.WarpMemory.Data) stone.Remembered = true;  // he stops before a new one
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
      told_ = "seed " + std::to_string(seed) + ", round " + std::to_string(round) + ":";
      Prepare();
      Begin();
      for (int i = Random(3); i >= 0; --i) {
        const int wait = Random(Random(2) ? 12 : 90);
        Steps(wait);
        Tell("| " + std::to_string(wait));
        Disturb();
      }
      Rest();
      Look();
    }
  }

 private:
  enum Deed { STEP, BLOW, HOLD, JOINT, DOOR, WARPED, LENGTH };

  auto& Hands() { return root->World.Actors.Input; }
  auto& View() { return root->World.Actors.View; }
  void Tell(std::string_view what) { told_ += " " + std::string(what); }
  /// Alone, and on safe ground.
  void Steps(int count) {
    for (int i = 0; i < count; ++i) {
      Player().Enemies.RemoveAll();
      Logic().Things.Trap.RemoveAll();
      session.Steps(1);
    }
  }

  /// Another two weapons, with arrows and meals.
  void Prepare() {
    auto& boxes = Player().Inventory.ItemBox;
    for (std::size_t i = 0; i < 2; ++i) {
      const auto& all = RealData().Player;
      const DataAsset_Player* weapon = nullptr;
      do weapon = &all[static_cast<std::size_t>(Random(static_cast<int>(all.size())))];
      while (!IsEquipment(weapon->ITEM_CATEGORY) || IsOfStory(weapon->ITEM_ID));
      boxes[i].ItemData.Load(weapon->ITEM_ID, weapon->HP_MAX, 0, 0, 0, {}, {Random(2) ? Gift::NONE : Gift::QUICK_S1},
                             RealData());
      boxes[i].EquipState = i == 0 ? EquipState::MAIN : EquipState::SUB;
      Tell(engine::NameOf(weapon->ITEM_ID));
    }
    for (std::size_t i = 2; i < 8; ++i) {
      boxes[i].EquipState = {};
      boxes[i].ItemData.Load(i % 2 ? ItemName::ARROW : ItemName::APPLE, 10, 0, 0, 0, {}, {}, RealData());
    }
    Player().FollowWeapon();
    Player().Whole.Revive();
    Logic().DropItems.RemoveAll();
    Steps(2);
  }
  static bool IsOfStory(ItemName item) {
    using enum ItemName;
    return item == USAGI_SWORD_ALIVE || item == PONPON_LANCE || item == CARRY_SWORD || item == USAGI_SLIME;
  }

  void StandOn(int x, int y) {
    const auto* cell = Logic().Ground.CellAt(x, y);
    if (!cell) return;
    Player().Grid.Enter(x, y, cell->FieldIndex, true);
    View().DrawnPlace.ViewXY(Player().Grid.ViewX(), Player().Grid.ViewY());
    Steps(2);
  }

  /// Any cell, or one at that end of a field from which a way leads on.
  void StandAnywhere(bool atEnd, bool right) {
    std::vector<const stage::Cell*> cells;
    for (const auto& cell : Logic().Ground) {
      const bool leadsOn =
          right ? cell.HasJointRight() && !cell.IsRightLocked : cell.HasJointLeft() && !cell.IsLeftLocked;
      const bool isEnd = leadsOn && !Logic().Ground.Exists(cell.X + (right ? 1 : -1), cell.Y);
      if (!cell.KeepOut && (!atEnd || isEnd)) cells.push_back(&cell);
    }
    if (cells.empty()) return;
    const auto& cell = *cells[static_cast<std::size_t>(Random(static_cast<int>(cells.size())))];
    StandOn(cell.X, cell.Y);
  }

  void Begin() {
    const int deed = Random(LENGTH);
    const bool right = Random(2);
    StandAnywhere(deed == JOINT, right);
    switch (deed) {
      case STEP: Tell("steps"); return session.Tap(kPads[right]);
      case BLOW: Tell("strikes"); return Strike();
      case HOLD:
        Tell("holds");
        Hands().Take(ActionKey::KEY_L_HOLD);
        return Steps(1);
      case JOINT: Tell("leaps"); return session.Tap(kPads[right]);
      case DOOR: {
        const auto& door = Logic().Settings.EndPointA;
        Tell("goes through a door");
        StandOn(door.Location.X, door.Location.Y);
        Hands().Take(ActionKey::KEY_TRANSITION_CLICK);
        return Steps(1);
      }
      default:
        Tell("warps");
        const Stage to = StageNow() == Stage::FOREST_06 ? Stage::LOBBY : Stage::FOREST_06;
        if (Player().CanWarp(to)) Player().Warp.Start(to);
        Steps(1);
    }
  }

  /// One of the weapon's own, whatever its keys are.
  void Strike() {
    const auto& blows = RealData().ItemOf(Player().Parameter.ItemName()).HAS_ABILITY_ID;
    const auto blow = blows[static_cast<std::size_t>(Random(static_cast<int>(blows.size())))];
    const auto& data = RealData().AbilityOf(blow);
    if (data.REQUEST_ATTACK_TOGGLE_ON) Player().WeaponDrawn.Load(true);
    Player().Recast.Shorten(blow, 99);
    if (Player().StartAction(blow)) Tell(engine::NameOf(blow));
  }

  void Disturb() {
    using enum ActionKey;
    constexpr ActionKey kKeys[] = {FLICK_LEFT, FLICK_RIGHT, KEY_R_CLICK, KEY_L_HOLD, KEY_L_RELEASE, KEY_EXCHANGE_CLICK};
    const int what = Random(19);
    switch (what) {
      case 0:
      case 1: Tell(what ? "tap right" : "tap left"); return session.Tap(kPads[what]);
      case 2: Tell("blow"); return Hit({.OnHit = {.StunFrames = 20}});
      case 3: Tell("push"); return Hit({.OnHit = {.TargetPush = true}});
      case 4: Tell("pull"); return Hit({.OnHit = {.TargetPull = true}});
      case 5: Tell("poison"); return Hit({.Debuff = {.PoisonStore = 999}});
      case 6: Tell("sleep"); return Hit({.Debuff = {.SleepStore = 999}});
      case 7: Tell("chain"); return Hit({.Debuff = {.ChainBind = 999}});
      case 14: Tell("the other weapon is stolen"); return LoseOther();
      case 15: Tell("the weapon breaks"); return Player().Inventory.TurnIntoBrokenSword();
      case 16:
        Tell("another weapon in the hand");
        Player().Inventory.Equip(1);
        return;
      case 17: Tell("the weapon is washed"); return Player().Inventory.ReloadInHand();
      case 18: Tell("a meal"); return Player().Inventory.Eat(2);
      default: Tell(engine::NameOf(kKeys[what - 8])); Hands().Take(kKeys[what - 8]);
    }
  }
  void LoseOther() {
    const int other = Player().Inventory.ReadyIndex();
    if (other < 0) return;
    Player().Inventory.PutReadyAway();
    Player().Inventory.ItemBox[static_cast<std::size_t>(other)].Remove();
  }
  void Hit(Bullet bullet) {
    const bool safe = player::IsTravelling(Player());
    const int hp = Player().HP.Current();
    bullet.Damage.DamageValue = 1;
    bullet.OnHit.AttackElement = AttackElement::SLASH;
    Player().TakeHit(bullet);
    if (safe) {
      EXPECT_EQ(Player().HP.Current(), hp) << told_;
    }
  }

  /// Until nothing goes on any more. Debuffs take too long.
  void Rest() {
    Hands().Take(ActionKey::KEY_L_RELEASE);
    const auto& p = Player();
    const auto calm = [&] {
      return root->Flow.State() == WAIT_FIELD && !player::IsTravelling(p) && p.Action.IsReady() && !p.Grid.IsMoving() &&
             !p.Stagger.IsActive() && !p.Stun.IsStunned() && !p.Grid.Freeze.IsFrozen();
    };
    for (int still = 0, step = 0; still < 60; still = calm() ? still + 1 : 0, ++step) {
      Steps(1);
      auto& debuff = Player().Debuff;
      for (auto* one : {&debuff.Poison, &debuff.Sleep, &debuff.BearTrap, &debuff.ChainBind}) one->Cancel();
      if (step < 2000) continue;
      ADD_FAILURE() << told_ << ": never at rest, " << engine::NameOf(root->Flow.State());
      return;
    }
  }

  /// He is drawn near the middle of his cell, and obeys.
  void Look() {
    Player().GuitarMode.Deactivate();
    if (Player().Guard.State() == GuardCategory::FLICK)
      Player().ReleaseGuard();  // it stays up, and behind it he takes no step
    const auto& grid = Player().Grid;
    EXPECT_NEAR(View().DrawnPlace.ViewX(), grid.ViewX(), 8) << told_;
    EXPECT_NEAR(View().DrawnPlace.ViewY(), grid.ViewY(), 1) << told_;
    EXPECT_TRUE(View().PlayerAnimation.IsShown()) << told_;
    EXPECT_TRUE(Logic().Ground.Exists(grid.X(), grid.Y())) << told_;
    const auto& weapon = RealData().ItemOf(Player().Inventory.InHand().ItemData.ItemName());
    const auto click = Hands().Command.Click();
    EXPECT_EQ(Player().Parameter.ItemName(), weapon.ITEM_ID) << told_;
    EXPECT_EQ(Player().HP.Max(), Player().Parameter.MaxHP()) << told_;
    EXPECT_TRUE(click <= PlayersAbility::PRIMARY_INDEX_END || std::ranges::count(weapon.HAS_ABILITY_ID, click))
        << told_ << " keys of another weapon";
    EXPECT_NE(Player().Guard.State(), GuardCategory::HOLD) << told_;
    for (const ActionKey key : {ActionKey::KEY_L_CLICK, ActionKey::KEY_R_CLICK}) {
      const int x = grid.X();
      const bool ahead = key == ActionKey::KEY_R_CLICK, drawn = Player().WeaponDrawn.IsOn();
      const auto& step = Player().Parameter;  // some weapons are too heavy for one
      const float time = ahead ? step.StepForwardTime(drawn) : step.StepBackwardTime(drawn);
      if (time <= 0 || !grid.IsFree(x + (ahead ? 1 : -1), grid.Y())) continue;
      session.Tap(kPads[ahead]);
      Steps(100);
      EXPECT_NE(grid.X(), x) << told_ << ": " << engine::NameOf(key);
    }
  }

  std::string told_;
};

class DisturbedTest : public testing::TestWithParam<unsigned> {};

TEST_P(DisturbedTest, HeIsDrawnWhereHeStandsAndActsAgainWhateverComesBetween) {
  Disturbed player;
  player.Play(GetParam(), getenv("LONG") ? 2000 : 60);
}

INSTANTIATE_TEST_SUITE_P(Seeds, DisturbedTest, testing::Range(1u, getenv("LONG") ? 11u : 3u));

}  // namespace
