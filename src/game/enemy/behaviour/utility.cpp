#include "utility.h"

#include <algorithm>

#include "game/effect/effects.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/enemys_ability.h"
#include "game/player/logic/grid.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/trap/trap.h"

namespace game::enemy {

constexpr EnumBGM kMiniBossMusic = EnumBGM::BGM_32_MINI_BOSS;

bool IsMagma(const EnemyLogic& enemy, int relativeX) {
  return enemy.Enemies.Stage.Things.Trap.IsHot(enemy.Grid.X() + relativeX, enemy.Grid.Y());
}

bool IsInField(const EnemyLogic& enemy, int relativeX) {
  const auto& ground = enemy.Enemies.Stage.Ground;
  const int x = enemy.Grid.X() + relativeX;
  return x >= ground.MinXOf(enemy.Grid.FieldIndex()) && x <= ground.MaxXOf(enemy.Grid.FieldIndex());
}

bool WalkOffMagma(EnemyLogic& enemy) {
  const auto isCool = [&](int relativeX) { return IsInField(enemy, relativeX) && !IsMagma(enemy, relativeX); };
  const auto step = [&](EnemysAbility move) {
    const bool forward = move == EnemysAbility::MoveForward;
    if (!(forward ? enemy.Grid.CanStepForward() : enemy.Grid.CanStepBackward())) return false;
    enemy.StartAction(move);
    return true;
  };
  if (!IsMagma(enemy, 0)) return false;
  if (isCool(1)) return step(EnemysAbility::MoveBack);
  if (isCool(-1)) return step(EnemysAbility::MoveForward);
  if (isCool(-2)) return step(EnemysAbility::MoveForward) || step(EnemysAbility::MoveBack);
  return step(EnemysAbility::MoveBack) ||
         step(EnemysAbility::MoveForward);  // towards a cool cell at 2, if there is one
}

void CreateMagma(const EnemyLogic& enemy, int relativeX, Trap trapName, float seconds) {
  auto& stage = enemy.Enemies.Stage;
  const int field = enemy.Grid.FieldIndex();
  const int x = std::clamp(enemy.Grid.X() + relativeX, stage.Ground.MinXOf(field), stage.Ground.MaxXOf(field));
  auto& traps = stage.Things.Trap;
  if (traps.Create(trapName, x, enemy.Grid.Y(), seconds)) traps.Trigger(x, enemy.Grid.Y());
}

void ChangeDamageRate(EnemyLogic& enemy, int percent) {
  enemy.Parameter.DAMAGE_RATE = {percent, percent, percent, percent, percent, percent};
}

bool Lives(const EnemyLogic& enemy, Enemy kind) {
  return std::ranges::any_of(
      enemy.Enemies.All, [kind](const auto& slot) { return slot.Logic.ID() == kind && slot.Logic.HP.Current() > 0; });
}

bool IsAtHome(const EnemyLogic& enemy) {
  const auto& stage = enemy.Enemies.Stage;
  const auto* const row = stage.RespawnTable.FindRow(enemy.Parameter.RESPAWN_ID);
  return row && row->OriginalStageName == stage.Settings.Loaded.Now;
}

void PlayMiniBossMusic() { sound::BGM::Get().Play(kMiniBossMusic, 0.41f); }

void StopMiniBossMusic() {
  auto& music = sound::BGM::Get();
  if (music.IsPlaying() && music.Track() == kMiniBossMusic) music.Stop(2.24f);
}

NaturalRecovery::NaturalRecovery(EnemyLogic& keeper, int healValue, bool poisonStopsIt)
    : keeper_(keeper), healValue_(healValue), poisonStopsIt_(poisonStopsIt) {
  Enable();
}

void NaturalRecovery::OnFrame(float seconds) {
  const bool isStopped = poisonStopsIt_ && keeper_.Debuff.Poison.IsActive();
  const bool isAway = keeper_.Enemies.Target.FieldIndex() != keeper_.Grid.FieldIndex();
  const bool heals = haveMet_ && isAway && keeper_.HP.Current() > 0 && !isStopped;
  time_ = heals ? time_ + seconds : 0;
  if (time_ < 1) return;
  time_ = 0;
  keeper_.HP.Heal(healValue_, HPCause::HEAL_REGEN);
}

void CreateChain(view::ViewRoot& view, const EnemyLogic& enemy) {
  const float x = enemy.Grid.ViewX();
  const float y = enemy.Grid.ViewY();
  view.Rope.Create(effect::RopeKind::Chain, 7, {{x - 14, y + 5}}, {{-1, 11}, &view.DrawnPlace.Place()},
                   kFrontObjectDepth, y);
  view.ChainPosts.Show(x - 13, y + 9, kFrontObjectDepth);
}

void BreakChain(view::ViewRoot& view) {
  view.Rope.ReleaseEnd(0);  // an enemy's chain is always its first rope
  sound::SE::Get().Play(EnumSE::SE049_BREAKED_CHAIN);
}

}  // namespace game::enemy
