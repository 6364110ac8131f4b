// From one stage to another through a door.

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/game_root.h"
#include "game/names/flow_state.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/landing.h"
#include "game/player/logic/player_parts.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/warp_memory.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/option_toggle.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

struct Journey {
  Stage From{};
  Stage To{};
  bool ChangesLand = false;
  bool ChangesBackdrop = false;
  bool IsFirstTimeHome = false;  ///< to the nest, whose monument he has not woken yet
  bool IsSeamless = false;       ///< the player leaps from one to the other, as if both stages were one
};

/// The nest lies in the ash drift. Both are one land, with two backdrops.
StageCategory ToLand(StageCategory area) { return area == StageCategory::ASH_NEST ? StageCategory::ASH_DRIFT : area; }

Journey FindJourney(Sequence& flow) {
  Journey journey{.From = flow.StageNow(), .To = flow.Player.FlowRequests.Stage.StageName};
  const StageCategory from = flow.Stage.Data.StageOf(journey.From).AREA;
  const StageCategory to = flow.Stage.Data.StageOf(journey.To).AREA;
  journey.ChangesLand = ToLand(from) != ToLand(to);
  journey.ChangesBackdrop = from != to;
  journey.IsFirstTimeHome = journey.To == Stage::LOBBY && journey.From == Stage::ASH_DRIFT_05 &&
                            !flow.Stage.Things.WarpMemory.Knows(Stage::LOBBY);
  // On a stage with a monument, and on that of the last keeper, the player comes down from the sky.
  const bool hasMonument = flow.Stage.Data.StageOf(journey.To).FIELD.MONUMENT.Exists();
  journey.IsSeamless =
      !journey.ChangesBackdrop && !journey.IsFirstTimeHome && !hasMonument && journey.To != Stage::BOTTOM_02;
  return journey;
}

float LeapTime(int jointHeight) {
  constexpr float kTimes[] = {0.52f, 0.6f, 0.68f, 0.76f, 0.84f, 0.96f};  // seconds, for 2 to 7 rows down
  return kTimes[std::clamp(jointHeight - 2, 0, 5)];
}

/// The player leaps to the side on which the ground ends.
void Leap(Sequence& flow, int jointHeight) {
  const auto& grid = flow.Player.Grid;
  const bool isForward =
      flow.Stage.Ground.Exists(grid.X() - 1, grid.Y()) && !flow.Stage.Ground.Exists(grid.X() + 1, grid.Y());
  if (isForward) {
    flow.Body.JumpFieldForward(LeapTime(jointHeight), -jointHeight);
  } else {
    flow.Body.JumpFieldBackward(LeapTime(jointHeight), -jointHeight);
  }
}

/// When the player comes from another land, dead enemies are alive again. Only those stay dead whose items still exist.
/// A warp does not do that.
void RespawnEnemiesWithoutItem(Sequence& flow) {
  using stage::KillState;
  const auto left = flow.Stage.LeftThings.All();
  const auto hasItem = [&](int id) {
    const auto has = [id](const ItemData& item) { return item.HasRespawnID(id); };
    return std::ranges::any_of(flow.Player.Inventory.ItemBox, [&](const auto& box) { return has(box.ItemData); }) ||
           std::ranges::any_of(flow.Stage.Things.Chest.ItemData, has) ||
           std::ranges::any_of(left, [&](const auto& thing) { return has(thing.ItemData); });
  };
  for (auto& row : flow.Stage.RespawnTable.Rows) {
    if (row.RespawnID() <= 0 || row.State() != KillState::KILL || hasItem(row.RespawnID())) continue;
    flow.Stage.RespawnTable.RespawnAtHome(row.RespawnID(), 0);
    engine::LogInformation("Respawn Player Hasnt Enemy = ", row.OriginalStageName);
  }
}

void Enter(Sequence& flow, const Journey& journey) {
  const engine::Point oldCamera = engine::Screen::Get().World.Camera();
  if (journey.ChangesLand) RespawnEnemiesWithoutItem(flow);
  EnterStage(flow, journey.To, {.Arrival = Arrival::TARGET, .IsAnnounced = true});
  if (journey.IsSeamless) {
    const auto& door = flow.Player.FlowRequests.Stage;
    flow.Body.Cushion();
    flow.World.CameraWork.Suspend();
    flow.World.CameraWork.TrackStageJoint(0, static_cast<float>(door.JointCameraShiftX),
                                          static_cast<float>(door.JointCameraShiftY));
    flow.StageView.GroundView.Dissolve(engine::Screen::Get().World.Camera() - oldCamera);
  } else {
    flow.Body.Hide();
  }
  flow.UI.OptionToggle.SaveGame();
  flow.UI.Map.FollowStage();
}

