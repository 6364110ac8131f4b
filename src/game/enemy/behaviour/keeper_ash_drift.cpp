#include "keeper_ash_drift.h"

#include <algorithm>

#include "blow.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using enum ENUM::EnemysAbility;
using ENUM::Enchant;
using ENUM::TextID;
using SoundSystem::BGM;
using SoundSystem::EnumBGM;
using SoundSystem::EnumSE;
using SoundSystem::SE;

namespace {

constexpr Step kRest{.Wait = 0.48f, .Stamina = 1};

constexpr Step kChainDoubleSlash[] = {
    {.Action = BOSS_ASHCLAYMORE_PA_UPPERSLASH}, {.Action = BOSS_ASHCLAYMORE_PA_FALLSLASH}, kRest};
constexpr Step kChainDashSlash[] = {{.Action = BOSS_ASHCLAYMORE_PA_DASHUPPERSLASH}, kRest};
constexpr Step kDoubleSlash[] = {
    {.Action = BOSS_ASHCLAYMORE_PB_UPPERSLASH}, {.Action = BOSS_ASHCLAYMORE_PB_FALLSLASH}, kRest};
constexpr Step kRollSlash[] = {Blow(BOSS_ASHCLAYMORE_PB_THRUST_A),
                               {.Action = BOSS_ASHCLAYMORE_PB_THRUST_B},
                               {.Name = TextID::ABILITY_NAME_BIG_ROLL_SLASH, .Action = BOSS_ASHCLAYMORE_PB_ROLLSLASH},
                               kRest};

constexpr float kFront = STATIC::ZLAYER_STAGE_FRONT_OBJECT;
constexpr float kBack = STATIC::ZLAYER_STAGE_BACK_OBJECT;
constexpr int kAtBody = -1;
constexpr int kAtEnd = 0;

constexpr struct {
  int Joints;
  engine::Point Body, End;  // from his middle; from his cell
  float LayerZ;
  int BreaksAt;  // `kAtBody`, `kAtEnd`, or a link
  float HiddenAfter;
  bool HasPost;
} kChain[] = {
    {7, {-9, 19}, {-39, 14}, kBack, kAtEnd, 0, false},  {6, {16, 19}, {-14, 29}, kFront, kAtBody, 3, false},
    {5, {-13, 18}, {9, 29}, kFront, kAtEnd, 5, false},  {7, {-16, 18}, {15, 15}, kFront, kAtBody, 4, false},
    {6, {13, 18}, {-15, 16}, kFront, kAtEnd, 5, false}, {5, {11, 10}, {-12, 8}, kFront, kAtEnd, 5, false},
    {6, {-11, 7}, {-26, 11}, kFront, 2, 0, true},       {11, {7, 11}, {14, 11}, kFront, 4, 0, true},
};

constexpr float kFirstWait = 4.24f;
constexpr float kLastStrength = 0.24f;  // of his HP
constexpr int kMostPatience = 14;

}  // namespace

void AI_AshDriftClaymore::Chain::Create() {
  const auto& chain = kChain[index_];
  View::ViewRoot& view = keeper_.View();
  const engine::Point end = engine::Point{keeper_.Logic().Grid.ViewX(), keeper_.Logic().Grid.ViewY()} + chain.End;
  rope_ =
      view.Rope.SetCreateRope(Effect::RopeCatgeory::CHAIN, chain.Joints, false, {chain.Body, &view.Tween.TweenEntity()},
                              {end}, chain.LayerZ, keeper_.Logic().Grid.ViewY());
  if (chain.HasPost) view.Pile.SetVisualize(end.x, end.y - 1, kBack);
}

void AI_AshDriftClaymore::Chain::Break() {
  const auto& chain = kChain[index_];
  Effect::Rope& ropes = keeper_.View().Rope;
  isBroken_ = true;
  if (chain.HiddenAfter > 0) After<&Chain::Hide>(chain.HiddenAfter);
  switch (chain.BreaksAt) {
    case kAtBody: ropes.SetDisconnect_START(rope_); break;
    case kAtEnd: ropes.SetDisconnect_END(rope_); break;
    default: ropes.SetDisconnect_INDEX(rope_, chain.BreaksAt);
  }
  SE::Get().ToPlay(EnumSE::SE049_BREAKED_CHAIN);
  keeper_.SyncGauge();
}

