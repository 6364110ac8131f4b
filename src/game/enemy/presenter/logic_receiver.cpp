#include "logic_receiver.h"

#include "game/actor_root.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effects.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/parry.h"
#include "game/enemy/logic/stagger.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"
#include "game/player/logic/grid.h"
#include "game/player/view/player_view.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/shoot_item_to_bag.h"
#include "game/world/time_speed.h"

namespace game::enemy {

using sound::SE;

namespace {

constexpr float kDepthOfSlot = -8;  // from slot to slot, so that enemies on one cell are drawn in a fixed order

}  // namespace

LogicReceiver::LogicReceiver(EnemyLogic& logic, view::ViewRoot& view) : logic_(logic), view_(view) {
  logic.Grid.OnInitialize.To<&LogicReceiver::OnPlace>(*this);
  logic.Grid.OnMoveStart.To<&LogicReceiver::OnMoveStart>(*this);
  logic.Grid.OnMoveEnd.To<&LogicReceiver::OnMoveEnd>(*this);
  logic.Grid.OnAttackMoveStart.To<&LogicReceiver::OnAttackMoveStart>(*this);
  logic.Grid.OnMoveCancel.To<&LogicReceiver::OnMoveCancel>(*this);
  logic.OnHPChange.To<&LogicReceiver::OnHPChange>(*this);
  logic.OnDead.To<&LogicReceiver::OnDead>(*this);
  logic.Guard.OnStateChange.To<&LogicReceiver::OnGuardChange>(*this);
  logic.Guard.OnValueChange.To<&LogicReceiver::OnGuardValueChange>(*this);
  logic.Parry.OnActiveChange.To<&LogicReceiver::OnParryChange>(*this);
  logic.OnReward.To<&LogicReceiver::OnReward>(*this);
  logic.OnStaggerChange.To<&LogicReceiver::OnStaggerChange>(*this);
}

void LogicReceiver::Load() {
  ui::UIRoot::Get().EnemyHP.Free(logic_.Index());
  view_.EnemyAnimation.Load();
  view_.DrawnPlace.Place().Depth(kDepthOfSlot * static_cast<float>(logic_.Index() + 1));
  view_.EnemyAnimation.RedEyeTrail(!logic_.IsThing());
  if (logic_.Parameter.IsSandbag) {
    effect::Effects::Get().SandBag.Show(logic_.Grid.ViewX(), logic_.Grid.ViewY());
  } else {
    view_.EnemyAnimation.Wait();
  }
  logic_.AI->NoticeLoad();
}

void LogicReceiver::OnPlace() { view_.DrawnPlace.SnapToCell(); }

void LogicReceiver::OnMoveStart() {
  switch (logic_.Grid.MoveCategory()) {
    case MoveCategory::FORWARD: view_.EnemyAnimation.MoveForward(); break;
    case MoveCategory::BACKWARD: view_.EnemyAnimation.MoveBackward(); break;
    case MoveCategory::TARGET_PUSH: view_.EnemyAnimation.MoveTargetPush(); break;
    case MoveCategory::TARGET_PULL: view_.EnemyAnimation.MoveTargetPull(); break;
    default: break;  // an enemy makes no other
  }
  SE::Get().Play(logic_.Parameter.MOVE_SOUND_ID);
}

void LogicReceiver::OnMoveEnd() {
  view_.EnemyAnimation.Wait();
  view_.EnemyAnimation.FollowLogic();
}

void LogicReceiver::OnAttackMoveStart() {
  const auto shift = static_cast<float>(logic_.Action.Ability()->ATTACK_TWEEN_VECTORX);
  view_.DrawnPlace.SlideX(logic_.Grid.AttackMoveTime(), view_.DrawnPlace.ViewX(), logic_.Grid.ViewX() + shift);
}

void LogicReceiver::OnMoveCancel() { view_.EnemyAnimation.MoveCancel(); }

void LogicReceiver::OnHPChange() {
  if (logic_.HP.Current() <= 0) Fall();
  effect::Effects::Get().Number.Play(logic_);
  ui::UIRoot::Get().EnemyHP.FollowHP(logic_);
  view_.EnemyAnimation.FollowLogic();
}

void LogicReceiver::Fall() {
  view_.ChargeBar.Hide(true);
  view_.BindTrapBite.Hide();
  view_.GuardSign.Hide();
  view_.PinArrow.HideAll();
  ui::UIRoot::Get().Map.OnSlainEnemy(logic_.Index());
  if (logic_.Parameter.IsBarricade) view_.EnemyAnimation.Dead();
}

/// Soot flies from the player to the enemy when it has bought the item, and the other way when the player gains it.
void LogicReceiver::OnReward(Reward reward) {
  const auto& player = logic_.Enemies.Target;
  auto& soot = effect::Effects::Get().SootTrails;
  if (reward == Reward::BAG) ShowBag();
  if (reward == Reward::BOUGHT) {
    soot.Play(player.ViewX(), player.ViewY(), view_.DrawnPlace.ViewX(), view_.DrawnPlace.ViewY(), false);
  }
  const Stage stage = logic_.Enemies.Stage.Settings.Loaded.Now;
  if (reward == Reward::SOOT && stage != Stage::INTRODUCTION) {  // there the player's sword takes none
    soot.Play(view_.DrawnPlace.ViewX(), view_.DrawnPlace.ViewY(), player.ViewX(), player.ViewY());
  }
  if (HasLeft(reward) && !logic_.IsThing()) SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
}

void LogicReceiver::ShowBag() {
  const EnemyList& enemies = logic_.Enemies;
  enemies.Stage.Actors.View.PlayerAnimation.RaiseWeapon();
  ui::UIRoot& ui = ui::UIRoot::Get();
  ui.ShootItemToBag.OnTakeItem(logic_.Grid.ViewX(), logic_.Grid.ViewY(),
                               enemies.Data.ItemOf(ItemName::INVENTORY_SLOT).ICON_UI);
  ui.MessageBox.Show(TextID::MSG_GAIN_INVENTORY_SLOT);
  ui.BagButton.OnNewBox();
  sound::BGM::Get().PlayJingle(EnumBGM::JGL01_NEWITEM);
}

void LogicReceiver::OnDead() {
  constexpr float kBehindLiving = kPlayerDepth + 100 - kEnemyDepth;  // the figure adds its own depth
  const Parameters& table = logic_.Parameter;
  view_.DebuffBar.Hide();
  if (table.IsBarricade) return;
  view_.DrawnPlace.Place().Depth(kBehindLiving);
  if (logic_.ID() != Enemy::BOSS_SHELL_FLAME) {  // his behaviour shows how he falls
    view_.EnemyAnimation.Dead();                 // so that a step or stagger that ends later does not show it again
    if (!table.SINKS_DOWN) view_.EnemyAnimation.Hide();
  }
  if (table.IsCoffer) return;
  effect::Effects::Get().Smoke.BreakSmoke.Play(view_.DrawnPlace.ViewX(), view_.DrawnPlace.ViewY());
  if (!table.IsKeeper) SE::Get().Play(EnumSE::SE038_ENEMY_DEAD_SMOKE_ZAKO);
}

void LogicReceiver::OnGuardChange() {
  const bool isGuard = logic_.Guard.IsGuarding();
  view_.EnemyAnimation.FollowGuard();
  if (!logic_.Stagger.IsStaggering()) {
    if (isGuard) {
      view_.EnemyAnimation.GuardHold();
    } else {
      view_.EnemyAnimation.GuardRelease();
    }
  }
  view_.GuardSign.ShowState(isGuard, logic_.Parameter.EffectShift());
  OnGuardValueChange();
  SE::Get().Play(isGuard ? EnumSE::SE041_GUARD_START_ENEMY : EnumSE::SE042_GUARD_SUSPEND);
  view_.EnemyAnimation.FollowLogic();
}

void LogicReceiver::OnGuardValueChange() { view_.GuardSign.ShowValue(logic_.Guard.Amount(), logic_.Guard.Max()); }

void LogicReceiver::OnParryChange() {
  if (logic_.Parry.IsActive()) {
    view_.EnemyAnimation.ParryHold();
  } else {
    view_.EnemyAnimation.ParryRelease();
  }
}

void LogicReceiver::OnStaggerChange() {
  if (!logic_.Stagger.IsStaggering()) return view_.EnemyAnimation.Wait();  // or it has fallen asleep meanwhile
  const StaggerKind category = logic_.Stagger.Category();
  const float length = logic_.Stagger.Length();
  if (category != StaggerKind::RECOIL_GUARD) {  // a guard is no great moment, and comes often
    effect::Effects::Get().BlackSheet.Play(length * 0.5f);
    world::TimeSpeed::Get().Start(length * 0.1f, 0.32f);
  }
  view_.ChargeBar.PlayDelay(length);
  const float freeze = length * 0.6f;
  if (category == StaggerKind::GUARD_BREAK) {
    view_.EnemyAnimation.GuardBreak(freeze);
    SE::Get().Play(EnumSE::SE024_GUARDING_WOBBLE);
    return;
  }
  const bool isCaught = category == StaggerKind::BLADE_CATCH;
  isCaught ? view_.EnemyAnimation.StaggerInCatch(freeze) : view_.EnemyAnimation.Stagger(freeze);
  if (category != StaggerKind::RECOIL_GUARD) SE::Get().Play(EnumSE::SE023_PARRING_WOBBLE);
}

}  // namespace game::enemy
