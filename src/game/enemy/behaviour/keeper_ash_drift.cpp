#include <utility>

#include "behaviour_kind.h"
#include "game/actor_root.h"
#include "game/effect/effect.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/stagger.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/logic/action.h"
#include "game/player/logic/guard.h"
#include "game/player/view/player_view.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/keeper_bars.h"
#include "keeper_ash_drift_arms.h"
#include "keeper_ash_drift_chains.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

constexpr float kLastStrength = 0.24f;        // of his HP
constexpr int kSits = 2, kMostPatience = 14;  // seconds beside each other

/// The keeper of the ash drift. He sits bound by eight chains, and each blow breaks one: with six of them he stands up,
/// and when the last two have gone he fights with his whole strength. Whoever waits beside him, and does not strike, is
/// given what he guards.
class AshDriftClaymore : public AshDriftArms {
 public:
  AshDriftClaymore(EnemyLogic& logic, int awakeWaitFrames) : AshDriftArms(logic, awakeWaitFrames) { Wait(4.24f); }

 private:
  bool IsReady() override {
    if (!stands_ && IsAlive()) GiveCarrot();
    return stands_ && !IsSlipping() && CanThink(true);
  }

  Routine* ChooseRoutine() override {
    if (chains_.AreAllBroken()) return IsAwake() ? NextInCycle() : &BreakAllChainMotion;
    switch (Distance()) {
      case 1: return &ChainDoubleSlash;
      case 2: return Logic().Grid.X() < Logic().Grid.InitialX() ? &ChainDoubleSlash : &ChainDashSlash;
      default: return &ReturnStep;
    }
  }

  Routine* NextInCycle() {
    const int position = cycle_;
    cycle_ = (cycle_ + 1) % 12;
    if (position == 0) return &StepSlash;
    switch (position % 4) {
      case 0: return Distance() == 1 ? &StepSlash : &DoubleSlash;
      case 2: return &RollSlash;
      case 3:
        if (!HasSlashedBig() && HPShare() <= kLastStrength) return &BigSwordSlash;
        [[fallthrough]];
      default: return &ReturnStep;
    }
  }

  /// None of his first five hits costs more than 1 HP.
  void OnLoad() override {
    const int hp = Logic().HP.Current();
    if (hp == Logic().HP.Max()) {
      for (int lost = 1; lost <= 5; ++lost) Logic().HP.StopAt(hp - lost);
    }
    chains_.Create();
    View().EnemyAnimation.PlayPose("BIND_SIT", 0.16f);
  }

  void OnAlarm() override {
    Fight.Begin({.Gauges = 1.8f, .Theme = 2.24f, .Gift = stands_ ? Gift::BERSERKER : Gift::GIVE_ASH});
    OnShaken();
  }

  void OnDamage() override {
    LosePatience();
    if (IsAlive()) {
      if (!stands_ && chains_.LetHimStand()) StandUp();
      chains_.TakeBlow(HPShare());
      if (!IsSlipping() && Logic().Stagger.IsStaggering() && ++staggerHits_ >= 3) Slip();
    }
    ChangeDamageRate(Logic(), IsSlipping() && HPShare() > kLastStrength ? 300 : 100);
  }

  void OnDead() override {
    Fall(0.64f, IsSooty(), {});
    chains_.Drop();
    After<&AshDriftClaymore::HideRopes>(1.88f);
    if (gaveUp_) Leave({.ItemName = ItemName::ASH_NINJIN, .FlyTime = 0.37f, .Gifts = {Gift::ASH}});
  }

  void OnShaken() override {
    AshDriftArms::OnShaken();
    cycle_ = 0;
  }

  void OnSlipEnd() override {
    NormalizeDamageRate(Logic());
    staggerHits_ = 0;
  }

  void PlayTheme() override {
    if (stands_) BGM::Get().Play(chains_.AreAllBroken() ? EnumBGM::BGM_13_BOSS_ASH_B : EnumBGM::BGM_12_BOSS_ASH_A);
  }

  void ShowGauge() override { chains_.ShowGauge(); }

  void OnReward() override {
    if (IsSooty()) GiveFire(Enemy::BARRICADE_MONUMENT_ASHDRIFT, Gift::BERSERKER);
  }

  void HideRopes() { View().Rope.Hide(); }

  void StandUp() {
    stands_ = true;
    BGM::Get().Play(EnumBGM::BGM_12_BOSS_ASH_A);
    Logic().Parameter.IS_FIXED_OBJECT = false;
    View().EnemyAnimation.PlayPose("STAND_UP", 1.2f);
    View().EnemyAnimation.ClipPrefix("PA_");
    ui::UIRoot::Get().EnemyHP.ShowIcon(Logic(), Gift::BERSERKER);
    Wait(3.2f);
  }

  /// Before he has stood up. He glows, and a second later he is gone.
  void GiveCarrot() {
    if (Distance() != 1) return LosePatience();
    if (patience_ == kSits) SitTogether();
    if (patience_ > kMostPatience) {
      gaveUp_ = true;
      Logic().HP.Hurt(Logic().HP.Current(), HPCause::SELF_KILL, 1);
      return;
    }
    if (patience_ == kMostPatience) {
      effect::Effect::Get().SootBurst.Play(View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY(), {192, 212, 212, 255});
      SE::Get().Play(EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
    }
    ++patience_;
    Wait(1);
  }

  /// The player sits down, too, and a bar fills while they wait.
  void SitTogether() {
    auto& player = ui::UIRoot::Get().Actors;
    if (!player.Player.Action.IsAttacking() && !player.Player.Guard.IsGuarding()) player.View.PlayerAnimation.SitDown();
    player.View.ChargeBar.Play(kMostPatience - kSits, true);
    ui::UIRoot::Get().KeeperChain.Hide();  // nobody breaks his chains now
  }

  void LosePatience() {
    if (std::exchange(patience_, 0) <= kSits) return;
    ui::UIRoot::Get().Actors.View.ChargeBar.Hide();
    if (IsAlive()) chains_.ShowGauge();
  }

  AshDriftChains chains_{Logic(), View()};
  int cycle_ = 0;
  int staggerHits_ = 0;
  int patience_ = 0;  // seconds beside a quiet player
  bool stands_ = false;
  bool gaveUp_ = false;
};

const BehaviourKind kMind("AI_AshDriftClaymore", Make<AshDriftClaymore>);

}  // namespace

}  // namespace game::enemy
