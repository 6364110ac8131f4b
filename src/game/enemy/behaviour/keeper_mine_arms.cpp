#include "keeper_mine_arms.h"

#include "blow.h"
#include "engine/log.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/parameter.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/world/camera_work.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kRest{.Wait = 0.41f};

constexpr Step kSwing[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_SWING), kRest};
constexpr Step kDashSwing[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_DASH_SWING_A, TextID::ABILITY_NAME_ROLL_SWING),
                               {.Action = BOSS_MAGMAMINE_GIGANTHAMMER_DASH_SWING_B},
                               kRest};
constexpr Step kQuickSwing[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_QUICK_SWING_A, TextID::ABILITY_NAME_BIG_ROLL_SLASH),
                                {.Action = BOSS_MAGMAMINE_GIGANTHAMMER_QUICK_SWING_B},
                                {.Action = BOSS_MAGMAMINE_GIGANTHAMMER_QUICK_SWING_C},
                                kShortRest};
constexpr Step kFallStamp[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_FALL_STAMP), kRest};
constexpr Step kChop[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_CHOP, TextID::ABILITY_NAME_THRUST), kRest};
constexpr Step kQuickStamp[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_QUICK_STAMP), kRest};
constexpr Step kQuickFullSwing[] = {Blow(BOSS_MAGMAMINE_GIGANTHAMMER_QFULL_SWING), kRest};

constexpr float kEruptionRest = 1.92f;

}  // namespace

MineArms::MineArms(EnemyLogic& logic)
    : Keeper(logic),
      Swing([this] { return DoAttack(kSwing); }),
      DashSwing([this] { return DoAttack(kDashSwing); }),
      QuickSwing([this] { return DoAttack(kQuickSwing); }),
      FallStamp([this] { return DoAttack(kFallStamp); }),
      Chop([this] { return DoAttack(kChop); }),
      QuickStamp([this] { return DoAttack(kQuickStamp); }),
      QuickFullSwing([this] { return DoAttack(kQuickFullSwing); }) {}

/// His quick blows and `FallRockR1` are not reset: chosen again, they go on after the step at which they were broken
/// off.
void MineArms::OnShaken() { BreakOff(Swing, DashSwing, FallStamp, Chop, FallRock, VolcanicA, VolcanicB); }

void MineArms::Pinned(bool pinned) { Logic().Parameter.HAS_ANCHOR = pinned; }

Script MineArms::DoAttack(std::span<const Step> steps) {
  Pinned(false);
  co_await Do(steps, {});
}

Script MineArms::DoFallRock(EnemysAbility fall) {
  Pinned(true);
  Announce(TextID::ABILITY_NAME_MAGMA_BALL, EnumSE::SE035_ENEMY_ATK_A);
  co_await Act(fall);
  co_await Wait(0.41f);
  Pinned(false);
}

/// Both ends of his floor burn from now on: one cell of each, and two after `VolcanicB`.
Script MineArms::DoVolcanicA() {
  Pinned(false);
  co_await NextTurn();
  Erupt(1.5f, 18, -57);
  co_await Act(BOSS_MAGMAMINE_GIGANTHAMMER_VOLCANIC);
  BurnFloor(1);
  co_await NextTurn();
  View().ChargeBar.PlayDelay(kEruptionRest);
  co_await Wait(kEruptionRest);
  world::CameraWork::Get().TrackDefault();
}

Script MineArms::DoVolcanicB() {
  After<&MineArms::StopMusic>(1);
  Pinned(false);
  co_await NextTurn();
  Erupt(1, 19, -37);
  co_await Act(BOSS_MAGMAMINE_GIGANTHAMMER_VOLCANIC);
  Fight.PlayTheme();
  BurnFloor(2);
  co_await NextTurn();
  View().ChargeBar.PlayDelay(kEruptionRest);
  co_await Wait(kEruptionRest);  // the camera comes back with the player's next step
}

void MineArms::StopMusic() {
  if (IsDoing(VolcanicB)) sound::BGM::Get().Stop(1.44f);
}

/// The camera looks at the middle of his floor, half a column beyond the cell there, and below it, so that no thumb
/// covers him. From farther away, with `zoom` 1.5, it shows all of it.
void MineArms::Erupt(float zoom, float shiftX, float shiftY) {
  engine::LogInformation("Volcanic CameraTrack");
  const int middle = MinX() + engine::Nearest(static_cast<float>(MaxX() - MinX()) * 0.5f);
  Fight.ZoomTo(4, ToViewX(middle) + shiftX, Logic().Grid.ViewY() + shiftY, zoom);
  Announce(TextID::ABILITY_NAME_VOLCANIC, EnumSE::SE035_ENEMY_ATK_A);
}

/// Turns so many cells at each end of his field into magma, in place of all traps of the stage.
void MineArms::BurnFloor(int cells) {
  Stage().Things.Trap.RemoveAll();
  for (int i = 0; i < cells; ++i) {
    for (const int column : {MinX() + i, MaxX() - i}) {
      CreateMagma(Logic(), column - Logic().Grid.X(), Trap::MAGMA_INFINITE);
    }
  }
  world::CameraWork::Get().ShakeY(-2, 0.064f, 4);
}

}  // namespace game::enemy
