#include "barricade.h"
#include "behaviour_kind.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/skillet.h"
#include "game/world/camera_work.h"

namespace game::enemy {

using sound::SE;

namespace {

/// A big tree that becomes a bridge when it falls.
class BarricadeBigTreeBridge : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnLoad() override { KeepOut(true); }

  void OnDead() override {
    constexpr float kFallTime = 2;
    SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
    SE::Get().Play(EnumSE::SE068_ASHRABBIT_DOWN, kFallTime);
    After<&BarricadeBigTreeBridge::Open>(kFallTime);
  }

  void Open() {
    world::CameraWork::Get().ShakeY(-2, 0.064f, 4);
    for (const float along : {44.f, 62.f, 80.f}) {  // its crown
      effect::Effects::Get().BreakLeaf.Play(Logic().Grid.ViewX() + along, Logic().Grid.ViewY() + 8);
    }
    KeepOut(false);
  }

  /// The cell to which the bridge leads. Nobody can step onto it before the tree has fallen.
  void KeepOut(bool keepOut) const { Stage().Ground.KeepOut(Logic().Grid.X() + 1, Logic().Grid.Y() - 1, keepOut); }
};

/// A big tree whose upper part falls to one side, as a blow, when it has lost three quarters of its HP. The rest can be
/// cleared away.
class BarricadeBigTreeCollapse : public Barricade {
 public:
  BarricadeBigTreeCollapse(EnemyLogic& logic, EnemysAbility fall) : Barricade(logic), fall_(fall) {
    // Even the strongest blow only fells it, and it takes two more to clear it away.
    logic.HP.StopAtShare(kCollapseShare);
    logic.HP.StopAtShare(0.05f);
  }

 private:
  void OnDamage() override {
    const float left = static_cast<float>(Logic().HP.Current()) / static_cast<float>(Logic().HP.Max());
    if (hasFallen_ || left > kCollapseShare) return;
    hasFallen_ = true;
    Act(fall_);
    View().EnemyAnimation.ClipPrefix("COLLAPSE_");
  }

  static constexpr float kCollapseShare = 0.25f;

  EnemysAbility fall_;
  bool hasFallen_ = false;  // a stage always loads it whole
};

/// Holds a pan for a player who has none, and else a roast.
class BarricadeSkilletMeat : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDead() override {
    if (Player().Inventory.Has(Gift::SKILLET) || Stage().Things.Skillet.Location.Exists()) {
      return Leave({.ItemName = ItemName::MEAT_GRILL});
    }
    Leave({.ItemName = ItemName::SKILLET, .Gifts = {Gift::SKILLET}});
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  }
};

/// A coffer that opens a hole under the player or an enemy that stands before it when it is struck. It holds a halberd,
/// but only something burnt for a player who has one. The gift of the shadow walk keeps the player from falling.
class BarricadeHoleTrapCoffer : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDamage() override {
    constexpr int kDepth = 4;  // rows
    const int x = Logic().Grid.X() - 1;
    const int y = Logic().Grid.Y();
    const auto* below = Stage().Ground.CellAt(x, y + kDepth);
    if (isOpen_ || !below) return;
    auto& player = Player();
    if (player.Grid.IsAt(x, y) && !player.Inventory.InHand().ItemData.Has(Gift::SHADOW_WALK)) {
      Open();
      player.FlowRequests.Field = {.JointX = below->X, .JointY = below->Y, .IsFall = true};
      return;
    }
    const int index = Logic().Enemies.IndexAt(x, y, false);
    if (index < 0) return;
    Open();
    auto& victim = Logic().Enemies.All[index];
    victim.Logic.Grid.Enter(below->X, below->Y, below->FieldIndex);
    auto& drawn = victim.View.DrawnPlace;
    drawn.SlideXY(0.32f, drawn.ViewX(), below->ViewX(), nullptr, drawn.ViewY(), below->ViewY());
  }

  void OnDead() override {
    if (Player().Inventory.Has(ItemName::HALBERD)) return Leave({.ItemName = ItemName::KOGECAS, .Soot = kTraceOfSoot});
    constexpr Gift kAdrenaline = Gift::ADLENALIN;
    Leave({.ItemName = ItemName::HALBERD, .Soot = kTraceOfSoot, .Gifts = {kAdrenaline, kAdrenaline, kAdrenaline}});
  }

  void OnFightEnd() override { Close(); }

  void Open() {
    constexpr float kHoleTime = 2;
    isOpen_ = true;
    SE::Get().Play(EnumSE::SE115_TRAP_ONSTAND);
    if (IsAlive()) {
      View().EnemyAnimation.PlayPose("BRIDGE_FALL", kHoleTime);  // the floor before it gives way
    } else {
      After<&BarricadeHoleTrapCoffer::BreakOpen>(0);     // the pose of its death comes first
      After<&BarricadeHoleTrapCoffer::ShowHole>(0.25f);  // when the pieces of the coffer have gone
    }
    Stage().Ground.KeepOut(Logic().Grid.X() - 1, Logic().Grid.Y(), true);
    After<&BarricadeHoleTrapCoffer::Close>(kHoleTime);
  }

  void BreakOpen() { View().EnemyAnimation.PlayPoseOfDead("BREAK_OPEN"); }

  void ShowHole() { View().EnemyAnimation.PlayPoseOfDead("HOLE"); }

  void Close() {
    if (!isOpen_) return;
    isOpen_ = false;
    Stage().Ground.KeepOut(Logic().Grid.X() - 1, Logic().Grid.Y(), false);
  }

  bool isOpen_ = false;
};

/// A trap: the first blow on it lets a great rock fall, which then rolls towards the player.
class BarricadeWaitingBigRock : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDamage() override {
    if (isSummoned_) return;
    isSummoned_ = true;
    SE::Get().Play(EnumSE::SE115_TRAP_ONSTAND);
    View().EnemyAnimation.PlayPose("OPEN", 4);
    After<&BarricadeWaitingBigRock::PlayFall>(0.64f);
    After<&BarricadeWaitingBigRock::SummonBigRock>(2.14f);
    After<&BarricadeWaitingBigRock::KillItself>(3);  // the rock has fallen on it
  }

  void PlayFall() { SE::Get().Play(EnumSE::SE117_DROP_TO_ASH_DRIFT); }

  void SummonBigRock() { Logic().Enemies.Summon(Enemy::BOSS_BIG_ROCK, Logic().Grid.X(), Logic().Grid.Y()); }

  bool isSummoned_ = false;
};

const BehaviourKind kKinds[] = {
    {"AI_Barricade_BigTree_Bridge", Make<BarricadeBigTreeBridge>},
    {"AI_Barricade_BigTree_CollapseLeft", Make<BarricadeBigTreeCollapse, EnemysAbility::BIG_TREE_COLLAPSE_LEFT>},
    {"AI_Barricade_BigTree_CollapseRight", Make<BarricadeBigTreeCollapse, EnemysAbility::BIG_TREE_COLLAPSE_RIGHT>},
    {"AI_Barricade_SkilletMeat", Make<BarricadeSkilletMeat>},
    {"AI_Barricade_HoleTrapCoffer", Make<BarricadeHoleTrapCoffer>},
    {"AI_Barricade_EncountBigRock", Make<BarricadeWaitingBigRock>},
};

}  // namespace

}  // namespace game::enemy
