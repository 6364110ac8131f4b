#include "fade.h"

#include "engine/log.h"

namespace GameSystem::UI {

void Fade::SetUnvisible() {
  CancelAll();
  fade_.Stop();
  Alpha(0);
}

void Fade::SetAnimation(float timeLength, float startAlpha, float endAlpha) {
  CancelAll();
  way_ = {.From = startAlpha, .To = endAlpha, .Length = timeLength};
  Start();
}

void Fade::SetAnimation(float timeLength, float startAlpha, float endAlpha, float invokeTime) {
  CancelAll();
  way_ = {.From = startAlpha, .To = endAlpha, .Length = timeLength};
  After<&Fade::Start>(invokeTime);
}

void Fade::Start() {
  engine::LogInformation("Alpha : ", way_.From, "=>", way_.To);
  fade_.Start(way_);
}

void Fade::Alpha(float alpha) {
  view_.Visible(alpha > 0);
  view_.Alpha(alpha);
}

}  // namespace GameSystem::UI
