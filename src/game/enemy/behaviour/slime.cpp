#include "behaviour_kind.h"
#include "game/effect/effects.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/player_parts.h"
#include "game/sound/se.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::SE;

namespace {

constexpr Step kDoubleTackle[] = {{.Action = SLIME_ATTACK_A}, {.Action = SLIME_ATTACK_B}, {.Wait = 0.08f}};

constexpr float kFirstWait = 1.24f;

// What a white slime does after so many seconds beside a quiet player.
constexpr int kAwake = 5;
constexpr int kGlow = 11;
constexpr int kGiveUp = 12;

void PlayAwake(view::ViewRoot& view) { view.EnemyAnimation.PlayPose("AWAKE", 1); }

/// Black slimes bump into a player who stands before them. This is how their kinds differ.
struct Nature {
  int Sight = 1;            ///< columns at which it comes nearer
  bool IsHungry = false;    ///< bites three times
  bool IsAsleep = false;    ///< until it is struck
  bool IsWalking = false;   ///< to and fro, rather than towards the player
  bool IsStubborn = false;  ///< neither a stun nor a stagger makes it think again
  bool IsAlert = false;     ///< it thinks again when the player comes onto its field
};

constexpr Nature kBlackSleep{.IsAsleep = true};
constexpr Nature kDontMove{.IsAlert = true};
constexpr Nature kWalk{.Sight = 8, .IsWalking = true};
constexpr Nature kHungryR4{.Sight = 4, .IsHungry = true, .IsStubborn = true};
constexpr Nature kHungryR8{.Sight = 8, .IsHungry = true, .IsStubborn = true};
constexpr Nature kEater{.Sight = 8, .IsHungry = true};

class BlackSlime : public Behaviour {
 public:
  BlackSlime(EnemyLogic& logic, const Nature* nature)
      : Behaviour(logic), nature_(*nature), DoubleTackle(*this, kDoubleTackle) {
    if (!nature_.IsAsleep) return;
    SleepUntilMet();
    Wait(kFirstWait);
  }

 protected:
  Routine* ChooseRoutine() override {
    const int distance = Distance();
    if (distance == 0) return &StepOutFromPlayer;
    const bool sees = distance > 0 && distance <= nature_.Sight;
    if (nature_.IsWalking) return !sees ? Pause(1) : distance == 1 ? &DoubleTackle : &Walking;
    if (sees) SeesPlayer(true);
    if (distance == 1) return nature_.IsHungry ? &TripleTackle : &DoubleTackle;
    if (sees) return &MoveForward;
    if (nature_.IsHungry) return Pause(1);   // it does not forget him
    if (distance == 2) return Pause(0.48f);  // so near, he is not forgotten either
    SeesPlayer(false);
    return Pause(1);
  }

  void OnAlarm() override {
    if (nature_.IsAlert) OnShaken();
  }

  void OnShaken() override {
    if (!nature_.IsStubborn) BreakOff(DoubleTackle, TripleTackle, Walking);
  }

  Script DoTripleTackle() {
    for (const EnemysAbility bite : {SLIME_HUNGRY_ATTACK_A, SLIME_HUNGRY_ATTACK_B, SLIME_HUNGRY_ATTACK_C}) {
      co_await Act(Distance() == 1 ? bite : EnemysAbility::MoveForward);
    }
  }

  Script DoWalk() {
    for (int step = 0; step < 6 && Distance() != 1; ++step) {
      co_await Act(step < 3 ? EnemysAbility::MoveForward : EnemysAbility::MoveBack);
    }
  }

  const Nature& nature_;
  Routine DoubleTackle;
  Routine TripleTackle{[this] { return DoTripleTackle(); }};
  Routine Walking{[this] { return DoWalk(); }};
};

/// Leaps to its cell out of the last keeper (a boss), who spits it out, or out of the dead keeper of the tower.
class EaterSlime : public BlackSlime {
 public:
  explicit EaterSlime(EnemyLogic& logic) : BlackSlime(logic, &kEater) {}

 private:
  Routine* ChooseRoutine() override {
    const int distance = Distance();
    if (distance == 0) return Pause(1);
    if (distance < 0 || distance > nature_.Sight) SeesPlayer(false);
    return BlackSlime::ChooseRoutine();
  }

  void OnLoad() override {
    View().EnemyAnimation.Hide();
    After<&EaterSlime::PlayLeap>(0.05f);
    Wait(1);
  }

