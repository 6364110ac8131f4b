#include "behaviour_kind.h"
#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/stagger.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/stage.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/trap/trap.h"
#include "game/ui/status/chance_dance.h"
#include "game/ui/status/keeper_bars.h"
#include "game/world/time_speed.h"
#include "keeper_mine_arms.h"

namespace game::enemy {

using sound::BGM;

namespace {

constexpr float kFlailTime = 10;
constexpr float kShown = 0.9f;  // of a stagger: its pose and its tune end before he gets up

/// The keeper (the boss) of the magma mine burns his own floor away: first the cells at its ends, and at half of his HP
/// those beside them. He staggers when the player strikes his magma ball back. Struck then, he falls over, and magma
/// hurts him as much as anybody.
class MineGiantHammer : public MineArms {
 public:
  explicit MineGiantHammer(EnemyLogic& logic) : MineArms(logic) {}

 private:
  bool IsReady() override { return CanThink(false); }

  Routine* ChooseRoutine() override {
    if (Routine* const walk = NextOnMagma()) return walk;
    if (!PlayerIsOnField()) return Pause(0.32f);
    if (!isAwake_) return Pause(1);
    if (!PlayerIsAlive()) return Pause(0.32f);
    if (IsMagma(Logic(), 0)) return &QuickSwing;  // he can't get off it: there is no way, or the player bars it
    if (!hasEruptedA_) {
      hasEruptedA_ = true;  // also if a stagger or the player's death breaks it off: he does not try it again
      return &VolcanicA;
    }
    if (!hasEruptedB_ && HPShare() <= 0.5f) {
      hasEruptedB_ = true;
      return &VolcanicB;
    }
    Fight.PlayTheme();  // silent still, when his second eruption was broken off
    const int distance = Distance();
    if (distance <= 0) return &MoveBack;
    return hasEruptedB_ ? NextInPhaseB(distance) : NextInPhaseA(distance);
  }

  /// Towards the nearest cell that does not burn.
  Routine* NextOnMagma() {
    if (!IsMagma(Logic(), 0)) return nullptr;
    for (const int way : {1, -1, 2, -2, 3, -3}) {
      if (!IsInField(Logic(), way) || IsMagma(Logic(), way)) continue;
      const auto& grid = Logic().Grid;
      if (way > 0) return grid.CanStepBackward() ? &MoveBack : nullptr;
      return grid.CanStepForward() ? &MoveForward : nullptr;
    }
    return nullptr;
  }

  Routine* NextInPhaseA(int distance) {
    const int position = cycleA_;
    cycleA_ = (cycleA_ + 1) % 7;
    switch (position) {
      case 0: return distance <= 2 ? &Swing : &DashSwing;
      case 3: return &DashSwing;
      case 1:
      case 4: return &FallStamp;
      case 6: return &FallRock;
      default: return StepBack();
    }
  }

  Routine* NextInPhaseB(int distance) {
    const int position = cycleB_;
    cycleB_ = (cycleB_ + 1) % 10;
    switch (position) {
      case 0:
      case 7: return distance <= 2 ? &QuickFullSwing : &DashSwing;
      case 1:
      case 4: return &QuickStamp;
      case 3: return &Chop;
      case 5: return &FallRock;
      case 8: return &FallRockR1;
      default: return StepBack();
    }
  }

  Routine* StepBack() { return IsInField(Logic(), 1) && !IsMagma(Logic(), 1) ? &MoveBack : Pause(0.32f); }

  void OnLoad() override {
    Play("INITIAL_SIT", 0);
    Wait(2.44f);
  }

  void OnAlarm() override {
    Fight.Begin({.KeepsCamera = true});
    View().DrawnPlace.X(Logic().Grid.ViewX(), true);  // blows may have pushed him from there
    Wait(2.44f);
    // Elsewhere he sits until the first blow.
    if (!isAwake_ && Stage().Settings.Loaded.NowCategory == StageCategory::VOID) Awake();
  }

  void OnDamage() override {
    if (!isAwake_) {
      Awake();
    } else if (IsAlive() && !flails_ && Logic().Stagger.Category() == StaggerKind::GUARD_BREAK) {
      Flail();
    }
    if (!PlayerIsOnField() || !IsAlive()) return;
    SeesPlayer(true);
    recovery_.NoticeMeeting();
  }

  void OnStagger() override {
    const auto& stagger = Logic().Stagger;
    engine::LogInformation("Wobble = ", stagger.IsStaggering() ? "True" : "False");
    if (stagger.IsStaggering()) engine::LogInformation("State = ", stagger.Category());
    if (stagger.Category() == StaggerKind::GUARD_BREAK) Shake();
    OnShaken();
  }

  void OnFightEnd() override { Wait(0.32f); }  // he still walks off magma
  void OnRetry() override { Wait(0.32f); }     // not the usual ten seconds

  void OnDead() override {
    ui::UIRoot::Get().KeeperMagma.Hide();
    Stage().Things.Trap.RemoveAll();
    Fall(0.48f, false);
  }

  void OnReward() override { GiveFire(Enemy::BARRICADE_MONUMENT_MAGMINE, Gift::HEAVY_TANK); }

  void ShowGauge() override { ui::UIRoot::Get().KeeperMagma.Show(MinX(), Logic().Grid.Y()); }

  void Awake() {
    Fight.PlayTheme(1.44f);
    if (IsAlive()) Play("AWAKENING", 1);
    Begin(nullptr);
    isAwake_ = true;
    Wait(1.6f);
  }

  void PlayTheme() override {
    if (isAwake_) BGM::Get().Play(hasEruptedB_ ? EnumBGM::BGM_18_BOSS_MAGMINE_B : EnumBGM::BGM_17_BOSS_MAGMINE_A);
  }

  void Shake() {
    const float length = Logic().Stagger.Length();
    world::TimeSpeed::Get().Start(0.21f, 0.16f);
    Play("FALTER", kShown * length);
    Pinned(false);
    After<&MineGiantHammer::EndStagger>(length);
  }

  void EndStagger() {
    if (!flails_) View().EnemyAnimation.Wait();  // else `EndFlail` does so
  }

  void Flail() {
    flails_ = true;
    effect::Effects::Get().BlackSheet.Play(0.41f);
    world::TimeSpeed::Get().Start(0.41f, 0.16f);
    Logic().Parameter.DAMAGE_RATE_TRAP_MAGMA = 100;
    Logic().Stagger.Stop();  // so that a longer one can begin
    Logic().BeginStagger(StaggerKind::GUARD_BREAK, kFlailTime);
    Play("SLIP", kShown * kFlailTime);
    ui::UIRoot::Get().ChanceDance.Play(kFlailTime);
    BGM::Get().PlayJingle(EnumBGM::BGM_29_CHANCE, kShown * kFlailTime);
    After<&MineGiantHammer::EndFlail>(kFlailTime);
  }

  void EndFlail() {
    flails_ = false;
    Logic().Parameter.DAMAGE_RATE_TRAP_MAGMA = Logic().Enemies.Data.EnemyOf(Logic().ID()).DAMAGE_RATE_TRAP_MAGMA;
    View().EnemyAnimation.Wait();
  }

  NaturalRecovery recovery_{Logic(), 20};
  int cycleA_ = 0;  // neither a stagger nor the player's death begins these two anew
  int cycleB_ = 0;
  bool isAwake_ = false;
  bool hasEruptedA_ = false;
  bool hasEruptedB_ = false;
  bool flails_ = false;
};

const BehaviourKind kKind("AI_MineGigantHammer", Make<MineGiantHammer>);

}  // namespace

}  // namespace game::enemy
