#include "bow.h"

#include "behaviour_kind.h"
#include "blow.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "utility.h"

namespace game::enemy {

using enum EnemysAbility;

Script Archer::DoEmptyShoot(EnemysAbility ability, float nameTime, int thinks) {
  After<&Archer::ShowEmptyName>(nameTime);
  co_await Act(ability);
  for (int i = 0; i < thinks; ++i) co_await NextTurn();
  Weariness(0);
  View().EnemyAnimation.Wait();  // there may be nobody to shoot at
  co_await Wait(0.16f);
}

bool Archer::PlayerPasses(int rowsBelow) const {
  const auto& player = Logic().Enemies.Target;
  const int ahead = Logic().Grid.X() - player.X();
  return player.Y() == Logic().Grid.Y() + rowsBelow && ahead >= 1 && ahead <= 3;
}

void Archer::ShowEmptyName() { Announce(TextID::ABILITY_NAME_EMPTY, EnumSE::SE142_BOW_SHOOT); }

namespace {

// In the names of shots, R and a number tell how many columns ahead they reach. Those of a hunter's bow also strike
// whoever stands nearer.
constexpr Step kRest{.Wait = 0.16f, .Weariness = 1};
constexpr Step kShootR3[] = {Shot(HUNTER_BOW_SHOOT_R3), kRest};
constexpr Step kShootR4[] = {Shot(HUNTER_BOW_SHOOT_R4), kRest};
constexpr Step kDoubleShoot[] = {Shot(HUNTER_BOW_DOUBLE_SHOOT, TextID::ABILITY_NAME_DOUBLE_SHOT), kRest};
constexpr Step kTripleShoot[] = {Shot(HUNTER_BOW_TRIPLE_SHOOT, TextID::ABILITY_NAME_TRIPLE_SHOT), kRest};
constexpr Step kFallShootR3[] = {Shot(HUNTER_BOW_FALL_SHOOT_R3), kRest};
constexpr Step kCrossBowShoot[] = {{.Action = CROSS_BOW_SHOOT}, kRest};  // silent: it is drawn already

/// What all who bear a hunter's bow can do. After three attacks they draw the bow without an arrow.
class HunterBow : public Archer {
 public:
  explicit HunterBow(EnemyLogic& logic)
      : Archer(logic),
        ShootR3(*this, kShootR3),
        ShootR4(*this, kShootR4),
        DoubleShoot(*this, kDoubleShoot),
        TripleShoot(*this, kTripleShoot),
        FallShootR3(*this, kFallShootR3),
        EmptyShoot([this] { return DoEmptyShoot(HUNTER_BOW_EMPTY_SHOOT, engine::Seconds(55), 2); }) {}

 protected:
  Routine* ChooseRoutine() final { return Weariness() > 2 ? &EmptyShoot : ChooseAim(); }
  virtual Routine* ChooseAim() = 0;
  void OnShaken() override { BreakOff(ShootR3, ShootR4, DoubleShoot, TripleShoot, FallShootR3, EmptyShoot); }

  Routine* ShootAtSight() {
    SeesPlayer(true);
    return &ShootR3;
  }

  /// Hides under leaves, where blows hurt it three times as much, or comes out.
  void Hide(bool hide) {
    if (isHiding_ == hide) return;
    isHiding_ = hide;
    if (hide) {
      View().EnemyAnimation.PlayPose("LEAF_HIDE", 0.06f);
      Wait(1.16f);  // only after loading: in a fight, the pause that follows takes its place
    }
    ChangeDamageRate(Logic(), hide ? 300 : 100);
    effect::Effects::Get().BreakLeaf.Play(View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY());
  }

  bool IsHiding() const { return isHiding_; }

  Routine ShootR3;
  Routine ShootR4;
  Routine DoubleShoot;
  Routine TripleShoot;
  Routine FallShootR3;

 private:
  Routine EmptyShoot;
  bool isHiding_ = false;
};

/// Steps back when the player is close.
class WalkHunterBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  Routine* ChooseAim() override {
    const auto& grid = Logic().Grid;
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: SeesPlayer(true); return grid.CanStepBackward() ? &MoveBack : &ShootR3;
      case 2: SeesPlayer(true); return OneOf({&ShootR3, &ShootR3, &DoubleShoot});
      case 3: SeesPlayer(true); return grid.CanStepForward() ? OneOf({&MoveForward, &ShootR4}) : &ShootR4;
      default: return LoseSight(1);
    }
  }
};

/// Shoots from where it stands.
class StandingHunterBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  Routine* ChooseAim() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
      case 2:
      case 3: return ShootAtSight();
      default: return LoseSight(1);
    }
  }
};

/// Also shoots down at a player who passes two rows below.
class FallShootBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  bool IsReady() override { return HasWaited() && CanThink(false); }

  Routine* ChooseAim() override {
    if (!PlayerIsOnField()) return PlayerPasses(2) ? &FallShootR3 : Pause(1);
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        if (!Logic().Grid.CanStepBackward()) return ShootAtSight();
        SeesPlayer(true);
        return &MoveBack;
      case 2:
      case 3: return ShootAtSight();
      case 4: return SeesPlayer() && Logic().Grid.CanStepForward() ? &MoveForward : Pause(0.64f);
      default: SeesPlayer(false); return Pause(0.64f);
    }
  }
};

