#include "barricade_traps.h"

#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/player/model/player_parts.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/world/camera_work.h"
#include "mind.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade {

using ENUM::Enchant;
using ENUM::ItemName;
using SoundSystem::EnumSE;
using SoundSystem::SE;

namespace {

constexpr float kBridgeTime = 2;
constexpr float kHoleTime = 2;
constexpr int kHoleDepth = 4;
constexpr float kGone = 0.25f;  // what is broken is hidden by then
constexpr float kCollapseShare = 0.25f;

}  // namespace

void AI_Barricade_BigTree_Bridge::SetKeepOut(bool keepOut) const {
  Stage().Field.SetKeepOut(Logic().Grid.X() + 1, Logic().Grid.Y() - 1, keepOut);
}

void AI_Barricade_BigTree_Bridge::OnLoad() { SetKeepOut(true); }

void AI_Barricade_BigTree_Bridge::OnDead() {
  SE::Get().ToPlay(EnumSE::SE060_GRIP_ASH_SWORD);
  SE::Get().ToPlay(EnumSE::SE068_ASHRABBIT_DOWN, kBridgeTime);
  After<&AI_Barricade_BigTree_Bridge::Open>(kBridgeTime);
}

void AI_Barricade_BigTree_Bridge::Open() {
  CameraWork::CameraWork::Get().ShakeY(-2, 0.064f, 4);
  for (const float along : {44.f, 62.f, 80.f}) {  // its crown
    Effect::Effect::Get().BreakLeaf.Animation(Logic().Grid.ViewX() + along, Logic().Grid.ViewY() + 8,
                                              STATIC::ZLAYER_EFFECT_FRONT);
  }
  SetKeepOut(false);
}

AI_Barricade_BigTree_Collapse::AI_Barricade_BigTree_Collapse(Logic::LogicRoot& logic, int awakeWaitFrame,
                                                             ENUM::EnemysAbility collapse)
    : AI_Barricade(logic, awakeWaitFrame), ability_(collapse) {
  logic.HP.SetBorderLine_Percent(kCollapseShare);
  logic.HP.SetBorderLine_Percent(0.05f);
}

bool AI_Barricade_BigTree_Collapse::IsBroken() const {
  return static_cast<float>(Logic().HP.Current()) / static_cast<float>(Logic().HP.Max()) <= kCollapseShare;
}

void AI_Barricade_BigTree_Collapse::OnLoad() {
  if (!IsBroken()) return;
  collapse_ = true;
  View().EnemyAnimation.StateHeader("COLLAPSE_");
  View().EnemyAnimation.Wait();
}

void AI_Barricade_BigTree_Collapse::OnDamage() {
  if (collapse_ || !IsAlive() || !IsBroken()) return;
  collapse_ = true;
  Act(ability_);
  View().EnemyAnimation.StateHeader("COLLAPSE_");
}

void AI_Barricade_SkilletMeat::OnDead() {
  const auto& skillet = Stage().StageObject.Skillet;
  if (Player().Inventory.ItemBox_Has(Enchant::SKILLET) || (skillet.Location.Exist() && skillet.SkilletData.Exist())) {
    return Leave({.ItemName = ItemName::MEAT_GRILL});
  }
  Leave({.ItemName = ItemName::SKILLET, .IntEnchants = {Enchant::SKILLET}});
  SE::Get().ToPlay(EnumSE::SE043_INJECTION_PULL_SWORD);
}

void AI_Barricade_HoleTrapCoffer::OnDamage() {
  const int x = Logic().Grid.X() - 1;
  const int y = Logic().Grid.Y();
  const auto* below = Stage().Field.FindGround(x, y + kHoleDepth);
  if (isOpen_ || !below) return;
  auto& player = Player();
  if (player.Grid.OnHit(x, y) && !player.Inventory.ItemBox_MAIN().ItemData.ToHas(Enchant::SHADOW_WALK)) {
    Open();
    player.Transport.Field.Set(below->X, below->Y, false, false, true);
    return;
  }
  const int index = Logic().Manager.FindEnemyToIndex(x, y, false);
  if (index < 0) return;
  Open();
  auto& victim = Logic().Manager.EnemyList[index];
  victim.Logic.Grid.SetEnter(below->X, below->Y, below->FieldIndex);
  victim.View.Tween.AnimationXY(99, 0.32f, victim.View.Tween.ViewX(), below->ViewX(), nullptr,
                                victim.View.Tween.ViewY(), below->ViewY(), nullptr);
}

