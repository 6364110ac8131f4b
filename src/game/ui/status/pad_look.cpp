#include "pad_look.h"

#include <algorithm>
#include <utility>

#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"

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

/// What the layout tells of one corner lies in each of them.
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

void ThumbRest::Answer::Look(bool watches) {
  constexpr float kSeen = 1.2f;
  const bool wasTouched = std::exchange(isTouched_, look_.IsTouched());
  if (!watches) return Visible(false);
  if (wasTouched || !isTouched_) return;
  Visible(true);
  Play("SHOW", kSeen);
}

/// What is over in a moment leaves them as they are.
void ThumbRest::OnFrame(float seconds) {
  constexpr float kMoment = 0.5f, kFade = 0.3f;
  const auto& transport = player_.FlowRequests;
  const bool watches = player_.Grid.Freeze.IsFrozen() || transport.Stage.IsActive || transport.Ending.IsActive() ||
                       player_.Warp.IsWarping;
  watched_ = watches ? watched_ + seconds : 0;
  seen_ = std::clamp(seen_ + (watched_ > kMoment ? -seconds : seconds) / kFade, 0.f, 1.f);
  left_.Alpha(seen_);
  right_.Alpha(seen_);
  command_.Alpha(seen_);
  const bool waits = seen_ == 0 && player_.HP.Current() > 0;  // once he is dead, the game waits for the player
  leftAnswer_.Look(waits);
  rightAnswer_.Look(waits);
}

}  // namespace game::ui
