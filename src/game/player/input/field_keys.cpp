// What the pads mean where the player stands: a step, a way into the next field or stage, a thing beside him.

#include "game/actor_root.h"
#include "game/names/players_ability.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/stagger.h"
#include "game/player/logic/travel.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/spider_thread.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/windows/bag_window.h"
#include "input.h"

namespace game::player {

namespace {

constexpr int kReachColumns = 1;
constexpr int kReachRows = 16;  // however high it lies

}  // namespace

bool Input::CloseBag() {
  if (!player_.Inventory.IsOpen()) return false;
  ui::UIRoot::Get().BagWindow.LetGo();
  player_.Inventory.Close();
  return true;
}

/// Whether a way into another stage begins where he stands.
bool Input::IsOnEndPoint() const {
  const auto& settings = player_.Stage.Settings;
  return settings.EndPointA.Location.IsAt(player_) || settings.EndPointB.Location.IsAt(player_);
}

/// The number of a thing on the ground within his reach, or -1.
int Input::FindItemBeside() const {
  return player_.Stage.FindDropItem(player_.Grid.X(), player_.Grid.Y(), kReachColumns, kReachRows);
}

bool Input::IsBesideSkillet() const {
  const auto& place = player_.Stage.Things.Skillet.Location;
  return place.Exists() && std::abs(place.X - player_.Grid.X()) <= kReachColumns;
}

bool Input::TryFlickAction(ActionKey key) {
  if (player_.Guard.IsGuarding() || player_.HeldParry.IsActive()) return false;
  if (CloseBag()) return true;
  const bool upOrDown = key == ActionKey::FLICK_UP || key == ActionKey::FLICK_DOWN;
  if (!upOrDown || !IsAlive() || IsTravelling(player_)) return false;
  if (FindItemBeside() < 0 && !IsBesideSkillet()) return false;
  OnMotion(Motion::KICK_UP, -1);
  return Take(ActionKey::KEY_TAKE_ITEM_FROM_FLICK);
}

/// A step ends what is held.
void Input::RememberPrimary(ActionKey key) {
  Remember(key);
  if (IsHoldOver() && !ReleaseHold()) Command.EndHold();
}

/// On the spider's thread there is only up and down.
bool Input::TryRope(ActionKey key) {
  auto& rope = player_.Stage.Things.SpiderThread;
  if (!rope.OnRope() || !IsAlive()) return false;
  if (key == ActionKey::KEY_L_CLICK) rope.ClimbDown();
  if (key == ActionKey::KEY_R_CLICK || key == ActionKey::KEY_R_AUTO_CLICK) rope.ClimbUp();
  return true;
}

bool Input::GoLeft() {
  if (!CloseBag()) {
    if (!player_.Stage.Ground.Exists(player_.Grid.X() - 1, player_.Grid.Y())) {
      GoOverLeftEdge();
    } else if (!player_.StartAction(PlayersAbility::MoveBack)) {
      return false;
    }
  }
  RememberPrimary(ActionKey::KEY_L_CLICK);
  return true;
}

bool Input::GoRight(bool isAutoClick) {
  if (isAutoClick) return StepRight() || CloseBag();  // these end no hold, and shut the bag only before an obstacle
  if (!CloseBag() && !StepRight()) return false;
  RememberPrimary(ActionKey::KEY_R_CLICK);
  return true;
}

/// A free cell takes the tap even if he can't step yet: otherwise his weapon would strike the air.
bool Input::StepRight() {
  const auto& grid = player_.Grid;
  switch (grid.ObstacleAt(grid.X() + 1, grid.Y())) {
    case Obstacle::NO_GROUND: GoOverRightEdge(); return true;
    case Obstacle::WEAK_BARRICADE:
      if (!player_.Gifts.LeafHide.IsActive()) return false;  // hidden under leaves, he slips through
      [[fallthrough]];
    case Obstacle::FREE: player_.StartAction(PlayersAbility::MoveForward); return true;
    default: return false;  // his weapon strikes what stands there
  }
}

void Input::GoOverLeftEdge() {
  const float stepTime = player_.Parameter.StepBackwardTime(player_.WeaponDrawn.IsOn());
  if (player_.Grid.IsMoving() || stepTime <= 0 || player_.Stagger.IsActive() || !IsAlive() || IsTravelling(player_))
    return;
  // Also in a trap or in his sleep, unlike on the right: it only frees him sooner.
  if (player_.Gifts.ChainGift.IsActive()) return player_.Gifts.ChainGift.Strain();
  if (!CanTravel(player_)) return;
  if (IsOnEndPoint()) {
    Take(ActionKey::KEY_TRANSITION_CLICK);
    return;
  }
  const auto& ground = player_.Stage.Ground;
  const auto* here = ground.CellAt(player_.Grid.X(), player_.Grid.Y());
  if (!here || !here->HasJointLeft() || here->IsLeftLocked) return;
  const auto* there = ground.CellAt(here->JointLeftX, here->JointLeftY);
  if (there && !there->KeepOut)
    player_.FlowRequests.Field = {.JointX = there->X, .JointY = there->Y, .IsBackward = true};
}

void Input::GoOverRightEdge() {
  const float stepTime = player_.Parameter.StepForwardTime(player_.WeaponDrawn.IsOn());
  if (player_.Grid.IsMoving() || stepTime <= 0 || player_.Stagger.IsActive() || !CanTravel(player_)) return;
  if (player_.Gifts.ChainGift.IsActive()) return player_.Gifts.ChainGift.Strain();
  if (IsOnEndPoint()) {
    // After a step ahead he is seen to slide on a little, and no door takes him before that is over.
    if (!player_.Stage.Actors.View.DrawnPlace.IsSliding()) Take(ActionKey::KEY_TRANSITION_CLICK);
    return;
  }
  const auto& ground = player_.Stage.Ground;
  const auto* here = ground.CellAt(player_.Grid.X(), player_.Grid.Y());
  if (!here || !here->HasJointRight() || here->IsRightLocked) return;
  const auto* there = ground.CellAt(here->JointRightX, here->JointRightY);
  if (there && !there->KeepOut)
    player_.FlowRequests.Field = {.JointX = there->X, .JointY = there->Y, .IsForward = true};
}

void Input::LeaveStage() {
  if (!player_.CanSetOut()) return;
  const auto& settings = player_.Stage.Settings;
  for (const auto* point : {&settings.EndPointB, &settings.EndPointA}) {  // B counts where both are
    if (!point->Location.IsAt(player_)) continue;
    player_.FlowRequests.Stage.Set(point->NextStage, point->TargetX, point->TargetY, point->JointHeight,
                                   point->JointCameraShiftX, point->JointCameraShiftY);
    return;
  }
}

}  // namespace game::player