void AI_Barricade_HoleTrapCoffer::Open() {
  isOpen_ = true;
  SE::Get().ToPlay(EnumSE::SE115_TRAP_ONSTAND);
  if (IsAlive()) {
    View().EnemyAnimation.ManualAnimation("BRIDGE_FALL", kHoleTime);
  } else {
    ShowHole();
    After<&AI_Barricade_HoleTrapCoffer::ShowHole>(kGone);
  }
  Stage().Field.SetKeepOut(Logic().Grid.X() - 1, Logic().Grid.Y(), true);
  After<&AI_Barricade_HoleTrapCoffer::Close>(kHoleTime);
}

/// Also when that blow has broken the coffer.
void AI_Barricade_HoleTrapCoffer::ShowHole() { View().EnemyAnimation.ManualAnimation("HOLE", kHoleTime, 1, true); }

void AI_Barricade_HoleTrapCoffer::Close() {
  if (!isOpen_) return;
  isOpen_ = false;
  Stage().Field.SetKeepOut(Logic().Grid.X() - 1, Logic().Grid.Y(), false);
}

void AI_Barricade_HoleTrapCoffer::OnDead() {
  if (Player().Inventory.ItemBox_Has(ItemName::HALBERD)) return Leave({.ItemName = ItemName::KOGECAS, .CountSoot = 1});
  constexpr Enchant kAdrenaline = Enchant::ADLENALIN;
  Leave({.ItemName = ItemName::HALBERD, .CountSoot = 1, .IntEnchants = {kAdrenaline, kAdrenaline, kAdrenaline}});
}

void AI_Barricade_EncountBigRock::OnDamage() {
  if (isSummoned_) return;
  isSummoned_ = true;
  SE::Get().ToPlay(EnumSE::SE115_TRAP_ONSTAND);
  View().EnemyAnimation.ManualAnimation("OPEN", 4);
  After<&AI_Barricade_EncountBigRock::PlayFall>(0.64f);
  After<&AI_Barricade_EncountBigRock::SummonBigRock>(2.14f);
  After<&AI_Barricade_EncountBigRock::SelfKill>(3);
}

void AI_Barricade_EncountBigRock::PlayFall() { SE::Get().ToPlay(EnumSE::SE117_DROP_TO_ASH_DRIFT); }

void AI_Barricade_EncountBigRock::SummonBigRock() {
  Logic().Manager.SetEncount_SUMMON(ENUM::Enemy::BOSS_BIG_ROCK, Logic().Grid.X(), Logic().Grid.Y(), 1, 0);
}

void AI_Barricade_EncountBigRock::SelfKill() {
  Logic().HP.SetDamage(Logic().HP.Current(), ENUM::HP_UpdateFactor::SELF_KILL, 1);
}

static const Mind kMinds[] = {
    {"AI_Barricade_BigTree_Bridge", Make<AI_Barricade_BigTree_Bridge>},
    {"AI_Barricade_BigTree_CollapseLeft",
     Make<AI_Barricade_BigTree_Collapse, ENUM::EnemysAbility::BIG_TREE_COLLAPSE_LEFT>},
    {"AI_Barricade_BigTree_CollapseRight",
     Make<AI_Barricade_BigTree_Collapse, ENUM::EnemysAbility::BIG_TREE_COLLAPSE_RIGHT>},
    {"AI_Barricade_SkilletMeat", Make<AI_Barricade_SkilletMeat>},
    {"AI_Barricade_HoleTrapCoffer", Make<AI_Barricade_HoleTrapCoffer>},
    {"AI_Barricade_EncountBigRock", Make<AI_Barricade_EncountBigRock>},
    {"AI_Barricade_BigRock", Make<AI_Barricade_BigRock>},
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade
