#include "first_steps.h"

#include "game/actor_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/threat.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/hp.h"
#include "game/ui/windows/bag_button.h"

namespace game::ui {

FirstSteps::FirstSteps(const UIRoot& ui, Pads& pads, const Voice& voice, const player::Grid& grid,
                       const player::Action& action, const player::Inventory& bag)
    : ui_(ui),
      voice_(voice),
      grid_(grid),
      action_(action),
      bag_(bag),
      right_(pads.RIGHT.Gesture),
      first_(pads.RIGHT, "STEP", 1, [this] { return AwaitsFirstStep(); }),
      run_(
          pads.RIGHT, "STEP", 0, [this] { return AwaitsRun(); }, true),
      barred_(pads.RIGHT, "STEP", 4, [this] { return IsBarred(); }),
      keeper_(pads.RIGHT, "NEARER", 1, [this] { return IsBeforeKeeper(); }),
      back_(pads.LEFT, "STEP_BACK", 1, [this] { return MayTurnBack(); }),
      reading_(ui.HP.Sign(), "SIGN", 1, [this] { return AwaitsReading(); }) {}

bool FirstSteps::IsIn(Stage stage) const { return ui_.Stage.Settings.Loaded.Now == stage; }

bool FirstSteps::Hesitates() const {
  return voice_.IsPlaying() && !voice_.IsVeteran() && !grid_.IsMoving() && !action_.IsCharging() &&
         !action_.IsAttacking() && !bag_.IsOpen() && !enemy::FindThreat(ui_.Actors.Enemies);
}

/// No veteran comes here: for him the world begins anew in the ash drift.
bool FirstSteps::AwaitsFirstStep() const {
  return IsIn(Stage::INTRODUCTION) && voice_.IsPlaying() && grid_.X() <= ui_.Stage.Settings.StartPoint.Location.X;
}

/// In the first wood, with some way left to the place where the hero has to pull out the sword.
bool FirstSteps::IsOnFirstWay() const {
  const auto& stage = ui_.Stage;
  const int x = grid_.X();
  return IsIn(Stage::INTRODUCTION) && x > stage.Settings.StartPoint.Location.X &&
         x < stage.Things.AshSwordGate.Location.X - 2;
}

/// The player has only tapped the pad so far: holding it lets the hero run. One finger at a time: where the bag's or a
/// flick's is seen, this one waits.
bool FirstSteps::AwaitsRun() {
  const bool hasFinger = ui_.BagButton.ShowsHow() || ui_.FingerGesture.ItemInReach() >= 0;
  hasRun_ |= IsOnFirstWay() && right_.IsAutoClick();
  return !hasRun_ && IsOnFirstWay() && !hasFinger && voice_.IsPlaying() && !bag_.IsOpen() &&
         !enemy::FindThreat(ui_.Actors.Enemies);
}

/// The hero stands before a wall that he can climb (rows count downwards), or a barricade that a blade cuts. A simple
/// tap does both, but nothing there says so.
bool FirstSteps::IsBarred() const {
  const auto category = ui_.Stage.Settings.Loaded.NowCategory;
  if (category != StageCategory::ASH_DRIFT || !Hesitates()) return false;
  const int ahead = ui_.Actors.Enemies.IndexAt(grid_.X() + 1, grid_.Y());
  if (ahead >= 0) {
    const auto& thing = ui_.Actors.Enemies.All[ahead].Logic.Parameter;
    return thing.IsBarricade && thing.DAMAGE_RATE.Of(AttackElement::SLASH) > 0;
  }
  const auto* here = ui_.Stage.Ground.CellAt(grid_.X(), grid_.Y());
  return here && here->HasJointRight() && !here->IsRightLocked && here->JointRightY < here->Y;
}

/// At the start, and where the hero has fallen into the ash drift: there lies something behind him.
bool FirstSteps::MayTurnBack() const {
  return AwaitsFirstStep() ||
         (IsIn(Stage::ASH_DRIFT_01) && Hesitates() && grid_.X() == ui_.Stage.Settings.StartPoint.Location.X);
}

/// As long as the keeper in chains sits, GIVE_ASH is his sign: he has a gift for a hero who waits right beside him.
bool FirstSteps::IsBeforeKeeper() const {
  if (!IsIn(Stage::ASH_DRIFT_05) || ui_.EnemyHP.KeepersGift() != Gift::GIVE_ASH || !Hesitates()) return false;
  const auto find = [&](int away) { return ui_.Actors.Enemies.IndexAt(grid_.X() + away, grid_.Y()); };
  return find(1) < 0 && find(2) >= 0 && ui_.Actors.Enemies.All[find(2)].Logic.ID() == Enemy::BOSS_ASHDRIFT_CLAYMORE;
}

/// Whether the player may learn now that a tap explains a sign. The hint's words lie where a second gift's name would.
bool FirstSteps::AwaitsReading() const {
  const bool hasLanded = IsIn(Stage::ASH_DRIFT_01) && grid_.X() <= ui_.Stage.Settings.StartPoint.Location.X + 2;
  return ((IsOnFirstWay() && hasRun_) || hasLanded) && !voice_.HasRead() && Hesitates() && !ui_.BagButton.ShowsHow() &&
         bag_.InHand().ItemData.CountGifts() <= 1;
}

}  // namespace game::ui
