#include <utility>

#include "behaviour_kind.h"
#include "engine/log.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/small_states.h"
#include "game/enemy/logic/stagger.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/sound/se.h"
#include "keeper_castle_arms.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

namespace {

constexpr int kActionsBeforeBash = 7;

/// The keeper (the boss) of the ruined castle sits before a sleeping princess, and fights only for her: if she is dead
/// when he is struck, he kills himself. He holds his shield until it breaks. Struck while he staggers from that, or
/// later while the player runs up his lance, he falls over.
class RuinCastleGreatShield : public RuinCastleArms {
 public:
  explicit RuinCastleGreatShield(EnemyLogic& logic) : RuinCastleArms(logic) {}

 private:
  bool IsReady() override { return isAwake_ && !IsSlipping() && Keeper::IsReady(); }

  /// He must look for the princess first, also when a blow has broken that off.
  Routine* ChooseRoutine() override {
    if (!HasLookedForHer()) return &LookForHer;
    return HasShield() ? NextWithShield() : NextWithLance();
  }

  Routine* NextWithShield() {
    if (!Logic().Guard.IsGuarding()) return &RaiseGuard;
    if (Distance() < 1) return &GoToEdge;
    if (shieldActions_ >= kActionsBeforeBash) {
      shieldActions_ = 0;
      return &ShieldBash;
    }
    ++shieldActions_;
    if (Distance() > 1) return Pause(0.96f);  // that counts as an action, too
    return shieldActions_ % 3 == 2 ? &GuardDoubleThrust : &GuardThrust;
  }

  Routine* NextWithLance() {
    const int distance = Distance();
    const auto thrust = [&](Routine& close) {
      return distance <= 1 ? &close : distance == 2 ? &ThrustComboC : &MoveForward;
    };
    switch (lanceActions_++) {
      case -1: return &LanceEquip;
      case 0:
      case 5: return &GoToThrustPoint;
      case 1: return thrust(ThrustComboA);
      case 2: return distance > 1 ? &MoveBack : &MoveDoubleBack;
      case 3: return thrust(ThrustComboB);
      case 4: return distance > 1 ? &MoveBack : &ThrustComboA;
      default: lanceActions_ = 1; return &ThrustRush;
    }
  }

  void OnLoad() override { Play("INITIAL_SIT_DOWN", 1); }

  /// Here it is no jingle, but the music of the rest of the fight.
  void PlayChanceTune(float /*seconds*/) override { BGM::Get().Play(EnumBGM::BGM_15_BOSS_CASTLE_CHANCE); }

  void OnAlarm() override {
    Fight.Begin({.Below = 39, .Gift = Gift::GUARDIAN});
    if (isAwake_) {
      Play(HasShield() ? "AWAKE_SHIELD" : "AWAKE_LANCE", 1);
      SE::Get().Play(HasShield() ? EnumSE::SE056_MOVE_LANDING : EnumSE::SE063_WIND_SLASH_A, 0.68f);
    }
    Wait(2.24f);
  }

  void OnDamage() override {
    if (!std::exchange(isAwake_, true) && IsAlive()) Awake();
    CheckSlip();
    if (PlayerIsOnField() && IsAlive()) {
      SeesPlayer(true);
      recovery_.NoticeMeeting();
    }
    FollowGauge();
  }

  void OnStagger() override {
    OnShaken();
    if (!HasShield() || Logic().Stagger.Category() != StaggerKind::GUARD_BREAK) return;
    BGM::Get().Play(EnumBGM::SILENCE, 1.28f);
    BreakShield();
  }

  void OnFightEnd() override {
    shieldActions_ = 0;
    View().GuardSign.Hide();
    HideGauge();
    OnShaken();
  }

  void OnDead() override { Fall(0.48f, false); }

  void OnReward() override { GiveFire(Enemy::BARRICADE_MONUMENT_CASTLE, Gift::GUARDIAN); }

  void PlayTheme() override {
    if (!isAwake_ || Logic().Debuff.Sleep.IsActive()) return;  // he does not fight now
    if (BGM::Get().Track() != EnumBGM::BGM_15_BOSS_CASTLE_CHANCE) BGM::Get().Play(EnumBGM::BGM_12_BOSS_ASH_A);
  }

  void Awake() {
    Play("AWAKE_INITIAL", 1);
    SE::Get().Play(EnumSE::SE056_MOVE_LANDING, 0.68f);
    Wait(2.24f);
    Fight.PlayTheme();
    Begin(&LookForHer);
  }

  void CheckSlip() {
    if (HasShield()) return;
    PlayChanceTune(0);  // from his first wound without the shield on, whether he falls or not
    const bool falls = Logic().Stagger.Category() == StaggerKind::GUARD_BREAK || Logic().BladeWalk.IsActive();
    if (IsSlipping() || !IsAlive() || !falls) return;
    engine::LogInformation("OnDamageBataBata");
    Slip();
  }

  NaturalRecovery recovery_{Logic(), 8};
  bool isAwake_ = false;
  int shieldActions_ = 0;  // since his last bash or the player's death
  int lanceActions_ = -1;  // he takes up the lance only once, so the player's death does not begin this anew
};

const BehaviourKind kKind("AI_RuinCastleGreatShield", Make<RuinCastleGreatShield>);

}  // namespace

}  // namespace game::enemy
