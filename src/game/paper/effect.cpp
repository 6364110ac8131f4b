#include "effect.h"

#include "effect_book.h"
#include "effect_painter.h"
#include "kit.h"

namespace paper {

using engine::Matrix;

Effect::Effect(engine::Node& parent, std::string_view name, engine::Point place, float depth)
    : Node(parent, place, depth), plan_(&Kit::Get().Effects()[name]), up_(plan_->Number("up")) {
  Visible(false);
}

void Effect::Play(std::string_view state, float speed, float delay) {
  Show(state, -delay * speed);  // before 0 nothing of it is seen
  speed_ = speed;
  ++seed_;
  trace_.Clear();
  if (state_) Enable();
}

void Effect::Show(std::string_view state, float time) {
  state_ = plan_->Find(state);
  time_ = time;
  Visible(state_);
  Disable();
  if (coloured_) return;
  colour_ = plan_->Setting("tint").empty() ? Kit::Get().Here()[Hue::accent] : plan_->Colour("tint");
}

void Effect::Stop() {
  state_ = nullptr;
  Visible(false);
  Disable();
}

std::string_view Effect::Playing() const { return state_ ? std::string_view(state_->Name) : std::string_view(); }

void Effect::Colour(engine::Colour colour) {
  colour_ = colour;
  coloured_ = true;
}

void Effect::OnFrame(float seconds) {
  time_ += seconds * speed_;
  if (time_ >= state_->Life.Ends) return Stop();
  if (state_->Life.Trail > 0) trace_.Add(time_, Lifted(WorldMatrix()), state_->Life.Trail);
}

/// It is lifted straight up, however the effect is turned.
Matrix Effect::Lifted(const Matrix& place) const { return Matrix::At({0, up_}) * place; }

void Effect::Draw(engine::Canvas& canvas, const Matrix& place, engine::Colour tint) const {
  if (!state_) return;  // its owner has made it visible, but no state plays
  EffectPainter(canvas, Kit::Get().Here(), {text_, item_, trace_, tint})
      .Draw(*state_, time_, Lifted(place), colour_, seed_);
}

}  // namespace paper
