#include "warp_ceremony.h"

#include "game/enemy/enemy_list.h"
#include "game/names/stage.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/travel.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/warp_list.h"
#include "game/world/camera_work.h"

namespace game::player {

using sound::SE;

void WarpCeremony::FollowStep() {
  const auto& stage = player_.Logic.Stage;
  const bool isOnMonument = !IsVoidGate(player_.Logic) && IsOn(stage.Things.Monument.Location);
  ui::WarpList& list = ui::UIRoot::Get().WarpList;
  if (!isOnMonument && !IsOn(stage.Things.RecallPoint.Location)) return list.Hide();
  const auto* const point = stage.Things.WarpMemory.Find(stage.Settings.Loaded.Now);
  if (!point || point->Remembered) return list.Show();  // also while it leads nowhere: he sees what it is for
  if (isOnMonument) {
    WakeMonument();
  } else {
    WakeRecallStone();
  }
}

/// Only a step wakes a stone: whoever arrives on one that still sleeps may walk on at once.
void WarpCeremony::OnArrival() {
  const auto& stage = player_.Logic.Stage;
  if (stage.Things.WarpMemory.Knows(stage.Settings.Loaded.Now)) FollowStep();
}

bool WarpCeremony::IsOn(const stage::ObjectLocation& place) const {
  return place.IsAt(player_.Logic) && player_.Logic.Enemies.CountAt(place.X, place.Y) == 0;  // nothing covers it
}

void WarpCeremony::Remember() {
  auto& stage = player_.Logic.Stage;
  if (auto* const point = stage.Things.WarpMemory.Find(stage.Settings.Loaded.Now)) {
    point->Remembered = true;
  }
  player_.Save();
}

void WarpCeremony::WakeMonument() {
  constexpr float kCeremony = 8.4f;  // seconds
  player_.Logic.Grid.Freeze.Start(kCeremony);
  player_.View.DelayBar.Play(kCeremony);
  Remember();
  Shine();
  const bool isLobby = player_.Logic.Stage.Settings.Loaded.Now == Stage::LOBBY;
  After<&WarpCeremony::Greet>(1.88f);
  After<&WarpCeremony::SoundWind>(2.04f);
  After<&WarpCeremony::ShowWarp>(isLobby ? 8.8f : 3.8f);  // elsewhere he sees it before he can use it
  if (!isLobby) return;
  After<&WarpCeremony::CameraClose>(2.6f);
  After<&WarpCeremony::MusicOfNest>(5.8f);
  After<&WarpCeremony::NameNest>(6);
  After<&WarpCeremony::ShowMap>(6.64f);
  After<&WarpCeremony::CameraFar>(6.8f);
}

/// The monument shines again and again, as long as the ceremony keeps him from walking on.
void WarpCeremony::Shine() {
  if (!player_.Logic.Grid.Freeze.IsFrozen()) return;
  constexpr float kEach = 1.3f;
  const auto& stone = player_.Logic.Stage.Things.Monument.Location;
  effect::Effects::Get().CircleLight.Wake(kEach, stone.ViewX() + 20, stone.ViewY() + 8);
  After<&WarpCeremony::Shine>(kEach);
}

void WarpCeremony::Greet() {
  player_.View.DrawnPlace.ViewX(player_.Logic.Grid.ViewX());  // his last step has slid on a little
  player_.View.PlayerAnimation.RaiseWeapon();
}

void WarpCeremony::SoundWind() { SE::Get().Play(EnumSE::SE063_WIND_SLASH_A); }

void WarpCeremony::CameraClose() {
  const Grid& grid = player_.Logic.Grid;
  world::CameraWork::Get().TrackTo(3.88f, grid.ViewX(), grid.ViewY() - 19, false);
}

void WarpCeremony::MusicOfNest() { sound::BGM::Get().Play(EnumBGM::BGM_27_ASH_NEST); }
void WarpCeremony::NameNest() { ui::UIRoot::Get().LandTitle.Show(); }
void WarpCeremony::ShowMap() { ui::UIRoot::Get().Map.FollowStage(); }

void WarpCeremony::CameraFar() {
  const Grid& grid = player_.Logic.Grid;
  world::CameraWork::Get().TrackTo(15.52f, grid.ViewX(), grid.ViewY() - 37, false);
}

/// In the nest this comes after the ceremony, and he may have walked on by then.
void WarpCeremony::ShowWarp() {
  const auto& things = player_.Logic.Stage.Things;
  if (!IsOn(things.Monument.Location) && !IsOn(things.RecallPoint.Location)) return;
  ui::UIRoot::Get().WarpList.Show();
  ui::UIRoot::Get().WarpList.GrowRoad(player_.Logic.Stage.Settings.Loaded.Now);
}

void WarpCeremony::WakeRecallStone() {
  const float time = ui::UIRoot::Get().WarpList.RoadTime(player_.Logic.Stage.Settings.Loaded.Now);
  player_.Logic.Grid.Freeze.Start(time + 0.48f);  // until the stone is remembered, and a moment longer
  ShowWarp();
  player_.View.PlayerAnimation.GuardSuspend();  // he reaches for the stone
  After<&WarpCeremony::Remember>(time);         // when its road has grown on the list
}

}  // namespace game::player
