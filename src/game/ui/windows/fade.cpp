#include "fade.h"

#include "engine/log.h"
#include "engine/screen.h"
#include "game/core/names.h"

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

void Fade::TakeInterface(float timeLength) { interface_.Start({.From = 1, .To = 0, .Length = timeLength}); }
void Fade::GiveInterface() { interface_.Start({.From = 1, .To = 1}); }

void Fade::Interface(float alpha) {
  for (engine::Node* node = engine::Screen::Get().Interface.First(); node != &layer_; node = node->Next()) {
    node->Visible(alpha > 0);  // what is not seen is not touched
    node->Alpha(alpha);
  }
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
