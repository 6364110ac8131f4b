#include "traveller.h"

#include <algorithm>

#include "game/core/classify.h"
#include "game/core/game_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/flow_state.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/trap/trap.h"
#include "game/ui/windows/opening_logo.h"
#include "sight.h"

using namespace game;

using engine::Script;

Traveller::Traveller(Fingers& fingers, const GameRoot& root, Skill skill, Story story)
    : fingers_(fingers),
      root_(root),
      player_(root.World.Actors.Player),
      skill_(skill),
      guide_(player_.Stage),
      hands_(fingers, root.World, player_.Inventory) {
  std::ranges::move(TasksOf(story, root, hands_, player_.Inventory, player_.RabbitLinkTrack),
                    std::back_inserter(tasks_));
}

bool Traveller::Attend() {
  const bool wasDead = std::exchange(isDead_, root_.Flow.State() == FlowState::PLAYER_DEAD);
  if (isDead_ && !wasDead) ++deaths_;
  const Stage now = player_.Stage.Settings.Loaded.Now;
  if (std::exchange(stage_, now) != now) arrived_ = fingers_.Now();
  while (!tasks_.empty() && tasks_.front().IsDone()) tasks_.pop_front();

  const bool plays = root_.Flow.State() == FlowState::WAIT_FIELD;
  if (!errand_ && fingers_.IsLifted()) errand_ = plays ? NextErrand() : Watch();
  if (errand_) {
    if (errand_.Continue()) errand_ = {};
    return true;
  }
  if (plays && IsGentle()) Walk();
  return !plays || IsGentle();
}

bool Traveller::IsStuck() const {
  constexpr int kHour = 60 * 60 * 60;  // steps
  return fingers_.Now() - arrived_ > kHour / 2 || fingers_.Now() > 4 * kHour;
}

/// While the game tells its story, there is little to touch.
Script Traveller::Watch() {
  if (!fingers_.IsRested()) return {};
  switch (root_.Flow.State()) {
    case FlowState::FIRST_TIME_OPENING_WAIT:  // he taps the name into the sky, then pulls the carrot
      return root_.UI.OpeningLogo.IsCompleted() ? hands_.Hold(5.2f, "Opening", "CollisionButton") : hands_.Tap({});
    case FlowState::RESPAWN_SELECT:
      return hands_.Tap(See("Button_GameOver_Retry", "UI_Button") ? "Button_GameOver_Retry" : "Button_GameOver_Recall",
                        "UI_Button");
    case FlowState::ENDING_LAST_PULL_SWORD: return hands_.ReadTheEnd();
    default: return {};
  }
}

Script Traveller::NextErrand() {
  if (player_.Grid.IsMoving() || player_.Grid.Freeze.IsFrozen() || player_.FlowRequests.IsTransporting()) return {};
  if (player_.HP.Current() <= 0) return {};
  if (player_.Stage.Things.AshSwordGate.Location.IsAt(player_)) return hands_.Hold(11, "Button_Injection");
  if (skill_ == Skill::HURRIED) return {};
  const bool isChained = See("Button_Bag", "ChainLock").has_value();  // he would tug at it for ever
  Script chore = isChained ? Script() : bag_.TakeBackSword(Way());
  if (!chore && !isChained && IsCalm()) chore = KnowsTheWay(skill_) ? bag_.Chore(Way()) : bag_.FirstAid();
  if (chore) return player_.Whole.CanOpenBag() ? std::move(chore) : hands_.Wait(0.05f);
  if (player_.Inventory.IsOpen()) return hands_.CloseBag();
  return IsAtHisTask() && TaskHere()->Deed ? TaskHere()->Deed() : Script();
}

const Task* Traveller::TaskHere() const {
  const bool isHere = !tasks_.empty() && tasks_.front().Stage == player_.Stage.Settings.Loaded.Now;
  return isHere && tasks_.front().Place ? &tasks_.front() : nullptr;
}

Guide::Spot Traveller::Here() const { return {player_.Grid.X(), player_.Grid.Y()}; }

Guide::Spot Traveller::Goal() const {
  if (const auto missed = bag_.Missed(IsCalm())) return *missed;
  if (const Task* task = TaskHere()) return task->Place();
  const auto& doors = player_.Stage.Settings;
  const bool turnsOff = !tasks_.empty() && doors.EndPointB.NextStage == tasks_.front().Stage &&
                        doors.EndPointA.NextStage != tasks_.front().Stage;
  const auto& door = (turnsOff ? doors.EndPointB : doors.EndPointA).Location;
  return {door.X, door.Y};
}

bool Traveller::IsGentle() const {
  const Task* const task = TaskHere();
  if (!task || !task->IsGentle) return false;
  const auto [x, y] = Goal();
  const auto* const cell = player_.Stage.Ground.CellAt(x, y);
  return cell && cell->FieldIndex == player_.Grid.FieldIndex();
}

/// Nothing will hurt him while he looks into his bag; a person who is weak eats before a keeper's eyes.
bool Traveller::IsCalm() const {
  constexpr int kNear = 4;
  const auto& grid = player_.Grid;
  if (player_.Stage.Things.Trap.Find(grid.X(), grid.Y()) != Trap::NONE) return false;
  const bool isHungry = skill_ == Skill::PERSON && player_.HP.Share() < 0.4f;
  return std::ranges::none_of(player_.Enemies.All, [&](const auto& slot) {
    const auto& foe = slot.Logic;
    if (foe.HP.Current() <= 0) return false;
    const bool isNear = std::abs(foe.Grid.X() - grid.X()) <= kNear;
    if (isNear && (foe.Action.IsCharging() || foe.Action.IsAttacking())) return true;
    if (foe.Parameter.IsBarricade || foe.Parameter.IsCoffer || isHungry) return false;
    if (foe.Grid.FieldIndex() != grid.FieldIndex()) return false;
    return isNear || IsKeeper(foe.ID()) || foe.Parameter.IS_MID_BOSS;
  });
}

int Traveller::Way() {
  if (!KnowsTheWay(skill_) || IsAtHisTask()) return 1;
  return guide_.Next(Here(), Goal());
}

void Traveller::Walk() {
  if (!fingers_.IsRested()) return;
  if (!KnowsTheWay(skill_)) return fingers_.Tap(Fingers::kRightPad, skill_ == Skill::BEGINNER ? 24 : 12);
  // A tap too many would carry him past a turn, or into somebody whom he would spare.
  if (player_.Grid.IsMoving() || player_.FlowRequests.IsTransporting()) return;
  if (IsAtHisTask() && TaskHere()->Deed) return;
  const int way = Way();
  const bool glows = player_.Stage.Things.Trap.Find(player_.Grid.X() + way, player_.Grid.Y()) == Trap::MAGMA_FEVER;
  if (!glows) fingers_.Tap(way < 0 ? Fingers::kLeftPad : Fingers::kRightPad, 8);
}
