#include "weapon_modes.h"

#include "action.h"
#include "dodge.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/action_key.h"
#include "game/names/combat.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "parameter.h"

namespace game::player {

namespace {

// Times are in seconds.
constexpr float kEarlier = 0.28f;  // so long before the enemy is free again, the player leaps down
constexpr float kLeapTime = 0.16f;
constexpr int kHarvestDamage = 10;

}  // namespace

BladeWalk::BladeWalk(PlayerParts& player) : player_(player) {
  timer_.OnEnd.To<&BladeWalk::OnTimeOver>(*this);
  leap_.OnEnd.To<&BladeWalk::Slash>(*this);
}

void BladeWalk::FollowWeapon() {
  slash_ = {};
  for (const PlayersAbility ability : player_.Parameter.Weapon().HAS_ABILITY_ID) {
    if (player_.Data.AbilityOf(ability).CATEGORIZE_BLADE_WALK_SLASH) slash_ = ability;
  }
}

bool BladeWalk::Start(int enemyIndex) {
  if (slash_ == PlayersAbility::NONE) return false;
  targetEnemyIndex_ = enemyIndex;
  player_.Action.Cancel();
  player_.Dodge.ForgetCounterAbility();  // he would strike it up there
  player_.Whole.ReleaseParry();          // while he defends himself he could not strike
  if (player_.Guard.State() == GuardCategory::HOLD) player_.Whole.ReleaseGuard();
  timer_.Start(kTime - kEarlier);
  OnLeap();
  return true;
}

/// He strikes as soon as he stands on the blade: in the slow motion of the leap, a key often comes too early.
bool BladeWalk::StrikeFromBlade(ActionKey key) {
  if (!IsActive()) return false;
  const float leap = kLeapTime - timer_.Time();
  switch (key) {
    case ActionKey::KEY_L_CLICK:
      if (leap <= 0) Stop();  // before that it is lost: only a blow is remembered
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
  ComeDown();
  if (!player_.Whole.StartAction(slash_)) BackJump();  // helpless, he only leaps down
}

void BladeWalk::Stop() {
  if (!IsActive()) return;
  ComeDown();
  BackJump();
}

void BladeWalk::End() {
  if (!IsActive()) return;
  ComeDown();
  OnGiveUp();
}

void BladeWalk::ComeDown() {
  leap_.Stop();
  timer_.Stop();
  OnComeDown();
}

void BladeWalk::BackJump() {
  player_.Grid.Freeze.Start(kBackJumpTime);
  OnBackJump();
}

void BladeWalk::OnTimeOver() {
  BackJump();
  OnGiveUp();
}

SwingReflection::SwingReflection(PlayerParts& player) : player_(player) {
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
  for (auto& drop : player_.Stage.DropItems) {
    const DataAsset_Player& ball = drop.ItemData.Kind();
    if (!drop.CanBeTaken() || !drop.Location.IsAt(player_) || ball.BALL <= 0) continue;
    drop.Remove();
    player_.Whole.Hit.Reflection.BatItem(ball.ITEM_ID, ball.BALL);
    return;
  }
}

void HarvestBySlash(PlayerParts& player) {
  const int x = player.Grid.X();
  const int y = player.Grid.Y();
  const int enemy = player.Enemies.IndexAt(x, y);
  if (enemy < 0) {  // under an enemy a trap stays
    HarvestTrap(player, x, y);
  } else if (auto& logic = player.Enemies.All[enemy].Logic; logic.Parameter.IsBarricade) {
    logic.TakeHit({.Damage = {.DamageValue = kHarvestDamage}});
  }
}

bool HarvestTrap(PlayerParts& player, int x, int y) {
  auto& traps = player.Stage.Things.Trap;
  const int index = traps.FindIndex(x, y);
  const ItemName name = index < 0 ? ItemName::NONE : traps.All[index].Item();
  if (name == ItemName::NONE) return false;
  const auto* cell = player.Stage.Ground.CellAt(x, y);
  ItemData item = player.Stage.NewItem(name, 0, 0, {Gift::TRAP});
  item.HP(10, 0);  // so much it heals when it is cooked
  if (!player.Stage.PutDropItem({.X = x,
                                 .Y = y,
                                 .FlyTime = 0.59f,
                                 .RollToClockwise = true,
                                 .PermitCatch = {.Player = true},
                                 .WasTrap = true,
                                 .ItemData = item},
                                cell ? cell->FieldIndex : 0))
    return false;
  traps.All[index].Remove();
  sound::SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  return true;
}

}  // namespace game::player
