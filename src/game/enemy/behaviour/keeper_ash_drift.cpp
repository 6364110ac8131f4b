#include <utility>

#include "behaviour_kind.h"
#include "game/actor_root.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/stagger.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/logic/action.h"
#include "game/player/logic/player_parts.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_logic.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/keeper_bars.h"
#include "keeper_ash_drift_arms.h"
#include "keeper_ash_drift_chains.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

constexpr float kLastStrength = 0.24f;        // the share of his HP at which he makes his strongest blow
constexpr int kSits = 2, kMostPatience = 14;  // seconds that the player waits beside him

/// The keeper (the boss) of the ash drift. He sits bound by eight chains: when six are broken he stands up, and when
/// all are, he fights with his whole strength. To a player who waits beside him and does not strike, he gives up his
/// life and a carrot.
class AshDriftClaymore : public AshDriftArms {
 public:
  explicit AshDriftClaymore(EnemyLogic& logic) : AshDriftArms(logic) { Wait(4.24f); }

 private:
  bool IsReady() override {
    if (!stands_ && IsAlive()) GiveCarrot();  // here, as he chooses nothing before he stands
    return stands_ && !IsSlipping() && Keeper::IsReady();
  }

  /// From two steps away he dashes, but not when he stands before his place already.
  Routine* ChooseRoutine() override {
    if (chains_.AreAllBroken()) return IsAwake() ? NextInCycle() : &Awaken;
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

  /// Each of the first five hits costs him only 1 HP.
  void OnLoad() override {
    for (int lost = 1; lost <= 5; ++lost) Logic().HP.StopAt(Logic().HP.Max() - lost);
    chains_.Create();
    View().EnemyAnimation.ClipPrefix("BIND_");  // he sits, also when he is struck
    View().EnemyAnimation.Wait();
  }

  /// `GIVE_ASH` is no reward: as long as he sits, its sign beside his bar tells the player what to do.
  void OnAlarm() override {
    Fight.Begin({.Gauges = 1.8f, .Theme = 2.24f, .Gift = stands_ ? Gift::BERSERKER : Gift::GIVE_ASH});
    OnShaken();
  }

  /// With his last strength, he no longer lies open when he has fallen over.
  void OnDamage() override {
    LosePatience();
    if (IsAlive()) {
      if (!stands_ && chains_.LetHimStand()) StandUp();  // asked first: he stands up a blow after the sixth chain broke
      chains_.TakeBlow(HPShare());
      if (!IsSlipping() && Logic().Stagger.IsStaggering() && ++staggerHits_ >= 3) Slip();
    }
    ChangeDamageRate(Logic(), IsSlipping() && HPShare() > kLastStrength ? 300 : 100);
  }

  void OnDead() override {
    Fall(0.64f, Logic().Parameter.IS_SOOTY, kShortSmoke);
    chains_.Drop();
    After<&AshDriftClaymore::HideRopes>(1.88f);
    if (Logic().HP.Cause() == HPCause::SELF_KILL)
      Leave({.ItemName = ItemName::ASH_NINJIN, .FlyTime = 0.37f, .Gifts = {Gift::ASH}});
  }

  void OnShaken() override {
    AshDriftArms::OnShaken();
    cycle_ = 0;
  }

  void OnSlipEnd() override {
    ChangeDamageRate(Logic(), 100);
    staggerHits_ = 0;
  }

  void PlayTheme() override {
    if (stands_) BGM::Get().Play(chains_.AreAllBroken() ? EnumBGM::BGM_13_BOSS_ASH_B : EnumBGM::BGM_12_BOSS_ASH_A);
  }

  void ShowGauge() override { chains_.ShowGauge(); }

  void OnReward() override {
    if (Logic().Parameter.IS_SOOTY) GiveFire(Enemy::BARRICADE_MONUMENT_ASHDRIFT, Gift::BERSERKER);
  }

  void HideRopes() { View().Rope.Hide(); }

  void StandUp() {
    stands_ = true;
    BGM::Get().Play(EnumBGM::BGM_12_BOSS_ASH_A);
    Logic().Parameter.IS_FIXED_OBJECT = false;
    View().EnemyAnimation.ClipPrefix("");
    View().EnemyAnimation.PlayPose("STAND_UP", 1.2f);
    ui::UIRoot::Get().EnemyHP.ShowIcon(Logic(), Gift::BERSERKER);
    Wait(3.2f);
  }

  /// As long as he sits: he waits with the player, glows at last, and dies a second later.
  void GiveCarrot() {
    if (Distance() != 1) return LosePatience();
    if (patience_ == kSits) SitTogether();
    if (patience_ > kMostPatience) {
      // His HP still stop where they do for his first five hits. So he may come here at up to six thinks in a row.
      return KillItself();
    }
    if (patience_ == kMostPatience) {
      effect::Effects::Get().SootBurst.Play(View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY(), {192, 212, 212, 255});
      SE::Get().Play(EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
    }
    ++patience_;
    Wait(1);
  }

  void SitTogether() {
    auto& view = Stage().Actors.View;
    if (!Player().Action.IsAttacking() && !PlayerIsGuarding()) view.PlayerAnimation.SitDown();
    view.ChargeBar.Play(kMostPatience - kSits, true);
    ui::UIRoot::Get().KeeperChain.Hide();  // the gauge of his chains belongs to the fight
  }

  void LosePatience() {
    if (std::exchange(patience_, 0) <= kSits) return;
    Stage().Actors.View.ChargeBar.Hide();
    if (IsAlive()) chains_.ShowGauge();
  }

  AshDriftChains chains_{Logic(), View()};
  int cycle_ = 0;        // begins anew when his attacks are broken off
  int staggerHits_ = 0;  // since he last fell over, in all his staggers together
  int patience_ = 0;     // seconds beside a quiet player
  bool stands_ = false;  // for good, like his broken chains
};

const BehaviourKind kKind("AI_AshDriftClaymore", Make<AshDriftClaymore>);

}  // namespace

}  // namespace game::enemy
