#include "barricade.h"
#include "behaviour_kind.h"
#include "game/effect/effect.h"
#include "game/names/gift.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/skillet.h"
#include "game/world/camera_work.h"

namespace game::enemy {

using sound::SE;

namespace {

constexpr float kBridgeTime = 2;
constexpr float kHoleTime = 2;
constexpr int kHoleDepth = 4;
constexpr float kGone = 0.25f;  // what is broken is hidden by then
constexpr float kCollapseShare = 0.25f;

/// A big tree that becomes a bridge when it falls.
class BarricadeBigTreeBridge : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnLoad() override { KeepOut(true); }

  void OnDead() override {
    SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
    SE::Get().Play(EnumSE::SE068_ASHRABBIT_DOWN, kBridgeTime);
    After<&BarricadeBigTreeBridge::Open>(kBridgeTime);
  }

  void Open() {
    world::CameraWork::Get().ShakeY(-2, 0.064f, 4);
    for (const float along : {44.f, 62.f, 80.f}) {  // its crown
      effect::Effect::Get().BreakLeaf.Play(Logic().Grid.ViewX() + along, Logic().Grid.ViewY() + 8, kEffectDepth);
    }
    KeepOut(false);
  }

  void KeepOut(bool keepOut) const { Stage().Field.KeepOut(Logic().Grid.X() + 1, Logic().Grid.Y() - 1, keepOut); }
};

/// A big tree that comes down on one side when it is three quarters cut, and can then be cleared away.
class BarricadeBigTreeCollapse : public Barricade {
 public:
  BarricadeBigTreeCollapse(EnemyLogic& logic, int awakeWaitFrames, EnemysAbility collapse)
      : Barricade(logic, awakeWaitFrames), ability_(collapse) {
    logic.HP.StopAtShare(kCollapseShare);
    logic.HP.StopAtShare(0.05f);
  }

 private:
  void OnLoad() override {
    if (!IsBroken()) return;
    collapse_ = true;
    View().EnemyAnimation.ClipPrefix("COLLAPSE_");
    View().EnemyAnimation.Wait();
  }

  void OnDamage() override {
    if (collapse_ || !IsAlive() || !IsBroken()) return;
    collapse_ = true;
    Act(ability_);
    View().EnemyAnimation.ClipPrefix("COLLAPSE_");
  }

  bool IsBroken() const {
    return static_cast<float>(Logic().HP.Current()) / static_cast<float>(Logic().HP.Max()) <= kCollapseShare;
  }

  EnemysAbility ability_;
  bool collapse_ = false;
};

/// Holds a pan for whoever has none, and a roast for all others.
class BarricadeSkilletMeat : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDead() override {
    const auto& skillet = Stage().Things.Skillet;
    if (Player().Inventory.Has(Gift::SKILLET) || (skillet.Location.Exists() && skillet.SkilletData.Exists())) {
      return Leave({.ItemName = ItemName::MEAT_GRILL});
    }
    Leave({.ItemName = ItemName::SKILLET, .Gifts = {Gift::SKILLET}});
    SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  }
};

/// Opens a hole under whoever stands before it.
class BarricadeHoleTrapCoffer : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDamage() override {
    const int x = Logic().Grid.X() - 1;
    const int y = Logic().Grid.Y();
    const auto* below = Stage().Field.GroundAt(x, y + kHoleDepth);
    if (isOpen_ || !below) return;
    auto& player = Player();
    if (player.Grid.IsAt(x, y) && !player.Inventory.InHand().ItemData.Has(Gift::SHADOW_WALK)) {
      Open();
      player.FlowRequests.Field.Set(below->X, below->Y, false, false, true);
      return;
    }
    const int index = Logic().Enemies.IndexAt(x, y, false);
    if (index < 0) return;
    Open();
    auto& victim = Logic().Enemies.All[index];
    victim.Logic.Grid.Enter(below->X, below->Y, below->FieldIndex);
    victim.View.DrawnPlace.SlideXY(99, 0.32f, victim.View.DrawnPlace.ViewX(), below->ViewX(), nullptr,
                                   victim.View.DrawnPlace.ViewY(), below->ViewY(), nullptr);
  }

  void OnDead() override {
    if (Player().Inventory.Has(ItemName::HALBERD)) return Leave({.ItemName = ItemName::KOGECAS, .Soot = 1});
    constexpr Gift kAdrenaline = Gift::ADLENALIN;
    Leave({.ItemName = ItemName::HALBERD, .Soot = 1, .Gifts = {kAdrenaline, kAdrenaline, kAdrenaline}});
  }

  void OnFightEnd() override { Close(); }

  void Open() {
    isOpen_ = true;
    SE::Get().Play(EnumSE::SE115_TRAP_ONSTAND);
    if (IsAlive()) {
      View().EnemyAnimation.PlayPose("BRIDGE_FALL", kHoleTime);
    } else {
      After<&BarricadeHoleTrapCoffer::BreakOpen>(0);
      After<&BarricadeHoleTrapCoffer::ShowHole>(kGone);
    }
    Stage().Field.KeepOut(Logic().Grid.X() - 1, Logic().Grid.Y(), true);
    After<&BarricadeHoleTrapCoffer::Close>(kHoleTime);
  }

  /// That blow has also broken the coffer.
  void BreakOpen() { View().EnemyAnimation.PlayPose("BREAK_OPEN", 0, 1, true); }

  void ShowHole() { View().EnemyAnimation.PlayPose("HOLE", kHoleTime, 1, true); }

  void Close() {
    if (!isOpen_) return;
    isOpen_ = false;
    Stage().Field.KeepOut(Logic().Grid.X() - 1, Logic().Grid.Y(), false);
  }

  bool isOpen_ = false;
};

/// Lets a great rock loose on whoever touches it.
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
    After<&BarricadeWaitingBigRock::SelfKill>(3);
  }

  void PlayFall() { SE::Get().Play(EnumSE::SE117_DROP_TO_ASH_DRIFT); }

  void SummonBigRock() { Logic().Enemies.Summon(Enemy::BOSS_BIG_ROCK, Logic().Grid.X(), Logic().Grid.Y(), 1, 0); }

  void SelfKill() { Logic().HP.Hurt(Logic().HP.Current(), HPCause::SELF_KILL, 1); }

  bool isSummoned_ = false;
};

const BehaviourKind kMinds[] = {
    {"AI_Barricade_BigTree_Bridge", Make<BarricadeBigTreeBridge>},
    {"AI_Barricade_BigTree_CollapseLeft", Make<BarricadeBigTreeCollapse, EnemysAbility::BIG_TREE_COLLAPSE_LEFT>},
    {"AI_Barricade_BigTree_CollapseRight", Make<BarricadeBigTreeCollapse, EnemysAbility::BIG_TREE_COLLAPSE_RIGHT>},
    {"AI_Barricade_SkilletMeat", Make<BarricadeSkilletMeat>},
    {"AI_Barricade_HoleTrapCoffer", Make<BarricadeHoleTrapCoffer>},
    {"AI_Barricade_EncountBigRock", Make<BarricadeWaitingBigRock>},
};

}  // namespace

}  // namespace game::enemy
