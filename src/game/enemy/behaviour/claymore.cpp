#include "behaviour_kind.h"
#include "blow.h"
#include "game/enemy/logic/grid.h"
#include "utility.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kLongRest{.Wait = 0.88f};

constexpr Step kUpperSlash[] = {Blow(CLAYMORE_UPPER_SLASH), kShortRest};
constexpr Step kJumpSlash[] = {Blow(CLAYMORE_JUMP_SLASH, TextID::ABILITY_NAME_JUMP_SLASH), kShortRest};
constexpr Step kBigRollJumpSlash[] = {Blow(CLAYMORE_BIG_ROLL_JUMP_SLASH, TextID::ABILITY_NAME_BIG_ROLL_SLASH),
                                      kShortRest};
constexpr Step kDoubleRollSlash[] = {Blow(CLAYMORE_DOUBLE_ROLL_SLASH, TextID::ABILITY_NAME_ROLL_SLASH), kLongRest};
constexpr Step kDashSlash[] = {Blow(CLAYMORE_DASH_UPPER_SLASH), Blow(CLAYMORE_FALL_SLASH), kLongRest};
constexpr Step kDashThrustCombo[] = {Blow(CLAYMORE_DASH_QUICK_FALL_SLASH), Blow(CLAYMORE_DASH_QUICK_UPPER_SLASH),
                                     Blow(CLAYMORE_THRUST), kLongRest};
constexpr Step kRollJumpCombo[] = {Blow(CLAYMORE_DASH_QUICK_UPPER_SLASH),
                                   Blow(CLAYMORE_DASH_QUICK_FALL_SLASH),
                                   {.Name = TextID::ABILITY_NAME_ROLL_SLASH, .Action = CLAYMORE_ROLL_JUMP_SLASH},
                                   kLongRest};

constexpr Step kBackAway[] = {{.Action = EnemysAbility::MoveBack}, {.Wait = 1.24f}};

/// Is chained to a post, and fights no farther from it than the chain reaches.
class ChainClaymore : public Behaviour {
 public:
  explicit ChainClaymore(EnemyLogic& logic)
      : Behaviour(logic),
        DoubleRollSlash(*this, kDoubleRollSlash),
        DashSlash(*this, kDashSlash),
        UpperSlash(*this, kUpperSlash) {}

 private:
  Routine* ChooseRoutine() override {
    const int distance = Distance();
    const int fromPost = Logic().Grid.X() - Logic().Grid.InitialX();  // columns to the right, away from the player
    if (distance == 1 || distance == 2) {
      SeesPlayer(true);
      if (distance == 2 && fromPost >= 0) return &DashSlash;
      return OneOf({&DoubleRollSlash, &UpperSlash, &UpperSlash});
    }
    if (distance == 0 && fromPost <= 0) return &StepOutFromPlayer;
    if (distance < 0) SeesPlayer(false);  // but it does not forget one who is far ahead
    return Pause(0.32f);
  }

  void OnLoad() override { CreateChain(View(), Logic()); }
  void OnShaken() override { BreakOff(DoubleRollSlash, DashSlash, UpperSlash); }
  void OnAlarm() override { OnShaken(); }  // it does not go on with an attack from before

  void OnDead() override { BreakChain(View()); }

  Routine DoubleRollSlash;
  Routine DashSlash;
  Routine UpperSlash;
};

/// One of the four knights. He comes with a great leap, and withdraws after five actions.
class FourKnightClaymore : public Behaviour {
 public:
  explicit FourKnightClaymore(EnemyLogic& logic)
      : Behaviour(logic),
        JumpSlash(*this, kJumpSlash),
        RollJumpCombo(*this, kRollJumpCombo),
        BigRollJumpSlash(*this, kBigRollJumpSlash),
        DashThrustCombo(*this, kDashThrustCombo),
        DashSlash(*this, kDashSlash) {}

 private:
  Routine* ChooseRoutine() override {
    if (actionCount_ > 4) {
      actionCount_ = 0;
      return OneOf({&MoveDoubleBack, &MoveToFieldEnd});
    }
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        ++actionCount_;
        SeesPlayer(true);
        if (!PlayerIsAttacking()) return OneOf({&DashSlash, &DashSlash, &DashThrustCombo, &MoveBack, &MoveBack});
        return OneOf(
            {&DashSlash, &DashSlash, &DashThrustCombo, &MoveBack, &MoveDoubleBack, &MoveDoubleBack, &MoveDoubleBack});
      case 2:
        ++actionCount_;
        SeesPlayer(true);
        return OneOf({&JumpSlash, &JumpSlash, &RollJumpCombo, &MoveBack});
      case 3:
        if (!SeesPlayer()) return Pause(0.32f);
        ++actionCount_;
        return &BigRollJumpSlash;
      default: return LoseSight(0.64f);
    }
  }

  void OnDamage() override { AlertByDamage(3); }
  void OnShaken() override { BreakOff(JumpSlash, RollJumpCombo, BigRollJumpSlash, DashThrustCombo, DashSlash); }
  void OnFightEnd() override { OnShaken(); }  // unlike other knights, he begins anew after the player's death

  Routine JumpSlash;
  Routine RollJumpCombo;
  Routine BigRollJumpSlash;
  Routine DashThrustCombo;
  Routine DashSlash;
  int actionCount_ = 0;  // up to his retreat; a stagger doesn't change it
};

/// Has only a broken sword, and backs away from the player.
class BrokenSword : public Behaviour {
 public:
  explicit BrokenSword(EnemyLogic& logic) : Behaviour(logic), BackAway(*this, kBackAway) {}

 private:
  Routine* ChooseRoutine() override {
    const int distance = Distance();
    return distance <= 0 || (distance == 1 && DrawLot(3) == 0) ? &BackAway : Pause(0.96f);
  }

  Routine BackAway;
};

const BehaviourKind kKinds[] = {
    {"AI_ChainClaymore", Make<ChainClaymore>},
    {"AI_FourKnightClaymore", Make<FourKnightClaymore>},
    {"AI_ShellFourClaymore", Make<FourKnightClaymore>},
    {"AI_BrokenSword_A", Make<BrokenSword>},
};

}  // namespace

}  // namespace game::enemy
