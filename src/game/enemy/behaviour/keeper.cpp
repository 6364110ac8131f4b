#include "keeper.h"

#include <algorithm>

#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"
#include "game/world/camera_work.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using ENUM::Enchant;
using SoundSystem::BGM;
using SoundSystem::EnumBGM;
using SoundSystem::EnumSE;
using SoundSystem::SE;

void Keeper::ShowToPlayer(float returnTime) {
  cameraReturnTime_ = returnTime;
  After<&Keeper::VisitWithCamera>(0.32f);
  After<&Keeper::ReturnCamera>(4);
}

void Keeper::VisitWithCamera() {
  auto& camera = CameraWork::CameraWork::Get();
  camera.ToTracking(1.48f, Logic().Grid.ViewX(), Logic().Grid.ViewY() - 37, true);
  camera.TrackingFreeze(2.92f);
}

void Keeper::ReturnCamera() { CameraWork::CameraWork::Get().ToTracking_Default(cameraReturnTime_); }

void Keeper::ShowBar(Enchant gift) const {
  UIRoot::Get().EnemyHP.SetBossAwakening(Logic());
  UIRoot::Get().EnemyHP.SetBossEnchantIcon(Logic(), gift);
}

void Keeper::OpenChance(float timeLength, float delay) {
  const auto& shift = Logic().Parameter;
  View().Chance.SetVisualize(static_cast<float>(shift.ON_EFFECT_SHIFT_X), static_cast<float>(shift.ON_EFFECT_SHIFT_Y),
                             timeLength);
  chanceTime_ = timeLength;
  After<&Keeper::PlayChance>(delay);
}

void Keeper::PlayChance() {
  UIRoot::Get().ChanceDance.Animation(chanceTime_);
  BGM::Get().ToJingle(EnumBGM::BGM_29_CHANCE, chanceTime_);
}

void Keeper::CloseChance() {
  View().Chance.SetUnvisible();
  UIRoot::Get().ChanceDance.Stop();
}

void Keeper::Fall(float musicDelay, bool leavesSmoke) {
  smoke_.ToAnimation(View(), 0, 0);
  After<&Keeper::PlayDeadMusic>(musicDelay);
  After<&Keeper::Vanish>(0.88f);
  if (leavesSmoke) After<&Keeper::PlayUsagiSmoke>(0.92f);
  After<&Keeper::EndFall>(1.44f);
}

void Keeper::PlayDeadMusic() {
  BGM::Get().ToJingleStop();
  BGM::Get().ToPlay(EnumBGM::BGM_30_BOSS_DEAD, 2.44f);
}

void Keeper::Vanish() {
  CloseChance();
  HideGauge();
  UIRoot::Get().EnemyHP.SetUnvisible(true);
  View().EnemyAnimation.SpriteHide();
}

void Keeper::PlayUsagiSmoke() {
  Effect::Effect::Get().Smoke.UsagiSmoke.Animation(Logic().Grid.ViewX(), Logic().Grid.ViewY() + 21);
}

void Keeper::EndFall() {
  SE::Get().ToPlay(EnumSE::SE111_SLAYED_BOSS);
  DropGift();
}

void Keeper::DropFire(ENUM::Enemy monument, Enchant gift) {
  constexpr int kMuchSoot = 99;
  using Stage::Logic::RespawnTable::KillState;
  const auto& table = Stage().RespawnTable.TableList;
  const auto row = std::ranges::find(table, monument, [](const auto& entry) { return entry.OriginalEnemyName; });
  const bool fallen = row != table.end() && (row->State() == KillState::KILL || row->State() == KillState::LOCKED);
  GenericUtility::ItemData::Enchants enchants{};
  enchants[0] = fallen ? gift : Enchant::ENCHANT_LINK;
  if (!fallen) enchants[1] = gift;
  drop_.ToDrop_Boss(kMuchSoot, ENUM::ItemName::BOSS_FIRE, 10, enchants);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
