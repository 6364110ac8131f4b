#include "stage_object.h"

#include <algorithm>
#include <utility>

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/core/classify.h"
#include "game/names/stage.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/travel.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/msg_board.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/tip_window.h"

namespace game::stage::view {

namespace {

constexpr float kBesideReader = 10;                    // who would hide the board
constexpr engine::Point kEdge = {-11, 0};              // of the cell above, where a climbing post stands
constexpr ObjectLocation kRadio = {.X = 11, .Y = 11};  // in BEACH_01

/// An arrow hovers over the side of a door where the ground ends, or over the door itself.
void ShowEndPoint(Thing& arrow, const StageLogic& logic, const ObjectLocation& door) {
  const bool left = logic.Ground.Exists(door.X - 1, door.Y);
  const bool right = logic.Ground.Exists(door.X + 1, door.Y);
  const int side = left && right ? 0 : right ? -1 : 1;
  arrow.Stand(door, side < 0 ? "LEFT" : side > 0 ? "RIGHT" : "DOWN");
  arrow.X(door.ViewX() + static_cast<float>(side) * kColumnWidth);
}

void ShowBoard(Thing& picture, const StageLogic& logic, const Board& board) {
  const ObjectLocation& location = board.Location;
  // A board with a title alone names a land, and points there.
  const bool pointsBack =
      logic.Ground.LeadsBack(location.X, location.Y) && TitleOf(board.Name) == ContentOf(board.Name);
  picture.Stand(location, pointsBack ? "BACK" : "VISUALIZE");
  picture.X(location.ViewX() + kBesideReader);
}

}  // namespace

JointLock::JointLock(engine::Node& world)
    : left_(world, "JointLock", kFrontObjectDepth), right_(world, "JointLock", kFrontObjectDepth) {}

void JointLock::Follow(const StageLogic& logic) {
  const auto place = [](const Cell* cell) {
    return cell ? ObjectLocation{cell->X, cell->Y, cell->FieldIndex} : ObjectLocation{};
  };
  left_.Stand(place(logic.Ground.LeftLock()));
  left_.Y(left_.Y() + kRowHeight);  // on that side, the way out of the shore leads up one row more
  right_.Stand(place(logic.Ground.RightLock()));
}

void JointLock::Hide() {
  left_.Stop();
  right_.Stop();
}

ClimbingPosts::Post::Post(engine::Node& world, int) : Thing(world, "JointPost", kBackObjectDepth) {}

void ClimbingPosts::FollowStage(const StageLogic& logic) {
  for (Post& post : posts_) post.Stop();
  auto next = posts_.begin();
  for (const Cell& cell : logic.Ground) {
    if (!cell.HasJointRight() || cell.JointRightY > cell.Y - 2) continue;  // a leap to the left needs no hook
    if (next == posts_.end()) return;
    next->Stand({cell.JointRightX, cell.JointRightY}, "JOINT");
    next->Place(next->Place() + kEdge);
    ++next;
  }
}

BackArrows::Arrow::Arrow(engine::Node& world, int) : Thing(world, "WayDown", kFrontObjectDepth) {}

/// Whether the player gets to the field of the cell only by a step back: the stage does not begin there, and no step
/// forward leads there.
static bool IsAside(const StageLogic& logic, const Cell& cell) {
  const Ground& ground = logic.Ground;
  const ObjectLocation& begin = logic.Settings.StartPoint.Location;
  const auto* const first = ground.CellAt(begin.X, begin.Y);
  if (first && first->FieldIndex == cell.FieldIndex) return false;
  return std::ranges::none_of(ground, [&](const Cell& from) {
    const auto* const next = from.HasJointRight() ? ground.CellAt(from.JointRightX, from.JointRightY) : nullptr;
    return next && next->FieldIndex == cell.FieldIndex;
  });
}

/// Whether the stage does not go on from the field of the cell. It goes on through door A, or by a step forward from a
/// field that is not aside; door B leads back, or to another road.
static bool IsDeadEnd(const StageLogic& logic, const Cell& cell) {
  const ObjectLocation& door = logic.Settings.EndPointA.Location;
  const auto* const doorstep = logic.Ground.CellAt(door.X, door.Y);
  if (doorstep && doorstep->FieldIndex == cell.FieldIndex) return false;
  const Cell& last = *logic.Ground.CellAt(logic.Ground.MaxXOf(cell.FieldIndex), cell.Y);
  return !last.HasJointRight() || IsAside(logic, cell);
}

void BackArrows::FollowStage(const StageLogic& logic) {
  for (Arrow& arrow : arrows_) arrow.Stop();
  auto next = arrows_.begin();
  for (const Cell& cell : logic.Ground) {
    const Cell* const other = cell.HasJointLeft() ? logic.Ground.CellAt(cell.JointLeftX, cell.JointLeftY) : nullptr;
    if (!other || next == arrows_.end()) continue;
    const bool isUp = other->Y < cell.Y;
    const bool leadsAside = IsAside(logic, *other);
    const bool leadsOut = isUp && IsDeadEnd(logic, cell);
    if (!leadsAside && !leadsOut) continue;
    next->DeadEnd = leadsAside ? -1 : cell.FieldIndex;
    next->Place({cell.ViewX(), cell.ViewY()});
    (next++)->Show(isUp ? "UP" : "DOWN", static_cast<float>(std::abs(other->Y - cell.Y)));
  }
  FollowStep(logic);
}

void BackArrows::FollowStep(const StageLogic& logic) {
  const int field = logic.Actors.Player.Grid.FieldIndex();
  for (Arrow& arrow : arrows_) arrow.Visible(arrow.DeadEnd < 0 || arrow.DeadEnd == field);
}

LastPullSword::LastPullSword(engine::Node& world)
    : plate_(world, "LastPullSword", kFrontObjectDepth), sword_(world, "LastPullSword", kFrontObjectDepth + 10) {
  sword_.Mask(engine::Box{-100, 0, 100, 400});  // the blade's end is in the ground
}

void LastPullSword::FollowStage(const StageLogic& logic) {
  plate_.Stand(logic.Things.LastPullSword.Location, "PLATE");
  PinSword(logic.Things.LastPullSword.IsActive());
}

void LastPullSword::PinSword(bool isShown) {
  sword_.Place(plate_.Place());
  sword_.Play(isShown ? "SWORD" : "");
}

BeachRadio::BeachRadio(engine::Node& world) : radio_(world, "BeachRadio", kBackObjectDepth) {
  radio_.Place({kRadio.ViewX(), kRadio.ViewY()});
}

void BeachRadio::FollowStage(const StageLogic& logic) {
  radio_.Play(logic.Settings.Loaded.Now == Stage::BEACH_01 ? "VISUALIZE" : "");
}

void BeachRadio::Play(bool isOn, float masterVolume) {
  engine::LogInformation("MasterVolume = ", masterVolume);
  if (!radio_.IsPlaying()) return;  // its keeper plays his song in the void, too
  radio_.Play(isOn ? "MOTION" : "VISUALIZE");
}

StageObject::StageObject(engine::Node& world)
    : StartPoint(world, "StartPoint", kBackObjectDepth),
      Lamp(world, "RetryPoint", kBackObjectDepth),
      RecallPoint(world, "RecallPoint", kBackObjectDepth),
      Monument(world, "Monument", kBackObjectDepth),
      ClimbingPosts(world),
      BackArrows(world),
      JointLock(world),
      FishPoint(world),
      Trap(world),
      BeachRadio(world),
      GrowLeaf(world),
      LastPullSword(world),
      Fountain(world),
      Skillet(world),
      Chest(world),
      endPointA_(world, "EndPoint", kFrontObjectDepth),
      endPointB_(world, "EndPoint", kFrontObjectDepth),
      boardA_(world, "MsgBoard", kBackObjectDepth),
      boardB_(world, "MsgBoard", kBackObjectDepth),
      gate_(world, "InjectionGate", kPlayerDepth + 10),
      gateFront_(world, "InjectionGate", kFrontObjectDepth) {
  gate_.Mask(engine::Box{-100, 0, 100, 100});  // the rest of the gate's sword is in the ground
}

void StageObject::FollowStage(const StageLogic& logic) {
  const StageSettings& settings = logic.Settings;
  ShowBoard(boardA_, logic, logic.Things.MsgBoard.A);
  ShowBoard(boardB_, logic, logic.Things.MsgBoard.B);
  gate_.Stand(logic.Things.AshSwordGate.Location, "BACK");
  gateFront_.Stand(logic.Things.AshSwordGate.Location, "FRONT");
  Fountain.FollowStage(logic);
  ShowEndPoint(endPointA_, logic, settings.EndPointA.Location);
  ShowEndPoint(endPointB_, logic, settings.EndPointB.Location);
  Skillet.FollowSkillet(logic);
  RecallPoint.Stand(logic.Things.RecallPoint.Location);
  Chest.FollowStage(logic);
  StartPoint.Stand(settings.StartPoint.IsHidden ? ObjectLocation{} : settings.StartPoint.Location);
  isFlagUp_ = false;
  Lamp.Stand(settings.Lamp.IsHidden ? ObjectLocation{} : settings.Lamp.Location);
  ClimbingPosts.FollowStage(logic);
  BackArrows.FollowStage(logic);
  JointLock.Follow(logic);
  FishPoint.FollowStage(logic);
  FollowMonument(logic);
  LastPullSword.FollowStage(logic);
  BeachRadio.FollowStage(logic);
}

void StageObject::FollowMonument(const StageLogic& logic) {
  Monument.Stand(player::IsVoidGate(logic.Actors.Player) ? ObjectLocation{} : logic.Things.Monument.Location);
}

void StageObject::FollowStep(const StageLogic& logic) {
  for (const auto* const board : {&logic.Things.MsgBoard.A, &logic.Things.MsgBoard.B}) {
    if (board->Location.IsAt(logic.Actors.Player)) {
      ui::UIRoot::Get().TipWindow.Show(board->Name, board->Location.X, board->Location.Y);
    }
  }
  if (Lamp.IsPlaying() && logic.Settings.Lamp.IsPassed && !std::exchange(isFlagUp_, true)) Lamp.Play("PASSED");
  FollowPlayer(logic);
}

void StageObject::FollowPlayer(const StageLogic& logic) {
  Fountain.FollowPlayer(logic, logic.Actors.Player.Inventory);
  Chest.FollowStep(logic);
  BackArrows.FollowStep(logic);
}

void StageObject::HideAshSwordGate() {
  gate_.Stop();
  gateFront_.Stop();
}

}  // namespace game::stage::view
