#include "grid_receiver.h"

#include "game/effect/effect.h"
#include "game/player/model/player_model.h"
#include "game/player/model/travel.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/world/back_pict.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

using ENUM::ItemName;
using ENUM::MoveCategory;
using SoundSystem::EnumSE;
using SoundSystem::SE;

GridReceiver::GridReceiver(const PlayerPresenter& player) : player_(player) {
  Model::Grid::Grid& grid = player.Logic.Grid;
  grid.OnInitialize.To<&GridReceiver::Initialize>(*this);
  player.Logic.OnGrid_Update.To<&GridReceiver::Update>(*this);
  grid.OnMoveDash.To<&GridReceiver::MovingStart>(*this);
  player.Logic.OnGrid_MoveFinish.To<&GridReceiver::MovingFinish>(*this);
  grid.OnMoveCancel.To<&GridReceiver::MovingCancel>(*this);
}

void GridReceiver::Initialize() {
  player_.View.Tween.SetViewXY(player_.Logic.Grid.ViewX(), player_.Logic.Grid.ViewY());
}

void GridReceiver::Update() {
  Stage::View::ViewRoot::Get().SetSync_UpdatePlayerGrid();
  warpMemory_.SetSync_UpdatePlayerGrid();
  PlayMusicPoint();
  player_.View.MusicSymbol.SetUnvisible();
  UIRoot::Get().OnStep();
  After<&GridReceiver::NameField>(0.48f);
}

void GridReceiver::PlayMusicPoint() {
  const auto& points = player_.Logic.Stage.Primary.BGM;
  const SoundSystem::EnumBGM track = points.ToBGM(player_.Logic);
  if (track == SoundSystem::EnumBGM::NONE) return;
  SoundSystem::BGM::Get().ToPlay_Point(track, points.ToFeedTimeLength(player_.Logic));
}

void GridReceiver::NameField() {
  const Model::Grid::Grid& grid = player_.Logic.Grid;
  if (grid.PrevFieldIndex() != grid.FieldIndex()) UIRoot::Get().MapNameCutIN.SetSync_UpdateJoint();
}

void GridReceiver::SoundStep() {
  if (player_.Logic.Parameter.ItemName() != ItemName::USAGI_SLIME) SE::Get().ToPlay(EnumSE::SE055_SHOOSE_STEP);
}

void GridReceiver::SoundSlimeJump() {
  if (player_.Logic.Parameter.ItemName() == ItemName::USAGI_SLIME) SE::Get().ToPlay(EnumSE::SE066_USAGI_JUMP_MOVE);
}

void GridReceiver::MovingStart() {
  const Model::Grid::Grid& grid = player_.Logic.Grid;
  const float time = grid.MoveTimeLength();
  BackPict::BackPict& land = BackPict::BackPict::Get();
  player_.View.PlayerAnimation.Move();
  switch (grid.MoveCategory()) {
    case MoveCategory::RUN:
      After<&GridReceiver::SoundSlimeJump>(0.1f * time);
      After<&GridReceiver::SoundSlimeJump>(0.6f * time);
      SoundStep();
      After<&GridReceiver::SoundStep>(0.6f * time);
      land.ToScroll_MoveForward(1.8f * time);
      break;
    case MoveCategory::BACKWARD:
      Effect::Effect::Get().Smoke.LandingSmoke.ToRight(0.0333f, grid.ViewX(), grid.ViewY());
      SoundSlimeJump();
      land.ToScroll_MoveBackward(3 * time);
      break;
    case MoveCategory::FORWARD:
      SE::Get().ToPlay(EnumSE::SE055_SHOOSE_STEP);
      SE::Get().ToPlay(EnumSE::SE055_SHOOSE_STEP, 0.1f);
      land.ToScroll_MoveForward(3 * time);
      break;
    default: break;
  }
}

void GridReceiver::MovingFinish() {
  const Model::PlayerParts& model = player_.Logic;
  const MoveCategory category = model.Grid.MoveCategory();
  if (category == MoveCategory::TARGET_PUSH || category == MoveCategory::TARGET_PULL) return;
  if (model.FlickParry.IsBusy() || model.Guard.State_Current() == ENUM::GuardCategory::HOLD) return;
  Cancel<&GridReceiver::Stand>();
  After<&GridReceiver::Stand>(0.1f);
  if (category == MoveCategory::BACKWARD) SoundStep();
}

void GridReceiver::Stand() {
  if (player_.Logic.Whole.IsAtRest() && !IsTravelling(player_.Logic)) player_.View.PlayerAnimation.Wait();
}

void GridReceiver::MovingCancel() { player_.View.PlayerAnimation.MoveCancel(); }

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter
