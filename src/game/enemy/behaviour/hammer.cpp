#include "behaviour_kind.h"
#include "blow.h"
#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/names/stage.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_settings.h"
#include "utility.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kSwing[] = {Blow(HAMMER_SWING), kShortRest};
constexpr Step kStamp[] = {Blow(HAMMER_STAMP), kShortRest};
constexpr Step kDashSwing[] = {Blow(HAMMER_DASH_SWING), kShortRest};
constexpr Step kComboSwing[] = {Blow(HAMMER_COMBO_DASH_SWING),
                                {.Action = HAMMER_COMBO_SWING_FALL},
                                {.Action = HAMMER_COMBO_SWING_UPPER},
                                {.Action = HAMMER_COMBO_SWING_FALL},
                                {.Action = HAMMER_COMBO_SWING_UPPER},
                                {.Action = HAMMER_COMBO_SWING_FINISH},
                                kShortRest};

constexpr Step kBigStamp[] = {Blow(LOG_BIG_STAMP, TextID::ABILITY_NAME_STAMP), kShortRest};
constexpr Step kBigSwing[] = {Blow(LOG_BIG_SWING, TextID::ABILITY_NAME_SWING), kShortRest};
constexpr Step kFallStamp[] = {Blow(LOG_FALL_STAMP, TextID::ABILITY_NAME_STAMP), kShortRest};

/// What all who bear a hammer can do. A swing pushes the player back: they choose it when he has ground behind him.
class Hammer : public Behaviour {
 public:
  explicit Hammer(EnemyLogic& logic)
      : Behaviour(logic), Swing(*this, kSwing), Stamp(*this, kStamp), DashSwing(*this, kDashSwing) {}

 protected:
  /// When he stands right before the enemy.
  bool IsGroundBehindPlayer() const { return Stage().Ground.Exists(Logic().Grid.X() - 2, Logic().Grid.Y()); }

  Routine* SwingOrStamp() {
    SeesPlayer(true);
    return IsGroundBehindPlayer() ? &Swing : &Stamp;
  }

  void OnShaken() override { BreakOff(Swing, Stamp, DashSwing); }
  void OnAlarm() override { OnShaken(); }  // it does not go on with an attack from before

  Routine Swing;
  Routine Stamp;
  Routine DashSwing;
};

/// Comes nearer once the player has stood before it or struck it, and swings as it runs.
class WalkHammer : public Hammer {
 public:
  using Hammer::Hammer;

 private:
  Routine* ChooseRoutine() override {
    if (WalkOffMagma(Logic())) return Pause(0.16f);
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: return SwingOrStamp();
      case 2: return SeesPlayer() ? OneOf({&DashSwing, &DashSwing, &DashSwing, &MoveForward}) : Pause(0.32f);
      case 3: return SeesPlayer() ? &MoveForward : Pause(0.32f);
      default: return LoseSight(0.32f);
    }
  }

  void OnDamage() override {
    if (AlertByDamage(3)) Begin(&MoveForward);
  }
};

/// Waits where it stands until the player is close or strikes it.
class StandingHammer : public Hammer {
 public:
  using Hammer::Hammer;

 private:
  Routine* ChooseRoutine() override {
    if (WalkOffMagma(Logic())) return Pause(0.16f);
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: return SwingOrStamp();
      case 2:
      case 3: return Pause(0.32f);
      default: return LoseSight(0.64f);
    }
  }

  void OnDamage() override {
    if (AlertByDamage(2)) Begin(&MoveForward);
  }
};

/// Steps back when the player is close, and strikes six times from two steps away. It never stamps: with no ground
/// behind the player, it swings as it runs.
class BigHammer : public Hammer {
 public:
  explicit BigHammer(EnemyLogic& logic) : Hammer(logic), ComboSwing(*this, kComboSwing) {}

 private:
  Routine* ChooseRoutine() override {
    if (WalkOffMagma(Logic())) return Pause(0.16f);
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: SeesPlayer(true); return OneOf({IsGroundBehindPlayer() ? &Swing : &DashSwing, &MoveBack, &MoveBack});
      case 2: return SeesPlayer() ? OneOf({&ComboSwing, &ComboSwing, &DashSwing, &MoveForward}) : Pause(0.32f);
      case 3: return SeesPlayer() ? &MoveForward : Pause(0.32f);
      default: return LoseSight(0.32f);
    }
  }

  void OnDamage() override {
    if (AlertByDamage(3)) Begin(&MoveForward);
  }

  Routine ComboSwing;  // goes on where it was broken off
};

/// Waits beside a loose rock, and strikes it down at a player who passes below.
class TrapHammer : public Hammer {
 public:
  using Hammer::Hammer;

 private:
  bool IsReady() override { return HasWaited() && CanThink(false); }

  Routine* ChooseRoutine() override {
    if (!PlayerIsOnField()) {
      if (!CanDropRock()) return Pause(1);
      SeesPlayer(true);
      return &Swing;
    }
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: return SwingOrStamp();
      default: return LoseSight(0.32f);
    }
  }

  // Nothing makes it begin anew, neither a blow nor the player's arrival.
  void OnShaken() override {}
  void OnAlarm() override {}

  /// The rock lies before it, and the player is near enough.
  bool CanDropRock() const {
    const int ahead = Logic().Grid.X() - Logic().Enemies.Target.X();
    if (ahead < 1 || ahead > 4) return false;
    const int rock = Logic().Enemies.IndexAt(Logic().Grid.X() - 1, Logic().Grid.Y());
    return rock >= 0 && Logic().Enemies.All[rock].Logic.ID() == Enemy::BARRICADE_ROCK_TRAP;
  }
};

/// Stamps and swings in turn, with a trunk or an axe.
class BigLog : public Behaviour {
 public:
  explicit BigLog(EnemyLogic& logic) : Behaviour(logic), BigStamp(*this, kBigStamp), BigSwing(*this, kBigSwing) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        SeesPlayer(true);
        stamps_ = !stamps_;
        return stamps_ ? &BigStamp : &BigSwing;
      case 2: SeesPlayer(true); return OneOf({&MoveForward, &BigSwing});
      case 3: return SeesPlayer() ? &MoveForward : Pause(0.96f);
      default: return LoseSight(0.64f);
    }
  }

  void OnShaken() override { BreakOff(BigStamp, BigSwing); }

  /// The music belongs to the middle boss who lives on FOREST_10. His like on other stages has none.
  void OnAlarm() override {
    if (Stage().Settings.Loaded.Now == Stage::FOREST_10) PlayMiniBossMusic();
  }

  void OnDead() override { StopMiniBossMusic(); }  // if it plays

  Routine BigStamp;
  Routine BigSwing;
  bool stamps_ = false;
};

/// Stamps when the player is close.
class StandingLog : public Behaviour {
 public:
  explicit StandingLog(EnemyLogic& logic) : Behaviour(logic), FallStamp(*this, kFallStamp) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: SeesPlayer(true); return &FallStamp;
      default: return LoseSight(0.64f);
    }
  }

  void OnShaken() override { BreakOff(FallStamp); }

  Routine FallStamp;
};

const BehaviourKind kKinds[] = {
    {"AI_WalkHammer", Make<WalkHammer>}, {"AI_DontMoveHammer", Make<StandingHammer>},
    {"AI_BigHammer", Make<BigHammer>},   {"AI_TrapHammer", Make<TrapHammer>},
    {"AI_BigLog", Make<BigLog>},         {"AI_DontMoveLog", Make<StandingLog>},
};

}  // namespace

}  // namespace game::enemy
