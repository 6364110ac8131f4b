#include "behaviour_kind.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/player_parts.h"
#include "game/ui/status/chance_dance.h"
#include "game/ui/status/keeper_bars.h"
#include "keeper_forest_arms.h"

namespace game::enemy {

using sound::BGM;

namespace {

constexpr int kWeary = 3;  // attacks, after which he has to rest

/// The keeper (the boss) of the dark forest hides among the trees until he is struck. At first he lets arrows rain;
/// below 65 percent of his HP he fights with two blades, and below 35 he does both by turns. A bear trap can catch him.
class DarkForestArcher : public DarkForestArms {
 public:
  using DarkForestArms::DarkForestArms;

 private:
  enum class Pattern { A, B, C };  // he never goes back to an earlier one, even when he has recovered

  Routine* ChooseRoutine() override {
    switch (pattern_) {
      case Pattern::A: return ChooseRoutineA();
      case Pattern::B: return ChooseRoutineB();
      default: return ChooseRoutineC();
    }
  }

  Routine* ChooseRoutineA() {
    if (HPShare() <= 0.65f) return ChangePattern(Pattern::B);
    Routine* const cycle[] = {&HighShotA, &DoubleShot, &HighShotB, &DoubleShot};
    return cycle[cycleA_++ % 4];  // without a rest: here weariness does not count
  }

  Routine* ChooseRoutineB() {
    if (HPShare() <= 0.35f) return ChangePattern(Pattern::C);
    if (Weariness() >= kWeary) return Rest();
    if (!hasStitchedA_) {
      hasStitchedA_ = true;
      return &ShadowStitch;
    }
    return Player().Debuff.ChainBind.IsActive() ? &SlashStream : NextInDuel();
  }

  Routine* ChooseRoutineC() {
    if (Weariness() >= kWeary) return Rest();
    if (!hasStitchedB_) {
      hasStitchedB_ = true;
      return &ShadowStitch;
    }
    if (Player().Debuff.ChainBind.IsActive()) {
      if (cycleC_ == 0) return &ArrowStream;  // again and again, until the player is free
      cycleC_ = 0;                            // bound after a round: first he slashes once, then come the arrows
      return &SlashStream;
    }
    const int position = cycleC_;
    cycleC_ = (cycleC_ + 1) % 11;
    if (position == 9) {
      hasStitchedB_ = false;  // he tries it again before the next round
      return &MoveBack;
    }
    if (position == 10) return &MoveForward;
    Routine* const rounds[] = {&RainR4321, &RainR1234, &HighShotB};
    return rounds[position % 3];
  }

  Routine* NextInDuel() {
    const int distance = Distance();
    if (distance <= 0) return &MoveBack;
    switch (distance) {
      case 1:
        if (PlayerIsAttacking()) return OneOf({&MoveDoubleBack, &MoveBack});
        return &TriSlash;
      case 2: return OneOf({&DashSlash, &DashSlash, &MoveForward});
      case 3:
      case 4: return &MoveForward;
      default: return Pause(0.96f);
    }
  }

  Routine* ChangePattern(Pattern pattern) {
    pattern_ = pattern;
    Weariness(0);
    return &MoveBack;
  }

  Routine* Rest() {
    Weariness(0);
    return &Tired;
  }

  void OnLoad() override {
    Wait(1);
    Logic().Debuff.Sleep.SleepUntilMet();
    hidesAsleep_ = true;
    Play("CAMOUFLAGE_ATTACK", 1);
  }

  void OnAlarm() override {
    Fight.Begin({.Theme = 0.56f, .Below = 39, .Gift = Gift::SHADOW_BLINK});
    if (!hidesAsleep_) TakeWeapon();
    Wait(2.24f);
  }

  void OnDamage() override {
    if (!IsAlive()) return;
    if (hidesAsleep_) {
      hidesAsleep_ = false;
      Logic().Debuff.Sleep.Wake();  // else he would sleep on after a wrestling hold
      Fight.PlayTheme();
      effect::Effects::Get().BreakLeaf.Play(View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY());
      View().EnemyAnimation.Shake(true);
    }
    if (!PlayerIsOnField()) return;
    SeesPlayer(true);
    recovery_.NoticeMeeting();
  }

  /// A bear trap closes only after the stun that it brings.
  void OnStun() override {
    for (const float delay : {0.017f, 0.034f, 0.1f, 0.2f}) After<&DarkForestArcher::CheckBearTrap>(delay);
    OnShaken();
  }

  void OnDead() override { Fall(0.48f, true); }

  void OnReward() override { GiveFire(Enemy::BARRICADE_MONUMENT_FOREST, Gift::SHADOW_BLINK); }

  void PlayTheme() override {
    if (!hidesAsleep_) BGM::Get().Play(EnumBGM::BGM_14_BOSS_FOREST);
  }

  /// Whatever has stunned him, he first jerks back into the middle of his cell.
  void CheckBearTrap() {
    auto& drawn = View().DrawnPlace;
    if (drawn.ViewX() != Logic().Grid.ViewX()) {
      drawn.SnapToCell();
      drawn.Shake(0.32f, 2);
      View().EnemyAnimation.Wince();
    }
    const auto& trap = Logic().Debuff.BearTrap;
    if (isTrapped_ || !trap.IsActive()) return;  // a second trap does not prolong the chance
    isTrapped_ = true;
    const float length = trap.Length();
    ChangeDamageRate(Logic(), 150);
    View().VulnerableSign.Show({}, 0.9f * length);  // gone shortly before the chance is
    BGM::Get().PlayJingle(EnumBGM::BGM_29_CHANCE, length);
    ui::UIRoot::Get().ChanceDance.Play(length);
    After<&DarkForestArcher::EndBearTrap>(length);
  }

  void EndBearTrap() {
    ChangeDamageRate(Logic(), 100);
    isTrapped_ = false;
  }

  NaturalRecovery recovery_{Logic(), 8};
  Pattern pattern_ = Pattern::A;
  int cycleA_ = 0;
  int cycleC_ = 0;
  bool hasStitchedA_ = false;  // once in pattern B
  bool hasStitchedB_ = false;  // once in each round of pattern C
  bool hidesAsleep_ = false;
  bool isTrapped_ = false;
};

const BehaviourKind kKind("AI_DarkForestArcher", Make<DarkForestArcher>);

}  // namespace

}  // namespace game::enemy
