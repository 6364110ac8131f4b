// What the thumbs make of each weapon, in the whole game.

#include <gtest/gtest.h>

#include <functional>
#include <ranges>
#include <set>

#include "engine/learnt_names.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/kinds.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/text_id.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/player/logic/weapon_modes.h"
#include "tests/assets.h"
#include "tests/play/fingers.h"
#include "tests/play/stagehand.h"
#include "tests/world.h"

using namespace game;

namespace {

using enemy::EnemyLogic;

constexpr Enemy kDummy = Enemy::LONG_SWORD_LV1_TYPE_WAIT;

/// A hero on a long floor, and a foe who only stands there.
class ArmsTest : public testing::Test {
 protected:
  ArmsTest() {
    const auto& ground = hand.Stage.Ground;
    for (const auto& cell : ground) {
      const auto isGround = [&](int ahead) { return ground.Exists(cell.X + ahead, cell.Y); };
      if (!std::ranges::all_of(std::views::iota(-3, 6), isGround)) continue;
      x_ = cell.X;
      y_ = cell.Y;
      break;
    }
  }

  static const DataRoot& Calm() {
    static const DataRoot data = [] {
      DataRoot calm = RealData();
      auto& dummy = *std::ranges::find(calm.Enemy, kDummy, &DataAsset_Enemy::ENEMY_ID);
      dummy.AI_OBJECT = "";
      return calm;
    }();
    return data;
  }

  /// Before one who stands so many cells ahead, with three arrows and another weapon.
  void Begin(ItemName weapon, int ahead, ItemName other = ItemName::TREE_STICK) {
    for (auto& slot : hand.World.Enemies.All) {
      if (slot.Logic.ID() != Enemy::NONE) slot.Logic.Remove();
    }
    Player.HP.EndInvincible();
    Player.Grid.Enter(x_, y_, hand.Stage.Ground.CellAt(x_, y_)->FieldIndex, true);
    auto& boxes = Player.Inventory.ItemBox;
    for (auto& box : boxes) box = {.IsUnlocked = true};
    hand.Put(1, other);
    boxes[1].EquipState = EquipState::SUB;
    for (std::size_t i = 2; i < 5; ++i) hand.Put(i, ItemName::ARROW);
    hand.Arm(weapon);
    hand.World.Enemies.Summon(kDummy, x_ + ahead, y_, 1, 0);
    Rest();
    hits_ = 0;
    seen_.clear();
  }

  void Steps(int count) {
    for (; count > 0; --count) {
      hand.Session.Steps(1);
      Watch();
    }
  }
  void Rest() {
    for (int still = 0, step = 0; still < 70 && step < 900; ++step) {
      Steps(1);
      const bool calm = Player.Action.IsReady() && !Player.FlickParry.IsBusy() && !Player.Grid.IsMoving();
      still = calm ? still + 1 : 0;
    }
  }
  void Press(engine::Point pad) { hand.Session.Press(pad, pad.x > 0); }
  void Release(engine::Point pad) { hand.Session.Release(pad, pad.x > 0); }
  void Tap(engine::Point pad) {
    Press(pad);
    Steps(4);
    Release(pad);
  }
  void Flick(float side = 1) {
    constexpr engine::Point kPad = Fingers::kRightPad;
    hand.Session.Press(kPad, 1);
    for (int i = 1; i <= 6; ++i) {
      hand.Session.Move(kPad + engine::Point{4.2f * side * static_cast<float>(i), 0}, 1);
      Steps(1);
    }
    hand.Session.Release(kPad + engine::Point{25.2f * side, 0}, 1);
  }
  /// The foe's blow reaches him now.
  void BeStruck(int damage = 20, bool byBlade = false) {
    Bullet blow{.Owner = {.EnemyIndex = FoeIndex()},
                .Damage = {.DamageValue = damage},
                .OnHit = {.AttackElement = AttackElement::SLASH, .StaggersParried = true}};
    blow.OnHit.PermitBladeWalk = byBlade;
    blow.Target.RangeX = 1;
    blow.Target.MaxRangeX = 2;
    Player.TakeHit(blow);
  }
  int FoeIndex() {
    int index = 0;
    for (auto& slot : hand.World.Enemies.All) {
      if (slot.Logic.ID() == kDummy) break;
      ++index;
    }
    return index;
  }
  EnemyLogic& Foe() { return hand.World.Enemies.All[FoeIndex()].Logic; }
  /// Until his blow has landed, or for so long.
  void AwaitHit(int steps = 90) {
    for (; hits_ == 0 && steps > 0; --steps) Steps(1);
  }

  /// What he does, by the names that a player reads.
  void Watch() {
    const auto& action = Player.Action;
    const bool isOwn = !action.IsReady() && !(action.IsCharging() && action.IsHoldCharge());
    if (isOwn) seen_.insert(Player.Data.AbilityOf(action.ChargedAbility()).ABILITY_NAME_TEXT_ID);
    if (Player.Guard.IsGuarding()) seen_.insert(TextID::ABILITY_NAME_GUARD);
    if (Player.FlickParry.IsBusy()) seen_.insert(TextID::ABILITY_NAME_PARRY);
    if (Player.HeldParry.IsActive()) seen_.insert(TextID::ABILITY_NAME_PASSIVE_PARRY);
    const int hp = Foe().HP.Current();
    hits_ += hp < hp_;
    hp_ = hp;
  }

