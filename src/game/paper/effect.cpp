#include "effect.h"

namespace paper {

Effect::Effect(engine::Node& parent, std::string_view, engine::Point place, float depth) : Node(parent, place, depth) {}

void Effect::Play(std::string_view, float, float) {}
void Effect::Show(std::string_view, float) {}
void Effect::Stop() {}
void Effect::Colours(engine::Colour, engine::Colour) {}
void Effect::Draw(engine::Canvas&, const engine::Matrix&, engine::Colour) const {}
void Effect::OnFrame(float) {}

}  // namespace paper
