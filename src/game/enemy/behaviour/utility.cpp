#include "utility.h"

#include <algorithm>

#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/logic/loot.h"
#include "game/enemy/view/view_root.h"
#include "game/player/model/player_model.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/world/time_speed.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using ENUM::EnemysAbility;
using SoundSystem::EnumSE;
using SoundSystem::SE;

bool IsMagma(const Logic::LogicRoot& enemy, int relativeX) {
  const ENUM::Trap trap = enemy.Manager.Stage.StageObject.Trap.Find(enemy.Grid.X() + relativeX, enemy.Grid.Y());
  return trap >= ENUM::Trap::MAGMA_FINITE && trap <= ENUM::Trap::MAGMA_FEVER;
}

bool IsInField(const Logic::LogicRoot& enemy, int relativeX) {
  const auto& field = enemy.Manager.Stage.Field;
  const int x = enemy.Grid.X() + relativeX;
  return x >= field.MinXOf(enemy.Grid.FieldIndex()) && x <= field.MaxXOf(enemy.Grid.FieldIndex());
}

bool WalkOffMagma(Logic::LogicRoot& enemy) {
  const auto isCool = [&](int relativeX) { return IsInField(enemy, relativeX) && !IsMagma(enemy, relativeX); };
  const auto step = [&](EnemysAbility move) {
    const bool forward = move == EnemysAbility::MoveForward;
    if (!(forward ? enemy.Grid.CanStepForward() : enemy.Grid.CanStepBackward())) return false;
    enemy.StartAction(move);
    return true;
  };
  if (enemy.HP.Current() <= 0 || !IsInField(enemy, 0) || !IsMagma(enemy, 0)) return false;
  if (isCool(1)) return step(EnemysAbility::MoveBack);
  if (isCool(-1)) return step(EnemysAbility::MoveForward);
  if (isCool(-2)) return step(EnemysAbility::MoveForward) || step(EnemysAbility::MoveBack);
  return step(EnemysAbility::MoveBack) || step(EnemysAbility::MoveForward);
}

void CreateMagma(const Logic::LogicRoot& enemy, int relativeX, ENUM::Trap trapName, float timeLength) {
  auto& stage = enemy.Manager.Stage;
  const int field = enemy.Grid.FieldIndex();
  const int x = std::min(std::max(enemy.Grid.X() + relativeX, stage.Field.MinXOf(field)), stage.Field.MaxXOf(field));
  auto& traps = stage.StageObject.Trap;
  if (traps.Create(trapName, x, enemy.Grid.Y(), timeLength)) traps.Trigger(x, enemy.Grid.Y(), false);
}

void ChangeDamageRate(Logic::LogicRoot& enemy, int percent) {
  enemy.Parameter.DAMAGE_RATE = {percent, percent, percent, percent, percent, percent};
}

void NormalizeDamageRate(Logic::LogicRoot& enemy) { ChangeDamageRate(enemy, 100); }

bool Lives(const Logic::LogicRoot& enemy, ENUM::Enemy kind) {
  return std::ranges::any_of(enemy.Manager.EnemyList, [kind](const auto& slot) {
    return slot.Logic.ID() == kind && slot.Logic.HP.Current() > 0;
  });
}

ENUM::Stage HomeStage(const Logic::LogicRoot& enemy) {
  const auto* const table = enemy.Manager.Stage.RespawnTable.FindTable(enemy.Parameter.RESPAWN_ID);
  return table ? table->OriginalStageName : ENUM::Stage::NONE;
}

void PlayMiniBossMusic(const Logic::LogicRoot& enemy) {
  if (enemy.HP.Current() > 0) SoundSystem::BGM::Get().Play(kMiniBossMusic, 0.41f);
}

void StopMiniBossMusic() {
  auto& music = SoundSystem::BGM::Get();
  if (music.IsPlaying() && music.LoadBGM() == kMiniBossMusic) music.Stop(2.24f);
}

bool ExtraDrop::DropLoot(int relativeX, float flyingTimeLength, ENUM::ItemName itemName) {
  if (dropped_) return false;
  dropped_ = Logic::DropLoot(enemy_, {.ItemName = itemName,
                                      .RelativeX = relativeX,
                                      .FlyTimeLength = flyingTimeLength,
                                      .RespawnID = enemy_.Parameter.RESPAWN_ID,
                                      .IntEnchants = enemy_.Parameter.DropEnchants});
  return dropped_;
}

NaturalRecovery::NaturalRecovery(Logic::LogicRoot& enemy, float updateTimeLength, int healValue, bool poisonStopsIt)
    : enemy_(enemy), updateTimeLength_(updateTimeLength), healValue_(healValue), poisonStopsIt_(poisonStopsIt) {
  Enable();
}

bool NaturalRecovery::IsOutField() const { return enemy_.Manager.Player.Grid.FieldIndex() != enemy_.Grid.FieldIndex(); }

void NaturalRecovery::OnLockOnActivate() {
  if (!IsOutField()) isLockOn_ = true;
}

void NaturalRecovery::OnFrame(float seconds) {
  const bool isStopped = poisonStopsIt_ && enemy_.Debuff.Poison.IsActive();
  const bool heals = isLockOn_ && IsOutField() && enemy_.HP.Current() > 0 && !isStopped;
  time_ = heals ? time_ + seconds : 0;
  if (time_ < updateTimeLength_) return;
  time_ = 0;
  enemy_.HP.Heal(healValue_, ENUM::HP_UpdateFactor::HEAL_REGEN, 1);
}

void BossDeadSmoke::Play(const View::ViewRoot& view, float shiftX, float shiftY, Pace pace) {
  TimeSpeed::TimeSpeed::Get().ForceEndScaling();
  TimeSpeed::TimeSpeed::Get().StartScaling(pace.SlowTime, 0.41f, true, true);
  float delay = 0;
  for (const engine::Point puff : {engine::Point{12, 4}, {-12, 6}, {4, -1}, {-4, -4}}) {
    delay += pace.Between;
    Effect::Effect::Get().Smoke.BreakSmoke.Play(delay, view.Tween.ViewX() + puff.x + shiftX,
                                                view.Tween.ViewY() + puff.y + shiftY);
    After<&BossDeadSmoke::PlaySound>(delay);
  }
}

void BossDeadSmoke::PlaySound() { SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS); }

void CreateChain(View::ViewRoot& view, const Logic::LogicRoot& enemy) {
  const float x = enemy.Grid.ViewX();
  const float y = enemy.Grid.ViewY();
  view.Rope.Create(Effect::RopeKind::CHAIN, 7, false, {{x - 14, y + 5}}, {{-1, 11}, &view.Tween.TweenEntity()},
                   STATIC::ZLAYER_STAGE_FRONT_OBJECT, y);
  view.Pile.Show(x - 13, y + 9, STATIC::ZLAYER_STAGE_FRONT_OBJECT);
}

void BreakChain(View::ViewRoot& view) {
  view.Rope.DisconnectEnd(0);
  SE::Get().Play(EnumSE::SE049_BREAKED_CHAIN);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