  engine::Session session_;
  paper::Kit& kit_ = RealKit();
  Stagehand hand{session_, Calm(), Stage::ASH_DRIFT_01, SystemLanguage::English};
  player::PlayerLogic& Player = hand.Player.Whole;
  std::set<TextID> seen_;
  int hits_ = 0;

 private:
  int x_ = 0, y_ = 0, hp_ = 0;
};

/// He dodges, flicks for the counter, and takes the other weapon before it comes.
TEST_F(ArmsTest, AnAnswerIsNotStruckWithAnotherWeapon) {
  for (const auto& [first, second] : {std::pair{ItemName::LONG_BOW, ItemName::USAGI_SWORD_BUNNY},
                                      {ItemName::USAGI_SWORD_BUNNY, ItemName::CLAYMORE}}) {
    SCOPED_TRACE(std::string(engine::NameOf(first)));
    Begin(first, 1, second);
    Tap(Fingers::kLeftPad);
    Steps(2);
    BeStruck();
    ASSERT_TRUE(Player.Dodge.HasSucceeded());
    Flick(-1);
    ASSERT_NE(Player.Dodge.CounterAbility(), PlayersAbility::NONE);
    hand.World.Input.Take(ActionKey::KEY_EXCHANGE_CLICK);
    while (Player.Parameter.ItemName() == first) Steps(1);
    const auto atChange = Player.Action.ChargedAbility();
    Rest();
    EXPECT_EQ(Player.Action.ChargedAbility(), atChange) << "he struck with what the other weapon does";
    EXPECT_NE(hand.World.Input.Command.Click(), PlayersAbility::NONE);
  }
}

/// He flicks for the counter, and still in the same step a blade comes that he leaps onto.
TEST_F(ArmsTest, FromABladeHeDoesNotStrikeTheAnswerToTheBlowBefore) {
  Begin(ItemName::CATANA, 1);
  Tap(Fingers::kLeftPad);
  Steps(2);
  BeStruck();
  hand.World.Input.Take(ActionKey::FLICK_LEFT);
  ASSERT_NE(Player.Dodge.CounterAbility(), PlayersAbility::NONE);
  BeStruck(20, true);
  ASSERT_TRUE(Player.BladeWalk.IsActive());
  for (; Player.BladeWalk.IsActive(); Steps(1)) ASSERT_TRUE(Player.Action.IsReady()) << "he strikes on the blade";
}

TEST_F(ArmsTest, AnAnswerThatEndsAHoldStrikesBackAtOnce) {
  const struct {
    ItemName Weapon;
    int Ahead;
    PlayersAbility Answer;
    bool IsTap = false;
  } cases[] = {{ItemName::LARGE_SHIELD, 1, PlayersAbility::LargeShied_GuardCounterBash},
               {ItemName::CATANA, 1, PlayersAbility::Catana_RollSlash},
               {ItemName::CATANA, 1, engine::Named<PlayersAbility>("Catana_ParryCounter"), true},
               {ItemName::NINJA_SICKLE, 3, engine::Named<PlayersAbility>("NinjaSickle_JumpSlash")}};
  for (const auto& one : cases) {
    for (const int late : {1, 6}) {
      SCOPED_TRACE(std::string(engine::NameOf(one.Weapon)) + " after " + std::to_string(late));
      Begin(one.Weapon, one.Ahead);
      Press(Fingers::kLeftPad);
      if (one.Ahead > 1) {
        AwaitHit();
      } else {
        Steps(20);
        BeStruck();
      }
      Steps(late);
      one.IsTap ? Tap(Fingers::kRightPad) : Flick();
      Steps(30);
      EXPECT_EQ(Player.Action.ChargedAbility(), one.Answer);
      Release(Fingers::kLeftPad);
      Rest();
    }
  }
  Begin(ItemName::LARGE_SHIELD, 1);
  Press(Fingers::kLeftPad);
  Steps(20);
  Flick();
  Steps(30);
  EXPECT_FALSE(Player.Guard.IsGuarding());
  EXPECT_NE(Player.Action.ChargedAbility(), PlayersAbility::LargeShied_GuardCounterBash) << "nobody has struck him";
  Release(Fingers::kLeftPad);
}

/// Each row of the collection is played as it is written.
TEST_F(ArmsTest, TheCollectionTeachesWhatComes) {
  const auto hold = [this] {
    Press(Fingers::kLeftPad);
    Steps(16);
    AwaitHit(Player.Action.ChargeFrames());
    Release(Fingers::kLeftPad);
  };
  const auto play = [&](std::span<const TextID> touches, float side) {
    for (const TextID touch : touches) {
      hits_ = 0;
      if (touch == TextID::ACTION_NAME_LEFT) {
        hold();
      } else if (touch == TextID::ACTION_NAME_RIGHT) {
        Tap(Fingers::kRightPad);
      } else if (touch == TextID::ACTION_NAME_FLICK) {
        Flick(side);
      } else if (touch == TextID::TIP_TITLE_DODGE) {
        Tap(Fingers::kLeftPad);
        Steps(2);
        BeStruck();
      } else if (touch == TextID::ABILITY_NAME_PARRY) {
        Flick();
        BeStruck();
      } else if (touch == TextID::ABILITY_NAME_GUARD) {
        if (Player.Parameter.ItemName() == ItemName::LARGE_SHIELD) {
          Press(Fingers::kLeftPad);
          Steps(20);
          BeStruck();
        } else {
          Flick();
        }
      }
      if (touch == TextID::ACTION_NAME_LEFT || touch == TextID::ACTION_NAME_RIGHT) AwaitHit();
    }
    Release(Fingers::kLeftPad);
    Rest();
  };
  int rows = 0;
  for (const ItemName weapon : WeaponBook()) {
    const WeaponMoves& moves = MovesOf(weapon);
    for (const auto& move : moves) {
      if (move.Ability == TextID::NONE) continue;
      std::vector<TextID> touches(move.Touches.begin(), move.Touches.end());
      const bool goesOn = &move != moves.data() && touches[0] == TextID::ACTION_NAME_FLICK;  // from the row before
      if (goesOn) touches.insert(touches.begin(), moves[0].Touches[0]);
      const int near = touches[0] == TextID::ACTION_NAME_LEFT ? 2 : 1;
      bool comes = false;
      // A flick may go either way, and a foe may stand farther off.
      for (const auto& [side, ahead] : {std::pair{1.f, near}, {-1.f, near}, {1.f, near + 1}}) {
        Begin(weapon, ahead);
        play(touches, side);
        if ((comes = seen_.contains(move.Ability))) break;
      }
      EXPECT_TRUE(comes) << engine::NameOf(weapon) << " " << engine::NameOf(move.Ability);
      ++rows;
    }
  }
  EXPECT_GT(rows, 40);
}

TEST_F(ArmsTest, WhateverEndsHisDashFindsTimeAsItWas) {
  const std::pair<const char*, std::function<void()>> kEnds[] = {
      {"a hit", [this] { BeStruck(5); }},
      {"the other weapon", [this] { hand.World.Input.Take(ActionKey::KEY_EXCHANGE_CLICK); }},
      {"a door", [this] { Player.FlowRequests.Stage.Set(Stage::ASH_DRIFT_02); }}};
  for (const auto& [what, end] : kEnds) {
    Begin(ItemName::USAGI_SWORD_BUNNY, 1);
    hand.Arm(ItemName::USAGI_SWORD_BUNNY, {Gift::DANGER_SPEED});
    Player.Gifts.DangerSpeed.OnDodge();
    Steps(60);
    ASSERT_LT(engine::Loop::Current().TimeScale, 0.5f);
    end();
    Steps(40);
    EXPECT_EQ(engine::Loop::Current().TimeScale, 1) << what;
    EXPECT_FALSE(Player.Gifts.DangerSpeed.IsActive()) << what;
  }
}

TEST_F(ArmsTest, TheEndOfHisDashCutsNoKeepersFallShort) {
  constexpr float kFall = 0.41f;
  Begin(ItemName::USAGI_SWORD_BUNNY, 1);
  hand.Arm(ItemName::USAGI_SWORD_BUNNY, {Gift::DANGER_SPEED});
  Player.Gifts.DangerSpeed.OnDodge();
  hand.Root.World.TimeSpeed.Start(2, kFall, world::Slow::FALL);
  Player.Gifts.DangerSpeed.Stop();
  EXPECT_EQ(engine::Loop::Current().TimeScale, kFall);
}

/// The thumb lies on the pad as he leaps onto the foe's blade, and is gone when he comes down.
TEST_F(ArmsTest, NothingIsHeldWithoutAFinger) {
  for (const ItemName weapon : {ItemName::USAGI_SWORD_BUNNY, ItemName::CLAYMORE}) {
    SCOPED_TRACE(std::string(engine::NameOf(weapon)));
    Begin(weapon, 1);
    Tap(Fingers::kLeftPad);
    BeStruck();
    Press(Fingers::kLeftPad);
    Steps(14);
    BeStruck(5, true);
    Steps(30);
    Release(Fingers::kLeftPad);
    Steps(600);
    EXPECT_FALSE(Player.Guard.IsGuarding());
    EXPECT_TRUE(Player.Action.IsReady());
    Tap(Fingers::kRightPad);
    Steps(40);
    EXPECT_EQ(Player.Grid.X(), Foe().Grid.X() - 1) << "his first touch takes him back to the foe";
  }
}

TEST_F(ArmsTest, ArrowRainFallsOnEachCellThatItMarks) {
  for (int ahead = 1; ahead <= 4; ++ahead) {
    Begin(ItemName::LONG_BOW, ahead);
    Player.WeaponDrawn.Set(true);
    Flick();
    Steps(40);
    EXPECT_GT(hits_, 0) << ahead << " cells ahead";
  }
}

}  // namespace
