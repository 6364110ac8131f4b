#include "encounter.h"

#include "game/enemy/logic/grid.h"
#include "game/names/gift.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/travel.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/map.h"
#include "game/world/camera_work.h"
#include "keeper.h"

namespace game::enemy {

using sound::BGM;
using world::CameraWork;

void Encounter::Begin(const Meeting& meeting) {
  End();
  Enable();
  meeting_ = meeting;
  hasArrived_ = !keeper_.Player().FlowRequests.Field.IsActive();
  isLost_ = false;
  ui::UIRoot::Get().Map.Hide();
  ui::UIRoot::Get().KeepersGauges.Open();
  BGM::Get().Muffle(false, 1.48f);  // as it may have been since the player's last death
  if (meeting.KeepsCamera) {
    constexpr float kBorder = 55;  // the picture goes so far to the left that a player at the end is seen whole
    CameraWork::Get().LimitX(ToViewX(keeper_.MinX()) + kBorder, ToViewX(keeper_.MaxX()));
  }
  const bool looks = meeting.Shown == Seen::ALWAYS || (meeting.Shown == Seen::ONCE && !hasSeen_);
  if (looks) After<&Encounter::Show>(meeting.Camera);
  if (meeting.Gauges > 0) After<&Encounter::ShowGauges>(meeting.Gauges);
  PlayTheme(meeting.Theme);
}

void Encounter::OnFrame(float) {
  const bool travels = player::IsTravelling(keeper_.Player());
  const bool isWon = !keeper_.IsAlive() && !ui::UIRoot::Get().EnemyHP.IsKeeperBarShown();
  if (isWon || !keeper_.PlayerIsOnField() || (travels && hasArrived_)) return End();
  if (!travels) hasArrived_ = true;
  if (!keeper_.PlayerIsAlive() && !isLost_) {
    isLost_ = true;  // the gauges stay, so that the player sees how near he was
    CancelAll();
    keeper_.CloseChance();
    LookBack();
  }
}

void Encounter::End() {
  if (!Enabled()) return;
  Disable();
  CancelAll();
  keeper_.CloseChance();
  keeper_.Restore();
  BGM::Get().StopJingle();
  CameraWork::Get().UnlimitX();
  LookBack();
  ui::UIRoot::Get().KeepersGauges.Close();
  ui::UIRoot::Get().EnemyHP.Free(keeper_.Logic().Index());
  ui::UIRoot::Get().Map.FollowStage();
}

void Encounter::ShowGauges() {
  if (!Enabled() || !keeper_.IsAlive()) return;
  if (meeting_.HasBar) ui::UIRoot::Get().EnemyHP.ShowAwakening(keeper_.Logic());
  if (meeting_.Gift != Gift::NONE) ui::UIRoot::Get().EnemyHP.ShowIcon(keeper_.Logic(), meeting_.Gift);
  keeper_.ShowGauge();
}

void Encounter::PlayTheme(float delay) {
  if (delay > 0) return After<&Encounter::StartTheme>(delay);
  StartTheme();
}

void Encounter::StartTheme() {
  if (Enabled() && !isLost_ && keeper_.IsAlive()) keeper_.PlayTheme();
}

/// Nobody else could turn the camera away: it would look at this field also where the player comes down next.
void Encounter::ZoomTo(float seconds, float x, float y, float sizeShare) {
  if (Enabled()) CameraWork::Get().ZoomTo(seconds, x, y, sizeShare);
}

/// From two steps away, the camera looks a little to the left, so that the edge of the screen does not cut the player.
void Encounter::Show() {
  constexpr float kAside = 8;
  const auto& grid = keeper_.Logic().Grid;
  CameraWork::Get().TrackTo(meeting_.Turn, grid.ViewX() - (keeper_.Distance() == 2 ? kAside : 0),
                            grid.ViewY() - meeting_.Below, true);
  CameraWork::Get().Freeze(meeting_.Stay);
  After<&Encounter::HaveSeen>(meeting_.Stay);
}

void Encounter::HaveSeen() {
  hasSeen_ = true;
  LookBack();
}

void Encounter::LookBack() {
  auto& camera = CameraWork::Get();
  camera.Freeze(0);
  camera.Suspend();
  camera.FollowStep();
}

}  // namespace game::enemy
