#include "player_logic.h"

#include <algorithm>

#include "action.h"
#include "action_results.h"
#include "catch_timer.h"
#include "debuff.h"
#include "dodge.h"
#include "engine/log.h"
#include "flow_requests.h"
#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/combat.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/eating.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/items/item_box.h"
#include "game/player/items/item_collection.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"
#include "guard.h"
#include "hit.h"
#include "hp.h"
#include "landing.h"
#include "over_heal.h"
#include "parameter.h"
#include "parry.h"
#include "recast.h"
#include "stagger.h"
#include "stun.h"
#include "weapon_drawn.h"
#include "weapon_modes.h"

namespace game::player {

using engine::Seconds;

template <class Part, class... With>
Part& PlayerParts::Make(With&... with) {
  return Own(std::make_shared<Part>(with...));
}

PlayerParts::PlayerParts(PlayerLogic& whole, const DataRoot& data, stage::StageLogic& stage, enemy::EnemyList& enemy,
                         player::ShootArrow& shootArrow)
    : Data(data),
      Stage(stage),
      Enemies(enemy),
      ShootArrow(shootArrow),
      Whole(whole),
      Grid(Make<player::Grid>(stage.Ground, enemy, Gifts)) {}

PlayerLogic::PlayerLogic(const DataRoot& data, stage::StageLogic& stage, enemy::EnemyList& enemy,
                         player::ShootArrow& shootArrow)
    : PlayerParts(*this, data, stage, enemy, shootArrow) {
  Grid.OnStep.To<&PlayerLogic::AfterStep>(*this);
  Grid.OnMoveFinish.To<&PlayerLogic::AfterMove>(*this);
  Guard.OnStateChange.To<&PlayerLogic::AfterGuardChange>(*this);
  HP.OnHPChange.To<&PlayerLogic::AfterHPChange>(*this);
  HP.OnDead.To<&PlayerLogic::AfterDeath>(*this);
  OverHeal.OnTick.To<&PlayerLogic::OnOverHealTick>(*this);
  Debuff.Poison.OnTick.To<&PlayerLogic::AfterPoisonTick>(*this);
  Dodge.OnSuccess.To<&PlayerLogic::AfterDodge>(*this);
  Stagger.OnActiveChange.To<&PlayerLogic::AfterStaggerChange>(*this);
  Inventory.OnInHandChange.To<&PlayerLogic::AfterInHandChange>(*this);
  Inventory.OnEat.To<&PlayerLogic::AfterEat>(*this);
  Inventory.OnInHandTransform.To<&PlayerLogic::FollowWeapon>(*this);
}

void PlayerLogic::TakeHit(const Bullet& bullet) { Hit.TakeHit(bullet); }

void PlayerLogic::Initialize() {
  Debuff.End();  // what has reached him since he died
  Inventory.Load();
  LoadWeapon();
  HP.Initialize(Inventory.InHand().ItemData.HP(), Parameter.MaxHP());  // 0 while he is dead
  ImportWeapon();
  Grid.Initialize(0, 0, 0);
  WeaponDrawn.Load(false);  // a crossbow that was loaded is so again only when he takes it up anew
}

void PlayerLogic::Revive() {
  HP.Initialize(HP.Max(), HP.Max());
  OverHeal.FollowHP();
  Gifts.FollowHP();
}

void PlayerLogic::FollowWeapon() {
  Action.Cancel();  // like the answer to a dodge, it belongs to the weapon that he had before
  Dodge.ForgetCounterAbility();
  DrawIn(*this);
  LoadWeapon();
  HP.FollowWeapon(Inventory.InHand().ItemData.HP(), Parameter.MaxHP());
  ImportWeapon();
  WeaponDrawn.Load(LoadedWeapons.IsOn(Parameter.ItemName()));
}

/// First what the full HP depend on, and then the parts that depend on the HP.
void PlayerLogic::LoadWeapon() {
  Parameter.Import(Data.ItemOf(Inventory.InHand().ItemData.ItemName()));
  Gifts.FollowWeapon();
}

void PlayerLogic::ImportWeapon() {
  Gifts.FollowHP();
  OverHeal.FollowWeapon(Inventory.InHand().ItemData.OverHeal());
  BladeWalk.FollowWeapon();
  Recast.FollowWeapon(Parameter.Weapon(), Data);
  Guard.FollowWeapon(Parameter.GuardValue());
  HeldParry.FollowWeapon(Parameter.ParryRecoveryTime());
  Stun.FollowWeapon();  // a stagger goes on, and so does the delay of a parry
  Debuff.FollowWeapon();
}

bool PlayerLogic::StartAction(PlayersAbility ability, bool cutsDelay) {
  if (IsPrimary(ability)) return UsePrimaryAbility(ability);
  if (!CanUseAbility(ability, cutsDelay)) return false;
  engine::LogInformation("Action = ", ability);
  DrawIn(*this);
  Action.StartCharge(ability);
  return true;
}

void PlayerLogic::StartHold(const HoldList& list) {
  if (CanUseAbility(list.Ability[1], false) && Action.StartHold(list)) {
    DrawIn(*this);
  } else {
    engine::LogInformation("CantUse ThisAbility : ", list.Ability[1]);
  }
}

void PlayerLogic::FollowCombo() {
  if (Action.ChargedAbility() == PlayersAbility::NONE) return;
  const DataAsset_PlayersAbility& ability = Data.AbilityOf(Action.ChargedAbility());
  OnComboStart({ability.COMBO_CLICK, ability.COMBO_LFLICK, ability.COMBO_RFLICK, Seconds(ability.COMBO_WAIT_FRAME),
                Seconds(ability.DELAY_FRAME)});
}

/// False when it is not possible yet. Then the caller tries a step back again, but not a step forward; a defence, which
/// would come too late, always counts as done.
bool PlayerLogic::UsePrimaryAbility(PlayersAbility ability) {
  switch (ability) {
    case PlayersAbility::MoveForward: return Move(Direction::FORWARD);
    case PlayersAbility::MoveBack: return Move(Direction::BACK);
    case PlayersAbility::Guard_Hold:
      if (CanGuard()) StartGuard(GuardCategory::HOLD);
      return true;
    case PlayersAbility::Guard_Release: ReleaseGuard(); return true;
    case PlayersAbility::FlickParry:
      if (CanFlickParry() && FlickParry.Parry(Parameter.ParryTime(), Parameter.ParryDelayTime())) {
        Gifts.OnParryStart();
        HarvestBySlash(*this);  // a flick swings his weapon; a parry that is held does not
      }
      return true;
    case PlayersAbility::PassiveParry:
      if (CanHoldParry() &&
          HeldParry.Start(Inventory.InHand().ItemData.LevelOf(Gift::SHISUI), Gifts.ChargeParry.IsActive()))
        Gifts.OnParryStart();
      return true;
    default: return false;
  }
}

bool PlayerLogic::Move(Direction direction) {
  if (!CanStep(direction) || !CanStepChained(direction)) return false;
  DrawIn(*this);
  const bool isDrawn = WeaponDrawn.IsOn();
  if (direction == Direction::BACK) {
    const float time = Parameter.StepBackwardTime(isDrawn);
    if (time <= 0) return false;
    Grid.StepBackward(time);
    if (Guard.State() != GuardCategory::PASSIVE) {  // behind a raised shield he does not dodge
      Dodge.Start(Parameter.DodgeTime(), Grid.DashTime(), Grid.LandingTime());
    }
    return true;
  }
  const float time = Parameter.StepForwardTime(isDrawn);
  if (time <= 0) return false;
  constexpr float kRunShare = 0.75f;  // of a step's time
  const bool isWayClear = Enemies.IndexAt(Grid.X() + 1, Grid.Y()) < 0 && Enemies.IndexAt(Grid.X() + 2, Grid.Y()) < 0;
  if (isWayClear) {
    Grid.Run(time * kRunShare);
  } else {
    Grid.StepForward(time);
  }
  return true;
}

void PlayerLogic::DrawWeapon(bool isDrawn) {
  if (!IsAwake() || Guard.State() == GuardCategory::HOLD || FlickParry.IsBusy() || Inventory.IsOpen()) return;
  engine::LogInformation("AttackToggle Update = ", isDrawn ? "True" : "False");
  WeaponDrawn.Set(isDrawn);
  LoadedWeapons.Remember(Parameter.ItemName(), isDrawn);
}

void PlayerLogic::StartGuard(GuardCategory category) {
  DrawIn(*this);
  Guard.Raise(category, Gifts.ChargeGuard.Percent());
}

void PlayerLogic::ReleaseGuard() { Guard.Lower(Parameter.GuardRecoveryTime()); }

void PlayerLogic::ReleaseParry() { HeldParry.Release(Parameter.ParryRecoveryTime()); }

}  // namespace game::player
