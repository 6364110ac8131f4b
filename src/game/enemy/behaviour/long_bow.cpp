#include "behaviour_kind.h"
#include "blow.h"
#include "bow.h"
#include "game/enemy/logic/grid.h"
#include "utility.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

// In the names of shots, X and Y tell how many columns ahead and rows below the arrow comes down, wherever the player
// is (FIX). Of these, only `SHOOT_X4` flies straight, and also strikes whoever stands nearer.
constexpr Step kLongRest{.Wait = 2.5f, .Weariness = 1};

constexpr Step kShootX4[] = {Shot(LONGBOW_SHOOT_X4, TextID::ABILITY_NAME_SHOT), kLongRest};
constexpr Step kArrowRain[] = {Shot(LONGBOW_SHOOT_X1_FIX, TextID::ABILITY_NAME_ARROW_RAIN),
                               {.Action = LONGBOW_SHOOT_X2_FIX},
                               {.Action = LONGBOW_SHOOT_X3_FIX},
                               {.Action = LONGBOW_SHOOT_X4_FIX},
                               kLongRest};

/// Shoots thirteen arrows, one after the other.
class LongBowRapidShoot : public Behaviour {
 public:
  using Behaviour::Behaviour;

 private:
  bool IsReady() override { return HasWaited() && CanThink(false); }

  Routine* ChooseRoutine() override {
    const int distance = Distance();
    if (distance == 0) return &StepOutFromPlayer;
    if (distance < 0) SeesPlayer(false);  // but it does not forget one who is far ahead
    if (distance < 0 || distance > 3) return Pause(0.64f);
    SeesPlayer(true);
    return &RapidShoot;
  }

  /// It does not choose anew: a stun only wins the player time. Then all the arrows come, wherever he is.
  void OnShaken() override { RapidShoot.Reset(); }

  Script DoRapidShoot() {
    Announce(TextID::ENCHANT_NAME_QUICK_SHOT, EnumSE::SE060_GRIP_ASH_SWORD);
    co_await Act(LONGBOW_RAPID_SHOOT_START);
    for (int i = 0; i < 11; ++i) co_await Act(LONGBOW_RAPID_SHOOT_CHAIN);
    co_await Act(LONGBOW_RAPID_SHOOT_DELAY);
    co_await Wait(0.16f);
  }

  Routine RapidShoot{[this] { return DoRapidShoot(); }};
};

/// Stands high above the way, and lets arrows rain on a player who passes ten rows below.
class LongBowFallShoot : public Archer {
 public:
  explicit LongBowFallShoot(EnemyLogic& logic)
      : Archer(logic),
        ShootX4(*this, kShootX4),
        ArrowRain(*this, kArrowRain),
        EmptyShoot([this] { return DoEmptyShoot(LONGBOW_EMPTY, 1.8f, 0); }) {}

 private:
  bool IsReady() override { return HasWaited() && CanThink(false); }

  Routine* ChooseRoutine() override {
    if (Weariness() >= 5) {
      Weariness(0);  // here already: a stun spares it the empty shot
      return &EmptyShoot;
    }
    if (!PlayerIsOnField()) return PlayerPasses(10) ? &FallX3Y10 : Pause(1);
    const bool canBack = Logic().Grid.CanStepBackward();
    switch (Distance()) {
      case 0: return canBack ? Withdraw() : Pause(1);
      case 1:
      case 2:
        if (canBack) return Withdraw();
        SeesPlayer(true);
        return &ArrowRain;
      case 3:
      case 4: SeesPlayer(true); return &ShootX4;
      default: SeesPlayer(false); return Pause(0.64f);
    }
  }

  /// The player has come near: now the fight begins. It has music only on the stage where the archer belongs.
  Routine* Withdraw() {
    SeesPlayer(true);
    if (IsAtHome(Logic())) PlayMiniBossMusic();
    return &MoveBack;
  }

  void OnShaken() override { BreakOff(ShootX4, ArrowRain, FallX3Y10, EmptyShoot); }

  void OnDead() override { StopMiniBossMusic(); }

  Script DoFallX3Y10() {
    for (const int column : {3, 1, 2, 1, 2, 3, 2, 3, 1, 3, 2, 1}) {
      Announce(TextID::ABILITY_NAME_SHOT, EnumSE::SE060_GRIP_ASH_SWORD);
      co_await Act(column == 1   ? LONGBOW_FALL_X1Y10_FIX
                   : column == 2 ? LONGBOW_FALL_X2Y10_FIX
                                 : LONGBOW_FALL_X3Y10_FIX);
    }
    Weariness(Weariness() + 1);
    View().ChargeBar.PlayDelay(3.24f);
    co_await Wait(3.24f);
  }

  Routine ShootX4;
  Routine ArrowRain;
  Routine FallX3Y10{[this] { return DoFallX3Y10(); }};
  Routine EmptyShoot;
};

const BehaviourKind kKinds[] = {
    {"AI_LongBow_RapidShoot", Make<LongBowRapidShoot>},
    {"AI_LongBow_FallShoot", Make<LongBowFallShoot>},
};

}  // namespace

}  // namespace game::enemy