void Land(Sequence& flow) {
  flow.Body.LandOnStage();
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  if (flow.StageNow() == Stage::LOBBY) {  // the nest has its own music once its monument is awake
    const bool isAwake = flow.Stage.Things.WarpMemory.Knows(Stage::LOBBY);
    sound.BGM.Play(isAwake ? EnumBGM::BGM_27_ASH_NEST : EnumBGM::BGM_30_BOSS_DEAD, 0.64f);
  } else {
    PlayMusicOfPlace(flow);
  }
  for (const float after : {0.61f, 1.03f}) sound.SE.Play(EnumSE::SE056_MOVE_LANDING, after);
}

}  // namespace

/// Nothing has to happen in the single frames between its parts: they are short pauses.
engine::Script RunStageChange(Sequence& flow) {
  world::CameraWork& camera = flow.World.CameraWork;
  if (flow.Player.FlowRequests.Stage.StageName == Stage::NONE) co_return co_await TurnBack(flow);
  const Journey journey = FindJourney(flow);
  player::CatchShots(flow.Player);
  co_await flow.NextStep();
  HidePlaceSigns(flow);
  flow.StageView.FlyingDropItem.HideAll();
  flow.StageView.PlacedDropItem.HideAll();
  flow.Root.Shared.Sound.SE.Play(journey.IsSeamless ? EnumSE::SE066_USAGI_JUMP_MOVE : EnumSE::SE106_TRANS_STAGE_JUMP);
  co_await flow.NextStep();

  if (journey.IsSeamless) {
    const int jointHeight = flow.Player.FlowRequests.Stage.JointHeight;
    co_await flow.NextStep();
    Leap(flow, jointHeight);
    co_await flow.Wait(LeapTime(jointHeight));
  } else {
    flow.Body.JumpOffStage();
    if (journey.ChangesBackdrop) {
      co_await flow.Wait(0.96f);
      camera.TrackJump(1.44f);
      flow.World.Background.ScrollFieldOut(3.08f);
      co_await WaitAndDarken(flow, 1.6f, 0.6f);
    } else {
      co_await WaitAndDarken(flow, 0.64f, 0.25f);
      camera.TrackJump(0.48f);
      co_await flow.Wait(0.12f);
    }
    flow.StageView.GroundView.Hide();
    co_await flow.Wait(0.04f);
  }
  co_await flow.NextStep();

  LeaveStage(flow, {.EnemiesComeBack = true, .PlantsWither = true, .Along = journey.To});
  co_await flow.NextStep();

  if (flow.Root.Adverts.Offer(flow.Stage.Data.StageOf(journey.To))) {
    flow.Save.RequestSave();   // the player may end the program during the advert
    co_await flow.NextStep();  // the game is saved at the end of the frame
    flow.Root.Adverts.ShowAdvert();
    do co_await flow.NextStep();
    while (flow.Root.Adverts.IsShowing());
  }
  co_await flow.NextStep();

  Enter(flow, journey);
  if (journey.IsSeamless) {
    co_await flow.NextStep();
    flow.Body.Wait();
    camera.TrackStageJoint(1.44f, 0, 0);
  } else {
    Brighten(flow);
    LandCamera(flow, journey.ChangesBackdrop ? 2.24f : 0.24f);
    if (journey.ChangesBackdrop) flow.World.Background.ScrollFieldIn(2.64f);
    co_await flow.Wait(journey.ChangesBackdrop ? 1.44f : 0.16f);
    flow.View.DrawnPlace.Stop();
    flow.View.DrawnPlace.ViewXY(-256, 9999);  // out of the picture, with the signs that hang on him
    co_await flow.NextStep();
    if (!journey.IsFirstTimeHome) {
      co_await flow.NextStep();
      Land(flow);
      co_await flow.Wait(1);
    }
  }
  co_await flow.Pause(2);

  if (!journey.IsFirstTimeHome) {
    flow.Player.Gifts.ChainGift.UpdateChain();
    flow.UI.LandTitle.FollowJoint();
    if (!journey.IsSeamless) camera.TrackDefault(1);
    co_await flow.Pause(2);
    flow.Player.FlowRequests.Reset();  // else the next state does that
  }
  flow.GoTo(journey.IsFirstTimeHome ? FlowState::FIRST_TIME_LOBBY_IN : FlowState::WAIT_FIELD);
}

}  // namespace game::flow