/// Nobody is in it any more.
void AI_AshDriftClaymore::Chain::Drop() {
  Effect::Rope& ropes = keeper_.View().Rope;
  ropes.SetDisconnect_START(rope_);
  ropes.SetDisconnect_END(rope_);
}

void AI_AshDriftClaymore::Chain::Hide() { keeper_.View().Rope.SetUnvisible(rope_); }

AI_AshDriftClaymore::AI_AshDriftClaymore(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Keeper(logic, awakeWaitFrame),
      ChainDoubleSlash(*this, kChainDoubleSlash),
      ChainDashSlash(*this, kChainDashSlash),
      DoubleSlash(*this, kDoubleSlash),
      RollSlash(*this, kRollSlash) {
  Wait(kFirstWait);
}

/// None of his first five hits costs more than 1 HP.
void AI_AshDriftClaymore::OnLoad() {
  const int hp = Logic().HP.Current();
  if (hp == Logic().HP.Max()) {
    for (int lost = 1; lost <= 5; ++lost) Logic().HP.SetBorderLine(hp - lost);
  }
  for (Chain& chain : chains_) chain.Create();
  View().EnemyAnimation.ManualAnimation("BIND_SIT", 0.16f);
}

bool AI_AshDriftClaymore::IsPostBroken() const {
  return !Lives(Logic(), ENUM::Enemy::BARRICADE_ASHDRIFT_CLAYMORE_PILE);
}

bool AI_AshDriftClaymore::IsBroken(int first, int last) const {
  for (int i = first; i <= last; ++i) {
    if (!(i == A ? IsPostBroken() : chains_[i].IsBroken())) return false;
  }
  return true;
}

bool AI_AshDriftClaymore::IsReady() {
  if (!stands_) GiveNinjin();
  return stands_ && !IsSlipping() && IsAvailableThinking(true);
}

Routine* AI_AshDriftClaymore::ToForkRoutine() {
  if (IsBroken(A, H)) return isAwake_ ? ToCycle() : &BreakAllChainMotion;
  switch (Distance()) {
    case 1: return &ChainDoubleSlash;
    case 2: return Logic().Grid.X() < Logic().Grid.InitialX() ? &ChainDoubleSlash : &ChainDashSlash;
    default: return &ReturnStep;
  }
}

Routine* AI_AshDriftClaymore::ToCycle() {
  const int position = cycle_;
  cycle_ = (cycle_ + 1) % 12;
  if (position == 0) return &StepSlash;
  switch (position % 4) {
    case 0: return Distance() == 1 ? &StepSlash : &DoubleSlash;
    case 2: return &RollSlash;
    case 3:
      if (!hasSlashedBig_ && HP_Share() <= kLastStrength) return &BigSwordSlash;
      [[fallthrough]];
    default: return &ReturnStep;
  }
}

void AI_AshDriftClaymore::OnStagger() {
  BreakOff(ChainDoubleSlash, ChainDashSlash, DoubleSlash, StepSlash, RollSlash);
  cycle_ = 0;
}

void AI_AshDriftClaymore::OnRetry() {
  hasSlashedBig_ = false;
  BigSwordSlash.ToReset();
  OnStagger();
}

void AI_AshDriftClaymore::OnAlarm() {
  UIRoot::Get().Map.SetUnvisible();
  UIRoot::Get().ChanceDance.CreateAndHide();
  if (!hasMet_ && Logic().HP.Current() == Logic().HP.Max()) {
    hasMet_ = true;
    ShowToPlayer(4);
  }
  After<&AI_AshDriftClaymore::ShowGauges>(1.8f);
  After<&AI_AshDriftClaymore::PlayMusic>(2.24f);
  ClearMusic();
  OnStagger();
}

void AI_AshDriftClaymore::ShowGauges() {
  if (hasShownBar_ || Logic().HP.Current() <= 0) return;
  hasShownBar_ = true;
  UIRoot::Get().Map.SetUnvisible();
  ShowBar(Enchant::GIVE_ASH);
  SyncGauge();
}

void AI_AshDriftClaymore::PlayMusic() {
  if (!stands_ || Logic().HP.Current() <= 0) return;
  BGM::Get().ToPlay(IsBroken(A, H) ? EnumBGM::BGM_13_BOSS_ASH_B : EnumBGM::BGM_12_BOSS_ASH_A);
}

/// Three of the chains are not counted.
void AI_AshDriftClaymore::SyncGauge() {
  int left = 0;
  for (const int chain : {B, E, F, G, H}) left += !chains_[chain].IsBroken();
  if (left >= gauge_) return;
  gauge_ = left;
  UIRoot::Get().BossAshDriftChain.SetVisualize(left);
}

void AI_AshDriftClaymore::HideGauge() { UIRoot::Get().BossAshDriftChain.SetUnvisible(); }

void AI_AshDriftClaymore::OnDamage() {
  patience_ = 0;
  if (Logic().HP.Current() > 0) {
    if (!stands_ && IsBroken(A, F)) StandUp();
    BreakChain();
    if (!IsSlipping() && Logic().Wobble.IsWobble() && ++wobbleHits_ >= 3) Slip();
  }
  ChangeDamageRate(Logic(), IsSlipping() && HP_Share() > kLastStrength ? 300 : 100);
}

void AI_AshDriftClaymore::StandUp() {
  stands_ = true;
  BGM::Get().ToPlay(EnumBGM::BGM_12_BOSS_ASH_A);
  Logic().Parameter.IS_FIXED_OBJECT = false;
  View().EnemyAnimation.ManualAnimation("STAND_UP", 1.2f);
  View().EnemyAnimation.StateHeader("PA_");
  UIRoot::Get().EnemyHP.SetBossEnchantIcon(Logic(), Enchant::BERSERKER);
  Wait(3.2f);
}

void AI_AshDriftClaymore::BreakChain() {
  if (!IsPostBroken()) return;
  for (int i = B; i <= F; ++i) {
    if (chains_[i].IsBroken()) continue;
    chains_[i].Break();
    break;
  }
  if (!chains_[G].IsBroken()) {
    if (HP_Share() <= 0.7f) chains_[G].Break();
  } else if (!chains_[H].IsBroken() && HP_Share() <= 0.45f) {
    chains_[H].Break();
  }
}

void AI_AshDriftClaymore::OnSlipEnd() {
  NormalizeDamageRate(Logic());
  wobbleHits_ = 0;
}

/// Before he has stood up. He glows, and a second later he is gone.
void AI_AshDriftClaymore::GiveNinjin() {
  if (Distance() != 1) {
    patience_ = 0;
    return;
  }
  if (patience_ > kMostPatience) {
    gaveUp_ = true;
    Logic().HP.SetDamage(Logic().HP.Current(), ENUM::HP_UpdateFactor::SELF_KILL, 1);
    return;
  }
  if (patience_ == kMostPatience) {
    Effect::Effect::Get().RollRiseTrail.Animation(View().Tween.ViewX(), View().Tween.ViewY(), {192, 212, 212, 255});
    SE::Get().ToPlay(EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
  }
  ++patience_;
  Wait(1);
}

void AI_AshDriftClaymore::OnDead() {
  Fall(0.64f, isSooty_, {});
  for (Chain& chain : chains_) chain.Drop();
  After<&AI_AshDriftClaymore::HideRopes>(1.88f);
  if (gaveUp_) Stage().SetDropItem_EnemyToDead(Logic(), 0.37f, ENUM::ItemName::ASH_NINJIN, 0, 0, {Enchant::ASH});
}

void AI_AshDriftClaymore::HideRopes() { View().Rope.SetUnvisible(); }

void AI_AshDriftClaymore::DropGift() {
  if (isSooty_) DropFire(ENUM::Enemy::BARRICADE_MONUMENT_ASHDRIFT, Enchant::BERSERKER);
}

Script AI_AshDriftClaymore::ToReturnStep() {
  const auto& grid = Logic().Grid;
  for (int step = 0; step < 8 && grid.X() != grid.InitialX(); ++step) {
    co_await Act(grid.X() < grid.InitialX() ? ENUM::EnemysAbility::MoveBack : ENUM::EnemysAbility::MoveForward);
  }
}

Script AI_AshDriftClaymore::ToStepSlash() {
  if (Distance() == 1) {
    Act(ENUM::EnemysAbility::MoveBack);
    co_await Act(BOSS_ASHCLAYMORE_PB_UPPERSLASH);  // only where he cannot step back
    co_await Act(BOSS_ASHCLAYMORE_PB_FALLSLASH);
  } else {
    co_await Act(BOSS_ASHCLAYMORE_PB_UPPERSLASH);
  }
  co_await Wait(0.48f);
}

Script AI_AshDriftClaymore::ToAwaken() {
  isAwake_ = true;
  BGM::Get().ToStop(0.88f);
  After<&AI_AshDriftClaymore::PlayAwakening>(1.66f);
  After<&AI_AshDriftClaymore::PlayMusic>(1.76f);
  After<&AI_AshDriftClaymore::PlayAwakeningSwing>(2.16f);
  View().EnemyAnimation.StateHeader("PB_");
  co_await Wait(3);
}

void AI_AshDriftClaymore::PlayAwakening() {
  if (Logic().HP.Current() > 0) View().EnemyAnimation.ManualAnimation("AWAKENING", 1);
}

void AI_AshDriftClaymore::PlayAwakeningSwing() { SE::Get().ToPlay(EnumSE::SE063_WIND_SLASH_A); }

void AI_AshDriftClaymore::PlaySmoke() {
  SE::Get().ToPlay(EnumSE::SE108_DROP_LINK_SMOKE);
  Effect::Effect::Get().Smoke.BreakSmoke.Animation(View().Tween.ViewX(), View().Tween.ViewY());
}

void AI_AshDriftClaymore::GrowSword() {
  PlaySmoke();
  View().EnemyAnimation.SetReplaceSprite("A");
}

/// His sword eats the ash around him, and grows.
Script AI_AshDriftClaymore::ToBigSwordSlash() {
  const auto& grid = Logic().Grid;
  const int place = Stage().Field.ToThisField_MinX(grid.FieldIndex()) + 4;
  while (grid.X() < place || (grid.X() > place && grid.IsAvailable_MoveForward())) {
    co_await Act(grid.X() < place ? ENUM::EnemysAbility::MoveBack : ENUM::EnemysAbility::MoveForward);
  }
  View().EnemyAnimation.ManualAnimation("SWORD_UP", 1);
  co_await NextTurn();
  co_await Wait(1);
  for (const std::string_view growth : {"GROW_UP_A", "GROW_UP_B", "GROW_UP_C", "GROW_UP_D"}) {
    Announce(TextID::BUTTON_TITLE_EAT, EnumSE::NONE);
    if (growth == "GROW_UP_A") {
      isSooty_ = true;
      Logic().Parameter.IS_SOOTY = true;
      Logic().Parameter.DROP_COUNT_SOOT = 20;
      After<&AI_AshDriftClaymore::GrowSword>(0.48f);
    } else {
      After<&AI_AshDriftClaymore::PlaySmoke>(0.48f);
    }
    View().EnemyAnimation.ManualAnimation(growth, 1);
    co_await NextTurn();
    co_await Wait(1);
  }
  hasSlashedBig_ = true;
  SE::Get().ToPlay(EnumSE::SE060_GRIP_ASH_SWORD);
  co_await Act(BOSS_ASHCLAYMORE_PB_BIG_SWORD_SLASH);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
