#include "keeper_void_arms.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kForward{.Action = EnemysAbility::MoveForward};
constexpr Step kJump{.Action = BOSS_VOID_SWORD_JUMP_SLASH};
constexpr Step kHorizon{.Action = BOSS_VOID_SWORD_HORIZON_SLASH};
constexpr Step kFall{.Action = BOSS_VOID_SWORD_FALL_SLASH};
constexpr Step kThrust{.Action = BOSS_VOID_SWORD_THRUST};
constexpr Step kRollThrust{.Action = BOSS_VOID_SWORD_ROLL_THRUST};
constexpr Step kRest{.Wait = 0.16f};

constexpr Step kJumpSlash[] = {kJump, kRest};
constexpr Step kSingleDashSlash[] = {kForward, kHorizon, kRest};
constexpr Step kTripleSlash[] = {kForward, kFall, kForward, kHorizon, kForward, kRollThrust, kRest};
constexpr Step kFullCombo[] = {kJump,   kForward, kHorizon, kForward,    kFall, kForward,
                               kThrust, kThrust,  kForward, kRollThrust, kRest};
constexpr Step kQuickFullCombo[] = {kJump,   kForward, kHorizon, kForward, kFall,    kForward,    kThrust,
                                    kThrust, kThrust,  kThrust,  kThrust,  kForward, kRollThrust, kRest};

constexpr int kFast = 150;
constexpr int kUsual = 120;

}  // namespace

VoidArms::VoidArms(EnemyLogic& logic)
    : Keeper(logic),
      JumpSlash([this] { return DoAttack(kJumpSlash, kFast); }),
      SingleDashSlash([this] { return DoAttack(kSingleDashSlash, kUsual); }),
      TripleSlash([this] { return DoAttack(kTripleSlash, kUsual); }),
      FullCombo([this] { return DoAttack(kFullCombo, kUsual); }),
      QuickFullCombo([this] { return DoAttack(kQuickFullCombo, kFast); }) {}

/// The others go on where they were broken off.
void VoidArms::OnShaken() { BreakOff(TripleSlash, JumpSlash); }

Script VoidArms::DoAttack(std::span<const Step> steps, int speed) {
  const Pace pace{.Speed = engine::Percent(speed, pace_.Speed), .Power = pace_.Power};
  co_await NextTurn();
  co_await Do(steps, pace);
}

}  // namespace game::enemy
