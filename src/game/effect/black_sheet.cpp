#include "black_sheet.h"

#include "engine/log.h"
#include "engine/screen.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"

namespace game::effect {

BlackSheet::BlackSheet() : sheet_(engine::Screen::Get().World) {
  const paper::EffectPlan& plan = paper::Kit::Get().Effects()["BlackSheet"];
  curve_ = plan.Curve("MyCurve");
  sheet_.Tint(plan.Colour("tone"));
  sheet_.Visible(false);
  timer_.OnStep.To<&BlackSheet::OnTimer>(*this);
}

void BlackSheet::Play(float realSeconds, int priority, float depth, float startAlpha, float endAlpha) {
  sheet_.Depth(depth);
  sheet_.Visible(true);
  engine::LogInformation("BlackSheet :", startAlpha, " => ", endAlpha);
  if (timer_.Enabled() && priority < priority_) return;  // what runs goes on, at the new depth
  priority_ = priority;
  startAlpha_ = startAlpha;
  endAlpha_ = endAlpha;
  timer_.Start(realSeconds);
  sheet_.Alpha(startAlpha);
}

void BlackSheet::Hide(int priority) {
  if (timer_.Enabled() && priority < priority_) return;
  timer_.Disable();
  sheet_.Visible(false);
}

void BlackSheet::OnTimer() {
  sheet_.Alpha(startAlpha_ + (endAlpha_ - startAlpha_) * curve_(timer_.Share()));
  if (!timer_.Enabled()) sheet_.Visible(endAlpha_ != 0);  // at its end it may stay dark, until someone hides it
}

}  // namespace game::effect
