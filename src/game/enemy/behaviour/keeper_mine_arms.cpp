#include "keeper_mine_arms.h"

#include "blow.h"
#include "engine/log.h"
#include "engine/number.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/logic_root.h"
#include "game/world/camera_work.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using enum ENUM::EnemysAbility;
using ENUM::TextID;
using SoundSystem::BGM;
using SoundSystem::EnumBGM;
using SoundSystem::EnumSE;

namespace {

constexpr Step kRest{.Wait = 0.41f, .Stamina = 1};

constexpr Step kSwing[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_SWING), kRest};
constexpr Step kDashSwing[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_DASH_SWING_A, TextID::ABILITY_NAME_ROLL_SWING),
                               {.Action = BOSS_MAGMAMINE_GIGANTHAMMER_DASH_SWING_B},
                               kRest};
constexpr Step kQuickSwing[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_QUICK_SWING_A, TextID::ABILITY_NAME_BIG_ROLL_SLASH),
                                {.Action = BOSS_MAGMAMINE_GIGANTHAMMER_QUICK_SWING_B},
                                {.Action = BOSS_MAGMAMINE_GIGANTHAMMER_QUICK_SWING_C},
                                kShortRestWearier};
constexpr Step kFallStamp[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_FALL_STAMP), kRest};
constexpr Step kChop[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_CHOP, TextID::ABILITY_NAME_THRUST), kRest};
constexpr Step kQuickStamp[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_QUICK_STAMP), kRest};
constexpr Step kQFullSwing[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_QFULL_SWING), kRest};

constexpr float kEruptionRest = 1.92f;

}  // namespace

MineArms::MineArms(Logic::LogicRoot& logic, int awakeWaitFrame)
    : Keeper(logic, awakeWaitFrame),
      Swing([this] { return ToAttack(kSwing); }),
      DashSwing([this] { return ToAttack(kDashSwing); }),
      QuickSwing([this] { return ToAttack(kQuickSwing); }),
      FallStamp([this] { return ToAttack(kFallStamp); }),
      Chop([this] { return ToAttack(kChop); }),
      QuickStamp([this] { return ToAttack(kQuickStamp); }),
      QFullSwing([this] { return ToAttack(kQFullSwing); }) {}

/// The others go on where they were broken off.
void MineArms::OnStagger() { BreakOff(Swing, DashSwing, FallStamp, Chop, FallRock, VolcanicA, VolcanicB); }

void MineArms::SetPinned(bool pinned) { Logic().Parameter.HAS_ANCHOR = pinned; }

Script MineArms::ToAttack(std::span<const Step> steps) {
  SetPinned(false);
  co_await Do(steps, {});
}

/// No blow moves him while he throws.
Script MineArms::ToFallRock(ENUM::EnemysAbility fall) {
  SetPinned(true);
  Announce(TextID::ABILITY_NAME_MAGMA_BALL, EnumSE::SE035_ENEMY_ATK_A);
  co_await Act(fall);
  Tire(1);
  co_await Wait(0.41f);
  SetPinned(false);
}

/// Both ends of his floor burn from now on.
Script MineArms::ToVolcanicA() {
  SetPinned(false);
  co_await NextTurn();
  Erupt(1.5f, 18, -57);
  co_await Act(BOSS_MAGMAMINE_GIGANTHAMMER_VOLCANIC);
  BurnFloor(1);
  co_await NextTurn();
  Tire(1);
  View().ChargeBar.SetDelayAnimation(kEruptionRest);
  co_await Wait(kEruptionRest);
  CameraWork::CameraWork::Get().ToTracking_Default();
}

Script MineArms::ToVolcanicB() {
  After<&MineArms::StopMusic>(1);
  SetPinned(false);
  co_await NextTurn();
  Erupt(1, 19, -37);
  co_await Act(BOSS_MAGMAMINE_GIGANTHAMMER_VOLCANIC);
  BGM::Get().ToPlay(EnumBGM::BGM_18_BOSS_MAGMINE_B);
  BurnFloor(2);
  co_await NextTurn();
  Tire(1);
  View().ChargeBar.SetDelayAnimation(kEruptionRest);
  co_await Wait(kEruptionRest);
}

void MineArms::StopMusic() { BGM::Get().ToStop(1.44f); }

/// The camera shows the whole floor.
void MineArms::Erupt(float zoom, float shiftX, float shiftY) {
  engine::LogInformation("Volcanic CameraTrack");
  const int middle = MinX() + engine::Nearest(static_cast<float>(MaxX() - MinX()) * 0.5f);
  CameraWork::CameraWork::Get().ToTrackingXYS(4, STATIC::ToViewX(middle) + shiftX, Logic().Grid.ViewY() + shiftY, zoom,
                                              true);
  Announce(TextID::ABILITY_NAME_VOLCANIC, EnumSE::SE035_ENEMY_ATK_A);
}

/// So many cells at each end.
void MineArms::BurnFloor(int cells) {
  Stage().StageObject.Trap.RemoveAll();
  for (int i = 0; i < cells; ++i) {
    for (const int column : {MinX() + i, MaxX() - i}) {
      CreateMagma(Logic(), column - Logic().Grid.X(), ENUM::Trap::MAGMA_INFINITE, 0);
    }
  }
  CameraWork::CameraWork::Get().ShakeY(-2, 0.064f, 4);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
