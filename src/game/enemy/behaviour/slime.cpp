#include <algorithm>

#include "behaviour_kind.h"
#include "game/effect/effect.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/view/view_root.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/sound/se.h"

namespace game::enemy {

using enum EnemysAbility;
using sound::SE;

namespace {

constexpr Step kDoubleTackle[] = {{.Action = SLIME_ATTACK_A}, {.Action = SLIME_ATTACK_B}, {.Wait = 0.08f}};

constexpr float kFirstWait = 1.24f;
constexpr int kAwake = 5;  // thinks beside the player
constexpr int kGlow = 11;
constexpr int kGiveUp = 12;
constexpr int kMuchSoot = 60;

void PlayAwake(view::ViewRoot& view) { view.EnemyAnimation.PlayPose("AWAKE", 1); }

/// A black slime bumps into whoever stands before it. Kinds differ in how far they see and how they come.
struct Nature {
  int Sight = 1;            ///< columns at which it comes nearer
  bool IsHungry = false;    ///< comes straight, and bites three times
  bool IsAsleep = false;    ///< until it is struck
  bool IsWalking = false;   ///< to and fro, rather than towards the player
  bool IsStubborn = false;  ///< a stagger does not make it think again
  bool IsAlert = false;     ///< it thinks again when the player comes onto its field
};

inline constexpr Nature kBlackSleep{.IsAsleep = true};
inline constexpr Nature kDontMove{.IsAlert = true};
inline constexpr Nature kWalk{.Sight = 8, .IsWalking = true};
inline constexpr Nature kHungryR4{.Sight = 4, .IsHungry = true, .IsStubborn = true};
inline constexpr Nature kHungryR8{.Sight = 8, .IsHungry = true, .IsStubborn = true};

class BlackSlime : public Behaviour {
 public:
  BlackSlime(EnemyLogic& logic, int awakeWaitFrames, const Nature* nature)
      : Behaviour(logic, awakeWaitFrames), nature_(*nature), DoubleTackle(*this, kDoubleTackle) {
    if (!nature_.IsAsleep) return;
    SleepUntilStruck();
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
    if (nature_.IsHungry) return Pause(1);
    if (distance == 2) return Pause(0.48f);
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

constexpr Nature kEater{.Sight = 8, .IsHungry = true};

/// Spat out by the eater of the tower: it leaps in from his mouth.
class EaterSlime : public BlackSlime {
 public:
  EaterSlime(EnemyLogic& logic, int awakeWaitFrames) : BlackSlime(logic, awakeWaitFrames, &kEater) { Wait(1); }

 private:
  Routine* ChooseRoutine() override {
    const int distance = Distance();
    if (distance == 0) return Pause(1);
    if (distance < 0 || distance > nature_.Sight) SeesPlayer(false);
    return BlackSlime::ChooseRoutine();
  }

  void OnLoad() override {
    View().EnemyAnimation.Hide();
    After<&EaterSlime::JumpAnimation>(0.05f);
    Wait(1);
  }

  void JumpAnimation() {
    int eaterX = -1;
    for (const auto& slot : Logic().Enemies.All) {
      const Enemy id = slot.Logic.ID();
      if (id == Enemy::BOSS_SHELL_FLAME || id == Enemy::BOSS_AUTUMNFIELD_VARAZAREER) {
        eaterX = slot.Logic.Grid.X();
      }
    }
    const int distance = Logic().Grid.X() - eaterX;
    const float time = distance >= 2   ? 0.29f
                       : distance == 1 ? 0.37f
                                       : std::max(0.05f, 0.21f + 0.16f * static_cast<float>(distance));
    const float x = Logic().Grid.ViewX();
    const float y = Logic().Grid.ViewY();
    View().DrawnPlace.SlideXY(99, time, ToViewX(eaterX) - 4, x, nullptr, y - 12, y, nullptr);
    View().EnemyAnimation.PlayPose("SUMMON_JUMP", 0.64f);
    SE::Get().Play(EnumSE::SE066_USAGI_JUMP_MOVE);
  }
};

/// A white slime sleeps and harms nobody. Left alone beside the player it gives itself up and leaves him a carrot.
class WhiteSlime : public Behaviour {
 public:
  WhiteSlime(EnemyLogic& logic, int awakeWaitFrames) : Behaviour(logic, awakeWaitFrames) {
    SleepUntilStruck();
    Wait(kFirstWait);
  }

 private:
  bool IsReady() override { return HasWaited(); }

  void Think() override {
    if (isHurt_ || Logic().HP.Current() <= 0 || Logic().ID() == Enemy::BOSS_WHITE_SLIME_PRINCESS) return;
    if (Distance() != 1 || Player().Gifts.HidesFrom(player::Watcher::SLEEPERS)) {
      selfKillCount_ = 0;
      SeesPlayer(false);
      Wait(1);
    } else if (Logic().Debuff.Sleep.IsActive()) {
      Wait(1);
      if (++selfKillCount_ < kAwake) return;
      SeesPlayer(true);
      Logic().Debuff.Sleep.WakeByDamage();
      PlayAwake(View());
    } else {
      GiveCarrot();
    }
  }

  void OnDamage() override {
    if (isHurt_ || Logic().ID() == Enemy::BOSS_WHITE_SLIME_PRINCESS) return;
    isHurt_ = true;
    SeesPlayer(true);
    PlayAwake(View());
  }

  void OnDead() override {
    if (Logic().ID() == Enemy::BOSS_WHITE_SLIME_PRINCESS) return;
    constexpr float kFlyTime = 0.37f;
    if (!isHurt_ && selfKillCount_ > kGlow) {
      Leave({.ItemName = ItemName::ASH_NINJIN, .FlyTime = kFlyTime, .Gifts = {Gift::ASH}});
    } else if (Player().Inventory.InHand().ItemData.Soot() >= kMuchSoot) {
      Leave({.ItemName = ItemName::WILD_NINJIN, .FlyTime = kFlyTime, .Gifts = {Gift::GIVE_NINJIN, Gift::GIVE_ASH}});
    }
  }

  /// It glows, and a second later it is gone.
  void GiveCarrot() {
    if (selfKillCount_ >= kGiveUp) {
      Logic().HP.Hurt(Logic().HP.Current(), HPCause::SELF_KILL, 1);
      return;
    }
    if (selfKillCount_ == kGlow) {
      const auto& drawn = View().DrawnPlace;
      effect::Effect::Get().SootBurst.Play(drawn.ViewX(), drawn.ViewY(), {192, 212, 212, 255});
      SE::Get().Play(EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
    }
    ++selfKillCount_;
    Wait(1);
  }

  int selfKillCount_ = 0;
  bool isHurt_ = false;
};

const BehaviourKind kMinds[] = {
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