  void PlayLeap() {
    int eaterX = 0;
    for (const auto& slot : Logic().Enemies.All) {
      const Enemy id = slot.Logic.ID();
      if (id == Enemy::BOSS_SHELL_FLAME || id == Enemy::BOSS_AUTUMNFIELD_VARAZAREER) {
        eaterX = slot.Logic.Grid.X();
      }
    }
    const float time = Logic().Grid.X() == eaterX ? 0.21f : 0.37f;  // it lands on his cell or on the next one
    const float x = Logic().Grid.ViewX();
    const float y = Logic().Grid.ViewY();
    View().DrawnPlace.SlideXY(time, ToViewX(eaterX) - 4, x, nullptr, y - 12, y);
    View().EnemyAnimation.PlayPose("SUMMON_JUMP", 0.64f);
    SE::Get().Play(EnumSE::SE066_USAGI_JUMP_MOVE);
  }
};

/// A white slime sleeps and harms nobody. It wakes up when the player waits beside it without striking; then it gives
/// up its life, and leaves him a carrot. The princess of the castle only sleeps.
class WhiteSlime : public Behaviour {
 public:
  explicit WhiteSlime(EnemyLogic& logic) : Behaviour(logic) {
    SleepUntilMet();
    Wait(kFirstWait);
  }

 private:
  bool IsReady() override { return HasWaited(); }  // also asleep, and while the player is elsewhere

  void Think() override {
    if (isHurt_ || !IsAlive() || IsPrincess()) return;  // once struck, it does not give itself up
    if (Distance() != 1 || !PlayerIsAlive() || Player().Gifts.HidesFrom(player::Watcher::SLEEPERS)) {
      patience_ = 0;
      SeesPlayer(false);
      Wait(1);
    } else if (Logic().Debuff.Sleep.IsActive()) {
      Wait(1);
      if (++patience_ < kAwake) return;
      SeesPlayer(true);
      Logic().Debuff.Sleep.Wake();
      PlayAwake(View());
    } else {
      GiveCarrot();
    }
  }

  void OnDamage() override {
    if (isHurt_ || IsPrincess()) return;
    isHurt_ = true;
    SeesPlayer(true);
    PlayAwake(View());
  }

  /// A player whose weapon bears much soot gets a wild carrot for killing it.
  void OnDead() override {
    constexpr float kFlyTime = 0.37f;
    constexpr int kMuchSoot = 60;
    if (IsPrincess()) return;
    if (Logic().HP.Cause() == HPCause::SELF_KILL) {  // it has given itself up
      Leave({.ItemName = ItemName::ASH_NINJIN, .FlyTime = kFlyTime, .Gifts = {Gift::ASH}});
    } else if (Player().Inventory.InHand().ItemData.Soot() >= kMuchSoot) {
      Leave({.ItemName = ItemName::WILD_NINJIN, .FlyTime = kFlyTime, .Gifts = {Gift::GIVE_NINJIN, Gift::GIVE_ASH}});
    }
  }

  /// First it glows, and a second later it dies.
  void GiveCarrot() {
    if (patience_ >= kGiveUp) {
      KillItself();
      return;
    }
    if (patience_ == kGlow) {
      const auto& drawn = View().DrawnPlace;
      effect::Effects::Get().SootBurst.Play(drawn.ViewX(), drawn.ViewY(), {192, 212, 212, 255});
      SE::Get().Play(EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
    }
    ++patience_;
    Wait(1);
  }

  bool IsPrincess() const { return Logic().ID() == Enemy::BOSS_WHITE_SLIME_PRINCESS; }

  int patience_ = 0;  // of the player beside it, in seconds
  bool isHurt_ = false;
};

const BehaviourKind kKinds[] = {
    {"AI_BlackSleepSlime", Make<BlackSlime, &kBlackSleep>},
    {"AI_DontMoveSlime", Make<BlackSlime, &kDontMove>},
    {"AI_WalkSlime", Make<BlackSlime, &kWalk>},
    {"AI_HungrySlimeR4", Make<BlackSlime, &kHungryR4>},
    {"AI_HungrySlimeR8", Make<BlackSlime, &kHungryR8>},
    {"AI_EaterSlime", Make<EaterSlime>},
    {"AI_WhiteLinkSlime", Make<WhiteSlime>},
    {"AI_WhiteSleepSlime", Make<WhiteSlime>},
};

}  // namespace

}  // namespace game::enemy
