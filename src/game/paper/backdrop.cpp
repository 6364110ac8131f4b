#include "backdrop.h"

namespace paper {

Backdrop::Backdrop(engine::Node& parent, std::string_view, float) : Node(parent) {}
void Backdrop::Draw(engine::Canvas&, const engine::Matrix&, engine::Colour) const {}

}  // namespace paper
