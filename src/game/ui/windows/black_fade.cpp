#include "black_fade.h"

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

void BlackFade::Fade(float timeLength, float start, float end) {
  Shown();
  fade_.Start({.From = start, .To = end, .Length = timeLength});
}

void BlackFade::Alpha(float alpha) {
  if (view_) view_->Alpha(alpha);
}

}  // namespace GameSystem::UI
