#include "weapon_modes.h"

#include "ability.h"
#include "game/core/data_asset_item.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/action_key.h"
#include "game/names/players_ability.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "grid.h"
#include "hit.h"
#include "parameter.h"
#include "player_logic.h"

namespace game::player {

namespace {

constexpr float kBladeWalkEarlier = 0.28f;  // than the enemy is free
constexpr float kBladeWalkLeap = 0.16f;     // in which he can't strike yet
constexpr float kBackJumpTime = 0.31f;
constexpr int kHarvestDamage = 10;

}  // namespace

BladeWalk::BladeWalk(PlayerParts& model) : model_(model) {
  timer_.OnEnd.To<&BladeWalk::OnEnd>(*this);
  leap_.OnEnd.To<&BladeWalk::Slash>(*this);
}

void BladeWalk::FollowWeapon() { slash_ = model_.Ability.FindBladeWalkSlash(model_.Parameter.ItemName()); }

bool BladeWalk::StartBladeWalk(float seconds, int targetEnemyIndex) {
  if (IsActive() || seconds <= 0 || slash_ == PlayersAbility::NONE) return false;
  targetEnemyIndex_ = targetEnemyIndex;
  model_.Whole.CancelAction();  // he needs both feet
  model_.Whole.ReleaseGuard();
  timer_.Start(seconds - kBladeWalkEarlier);
  OnLeap();
  return true;
}

/// Time all but stands still while he leaps: a blow that is asked for then is not lost.
bool BladeWalk::StrikeFromBlade(ActionKey key) {
  if (!IsActive()) return false;
  const float leap = kBladeWalkLeap - timer_.Time();
  switch (key) {
    case ActionKey::KEY_L_CLICK:
      if (leap <= 0) Stop();
      break;
    case ActionKey::FLICK_DOWN:
    case ActionKey::FLICK_LEFT:
    case ActionKey::FLICK_RIGHT:
    case ActionKey::FLICK_UP:
    case ActionKey::KEY_R_CLICK:
    case ActionKey::KEY_R_AUTO_CLICK:
      if (leap <= 0) {
        Slash();
      } else if (!WillStrike()) {
        leap_.Start(leap);
        OnWish();
      }
      break;
    case ActionKey::KEY_L_RELEASE: return false;  // of what he held before he leapt
    default: break;
  }
  return true;
}

void BladeWalk::Slash() {
  leap_.Stop();
  timer_.Stop();
  OnSlash();
  if (!model_.Whole.StartAction(slash_)) BackJump();
}

void BladeWalk::Stop() {
  if (!IsActive()) return;
  leap_.Stop();
  timer_.Stop();
  BackJump();
}

void BladeWalk::BackJump() {
  model_.Grid.Freeze.Start(kBackJumpTime);
  OnBackJump();
}

void BladeWalk::OnEnd() {
  BackJump();
  OnTimeOver();
}

SwingReflection::SwingReflection(PlayerParts& model) : model_(model) {
  charge_.OnEnd.To<&SwingReflection::Open>(*this);
}

void SwingReflection::Set(float chargeTime, float effectTime) {
  if (effectTime <= 0 || IsActive()) return;
  effectTime_ = effectTime;
  charge_.Stop();
  if (chargeTime > 0) {
    charge_.Start(chargeTime);
  } else {
    Open();
  }
}

void SwingReflection::Open() {
  effect_.Start(effectTime_);
  OnOpen(effectTime_);
  ShootItem();
}

/// A round thing at his feet is the first that he bats away.
void SwingReflection::ShootItem() {
  for (const auto& drop : model_.Stage.DropItems) {
    const DataAsset_Player& ball = drop.ItemData.Kind();
    if (!drop.CanBeTaken() || !drop.Location.IsAt(model_) || ball.BALL <= 0) continue;
    model_.Stage.RemoveDropItem(drop.Index());
    model_.Hit.Reflection.SwingItemShoot(ball.ITEM_ID, ball.BALL);
    return;
  }
}

void HarvestBySlash(PlayerParts& model) {
  const int x = model.Grid.X();
  const int y = model.Grid.Y();
  const int enemy = model.Enemies.IndexAt(x, y, true);
  if (enemy < 0) {
    HarvestTrap(model, x, y);
  } else if (auto& logic = model.Enemies.All[enemy].Logic; logic.Parameter.IsBarricade) {
    logic.TakeHit({.Damage = {.DamageValue = kHarvestDamage}});
  }
}

bool HarvestTrap(PlayerParts& model, int x, int y) {
  auto& traps = model.Stage.Things.Trap;
  const int index = traps.FindIndex(x, y);
  const ItemName name = index < 0 ? ItemName::NONE : traps.All[index].Item();
  if (name == ItemName::NONE) return false;
  const auto* ground = model.Stage.Field.GroundAt(x, y);
  ItemData item = model.Stage.NewItem(name, 0, 0, {Gift::TRAP});
  item.HP(10, 0);
  if (!model.Stage.PutDropItem({.X = x,
                                .Y = y,
                                .FlyTime = 0.59f,
                                .RollToClockwise = true,
                                .PermitCatch = {.Player = true},
                                .WasTrap = true,
                                .ItemData = item},
                               ground ? ground->FieldIndex : 0))
    return false;
  traps.Remove(index);
  sound::SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  return true;
}

}  // namespace game::player
