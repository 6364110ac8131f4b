#include "weapon_modes.h"

#include <algorithm>

#include "game/core/bullet.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_manager.h"
#include "player_model.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using ENUM::ActionKey;
using ENUM::PlayersAbility;

namespace {

constexpr float kBladeWalkEarlier = 0.28f;  // than the enemy is free
constexpr float kBladeWalkLeap = 0.16f;     // in which no key ends it
constexpr float kBackJumpTime = 0.31f;
constexpr int kHarvestDamage = 10;

}  // namespace

BladeWalk::BladeWalk(PlayerModel& model) : model_(model) { timer_.OnEnd.To<&BladeWalk::Event_End>(*this); }

void BladeWalk::SetSync_UpdateEquip() { slash_ = model_.Ability.FindBladeWalkSlash(model_.Parameter.ItemName()); }

bool BladeWalk::SetBladeWalk(float timeLength, int targetEnemyIndex) {
  if (IsActive() || timeLength <= 0 || slash_ == PlayersAbility::NONE) return false;
  targetEnemyIndex_ = targetEnemyIndex;
  timer_.Start(timeLength - kBladeWalkEarlier);
  return true;
}

bool BladeWalk::ToBladeWalkSlash(ActionKey key) {
  if (!IsActive()) return false;
  if (timer_.Time() < kBladeWalkLeap) return true;
  switch (key) {
    case ActionKey::KEY_L_CLICK:
      timer_.Stop();
      BackJump();
      break;
    case ActionKey::FLICK_DOWN:
    case ActionKey::FLICK_LEFT:
    case ActionKey::FLICK_RIGHT:
    case ActionKey::FLICK_UP:
    case ActionKey::KEY_R_CLICK:
    case ActionKey::KEY_R_AUTO_CLICK:
      timer_.Stop();
      OnSlash();
      model_.SetAction(slash_);
      break;
    default: break;
  }
  return true;
}

void BladeWalk::BackJump() {
  model_.Grid.Freeze.SetFreeze(kBackJumpTime);
  OnBackJump();
}

void BladeWalk::Event_End() {
  BackJump();
  OnTimeOver();
}

SwingRefrection::SwingRefrection(PlayerModel& model) : model_(model) {
  charge_.OnEnd.To<&SwingRefrection::Open>(*this);
}

void SwingRefrection::Set(float chargeTimeLength, float effectTimeLength) {
  if (effectTimeLength <= 0 || IsActive()) return;
  effectTimeLength_ = effectTimeLength;
  charge_.Stop();
  if (chargeTimeLength > 0) {
    charge_.Start(chargeTimeLength);
  } else {
    Open();
  }
}

void SwingRefrection::SetSuspend() {
  charge_.Stop();
  effect_.Stop();
}

void SwingRefrection::Open() {
  effect_.Start(effectTimeLength_);
  OnOpen(effectTimeLength_);
}

void ToHarvestSlash(PlayerModel& model) {
  const int enemy = model.Enemy.FindEnemyToIndex(model.Grid.X(), model.Grid.Y(), true);
  if (enemy < 0) return;
  Enemy::Logic::LogicRoot& logic = model.Enemy.EnemyList[enemy].Logic;
  if (logic.Parameter.IS_BARRICADE) logic.SetHit({.Damage = {.DamageValue = kHarvestDamage}});
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
