#include "pad_look.h"

#include <algorithm>
#include <utility>

#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"

namespace game::ui {

PadLook::PadLook(PlayPad& pad, float way) : View(pad, "Button_PlayPad"), pad_(pad) {
  engine::Node& arrow = Get("ArrowImage");
  arrow.Scale({way * arrow.Scale().x, arrow.Scale().y});
  Fit();
}

void PadLook::OnFrame(float seconds) {
  View::OnFrame(seconds);
  State("custom", pad_.IsMovable());
  if (frame_.Size() != engine::Point{pad_.Width(), pad_.Height()}) Fit();
}

/// The layout tells of the upper left corner how its marks look and how far they lie inside; the others mirror it.
void PadLook::Fit() {
  frame_.Size({pad_.Width(), pad_.Height()});
  const engine::Point half = frame_.Size() * 0.5f;
  for (int i = 0; i < 4; ++i) {
    const engine::Point side{i % 2 ? 1.f : -1.f, i < 2 ? 1.f : -1.f};
    for (const char* name : {"CornerMark", "ResizeButton"}) {
      const engine::Point inwards = Design.Find(name)->Spot(0);
      engine::Node& corner = Get(name, i);
      corner.Place({side.x * (half.x - inwards.x), side.y * (half.y - inwards.y)});
    }
    Get("CornerMark", i).Scale({-side.x, side.y});
    engine::Node& arrow = In("ResizeButton", i).Get("Icon");
    arrow.Scale({-side.x * side.y * arrow.Scale().y, arrow.Scale().y});
  }
}

void ThumbRest::Hourglass::Follow(bool hasToWait) {
  constexpr float kSeen = 1.2f;  // seconds
  const bool wasTouched = std::exchange(isTouched_, pad_.IsTouched());
  if (!hasToWait) return Visible(false);
  if (wasTouched || !isTouched_) return;
  Visible(true);
  Play("SHOW", kSeen);
}

void ThumbRest::OnFrame(float seconds) {
  constexpr float kMoment = 0.5f, kFade = 0.3f;  // seconds; for a moment nothing fades
  const auto& requests = player_.FlowRequests;
  const bool watches =  // not while the hero leaps into the next field: that is over soon
      player_.Grid.Freeze.IsFrozen() || requests.Stage.IsActive || requests.Ending.IsActive() || player_.Warp.IsWarping;
  watched_ = watches ? watched_ + seconds : 0;
  alpha_ = std::clamp(alpha_ + (watched_ > kMoment ? -seconds : seconds) / kFade, 0.f, 1.f);
  left_.Alpha(alpha_);
  right_.Alpha(alpha_);
  command_.Alpha(alpha_);
  const bool isAlive = player_.HP.Current() > 0;  // after the hero's death, the game waits for the player
  leftGlass_.Follow(alpha_ == 0 && isAlive);
  rightGlass_.Follow(alpha_ == 0 && isAlive);
}

}  // namespace game::ui
