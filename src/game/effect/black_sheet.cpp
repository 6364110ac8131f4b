#include "black_sheet.h"

#include "engine/log.h"
#include "engine/screen.h"
#include "game/paper/kit.h"
#include "game/paper/recipe_book.h"

namespace GameSystem::World2D::PhantomObject::Effect {

BlackSheet::BlackSheet() : sheet_(engine::Screen::Get().World) {
  const paper::Recipe& recipe = paper::Kit::Get().Effects()["BlackSheet"];
  curve_ = recipe.Curve("MyCurve");
  sheet_.Tint(recipe.Colour("tone"));
  sheet_.Visible(false);
}

void BlackSheet::Animation(float realTimeLength, int priority, float x, float y, float z, float startAlpha,
                           float endAlpha) {
  sheet_.Place({x, y});
  sheet_.Depth(z);
  sheet_.Visible(true);
  engine::LogInformation("BlackSheet :", startAlpha, " => ", endAlpha);
  if (Enabled() && priority < priority_) return;
  priority_ = priority;
  timer_ = 0;
  timeLength_ = realTimeLength;
  startAlpha_ = startAlpha;
  endAlpha_ = endAlpha;
  Show(0);
  Enable();
}

void BlackSheet::Unvisible(int priority) {
  if (Enabled() && priority < priority_) return;
  Disable();
  sheet_.Visible(false);
}

void BlackSheet::OnFrame(float) {
  timer_ += engine::Loop::Current().RealDelta();
  if (timer_ < timeLength_) return Show(timer_ / timeLength_);
  Disable();
  sheet_.Visible(endAlpha_ != 0);
  Show(1);
}

void BlackSheet::Show(float share) { sheet_.Alpha(startAlpha_ + (endAlpha_ - startAlpha_) * curve_(share)); }

}  // namespace GameSystem::World2D::PhantomObject::Effect
