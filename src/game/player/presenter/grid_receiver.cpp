#include "grid_receiver.h"

#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/travel.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/land_title.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/cooking_button.h"
#include "game/ui/windows/skillet_window.h"
#include "game/ui/windows/take_buttons.h"
#include "game/ui/windows/void_jump_button.h"
#include "game/world/background.h"

namespace game::player {

using sound::SE;

GridReceiver::GridReceiver(const PlayerPresenter& player) : player_(player) {
  Grid& grid = player.Logic.Grid;
  grid.OnInitialize.To<&GridReceiver::Initialize>(*this);
  player.Logic.OnStep.To<&GridReceiver::OnStep>(*this);
  grid.OnMoveDash.To<&GridReceiver::OnMoveStart>(*this);
  player.Logic.OnMoveFinish.To<&GridReceiver::OnMoveFinish>(*this);
  grid.OnMoveCancel.To<&GridReceiver::OnMoveCancel>(*this);
}

void GridReceiver::Initialize() {
  player_.View.DrawnPlace.ViewXY(player_.Logic.Grid.ViewX(), player_.Logic.Grid.ViewY());
}

void GridReceiver::OnStep() {
  stage::view::ViewRoot::Get().FollowStep();
  warpCeremony_.FollowStep();
  PlayMusicPoint();
  player_.View.MusicSymbol.Hide();  // the notes over his guitar
  ui::UIRoot::Get().OnStep();
  After<&GridReceiver::NameField>(0.48f);
}

void GridReceiver::OnArrival() {
  warpCeremony_.OnArrival();
  const ui::UIRoot& ui = ui::UIRoot::Get();
  ui.VoidJumpButton.OnStep();
  ui.TakeButtons.Follow();
  ui.FingerGesture.Follow();
  ui.SkilletWindow.Follow();
  ui.CookingButton.Follow();
}

void GridReceiver::PlayMusicPoint() {
  const auto point = player_.Logic.Stage.Settings.MusicAt(player_.Logic);
  if (point.BGM != EnumBGM::NONE) sound::BGM::Get().PlayHere(point.BGM, point.FadeTime);
}

void GridReceiver::NameField() {
  const Grid& grid = player_.Logic.Grid;
  if (grid.PreviousFieldIndex() != grid.FieldIndex()) ui::UIRoot::Get().LandTitle.FollowJoint();
}

void GridReceiver::SoundStep() {
  if (player_.Logic.Parameter.ItemName() != ItemName::USAGI_SLIME) SE::Get().Play(EnumSE::SE055_SHOOSE_STEP);
}

void GridReceiver::SoundSlimeJump() {
  if (player_.Logic.Parameter.ItemName() == ItemName::USAGI_SLIME) SE::Get().Play(EnumSE::SE066_USAGI_JUMP_MOVE);
}

void GridReceiver::OnMoveStart() {
  const Grid& grid = player_.Logic.Grid;
  const float time = grid.MoveTime();
  world::Background& land = world::Background::Get();
  player_.View.PlayerAnimation.Move();
  switch (grid.MoveCategory()) {
    case MoveCategory::RUN:
      After<&GridReceiver::SoundSlimeJump>(0.1f * time);  // heard only of a slime, and steps only of others
      After<&GridReceiver::SoundSlimeJump>(0.6f * time);
      SoundStep();
      After<&GridReceiver::SoundStep>(0.6f * time);
      land.ScrollForward(1.8f * time);  // it comes to rest after him
      break;
    case MoveCategory::BACKWARD:
      effect::Effects::Get().Smoke.LandingSmoke.GoRight(0.0333f, grid.ViewX(), grid.ViewY());
      SoundSlimeJump();
      land.ScrollBackward(3 * time);
      break;
    case MoveCategory::FORWARD:  // near a foe, where a slime sounds like anybody
      SE::Get().Play(EnumSE::SE055_SHOOSE_STEP);
      SE::Get().Play(EnumSE::SE055_SHOOSE_STEP, 0.1f);
      land.ScrollForward(3 * time);
      break;
    default: break;  // he is pulled, and takes no step
  }
}

void GridReceiver::OnMoveFinish() {
  const PlayerParts& logic = player_.Logic;
  const MoveCategory category = logic.Grid.MoveCategory();
  if (category == MoveCategory::TARGET_PULL) return;                                    // it has not changed his pose
  if (logic.FlickParry.IsBusy() || logic.Guard.State() == GuardCategory::HOLD) return;  // he goes on with that
  Cancel<&GridReceiver::Stand>();
  After<&GridReceiver::Stand>(0.1f);
  if (category == MoveCategory::BACKWARD) SoundStep();
}

void GridReceiver::Stand() {
  if (player_.Logic.Whole.IsAtRest() && !IsTravelling(player_.Logic)) player_.View.PlayerAnimation.Wait();
}

void GridReceiver::OnMoveCancel() { player_.View.PlayerAnimation.MoveCancel(); }

}  // namespace game::player