/// Sleeps under leaves until the player strikes it.
class HideBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  Routine* ChooseAim() override {
    const int distance = Distance();
    if (distance >= 1 && distance <= 3) {
      Hide(false);
      return ShootAtSight();
    }
    if (distance > 3) {
      SeesPlayer(false);
      Hide(true);
    }
    return Pause(1);  // also when the player stands on its cell or behind it: there he is safe
  }

  void OnLoad() override {
    Hide(true);
    Logic().Debuff.Sleep.SleepUntilMet();
  }

  void OnDamage() override {
    if (IsHiding()) View().EnemyAnimation.HoldPose(0.02f);  // or it would stand up as it wakes
    if (Distance() >= 1 && Distance() <= 3) SeesPlayer(true);
  }
};

/// Lies in wait under leaves for a player who sleeps or is caught in a trap.
class SleepKillerBow : public HunterBow {
 public:
  using HunterBow::HunterBow;

 private:
  bool IsReady() override { return HasWaited() && CanThink(false); }

  Routine* ChooseAim() override {
    const int distance = Distance();
    if (PlayerIsOnField()) {
      if (Player().Debuff.Sleep.IsActive() || Player().Debuff.BearTrap.IsActive()) {
        if (distance > 3) return Pause(1);
        SeesPlayer(true);
        return &TripleShoot;  // from under the leaves; it misses whoever is behind it
      }
      if (distance <= 0) return Pause(1);  // he stands on its cell or behind it
      if (distance == 1) {
        Hide(false);
        return ShootAtSight();
      }
      if (distance <= 3) return IsHiding() ? Pause(0.32f) : ShootAtSight();  // hidden, it lets him come nearer
      SeesPlayer(false);
    }
    Hide(true);
    return Pause(1);
  }

  void OnLoad() override { Hide(true); }
  void OnDamage() override { SeesPlayer(true); }  // from however far away
};

/// One shot, and the bow is empty.
class CrossBow : public Archer {
 public:
  explicit CrossBow(EnemyLogic& logic)
      : Archer(logic),
        Shoot(*this, kCrossBowShoot),
        EmptyShoot([this] { return DoEmptyShoot(CROSS_BOW_EMPTY_SHOOT, 1.8f, 2); }) {}

 protected:
  Routine* ChooseRoutine() final { return Weariness() > 0 ? &EmptyShoot : ChooseAim(); }
  virtual Routine* ChooseAim() = 0;
  void OnShaken() override { BreakOff(Shoot, EmptyShoot); }

  Routine Shoot;

 private:
  Routine EmptyShoot;
};

/// Shoots from where it stands, and hesitates before a player who is close.
class StandingCrossBow : public CrossBow {
 public:
  using CrossBow::CrossBow;

 private:
  Routine* ChooseAim() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        SeesPlayer(true);
        Wait(2.24f);
        return &Shoot;
      case 2:
      case 3: SeesPlayer(true); return &Shoot;
      default: return LoseSight(1);
    }
  }
};

/// Steps back when the player is close, and may follow him.
class WalkCrossBow : public CrossBow {
 public:
  using CrossBow::CrossBow;

 private:
  Routine* ChooseAim() override {
    const auto& grid = Logic().Grid;
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: SeesPlayer(true); return grid.CanStepBackward() ? &MoveBack : &Shoot;
      case 2: SeesPlayer(true); return &Shoot;
      case 3:
        if (!SeesPlayer()) return Pause(0.64f);
        return grid.CanStepForward() ? OneOf({&MoveForward, &Shoot}) : &Shoot;
      default: return LoseSight(0.64f);
    }
  }
};

/// The shadow that the keeper (the boss) of the dark forest calls: it shoots three arrows, and is gone.
class ShadowArcherDark : public Behaviour {
 public:
  explicit ShadowArcherDark(EnemyLogic& logic) : Behaviour(logic) { Wait(1); }

 private:
  Routine* ChooseRoutine() override {
    if (hasShot_) {
      KillItself();
      return nullptr;
    }
    hasShot_ = true;
    return &Shoot;
  }

  void OnShaken() override { BreakOff(Shoot); }  // then it is gone without its other arrows

  Script LetFly() {
    constexpr EnemysAbility kShot = BOSS_DARKFOREST_ARCHER_SHADOW_SHOOT_R2;
    for (int i = 0; i < 3; ++i) {
      MarkTarget(kShot, 2);
      co_await Act(kShot);
    }
    co_await Wait(2.48f);
  }

  Routine Shoot{[this] { return LetFly(); }};
  bool hasShot_ = false;
};

const BehaviourKind kKinds[] = {
    {"HunterBow.AI_WalkBow", Make<WalkHunterBow>}, {"HunterBow.AI_DontMoveBow", Make<StandingHunterBow>},
    {"AI_FallShootBow", Make<FallShootBow>},       {"AI_HideBow", Make<HideBow>},
    {"AI_SleepKillerBow", Make<SleepKillerBow>},   {"CrossBow.AI_DontMoveBow", Make<StandingCrossBow>},
    {"CrossBow.AI_WalkBow", Make<WalkCrossBow>},   {"AI_ShadowArcherDark", Make<ShadowArcherDark>},
};

}  // namespace

}  // namespace game::enemy
