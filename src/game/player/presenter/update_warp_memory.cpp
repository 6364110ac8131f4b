#include "update_warp_memory.h"

#include "game/effect/effect.h"
#include "game/enemy/enemy_list.h"
#include "game/names/enum_bgm.h"
#include "game/names/enum_se.h"
#include "game/names/stage.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/grid.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/logic/primary.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/map.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/warp_list.h"
#include "game/world/camera_work.h"

namespace game::player {

using sound::SE;

void UpdateWarpMemory::FollowStep() {
  if (!OnMonument() && !OnRecallStone()) ui::UIRoot::Get().WarpList.Hide();
}

/// A stone that still sleeps waits for his first step.
void UpdateWarpMemory::OnArrival() {
  const auto& stage = player_.Logic.Stage;
  const auto* const point = stage.StageObject.WarpMemory.Find(stage.Primary.Information.Now);
  if (point && point->Remembered) FollowStep();
}

bool UpdateWarpMemory::IsOn(const stage::ObjectLocation& place) const {
  return place.OnStand(player_.Logic) && player_.Logic.Enemies.CountAt(place.X, place.Y) == 0;
}

/// Also while no other place is known: what the stone is for can be seen before it leads anywhere.
bool UpdateWarpMemory::ShowList() const {
  ui::UIRoot::Get().WarpList.Show();
  return true;
}

bool UpdateWarpMemory::OnMonument() {
  auto& stage = player_.Logic.Stage;
  const Stage now = stage.Primary.Information.Now;
  if (!IsOn(stage.StageObject.Monument.Location) ||
      (now == Stage::ASH_DRIFT_02 && player_.Logic.RabbitLinkTrack.RemovedThisWorld()))
    return false;
  const auto* const point = stage.StageObject.WarpMemory.Find(now);
  if (!point || point->Remembered) return ShowList();
  UnlockMonument();
  return true;
}

bool UpdateWarpMemory::OnRecallStone() {
  auto& stage = player_.Logic.Stage;
  if (!IsOn(stage.StageObject.RecallPoint.Location)) return false;
  const auto* const point = stage.StageObject.WarpMemory.Find(stage.Primary.Information.Now);
  if (!point || point->Remembered) return ShowList();
  UnlockRecallStone();
  return true;
}

void UpdateWarpMemory::Remember() const {
  auto& stage = player_.Logic.Stage;
  if (auto* const point = stage.StageObject.WarpMemory.Find(stage.Primary.Information.Now)) {
    point->Remembered = true;
  }
  player_.Save();
}

void UpdateWarpMemory::UnlockMonument() {
  constexpr float kCeremony = 8.4f;
  player_.Logic.Grid.Freeze.Start(kCeremony);
  player_.View.DelayBar.Play(kCeremony);
  Remember();
  Shine();
  const bool isLobby = player_.Logic.Stage.Primary.Information.Now == Stage::LOBBY;
  After<&UpdateWarpMemory::Motion>(1.88f);
  After<&UpdateWarpMemory::SoundWind>(2.04f);
  After<&UpdateWarpMemory::ShowWarp>(isLobby ? 8.8f : 3.8f);
  if (!isLobby) return;
  After<&UpdateWarpMemory::CameraClose>(2.6f);
  After<&UpdateWarpMemory::MusicOfNest>(5.8f);
  After<&UpdateWarpMemory::NameNest>(6);
  After<&UpdateWarpMemory::ShowMap>(6.64f);
  After<&UpdateWarpMemory::CameraFar>(6.8f);
}

/// As long as he may not walk on, one sees what holds him.
void UpdateWarpMemory::Shine() {
  if (!player_.Logic.Grid.Freeze.IsFrozen()) return;
  constexpr float kEach = 1.3f;
  const auto& stone = player_.Logic.Stage.StageObject.Monument.Location;
  effect::Effect::Get().CircleLight.Wake(kEach, stone.ViewX() + 20, stone.ViewY() + 8);
  After<&UpdateWarpMemory::Shine>(kEach);
}

void UpdateWarpMemory::Motion() {
  player_.View.Tween.ViewX(player_.Logic.Grid.ViewX());
  player_.View.PlayerAnimation.Appeal();
}

void UpdateWarpMemory::SoundWind() { SE::Get().Play(EnumSE::SE063_WIND_SLASH_A); }

void UpdateWarpMemory::CameraClose() {
  const Grid& grid = player_.Logic.Grid;
  world::CameraWork::Get().TrackTo(3.88f, grid.ViewX(), grid.ViewY() - 19, false);
}

void UpdateWarpMemory::MusicOfNest() { sound::BGM::Get().Play(EnumBGM::BGM_27_ASH_NEST); }
void UpdateWarpMemory::NameNest() { ui::UIRoot::Get().LandTitle.ShowAsh(); }
void UpdateWarpMemory::ShowMap() { ui::UIRoot::Get().Map.FollowStage(); }

void UpdateWarpMemory::CameraFar() {
  const Grid& grid = player_.Logic.Grid;
  world::CameraWork::Get().TrackTo(15.52f, grid.ViewX(), grid.ViewY() - 37, false);
}

/// In the nest he may have walked on before.
void UpdateWarpMemory::ShowWarp() {
  const auto& things = player_.Logic.Stage.StageObject;
  if (!IsOn(things.Monument.Location) && !IsOn(things.RecallPoint.Location)) return;
  ui::UIRoot::Get().WarpList.Show();
  After<&UpdateWarpMemory::LearnPoint>(0.01f);
}

void UpdateWarpMemory::LearnPoint() {
  ui::UIRoot::Get().WarpList.LearnPoint(player_.Logic.Stage.Primary.Information.Now);
  if (!std::exchange(isRecallStone_, false)) return;
  player_.View.PlayerAnimation.GuardSuspend();
}

void UpdateWarpMemory::UnlockRecallStone() {
  const float time = ui::UIRoot::Get().WarpList.LinkTime(player_.Logic.Stage.Primary.Information.Now);
  player_.Logic.Grid.Freeze.Start(time + 0.48f);
  isRecallStone_ = true;
  ShowWarp();
  After<&UpdateWarpMemory::UnlockAndSave>(time);
}

void UpdateWarpMemory::UnlockAndSave() { Remember(); }

}  // namespace game::player
